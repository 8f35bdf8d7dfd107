/*
 * Builds percussion from short tones and filtered noise, each shaped by an envelope and layered as
 * sound, start in seconds and gain. The instruments ignore the force of a note, since the mixdown
 * applies it as a gain when it places the stroke. Most have a fixed length and pitch; a few follow
 * the key or the duration.
 */
import { bandpass, highpass, lowpass } from '../synth/filter';
import { drive, glide, type Layer, line, mix, noise, random, shape, strike, tone } from '../synth/signal';
import { bubble, tap } from '../synth/things';
import type { Instrument } from './mixdown';

/**
 * The pitch drops from 210 to 78 Hz within 35 ms, which makes the thump, then sinks slowly.
 */
export const kick: Instrument = () => {
  const body = shape(tone(0.26, glide([0, 210], [0.035, 78], [0.26, 48])), strike(0.3, 0.001));
  return mix([drive(body, 2)], [tap(2600, 0.006), 0, 0.5], [tap(700, 0.014), 0, 0.5]);
};

export const snare: Instrument = () => {
  // The skin fades sooner than the wires, so the stroke ends in noise.
  const skin = shape(tone(0.14, glide([0, 330], [0.03, 205], [0.14, 185])), strike(0.13));
  const wires = shape(bandpass(noise(0.22), 3400, 0.5), strike(0.19));
  return mix([skin, 0, 0.7], [wires, 0, 0.9], [tap(4500, 0.004), 0, 0.5]);
};

export const clap: Instrument = () => {
  // Three short, weaker bursts lead to a full one at 30 ms that rings on; each has its own random
  // pitch.
  const hands = [0, 0.011, 0.021, 0.03].map(
    (at, index): Layer => [
      shape(bandpass(noise(0.2), random(1150, 1500), 1.3), strike(index < 3 ? 0.03 : 0.2, 0.0005)),
      at,
      index < 3 ? 0.7 : 1,
    ],
  );
  return mix(...hands);
};

export const snap: Instrument = () =>
  mix([shape(bandpass(noise(0.1), 2300, 3), strike(0.09, 0.0005))], [tap(3600, 0.005), 0, 0.6]);

/**
 * A note of 0.2 beats at half a second a beat lasts 0.1 s; anything under 0.05 s is lengthened to
 * that.
 */
export const hat: Instrument = (_, seconds) =>
  shape(highpass(noise(Math.max(0.05, seconds)), 7200, 0.9), strike(Math.max(0.05, seconds), 0.0008));

export const shaker: Instrument = () =>
  shape(bandpass(noise(0.09), 6200, 0.9), line([0, 0], [0.022, 1], [0.05, 0.25], [0.09, 0]));

export const tom: Instrument = (key) => {
  // Key 33 is 55 Hz and 45 is 110 Hz; the latter starts at 187 Hz and settles within 40 ms.
  const hz = 55 * 2 ** ((key - 33) / 12);
  return mix(
    [shape(tone(0.3, glide([0, hz * 1.7], [0.04, hz], [0.3, hz * 0.9])), strike(0.3))],
    [tap(900, 0.01), 0, 0.4],
  );
};

/** A drop that pops: the five games' own percussion. */
export const drop: Instrument = (key) => {
  // Key 69 is 440 Hz. `hits` gives key 0 by default, about 8 Hz, so a pattern for this needs a
  // key.
  const hz = 440 * 2 ** ((key - 69) / 12);
  return bubble(hz * 0.62, hz, 0.085);
};

/** The cymbal that opens a part. */
export const crash: Instrument = () => {
  const metal = mix([highpass(noise(1.6), 4200, 0.6)], [bandpass(noise(1.6), 2600, 0.5), 0, 0.3]);
  return lowpass(shape(metal, strike(1.7, 0.003)), 11000);
};

/** Wind that rises into the next part. */
export const riser: Instrument = (_, seconds) =>
  shape(bandpass(noise(seconds), glide([0, 500], [seconds, 7000]), 1.4), (time) => (time / seconds) ** 2.5);
