/*
 * Runs the ad plugin against stubbed `qg` globals, from a runtime with only native ads to none at
 * all. The plugin reads `qg` in `initPlugin`, so each test sets the stub before that call.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Label, Picture } from '#engine';
import { type ManualAd, makerOf } from '#runtimes';
import { PlimsyADPlugin } from './plimsyADPlugin';

beforeEach(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
});
afterEach(() => void vi.unstubAllGlobals());

test('a native ad fills the insert frame; each shown ad removes another from the list, and more are loaded', async () => {
  const natives: ManualAd[] = [];
  vi.stubGlobal('qg', { createNativeAd: makerOf(natives) }); // the kinds that come before it are missing
  const ads = new PlimsyADPlugin();
  ads.initPlugin();
  const picture = new Picture();
  const id = new Label();
  // The list is still empty, so nothing can be shown, but the call already asks for a load.
  expect(ads.onShowNativeInsert(picture, id)).toBe(false);
  await natives[0].tell('Load', { adList: [{ adId: 'a1', imgUrlList: [] }, { adId: 'a2' }] });
  // The spies are set only now, so the loads made so far don't count.
  const load = vi.spyOn(natives[0], 'load');
  const report = vi.spyOn(natives[0], 'reportAdShow');
  expect(ads.onShowNativeInsert(picture, id)).toBe(true);
  // One call uses up both ads: `a1` is taken to be shown, and the report of its showing removes
  // `a2`.
  expect({ shown: id.text, left: ads.nativeInsertList }).toEqual({ shown: 'a1', left: [] });
  expect(report).toHaveBeenCalledWith({ adId: 'a1' });
  // One load comes at the start of the call, the other when the report has left the list empty.
  expect(load).toHaveBeenCalledTimes(2);
});

test.each<[string, object | undefined, boolean]>([
  ['without a quick-game runtime nothing starts', undefined, false],
  ['a runtime that lacks kinds of ads stops nothing', {}, true],
])('%s', (_, qg, isReady) => {
  if (qg) vi.stubGlobal('qg', qg);
  const ads = new PlimsyADPlugin();
  const ready = vi.fn();
  ads.registerCallBackFun(ready);
  ads.initPlugin();
  expect(ready).toHaveBeenCalledTimes(Number(isReady));
  ads.showBanner();
  ads.showInsert();
  const isShown = ads.onShowNativeInsert(new Picture(), new Label());
  const isClicked = ads.onNativeInsertReportClick('a1');
  expect({ isShown, isClicked }).toEqual({ isShown: false, isClicked: false });
});
