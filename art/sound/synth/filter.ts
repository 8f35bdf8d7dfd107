import { type Curve, follow, RATE, type Sound } from './signal';

type Kind = 'low' | 'high' | 'band';

export const lowpass = (sound: Sound, hz: Curve, resonance = 0.7) => filter(sound, 'low', hz, resonance);
export const highpass = (sound: Sound, hz: Curve, resonance = 0.7) => filter(sound, 'high', hz, resonance);
/** Passes a band at its full level; the higher the resonance, the narrower. */
export const bandpass = (sound: Sound, hz: Curve, resonance = 1) => filter(sound, 'band', hz, resonance);

/** A state variable filter, which stays steady while its pitch moves fast. */
function filter(sound: Sound, kind: Kind, hz: Curve, resonance: number): Sound {
  const cutoff = follow(hz);
  const damping = 1 / resonance;
  let [first, second] = [0, 0];
  return sound.map((value, index) => {
    const slope = Math.tan((Math.PI * Math.min(cutoff(index / RATE), RATE * 0.45)) / RATE);
    const high = (value - (damping + slope) * first - second) / (1 + slope * (slope + damping));
    const band = slope * high + first;
    const low = slope * band + second;
    first = slope * high + band;
    second = slope * band + low;
    if (kind === 'low') return low;
    return kind === 'high' ? high : band * damping;
  });
}

/** Raises or lowers all above a pitch by some decibels. */
export function tilt(sound: Sound, hz: number, decibels: number): Sound {
  const gain = 10 ** (decibels / 20) - 1;
  const above = highpass(sound, hz, 0.5);
  return sound.map((value, index) => value + above[index] * gain);
}
