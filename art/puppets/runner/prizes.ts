/*
 * Builds two puppets once, when the module loads, and files them under their resource paths. Each
 * puppet ties its parts together by strings: a bone's name is the prefix of its tracks, and its
 * picture path is the key under which the drawing is stored. Short key lists are repeated by
 * `again` until they fill a clip, so the length of a pattern times its count has to agree with the
 * clip's length.
 */
import type { Key } from '#engine';
import type { Sketch } from '../../interface/draw';
import { THINGS } from '../../kit/paintIcons';
import { at, flat, lump, path, rimmed, star } from '../../kit/paintToy';
import { bone, type Puppet, sized, sway } from '../../kit/puppetParts';

const FOLDER = 'Game/Skeleton/';

/** A heart that beats and flaps its wings: she may come back. */
function heart(): Puppet {
  // Two pulses, then rest from 620 to 1200. It starts and ends at 1, so that repeated beats join
  // without a jump.
  const beat: Key[] = [
    [0, 1],
    [140, 1.14, 'quadOut'],
    [300, 1, 'quadIn'],
    [420, 1.1, 'quadOut'],
    [620, 1, 'sineInOut'],
    [1200, 1],
  ];
  // Four beats of 1200 fill the 4800 of the clip. Both wings share one picture; the right one is
  // mirrored by its negative `scaleX`, so its sway has the opposite signs.
  return {
    bones: [
      bone('light', 'Game/UI/img_light.png', 100, 100, { alpha: 0.75 }),
      bone('wingLeft', `${FOLDER}wing.png`, 62, 100, { anchorX: 0.92, anchorY: 0.66 }),
      bone('wingRight', `${FOLDER}wing.png`, 138, 100, { anchorX: 0.92, anchorY: 0.66, scaleX: -1 }),
      bone('heart', `${FOLDER}heart.png`, 100, 100),
    ],
    clip: {
      length: 4800,
      tracks: {
        'light/rotation': [
          [0, 0],
          [4800, 90],
        ],
        ...sized('heart', ...again(beat, 1200, 4)),
        'wingLeft/rotation': sway(10, -16, 4800, 8),
        'wingRight/rotation': sway(-10, 16, 4800, 8),
      },
    },
    pictures: {
      [`${FOLDER}heart.png`]: { width: 180, height: 180, drawing: at(10, 8, rimmed(THINGS.heart, 5), 1.6) },
      [`${FOLDER}wing.png`]: { width: 120, height: 110, drawing: wing() },
    },
  };
}

/**
 * The feathers meet at the right edge, which is why the bones anchor the wing far to the right.
 */
function wing(): string {
  const feathers = lump(
    '#fdfbff',
    path('M92 60C70 66 34 62 14 18C40 30 52 24 62 18C74 12 88 20 92 34Z', 4),
    path('M92 66C76 76 48 74 30 56C52 58 72 50 90 46Z', 4),
    path('M92 72C82 84 62 86 50 74C66 72 80 64 92 56Z', 4),
  );
  return at(2, 2, rimmed(feathers, 4, '#c9bcf2'), 1.1);
}

/**
 * Copy `i` is shifted by `i * length`: the beat's key at 140 returns at 1340, 2540 and 3740. A key
 * without easing stays a pair.
 */
function again(keys: Key[], length: number, times: number): Key[] {
  return Array.from({ length: times }, (_, i) =>
    keys.map(([at, value, ease]) => (ease ? [at + i * length, value, ease] : [at + i * length, value]) as Key),
  ).flat();
}

/** The positions and sizes of the stars that twinkle around a prize. */
const STARS: [x: number, y: number, size: number][] = [
  [-150, -96, 0.9],
  [140, -120, 1.1],
  [-116, 112, 1],
  [160, 66, 0.8],
  [-176, 20, 0.6],
  [60, 150, 0.7],
];

/** Rays turn behind a prize, and stars twinkle around it. */
function shine(): Puppet {
  // The index in the name links a star to its track, so both must come from `STARS` in the same
  // order.
  const stars = STARS.map(([x, y], i) => bone(`star${i}`, `${FOLDER}star.png`, 100 + x, 100 + y));
  return {
    bones: [
      bone('rays', 'Game/UI/img_light.png', 100, 100, { scaleX: 1.25, scaleY: 1.25 }),
      bone('back', 'Game/UI/img_light.png', 100, 100, { alpha: 0.6 }),
      ...stars,
    ],
    clip: {
      length: 9000,
      tracks: Object.assign(
        {
          'rays/rotation': [
            [0, 0],
            [9000, 180],
          ],
          'back/rotation': [
            [0, 0],
            [9000, -90],
          ],
        },
        ...STARS.map(([, , size], i) => sized(`star${i}`, ...twinkle(size, i))),
      ),
    },
    pictures: { [`${FOLDER}star.png`]: sparkle() },
  };
}

/** Three times in the clip, each star at its own moment. */
function twinkle(size: number, i: number): Key[] {
  const keys: Key[] = [
    [0, 0],
    [350, size, 'backOut'],
    [900, 0, 'quadIn'],
  ];
  // Star 5 starts 1700 late and ends at 900 + 6000 + 1700 = 8600, inside the 9000 of the clip. An
  // eighth star would end at 9280, past it.
  return again(keys, 3000, 3).map(([at, value, ease]) => [at + i * 340, value, ...(ease ? [ease] : [])] as Key);
}

function sparkle(): Sketch {
  const body = flat('#fffbe0', path(star(50, 50, 40, 13, 4), 6));
  return { width: 60, height: 60, drawing: at(5, 4, rimmed(body, 6, '#ffc42e'), 0.5) };
}

/** The puppets that make a prize or an offer shine. */
export const prizes: Record<string, Puppet> = {
  'Game/Skeleton/Resurgence/fuhuo': heart(),
  'Game/Skeleton/GetNew/getnew': shine(),
};
