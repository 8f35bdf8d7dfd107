import { bandpass, highpass, lowpass } from './filter';
import {
  glide,
  type Layer,
  line,
  type Motion,
  make,
  mix,
  noise,
  pitch,
  RATE,
  random,
  type Sound,
  shape,
  sine,
  strike,
  tone,
  warm,
} from './signal';

/** An overtone of a struck thing: pitch against the lowest, loudness, seconds until it has died away. */
type Overtone = [ratio: number, gain: number, decay: number];

const BARS: Record<string, Overtone[]> = {
  wood: [
    [1, 1, 0.5],
    [1.003, 0.4, 0.42],
    [2.01, 0.1, 0.2],
    [3.93, 0.32, 0.18],
    [9.6, 0.13, 0.06],
  ],
  steel: [
    [1, 1, 1.1],
    [1.002, 0.5, 0.9],
    [2.76, 0.4, 0.6],
    [5.4, 0.24, 0.3],
    [8.93, 0.1, 0.14],
  ],
  glass: [
    [1, 1, 0.8],
    [1.004, 0.6, 0.7],
    [2.32, 0.36, 0.45],
    [4.25, 0.24, 0.28],
    [6.63, 0.12, 0.16],
  ],
  coin: [
    [1, 0.8, 0.32],
    [1.006, 0.5, 0.3],
    [1.73, 0.7, 0.26],
    [2.33, 0.55, 0.2],
    [3.11, 0.35, 0.14],
  ],
};

/** A bar, bell, glass or coin that is struck once. `length` stretches its ringing. */
export function struck(material: keyof typeof BARS, hz: number, length = 1): Sound {
  const rings = BARS[material].map(([ratio, gain, decay]): Layer => {
    const seconds = decay * length;
    return [shape(tone(seconds, Math.min(hz * ratio, 18000)), strike(seconds, 0.0008)), 0, gain * 0.5];
  });
  return mix(...rings, [tap(Math.min(9000, hz * 5), 0.006), 0, 0.25]);
}

/** The short knock of something hard. */
export function tap(hz: number, seconds = 0.01): Sound {
  return shape(bandpass(noise(seconds * 2), hz, 0.9), strike(seconds, 0.0003));
}

/** A bubble: its pitch rises while it dies away. */
export function bubble(from: number, to: number, seconds: number): Sound {
  const body = tone(seconds, glide([0, from], [seconds * 0.7, to]));
  return shape(body, strike(seconds, 0.002));
}

/** The dull blow of something heavy and soft; the overtones carry it on small speakers. */
export function thud(hz: number, seconds: number): Sound {
  const fall = glide([0, hz * 2.6], [0.03, hz * 1.2], [seconds, hz * 0.8]);
  const body = tone(seconds, fall, warm);
  return mix([shape(body, strike(seconds, 0.002))], [shape(lowpass(noise(0.05), hz * 8), strike(0.05)), 0, 0.5]);
}

/** Air that something drags along, at a moving pitch. */
export function whoosh(seconds: number, hz: Motion, narrow = 1.6): Sound {
  const air = bandpass(noise(seconds), hz, narrow);
  return shape(air, (time) => Math.sin(Math.PI * Math.min(1, time / seconds) ** 0.7) ** 2);
}

/** The steps of a scale without half steps: whatever sounds together in it, fits. */
export const FIVE = [0, 2, 4, 7, 9];

/** Small bells that light up one after the other in the two octaves above a key, ever softer. */
export function sparkle(key: number, count: number, seconds: number): Sound {
  const bells = Array.from({ length: count }, (_, index): Layer => {
    const share = index / count;
    const step = FIVE[Math.floor(random(0, 5))] + 12 * Math.floor(random(0, 2));
    const bell = struck('steel', pitch(key + step), 0.5);
    return [bell, share * seconds + random(0, 0.02), 0.5 * (1 - share * 0.8) * random(0.4, 1)];
  });
  return mix(...bells);
}

/** Coins that fall on each other. */
export function coins(count: number, seconds: number): Sound {
  const falls = Array.from({ length: count }, (): Layer => {
    const at = random(0, 1) ** 1.4 * seconds;
    return [struck('coin', random(2600, 4600), random(0.5, 1)), at, random(0.2, 0.7)];
  });
  return highpass(mix(...falls), 900);
}

/** Water as a crowd of bubbles, `rate` a second, with its rush of foam. `size` above 1 makes it deeper. */
export function water(seconds: number, rate: number, size = 1): Sound {
  const bubbles = Array.from({ length: Math.round(seconds * rate) }, (): Layer => {
    const hz = (random(0, 1) ** 2 * 2600 + 380) / size;
    return [bubble(hz, hz * random(1.1, 1.9), random(0.02, 0.07) * size), random(0, seconds), random(0.05, 0.3)];
  });
  return mix(...bubbles, [bandpass(noise(seconds), 1500 / size, 0.5), 0, 0.12]);
}

/** Something falls into water: the slap, the spray that it throws up and the drops that come down. */
export function splash(seconds: number, size: number): Sound {
  const spray = shape(
    bandpass(noise(seconds), glide([0, 900 / size], [0.08, 3200 / size], [seconds, 1400 / size]), 0.6),
    line([0, 0], [0.02, 1], [0.12, 0.5], [seconds, 0]),
  );
  const drops = shape(water(seconds, 90, size), line([0, 0], [0.1, 0.5], [seconds * 0.5, 0.6], [seconds, 0]));
  return mix([thud(110 / size ** 0.5, 0.16), 0, 0.8], [spray, 0.004, 1.2], [drops, 0.03]);
}

/** A rubbery spring that wobbles to a rest. */
export function spring(hz: number, seconds: number, wobbles: number): Sound {
  const swing = (time: number) =>
    hz * (1 + 0.35 * Math.exp((-3 * time) / seconds) * Math.sin(2 * Math.PI * wobbles * time));
  return shape(
    tone(seconds, swing, (turn) => Math.tanh(1.8 * sine(turn) + 0.5 * sine(turn * 2))),
    strike(seconds * 1.3, 0.004),
  );
}

/** A catch, latch or magazine: two small knocks of metal on metal. */
export function latch(hz: number, gap: number): Sound {
  const knock = (pitchOf: number) => mix([struck('coin', pitchOf, 0.16), 0, 0.6], [tap(pitchOf * 1.4, 0.008)]);
  return mix([knock(hz)], [knock(hz * 0.72), gap, 0.9]);
}

/** Wood that rubs on wood: jolts that follow each other ever faster, in a hollow box. */
export function creak(seconds: number, hz: number): Sound {
  const rate = glide([0, 28], [seconds * 0.6, 75], [seconds, 48]);
  let turn = 0;
  const jolts = make(seconds, (time) => {
    turn += (rate(time) * random(0.6, 1.4)) / RATE;
    if (turn < 1) return 0;
    turn -= 1;
    return random(0.6, 1);
  });
  const box = mix(
    [bandpass(jolts, hz, 7), 0, 5],
    [bandpass(jolts, hz * 2.3, 9), 0, 4],
    [bandpass(jolts, hz * 4.1, 8), 0, 3],
  );
  return shape(box, line([0, 0], [seconds * 0.3, 1], [seconds * 0.8, 0.8], [seconds, 0]));
}
