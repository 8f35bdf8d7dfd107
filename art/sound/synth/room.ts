import { mix, RATE, type Sound } from './signal';

/** The lengths of the eight echo lines in ms: without common factors, so that no echo stands out. */
const LINES = [11.3, 13.9, 17.1, 20.3, 23.9, 27.7, 31.9, 36.7];

interface Room {
  /** Seconds until the sound in the room has fallen by 60 decibels. */
  seconds: number;
  /** The fraction of the high overtones that each echo loses, from 0 (tiles) to 1 (felt). */
  soft?: number;
  /** Size of the room; 1 is a living room. */
  size?: number;
}

/** The sound standing in a room: itself with the room's answer below it. */
export function inRoom(sound: Sound, amount: number, room: Room): Sound {
  const [left, right] = echoes(sound, room);
  return mix([sound], [left, 0, amount / 2], [right, 0, amount / 2]);
}

/** The room's answer alone, for the left and the right ear. */
export function echoes(sound: Sound, { seconds, soft = 0.4, size = 1 }: Room): [Sound, Sound] {
  const length = sound.length + Math.round(seconds * RATE);
  const [left, right] = [new Float32Array(length), new Float32Array(length)];
  const lines = LINES.map((time) => new Float32Array(Math.round((time / 1000) * size * RATE)));
  const fading = lines.map((line) => 10 ** ((-3 * line.length) / RATE / seconds));
  const dull = new Float32Array(lines.length);
  const heard = new Float32Array(lines.length);
  for (let i = 0; i < length; i += 1) {
    for (let k = 0; k < lines.length; k += 1) {
      const echo = lines[k][i % lines[k].length];
      dull[k] += (echo - dull[k]) * (1 - soft * 0.8);
      heard[k] = dull[k] * fading[k];
    }
    left[i] = heard[0] - heard[2] + heard[4] - heard[6];
    right[i] = heard[1] - heard[3] + heard[5] - heard[7];
    scatter(heard);
    const fresh = i < sound.length ? sound[i] * 0.5 : 0;
    for (let k = 0; k < lines.length; k += 1) lines[k][i % lines[k].length] = heard[k] + (k % 2 ? -fresh : fresh);
  }
  return [left, right];
}

/** Spreads each echo evenly over all lines without adding or losing energy. */
function scatter(values: Float32Array): void {
  for (let half = 1; half < values.length; half *= 2) {
    for (let i = 0; i < values.length; i += 1) {
      if (i & half) continue;
      const [a, b] = [values[i], values[i | half]];
      values[i] = (a + b) * Math.SQRT1_2;
      values[i | half] = (a - b) * Math.SQRT1_2;
    }
  }
}
