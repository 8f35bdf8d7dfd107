import { bandpass, highpass, lowpass } from './filter';
import {
  glide,
  type Layer,
  line,
  type Motion,
  make,
  mix,
  noise,
  RATE,
  random,
  type Sound,
  shape,
  sine,
  strike,
} from './signal';
import { tap } from './things';

/** The three lowest resonances of a grown-up's mouth in hertz. */
export const VOWELS = {
  a: [760, 1180, 2500],
  e: [530, 1840, 2550],
  i: [290, 2290, 3010],
  o: [540, 860, 2410],
  u: [320, 800, 2240],
  /** As in "hat". */
  x: [680, 1720, 2450],
  /** As in "hut". */
  q: [620, 1200, 2400],
  /** As in "her". */
  r: [480, 1300, 1650],
  /** Lips closed. */
  m: [260, 1000, 2200],
};

/** What the mouth does: at a time, a vowel and its loudness. Between two points it moves evenly. */
export type Shape = readonly [time: number, vowel: keyof typeof VOWELS, loudness: number];

export interface Speaker {
  /** Pitch of all resonances: 1 a man, 1.2 a woman, 1.4 a child, 0.8 a giant. */
  head: number;
  /** The rattle of the throat, 0 to 1. */
  rough?: number;
  /** Air in the voice, 0 to 1. */
  breath?: number;
}

/** A voice: the buzz of a throat at the given pitch, coloured by the mouth. */
export function speak({ head, rough = 0, breath = 0.08 }: Speaker, hz: Motion, ...mouth: Shape[]): Sound {
  const seconds = mouth[mouth.length - 1][0];
  const throat = mix([buzzing(seconds, hz, rough)], [shape(noise(seconds), 0.5), 0, breath]);
  const voice = [0, 1, 2].map((index): Layer => {
    const resonance = line(...mouth.map(([time, vowel]): [number, number] => [time, VOWELS[vowel][index] * head]));
    return [bandpass(throat, resonance, [7, 11, 14][index]), 0, [1, 0.75, 0.5][index]];
  });
  const bright = bandpass(throat, 3600 * head, 9);
  const loudness = line(...mouth.map(([time, , level]): [number, number] => [time, level]));
  const sound = mix(...voice, [bright, 0, 0.3], [lowpass(throat, 500 * head), 0, 0.12]);
  return highpass(shape(sound, loudness), 110);
}

/** The throat's pulses. A rough one leaves every second pulse weaker and never keeps quite still. */
function buzzing(seconds: number, hz: Motion, rough: number): Sound {
  let [turn, count, shift, strength] = [0, 0, 1, 1];
  return make(seconds, (time) => {
    turn += (hz(time) * shift) / RATE;
    if (turn >= 1) {
      turn -= 1;
      count += 1;
      shift = 1 + random(-1, 1) * (0.008 + 0.09 * rough);
      strength = 1 - (count % 2 ? 0.55 * rough : 0) - random(0, 0.4) * rough;
    }
    const opening = turn < 0.6 ? Math.sin((Math.PI * turn) / 0.6) * 0.35 : 0;
    const closing = turn > 0.56 && turn < 0.66 ? -Math.sin((Math.PI * (turn - 0.56)) / 0.1) : 0;
    return (opening + closing) * strength;
  });
}

/** A natural pitch through the points [seconds, hertz]: a little sway on what lasts. */
export function sung(sway: number, ...points: [number, number][]): Motion {
  const curve = glide(...points);
  return (time) => curve(time) * (1 + sway * Math.min(1, time * 3) * sine(time * 5.7));
}

/** A sharp breath through the teeth or lips, before or between vowels. */
export function hiss(seconds: number, hz: number): Sound {
  return shape(bandpass(noise(seconds), hz, 1.2), (time) => Math.sin((Math.PI * time) / seconds));
}

/** People who cheer, each for himself. */
export function cheer(people: number, seconds: number): Sound {
  const calls = Array.from({ length: people }, (): Layer => {
    const length = seconds * random(0.5, 0.72);
    const speaker = { head: random(1.1, 1.4), rough: random(0.05, 0.25), breath: 0.2 };
    const call = random() < 0.55 ? yeah : woo;
    return [call(speaker, random(250, 560), length), random(0, seconds * 0.25), random(0.3, 1)];
  });
  return mix(...calls, [applause(people * 5, seconds), 0.1, 0.6]);
}

function yeah(speaker: Speaker, hz: number, seconds: number): Sound {
  const hold = seconds * 0.7;
  return speak(
    speaker,
    shout(hz, seconds),
    [0, 'i', 0],
    [0.07, 'i', 0.8],
    [0.2, 'x', 1],
    [hold, 'a', 0.8],
    [seconds, 'a', 0],
  );
}

function woo(speaker: Speaker, hz: number, seconds: number): Sound {
  return speak(speaker, shout(hz, seconds), [0, 'u', 0], [0.1, 'u', 0.9], [seconds * 0.7, 'u', 0.9], [seconds, 'o', 0]);
}

function shout(hz: number, seconds: number): Motion {
  return sung(0.02, [0, hz * 0.75], [0.12, hz], [seconds * 0.6, hz * 1.04], [seconds, hz * 0.7]);
}

function applause(claps: number, seconds: number): Sound {
  const hands = Array.from({ length: Math.round(claps * seconds) }, (): Layer => {
    const palm = mix([tap(random(900, 1700), 0.02)], [shape(noise(0.03), strike(0.03)), 0, 0.12]);
    return [palm, random(0, seconds) ** 1.1, random(0.2, 0.7)];
  });
  return shape(mix(...hands), line([0, 0.4], [seconds * 0.3, 1], [seconds * 0.7, 0.8], [seconds, 0]));
}
