import { bandpass, highpass, lowpass } from '../synth/filter';
import { inRoom } from '../synth/room';
import { drive, glide, type Layer, mix, noise, type Sound, shape, strike, tone, warm } from '../synth/signal';
import { latch, struck, tap, thud } from '../synth/things';

interface Gun {
  /** Pitch of the blow against the shoulder, in hertz. */
  thump: number;
  /** Pitch up to which the crack reaches: high is sharp. */
  crack: number;
  /** Seconds that the blast lasts. */
  blast: number;
  /** Pitch at which the gun's own body rings along. */
  body: number;
  /** Seconds that it rolls over the land. */
  far: number;
}

/**
 * A shot out of a toy chest: a sharp crack, a blast that darkens at once, a blow that sinks, the bolt, and what the land
 * answers.
 */
export function shot({ thump, crack, blast, body, far }: Gun): Sound {
  const snap = shape(highpass(noise(0.014), 1800), strike(0.014, 0.0002));
  const air = lowpass(noise(blast), glide([0, crack], [blast * 0.25, crack * 0.3], [blast, 500]), 0.9);
  const pop = tone(0.09, glide([0, thump * 9], [0.045, thump * 2.4], [0.09, thump * 1.6]));
  const blow = mix(
    [shape(air, strike(blast, 0.0006)), 0, 0.8],
    [thud(thump, 0.12 + blast * 0.15), 0, 0.3],
    [struck('wood', body, 0.35), 0, 0.3],
    [shape(pop, strike(0.1)), 0, 0.4],
  );
  const loud = mix([snap, 0, 0.9], [drive(blow, 1.6)], [latch(2300, 0.035), 0.06, 0.2]);
  const echo = shape(lowpass(air, 1500), strike(blast, 0.03));
  const hills = [0.14, 0.27, 0.45].map((share, index): Layer => [echo, share * far, 0.5 - index * 0.13]);
  return inRoom(mix([loud], ...hills), 0.4, { seconds: far, size: 1 + far * 2, soft: 0.7 });
}

/** A heavy gun: the shot rolls through the chest, then a hand loads the next one. */
export function boom(gun: Gun): Sound {
  const { thump } = gun;
  const roll = tone(0.45, glide([0, thump * 2.6], [0.08, thump * 1.3], [0.45, thump * 0.7]), warm);
  const back = mix([latch(1500, 0.03)], [tap(800, 0.02), 0.03, 0.7]);
  const forward = mix([latch(1150, 0.025)], [thud(200, 0.06), 0.01, 0.7]);
  return mix([shot(gun)], [shape(roll, strike(0.25, 0.002)), 0, 0.55], [back, 0.3, 0.3], [forward, 0.41, 0.4]);
}

/** With a silencer: hardly more than a breath, and the bolt. */
export function hushed(thump: number): Sound {
  const breath = bandpass(noise(0.16), glide([0, 2600], [0.05, 1200], [0.16, 600]), 0.8);
  const pop = shape(tone(0.07, glide([0, thump * 8], [0.07, thump * 2])), strike(0.07));
  const bolt = mix([latch(1900, 0.06)], [struck('coin', 2600, 0.4), 0.02, 0.3]);
  return inRoom(
    mix([shape(breath, strike(0.15, 0.001)), 0, 1.6], [pop, 0, 0.7], [thud(thump, 0.1), 0, 0.5], [bolt, 0.055, 0.5]),
    0.2,
    {
      seconds: 0.35,
      size: 1.5,
    },
  );
}

/** Magazine out, magazine in, bolt: each of them a few hundredths long, over the given time. */
export function reload(seconds: number): Sound {
  const out = mix([latch(1500, 0.04)], [tap(700, 0.02), 0.03, 0.6]);
  const home = mix([latch(1100, 0.02)], [thud(210, 0.07), 0.01, 0.7], [tap(900, 0.025), 0.01, 0.9]);
  const slide = shape(bandpass(noise(0.08), glide([0, 1800], [0.08, 3600]), 2), strike(0.25, 0.04));
  const bolt = mix([slide, 0, 0.8], [latch(1800, 0.03), 0.07, 1.2], [tap(1500, 0.02), 0.1, 0.9]);
  return inRoom(mix([out, 0, 0.8], [home, seconds * 0.42], [bolt, seconds * 0.72]), 0.2, { seconds: 0.3 });
}

/** A bolt by hand: up and back, the empty case rings on the floor, forward and down. */
export function bolt(seconds: number): Sound {
  const slide = (from: number, to: number) => {
    return shape(bandpass(noise(0.1), glide([0, from], [0.1, to]), 2), strike(0.3, 0.05));
  };
  const back = mix([latch(1700, 0.03)], [slide(3200, 1700), 0.04, 0.8], [tap(1000, 0.03), 0.13]);
  const forward = mix([slide(1700, 3400), 0, 0.8], [latch(1300, 0.05), 0.1, 1.1], [thud(220, 0.06), 0.15, 0.6]);
  const shell = mix(
    [struck('coin', 3300, 0.9)],
    [struck('coin', 3500, 0.6), 0.11, 0.6],
    [struck('coin', 3400, 0.4), 0.17, 0.35],
  );
  return inRoom(mix([back], [forward, seconds * 0.45], [shell, seconds * 0.5, 0.3]), 0.2, { seconds: 0.3 });
}

/** The bullet comes, passes and is gone: its hiss sinks while it passes. */
export function flyBy(seconds: number): Sound {
  const middle = seconds * 0.45;
  const near = (time: number) => 1 / (1 + ((time - middle) / (seconds * 0.12)) ** 2);
  const curve = glide([0, 2500], [middle - 0.03, 2400], [middle + 0.05, 1300], [seconds, 1050]);
  const air = mix(
    [bandpass(noise(seconds), curve, 5)],
    [bandpass(noise(seconds), (time) => curve(time) * 2.4, 2), 0, 0.5],
  );
  const spin = tone(seconds, (time) => curve(time) / 4, warm);
  return shape(mix([air], [spin, 0, 0.05]), (time) => near(time) * Math.min(1, (seconds - time) * 8));
}
