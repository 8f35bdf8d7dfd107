import { highpass } from './filter';
import { RATE, type Sound } from './signal';

/** Loudness of music in LUFS: as the ear weighs it, over the passages that count. */
export function musicLoudness(channels: Sound[]): number {
  const blocks = energies(channels, 0.4, 0.1).filter((energy) => decibels(energy) > -70);
  const gate = decibels(mean(blocks)) - 10;
  return decibels(mean(blocks.filter((energy) => decibels(energy) > gate)));
}

/**
 * Loudness of an effect on a phone, whose speaker has no bass: its loudest fifth of a second, about what the ear takes
 * for one event.
 */
export function effectLoudness(sound: Sound): number {
  return decibels(Math.max(...energies([highpass(sound, 400)], 0.2, 0.01)));
}

/** The sound at the given loudness of music. */
export function level(sound: Sound, loudness: number): Sound {
  const gain = 10 ** ((loudness - musicLoudness([sound])) / 20);
  return sound.map((value) => value * gain);
}

export function peak(sound: Sound): number {
  return sound.reduce((highest, value) => Math.max(highest, Math.abs(value)), 0);
}

/** The energy of each window of so many seconds, `step` seconds apart, as the ear weighs it. */
export function energies(channels: Sound[], window: number, step: number): number[] {
  const sums = channels.map((channel) => runningSum(weighted(channel)));
  const length = channels[0].length;
  const [size, hop] = [window * RATE, step * RATE];
  const count = Math.max(1, Math.floor((length - size) / hop) + 1);
  return Array.from({ length: count }, (_, index) => {
    const [start, end] = [index * hop, Math.min(length, index * hop + size)].map(Math.round);
    return sums.reduce((total, sum) => total + (sum[end] - sum[start]) / size, 0);
  });
}

function runningSum(sound: Sound): Float64Array {
  const sum = new Float64Array(sound.length + 1);
  sound.forEach((value, index) => {
    sum[index + 1] = sum[index] + value * value;
  });
  return sum;
}

/** The ear's weighting of ITU-R BS.1770, for 48,000 samples a second. */
function weighted(sound: Sound): Sound {
  const head = biquad(
    sound,
    [1.53512485958697, -2.69169618940638, 1.19839281085285],
    [-1.69065929318241, 0.73248077421585],
  );
  return biquad(head, [1, -2, 1], [-1.99004745483398, 0.99007225036621]);
}

function biquad(sound: Sound, [b0, b1, b2]: number[], [a1, a2]: number[]): Sound {
  let [one, two] = [0, 0];
  return sound.map((value) => {
    const result = b0 * value + one;
    one = b1 * value - a1 * result + two;
    two = b2 * value - a2 * result;
    return result;
  });
}

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
/** Energy in LUFS. */
export const decibels = (energy: number) => 10 * Math.log10(energy + 1e-12) - 0.691;
