import { afterEach, expect, test } from 'vitest';
import type { Tester } from '#testing/browser';
import type { SavedRecord } from './core/savedRecord';
import { atHome, collect, openGame, rush, startRound, wanted } from './tester/moves';

let tester: Tester;

afterEach(() => tester.close());

test('diamonds for videos buy a custom level that is played at once; the next day pays again', async () => {
  tester = await openGame({ gold: 500 });
  await tester.tap('btnSet');
  await tester.tap('Setting/btnMusic');
  await tester.tap('Setting/btnClose');
  expect(tester.asked('updateStatusInfo')).toBeGreaterThan(0);

  await tester.tap('btnSign');
  await tester.watch('Sign/getMoreBtn');
  await tester.untilGone('Sign');
  await tester.tap('Main/spGold');
  await tester.watch('AdGetDiamond/btn_adGet');
  await tester.untilGone('AdGetDiamond');

  await tester.tap('btnShop');
  await tester.tap('Shop/btnBuy');
  await tester.tap('Unlock/btnUse');
  await tester.until('btnRestart');
  expect(await tester.stored('mmCloth_wnt')).toMatchObject({ gold: 0, special: [1], music: false });

  await tester.restart(new Date(2030, 4, 2, 8));
  await tester.tap('btnSign');
  await tester.tap('Sign/getBtn');
  await tester.untilGone('Sign');
  expect({ gold: await tester.text('Main/spGold'), signDay: await tester.stored('sign_day') }).toEqual({
    gold: '150',
    signDay: 2,
  });
  expect(tester.errors).toEqual([]);
}, 300_000);

test('who closes the game before he has taken the diamonds of a fifth win plays that level again, for the same outfit', async () => {
  const before = { completeness: [3, 3, 3, 3], gold: 500, special: [] };
  tester = await openGame(before);
  const win = async () => {
    await startRound(tester);
    await rush(tester, wanted(5));
  };
  const expectStored = async (record: Partial<SavedRecord>) =>
    expect(await tester.stored('mmCloth_wnt')).toMatchObject(record);
  await win();
  await tester.until('Photo/btnSkip');
  await expectStored(before);
  await tester.tap('Photo/btnSkip');
  await tester.until('Result/btn_putonglingqu');
  await tester.restart();
  await atHome(tester);
  await expectStored(before);
  await win();
  await collect(tester);
  await expectStored({ completeness: [3, 3, 3, 3, 3], gold: 800, special: [1] });
}, 300_000);
