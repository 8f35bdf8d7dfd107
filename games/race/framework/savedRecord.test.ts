/*
 * Checks how the player's record survives saving, loading and damaged storage, and how ranks,
 * skins, maps and names follow from it and the tables. The real game tables are loaded once, then
 * filled in again before each test, on top of an emptied storage. Most tests write texts to the
 * storage through `load`, which builds a record from them, and compare what the record reports.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { files, storage } from '#engine';
import { useGameFiles } from '#tools';
import { fill } from './configManager';
import { DataManager } from './dataManager';
import { GlobalUnit } from './globalUnit';
import { MapManager } from './mapManager';
import { NameManager } from './nameManager';
import { CharactorConfig, type CharactorRow, RankConfig, rowAtPlace, SpeedupConfig, TABLES } from './tables';

beforeAll(async () => {
  await useGameFiles('race');
  await files.loadAll(TABLES.map(({ path }) => path));
});

beforeEach(() => {
  storage.clear();
  // Some tests change rows or fill a table with their own, so the tables are set up anew each
  // time.
  for (const table of TABLES) fill(table, files.get(table.path) ?? {});
});

/**
 * Adds to the storage without clearing it, so a plain `load()` after `Save()` reads back what was
 * saved.
 */
function load(saved: Record<string, string> = {}): DataManager {
  for (const [key, text] of Object.entries(saved)) storage.set(key, text);
  const record = new DataManager();
  record.Init();
  return record;
}

test('a fresh record is saved in the agreed texts, and reads back', () => {
  load().Save();
  const texts = {
    coinCount: '0',
    _unlockedSkinIds: '1',
    _currentSkinId: '1',
    lastOpenTime: 'NaN',
    musicOn: '1',
    _trySkinCount: '',
  };
  for (const [key, text] of Object.entries(texts)) expect(storage.get(key), key).toBe(text);
  const record = load();
  record.SetFastScore(3, 41.52);
  record.SetFastScore(1, 60);
  record.SetFastScore(3, 40.25);
  record.Save();
  // The second time for map 3 replaces the first but keeps its place before map 1. Map 2 has no
  // time and reads as 500, as does one that is no number.
  expect(storage.get('_saveFastTime')).toBe('3,40.25|1,60');
  expect([1, 2, 3].map((map) => load().GetFastScore(map))).toEqual([60, 500, 40.25]);
  expect(load({ _saveFastTime: '3,x' }).GetFastScore(3)).toBe(500);
});

test.each([
  ['a negative count', { cupCount: '-5', campionCount: '3' }, { cupCount: 3, maxCupCount: 3 }],
  ['rubbish', { coinCount: 'x', _currentSkinId: '99', _unlockedSkinIds: '' }, { coinCount: 0, currentSkinId: 1 }],
  ['a negative weekday', { lastOpenTime: '-2' }, { lastOpenTime: Number.NaN }],
  ['switches', { musicOn: '2', soundOn: '0', shakeOn: 'on' }, { musicOn: false, soundOn: false, shakeOn: true }],
])('%s in the storage', (_, saved, expected) => {
  expect(load(saved)).toMatchObject(expected);
});

test('a player whose skins can’t be read owns the one that he wears', () => {
  const record = load({ _unlockedSkinIds: '"[{', _currentSkinId: '"[{' });
  expect(record.IsSkinUnlocked(record.currentSkinId)).toBe(true);
});

test('ranks begin at their cups, and those below the current one have given their skins', () => {
  const [, second] = RankConfig.dataList;
  const top = RankConfig.dataList[RankConfig.dataList.length - 1];
  const record = load({ cupCount: String(top.cup_count) });
  const rankOf = (cups: number) => record.GetRankInfo(cups).id;
  // One cup short of the second rank still gives rank 1, and cups below zero do too.
  expect([-4, second.cup_count - 1, second.cup_count, 99_999].map(rankOf)).toEqual([1, 1, 2, top.id]);
  expect([record.GetRankProgress(second.cup_count / 2), record.GetRankProgress(top.cup_count)]).toEqual([0.5, 1]);
  const ranksBelow = RankConfig.dataList.filter(({ id }) => id < top.id);
  const skins = ranksBelow.flatMap(({ unlock_type, unlock_value }) =>
    unlock_value.filter((_, i) => unlock_type[i] === 2),
  );
  // Without this, the next check would pass on an empty list.
  expect(skins.length).toBeGreaterThan(0);
  expect(skins.filter((skin) => !record.IsSkinUnlocked(skin))).toEqual([]);
});

test('the last trial of a skin makes it the player’s', () => {
  const record = load();
  const [limited, endless] = [CharactorConfig.data[2], CharactorConfig.data[3]];
  Object.assign(limited, { can_try: true, try_count: 2 });
  Object.assign(endless, { can_try: true, try_count: -1 });
  // Both skins are tried twice. That uses up the limit of 2, which unlocks the skin and resets its
  // count; with -1, trials neither add up nor unlock.
  for (const { id } of [limited, endless, limited, endless]) record.AddTryCount(id);
  const stateOf = ({ id }: CharactorRow) => ({ isOwned: record.IsSkinUnlocked(id), tries: record.GetTryCount(id) });
  expect(stateOf(limited)).toEqual({ isOwned: true, tries: 0 });
  expect(stateOf(endless)).toEqual({ isOwned: false, tries: 0 });
  // Once all others are owned, the endless skin is the only one left to offer, so the result
  // doesn't depend on chance.
  for (const { id } of CharactorConfig.dataList) if (id !== endless.id) record.UnlockSkin(id);
  expect(record.GetTrySkinConfig()).toBe(endless);
});

test('tables are in the order of their ids, without empty rows; the last row up to a place applies', () => {
  fill(SpeedupConfig, { 3: row(8), 1: row(1), 7: null, 2: row(4) } as Parameters<typeof fill>[1]);
  expect(SpeedupConfig.dataList.map(({ rank_count }) => rank_count)).toEqual([1, 4, 8]);
  // Place 6 falls between the rows for 4 and 8 and gets the row for 4.
  expect([1, 6, 9].map((place) => rowAtPlace(SpeedupConfig, place).rank_count)).toEqual([1, 4, 8]);
});

test('maps open with the ranks, and twelve opponents have twelve faces', () => {
  // `Init` reads the current rank from this record, so it must be set first. The cups are just
  // enough for rank 3, hence the ids 1 to 3 below.
  GlobalUnit.dataManager = load({ cupCount: String(RankConfig.data[3].cup_count) });
  const maps = new MapManager();
  maps.Init();
  const unlocked = [1, 2, 3].flatMap((id) =>
    RankConfig.data[id].unlock_value.filter((_, i) => RankConfig.data[id].unlock_type[i] === 1),
  );
  const open = Array.from({ length: 10 }, (_, i) => i + 1).filter((key) => maps.CheckUnlocked(key));
  expect(open).toEqual([1, ...unlocked]);
  const names = new NameManager();
  names.Init();
  expect(new Set(names.GenRandomIcon(12)).size).toBe(12);
});

function row(rank_count: number): object {
  return { rank_count, gen_rate: 1, gen_distance: 1 };
}
