import { bell, glass, mallet } from '../music/instruments';
import { fanfare, loop, music, once, type Recipe } from '../recipe';
import { bandpass } from '../synth/filter';
import { inRoom } from '../synth/room';
import {
  around,
  endless,
  glide,
  type Layer,
  mix,
  noise,
  pitch,
  random,
  type Sound,
  shape,
  sine,
  strike,
} from '../synth/signal';
import { FIVE, sparkle, struck, tap, whoosh } from '../synth/things';
import * as tunes from '../tunes/dressup';
import { button, chord, defeat, gem, run, victory } from './family';

// The dress-up game plays in F major: key 77 is the F around which the tune turns.
export const dressup: Record<string, Recipe> = {
  'bg.mp3': music(-17.5, tunes.home),
  'btn.mp3': once(-21, () => button(89)),
  'spray.mp3': loop(-20, spray),
  'brush.mp3': loop(-20, roller),
  'correct.mp3': once(-16.5, full),
  'shine.mp3': once(-16.5, shine),
  'star.mp3': once(-16, stars),
  'gold.mp3': once(-16, diamondsFly),
  'success.mp3': fanfare(-16, () => victory(0.4, 'c5 f5 a5 c6:3! bb5:2 | g5 bb5 a5:6!', 'F Gm | C F F F')),
  'fail.mp3': fanfare(-18, () => defeat(0.42, 'a4:2 ab4:2 g4:4 | -:8', '-:8 | c5 - f5 a5:2 -:3')),
};

/** Fine mist from a can that flutters a little, and the ball inside that touches its wall. */
function spray(): Sound {
  const mist = mix([bandpass(noise(1.8), 3800, 0.7)], [bandpass(noise(1.8), 1500, 1.2), 0, 0.6]);
  const flutter = shape(mist, (time) => 1 + 0.16 * sine(time * 23) + 0.1 * sine(time * 7.1));
  const can = endless(flutter, 0.3);
  const ball = [0.21, 0.48, 0.9, 1.22].map((at): Layer => [struck('coin', random(2400, 2900), 0.3), at, 0.3]);
  return around(mix([can, 0, 0.6], ...ball), can.length);
}

/** A roller full of paint: its foam sticks to the cloth and comes off again, twice a turn. */
function roller(): Sound {
  const turn = 0.6;
  const cloth = endless(bandpass(noise(2 * turn + 0.2), 950, 0.8), 0.2);
  const press = shape(cloth, (time) => 0.7 + 0.3 * sine((time * 2) / turn));
  const sticky = Array.from(
    { length: 46 },
    (): Layer => [tap(random(500, 1900), 0.012), random(0, 2 * turn), random(0.1, 0.45)],
  );
  return around(mix([press], ...sticky), press.length);
}

/** The bar is full. */
function full(): Sound {
  const tick = mix([run(mallet, 77, [7, 12], 0.09)], [run(bell, 89, [7, 12], 0.09), 0, 0.5]);
  return inRoom(mix([tick], [sparkle(101, 6, 0.3), 0.12, 0.5]), 0.3, { seconds: 0.6 });
}

/** Light runs over the cloth. */
function shine(): Sound {
  const light = mix([run(glass, 89, FIVE, 0.045), 0, 0.6], [chord(glass, 89, 12, 16, 19), 0.22, 0.6]);
  const air = whoosh(0.5, glide([0, 2500], [0.5, 8000]), 1.2);
  return inRoom(mix([light], [air, 0, 0.3], [sparkle(101, 16, 0.8), 0.05, 0.8]), 0.4, { seconds: 1 });
}

/** Three stars that pop up 0.4 seconds apart, each higher than the one before. */
function stars(): Sound {
  const star = (step: number) => {
    const ring = mix([mallet(77 + step, 0.2, 1)], [chord(bell, 89 + step, 0, 7), 0, 0.6], [tap(3000, 0.008)]);
    return mix([whoosh(0.16, glide([0, 800], [0.16, 3500])), 0, 0.4], [ring, 0.1]);
  };
  const last = mix([chord(glass, 89, 4, 7, 12), 0, 0.6], [sparkle(101, 16, 0.8), 0, 0.7]);
  return inRoom(mix([star(0)], [star(4), 0.4], [star(7), 0.8], [last, 0.92]), 0.3, { seconds: 0.9 });
}

/** Ten diamonds fly off together and reach the counter one by one, from 0.5 to 0.95 seconds. */
function diamondsFly(): Sound {
  const toss = mix([whoosh(0.4, glide([0, 900], [0.4, 4200])), 0, 0.5], [chord(glass, 89, 0, 7), 0, 0.3]);
  const arrivals = Array.from({ length: 10 }, (_, index): Layer => {
    return [gem(89 + FIVE[index % 5] + 12 * Math.floor(index / 5)), 0.5 + index * 0.05, 0.5 + index * 0.05];
  });
  const last = shape(struck('glass', pitch(101), 0.8), strike(0.8));
  return mix([toss], ...arrivals, [last, 0.98, 0.5]);
}
