import { fanfare, music, often, once, type Recipe } from '../recipe';
import { bandpass } from '../synth/filter';
import { inRoom } from '../synth/room';
import {
  glide,
  type Layer,
  line,
  mix,
  noise,
  random,
  type Sound,
  shape,
  sine,
  strike,
  tone,
  warm,
} from '../synth/signal';
import { bubble, splash, spring, struck, tap, thud } from '../synth/things';
import { speak, sung } from '../synth/voice';
import * as tunes from '../tunes/scope';
import { button, victory } from './family';
import { bolt, flyBy, hushed, shot } from './guns';

// The scope game plays in D minor: key 74 is the D around which the tune turns.
export const scope: Record<string, Recipe> = {
  'BGM.wav': music(-10.4, tunes.home),
  'Btn.wav': once(-21, () => button(81)),
  // Six rifles, from the hunter's old one to the heaviest; the fourth has a silencer.
  '1Barrett.wav': often(-15, () => shot({ thump: 130, crack: 7000, blast: 0.5, body: 520, far: 0.9 })),
  '2SVD.wav': often(-15, () => shot({ thump: 160, crack: 11000, blast: 0.4, body: 760, far: 0.8 })),
  '3Mosin-Nagant.wav': often(-15, () => shot({ thump: 100, crack: 5500, blast: 0.55, body: 330, far: 1 })),
  '4Sniper4.wav': often(-18, () => hushed(150)),
  '5AWM.wav': often(-14, () => shot({ thump: 75, crack: 8500, blast: 0.7, body: 410, far: 1.3 })),
  '6Sniper6.wav': often(-14, () =>
    mix([shot({ thump: 85, crack: 12000, blast: 0.6, body: 900, far: 1.2 })], [spark(), 0, 1.3]),
  ),
  'groundPoint.wav': often(-15, () => shot({ thump: 120, crack: 8000, blast: 0.45, body: 600, far: 0.8 })),
  'huanDan.wav': often(-18, () => bolt(0.75)),
  'lastFire.wav': once(-14, lastShot),
  'zdFly.wav': once(-17, bulletFlies),
  'npcNull.wav': often(-18, ricochet),
  'waterPoint.wav': often(-17, () =>
    inRoom(mix([splash(0.8, 0.8)], [bubble(500, 1500, 0.07), 0.1, 0.5]), 0.2, { seconds: 0.6 }),
  ),
  'siWang.wav': often(-15, knockedOut),
  'thud.wav': often(-18, () =>
    mix([thud(230, 0.14), 0, 0.5], [struck('wood', 520, 0.16)], [tap(800, 0.05), 0, 1.2], [tap(1300, 0.02), 0.03, 0.4]),
  ),
  'Win.wav': fanfare(-16, () => victory(0.4, 'd4 f4 a4 d5:3! c5:2 | c5 e5 f#5:6!', 'Dm C | C D D D')),
};

/** Electricity along the barrel. */
function spark(): Sound {
  const curve = glide([0, 5200], [0.08, 1500], [0.22, 500]);
  return shape(
    tone(0.22, (time) => curve(time) * (1 + 0.25 * sine(time * 90))),
    strike(0.22, 0.001),
  );
}

/** The shot at the last target, after which time stands almost still: the blast sinks instead of dying away. */
function lastShot(): Sound {
  const blast = shot({ thump: 80, crack: 9000, blast: 0.45, body: 420, far: 0.4 });
  const sink = tone(0.5, glide([0, 420], [0.5, 70]), warm);
  return shape(mix([blast], [shape(sink, strike(0.9, 0.01)), 0.02, 0.5]), line([0, 1], [0.45, 1], [0.6, 0]));
}

/** The camera rides on the bullet: wind, its spin, and a heart that waits. */
function bulletFlies(): Sound {
  const seconds = 1.15; // it begins when the shot has died away, and ends with the hit
  const wind = bandpass(noise(seconds), glide([0, 700], [seconds, 2600]), 1.8);
  const spin = tone(seconds, glide([0, 190], [seconds, 420]), (turn) =>
    Math.tanh(2 * sine(turn) * (1 + 0.5 * sine(turn / 8))),
  );
  const heart = [0.08, 0.28, 0.62, 0.82].map((at): Layer => [mix([thud(90, 0.16)], [tap(420, 0.04), 0, 0.8]), at, 0.6]);
  const near = line([0, 0.4], [seconds - 0.05, 1], [seconds, 0]);
  return mix([shape(mix([wind], [spin, 0, 0.2]), near)], ...heart);
}

/** Off a stone and away, over some crumbs of earth. */
function ricochet(): Sound {
  const sing = flyBy(0.55);
  const curve = glide([0, 3400], [0.5, 1100]);
  const whine = shape(
    tone(0.5, (time) => curve(time) * (1 + 0.03 * sine(time * 34))),
    strike(0.5, 0.004),
  );
  const crumbs = Array.from(
    { length: 12 },
    (): Layer => [tap(random(600, 2200), 0.012), 0.05 + random(0, 1) ** 2 * 0.3, random(0.1, 0.4)],
  );
  const stone = mix([tap(1700, 0.02), 0, 1.2], [struck('wood', 1100, 0.1), 0, 0.5], [thud(180, 0.08), 0, 0.6]);
  return inRoom(mix([stone], [whine, 0.01, 0.35], [sing, 0, 0.3], ...crumbs), 0.25, { seconds: 0.5, size: 2 });
}

/** A knock on a toy's head, and what it has to say about it. */
function knockedOut(): Sound {
  const knock = mix(
    [struck('wood', 560, 0.3)],
    [struck('wood', 840, 0.2), 0.003, 0.6],
    [thud(190, 0.1), 0, 0.6],
    [tap(1500, 0.02)],
  );
  const curve = sung(0.02, [0, 300], [0.07, 390], [0.32, 190]);
  const ouch = speak(
    { head: 1.15, breath: 0.15 },
    curve,
    [0, 'a', 0],
    [0.03, 'a', 1],
    [0.14, 'o', 0.9],
    [0.32, 'u', 0],
  );
  return inRoom(mix([knock], [ouch, 0.05, 0.9], [spring(520, 0.3, 11), 0.1, 0.3]), 0.2, { seconds: 0.4 });
}
