import { dice } from '../../../tools/dice';

/** One channel of sound, 48,000 samples a second. */
export type Sound = Float32Array;
export const RATE = 48000;

/** A value that moves with the time in seconds. */
export type Motion = (time: number) => number;
export type Curve = number | Motion;

/** Sounds laid over each other: what, when it begins (seconds) and how loud (factor). */
export type Layer = [sound: Sound, at?: number, gain?: number];

export function mix(...layers: Layer[]): Sound {
  const ends = layers.map(([sound, at = 0]) => Math.round(at * RATE) + sound.length);
  const sum = new Float32Array(Math.max(0, ...ends));
  for (const [sound, at = 0, gain = 1] of layers) {
    const start = Math.round(at * RATE);
    for (let i = Math.max(0, -start); i < sound.length; i += 1) sum[start + i] += sound[i] * gain;
  }
  return sum;
}

export function make(seconds: number, sample: (time: number, index: number) => number): Sound {
  return new Float32Array(Math.round(seconds * RATE)).map((_, index) => sample(index / RATE, index));
}

/** Shapes the loudness of a sound: its factor at each moment. */
export function shape(sound: Sound, level: Curve): Sound {
  const at = follow(level);
  return sound.map((value, index) => value * at(index / RATE));
}

export type Wave = (turn: number) => number;
export const sine: Wave = (turn) => Math.sin(turn * 2 * Math.PI);
export const triangle: Wave = (turn) => 1 - 4 * Math.abs((turn % 1) - 0.5);
/** A sine pressed flat: it adds the overtones that small speakers need. */
export const warm: Wave = (turn) => Math.tanh(2 * sine(turn));
/** Full like a saw, but with overtones that fall faster, so that high notes don't alias. */
export const buzz: Wave = (turn) => {
  const angle = turn * 2 * Math.PI;
  return Math.sin(angle + 0.9 * Math.sin(angle + 0.6 * Math.sin(angle)));
};

export function tone(seconds: number, hz: Curve, wave: Wave = sine): Sound {
  const pitch = follow(hz);
  let turn = 0;
  return make(seconds, (time) => {
    turn += pitch(time) / RATE;
    return wave(turn);
  });
}

let roll = dice(1);

/** Restarts the row of random numbers, so that a sound comes out the same each time it is made. */
export function seed(name: string): void {
  roll = dice([...name].reduce((sum, letter) => (Math.imul(sum, 31) + letter.charCodeAt(0)) | 0, 7));
}

/** A random number from `low` up to `high`. */
export function random(low = 0, high = 1): number {
  return low + roll() * (high - low);
}

export function noise(seconds: number): Sound {
  return make(seconds, () => random(-1, 1));
}

/** Falls evenly in decibels, by 60 in the given time, after a short rise. */
export function strike(decay: number, attack = 0.001): Motion {
  return (time) => Math.min(1, time / attack) * 10 ** ((-3 * Math.max(0, time - attack)) / decay);
}

/** Runs through the points [seconds, value] in straight lines. */
export function line(...points: [number, number][]): Motion {
  return (time) => between(points, time, (from, to, share) => from + (to - from) * share);
}

/** Like `line`, but in equal ratios: the natural way for pitches. */
export function glide(...points: [number, number][]): Motion {
  return (time) => between(points, time, (from, to, share) => from * (to / from) ** share);
}

function between(points: [number, number][], time: number, blend: (from: number, to: number, share: number) => number) {
  const next = points.findIndex(([at]) => at > time);
  if (next === 0) return points[0][1];
  if (next < 0) return points[points.length - 1][1];
  const [[start, from], [end, to]] = [points[next - 1], points[next]];
  return blend(from, to, (time - start) / (end - start));
}

export function follow(curve: Curve): Motion {
  return typeof curve === 'number' ? () => curve : curve;
}

/** Warm overtones and rounded peaks; 1 is gentle, 5 is rough. */
export function drive(sound: Sound, amount: number): Sound {
  return sound.map((value) => Math.tanh(value * amount) / Math.tanh(amount));
}

/** Makes a sound that goes on for ever: its last part fades into its beginning. */
export function endless(sound: Sound, overlap: number): Sound {
  const fade = Math.round(overlap * RATE);
  const loop = sound.slice(0, sound.length - fade);
  for (let i = 0; i < fade; i += 1) {
    const turn = ((i / fade) * Math.PI) / 2;
    loop[i] = loop[i] * Math.sin(turn) + sound[loop.length + i] * Math.cos(turn);
  }
  return loop;
}

/** Makes a loop of the given length: what rings on behind its end sounds at its beginning. */
export function around(sound: Sound, length: number): Sound {
  const loop = new Float32Array(length);
  sound.forEach((value, index) => {
    loop[index % length] += value;
  });
  return loop;
}

/** The pitch of a key of the piano, 69 being the A of 440 Hz. */
export function pitch(key: number): number {
  return 440 * 2 ** ((key - 69) / 12);
}
