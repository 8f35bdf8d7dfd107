/*
 * Checks which reports leave the SDK, by starting it in a test page and reading what lands in
 * `requests`. Each test calls `start` first, which sets `sdk` and `toasts` anew, then makes a
 * game's calls and compares addresses and bodies. The clock is faked, so the length of a level and
 * the half minute between ad batches pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage, requests } from '../testPage';

let sdk: Awaited<ReturnType<typeof openPage>>['SdkManager'];
let toasts: string[];

/** Starts the SDK again, as a host's page and with a player who was there before or not. */
async function start(ptName: 'web' | 'websub', newPlayer = true) {
  ({ SdkManager: sdk } = await openPage());
  vi.spyOn(console, 'error').mockReturnValue();
  sdk.init();
  Object.assign(sdk, { newPlayer, adTrackLog: 1, reportFlag: 1 });
  sdk.sdk.ptName = ptName;
  toasts = [];
  sdk.sdk.showToast = (message) => toasts.push(message);
}

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

/** The last part of each address, with what was sent there. */
const sent = () => requests.map(({ url, body }) => [url.split('/').pop(), JSON.parse(`${body}`)]);
/**
 * Level records have no `action`; the empty list makes `flatMap` drop them, so only custom events
 * are left.
 */
const eventNames = () => sent().flatMap(([, { action }]) => action ?? []);

test('a level is reported with its mode, its length and its outcome', async () => {
  await start('websub');
  sdk.onGameStart('endless', 7);
  // Half a second more than 42 s shows that the length is rounded down.
  vi.advanceTimersByTime(42_500);
  sdk.onGameSuccess();
  const common = { gameVersion: 1, dataVersion: 1, level: 7, model: '模式endless', bundleId: 0, bundleName: '' };
  expect(sent()).toEqual([
    ['levelRecordPro', { ...common, type: 0, eventCode: '900', time: 0 }],
    ['levelRecordPro', { ...common, type: 1, eventCode: '901', time: 42 }],
    ['customEvents', { action: 'level7_win', gameVersion: 1, type: '' }],
  ]);
  expect(requests[0].url).toBe('/server/events/app/events/levelRecordPro');
});

// The level '3' is text, so both calls end in a toast before a level record is made, but
// `onGameFail` still sends its custom event. On the page 'web' the loss appears twice: once from
// `reportLevelEvent` and once from `onGameFail`.
test.each([
  ['a player who was there before', 'websub', false, 3, ['level3_fail'], []],
  [
    'a level that is not a number',
    'websub',
    true,
    '3',
    ['level3_fail'],
    ['游戏开始统计参数错误', '游戏失败统计参数错误'],
  ],
  ['a page without a host', 'web', false, 3, ['level3_in', 'level3_fail', 'level3_fail'], []],
] as const)('%s has no level records', async (_, ptName, newPlayer, level, events, messages) => {
  await start(ptName, newPlayer);
  sdk.onGameStart('level', level as number);
  sdk.onGameFail();
  expect(eventNames()).toEqual(events);
  expect(toasts).toEqual(messages);
});

test('ad events wait for each other, videos do not', async () => {
  await start('websub');
  const report = (count: number, type = 'banner') => {
    for (let i = 0; i < count; i += 1) sdk.adTrackPust('show', type, 'a1');
    // Taking the requests out leaves each call with just its own. A video has no `jsonData`, hence
    // the undefined length.
    return requests.splice(0).map(({ url, body }) => {
      const { jsonData } = JSON.parse(`${body}`);
      return [url.split('/').pop(), jsonData && JSON.parse(jsonData).length];
    });
  };
  expect(report(1)).toEqual([['batchAdRecord', 1]]);
  expect(report(9)).toEqual([]);
  expect(report(1, 'video')).toEqual([['adRecord', undefined]]);
  expect(report(1)).toEqual([['batchAdRecord', 10]]);
  expect(report(3)).toEqual([]);
  // The half minute only opens the gate and sends nothing itself: the three waiting events go with
  // the next one, as a batch of four.
  vi.advanceTimersByTime(30_000);
  expect(report(1)).toEqual([['batchAdRecord', 4]]);
});

// The first row shows that level 0 and a missing rank both become 1. The others each break one
// condition of `isComplete`: an unknown type, a content of 0, no source.
test.each([
  [
    { eventType: 'cost', content: { gold: 5 }, source: 'shop', action: 'skin', level: 0 },
    { level: 1, rank: 1 },
  ],
  [{ eventType: 'spend', content: { gold: 5 }, source: 'shop', action: 'skin' }, undefined],
  [{ eventType: 'cost', content: 0, source: 'shop', action: 'skin' }, undefined],
  [{ eventType: 'cost', content: { gold: 5 }, source: '', action: 'skin' }, undefined],
])('%j is reported as %j', async (option, record) => {
  await start('websub');
  sdk.assetsReport(option as Parameters<typeof sdk.assetsReport>[0]);
  expect(sent()).toEqual(record ? [['consumeOutputEvents', expect.objectContaining(record)]] : []);
});
