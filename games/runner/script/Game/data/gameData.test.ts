/*
 * Runs the tables of the game against the real JSON files, with storage replaced by a map. Before
 * each test the rows are loaded, then the level control and the tables are built anew. The tests
 * then change skins, keys, skills and roads through the module and read back what the tables make
 * of it.
 */
import { readFileSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import { storage } from '#engine';
import { path } from '#tools';
import * as VynControl from '../../../vyn/control';
import { Part, SkillType } from '../gameEnum';
import { GameRes } from '../resources';
import { LEVEL_LOOP, LOOP_START } from '../rules';
import * as GameData from './gameData';

// A new map for each test keeps what one test writes to storage from reaching the next. An absent
// key reads as null.
beforeEach(() => {
  const stored = new Map<string, string>();
  vi.spyOn(storage, 'get').mockImplementation((key) => stored.get(key) ?? null);
  vi.spyOn(storage, 'set').mockImplementation((key, text) => void stored.set(key, text));
  vi.spyOn(console, 'log').mockReturnValue();
  // The rows have to be in place before `GameData.Init`, which hands them to the tables.
  for (const table of Object.values(GameRes.Json)) {
    table.dataArr = JSON.parse(readFileSync(path(`games/runner/assets/GameData/${table.url}.json`), 'utf8')).RECORDS;
  }
  new VynControl.Init(LEVEL_LOOP, [LOOP_START, -1], false, false);
  new GameData.Init();
});

test('a new player wears the outfits that he owns', () => {
  const { Skin } = GameData;
  expect(Skin.arr).toHaveLength(17);
  expect(Skin.arr.filter(({ complete }) => complete).map(({ ID }) => ID)).toEqual([201, 207, 213]);
  expect(Skin).toMatchObject({ pitchDressName: 'Dress006', pitchHairName: 'hair002', pitchWingName: 'wing00' });
  // Equipping stores the ID, so tables that are built afresh still find wings 215.
  Skin.setCompeletByData({ ID: 215, part: Part.wing });
  expect(new GameData.Init() && GameData.Skin.pitchWingName).toBe('wing02');
});

test('whatever is stored, she is dressed', () => {
  storage.set('SkinData/arr', 'broken');
  // No outfit has the ID 999, so the name falls back to that of the first dress, 201.
  storage.set('SkinData/pitchDressID', '999');
  new GameData.Init();
  expect(GameData.Skin.pitchDressName).toBe('Dress006');
});

test('outfits are won one after the other; a player who has them all gets diamonds', () => {
  const { Lottery, LuckyWheel, Skin } = GameData;
  expect(Lottery.getBestReward).toMatchObject({ ID: 210, number: 1, index: 8 });
  Skin.setObjCompeletByID(210);
  expect(Lottery.getBestReward.ID).toBe(211);
  // With these owned, the wheel has no outfit left and the spare reward takes its place. It keeps
  // the index 7 of the entry that it replaces.
  for (const ID of [204, 205, 217]) Skin.setObjCompeletByID(ID);
  expect(LuckyWheel.getItemArr[7]).toMatchObject({ ID: 102, number: 1000, index: 7 });
});

test('days of signing in, keys and skills', () => {
  const { CheckIn, Lottery, Skill } = GameData;
  const diamonds = CheckIn.dayArr6.map(({ number }) => number);
  // The set drops equal amounts, so a repeated one fails the test as well as a falling one.
  expect(diamonds).toEqual([...new Set(diamonds)].sort((a, b) => a - b)); // each day pays more
  expect(CheckIn.day7RwardArr.map(({ part }) => part)).toEqual([Part.dress, Part.hair, Part.wing]);
  expect(CheckIn.today).toBe(false);
  Lottery.KeyNum = 5;
  expect(Lottery.KeyNum).toBe(3);
  // Level 1 + 18 = 19, whose row asks 1900. Five more would make 24, which is cut to the highest
  // level, 20.
  Skill.addLevelByType(SkillType.energy, 18);
  expect(Skill.getCurConsumeByType(SkillType.energy)).toBe(1900);
  Skill.addLevelByType(SkillType.energy, 5);
  expect({ levels: Skill.levelArr, energyBonus: Skill.getSkillAdditionByType(SkillType.energy) }).toEqual({
    levels: [1, 20, 1],
    energyBonus: 1,
  });
});

test('the road of a level comes in copies with their colours', () => {
  const road = GameData.Level.getRoadDataArr();
  expect(road).toHaveLength(32);
  expect(road[3]).toMatchObject({ name: 'Road_011', length: 40, color: '1_1_1' });
  road[3].color = 'changed';
  expect(GameData.Level.getRoadDataArr()[3].color).toBe('1_1_1');
});
