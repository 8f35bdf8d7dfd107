import { Texture, TextureSource } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { files } from '../files/files';
import { step } from '../frame';
import { loadLayout } from '../screen/layout/layout';
import { Picture } from '../screen/nodes/picture';
import { stage } from '../screen/stage';
import { fingers } from '../screen/touch/touch';
import { Mesh3D } from '../world/assets/mesh3d';
import { Prefab } from '../world/assets/prefab';
import { Model } from '../world/nodes/model';
import { releaseUnused } from './release';
import { needed } from './retry';

const SERVED: Record<string, object> = {
  'shop.json': { children: [{ layout: 'coin.json' }, { type: 'Puppet', puppet: 'chest.sk' }] },
  'coin.json': { type: 'Picture', picture: 'ui/coin.png' },
  'chest.sk': { bones: [{ type: 'Picture', picture: 'lid.png' }], clips: {} },
  'ui.atlas': { picture: 'ui.webp', pictures: { 'ui/coin.png': [0, 0, 8, 8, 8, 8], 'ui/key.png': [8, 0, 8, 8, 8, 8] } },
  'level.prefab': {
    children: [{ prefab: 'tree', material: 'bark.material' }, { particles: { picture: 'spark.png' } }],
  },
  'bark.material': { picture: 'bark.png' },
};

let failing: string[];

vi.stubGlobal('createImageBitmap', async () => ({ width: 16, height: 8 }));

beforeEach(() => {
  failing = [];
  stage.fit(720, 360, 640, 2);
  stage.destroyChildren();
  for (const path of files.loadedPaths) files.forget(path);
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(files, 'bytes').mockImplementation(async (path) =>
    failing.includes(path) ? null : new TextEncoder().encode(JSON.stringify(SERVED[path] ?? {})),
  );
  const readPicture = async () => new Texture({ source: new TextureSource({ width: 16, height: 8 }) });
  for (const extension of ['.png', '.webp']) files.reader(extension, readPicture);
  files.reader('.glb', async () => new Prefab(new Model().set({ mesh: new Mesh3D() })));
  files.useAtlases({ 'ui.atlas': ['ui/', ['coin.png', 'key.png']] });
});

afterEach(() => vi.restoreAllMocks());

const load = (path: string) => (path.endsWith('.json') ? loadLayout(path) : files.load(path));
const settle = () => new Promise(setImmediate);

test.each([
  ...['shop.json', 'coin.json', 'ui.atlas', 'ui.webp', 'chest.sk', 'lid.png'].map((file) => ['shop.json', file]),
  ...['tree.glb', 'bark.material', 'bark.png', 'spark.png'].map((file) => ['level.prefab', file]),
])('%s is not loaded while %s fails, and is afterwards', async (path, file) => {
  failing = [file];
  expect(await load(path)).toBeNull();
  failing = [];
  expect(await load(path)).not.toBeNull();
  expect(files.has(file)).toBe(true);
});

test('all failed loads share one overlay, which keeps touches from the game; one tap goes on', async () => {
  failing = ['lid.png', 'bark.png'];
  const heard = vi.fn();
  stage.on('down', heard, heard);
  const loaded = Promise.all([needed(() => loadLayout('shop.json')), needed(() => files.loadAll(['level.prefab']))]);
  const tap = async () => {
    await settle();
    expect(stage.children.map(({ name }) => name)).toEqual(['Retry']);
    step(400); // no double tap
    fingers.press(1, 5, 5);
    fingers.lift(1, 5, 5);
  };
  await tap();
  await settle();
  failing = [];
  await tap();
  expect(await loaded).toEqual([SERVED['shop.json'], [expect.any(Prefab)]]);
  expect({ children: stage.children, heard: heard.mock.calls }).toEqual({ children: [], heard: [] });
});

test('a picture that failed comes by itself once its file does', async () => {
  failing = ['lid.png'];
  const picture = stage.add(new Picture().set({ picture: 'lid.png' }));
  await settle();
  failing = [];
  expect(picture.width).toBe(0);
  step(1000);
  await settle();
  expect(picture.width).toBe(16);
});

test('a picture of an atlas can be loaded again after it has been forgotten', async () => {
  await files.load('ui/coin.png');
  files.forget('ui/coin.png');
  expect(await files.load('ui/coin.png')).not.toBeNull();
});

const LEVEL = ['bark.material', 'bark.png', 'level.prefab', 'spark.png', 'tree.glb'];
const ATLAS = ['ui.atlas', 'ui.webp', 'ui/coin.png', 'ui/key.png'];

test.each<[string, () => unknown, string[]]>([
  ['nothing is used', () => releaseUnused(), []],
  ['a picture is shown', () => stage.add(new Picture().set({ picture: 'ui/key.png' })) && releaseUnused(), ATLAS],
  ['a layout is loaded', () => loadLayout('coin.json').then(() => releaseUnused()), ['coin.json', ...ATLAS]],
  ['a copy of a prefab is kept', () => releaseUnused([(files.get('level.prefab') as Prefab).create()]), LEVEL],
  [
    'a material is locked',
    () => {
      files.lock('bark.material');
      releaseUnused();
      files.lock('bark.material', false);
    },
    ['bark.material', 'bark.png'],
  ],
])('what stays loaded when %s', async (_, release, kept) => {
  await files.loadAll(['level.prefab', 'ui/coin.png']);
  const unload = vi.spyOn((files.get('ui.webp') as Texture).source, 'unload');
  await release();
  expect(files.loadedPaths.sort()).toEqual(kept);
  expect(unload.mock.calls.length > 0).toBe(!kept.includes('ui.webp'));
  expect(await files.loadAll(['level.prefab', 'ui/coin.png'])).not.toContain(null);
});
