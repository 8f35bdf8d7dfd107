import type { ClipData } from '#engine';
import type { Sketch } from '../../interface/draw';
import { at, circle, flat, line, lump, path, rimmed } from '../../kit/paintToy';
import { bone, hop, type Puppet, sway } from '../../kit/puppetParts';

/** Drawn in a square of 100 and shown at twice the size, with room for a rim. */
function face(drawing: string): Sketch {
  return { width: 220, height: 220, drawing: at(10, 10, drawing, 2) };
}

/** A part of a face, around the middle of its picture. */
function part(width: number, height: number, drawing: string): Sketch {
  return { width, height, drawing: at(width / 2 - 100, height / 2 - 100, drawing, 2) };
}

const cheeks = flat('#ff8d6a80', circle(21, 56, 7), circle(79, 56, 7));

/** The face of a player who has won: it laughs and hops. */
function happy(): Puppet {
  const folder = 'Game/Skeleton/happy';
  return {
    bones: [
      {
        name: 'head',
        x: 100,
        y: 190,
        children: [
          bone('skull', `${folder}Head.png`, 0, -90),
          bone('eyes', `${folder}Eyes.png`, 0, -106),
          bone('mouth', `${folder}Mouth.png`, 0, -62),
        ],
      },
    ],
    clip: {
      length: 1800,
      tracks: {
        'head/y': [...hop(190, 30, 0, 420), ...hop(190, 30, 500, 420)],
        'head/scaleY': [
          [0, 0.9],
          [90, 1.05, 'quadOut'],
          [360, 1],
          [450, 0.9, 'quadIn'],
          [590, 1.05, 'quadOut'],
          [860, 1],
          [950, 0.88, 'quadIn'],
          [1120, 1, 'backOut'],
          [1700, 1],
          [1800, 0.9],
        ],
        'head/rotation': [
          [0, 0],
          [210, -7, 'sineInOut'],
          [460, 0, 'sineInOut'],
          [710, 7, 'sineInOut'],
          [960, 0, 'sineInOut'],
        ],
        'eyes/scaleY': [
          [1250, 1],
          [1320, 0.1],
          [1400, 1],
        ],
        'mouth/scaleY': sway(1, 1.14, 1800, 4),
      },
    },
    pictures: {
      [`${folder}Head.png`]: face(rimmed(lump('#ffd23f', circle(50, 50, 41)) + cheeks, 4)),
      [`${folder}Eyes.png`]: part(100, 48, lump('#5a3412', circle(34, 50, 7.5), circle(66, 50, 7.5)) + glints(34, 66)),
      [`${folder}Mouth.png`]: part(
        120,
        76,
        lump('#8a2f1e', path('M26 38H74C72 60 60 67 50 67C40 67 28 60 26 38Z', 4)) +
          flat('#ff7f8e', path('M38 60C44 52 56 52 62 60C56 65 44 65 38 60Z', 2)) +
          flat('#fff', path('M31 39H69L68 44H32Z', 2)),
      ),
    },
  };
}

function glints(...xs: number[]): string {
  return flat('#fff', ...xs.map((x) => circle(x + 2.4, 47, 2.5)));
}

/** The face of a player who has lost: it sobs. */
function sad(): Puppet {
  const folder = 'Game/Skeleton/sad';
  const tear = (name: string, x: number) => bone(name, `${folder}Tear.png`, x, -92);
  const falling = (name: string, start: number) => ({
    [`${name}/y`]: [
      [start, -92],
      [start + 900, -34, 'quadIn'],
    ],
    [`${name}/alpha`]: [
      [start, 0],
      [start + 150, 1],
      [start + 700, 1],
      [start + 900, 0],
    ],
  });
  return {
    bones: [
      {
        name: 'head',
        x: 100,
        y: 190,
        children: [
          bone('skull', `${folder}Head.png`, 0, -90),
          bone('eyes', `${folder}Eyes.png`, 0, -104),
          bone('mouth', `${folder}Mouth.png`, 0, -56),
          tear('tearLeft', -34),
          tear('tearRight', 34),
        ],
      },
    ],
    clip: {
      length: 2400,
      tracks: {
        'head/rotation': sway(-5, 5, 2400),
        'head/scaleY': sway(1, 0.95, 2400, 4),
        'mouth/scaleX': sway(1, 0.86, 2400, 8),
        ...falling('tearLeft', 100),
        ...falling('tearRight', 1300),
      } as ClipData['tracks'],
    },
    pictures: {
      [`${folder}Head.png`]: face(rimmed(lump('#8fb4ff', circle(50, 50, 41)), 4)),
      [`${folder}Eyes.png`]: part(
        130,
        60,
        flat('#2d3a78', line('M24 44C28 56 40 56 44 46M56 46C60 56 72 56 76 44', 6)),
      ),
      [`${folder}Mouth.png`]: part(100, 60, lump('#2d3a78', path('M34 60C38 40 62 40 66 60Z', 5))),
      [`${folder}Tear.png`]: part(
        44,
        56,
        lump('#e4f6ff', path('M50 38C45 47 42 52 42 56A8 8 0 0 0 58 56C58 52 55 47 50 38Z', 2)),
      ),
    },
  };
}

/** The faces of the result screens. */
export const faces: Record<string, Puppet> = {
  'Game/Skeleton/facevictory/emoji_01': happy(),
  'Game/Skeleton/facedefeated/emoji_02': sad(),
};
