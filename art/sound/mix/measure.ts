import type { SoundTraits } from '../../../engine/device/sound';
import { bandpass, highpass } from '../synth/filter';
import { decibels, energies, musicLoudness, peak } from '../synth/loudness';
import { RATE, type Sound } from '../synth/signal';
import { RoundPlayer } from './player';
import type { Request } from './recorder';

/** Loudness in LUFS, peak in decibels. */
export interface Figures {
  seconds: number;
  music: number;
  all: number;
  loudestMinute: number;
  /** On a phone's speaker. */
  phone: number;
  peak: number;
  /** Moments at which the output is distorted. */
  clipped: number;
  /** Moments at which it would be, if the limiter didn't turn it down. */
  limited: number;
}

export interface Report {
  figures: Figures;
  /** The loudest seconds, with the sounds that make them so. */
  loudest: { at: number; loudness: number; sounds: string }[];
  /**
   * The number of times that each sound is played, and that the others cover it on a phone. `above` is its level over
   * theirs.
   */
  sounds: { sound: string; plays: number; covered: number; loudness: number; above: number }[];
}

/** Runs in an empty page: plays the round once as it is, and once for each of its sounds. */
export async function measure(
  requests: Request[],
  traits: Record<string, SoundTraits>,
  files: Record<string, string>,
): Promise<Report> {
  const player = new RoundPlayer(requests, traits);
  await player.load(files);
  const whole = await player.play();
  const [sum, music] = [silence(whole), silence(whole)];
  const stems: Stem[] = [];
  for (const path of Object.keys(files)) {
    const ears = await player.play(path);
    const plays = requests.filter(({ member, values }) => /^play/.test(member) && values[0] === path);
    add(sum, ears);
    if (plays.some(({ member }) => member === 'playMusic')) add(music, ears);
    stems.push({
      path,
      plays: plays.map(({ at }) => (at - requests[0].at) / 1000),
      steps: energies(ears, STEP_SECONDS, STEP_SECONDS),
      octaves: OCTAVES.map((hz) =>
        energies([bandpass(highpass(ears[0], PHONE_HZ), hz, 1.4)], STEP_SECONDS, STEP_SECONDS),
      ),
    });
  }
  return {
    figures: {
      seconds: Math.round(whole[0].length / RATE),
      music: musicLoudness(music),
      all: musicLoudness(whole),
      loudestMinute: musicLoudness(loudestMinute(whole)),
      phone: musicLoudness(whole.map((ear) => highpass(ear, PHONE_HZ))),
      peak: 20 * Math.log10(Math.max(...whole.map(peak))),
      clipped: momentsAbove(1, whole),
      limited: momentsAbove(1, sum),
    },
    loudest: loudestSeconds(energies(whole, 1, STEP_SECONDS), stems),
    sounds: stems.map((stem) => audibility(stem, stems)),
  };
}

/** A phone's speaker plays little below this pitch. */
const PHONE_HZ = 400;
const OCTAVES = [500, 1000, 2000, 4000, 8000];
const STEP_SECONDS = 0.05;

/** One sound of the round, alone. */
interface Stem {
  path: string;
  /** The times at which it is asked for, in seconds. */
  plays: number[];
  /** Its energy in each step of time. */
  steps: number[];
  /** The same for each octave that a phone plays. */
  octaves: number[][];
}

const silence = (ears: Sound[]) => ears.map((ear) => new Float32Array(ear.length));

function add(sum: Sound[], ears: Sound[]): void {
  sum.forEach((ear, side) => {
    for (let i = 0; i < ear.length; i += 1) ear[i] += ears[side][i];
  });
}

function loudestMinute(ears: Sound[]): Sound[] {
  const minutes = energies(ears, 60, 1);
  const start = minutes.indexOf(Math.max(...minutes)) * RATE;
  return ears.map((ear) => ear.slice(start, start + 60 * RATE));
}

/** The number of moments with samples above the limit; those within a twentieth of a second count as one. */
function momentsAbove(limit: number, ears: Sound[]): number {
  let [count, last] = [0, Number.NEGATIVE_INFINITY];
  for (let i = 0; i < ears[0].length; i += 1) {
    if (ears.every((ear) => Math.abs(ear[i]) <= limit)) continue;
    if (i - last > RATE / 20) count += 1;
    last = i;
  }
  return count;
}

function loudestSeconds(seconds: number[], stems: Stem[]): Report['loudest'] {
  const order = seconds.map((_, step) => step).sort((one, other) => seconds[other] - seconds[one]);
  const loudest: number[] = [];
  for (const step of order) if (loudest.every((other) => Math.abs(other - step) * STEP_SECONDS > 2)) loudest.push(step);
  return loudest.slice(0, 6).map((step) => {
    const parts = stems.map(({ path, steps }) => ({ path, energy: mean(steps.slice(step, step + 1 / STEP_SECONDS)) }));
    const main = parts.sort((one, other) => other.energy - one.energy).slice(0, 3);
    return {
      at: step * STEP_SECONDS,
      loudness: decibels(seconds[step]),
      sounds: main.map(({ path, energy }) => `${nameOf(path)} ${decibels(energy).toFixed(0)}`).join(', '),
    };
  });
}

/** The audibility of a sound: it has to be louder than all others together in one octave of one of its first steps. */
function audibility(stem: Stem, stems: Stem[]): Report['sounds'][number] {
  const others = stems.filter((other) => other !== stem);
  const above = stem.plays.map((time) => {
    const first = Math.floor(time / STEP_SECONDS);
    const ratios = OCTAVES.flatMap((_, octave) =>
      [0, 1, 2, 3, 4].map((step) => {
        const rest = others.reduce((sum, { octaves }) => sum + (octaves[octave][first + step] ?? 0), 0);
        return decibels(stem.octaves[octave][first + step] ?? 0) - decibels(rest);
      }),
    );
    return Math.max(...ratios);
  });
  return {
    sound: nameOf(stem.path),
    plays: stem.plays.length,
    covered: above.filter((ratio) => ratio < 0).length,
    loudness: decibels(Math.max(...stem.steps)),
    above: above.sort((one, other) => one - other)[Math.floor(above.length / 2)] ?? 0,
  };
}

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1).replace(/\.\w+$/, '');
