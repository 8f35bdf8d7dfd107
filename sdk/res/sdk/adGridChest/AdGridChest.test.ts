/*
 * Plays the chest dialog from opening to closing on a page with fake timers. `open` starts it with
 * nine prizes, `tap` clicks chests by index, and `endVideo` acts as the end of a watched video.
 * What the dialog hands out is collected by name in `paid`, and `closed` is called once its
 * promise settles. Both are shared, so they are emptied before each test.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { click } from '#testing';
import type { Prize } from '../../../manager/rewards';
import { partOf } from '../../../testPage';
import { openViews } from '../../testViews';

let page: Awaited<ReturnType<typeof openViews>>;
let dialog: Box;
const paid: string[] = [];
const closed = vi.fn();
let endVideo: () => void;

const defaults = {
  showGridChest: true,
  showCount: 1,
  autoCloseTime: 10,
  freeCount: 1,
  adGetCount: 3,
  showProbability: true,
  adMarkType: 1,
};

beforeAll(async () => {
  vi.useFakeTimers();
  page = await openViews();
  // The mock only keeps the callback, so a test decides when the video ends. A later request
  // replaces an earlier one.
  vi.spyOn(page.SdkManager, 'showVideoAdComplete').mockImplementation((callback) => {
    endVideo = () => callback?.();
  });
});
beforeEach(() => {
  if (dialog && !dialog.destroyed) dialog.destroy();
  paid.length = 0;
  closed.mockReset();
});
afterAll(() => vi.useRealTimers());

/** Opens the dialog; only every third prize can be won without a video. Its chests can be opened after 2.6 seconds. */
async function open(settings = {}, list?: Prize[], milliseconds = 2700): Promise<void> {
  page.SdkManager.adGridChest = { ...defaults, ...settings };
  const prizes = Array.from({ length: 9 }, (_, i): Prize => {
    return { name: `p${i}`, num: i, icon: '', probability: i === 8 ? 0 : 1, video: i % 3 > 0 };
  });
  // Not awaited, as the promise stays open while the dialog does: `closed` tells when it settles.
  void page.SdkManager.showAdGridChest(list ?? prizes, ({ name }) => paid.push(name)).then(closed);
  await vi.advanceTimersByTimeAsync(0);
  dialog = partOf(page.SdkManager.sdkRoot, 'AdGridChest');
  await page.runMs(milliseconds);
}

function tap(...chests: number[]): void {
  for (const i of chests) click(partOf(dialog, 'box').children[i] as Box);
}

const shown = (...names: string[]) => names.filter((name) => partOf(dialog, `btn/${name}`).visible);

test('a free chest, then videos, and at the end all prizes are paid', async () => {
  await open();
  // The second tap on chest 0 changes nothing, and chest 1 asks for a video. Its end adds 3
  // chances and spends one on chest 1, which leaves 2.
  tap(0, 0, 1);
  expect({ shown: shown('get', 'close'), text: partOf(dialog, 'btn/get/txt').text }).toEqual({
    shown: ['get', 'close'],
    text: '次数+3',
  });
  await page.runMs(2000);
  expect(['p0', 'p3', 'p6']).toContain(paid[0]);
  expect(paid).toHaveLength(1);
  endVideo();
  expect(partOf(dialog, 'count/num').text).toBe('2');
  tap(2, 3);
  click(dialog, 'btn/get');
  endVideo();
  tap(4, 5, 6);
  // Seven chests are open, so the next video offers 2 chances rather than 3.
  expect(partOf(dialog, 'btn/get/txt').text).toBe('次数+2');
  tap(7);
  endVideo();
  tap(8);
  await page.runMs(3000);
  expect({ paid: paid.length, different: new Set(paid).size, text: partOf(dialog, 'btn/close/txt').text }).toEqual({
    paid: 9,
    different: 9,
    text: '关闭',
  });
});

test('a dialog that goes while its chests are shown leaves nothing running', async () => {
  await open({}, undefined, 500);
  // Destroying the dialog of an earlier test can call `closed` after `beforeEach` has reset it,
  // since `then` runs later.
  closed.mockReset();
  dialog.destroy();
  await page.runMs(3000); // an error in a timer would fail the test
  expect(closed).toHaveBeenCalledOnce();
});

test('a player who closes while a chest opens gets the prize first', async () => {
  await open();
  tap(4);
  closed.mockImplementation(() => paid.push('closed'));
  click(dialog, 'btn/close');
  await page.runMs(3000);
  expect({ paid: paid.length, last: paid[1] }).toEqual({ paid: 2, last: 'closed' });
});

test('a list that holds one prize several times pays it for each chest', async () => {
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.9); // three free chests
  await open({ freeCount: 3 }, Array(9).fill({ name: 'coins', num: 1, icon: '', probability: 1 }));
  tap(0, 1, 2);
  await page.runMs(2000);
  expect(paid).toEqual(['coins', 'coins', 'coins']);
});

test('a video that ends after the dialog was closed is paid as well', async () => {
  await open();
  tap(4);
  await page.runMs(2000);
  click(dialog, 'btn/get');
  click(dialog, 'btn/close');
  endVideo();
  // One prize from the free chest and three from the chances of the video.
  expect(paid).toHaveLength(4);
});

test('it closes by itself, but waits for a chest that opens', async () => {
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.9); // three free chests
  await open({ freeCount: 3, autoCloseTime: 1 });
  await page.runMs(400);
  tap(0);
  await page.runMs(2000);
  // The chest was tapped about 3.1 seconds after opening; at 5.1 the dialog is still there, at 6.1
  // it has gone.
  expect(closed).not.toHaveBeenCalled();
  await page.runMs(1000);
  expect(closed).toHaveBeenCalledOnce();
});

test('the odds are those of the whole list', async () => {
  await open();
  // Eight weights of 1 and one of 0 add up to 8, so p0 has 1/8 = 12.50%. The name is followed by
  // the number: p0 with 0 gives "p00".
  expect(partOf(dialog, 'probability/info').text).toMatch(/^p00： 12\.50%。p11： 12\.50%。.*p88： 0\.00%。$/);
});

test('online parameters without numbers still give a dialog that can be closed', async () => {
  // Keys set to undefined still overwrite the defaults in the spread.
  await open({ autoCloseTime: undefined, freeCount: undefined, adGetCount: undefined });
  expect({ shown: shown('close'), count: partOf(dialog, 'count/num').text }).toEqual({ shown: ['close'], count: '1' });
});

test('the close button changes its text only after the ninth chest has shown its prize', async () => {
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.99); // nine free chests
  await open({ freeCount: 9, autoCloseTime: 0 });
  tap(0, 1, 2, 3, 4, 5, 6, 7);
  await page.runMs(700);
  tap(8);
  // Small steps stop the clock within 50 ms of the ninth payment, before the text changes.
  while (paid.length < 9) await page.runMs(50);
  expect(partOf(dialog, 'btn/close/txt').text).not.toBe('关闭');
  await page.runMs(600);
  expect(partOf(dialog, 'btn/close/txt').text).toBe('关闭');
});
