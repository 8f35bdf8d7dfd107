import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, stage } from '#engine';
import { runFramesAsync } from '#testing';
import { VynPreLoad, VynScene } from './vyn';

let heard: string[];

class Loader extends VynPreLoad.PreLoadBase {
  override lodeStepComplete = (url: string | string[]) => heard.push(`after ${url}`);
  override lodeAllComplete = () => {
    heard.push('all');
    return 100;
  };
  override lodeAllCompleteAfter = () => true;
}

let loader: Loader;

beforeAll(() => {
  stage.fit(576, 360, 780, 2);
  new VynScene.Init({ sceneScript: {} });
});

beforeEach(() => {
  heard = [];
  vi.stubGlobal('setTimeout', setImmediate); // nobody waits between the tries for a file
  vi.stubGlobal('fetch', async (path: string) => {
    heard.push(path);
    return {
      ok: path in served,
      arrayBuffer: async () => new TextEncoder().encode(JSON.stringify(served[path])).buffer,
    };
  });
  loader = stage.add(new Box().set({ name: 'Loader' })).addScript(Loader);
});

const served: Record<string, object> = {};

test('things come one after the other, by kind, and are written into the catalogue', async () => {
  served['GameData/Level.json'] = { RECORDS: [{ ID: 1 }], rows: [{ ID: 2 }] };
  served['Vyn/stone.material'] = {};
  const [all, some, stone] = [{ url: 'Level' }, { url: 'Level', dataArrName: 'rows' }, { url: 'Vyn/stone' }];
  const table = all as VynPreLoad.Resource;
  loader.lodeStart({ Json: { all, some }, Material: { stone } });
  await runFramesAsync(40);
  expect(heard).toEqual(['Vyn/stone.material', 'after Vyn/stone', 'GameData/Level.json', 'after Level', 'all']);
  expect([table.dataArr, (some as VynPreLoad.Resource).dataArr, loader.lodePercent]).toEqual([
    [{ ID: 1 }],
    [{ ID: 2 }],
    1,
  ]);
});

test('a file that fails is never left out: loading waits for a tap', async () => {
  const road = { url: 'Road' } as VynPreLoad.Resource;
  loader.lodeStart({ Image: { cloud: { url: 'cloud.json' } }, Json: { road } });
  await vi.waitFor(async () => {
    await runFramesAsync(10);
    expect(stage.find('Retry')).not.toBe(null);
  }, 6000);
  expect(heard).not.toContain('all');
  served['cloud.json'] = {};
  served['GameData/Road.json'] = { RECORDS: [] };
  stage.find('Retry')?.emit('click');
  await vi.waitFor(async () => {
    await runFramesAsync(10);
    expect(heard.at(-1)).toBe('all');
  }, 6000);
  expect([road.dataArr, stage.find('Retry')]).toEqual([[], null]);
});
