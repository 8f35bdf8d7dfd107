/*
 * Checks the geometry that picture nodes paint. Each case gives a node a blank texture of known
 * size and reads its quads back through `pieces`. The loading case also holds file reads open and
 * settles them in reverse order.
 */
import { Texture, TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import { files } from '../../files/files';
import type { QuadView } from '../render/quadView';
import { Digits } from './digits';
import { Picture } from './picture';

function texture(width: number, height: number): Texture {
  return new Texture({ source: new TextureSource({ width, height }) });
}

/** The pieces of a node: where each begins and ends, and which part of its picture it shows. */
function pieces(node: Picture): number[][] {
  const drawing = node.view as QuadView;
  drawing.refresh();
  return Array.from({ length: drawing.count }, (_, i) => {
    // A quad takes 16 numbers, four vertices of x, y, u and v; offset 8 is the vertex diagonally
    // opposite the first.
    const [x, y, u, v] = drawing.corners.subarray(i * 16);
    const [x2, y2, u2, v2] = drawing.corners.subarray(i * 16 + 8);
    return [x, y, x2, y2, u, v, u2, v2].map((number) => Math.round(number * 100) / 100);
  });
}

test('a picture that comes too late doesn’t take the place of the one that followed', async () => {
  const coming = new Map<string, (texture: Texture) => void>();
  // Each read stays pending until the test calls its stored `done`, so the test decides which file
  // arrives first.
  files.reader('.late', (_, path) => new Promise((done) => coming.set(path, done)));
  globalThis.fetch = async () => new Response('');
  const picture = new Picture();
  picture.picture = 'first.late';
  picture.picture = 'second.late';
  await expect.poll(() => coming.size).toBe(2);
  coming.get('second.late')?.(texture(30, 20));
  await files.load('second.late');
  // Setting the second path cancelled this file's `LateFile`, so its 70 × 70 texture must not
  // resize the node.
  coming.get('first.late')?.(texture(70, 70));
  await files.load('first.late');
  expect({ width: picture.width, height: picture.height }).toEqual({ width: 30, height: 20 });
  picture.picture = null;
  expect({ width: picture.width, pieces: pieces(picture) }).toEqual({ width: 30, pieces: [] });
});

test('borders keep their size, and shrink where there is no room for them', () => {
  const picture = new Picture().set({
    picture: texture(40, 40),
    grid: [0, 10, 0, 10],
    width: 100,
    height: 40,
  });
  expect(pieces(picture)).toEqual([
    [0, 0, 10, 40, 0, 0, 0.25, 1],
    [10, 0, 90, 40, 0.25, 0, 0.75, 1],
    [90, 0, 100, 40, 0.75, 0, 1, 1],
  ]);
  picture.width = 10;
  // The borders need 20 units but have 10, so each halves to 5 and the middle column, left without
  // width, is skipped.
  expect(pieces(picture)).toEqual([
    [0, 0, 5, 40, 0, 0, 0.25, 1],
    [5, 0, 10, 40, 0.75, 0, 1, 1],
  ]);
});

test('tiles fill the node, the last ones in part', () => {
  const picture = new Picture().set({ picture: texture(40, 40), repeat: true, width: 60, height: 40 });
  expect(pieces(picture)).toEqual([
    [0, 0, 40, 40, 0, 0, 1, 1],
    [40, 0, 60, 40, 0, 0, 0.5, 1],
  ]);
});

test('digits are cut out of their strip; a character that it lacks stays free', () => {
  const digits = new Digits().set({
    picture: texture(100, 20),
    characters: '0123456789',
    value: '7?3',
    spacing: -2,
  });
  // Ten characters share 100 units, so each is 10 wide: 3 × 10 − 2 × 2 = 26.
  expect({ width: digits.width, height: digits.height }).toEqual({ width: 26, height: 20 });
  expect(pieces(digits)).toEqual([
    [0, 0, 10, 20, 0.7, 0, 0.8, 1],
    [16, 0, 26, 20, 0.3, 0, 0.4, 1],
  ]);
});

test('a picture with states is as high as one of them and shows its rows in turn', () => {
  const tab = new Picture().set({ picture: texture(40, 60), states: 2 });
  expect(pieces(tab)).toEqual([[0, 0, 40, 30, 0, 0, 1, 0.5]]);
  // The second row starts at 30 of 60, hence v from 0.5 to 1.
  tab.state = 1;
  expect(pieces(tab)).toEqual([[0, 0, 40, 30, 0, 0.5, 1, 1]]);
});
