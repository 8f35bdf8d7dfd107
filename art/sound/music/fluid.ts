/*
 * Renders notes with FluidSynth by way of a MIDI file. The staffs are laid end to end in one
 * score, each in a slot of equal length, and the rendered sound is cut back into those slots in
 * the same order. Times stay in beats until the score is written; `beat` is the length of one in
 * seconds.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { RATE, type Sound } from '../synth/signal';
import type { Note } from './score';

const SOUNDFONT = '/usr/share/sounds/sf2/FluidR3_GM.sf2';
const TICKS_PER_BEAT = 480;
/** The time that the last notes get to die away. */
const TAIL_SECONDS = 3;
/** The "programme" of the drum kit. */
export const DRUMS = 128;

export interface Staff {
  /** An instrument of General MIDI (0 to 127) or `DRUMS`. */
  program: number;
  notes: Note[];
}

/**
 * Plays each staff by itself, dry and in the middle. All go through the player in one row, since loading its
 * instruments takes longer than playing them.
 */
export function play(staffs: Staff[], beat: number): Sound[] {
  if (staffs.length === 0) return [];
  // The slot fits the longest staff and its tail: notes that end at beat 16, at 0.5 s a beat, need
  // 16 + 6 = 22 beats.
  const beats = Math.ceil(
    Math.max(...staffs.flatMap(({ notes }) => notes.map((note) => note.at + note.beats))) + TAIL_SECONDS / beat,
  );
  // Should be whole even before rounding, or the cuts would drift further with each staff; a beat
  // in hundredths of a second sees to that.
  const samples = Math.round(beats * beat * RATE);
  const row = render(midi(staffs, beats, beat));
  return staffs.map((_, index) => row.slice(index * samples, (index + 1) * samples));
}

function render(score: Buffer): Sound {
  if (!existsSync(SOUNDFONT)) throw new Error(`${SOUNDFONT} is missing.`); // FluidSynth would play on without it
  const folder = mkdtempSync(join(tmpdir(), 'score-'));
  const [input, output] = [join(folder, 'score.mid'), join(folder, 'sound.raw')];
  writeFileSync(input, score);
  // Raw floats have no header, so the file can be read straight as samples. The zeros turn off
  // reverb and chorus.
  const format = ['-T', 'raw', '-O', 'float', '-r', `${RATE}`, '-g', '0.5', '-R', '0', '-C', '0'];
  execFileSync('fluidsynth', ['-niq', ...format, '-F', output, SOUNDFONT, input], { stdio: 'ignore' });
  const bytes = readFileSync(output);
  rmSync(folder, { recursive: true });
  // Four bytes make a float, and left and right alternate.
  const ears = new Float32Array(bytes.buffer, bytes.byteOffset, bytes.length / 4);
  const middle = new Float32Array(ears.length / 2);
  for (let i = 0; i < middle.length; i += 1) middle[i] = (ears[i * 2] + ears[i * 2 + 1]) / 2;
  return middle;
}

function midi(staffs: Staff[], beats: number, beat: number): Buffer {
  const events = staffs.flatMap(({ program, notes }, index) => {
    // General MIDI keeps the tenth channel, number 9, for drums. The other staffs can share
    // channel 0 because they never overlap.
    const channel = program === DRUMS ? 9 : 0;
    const start = index * beats;
    return [
      { at: start, bytes: [0xc0 | channel, program & 127] },
      ...notes.flatMap((note) => strokes(note, start, channel)),
    ];
  });
  // Equal times keep their order, so a staff's instrument is set before a note on its first beat.
  events.sort((a, b) => a.at - b.at);
  // Microseconds in three bytes: 0.5 s is 500000, written as 7, 161, 32.
  const tempo = Math.round(beat * 1e6);
  const track = [0, 0xff, 0x51, 3, tempo >> 16, (tempo >> 8) & 255, tempo & 255];
  let last = 0;
  for (const { at, bytes } of [...events, { at: beats * staffs.length, bytes: [0xff, 0x2f, 0] }]) {
    // Rounds the absolute time, not the gap, so that errors don't add up.
    const tick = Math.max(last, Math.round(at * TICKS_PER_BEAT));
    track.push(...variableLength(tick - last), ...bytes);
    last = tick;
  }
  // Six bytes of header follow: format 0, one track, and the ticks per beat.
  const head = Buffer.from([0, 0, 0, 6, 0, 0, 0, 1, TICKS_PER_BEAT >> 8, TICKS_PER_BEAT & 255]);
  const size = Buffer.alloc(4);
  size.writeUInt32BE(track.length);
  return Buffer.concat([Buffer.from('MThd'), head, Buffer.from('MTrk'), size, Buffer.from(track)]);
}

function strokes({ at, beats, key, force }: Note, start: number, channel: number) {
  // At least 1, since a stroke of velocity 0 means release.
  const velocity = Math.max(1, Math.min(127, Math.round(force * 127)));
  return [
    { at: start + at + Math.max(0.05, beats - 0.05), bytes: [0x80 | channel, key, 0] }, // clear of the same key's next start
    { at: start + at, bytes: [0x90 | channel, key, velocity] },
  ];
}

/**
 * Seven bits to a byte, highest first, with the top bit set on all but the last: 480 becomes 131,
 * 96.
 */
function variableLength(value: number): number[] {
  const bytes = [value & 127];
  for (let rest = value >> 7; rest > 0; rest >>= 7) bytes.unshift((rest & 127) | 128);
  return bytes;
}
