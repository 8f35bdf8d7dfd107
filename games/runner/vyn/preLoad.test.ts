/*
 * Runs catalogues through the preloader and checks what it fetches, in which order it reports, and
 * what it writes into the entries. A stubbed `fetch` answers from `served` and notes each path in
 * `heard`, where the loader's hooks add their own lines, so one list shows the order of both.
 * Prefabs are put straight into the file cache instead. The preloader's set of entries outlives a
 * test, so a sweep also meets the entries of the tests before it.
 */
import { Texture as Texture3D } from 'three';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, files, Mesh3D, Model, Node3D, Prefab, stage, type Texture } from '#engine';
import { click, runFramesAsync } from '#testing';
import { VynPreLoad, VynScene } from './vyn';

let heard: string[];

class Loader extends VynPreLoad.PreLoadBase {
  override lodeStepComplete = (url: string | string[]) => heard.push(`after ${url}`);
  override lodeAllComplete = () => {
    heard.push('all');
    return 100;
  };
  /**
   * True keeps the base class from opening a next screen, so nothing follows the loading.
   */
  override lodeAllCompleteAfter = () => true;
}

let loader: Loader;

beforeAll(() => {
  stage.fit(576, 360, 780, 2);
  new VynScene.Init({ sceneScript: {} });
});

beforeEach(() => {
  heard = [];
  vi.stubGlobal('createImageBitmap', async () => ({ width: 16, height: 8 }));
  vi.stubGlobal('setTimeout', setImmediate); // nobody waits between the tries for a file
  vi.stubGlobal('fetch', async (path: string) => {
    heard.push(path);
    // `served` is read at the time of the request, so a test can add a file midway; a path that
    // isn't in it gets a 404.
    return new Response(JSON.stringify(served[path]), { status: path in served ? 200 : 404 });
  });
  loader = stage.add(new Box().set({ name: 'Loader' })).addScript(Loader);
});

const served: Record<string, object> = {};

test('resources are loaded one after the other, by kind, and written into the catalogue', async () => {
  served['GameData/Level.json'] = { RECORDS: [{ ID: 1 }], rows: [{ ID: 2 }] };
  served['Vyn/stone.material'] = {};
  const [all, some, stone] = [{ url: 'Level' }, { url: 'Level', dataArrName: 'rows' }, { url: 'Vyn/stone' }];
  const table = all as VynPreLoad.Resource;
  // Json is named first, yet Material loads first: the order is that of `KINDS`, not of the
  // catalogue.
  loader.lodeStart({ Json: { all, some }, Material: { stone } });
  await runFramesAsync(40);
  // Both table entries read one file, which is fetched once. Three entries give two `after` lines,
  // since the last one reports `all` instead.
  expect(heard).toEqual(['Vyn/stone.material', 'after Vyn/stone', 'GameData/Level.json', 'after Level', 'all']);
  expect({ table: table.dataArr, some: (some as VynPreLoad.Resource).dataArr, progress: loader.lodePercent }).toEqual({
    table: [{ ID: 1 }],
    some: [{ ID: 2 }],
    progress: 1,
  });
});

test('a puppet is counted before its callback runs, anything else after it', async () => {
  served['hero.sk'] = { bones: [], clips: {} };
  served['GameData/Level.json'] = { RECORDS: [] };
  const entry = (url: string) => ({ url, callBack: () => heard.push(`${url} at ${loader.currentProgress}`) });
  loader.lodeStart({ Json: [entry('Level')], Skeleton: [entry('hero.sk')] });
  await runFramesAsync(40);
  // The callback of Level runs with 0 of 2 entries counted. Counting the puppet makes 2 of 2,
  // which calls `lodeAllComplete` before the puppet's own callback.
  expect(heard.filter((line) => / at |all/.test(line))).toEqual(['Level at 0', 'all', 'hero.sk at 2']);
});

test('a table that fails is never left out: loading waits for a tap', async () => {
  const road = { url: 'Road' } as VynPreLoad.Resource;
  loader.lodeStart({ Json: { road } });
  await vi.waitFor(async () => {
    await runFramesAsync(10);
    expect(stage.find('Retry')).not.toBe(null);
  }, 6000);
  expect(heard).not.toContain('all');
  // Has to be served before the tap, because the tap starts the next try.
  served['GameData/Road.json'] = { RECORDS: [] };
  click(stage.find('Retry', Box));
  await vi.waitFor(async () => {
    await runFramesAsync(10);
    expect(heard.at(-1)).toBe('all');
  }, 6000);
  // A table without rows still counts as loaded.
  expect({ rows: road.dataArr, retry: stage.find('Retry') }).toEqual({ rows: [], retry: null });
});

async function load(catalogue: VynPreLoad.Catalogue): Promise<void> {
  // Without this, the `all` of an earlier catalogue in the same test would end the wait below at
  // once.
  heard = [];
  stage.add(new Box()).addScript(Loader).lodeStart(catalogue);
  await vi.waitFor(async () => {
    await runFramesAsync(10);
    expect(heard.at(-1)).toBe('all');
  }, 6000);
}

/** Caches a prefab with one model, and returns its mesh. */
function putPrefab(path: string): Mesh3D {
  const [root, mesh] = [new Node3D(), new Mesh3D()];
  root.add(new Model().set({ mesh }));
  files.put(path, new Prefab(root));
  return mesh;
}

test('each kind is loaded in the form in which the game uses it', async () => {
  const mesh = putPrefab('rock.glb');
  files.put('star.png', { frame: {}, source: { resource: {} } } as Texture);
  served['wave.sk'] = { bones: [], clips: {} };
  const [rock, star, wave]: VynPreLoad.Resource[] = [{ url: 'rock.glb' }, { url: 'star.png' }, { url: 'wave.sk' }];
  await load({ Mesh3D: { rock }, EffectsTex2D: { star }, Skeleton: { wave } });
  expect(rock.instance === mesh).toBe(true);
  expect(star.instance).toBeInstanceOf(Texture3D);
  // A puppet's entry gets no `instance`; the loader creates the `templet`, which remembers the
  // url.
  expect(wave.templet?.create().puppet).toBe('wave.sk');
});

test('a missing picture, puppet or prefab of a list is logged and skipped', async () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  new VynPreLoad.Init(true);
  for (const path of ['a.prefab', 'c.prefab']) putPrefab(path);
  const callBack = vi.fn();
  // The urls of a list are used as written, so they carry the extension that a single url gets
  // from its kind.
  const list: VynPreLoad.Resource = { url: ['a.prefab', 'b.prefab', 'c.prefab'] };
  await load({ Image: [{ url: 'x.png', callBack }], Prefab3D: { list }, Skeleton: [{ url: 'x.sk', callBack }] });
  new VynPreLoad.Init(false);
  // Only `b.prefab` is left out of the three. The picture's callback gets null, while the puppet's
  // isn't called after a failure, hence a single call.
  expect({ instances: list.instanceArr?.length, calls: callBack.mock.calls }).toEqual({
    instances: 2,
    calls: [[null]],
  });
  expect(log.mock.calls.map((line) => line.join(' ')).filter((line) => line.startsWith('XXX'))).toEqual([
    "XXXXXXXXXXX2D图片:x.png加载失败！不会停止加载进程！, 数组下标为：0, 'XXXXXXXXXXX",
    'XXXXXXXXXXX 3D预制体： b.prefab 不存在！,继续加载',
    'XXXXXXXXXXX骨骼动画x.sk加载失败！不会停止加载进程！ 数组下标为： 0 XXXXXXXXXXX',
  ]);
});

test('the sweep frees a destroyed scene, whichever entries name it, and spares templates and locked files', async () => {
  const prefabs = ['shop.prefab', 'road.prefab', 'wall.prefab'];
  const paths = [...prefabs, 'red.material', 'blue.material', 'spinner.sk', 'logo.sk'];
  for (const path of prefabs) putPrefab(path);
  served['red.material'] = served['blue.material'] = {};
  served['spinner.sk'] = served['logo.sk'] = { bones: [], clips: {} };
  await load({
    Scene3D: [{ url: 'shop' }, { url: 'road', group: 'roads' }],
    Prefab3D: [{ url: 'wall' }],
    Material: [{ url: 'red', lock: true }, { url: 'blue' }],
    Skeleton: [{ url: 'spinner.sk', lock: true }, { url: 'logo.sk' }],
  });
  // This second entry receives the scene that the first one already holds, so destroying it leaves
  // neither entry with a live scene, and the sweep can drop the file.
  const shop: VynPreLoad.Resource = { url: 'shop' };
  await load({ Scene3D: { shop } });
  shop.instance.destroy();
  VynPreLoad.destroyUnusedResources();
  // Road and wall stay because their entries hold live nodes, red and spinner because of `lock`.
  // Blue has no node that keeps it, and the logo's file is forgotten through its template entry.
  expect(paths.filter((path) => files.has(path))).toEqual(['road.prefab', 'wall.prefab', 'red.material', 'spinner.sk']);
  // Clearing by group ignores use: the file goes although the road's scene is still alive.
  VynPreLoad.clearResByGroup('roads');
  expect(files.has('road.prefab')).toBe(false);
  // The sweep has dropped this file and `fetch` would answer 404, so it is cached anew.
  putPrefab('shop.prefab');
  await load({ Scene3D: { shop } });
  // A destroyed scene isn't shared again; the loader builds another from the prefab and overwrites
  // `instance`.
  expect(shop.instance.destroyed).toBe(false);
});
