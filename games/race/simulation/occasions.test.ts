import { beforeAll, expect, test } from 'vitest';
import { files } from '#engine';
import { useGameFiles } from '#tools';
import { fill } from '../framework/configManager';
import { DataManager } from '../framework/dataManager';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig, TABLES } from '../framework/tables';
import { RoadManager } from './roadManager';

beforeAll(async () => {
  await useGameFiles('race');
  await files.loadAll(TABLES.map(({ path }) => path));
  for (const table of TABLES) fill(table, files.get(table.path) ?? {});
});

/** The names of the next races, for a player with that number of cups. */
function announce(roadManager: RoadManager, cups: number, races: number): string[] {
  GlobalUnit.dataManager.cupCount = cups;
  return Array.from({ length: races }, () => {
    roadManager.PreLoad([]);
    return roadManager.raceName;
  });
}

test('a new slide shows itself as it is; back on a known one, no race is like the one before', () => {
  GlobalUnit.dataManager = new DataManager();
  const roadManager = new RoadManager();
  const beginner = announce(roadManager, 0, 4);
  expect(beginner[0]).toBe('阳光海湾');
  expect(new Set(beginner).size).toBe(4);

  roadManager.isFirstChange = true; // a new rank
  const next = announce(roadManager, RankConfig.data[2].cup_count, 12);
  expect(next[0]).toBe('草莓牛奶湾');
  for (const [i, name] of next.entries()) expect(name).not.toBe(next[i - 1]);

  GlobalUnit.dataManager.SetFastScore(1, 60);
  expect(announce(new RoadManager(), 0, 1)[0]).not.toBe('阳光海湾'); // on another day
});
