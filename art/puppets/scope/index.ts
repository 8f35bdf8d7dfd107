/* The scope game's two puppets. Each is drawn about its own origin, and loops. */
import type { ClipData, Key } from '#engine';
import { compose, draw } from '../../interface/draw';
import { thing } from '../../interface/pieces';
import { twinkles } from '../../kit/paintParts';
import { bone, type Puppet, sized, sway } from '../../kit/puppetParts';

const FOLDER = 'res/longGu/';
const RAYS = 'UIRes/repeat/light.png';
const LOOP_MS = 3000;

/** The positions of sparkles, in fractions of a puppet's half width and height, and their sizes. */
const SPARKLES = [
  [-0.9, -0.55, 0.9],
  [0.85, -0.7, 1.1],
  [-0.7, 0.7, 1],
  [1, 0.35, 0.8],
  [-0.3, -1, 0.6],
  [0.4, 0.95, 0.7],
];

/** Two wheels of rays that turn against each other; after a loop each looks as it began. */
function shine(scale: number, halfWidth: number, halfHeight: number) {
  const turn = (degrees: number): Key[] => [
    [0, 0],
    [LOOP_MS, degrees],
  ];
  const twinkle = (size: number, i: number): Key[] => [
    [0, 0],
    [1 + i * 400, 0],
    [350 + i * 400, size, 'backOut'],
    [900 + i * 400, 0, 'quadIn'],
  ];
  const tracks: ClipData['tracks'] = Object.assign(
    { 'rays/rotation': turn(60), 'innerRays/rotation': turn(-60) },
    ...SPARKLES.map(([, , size], i) => sized(`sparkle${i}`, ...twinkle(size, i))),
  );
  return {
    behind: [
      bone('rays', RAYS, 0, 0, { scaleX: scale, scaleY: scale }),
      bone('innerRays', RAYS, 0, 0, { scaleX: scale * 0.75, scaleY: scale * 0.75, alpha: 0.6 }),
    ],
    before: SPARKLES.map(([x, y], i) => bone(`sparkle${i}`, `${FOLDER}sparkle.png`, x * halfWidth, y * halfHeight)),
    tracks,
  };
}

const PAPERS = ['#ff6fa8', '#ffb13d', '#3dcf85', '#46b4ff', '#b98cff', '#ffe066'];
const PAPER_COUNT = 36;
/** The heights at which paper appears and disappears, above and below the trophy. */
const SKY_UNITS = -560;
const GROUND_UNITS = 900;

/** Paper that tumbles down over the whole screen, again and again. */
function confetti() {
  const papers = Array.from({ length: PAPER_COUNT }, (_, i) => {
    const name = `paper${i}`;
    const x = ((i * 0.618) % 1) * 700 - 350;
    const y = SKY_UNITS + (GROUND_UNITS - SKY_UNITS) * ((i * 0.377) % 1);
    const look = { type: 'Shape', color: PAPERS[i % PAPERS.length], corner: i % 3 ? 3 : 8 };
    return {
      bone: { ...look, name, x, y, width: 20 + (i % 4) * 4, height: 16 + (i % 3) * 4, anchor: 0.5 },
      i,
      name,
      x,
      y,
    };
  });
  const tracks = papers.map(({ name, i, x, y }): ClipData['tracks'] => {
    const landing = (LOOP_MS * (GROUND_UNITS - y)) / (GROUND_UNITS - SKY_UNITS);
    const fall: Key[] = [
      [0, y],
      [landing, GROUND_UNITS],
      [landing + 1, SKY_UNITS],
      [LOOP_MS, y],
    ];
    const turns = (i % 2 ? 360 : -360) * (1 + (i % 2));
    return {
      [`${name}/y`]: fall,
      [`${name}/x`]: sway(x, x + (i % 2 ? 50 : -50), LOOP_MS, 2),
      [`${name}/rotation`]: [
        [0, 0],
        [LOOP_MS, turns],
      ],
      [`${name}/scaleY`]: sway(1, -1, LOOP_MS, 2 + (i % 3)),
    };
  });
  return { bones: papers.map(({ bone }) => bone), tracks: Object.assign({}, ...tracks) as ClipData['tracks'] };
}

/** A trophy before crossed rifles, under three stars that hop in turn, in a rain of paper. About 480 wide and 400 high. */
function win(): Puppet {
  const { behind, before, tracks } = shine(2.9, 230, 170);
  const paper = confetti();
  const rifle = 'UIRes/shop/Sniper_Rifle_1.png';
  const stars = [-1, 0, 1].map((side, i) =>
    bone(`star${i}`, `${FOLDER}star.png`, side * 105, Math.abs(side) * 32 - 160, { rotation: side * 18 }),
  );
  const hop = (i: number): Key[] => {
    const size = i === 1 ? 1 : 0.78;
    return [
      [0, size],
      [200 + i * 180, size],
      [380 + i * 180, size * 1.3, 'quadOut'],
      [760 + i * 180, size, 'backOut'],
    ];
  };
  return {
    bones: [
      ...behind,
      ...paper.bones,
      bone('rifleRight', rifle, 45, 15, { scaleX: 2.2, scaleY: 2.2 }),
      bone('rifleLeft', rifle, -45, 15, { scaleX: -2.2, scaleY: 2.2 }),
      bone('trophy', `${FOLDER}trophy.png`, 0, 10),
      ...stars,
      ...before,
    ],
    clips: {
      win_01: {
        length: LOOP_MS,
        tracks: Object.assign(
          { 'rifleRight/rotation': sway(-8, -14, LOOP_MS, 2), 'rifleLeft/rotation': sway(8, 14, LOOP_MS, 2) },
          tracks,
          paper.tracks,
          sized('trophy', ...sway(1, 1.06, LOOP_MS, 2)),
          ...stars.map((_, i) => sized(`star${i}`, ...hop(i))),
        ),
      },
    },
    pictures: {
      [`${FOLDER}trophy.png`]: draw(thing, 230, 230, 'trophy'),
      [`${FOLDER}star.png`]: draw(thing, 110, 110, 'star'),
      [`${FOLDER}sparkle.png`]: compose(64, 64, twinkles([[32, 32, 28]], '#fff6c8')),
    },
  };
}

/** Rays and sparkles behind the rifle that is offered for trial. */
function offer(): Puppet {
  const { behind, before, tracks } = shine(1.9, 240, 180);
  return { bones: [...behind, ...before], clips: { tuisong: { length: LOOP_MS, tracks } } };
}

export const puppets: Record<string, Puppet> = { [`${FOLDER}win`]: win(), [`${FOLDER}tuisong`]: offer() };
