import { glass, mallet } from '../music/instruments';
import { once, type Recipe } from '../recipe';
import { bandpass } from '../synth/filter';
import { inRoom } from '../synth/room';
import { glide, mix, noise, pitch, type Sound, shape, strike, tone } from '../synth/signal';
import { bubble, coins, latch, spring, struck, tap, thud, whoosh } from '../synth/things';
import { applause, cheer, type Shape, speak, sung } from '../synth/voice';
import { chord, run } from './family';
import { flyBy } from './guns';
import { lifeguard } from './racers';

// Sounds that no game asks for by name: for what players see in several games, or what a game wants to vary.
export const common: Record<string, Recipe> = {
  'jump.mp3': once(-20, jump),
  'bounce.mp3': once(-20, bounce),
  'step1.mp3': once(-27, () => step(620)),
  'step2.mp3': once(-27, () => step(540)),
  'tick.mp3': once(-24, () => mix([tap(1800, 0.014)], [struck('wood', 1200, 0.12), 0, 0.6])),
  'coins.mp3': once(-19, () => inRoom(coins(34, 0.9), 0.2, { seconds: 0.4 })),
  'cheer.mp3': once(-17, () => inRoom(cheer(14, 2.2), 0.3, { seconds: 0.9, size: 2 })),
  'applause.mp3': once(-19, () => inRoom(applause(60, 1.5), 0.3, { seconds: 0.9, size: 2 })),
  'whistle.mp3': once(-19, () => inRoom(lifeguard(), 0.2, { seconds: 0.5 })),
  'scope.mp3': once(-21, zoom),
  'bullet.mp3': once(-19, () => flyBy(0.5)),
  'groan1.mp3': once(-20, () => groan(0.9, [0, 110], [0.35, 165], [1.1, 90])),
  'groan2.mp3': once(-20, () => groan(1.05, [0, 190], [0.2, 150], [0.5, 215], [1, 130])),
  'groan3.mp3': once(-20, () => groan(0.78, [0, 75], [0.5, 105], [1.3, 65])),
};

function jump(): Sound {
  const hop = mix([bubble(480, 1400, 0.16)], [spring(760, 0.2, 14), 0, 0.25]);
  return inRoom(mix([hop], [whoosh(0.2, glide([0, 700], [0.2, 2600])), 0, 0.4]), 0.15, { seconds: 0.3 });
}

/** On a tight cushion: down into it, and up with a swing. */
function bounce(): Sound {
  const cushion = mix([thud(170, 0.1), 0, 0.4], [tap(900, 0.025)], [struck('wood', 560, 0.2), 0, 0.6]);
  return inRoom(mix([cushion], [bubble(460, 1300, 0.18), 0.03, 0.7], [spring(640, 0.3, 10), 0.04, 0.3]), 0.15, {
    seconds: 0.3,
  });
}

function step(hz: number): Sound {
  return mix([tap(hz, 0.04)], [tap(hz * 3.4, 0.02), 0.006, 0.7], [struck('wood', hz, 0.1), 0, 0.3]);
}

/** The eye goes to the glass: two rings turn, and everything is near. */
function zoom(): Sound {
  const ring = shape(bandpass(noise(0.16), glide([0, 1400], [0.16, 3400]), 3), strike(0.5, 0.06));
  const near = shape(tone(0.2, glide([0, pitch(69)], [0.2, pitch(81)])), strike(0.3, 0.05));
  const focus = mix([chord(glass, 81, 0, 7), 0, 0.4], [run(mallet, 81, [0], 0.1), 0, 0.4]);
  return inRoom(mix([latch(2300, 0.05), 0, 0.6], [ring, 0.02], [near, 0.02, 0.3], [focus, 0.17]), 0.25, {
    seconds: 0.4,
  });
}

/** A zombie that has lost its way, its spoon or its mother. */
function groan(head: number, ...way: [number, number][]): Sound {
  const end = way[way.length - 1][0];
  const mouth: Shape[] = [
    [0, 'm', 0],
    [0.12, 'u', 0.8],
    [end * 0.4, 'q', 1],
    [end * 0.7, 'o', 0.9],
    [end * 0.9, 'u', 0.5],
    [end, 'm', 0],
  ];
  return inRoom(speak({ head, rough: 0.5, breath: 0.25 }, sung(0.03, ...way), ...mouth), 0.25, { seconds: 0.6 });
}
