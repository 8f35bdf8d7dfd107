import { execFileSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Loop } from '../../engine/device/voice';
import { perform } from './music/mixdown';
import type { Recipe } from './recipe';
import { effectLoudness, musicLoudness, peak } from './synth/loudness';
import { RATE, type Sound } from './synth/signal';

/** The part of the loop that stands once more before its start and behind its end, for decoders that shift the sound. */
const MARGIN_SECONDS = 0.06;
/** The highest sample; packing adds up to two decibels to it. Games turn their louder tunes down. */
const HIGHEST = { effect: 0.78, loop: 0.78, music: 0.95 };
const MUSIC = '-b:a 64k -abr 1';
const EFFECT = '-q:a 5';

/**
 * Makes the sound and writes it as MP3, whatever the file's name ends in: browsers go by the content. Inside a WAV
 * container the same stream would begin 23 ms late, since nothing there tells how much the packer put before it.
 */
export function pack(recipe: Recipe, file: string): Loop | undefined {
  const music = recipe.kind === 'music';
  const ears = music ? perform(recipe.make()) : [recipe.make()];
  const loudness = music ? musicLoudness(ears) : effectLoudness(ears[0]);
  const gain = 10 ** ((recipe.level - loudness) / 20);
  const levelled = limit(
    ears.map((ear) => ear.map((value) => value * gain)),
    HIGHEST[recipe.kind],
  );
  if (recipe.kind === 'effect') {
    write(levelled.map(trim), file, EFFECT);
    return undefined;
  }
  write(levelled.map(withMargins), file, music ? MUSIC : EFFECT);
  return { start: MARGIN_SECONDS, end: Number((MARGIN_SECONDS + ears[0].length / RATE).toFixed(6)) };
}

/** Holds peaks below a level: the gain sinks shortly before a peak and comes back slowly. */
function limit(ears: Sound[], highest: number): Sound[] {
  if (Math.max(...ears.map(peak)) <= highest) return ears;
  const ahead = Math.round(0.002 * RATE);
  const wanted = ears[0].map((_, index) => Math.min(1, highest / Math.max(...ears.map((ear) => Math.abs(ear[index])))));
  const gains = new Float32Array(wanted.length);
  let gain = 1;
  for (let i = 0; i < wanted.length; i += 1) {
    let lowest = 1;
    for (let k = i; k < Math.min(wanted.length, i + ahead); k += 1) lowest = Math.min(lowest, wanted[k]);
    gain = lowest < gain ? Math.max(lowest, gain - (gain - lowest) * 0.08) : gain + (lowest - gain) * 0.0004;
    gains[i] = Math.min(gain, wanted[i]);
  }
  return ears.map((ear) => ear.map((value, index) => value * gains[index]));
}

/** Ends the sound where it can't be heard any more, without a click. */
function trim(sound: Sound): Sound {
  const end = sound.findLastIndex((value) => Math.abs(value) > 0.0015) + 1;
  const fade = Math.min(end, 0.02 * RATE);
  return sound.slice(0, end).map((value, index) => value * Math.min(1, (end - index) / fade));
}

function withMargins(loop: Sound): Sound {
  const margin = Math.round(MARGIN_SECONDS * RATE);
  const sound = new Float32Array(loop.length + 2 * margin);
  sound.set(loop.subarray(loop.length - margin));
  sound.set(loop, margin);
  sound.set(loop.subarray(0, margin), margin + loop.length);
  return sound;
}

function write(ears: Sound[], file: string, quality: string): void {
  mkdirSync(dirname(file), { recursive: true });
  const samples = new Float32Array(ears[0].length * ears.length);
  ears.forEach((ear, channel) => {
    ear.forEach((value, index) => {
      samples[index * ears.length + channel] = value;
    });
  });
  const input = `-f f32le -ar ${RATE} -ac ${ears.length} -i -`.split(' ');
  const output = `-c:a libmp3lame -ar 32000 ${quality} -map_metadata -1 -bitexact -f mp3`.split(' ');
  execFileSync('ffmpeg', ['-v', 'error', '-y', ...input, ...output, file], { input: Buffer.from(samples.buffer) });
}
