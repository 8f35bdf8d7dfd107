/*
 * Builds widgets from their prefabs on a real stage and compares where chosen parts end up, which
 * catches a change in layout or anchoring. The tests share one page, so widgets pile up on its
 * stage, and a test that resizes the stage has to restore it.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { partOf } from '../testPage';
import { openViews } from './testViews';

let page: Awaited<ReturnType<typeof openViews>>;

beforeAll(async () => {
  vi.useFakeTimers();
  page = await openViews();
});
afterAll(() => vi.useRealTimers());

/** On a stage of 720 x 1280. */
test.each([
  ['sdk/endWheel', 'checkBox', [62, -32, 190, 22]],
  ['sdk/endRectangles', 'checkBox', [49.5, 109.5, 196, 21]],
  ['fastModule/fastCheckBox', 'checkBox', [57.5, 0, 185, 24]],
  ['recom/MoreGameIcon', 'red', [119, -11, 22, 22]],
  ['native/NativeSpot', 'frame', [35, 390, 650, 500]],
  ['sdk/SdkDebugDev', 'menu', [110, 365, 500, 550]],
  ['sdk/SdkDebug', 'info', [20, 20, 300, 450]],
])('%s: %s stands at %j', async (prefab, name, place) => {
  const { createWidget } = await import('../core/widgets');
  const widget = page.stage.add((await createWidget(`sdkPref/${prefab}.json`)) as Box);
  const part = partOf(widget, name);
  // Both corners are converted to stage units, so the measured size includes any scaling. The
  // native frame, 650 wide and centred on 720, starts at (720 - 650) / 2 = 35.
  const [from, to] = [part.toStage(), part.toStage({ x: part.width, y: part.height })];
  expect([from.x, from.y, to.x - from.x, to.y - from.y].map((length) => Math.round(length * 10) / 10)).toEqual(place);
});

test.each([
  ['privacy/privacyPanel', 'bg'],
  ['privacy/verifiedPre', 'panel'],
  ['native/NativeSpot', 'frame'],
])('%s shrinks on a stage that is too narrow for it', async (prefab, name) => {
  const { createWidget } = await import('../core/widgets');
  const dialog = partOf(page.stage.add((await createWidget(`sdkPref/${prefab}.json`)) as Box), name);
  expect(dialog.scaleX).toBe(1);
  page.stage.fit(576, 360, 640, 2);
  // Measured before the stage is restored: on 576 units, margins of 20 leave the dialog from 20 to
  // 556.
  const [left, right] = [dialog.toStage().x, dialog.toStage({ x: dialog.width, y: 0 }).x];
  page.stage.fit(720, 360, 640, 2);
  expect([left, right].map(Math.round)).toEqual([20, 556]);
});
