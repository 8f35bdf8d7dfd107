import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Box, createLayout, fingers, type List, loadLayout, Touch } from '#engine';
import { runFrames, runMsWithTimers, tap } from '#testing';
import { stage } from '../../core/stage';
import { UIManager } from '../../core/uiManager';
import { type GameCellLayout, layouts, type MoreGameLayout } from '../../layouts';
import { act, open, useScreens } from '../../scene/testScreens';
import { ADConfig } from '../adConfig';
import { ElectItem } from '../commonUI/prefab/ElectItem';
import { DataModule } from '../dataModule';
import { gSdk, SdkPlat } from '../gSdk';
import { onHost } from '../testHost';
import type { AdRow } from '../ykSdk/types';
import { AdList } from './AdList';

useScreens();

const rows = (count: number): AdRow[] =>
  Array.from({ length: count }, (_, i) => ({ app_title: `game ${i}`, app_icon: 'main/home-12.png', appid: `wx-${i}` }));

const jumps: AdRow[] = [];
/** Whether the next jump succeeds. */
let isOpened = true;

beforeEach(() => {
  jumps.length = 0;
  isOpened = true;
  const navigate2Mini = (row: AdRow, _id: unknown, ...[success, fail, complete]: (() => void)[]) => {
    jumps.push(row);
    if (isOpened) success();
    else fail();
    complete();
  };
  vi.stubGlobal('yk', {
    sdk: { loadAd: (show: (lists: object) => void) => show({ endPage: rows(12) }), navigate2Mini },
  });
});
afterEach(() => {
  vi.stubGlobal('yk', undefined);
  gSdk.init();
});

/** A list of 300 x 484 that shows two rows of cells. */
async function openList(): Promise<[List<GameCellLayout>, AdList]> {
  await loadLayout(layouts.GameCell);
  const box = createLayout<Box & { list: List<GameCellLayout> }>({
    children: [{ type: 'List', name: 'list', cell: 'ui/GameCell.json', gapY: 16, width: 180, height: 484 }],
  });
  stage.add(box);
  return [box.list, box.list.addScript(AdList)];
}

test.each([
  ['repeated', 20],
  ['dropped', 9],
  ['left as they are', undefined],
])('the rows of a list are %s at random until it has its size', async (_, size) => {
  const [list, script] = await openList();
  script.requestAdData('endPage', false, AdList.SCROLL_NONE, null, size);
  const titles = (list.array as AdRow[]).map(({ app_title }) => app_title);
  expect({ count: titles.length, different: new Set(titles).size }).toEqual({
    count: size ?? 12,
    different: Math.min(12, size ?? 12),
  });
  expect(script.hotIds.length).toBeGreaterThanOrEqual(3);
});

test('a list moves by itself, rests under a finger, and goes on five seconds after it', async () => {
  const [list, script] = await openList();
  script.requestAdData('endPage', true, AdList.SCROLL_VERTICAL);
  runFrames(60);
  expect(list.position).toBeGreaterThan(50);
  tap(list);
  runFrames(60);
  const resting = list.position;
  await runMsWithTimers(3500);
  expect(list.position).toBe(resting);
  await runMsWithTimers(2000);
  expect(list.position).not.toBe(resting);
});

test('a list rests for as long as a finger lies on it, each time', async () => {
  const [list, script] = await openList();
  script.requestAdData('endPage', true, AdList.SCROLL_VERTICAL);
  for (const _ of ['first', 'second']) {
    runFrames(60);
    list.emit('down', new Touch(1));
    const resting = list.position;
    await runMsWithTimers(5500);
    expect(list.position).toBe(resting);
    list.emit('up', new Touch(1));
    await runMsWithTimers(5500);
    expect(list.position).not.toBe(resting);
  }
});

test('the pendulum pauses after each row', async () => {
  const [list, script] = await openList();
  script.requestAdData('endPage', true, AdList.SCROLL_VERTICAL, null, null, false, true);
  expect(script.unitValue).toBe(242);
  const seen = new Map<number, number>();
  for (let frame = 0; frame < 900; frame += 1) {
    runFrames(1);
    seen.set(list.position, (seen.get(list.position) ?? 0) + 1);
  }
  const pauses = [...seen].filter(([, frames]) => frames > 50).map(([position]) => position);
  expect(pauses.length).toBeGreaterThanOrEqual(2);
  expect(pauses.every((position) => Math.abs((position % 242) - 121) > 115)).toBe(true);
});

test.each([
  ['opens', true, ['NAVIGATE_SUCCESS', 'NAVIGATE_COMPLETED']],
  ['fails', false, ['NAVIGATE_FAILED', 'NAVIGATE_COMPLETED']],
])('a tapped game %s, once', async (_, opens, told) => {
  isOpened = opens;
  const heard: string[] = [];
  for (const event of ['SUCCESS', 'FAILED', 'COMPLETED'] as const)
    stage.on(`NAVIGATE_${event}`, heard, () => heard.push(`NAVIGATE_${event}`));
  const [list, script] = await openList();
  script.requestAdData('endPage');
  tap(list.cellAt(1));
  list.emit('up', new Touch(1));
  expect({ titles: jumps.map(({ app_title }) => app_title), heard }).toEqual({ titles: ['game 1'], heard: told });
  stage.offAll(heard);
});

test('a press that ends outside the list opens its game only with the next release on the list', async () => {
  const [list, script] = await openList();
  script.requestAdData('endPage', false, AdList.SCROLL_VERTICAL);
  fingers.press(1, 90, 100);
  for (const y of [200, 300, 700]) fingers.move(1, 90, y); // dragged, so the list keeps the finger
  fingers.lift(1, 90, 700);
  expect(jumps).toEqual([]);
  list.emit('up', new Touch(1));
  expect(jumps.map(({ app_title }) => app_title)).toEqual(['game 0']);
});

test('without the publisher’s SDK a whole screen of games is empty, and its button leads on', async () => {
  vi.stubGlobal('yk', undefined);
  const closed = vi.fn();
  stage.once('FULL_SCREEN_AD_CLOSE', null, closed);
  const screen = await open(UIManager.SCREENAD);
  await act(screen, 'continueBtn');
  expect({ isScreenGone: screen.destroyed, closings: closed.mock.calls.length }).toEqual({
    isScreenGone: true,
    closings: 1,
  });
});

test('where the banner may come late, the first tap only brings it', async () => {
  Object.assign(ADConfig, { yk_switch: true, yk_banner_vertical_enable: true });
  const screen = await open(UIManager.FULLAD1);
  await act(screen, 'continueBtn');
  expect(screen.destroyed).toBe(false);
  await act(screen, 'continueBtn');
  expect(screen.destroyed).toBe(true);
  Object.assign(ADConfig, { yk_switch: false, yk_banner_vertical_enable: false });
});

test('the dialog of the export list opens a game through the adapter', async () => {
  const adapter = onHost(SdkPlat.QQ);
  const navigate = vi.spyOn(adapter, 'navigateToMiniProgram');
  DataModule.Ins._jumpGameList = { defaultData: [{ id: 5, link_name: 'linked', app_title: 'other' }] };
  const screen = await open<MoreGameLayout>(UIManager.MOREGAME);
  tap(screen.list.cellAt(1));
  expect(navigate.mock.calls[0][0]).toMatchObject({ id: 5 });
  DataModule.Ins._jumpGameList = {};
});

test.each([
  ['wx', SdkPlat.WX, 0, 0, 12],
  ['the first three', SdkPlat.TT, 1, 0, 3],
  ['from the middle', SdkPlat.TT, 0, 1, 7],
  ['never without a host', SdkPlat.None, 0, 0, undefined],
])('the rocking icon shows one game after the other: %s', async (_, host, itemType, looptype, count) => {
  onHost(host);
  Object.assign(ADConfig, { yk_jump_switch: true });
  DataModule.Ins._jumpGameList = { defaultData: rows(7) };
  await loadLayout(layouts.ElectItem);
  const item = stage.add(createLayout(layouts.ElectItem));
  const script = item.getScript(ElectItem) as ElectItem;
  Object.assign(script, { itemType, looptype });
  await runMsWithTimers(1500);
  expect({ isShown: item.visible, games: script.elect_list?.length }).toEqual({
    isShown: count !== undefined,
    games: count,
  });
  if (!count) return;
  const first = script.getData()?.app_title;
  expect(first).toBe(`game ${looptype ? 3 : 0}`);
  await runMsWithTimers(5000);
  expect(script.getData()?.app_title).not.toBe(first);
  item.destroy();
});
