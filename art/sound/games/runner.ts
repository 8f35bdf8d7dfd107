import { bell, glass, mallet, pluck } from '../music/instruments';
import { fanfare, music, often, once, type Recipe } from '../recipe';
import { bandpass } from '../synth/filter';
import { inRoom } from '../synth/room';
import { glide, type Layer, line, mix, noise, pitch, random, type Sound, shape, strike, tone } from '../synth/signal';
import { bubble, coins, FIVE, spring, struck, tap, thud, whoosh } from '../synth/things';
import { cheer } from '../synth/voice';
import * as tunes from '../tunes/runner';
import { better, button, chest, chord, defeat, dressed, gem, run, victory } from './family';

// The bubble runner plays in C major: key 72 is the C around which the tune turns.
export const runner: Record<string, Recipe> = {
  'audio_bgm.mp3': music(-17.8, tunes.theme),
  'audio_chick.mp3': once(-22, () => button(84)),
  'audio_choose.mp3': once(-22, () => run(mallet, 79, [0, 5], 0.07)),
  'audio_zhuanpan01.mp3': once(-22, wheelTurns),
  'audio_zhuanpan02.mp3': once(-18, wheelStops),
  'audio_zuanshi.mp3': often(-27, () => gem(96)),
  'audio_pifu.mp3': once(-17, () => dressed(72)),
  'audio_levelup.mp3': once(-17, () => better(72)),
  'audio_kaixiang.mp3': once(-17, () => chest(72)),
  'audio_daoju.mp3': once(-18, key),
  'audio_paopao1.mp3': once(-22, () => pop(72, 0.1)),
  'audio_paopao2.mp3': once(-22, () => pop(76, 0.15)),
  'audio_paopao3.mp3': once(-22, () => pop(79, 0.2)),
  'audio_paopao4.mp3': once(-22, () => pop(84, 0.3)),
  'audio_pengzhuang.mp3': often(-16, bump),
  'audio_bianzhuang.mp3': once(-18, recoloured),
  'audio_zhongdian.mp3': once(-16, finish),
  'audio_siwang.mp3': once(-17, fall),
  'audio_win.mp3': fanfare(-17, () => victory(0.4, 'g4 e4 g4 c5:3! b4:2 | c5 d5 e5:6!', 'C G | G C C C')),
  'audio_lose.mp3': fanfare(-18, () => defeat(0.42, 'e4:2 eb4:2 d4:4 | -:8', '-:8 | g5 - c6 e6:2 -:3')),
  'audio_cuowu.mp3': often(-20, wrong),
};

/** A right bubble: it pops, and a mallet tells how many came in a row. Short, since the next one is near. */
function pop(key: number, shine: number): Sound {
  const skin = mix([bubble(pitch(key) * 0.4, pitch(key), 0.07)], [tap(3200, 0.005), 0, 0.6]);
  const note = mix([struck('wood', pitch(key), 0.36)], [struck('glass', pitch(key + 12), 0.22), 0, shine]);
  return shape(mix([skin, 0, 0.9], [note, 0.012, 0.8]), line([0, 1], [0.14, 1], [0.19, 0]));
}

/** Two notes that rub, on a slack string. */
function wrong(): Sound {
  const slack = mix([pluck(76, 0.1, 1)], [pluck(75, 0.1, 1), 0.055]);
  return mix([shape(slack, strike(0.24))], [bubble(760, 330, 0.1), 0, 0.7], [tap(900, 0.02), 0, 0.6]);
}

/** A wall of foam: a dull knock, and the girl wobbles like rubber. */
function bump(): Sound {
  const knock = mix([thud(170, 0.16)], [struck('wood', 470, 0.22), 0, 0.7], [tap(1100, 0.03), 0, 0.9]);
  return inRoom(mix([knock], [spring(430, 0.36, 13), 0.03, 0.5]), 0.2, { seconds: 0.3 });
}

/** The colour runs up from the feet to the hair. */
function recoloured(): Sound {
  const keys = [...FIVE, ...FIVE.map((step) => step + 12)].map((step) => 72 + step);
  const drops = keys.map((key, index): Layer => [bubble(pitch(key) * 0.6, pitch(key), 0.09), index * 0.028, 0.5]);
  const air = whoosh(0.42, glide([0, 500], [0.42, 5200]), 1.3);
  return inRoom(mix([air], ...drops, [chord(glass, 84, 0, 4, 7), 0.27, 0.7]), 0.3, { seconds: 0.7 });
}

function key(): Sound {
  const rise = mix([run(mallet, 79, [0, 5, 9], 0.065)], [struck('glass', pitch(100), 0.6), 0.14, 0.35]);
  return inRoom(mix([coins(5, 0.09), 0, 0.5], [rise]), 0.25, { seconds: 0.5 });
}

/** Paper bombs, a run up, and everybody who waited at the finish. */
function finish(): Sound {
  const paper = shape(bandpass(noise(0.4), 4200, 0.7), strike(0.4));
  const bomb = mix([tap(1500, 0.03)], [thud(190, 0.09), 0, 0.7], [paper, 0.01, 0.3]);
  const rise = run(bell, 72, [0, 4, 7, 12, 16], 0.05);
  return inRoom(mix([bomb], [bomb, 0.16], [rise, 0.05, 0.6], [cheer(9, 1.7), 0.08, 0.9]), 0.25, { seconds: 0.8 });
}

/** A slide whistle all the way down, a soft landing, and stars around the head. */
function fall(): Sound {
  const curve = (time: number) => 1900 * 0.16 ** (time / 0.55) * (1 + 0.02 * Math.sin(time * 50));
  const whistle = mix([tone(0.55, curve)], [bandpass(noise(0.55), curve, 9), 0, 0.5]);
  const landing = mix([thud(130, 0.2)], [tap(600, 0.03), 0, 0.7], [spring(190, 0.4, 9), 0.03, 0.4]);
  const slide = shape(whistle, line([0, 0], [0.03, 0.6], [0.45, 0.5], [0.55, 0]));
  return inRoom(mix([slide], [landing, 0.53], [run(bell, 84, [4, 2, 4, 0], 0.1), 0.66, 0.3]), 0.25, { seconds: 0.5 });
}

/** Five turns that slow down as the picture does: a flap clicks at each of the eight borders. */
function wheelTurns(): Sound {
  const [degrees, seconds] = [1640, 5.5];
  const clicks = Array.from({ length: Math.floor(degrees / 45) }, (_, index): Layer => {
    const at = seconds * (1 - (1 - ((index + 1) * 45) / degrees) ** (1 / 3));
    return [flap(random(1150, 1250)), at, 0.55 + 0.45 * (at / seconds)];
  });
  const hum = bandpass(noise(seconds), glide([0, 900], [seconds, 180]), 2);
  return mix(...clicks, [shape(hum, (time) => 0.25 * (1 - time / seconds) ** 2)]);
}

function wheelStops(): Sound {
  const ring = mix([run(bell, 79, [0, 5], 0.09)], [chord(glass, 84, 4, 7, 12), 0.09, 0.4]);
  return inRoom(mix([flap(1180)], [ring, 0.06, 0.9]), 0.25, { seconds: 0.6 });
}

function flap(hz: number): Sound {
  return mix([tap(hz * 1.5, 0.014)], [struck('wood', hz, 0.12), 0, 0.6]);
}
