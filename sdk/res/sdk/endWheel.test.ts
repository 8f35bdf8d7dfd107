/*
 * Drives the wheel and its bar variant frame by frame on fake timers, and checks the rate, the
 * amount shown and what gets paid. `show` opens an offer, `runFrames` moves the mark, and taps go
 * to the buttons in the layout. `showVideo` is replaced, so a video ends only when a test calls
 * `endVideo`. Payments land in the shared list `paid`.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { click } from '#testing';
import { VideoAdState } from '../../core/definitions';
import { partOf } from '../../testPage';
import { openViews } from '../testViews';

type Page = Awaited<ReturnType<typeof openViews>>;

let page: Page;
let endVideo: (state: VideoAdState) => void;
const paid: string[] = [];

const payments = {
  onDuobeilingquComplete: (rate: number) => void paid.push(`video x${rate}`),
  onPutonglingquComplete: () => void paid.push('plain'),
};

beforeAll(async () => {
  vi.useFakeTimers();
  page = await openViews();
  vi.spyOn(page.SdkManager, 'showVideo').mockImplementation((callback) => {
    endVideo = (state) => callback?.(state);
  });
});
beforeEach(() => {
  // Emptied in place, because the callbacks in `payments` push to this very array.
  paid.length = 0;
});
afterAll(() => vi.useRealTimers());

async function show(type: number, options = {}): Promise<Box> {
  const wheel = (await page.SdkManager.showEndDuobei(page.stage, { ...payments, ...options }, type)) as Box;
  // Lets pending promises settle, such as the wait for awakening in `initEndDuobei`, before a test
  // runs frames or taps.
  await vi.advanceTimersByTimeAsync(0);
  return wheel;
}

async function runFrames(count: number): Promise<void> {
  const { step } = await import('#engine');
  for (let frame = 0; frame < count; frame += 1) step(17);
}

// Keys are frames, values the rate from that frame on. The needle moves 3 degrees a frame from 0:
// frame 15 is at 45, so floor(135 / 45) + 2 = 5; it turns at 90 in frame 30 and is at 42 in frame
// 46, which gives 4. The bar turns at 115 in frame 14 and is at 73 in frame 28, just under the
// band width of 74.
test.each([
  ['wheel', 0, { 1: 4, 15: 5, 46: 4, 61: 3, 76: 2 }],
  ['bar', 1, { 1: 5, 28: 4, 53: 3, 78: 2 }],
])('%s: the band changes in the right frames', async (_, type, expected) => {
  const changes: Record<number, number> = {};
  let [frame, before] = [0, 0];
  const updateRate = (rate: number) => {
    frame += 1;
    // `before` starts at 0, which is no rate, so the first frame is recorded too.
    if (rate !== before) changes[frame] = rate;
    before = rate;
  };
  await show(type, { updateRate });
  await runFrames(100);
  expect(changes).toEqual(expected);
});

test('the amount is that of the band', async () => {
  const wheel = await show(0, { coinNum: 100 });
  await runFrames(1);
  expect(partOf(wheel, 'itemNum').text).toBe('+400');
  await runFrames(14);
  expect(partOf(wheel, 'itemNum').text).toBe('+500');
});

const { complete, uncomplete } = VideoAdState;

/** A step is a button that is tapped, a video's end, or seconds that pass. */
test.each<[string, (string | number | { end: VideoAdState })[], string[]]>([
  ['two quick taps on the plain claim', ['btn_putonglingqu', 'btn_putonglingqu'], ['plain']],
  ['a plain claim, then the video', ['btn_putonglingqu', 'btn_duobeilingqu'], ['plain']],
  ['a plain tap while the video runs', ['btn_duobeilingqu', 'btn_putonglingqu', { end: complete }], ['video x4']],
  [
    'a video closed early, then the plain claim',
    ['btn_duobeilingqu', { end: uncomplete }, 'btn_putonglingqu'],
    ['plain'],
  ],
  [
    'a video that gives no sign, and ends late',
    ['btn_duobeilingqu', 9, 'btn_putonglingqu', { end: complete }],
    ['plain'],
  ],
])('%s pays once', async (_, steps, expected) => {
  const wheel = await show(0);
  // Takes the rate from its initial 2 to 4, which the video cases expect.
  await runFrames(1);
  for (const step of steps) {
    if (typeof step === 'string') click(wheel, step);
    else if (typeof step === 'number') await page.runMs(step * 1000);
    else endVideo(step.end);
  }
  expect(paid).toEqual(expected);
});

test('in a layout of the game that only sets its fields, it shows one lower button and pays', async () => {
  const { endWheel } = await import('./endWheel');
  const { createLayout } = await import('#engine');
  const screen = createLayout({ children: [{ layout: 'sdkPref/sdk/endWheel.json', name: 'result' }] });
  const wheel = partOf(page.stage.add(screen), 'result');
  // `initEndDuobei` isn't called here, so the wheel has to run on its defaults; 7 coins at rate 4
  // give +28.
  Object.assign(wheel.getScript(endWheel) ?? {}, { coinNum: 7, ...payments });
  const shown = () => ['btn_lingqu', 'btn_putonglingqu'].filter((name) => partOf(wheel, name).visible);
  await runFrames(1);
  expect({ shown: shown(), itemNum: partOf(wheel, 'itemNum').text }).toEqual({
    shown: ['btn_putonglingqu'],
    itemNum: '+28',
  });
  click(wheel, 'checkBox');
  expect(shown()).toEqual(['btn_lingqu']);
  click(wheel, 'btn_lingqu');
  endVideo(complete);
  expect(paid).toEqual(['video x4']);
});

test('a wheel that is offered again pays again', async () => {
  const { endWheel } = await import('./endWheel');
  const wheel = await show(0);
  click(wheel, 'btn_putonglingqu');
  // Without options the callbacks stay; the new `Claim` is what lets the second tap pay.
  await wheel.getScript(endWheel)?.initEndDuobei();
  click(wheel, 'btn_putonglingqu');
  expect(paid).toEqual(['plain', 'plain']);
});
