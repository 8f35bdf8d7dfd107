import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { click } from '#testing';
import { PlatformFlags } from '../../core/definitions';
import { partOf } from '../../testPage';
import { openViews } from '../testViews';
import type { SdkDebugDev } from './SdkDebugDev';

let page: Awaited<ReturnType<typeof openViews>>;
let menu: Box;
let fingers: typeof import('#engine').fingers;

beforeEach(async () => {
  vi.useFakeTimers();
  page = await openViews({ isLog: 1 });
  ({ fingers } = await import('#engine'));
  menu = (page.SdkManager._sdkDebugDev as SdkDebugDev).owner as Box;
});
afterEach(() => vi.useRealTimers());

/** Taps on the corner, `pause` seconds apart. */
async function tapCorner(times: number, pause = 0.2): Promise<void> {
  for (let tap = 0; tap < times; tap += 1) {
    await page.runMs(pause * 1000);
    fingers.press(1, 50, 50);
    fingers.lift(1, 53, 50);
  }
}

const seen = () => ['btn/set', 'menu'].filter((name) => partOf(menu, name).visible);
const item = (list: number, name: string) => menu.find(`menu/panel/content/scroll${list}/box/content/${name}`) as Box;

test('five quick taps arm the menu, the sixth opens it, and the game gets the touches that it doesn’t need', async () => {
  const heard = vi.fn();
  page.stage.on('click', null, heard);
  await tapCorner(1, 2);
  await tapCorner(3);
  await tapCorner(1, 2);
  expect(seen()).toEqual([]);
  await tapCorner(4);
  expect({ seen: seen(), heardCalls: heard.mock.calls.length }).toEqual({ seen: ['btn/set'], heardCalls: 9 });
  await tapCorner(1);
  expect(seen()).toEqual(['menu']);
  heard.mockReset();
  fingers.press(1, 700, 1200);
  fingers.lift(1, 700, 1200);
  expect(heard).not.toHaveBeenCalled();
  click(menu, 'menu/hide');
  await tapCorner(1);
  click(menu, 'menu/close');
  await tapCorner(1);
  expect(seen()).toEqual([]);
});

test('the real-name form keeps touches from the game, but a tester gets past it', async () => {
  const { createWidget } = await import('../../core/widgets');
  const form = page.SdkManager.sdkRoot.add((await createWidget('sdkPref/privacy/verifiedPre.json')) as Box);
  const heard = vi.fn();
  page.stage.on('down', null, heard);
  await tapCorner(6);
  expect({ seen: seen(), heardCalls: heard.mock.calls.length }).toEqual({ seen: ['menu'], heardCalls: 0 });
  click(item(0, 'noVerify'));
  expect(form.destroyed).toBe(true);
});

test('players who find the corner find nothing, and the button can be moved', async () => {
  fingers.press(1, 50, 50);
  fingers.move(1, 300, 400);
  fingers.lift(1, 300, 400);
  expect({ x: partOf(menu, 'btn').x, y: partOf(menu, 'btn').y }).toEqual({ x: 300, y: 400 });
  page.SdkManager.isLog = 0;
  fingers.press(1, 300, 400);
  fingers.lift(1, 300, 400);
  expect(partOf(menu, 'btn').visible).toBe(false);
});

test('stored switches hold at the next start, and then nothing else is stored', async () => {
  const { SdkManager } = page;
  for (const name of ['saveConfig', 'fackAd']) click(item(0, name));
  Object.assign(SdkManager, { isFakeAd: false, _isShenhe: true });
  await SdkManager.initSdkDebug();
  menu = (SdkManager._sdkDebugDev as SdkDebugDev).owner as Box;
  expect({ isFakeAd: SdkManager.isFakeAd, isShenhe: SdkManager._isShenhe, seen: seen() }).toEqual({
    isFakeAd: true,
    isShenhe: false,
    seen: ['btn/set'],
  });
  expect(['saveConfig', 'fackAd', 'noVideo'].map((name) => partOf(item(0, name), 'check').visible)).toEqual([
    true,
    true,
    false,
  ]);

  const { PendingReward } = await import('#engine');
  new PendingReward(() => localStorage.setItem('coins', '100'));
  const quit = vi.spyOn(SdkManager, 'quitGame').mockImplementation(PendingReward.settleAll); // as when the page goes
  click(item(0, 'clear'));
  await page.runMs(100);
  const stored = ['$sdk$_def', 'coins'].map((key) => localStorage.getItem(key));
  expect({ stored, quits: quit.mock.calls.length }).toEqual({ stored: [null, null], quits: 1 });
  SdkManager.musicState = false; // something writes before the page has gone
  await page.runMs(100);
  expect(localStorage.getItem('$sdk$_def')).toBe('{"sdk_music_state":false}');
});

test('the lists hold what this host has, and more ads on demand', () => {
  const list = item(1, 'moreAd').parent as Box;
  const rows = (list.children as Box[]).filter(({ visible }) => visible).map(({ name, y }) => `${name} ${y}`);
  expect({ rows: rows.length, first: rows[0], last: rows[7], height: list.height }).toEqual({
    rows: 8,
    first: 'showBanner 0',
    last: 'moreAd 420',
    height: 460,
  });
  click(item(1, 'moreAd'));
  expect(list.height).toBe(1120);
  click(item(1, 'moreAd'));
  expect({ height: list.height, y: list.y }).toEqual({ height: 460, y: -90 });
  expect([item(0, 'versionInfo').x, item(0, 'versionInfo').y, item(0, 'clear').y]).toEqual([160, 120, 420]);
});

test('on OPPO the list has no interstitials', async () => {
  page.SdkManager._curPtId = PlatformFlags.oppo;
  await page.SdkManager.initSdkDebug();
  menu = (page.SdkManager._sdkDebugDev as SdkDebugDev).owner as Box;
  const names = ['showSpot', 'showSpot1', 'showSpot2', 'showVideoAd', 'showGameDrawer'];
  expect(names.filter((name) => item(1, name).visible)).toEqual(['showVideoAd', 'showGameDrawer']);
});

test('the log panel shows what is logged from now on, and what the SDK knows', async () => {
  const { SdkManager } = page;
  await SdkManager.initSdkDebug2();
  const panel = partOf(SdkManager.sdkRoot, 'SdkDebug');
  const content = partOf(panel, 'info/panel/content');
  const texts = () => content.children.map((line) => (line as Box & { text: string }).text);
  SdkManager.logInfo('a', { b: [1] });
  expect(texts()).toEqual(['sdk--- init sdkDebug2', 'sdk--- a {"b":[1]}']);
  for (let line = 0; line < 20; line += 1) SdkManager.logInfo(line);
  expect(content.y + content.height).toBe(380);
  const { coverStage } = await import('../cover');
  const cover = SdkManager.sdkRoot.add(new (await import('#engine')).Box());
  coverStage(cover);
  drag(100, 300, 100);
  await page.runMs(700);
  expect(content.y + content.height).toBeGreaterThan(480); // whatever lies above it
  cover.destroy();

  SdkManager.onlineData = { a: 1 } as never;
  tap(panel, 'check');
  await page.runMs(400);
  const inspector = partOf(panel, 'detail/detailTxt');
  expect(inspector.text).toMatch(/\nusertype : 0\n.*\na : 1\nextraData :{ \n}\n$/s);
  partOf(panel, 'detail').visible = false;
  inspector.y = -50; // where it was scrolled to
  tap(panel, 'check');
  await page.runMs(400);
  expect(inspector.y).toBe(-50);
  tap(panel, 'clear');
  SdkManager.logInfo('new');
  expect({ texts: texts(), heights: content.children.map((line) => (line as Box).y) }).toEqual({
    texts: ['sdk--- new'],
    heights: [10],
  });
  tap(panel, 'close');
  SdkManager.logInfo('unheard');
  expect(panel.destroyed).toBe(true);
});

function drag(x: number, from: number, by: number): void {
  fingers.press(2, x, from);
  for (let step = 1; step <= 5; step += 1) fingers.move(2, x, from + (step * by) / 5);
  fingers.lift(2, x, from + by);
}

function tap(panel: Box, name: string): void {
  const { x, y } = partOf(panel, `info/${name}`).toStage({ x: 5, y: 5 });
  fingers.press(2, x, y);
  fingers.lift(2, x, y);
}

test('records are shown as a tree', async () => {
  const { parseData } = await import('./inspector');
  const data = { a: { b: 1, c: [3, 5], d: {} }, e: 'x', f: [{ g: null }] };
  const lines = ['a : {', '    b : 1', '    c : [', '        3', '        5', '    ]', '    d : {}', '}', 'e : x'];
  expect(parseData(data).split('\n')).toEqual([...lines, 'f : [', '    0 : {', '        g : null', '    }', ']', '']);
});
