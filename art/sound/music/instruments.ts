import { bandpass, lowpass } from '../synth/filter';
import {
  buzz,
  drive,
  glide,
  line,
  mix,
  noise,
  pitch,
  type Sound,
  shape,
  sine,
  strike,
  tone,
  triangle,
  type Wave,
} from '../synth/signal';
import { struck, tap } from '../synth/things';
import type { Instrument } from './mixdown';

/** Wooden bars with a hard mallet: the voice that all five games share. */
export const mallet: Instrument = (key, _, force) => {
  const hz = pitch(key);
  return mix(
    [struck('wood', hz, 1.3)],
    [tap(hz * 3.2, 0.012), 0, 0.35 * force],
    [struck('steel', hz * 2, 0.25), 0, 0.1 * force],
  );
};

export const bell: Instrument = (key) => struck('steel', pitch(key), 1.2);
export const glass: Instrument = (key) => struck('glass', pitch(key), 1.1);

/** A bass string of a synthesiser: bright at the stroke, so that small speakers show its pitch too. */
export const pluckedBass: Instrument = (key, seconds) => {
  const hz = pitch(key);
  const string = mix([tone(seconds + 0.06, hz, buzz)], [tone(seconds + 0.06, hz * 2.003, triangle), 0, 0.35]);
  const sound = lowpass(drive(string, 1.6), glide([0, hz * 16], [0.12, hz * 6], [seconds, hz * 3]), 1.1);
  return shape(sound, ending(seconds, 0.004, 0.75));
};

/** A round lead: hollow like a clarinet, with a wave that sets in late on long notes. */
export const lead: Instrument = (key, seconds) => {
  const hz = pitch(key);
  const sway = (time: number) => hz * (1 + 0.006 * Math.min(1, Math.max(0, time - 0.18) * 4) * sine(time * 5.6));
  const body = mix(
    [tone(seconds + 0.08, sway, hollow)],
    [tone(seconds + 0.08, (time) => sway(time) * 1.005, hollow), 0, 0.7],
  );
  return shape(lowpass(body, glide([0, hz * 9], [0.15, hz * 5], [1, hz * 4]), 0.9), ending(seconds, 0.008, 0.7));
};
export const hollow: Wave = (turn: number) => Math.tanh(2.4 * sine(turn) + 0.4 * sine(2 * turn));

/** Someone who whistles. */
export const whistle: Instrument = (key, seconds) => {
  const hz = pitch(key);
  const sway = (time: number) =>
    hz * (1 - 0.05 * Math.exp(-time * 45) + 0.009 * Math.min(1, time * 3) * sine(time * 5.3));
  const breath = bandpass(noise(seconds + 0.06), sway, 14);
  const body = mix(
    [tone(seconds + 0.06, sway)],
    [tone(seconds + 0.06, (time) => 2 * sway(time)), 0, 0.05],
    [breath, 0, 0.5],
  );
  return shape(body, ending(seconds, 0.03, 0.85));
};

/** Rises, sinks to a fraction of its strength while the note lasts, and lets go softly. */
function ending(seconds: number, attack: number, held: number) {
  return line([0, 0], [attack, 1], [Math.max(attack + 0.01, seconds * 0.9), held], [seconds + 0.055, 0]);
}

/** A short string, plucked. */
export const pluck: Instrument = (key): Sound => {
  const hz = pitch(key);
  const string = lowpass(tone(0.5, hz, buzz), glide([0, hz * 14], [0.25, hz * 2.5]), 0.8);
  return mix([shape(string, strike(0.5, 0.001))], [tap(hz * 4, 0.008), 0, 0.3]);
};

/** A horn with a hand before its bell, which opens and closes on each note. */
export const wah: Instrument = (key, seconds) => {
  const hz = pitch(key);
  const sink = (time: number) =>
    hz * (1 - 0.03 * Math.max(0, time / seconds - 0.4)) * (1 + 0.012 * sine(time * 6) * Math.min(1, time * 2));
  const horn = drive(tone(seconds + 0.06, sink, buzz), 2.5);
  const hand = glide([0, 650], [seconds * 0.35, 2100], [seconds, 560]);
  return shape(mix([bandpass(horn, hand, 2.2)], [lowpass(horn, 600), 0, 0.35]), ending(seconds, 0.03, 0.8));
};
