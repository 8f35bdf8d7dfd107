/*
 * Checks the ad switches, the daily gates, the loading of list and record, and the revival limits
 * without a network or a real host. The setup before each test empties `storage`, fixes the date
 * and replaces `XMLHttpRequest`; `on` then picks the host and hands over a record. `ADConfig` is
 * one shared object that isn't reset, so the tests that use it first set the fields they depend
 * on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { storage } from '#engine';
import { GameManager } from '../core/gameManager';
import { ADConfig } from './adConfig';
import { DataModule } from './dataModule';
import { gSdk, SdkPlat } from './gSdk';
import { MathUtils } from './mathUtils';
import type { AdControlRecord } from './ykSdk/types';

const { TT, WX, QQ, VV, OP, None } = SdkPlat;

/**
 * Replies for the coming requests, in order; "lost" stands for a network error. A test that sends
 * requests has to fill the queue first, as the setup doesn't.
 */
let answers: ('lost' | object)[];
let requests: string[];

beforeEach(() => {
  // Only `Date` is fake, so timers and `vi.waitFor` run in real time. The hour is local, like the
  // one that the gates check.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 4, 1, 12) });
  vi.spyOn(console, 'log').mockReturnValue();
  storage.clear();
  Object.assign(GameManager.getIns(), { record: undefined });
  // The instance outlives a test; without it the next `DataModule.Ins` builds one with an empty
  // list and record.
  Object.assign(DataModule, { _instance: null });
  requests = [];
  vi.stubGlobal(
    'XMLHttpRequest',
    class {
      status = 200;
      response = '';
      onload = () => {};
      onerror = () => {};
      setRequestHeader = () => {};
      abort = () => {};
      open = (_method: string, url: string) => requests.push(url.replace(/.*\/api\//, ''));
      send = () => {
        // An empty queue also means "lost", so requests beyond the planned replies fail.
        const answer = answers.shift() ?? 'lost';
        this.response = JSON.stringify(answer);
        // Answers after `send` has returned, as a browser does, and looks up the handler only
        // then.
        queueMicrotask(() => (answer === 'lost' ? this.onerror() : this.onload()));
      };
    },
  );
});

afterEach(() => void vi.useRealTimers());

/** The game on a host, with a record of switches and version "1.0". */
function on(host: SdkPlat, config: AdControlRecord = {}): DataModule {
  gSdk.init();
  gSdk._ptype = host;
  // Kept by reference, so a test can change its record later and the module sees it.
  DataModule.Ins._serConfig = config;
  return DataModule.Ins;
}

// A missing version is read as "0.0", which differs from "1.0", so QQ shows the ads. vivo works
// the other way round and needs the same version.
test.each<[SdkPlat, string | undefined, boolean]>([
  [WX, '1.4', true],
  [WX, '1.0', false],
  [QQ, undefined, true],
  [VV, '1.4', false],
  [VV, '1.0', true],
  [None, '1.4', false],
])('host %i shows its extra ads when the record names version %s: %s', (host, yk_version, isShown) => {
  const all = { yk_version, yk_switch: '1', yk_tool_video: true, yk_native_delay: 1, yk_click_award_num: 1 };
  const module = on(host, all);
  expect([module.yk_tool_video(), module.yk_native_delay(), module.yk_click_award_num()]).toEqual(
    Array(3).fill(isShown),
  );
  expect(on(host, { ...all, yk_switch: 0 }).yk_tool_video()).toBe(false);
});

test('jumps and late banners are for some hosts only', () => {
  const config = { yk_switch: 1, yk_jump_switch: 1, yk_full_screen_jump: 1, yk_banner_vertical_enable: 1 };
  const answersOn = (host: SdkPlat) => {
    const module = on(host, config);
    return [module.isElectOn(), module.isBannerMistake(), module.isCanFullJump()];
  };
  // QQ has no full jump because it reads `full_screen_jump`, a key that this record lacks. On OP
  // `bannerControl` gives 0, and TT isn't among the hosts of `isElectOn`.
  expect([WX, QQ, OP, TT].map(answersOn)).toEqual([
    [true, true, true],
    [true, true, false],
    [true, false, false],
    [false, false, false],
  ]);
});

test.each([
  ['energyCanShow', 'yk_energy_layer', 'yk_energy_click_num'],
  ['boxCanShow', 'yk_over_chest_layer', 'yk_ready_click_num'],
] as const)('%s: so often a day, within its hours, and each question counts', (gate, layer, limit) => {
  const config: AdControlRecord = { yk_switch: 1, [layer]: 1, [limit]: 3 };
  const module = on(QQ, config);
  const ask = () => module[gate]();
  // The earlier checks number 0, 1 and 2, then 3, which is no longer below the limit.
  expect([ask(), ask(), ask(), ask()]).toEqual([true, true, true, false]);
  vi.setSystemTime(new Date(2030, 4, 2, 23));
  config.yk_award_box_time = '8-22';
  // Refused by the hours, yet counted, so only two of the new day's three checks are left below.
  expect(ask()).toBe(false);
  config.yk_award_box_time = '8-23';
  expect([ask(), ask(), ask()]).toEqual([true, true, false]);
  // The day's limit is used up, but Toutiao asks neither the count nor the hours.
  expect(on(TT, config)[gate]()).toBe(true);
});

test('the export list is repeated up to thirty rows, and a longer one stays whole', () => {
  const module = on(OP);
  const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ id }));
  expect(module.getGameList()).toEqual([]);
  module._jumpGameList = { defaultData: rows(7) };
  // Four rounds of 7 make 28 rows, and the first two ids fill the list up to 30.
  expect(module.getGameList().map(({ id }) => id)).toEqual([...[...rows(28)].map(({ id }) => id % 7), 0, 1]);
  expect(module.getGameList(false)).toHaveLength(7);
  module._jumpGameList = { defaultData: rows(40) };
  expect(module.getGameList()).toHaveLength(40);
});

// Replies without data leave the earlier list and record in place but still end the load. The
// retries for the list don't use up those for the record, because the error count is reset in
// between: the last case makes 4 + 4 requests.
test.each<[string, ('lost' | object)[], string[], object, object]>([
  [
    'both arrive',
    [{ data: { defaultData: [{ id: 1 }] } }, { data: { yk_switch: 1 } }],
    ['export/list', 'cfg/getcfg'],
    { defaultData: [{ id: 1 }] },
    { yk_switch: 1 },
  ],
  ['replies have no data', [{ code: 200 }, { code: 200, data: null }], ['export/list', 'cfg/getcfg'], [], { old: 1 }],
  [
    'the first arrives at the fourth try, the second never',
    ['lost', 'lost', 'lost', { data: { defaultData: [] } }],
    [...Array(4).fill('export/list'), ...Array(4).fill('cfg/getcfg')],
    { defaultData: [] },
    { old: 1 },
  ],
])('the list and the record are loaded: %s', async (_, replies, asked, list, config) => {
  answers = replies;
  const module = on(OP, { old: 1 });
  const done = vi.fn();
  module.load(done);
  await vi.waitFor(() => expect(done).toHaveBeenCalled());
  expect({ requests, games: module._jumpGameList, record: module._serConfig, isLoaded: module.isLoaded }).toEqual({
    requests: asked,
    games: list,
    record: config,
    isLoaded: true,
  });
  expect(done).toHaveBeenCalledTimes(1);
});

test.each<[string, object, string, object]>([
  ['a desktop ignores the system filter', { yk_banner_system: 'android' }, 'Linux', { yk_switch: true }],
  ['Android can be left out', { yk_banner_system: 'android' }, 'Android Mobile', { yk_switch: false }],
  ['so can iPhones', { yk_banner_system: 'Android|iOS' }, 'iPhone Mobile', { yk_switch: false }],
  ['the version under review shows nothing', { yk_version: '1.0' }, 'Linux', { yk_switch: false }],
  ['a missing version', { yk_version: '' }, 'Linux', { yk_version: '0.0', yk_switch: true }],
  ['the text 0 is a time', { yk_banner_move_time: '0' }, 'Linux', { yk_banner_move_time: 0 }],
  ['the number 0 is none', { yk_banner_move_time: 0 }, 'Linux', { yk_banner_move_time: 1000 }],
  ['letters are not a number', { yk_banner_show_number: 'many' }, 'Linux', { yk_banner_show_number: 2 }],
])('the typed switches: %s', (_, record, userAgent, expected) => {
  vi.stubGlobal('navigator', { userAgent });
  // The row's own values come last and replace the defaults, under which the game's "1.0" counts
  // as published.
  ADConfig.initAdSetting('1.0', { yk_switch: '1', yk_version: '1.4', ...record });
  expect(ADConfig).toMatchObject(expected);
});

test('players from a link see promoted games only when the record allows it', () => {
  const jump = (isFromLink: boolean, shield: number) => {
    vi.stubGlobal('yk', { sdk: { isFromLink: () => isFromLink } });
    ADConfig.initAdSetting('1.0', { yk_jump_switch: 1, yk_shield_gdt_export: shield });
    return ADConfig.yk_jump_switch;
  };
  expect({ plain: jump(false, 0), linked: jump(true, 0), linkedAndShielded: jump(true, 1) }).toEqual({
    plain: true,
    linked: false,
    linkedAndShielded: true,
  });
  vi.stubGlobal('yk', undefined);
});

test('a kind of revival is used up for the day', () => {
  // Asks first and counts afterwards, even after a refusal; the first day therefore stores 3,
  // which the next day ignores.
  const use = () => {
    const isLeft = ADConfig.enableVideoRevive();
    ADConfig.updateVideoRevive();
    return isLeft;
  };
  ADConfig.yk_revive_video_num = '2';
  expect([use(), use(), use()]).toEqual([true, true, false]);
  vi.setSystemTime(new Date(2030, 4, 2));
  expect([use(), use(), use()]).toEqual([true, true, false]);
  vi.setSystemTime(new Date(2030, 4, 3));
  ADConfig.yk_revive_video_num = undefined;
  expect([use(), use()]).toEqual([true, false]);
  ADConfig.yk_revive_video_num = -1;
  // Two uses are already stored for this day, and -1 still lets another pass.
  expect(use()).toBe(true);
  ADConfig.yk_revive_video_num = '0';
  expect(use()).toBe(false);
});

test('numbers and versions', () => {
  const numbers = ['12', 1.5, '-0', '-0.5', '1.', 'a', null, true].filter(MathUtils.IsNumber);
  expect(numbers).toEqual(['12', 1.5, '-0.5']);
  expect(MathUtils.compareVersion('1.2', '1.2.0')).toBe(0);
  // The parts are compared as numbers, 10 above 9; as text, "1.10" would sort before "1.9".
  expect(MathUtils.compareVersion('1.10', '1.9')).toBe(1);
});
