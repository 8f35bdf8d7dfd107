import { crash, snare, tom } from '../music/drums';
import { bell, hollow, mallet } from '../music/instruments';
import { fanfare, loop, music, often, once, type Recipe } from '../recipe';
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
  tone,
} from '../synth/signal';
import { bubble, FIVE, splash, spring, struck, tap, thud, water } from '../synth/things';
import { cheer } from '../synth/voice';
import * as tunes from '../tunes/race';
import { button, chord, run, victory } from './family';
import { voices } from './racers';

// The water slide plays in G major, 0.47 seconds a beat: key 79 is the G around which the tune turns.
export const race: Record<string, Recipe> = {
  'bg.wav': music(-14.5, tunes.home),
  'bgm.wav': music(-14.5, tunes.race),
  'button.wav': once(-22, () => button(86)),
  'countdown.wav': once(-16, countdown),
  'water.wav': loop(-24, () => endless(water(4.6, 150, 1.2), 0.6)),
  'SpeedUp.wav': loop(-23, boost),
  'magnet.wav': loop(-25, magnet),
  'coin.wav': often(-21, coin),
  'hitwall.wav': often(-16, wallBursts),
  'hit_player.wav': often(-19, squeak),
  'hit_ground.wav': once(-17, sprawl),
  'drop_water.wav': once(-17, () => inRoom(splash(1.5, 1.5), 0.2, { seconds: 0.8 })),
  'cheer.wav': once(-17, () => inRoom(cheer(14, 2.2), 0.3, { seconds: 0.9, size: 2 })),
  'win.wav': fanfare(-17, () => victory(0.4, 'g4 b4 d5 e5:3! d5:2 | b4 d5 g5:6!', 'G C | D G G G')),
  ...Object.fromEntries(
    voices.map((voice, index) => [`role/${index + 1}.wav`, once(-17, () => inRoom(voice(), 0.2, { seconds: 0.4 }))]),
  ),
};

/** A bar of the music. */
const BAR_SECONDS = 1.88;

/** Three, two, one, 0.8 seconds apart, and go; its last drum beats lead into the race's music at 3.2 seconds. */
function countdown(): Sound {
  const step = mix(
    [chord(mallet, 74, 0, 12)],
    [struck('steel', pitch(74), 0.6), 0, 0.4],
    [bubble(300, 590, 0.09), 0, 0.5],
  );
  const call = mix([chord(mallet, 79, 0, 4, 7, 12)], [chord(bell, 91, 0, 4, 7), 0, 0.4], [crash(0, 1, 1), 0, 0.35]);
  const go = mix([call], [splash(0.7, 1), 0, 0.5], [cheer(8, 1.1), 0.02, 0.5]);
  const roll = [2.74, 2.855, 2.97, 3.085].map(
    (at, index): Layer => [index % 2 ? tom(45 - index, 0, 1) : snare(0, 0, 1), at, 0.4 + index * 0.08],
  );
  return inRoom(mix([step], [step, 0.8], [step, 1.6], [go, 2.4], ...roll), 0.25, { seconds: 0.6 });
}

/** Air and water that rush past, with bells in the sixteenths of the music. */
function boost(): Sound {
  const air = bandpass(noise(BAR_SECONDS + 0.3), (time) => 1500 + 500 * sine(time / BAR_SECONDS), 0.9);
  const jet = endless(mix([air], [water(BAR_SECONDS + 0.3, 80), 0, 0.6]), 0.3);
  const ladder = [0, 2, 4, 3, 1, 3, 4, 2].map((place) => 91 + FIVE[place]);
  const bells = Array.from({ length: 16 }, (_, index): Layer => {
    return [struck('steel', pitch(ladder[index % 8]), 0.25), (index * BAR_SECONDS) / 16, index % 4 ? 0.4 : 0.6];
  });
  return around(mix([jet, 0, 0.7], ...bells), jet.length);
}

/** A round hum that pulls, and the ringing of what comes flying. */
function magnet(): Sound {
  const pull = (depth: number) => (time: number) => 1 + depth * sine((time * 16) / BAR_SECONDS);
  const hz = Math.round(392 * BAR_SECONDS) / BAR_SECONDS; // whole waves, so that the loop closes
  const hum = tone(BAR_SECONDS, (time) => hz * pull(0.04)(time), hollow);
  const over = tone(BAR_SECONDS, (time) => 2 * hz * pull(0.02)(time), hollow);
  const rings = Array.from({ length: 8 }, (_, index): Layer => {
    return [struck('glass', pitch(91 + FIVE[(index * 3) % 5]), 0.3), ((index + 0.5) * BAR_SECONDS) / 8, 0.3];
  });
  return around(mix([shape(mix([hum], [over, 0, 0.5]), pull(0.45)), 0, 0.7], ...rings), hum.length);
}

function coin(): Sound {
  const ring = mix(
    [struck('coin', pitch(95), 1.1)],
    [struck('glass', pitch(95), 0.3), 0, 0.6],
    [struck('glass', pitch(100), 0.5), 0.055],
  );
  return inRoom(ring, 0.15, { seconds: 0.3 });
}

/** The blocks are boxes of plastic: they burst, and the water behind them comes out. */
function wallBursts(): Sound {
  const pieces = Array.from({ length: 9 }, (): Layer => {
    const piece = mix([struck('wood', random(420, 1300), 0.25)], [tap(random(900, 2600), 0.012)]);
    return [piece, 0.02 + random(0, 1) ** 1.5 * 0.4, random(0.2, 0.5)];
  });
  const crack = mix([thud(140, 0.2)], [tap(1200, 0.05), 0, 1.2], [shape(noise(0.12), strike(0.1)), 0, 0.4]);
  return inRoom(mix([crack], ...pieces, [splash(0.6, 0.8), 0.02, 0.5]), 0.2, { seconds: 0.4 });
}

/** Two rubber rings that meet. Short: it sounds again and again while they touch. */
function squeak(): Sound {
  const rubber = tone(0.13, glide([0, 620], [0.04, 1250], [0.13, 780]), hollow);
  return mix([thud(210, 0.1)], [tap(800, 0.02), 0, 0.7], [shape(rubber, strike(0.17, 0.012)), 0.012, 0.4]);
}

/** Flat on the lawn, and the birds sing around the head. */
function sprawl(): Sound {
  const landing = mix([thud(150, 0.18), 0, 0.7], [tap(800, 0.05), 0, 1.2], [spring(430, 0.4, 8), 0.04, 0.4]);
  const birds = [0.35, 0.5, 0.62, 0.8, 0.92].map((at): Layer => {
    const hz = random(2300, 3000);
    return [shape(tone(0.09, glide([0, hz], [0.05, hz * 1.25], [0.09, hz * 1.05])), strike(0.12, 0.01)), at, 0.3];
  });
  const tumble = run(mallet, 67, [7, 4, 0], 0.09);
  return inRoom(mix([landing], [tumble, 0.1, 0.3], ...birds), 0.25, { seconds: 0.5 });
}
