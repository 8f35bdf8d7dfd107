/*
 * Feeds `readRecord` damaged or odd records and checks what survives. A bad field is dropped
 * alone, without costing the good ones beside it.
 */
import { expect, test, vi } from 'vitest';
import { readRecord } from './savedRecord';
import { UserDataStore } from './userDataStore';

const defaults = UserDataStore.userDefaultData;
/**
 * `taskNow` may exceed `taskTipsValue`, so 9 of 5 still counts as a readable task.
 */
const task = { taskId: 'task1', taskName: '', taskTips: '', taskTipsValue: 5, taskGold: 1, taskNow: 9, taskType: 1 };

test.each([
  ['no JSON', '{"gold":', {}],
  ['no record', '[1]', {}],
  ['a single bad field', '{"gold":-1,"activeLevel":7,"music":"no"}', { activeLevel: 7 }],
  ['values that look unset', '{"gold":0,"music":false,"sound":null}', { gold: 0, music: false }],
  ['too few tasks', JSON.stringify({ taskData: [task] }), {}],
  ['four tasks', JSON.stringify({ taskData: [task, task, task, task] }), { taskData: [task, task, task, task] }],
])('of %s, what makes sense is kept', (_, text, record) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  expect(readRecord(text, defaults)).toEqual(record);
});

test('owned rifles stay owned, and exactly one of them is equipped', () => {
  const shopData = [
    { name: 'Sniper_Rifle_3', gold: 0, isTrue: 1 },
    { name: 'Sniper_Rifle_2', gold: 5, isTrue: 1 },
    null,
    { name: 'unknown', gold: 0, isTrue: 1 },
  ];
  // Sniper_Rifle_2 comes back with a gold of 5, not 0, so it isn't owned: its price returns to
  // 2000 and its `isTrue` is ignored. That leaves Sniper_Rifle_3, at index 3, as the equipped one.
  const rifles = readRecord(JSON.stringify({ shopData }), defaults).shopData ?? [];
  expect(rifles.map(({ gold }) => gold)).toEqual([0, 2000, 3000, 0, 6000, 6000]);
  expect(rifles.map(({ isTrue }) => isTrue)).toEqual([0, 0, 0, 1, 0, 0]);
});
