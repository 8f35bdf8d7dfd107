/* The scope game's pictures that show its own models: rifles for the shop, the villain of the counter, the loading screen. */
import { compose, type Pictures, type Sketch } from '../interface/draw';
import { bezel } from '../interface/scope';
import { icon } from '../kit/paintIcons';
import { card, rays } from '../kit/paintParts';
import { at, circle, fade, flat, line, path, rect, rimmed } from '../kit/paintToy';
import { image, placePhoto, takePhotos } from '../kit/photos';
import type { Shot } from '../kit/studio';

/** Everybody who is wanted somewhere. */
const VILLAINS = [
  ...['bandit', 'boss', 'burglar', 'convict', 'hacker', 'minder', 'ninja', 'pirate', 'professor', 'punk', 'spy'],
  'wrecker',
];
const RIFLES = ['HunterRifle_prefab', ...[1, 2, 3, 4, 5].map((number) => `Sniper_Rifle_${number}`)];

export async function pictures(): Promise<Pictures> {
  const photos = await takePhotos({
    ...Object.fromEntries(RIFLES.map((name) => [name, rifle(name, [570, 360])])),
    held: { ...rifle('Sniper_Rifle_3', [1400, 800]), turn: 112, roll: 14 },
    ...Object.fromEntries(VILLAINS.map((name) => [`face ${name}`, { ...villain(name, 'idle', 0), above: 1.28 }])),
    burglar: villain('burglar', 'brandish', 14),
    boss: villain('boss', 'guard', 0),
    pirate: villain('pirate', 'brandish', -10),
  });
  const face = (name: string, x: number, y: number, size: number) => placePhoto(photos[`face ${name}`], x, y, size, 2);
  const wanted = (head: string) => compose(62, 72, card(62, 72, '#fff', '#cfeff0', 16), head);
  const caught = (head: string) =>
    compose(62, 72, card(62, 72, '#fff', '#c9c6d6', 16), `<g opacity=".55">${head}</g>`, icon('cross', 45, 49, 32));
  return {
    ...Object.fromEntries(
      RIFLES.map((name) => [
        `UIRes/shop/${name}.png`,
        compose(200, 130, rimmed(image(photos[name], 5, 5, 190, 120), 3)),
      ]),
    ),
    'UIRes/game/Image_game_05.png': wanted(anybody()),
    'UIRes/game/Image_game_06.png': caught(anybody()),
    ...Object.fromEntries(
      VILLAINS.flatMap((name) => [
        [`UIRes/wanted/${name}.png`, wanted(face(name, 31, 33, 50))],
        [`UIRes/wanted/${name}_caught.png`, caught(face(name, 31, 33, 50))],
      ]),
    ),
    'UIRes/renwu/Image_renwu_15.png': compose(76, 76, face('burglar', 38, 38, 68)),
    'First/bg.jpg': poster(photos),
  };
}

function rifle(name: string, size: Shot['size']): Shot {
  return { model: `art/made/things/scope/${name}.glb`, turn: 80, down: 8, roll: 18, size };
}

function villain(name: string, clip: string, turn: number): Shot {
  const pose = { clip, file: 'art/made/cast/clips-scope.glb' };
  return { model: `art/made/cast/person-${name}.glb`, hidden: ['Stickmanmiao'], pose, turn, size: [1200, 1200] };
}

/** The counter strikes out one after the other, whoever was hit: a villain without a face of his own. */
function anybody(): string {
  const shoulders = 'M9 60C9 49 19 46 31 46S53 49 53 60Z';
  const eyes = 'M19 25L29 30C29 35 20 35 19 25ZM43 25L33 30C33 35 42 35 43 25Z';
  return flat('#4a3f7a', circle(31, 29, 17), path(shoulders)) + flat('#fff', path(eyes));
}

/** Three villains in the scope, over a town. The logo goes above y 480, the bar below y 1300; short phones crop 200 at each end. */
function poster(photos: Record<string, string>): Sketch {
  const [x, y, r] = [360, 800, 272];
  const sky = fade('#2a6fe0', '#4fb4ff', '#bfe9ff', '#ffe9c4');
  const glass = fade('#fff3c4', '#ffb84f');
  const gang =
    rimmed(image(photos.burglar, -120, 650, 600), 4) +
    rimmed(image(photos.pirate, 215, 620, 620), 4) +
    rimmed(image(photos.boss, 10, 660, 700), 4);
  const hairs = `M${x - r} ${y}H${x - 120}M${x + 120} ${y}H${x + r}M${x} ${y - r}V${y - 150}M${x} ${y + 120}V${y + r}`;
  return compose(
    720,
    1680,
    sky.defs + glass.defs + flat(sky.paint, rect(0, 0, 720, 1400)),
    `<g opacity=".5">${at(x - 800, y - 800, rays(1600, '#ffffff', 16))}</g>`,
    skyline(1090, '#9fb4ee', '#d5e2ff', 3) +
      skyline(1220, '#5d5ab8', '#ffe2a0', 5) +
      flat('#2c2760', rect(0, 1360, 720, 320)),
    `<clipPath id="glass">${circle(x, y, r)}</clipPath>`,
    `<g clip-path="url(#glass)">${flat(glass.paint, circle(x, y, r))}${gang}${flat('#1d1838', line(hairs, 6))}</g>`,
    bezel(x, y, r),
    rimmed(image(photos.held, 50, 965, 620, 354), 5),
  );
}

/** A row of towers whose roofs lie about `top`. */
function skyline(top: number, wall: string, light: string, seed: number): string {
  const towers = Array.from({ length: 8 }, (_, i) => {
    const [left, roof] = [i * 96 - seed * 8, top + ((i * seed) % 4) * 38 - 60];
    const panes = Array.from({ length: 12 }, (_, k) =>
      rect(left + 16 + (k % 3) * 23, roof + 22 + Math.floor(k / 3) * 36, 13, 20, 3),
    );
    const lit = panes.filter((_, k) => (k * 7 + i) % 5 < 3);
    return flat(wall, rect(left, roof, 92, 1420 - roof, 8)) + flat(light, ...lit);
  });
  return towers.join('');
}
