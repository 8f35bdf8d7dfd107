import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage } from '../testPage';
import type { SdkConfig as Config } from './config';
import type { SdkUser as User } from './user';

let sdk: Awaited<ReturnType<typeof openPage>>['SdkManager'];
let SdkConfig: typeof Config;
let SdkUser: typeof User;

const NOON = new Date(2026, 0, 15, 12).getTime();
const HOUR_MS = 3_600_000;

beforeEach(async () => {
  vi.useFakeTimers({ now: NOON });
  ({ SdkManager: sdk } = await openPage());
  ({ SdkConfig } = await import('./config'));
  ({ SdkUser } = await import('./user'));
  vi.spyOn(console, 'error').mockReturnValue();
  sdk.init();
});
afterEach(() => vi.useRealTimers());

test.each([
  ['the usual turns', {}, [true, true, true, true]],
  ['every third from the second on', { resultIndex: 2, resultRate: 3 }, [false, true, false, false, true]],
  ['only the third', { resultIndex: '3', resultRate: '0' }, [false, false, true, false, false, false]],
])('results with short intervals come by turns: %s', (_, query, shown) => {
  SdkConfig.setQueryData(query);
  expect(shown.map(() => !SdkConfig.isSpotInterval(3))).toEqual(shown);
});

test('long intervals count seconds, first from the start and then from the last interstitial', () => {
  SdkConfig.spotInterval = 20;
  const isShownAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    return !SdkConfig.isSpotInterval(2);
  };
  expect([isShownAfter(15), isShownAfter(10)]).toEqual([false, true]);
  sdk.lastSpotTime = sdk.time;
  expect([isShownAfter(10), isShownAfter(10)]).toEqual([false, true]);
});

test.each([
  ['a normal player by day', 12, false, ['a'], 30],
  ['a normal player by night', 2, false, ['a'], 30],
  ['a promoted player by day', 12, true, ['b'], 60],
  ['a promoted player by night', 2, true, ['c', 'd'], 90],
])('%s gets the pace of his class', (_, hour, isPromoted, spots, autoShowTime) => {
  vi.setSystemTime(new Date(2026, 0, 15, hour));
  if (isPromoted) SdkUser.setPromote();
  const opSpotNight = { spots: 'c,d', autoShowTime: '90' };
  sdk.setOnlineDataGameConfig({
    spots: 'a',
    opSpotNew: { autoShowTime: 30 },
    PromoteUserParam: { spots: 'b', opSpotNew: { autoShowTime: 60 }, opSpotNight },
  });
  SdkConfig.applySpotConfig();
  expect({ spots: sdk.spots, autoShowTime: sdk.opSpotNew.autoShowTime }).toEqual({ spots, autoShowTime });
});

test('a launch query that says so holds for later launches, and the class of the player with it', () => {
  SdkConfig.setQueryData({ local: 1, spots: 'v', gameCustom: ' {"gift":3} ', tag: '3' });
  SdkConfig.setQueryData({ time: '1,2,3', spots: undefined, gameCustom: '{gift' });
  expect(SdkConfig.getLocalQueryData()).toMatchObject({ local: 1, spots: 'v' });
  expect(SdkConfig.getSpotConfig(2)).toMatchObject({ spots: 'v' });
  expect({ queryGameCustom: SdkConfig.getQueryGameCustom(), userTag: sdk.getUserTag() }).toEqual({
    queryGameCustom: '{gift',
    userTag: '',
  });
  vi.setSystemTime(NOON + 20 * HOUR_MS);
  expect(SdkUser.checkUserType()).toBe(false);
});

test('a pace that the server sends as a text counts as missing, and a launch query still sets its own', () => {
  sdk.setOnlineDataGameConfig({ PromoteUserParam: { spots: 'b', opSpotNew: '{}', opSpotNight: 'none' } });
  SdkConfig.setQueryData({ autoShowTime: 7, nightSpots: 'v' });
  SdkUser.setPromote();
  SdkConfig.applySpotConfig();
  expect({ spots: sdk.spots, opSpotNew: sdk.opSpotNew, opSpotNight: SdkConfig.opSpotNight }).toEqual({
    spots: ['b'],
    opSpotNew: { autoShowTime: 7 },
    opSpotNight: { spots: 'v' },
  });
});

test.each([
  ['after half a day', () => vi.setSystemTime(NOON + 12 * HOUR_MS), 0],
  ['a moment later', () => vi.setSystemTime(NOON + 12 * HOUR_MS + 1), 1],
  ['after the third video', () => [1, 2, 3].forEach(SdkUser.addVideoCount), 1],
])('%s, a new player is of class %s', (_, pass, type) => {
  SdkConfig.remainCheckParam = { video: 3 };
  pass();
  SdkUser.checkUserType();
  expect(SdkUser.getUserType()).toBe(type);
});

test('a promoted player who stays is still promoted; a reset one starts anew', () => {
  vi.setSystemTime(NOON + 13 * HOUR_MS);
  SdkUser.setPromote();
  SdkUser.checkUserType();
  expect({
    userType: SdkUser.getUserType(),
    isPromoteUser: SdkUser.isPromoteUser(),
    isRemainUser: SdkUser.isRemainUser(),
  }).toEqual({ userType: 3, isPromoteUser: true, isRemainUser: true });
  SdkUser.resetUser();
  expect({ hasChanged: SdkUser.checkUserType(), isNormalUser: SdkUser.isNormalUser() }).toEqual({
    hasChanged: false,
    isNormalUser: true,
  });
});
