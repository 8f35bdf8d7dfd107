import type { Key } from '#engine';
import { BLUE, draw, GREEN, ORANGE, PURPLE, RED, type Sketch, YELLOW } from '../../interface/draw';
import { jelly, pill } from '../../kit/paintParts';
import { rimmed } from '../../kit/paintToy';
import { type Lettering, words } from '../../kit/paintWords';
import { bone, hop, type Puppet, sized } from '../../kit/puppetParts';

const TITLE = [
  ['泡', RED],
  ['泡', ORANGE],
  ['冲', '#2fb56d'],
  ['呀', BLUE],
];

/** The bubbles around the title: x and y from its middle, and the size. */
const BUBBLES: [x: number, y: number, size: number, paint: string][] = [
  [-186, 61, 44, YELLOW],
  [184, -69, 40, RED],
  [-158, -81, 26, BLUE],
  [166, 75, 30, PURPLE],
  [0, 89, 24, GREEN],
];

const LETTER_UNITS = 98;
/** The whole title has gone again at the end. */
const LENGTH_MS = 6000;

/** The game's name comes letter by letter, waves a while, and begins again. */
function title(): Puppet {
  const folder = 'Init/Logo/';
  const letters = TITLE.map(([letter, outline], i) => {
    const side = (i - 1.5) / 1.5;
    const [x, y] = [100 + (i - 1.5) * LETTER_UNITS * 0.95, 100 + (side * side - 0.5) * LETTER_UNITS * 0.26];
    return { name: `letter${i}`, x, y, rotation: side * 8, ...written(letter, outline) };
  });
  // all rims lie below all letters, so that no letter covers a part of its neighbour
  const layers = ['rim', 'body'] as const;
  const bones = layers.flatMap((layer) =>
    letters.map(({ name, x, y, rotation }) => bone(name + layer, `${folder}${name}${layer}.png`, x, y, { rotation })),
  );
  const balls = BUBBLES.map(([x, y], i) => bone(`ball${i}`, `${folder}ball${i}.png`, 100 + x, 100 + y));
  return {
    bones: [...balls, ...bones],
    clip: {
      length: LENGTH_MS,
      tracks: Object.assign(
        {},
        ...letters.flatMap(({ name, y }, i) =>
          layers.map((layer) => ({
            ...sized(name + layer, ...stay(120 * i)),
            [`${name}${layer}/y`]: [...hop(y, 16, 1400 + 120 * i, 460), ...hop(y, 16, 3600 + 120 * i, 460)],
          })),
        ),
        ...balls.map(({ name, y }, i) => ({
          ...sized(`${name}`, ...stay(560 + 90 * i)),
          [`${name}/y`]: [
            [0, y],
            [1500, Number(y) - 8 - i, 'sineInOut'],
            [3000, y, 'sineInOut'],
            [4500, Number(y) - 8 - i, 'sineInOut'],
            [6000, y, 'sineInOut'],
          ] as Key[],
        })),
      ),
    },
    pictures: {
      ...Object.fromEntries(
        letters.flatMap(({ name, rim, body }) => [
          [`${folder}${name}rim.png`, rim],
          [`${folder}${name}body.png`, body],
        ]),
      ),
      ...Object.fromEntries(BUBBLES.map(([, , size, paint], i) => [`${folder}ball${i}.png`, ball(size, paint)])),
    },
  };
}

/** Springs up at a time, and vanishes at the end of the clip. */
function stay(from: number): Key[] {
  return [
    [from, 0],
    [from + 420, 1, 'backOut'],
    [LENGTH_MS - 250, 1],
    [LENGTH_MS, 0, 'backIn'],
  ];
}

function written(letter: string, outline: string): { rim: Sketch; body: Sketch } {
  const cell = 150;
  const look: Lettering = { size: LETTER_UNITS, outline, fill: ['#fff', '#fff3cf'], font: 'comic' };
  const drawing = words(letter, cell / 2, cell / 2, look);
  return {
    rim: { width: cell, height: cell, drawing: rimmed(drawing, 9) },
    body: { width: cell, height: cell, drawing },
  };
}

function ball(size: number, paint: string): Sketch {
  const cell = size + 28;
  const drawing = rimmed(jelly({ x: 14, y: 12, width: size, height: size, radius: size / 2 }, paint), 6);
  return { width: cell, height: cell, drawing };
}

/** Three bubbles hop one after the other, before a plate that sets them off from any ground. */
function hopping(): Puppet {
  const paints = [RED, YELLOW, BLUE];
  const balls = paints.map((_, i) => bone(`ball${i}`, `Init/Preload/ball${i}.png`, 6 + 44 * i, 66));
  return {
    bones: [bone('plate', 'Init/Preload/plate.png', 50, 52), ...balls],
    clip: {
      length: 1100,
      tracks: Object.assign(
        {},
        ...balls.map(({ name }, i) => ({
          [`${name}/y`]: hop(66, 30, 130 * i, 520),
          [`${name}/scaleY`]: [
            [130 * i, 0.86],
            [130 * i + 90, 1.06, 'quadOut'],
            [130 * i + 430, 1],
            [130 * i + 520, 0.86, 'quadIn'],
          ] as Key[],
        })),
      ),
    },
    pictures: {
      'Init/Preload/plate.png': draw(pill, 196, 92),
      ...Object.fromEntries(paints.map((paint, i) => [`Init/Preload/ball${i}.png`, ball(30, paint)])),
    },
  };
}

/** The game's name, and what moves while it loads. */
export const logo: Record<string, Puppet> = { 'Init/Logo/LogoAnim': title(), 'Init/Preload/load': hopping() };
