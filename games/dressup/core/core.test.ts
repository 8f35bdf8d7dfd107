/*
 * Checks the saved record, gold, locks, toasts, screens and helper functions against a running
 * game. One hall is opened for the whole run, and storage and the manager's record are emptied
 * before each test. Time passes through `runMs` and `runFrames`, so animations can be examined at
 * chosen moments. Nodes that a test adds to the shared stage are destroyed at its end, as they
 * would otherwise remain for the next.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, clock, Label, stage, storage } from '#engine';
import { openHall, runFrames, runMs, type TestHall } from '#testing';
import { gSdk } from '../ads/gSdk';
import { AboutMove } from '../commonUI/prefab/AboutMove';
import { display } from './display';
import { EventManager } from './eventManager';
import { GameConfig } from './gameConfig';
import { GameManager } from './gameManager';
import { Helper } from './helper';
import { loadRecord } from './savedRecord';
import { screens } from './screens';
import { TipManager } from './tipManager';
import { UIManager } from './uiManager';
import { Utils } from './utils';
import { large_number, UtilTool } from './utilTool';

let hall: TestHall;

beforeAll(async () => {
  hall = await openHall('dressup');
  GameConfig.init();
  gSdk.init();
});

beforeEach(() => {
  storage.clear();
  // The manager is shared and holds its record in memory, so clearing storage alone would let one
  // test's record reach the next.
  Object.assign(GameManager.getIns(), { record: undefined });
});

/**
 * The lists expected when nothing usable is stored; each case overrides the ones it sets.
 */
const LISTS = {
  completeness: [],
  special: [],
  color: [1, 2, 3],
  pattern: [1, 2, 3],
  jewelry: [1, 2, 3],
  giftReceive: [],
};

test.each([
  [
    'keeps what is there and fills in missing lists',
    { gold: 50, completeness: [3, 2] },
    { completeness: [3, 2] },
    50,
    false,
  ],
  ['keeps an empty list', { color: [], music: true }, { color: [] }, 0, true],
  [
    'takes defaults for values of another kind',
    { gold: 'x', color: 7, pattern: [4, null, 'x'] },
    { pattern: [4] },
    0,
    false,
  ],
])('a stored record %s', (_, stored, lists, gold, music) => {
  storage.setJSON('mmCloth_wnt', stored);
  const record = loadRecord();
  expect(record).toMatchObject({ ...LISTS, ...lists });
  // An absent `music` must load as false, although a brand-new record has it on.
  expect({ gold: record.gold || 0, music: record.music }).toEqual({ gold, music });
  // The round trip through JSON drops undefined fields, so only a field with a value would fail
  // here.
  expect(JSON.parse(JSON.stringify(record))).not.toHaveProperty('shake'); // what was absent stays so
});

// The first text doesn't parse; the other two are valid JSON but not plain objects.
test.each(['{broken', '[1]', '5'])('a text that is not a record, %s, is replaced by a new one', (text) => {
  storage.set('mmCloth_wnt', text);
  expect(loadRecord()).toMatchObject({ music: true, gold: 0, ...LISTS });
});

test('a new record is stored whole, in its order', () => {
  GameManager.getIns().setStorage();
  const fields = Object.keys(JSON.parse(storage.get('mmCloth_wnt') ?? ''));
  expect({ count: fields.length, first: fields[0], fourth: fields[3], last: fields[18] }).toEqual({
    count: 19,
    first: 'music',
    fourth: 'gold',
    last: 'showqqenergyTime',
  });
});

// `realLevel` stops at the first gap, so [3, 2, null, 1] gives 2. `level` starts again after 60,
// so 125 gives 125 - 2 x 60 = 5.
test.each([
  [[], 0, 0],
  [[3, 2, null, 1], 2, 2],
  [Array(60).fill(1), 60, 0],
  [Array(125).fill(3), 125, 5],
])('the next level after %j', (completeness, realLevel, level) => {
  const manager = GameManager.getIns();
  manager.gameInfo.completeness = completeness;
  // The literal is evaluated in order, so `getLevel` has run before the two fields are read.
  expect({ found: manager.getLevel(), realLevel: manager.realLevel, level: manager.level }).toEqual({
    found: level,
    realLevel,
    level,
  });
});

test('gold is stored at once and shown when ten coins have landed; a broken balance counts as none', () => {
  const parent = stage.add(new Box());
  const shown = vi.fn();
  const done = vi.fn();
  EventManager.getIns().on(EventManager.EVENT_UPDATE_GOLD, shown, shown);
  Helper.getIns().updateGold(Number.NaN, { x: 0, y: 0 }, parent);
  Helper.getIns().updateGold(300, { x: 0, y: 0 }, parent, done);
  // Both calls send ten coins, hence 20, and the NaN of the first must not spoil the 300 of the
  // second.
  expect({ gold: loadRecord().gold, coins: parent.children.length, refreshes: shown.mock.calls.length }).toEqual({
    gold: 300,
    coins: 20,
    refreshes: 0,
  });
  // The last coin starts after 9 x 50 = 450 ms and flies for 500, so it lands at 950: 900 is just
  // before that and 980 just after.
  runMs(900);
  expect(done).not.toHaveBeenCalled();
  runMs(80);
  expect({ coins: parent.children.length, refreshes: shown.mock.calls.length, calls: done.mock.calls.length }).toEqual({
    coins: 0,
    refreshes: 2,
    calls: 1,
  });
  // The spy was registered with itself as the caller, which is the key that removes it from the
  // shared manager.
  EventManager.getIns().offAll(shown);
  parent.destroy();
});

test('one unlock ends any number of locks', () => {
  const lock = () => stage.find('lockSprite');
  Helper.getIns().lockScreen();
  Helper.getIns().lockScreen();
  // The lock has to be the last child, since that one is drawn on top and gets touches first.
  expect(lock()).toBe(stage.children[stage.children.length - 1]);
  Helper.getIns().unLockScreen();
  expect(lock()).toBeNull();
});

test('a toast rises for a second, and the next one reuses its label in the plain style', () => {
  const parent = stage.add(new Box().set({ width: 720, height: 1280 }));
  TipManager.Ins.showMsgTip('一', parent, 10, 500, { fontSize: 50 });
  const label = parent.getChild('tiptxt', Label);
  runMs(500);
  // Halfway through, the label has risen 50 units from 500; a precision of -1 allows a difference
  // of just under 5.
  expect(label.y).toBeCloseTo(450, -1);
  runMs(520);
  TipManager.Ins.showMsgTip('二', parent);
  expect(parent.getChild('tiptxt', Label)).toBe(label);
  // Without a position or style the label goes to the middle of the 720 x 1280 parent, and the
  // earlier size of 50 must not linger.
  expect(label).toMatchObject({ text: '二', x: 360, y: 640, size: 30 });
  parent.destroy();
});

test('the hint hand sweeps between 0 and 336', () => {
  const hand = stage.add(new Box());
  hand.addScript(AboutMove);
  // The sweep starts at 168 and moves 4 units a frame: (336 - 168) / 4 = 42 frames to the right
  // end, then 332 / 4 = 83 from the first step back to 0.
  runFrames(42);
  expect(hand.x).toBe(336);
  runFrames(1);
  expect(hand.x).toBe(332);
  runFrames(83);
  expect(hand.x).toBe(0);
  hand.destroy();
});

test('a screen opens once for two taps, closes once, and dialogs close each other', async () => {
  vi.stubGlobal('innerWidth', 360);
  vi.stubGlobal('innerHeight', 640);
  const open = () => [...stage.children].map(({ name }) => name).filter((name) => /^(Setting|Sign|Unlock)$/.test(name));
  screens.open(UIManager.SETTING);
  // The second call comes before the first screen has appeared, as opening is asynchronous.
  screens.open(UIManager.SETTING);
  await vi.waitFor(() => expect(open()).toEqual(['Setting']));
  screens.open(UIManager.SIGN);
  await vi.waitFor(() => expect(open()).toEqual(['Setting', 'Sign']));
  await hall.playAds();
  runMs(400);
  // The older dialog stays beside the new one at first, and is gone only after the ads and the
  // closing time.
  expect(open()).toEqual(['Sign']);
  screens.close(UIManager.SIGN);
  screens.close(UIManager.SIGN);
  runMs(400);
  expect(open()).toEqual([]);
  clock.stopAll(stage);
});

// 1170 x 2532 is the limit itself and counts as tall; 1080 / 1920 = 0.5625 lies well above its
// 0.462.
test.each([
  [1170, 2532, true],
  [1080, 2400, true],
  [1080, 1920, false],
])('a phone of %i x %i is tall: %s', (innerWidth, innerHeight, isLarge) => {
  vi.stubGlobal('innerWidth', innerWidth);
  vi.stubGlobal('innerHeight', innerHeight);
  expect(display.largeScreen()).toBe(isLarge);
});

// Midnights count, not hours: two minutes across midnight make 1, and nearly a whole day within
// one date makes 0. Texts without a zone are read as local time.
test.each([
  ['2030-05-01T00:00:01', '2030-05-01T23:59:59', 0],
  ['2030-05-01T23:59', '2030-05-02T00:01', 1],
  ['2029-12-31T12:00', '2030-01-01T12:00', 1],
  ['2030-05-02T12:00', '2030-05-01T12:00', -1],
])('the calendar days from %s to %s', (from, to, days) => {
  expect(UtilTool.Time.dayDiff(+new Date(from), +new Date(to))).toBe(days);
});

test('the library: points on a circle, names, numbers, times, lists and large numbers', () => {
  const { x, y } = UtilTool.Math.randomCircle(10);
  expect(Math.hypot(x, y)).toBeCloseTo(10);
  expect(UtilTool.String.cutName('打扮小公主的衣橱', 10)).toBe('打扮小公主...');
  expect({ short: UtilTool.String.numInsertComma(1234), long: UtilTool.String.numInsertComma(1234567) }).toEqual({
    short: '1234',
    long: '1,234,567',
  });
  // 90065 s is 86400 + 3600 + 60 + 5, thus one day and 1:1:5; this format doesn't pad with zeros,
  // unlike the clock's.
  expect({ clock: UtilTool.Time.timeToStamp(65, false), days: UtilTool.Time.timeToStampDay(90065) }).toEqual({
    clock: '01:05',
    days: '1天 1:1:5',
  });
  const list = [1, 2, 1, 3, 2];
  // Works in place and keeps the first of each value.
  UtilTool.Array.unique(list);
  expect(list).toEqual([1, 2, 3]);
  // `JSON.parse` makes `__proto__` an ordinary own key, which a literal would not; merging must
  // not let it change the prototype.
  const copy = UtilTool.Object.merge({}, JSON.parse('{"__proto__": {"isAdmin": true}, "a": 1}'));
  expect({ a: copy.a, isAdmin: copy.isAdmin }).toEqual({ a: 1, isAdmin: undefined });
  // Groups of three digits, the lowest first: 999 999 + 1 carries twice and adds a third group,
  // and the text pads the zero groups.
  const sum = new large_number([999, 999]);
  sum.large_add(new large_number([1]));
  expect({ groups: sum.value_set, text: sum.format_string() }).toEqual({ groups: [0, 0, 1], text: '1 000 000' });
});

test('pictures are compared by their bright pixels', () => {
  // Builds 4 x 4 pixels as one flat list of RGBA bytes, white or opaque black.
  const picture = (bright: (i: number) => boolean) =>
    Array.from({ length: 16 }, (_, i) => (bright(i) ? [255, 255, 255, 255] : [0, 0, 0, 255])).flat();
  const left = picture((i) => i < 8);
  const right = picture((i) => i >= 8);
  // The two pictures share no bright pixel, hence 0.
  expect({ same: Utils.pixelsContrast(left, left, 4, 4), opposite: Utils.pixelsContrast(left, right, 4, 4) }).toEqual({
    same: 100,
    opposite: 0,
  });
});
