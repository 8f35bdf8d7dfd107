import { glass } from '../music/instruments';
import { LEAD } from '../music/mixdown';
import { fanfare, music, often, once, type Recipe } from '../recipe';
import { level } from '../synth/loudness';
import { inRoom } from '../synth/room';
import { glide, type Layer, mix, type Sound } from '../synth/signal';
import { bubble, coins, latch, struck, tap, thud } from '../synth/things';
import { type Speaker, speak, sung } from '../synth/voice';
import * as tunes from '../tunes/zombie';
import { better, button, chest, chord, defeat, gem, victory } from './family';
import { boom, reload } from './guns';

// The zombie game plays in E minor: key 76 is the E around which the tune turns.
export const zombie: Record<string, Recipe> = {
  'BGM1.wav': music(-18.5, tunes.home),
  'button.wav': once(-22, () => button(83)),
  'Weapon1.wav': often(-20, () => boom({ thump: 110, crack: 8000, blast: 0.5, body: 560, far: 0.55 })),
  '2ak47.wav': often(-19.5, () => boom({ thump: 85, crack: 6800, blast: 0.55, body: 380, far: 0.6 })),
  '3vector.wav': often(-19.5, () =>
    mix([boom({ thump: 70, crack: 5200, blast: 0.5, body: 300, far: 0.5 })], [zap(), 0, 0.4]),
  ),
  '4Thompson.wav': often(-19, () => boom({ thump: 55, crack: 4200, blast: 0.7, body: 240, far: 0.7 })),
  '5minigun.wav': often(-20, () => boom({ thump: 95, crack: 7500, blast: 0.4, body: 460, far: 0.45 })),
  'Reload.wav': once(-19, () => reload(0.42)),
  'Death.wav': once(-18, bitten),
  'hit.wav': often(-23, () => mix([thud(150, 0.1)], [bubble(900, 260, 0.09), 0, 0.8], [tap(1700, 0.014), 0, 0.5])),
  'headshot.wav': often(-22, headShot),
  ...headShotRow([79, 81, 83, 86, 88]),
  'firework.wav': often(-26, firework),
  'glass.wav': once(-16, brokenGlass),
  'danger.wav': once(-20, alarm),
  'coin.wav': often(-25, () => gem(83)),
  'evolution.wav': once(-16, () => chest(76)),
  'UI_Buy.wav': once(-18, till),
  'UI_WeaponEquip.wav': once(-19, equip),
  'UI_WeaponUpgrad.wav': once(-17, upgrade),
  'win.wav': fanfare(-17, () => victory(0.4, 'b4 e5 g5 b5:3! a5:2 | a5 f#5 g#5:6!', 'Em D | D E E E')),
  'LoseBattle.wav': fanfare(-18, lost),
};

/** The charge that leaves the muzzle. */
const zap = () => bubble(2600, 240, 0.2);

const GHOUL: Speaker = { head: 0.9, rough: 0.45, breath: 0.25 };

/** A zombie has reached the player: it snaps, its teeth meet, and the player cries out. */
function bitten(): Sound {
  const growl = speak(
    GHOUL,
    glide([0, 120], [0.16, 210]),
    [0, 'm', 0],
    [0.04, 'q', 0.8],
    [0.16, 'x', 0.9],
    [0.18, 'm', 0],
  );
  const teeth = mix([struck('wood', 620, 0.12)], [struck('wood', 930, 0.1), 0.004, 0.7], [tap(1800, 0.015), 0, 0.8]);
  const curve = sung(0.02, [0, 330], [0.09, 560], [0.3, 470], [0.6, 260]);
  const cry = speak(
    { head: 1.25, rough: 0.1, breath: 0.15 },
    curve,
    [0, 'a', 0],
    [0.03, 'a', 1],
    [0.28, 'a', 0.9],
    [0.42, 'u', 0.7],
    [0.6, 'u', 0],
  );
  return inRoom(mix([growl, 0, 0.7], [teeth, 0.17], [cry, 0.22]), 0.2, { seconds: 0.4 });
}

/** A bell that rings twice, high enough for a phone to play it over the guns, on the beats of a heart. */
function alarm(): Sound {
  const beat = (pitch: number) => {
    const bell = mix([struck('steel', 1047, 0.3)], [struck('glass', 2093, 0.25), 0, 0.6]);
    return mix([bell], [thud(pitch, 0.1), 0, 0.3]);
  };
  return mix([beat(170)], [beat(140), 0.19, 0.85]);
}

/** A pop, and the bell of a shooting gallery. */
function headShot(): Sound {
  const pop = mix([thud(260, 0.07), 0, 0.7], [bubble(420, 1700, 0.11)], [tap(2400, 0.015), 0, 0.6]);
  const bell = mix([struck('steel', 1975, 0.35), 0, 0.8], [struck('steel', 2637, 0.4), 0.05]);
  return inRoom(mix([pop], [bell, 0.02, 0.7]), 0.15, { seconds: 0.3 });
}

/** Head shots in a row: "row1.wav" and the following, one note up the scale for each. */
function headShotRow(keys: number[]): Record<string, Recipe> {
  return Object.fromEntries(keys.map((key, i) => [`row${i + 1}.wav`, once(-20, () => gem(key))]));
}

/** A soft bang far up, and its crackle. */
function firework(): Sound {
  const crackle = Array.from({ length: 14 }, (_, i): Layer => {
    return [tap(3000 + ((i * 1370) % 3600), 0.012), 0.12 + i * 0.035, 0.5 - i * 0.025];
  });
  const bang = mix([thud(260, 0.14), 0, 0.5], [bubble(1300, 500, 0.09), 0, 0.8], [tap(900, 0.06), 0, 1.2]);
  return inRoom(mix([bang], ...crackle), 0.4, { seconds: 0.7 });
}

/** A pane breaks, and its splinters fall. */
function brokenGlass(): Sound {
  const splinters = [0.03, 0.07, 0.1, 0.16, 0.21, 0.29, 0.36, 0.47, 0.6].map((at, index): Layer => {
    return [struck('glass', 2100 + ((index * 977) % 3100), 0.3), at, 0.8 - index * 0.07];
  });
  return inRoom(mix([thud(160, 0.12)], [tap(5200, 0.09), 0, 1.2], ...splinters), 0.2, { seconds: 0.4 });
}

/** An old till: the drawer springs out, the bell rings. */
function till(): Sound {
  const drawer = mix([latch(1300, 0.05)], [thud(170, 0.1), 0.05, 0.7], [tap(800, 0.03), 0.05, 0.8]);
  const ring = mix([struck('steel', 2093, 0.8)], [struck('steel', 2637, 0.7), 0.004, 0.7]);
  return inRoom(mix([drawer], [ring, 0.09, 0.8], [coins(8, 0.35), 0.12, 0.4]), 0.25, { seconds: 0.5 });
}

function equip(): Sound {
  const grip = mix([tap(600, 0.03)], [thud(190, 0.09), 0, 0.7], [latch(1600, 0.03), 0.02, 0.8]);
  return inRoom(mix([latch(2100, 0.05), 0, 0.7], [grip, 0.12], [chord(glass, 76, 12, 19), 0.15, 0.2]), 0.2, {
    seconds: 0.4,
  });
}

/** A ratchet tightens, then the gun shines. */
function upgrade(): Sound {
  const clicks = [0, 0.045, 0.09, 0.135].map((at, index): Layer => [latch(1500 + index * 180, 0.012), at, 0.5]);
  return mix(...clicks, [better(76), 0.19]);
}

/** The horn sighs, and whoever broke the window has a laugh. */
function lost(): Sound {
  const laugh = [0, 0.2, 0.4, 0.62].map((at, index): Layer => {
    const curve = glide([0, 175 - index * 12], [0.17, 130 - index * 10]);
    return [speak(GHOUL, curve, [0, 'q', 0], [0.03, 'q', 1], [0.1, 'a', 0.8], [0.17, 'q', 0]), at, 1 - index * 0.12];
  });
  const sigh = defeat(0.42, 'g4:2 f#4:2 f4:2 e4:2 | _:2 -:6', '-:8 | -:6 e5 b5');
  return mix([sigh], [level(inRoom(mix(...laugh), 0.3, { seconds: 0.6 }), LEAD - 2), 2.15]);
}
