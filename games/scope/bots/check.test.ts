/*
 * Runs the check on the delivered tables, which must pass, and then on tables with one value
 * spoilt, each of which must be refused with its own message.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { files } from '#engine';
import { ConfigData } from '../core/configData';
import { checkTables } from './check';

afterEach(() => vi.restoreAllMocks());

test('the delivered tables pass', () => expect(checkTables()).resolves.toBeUndefined());

test.each([
  ['a person without a row', () => delete ConfigData.leveActionData.level3.npc2, 'Level 3 has no row for "npc2"'],
  ['an unknown clip', () => (ConfigData.leveActionData.level4.npc1.Ani2 = 'x'), 'gives "npc1" the unknown clip "x"'],
  ['a task under another id', () => (ConfigData.taskData.task7.id = 'task1'), 'task7 has another id than its key'],
])('%s stops the build', async (_, spoil, message) => {
  const { loadConfig } = ConfigData;
  // `checkTables` loads the tables itself, so they can be spoilt only after that load. Forgetting
  // the files first makes them load afresh, without the damage of the row before.
  vi.spyOn(ConfigData, 'loadConfig').mockImplementation(async () => {
    for (const path of files.loadedPaths) if (path.startsWith('First/JsonDatas')) files.forget(path);
    await loadConfig();
    spoil();
  });
  await expect(checkTables()).rejects.toThrow(message);
});
