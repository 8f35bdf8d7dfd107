/*
 * Checks the recommended games and their views through the shared `SdkRecommend` object, on one
 * page with fake timers. The tests depend on their order: the first leaves ten games and the main
 * switch on, without which the later ones could show nothing.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { click } from '#testing';
import { partOf } from '../../testPage';
import { openViews } from '../testViews';
import type { SdkRecommend as Recommend } from './SdkRecommend';

let page: Awaited<ReturnType<typeof openViews>>;
let SdkRecommend: typeof Recommend;

beforeAll(async () => {
  vi.useFakeTimers();
  page = await openViews();
  ({ SdkRecommend } = await import('./SdkRecommend'));
});
afterAll(() => vi.useRealTimers());

test('the server says which games are shown, and whether any', async () => {
  const uris = Array.from({ length: 15 }, (_, id) => ({ id, uri: id ? `${id}.png` : 'http://other/0.png' }));
  // Neither a missing list nor one whose entries lack a text `uri` may throw; both end as an empty
  // list.
  for (const dataPlay of [null, [null, { uri: 7 }]]) {
    SdkRecommend.init({ recommendGameData: { dataPlay, baseUrl: null } as never });
    expect(SdkRecommend.dataPlay).toEqual([]);
  }
  SdkRecommend.init({ recommendGameData: { dataPlay: uris, baseUrl: 'http://games/', isRun: 0 } });
  // Ten games are there, but `mainSwitch` is still false, so `canShowRecom` refuses.
  expect(await SdkRecommend.showRecomBox()).toBe(false);
  SdkRecommend.init({ crossSwitch: { mainSwitch: 1, showGameNum: '12' } });
  // The count only grows: 7 becomes 10 with the ten games, then 12 with "12", and 9 doesn't lower
  // it.
  SdkRecommend.init({ crossSwitch: { mainSwitch: 1, showGameNum: 9 } });
  const { dataPlay, showGameNum, isRun } = SdkRecommend;
  expect({ dataPlay: dataPlay.length, showGameNum, isRun }).toEqual({ dataPlay: 10, showGameNum: 12, isRun: false });
  for (const { id, uri } of dataPlay) expect(uri).toBe(id ? `https://games/${id}.png` : 'http://other/0.png');
});

test('games that the player has looked at come last', async () => {
  await SdkRecommend.showRecomIcon(page.stage);
  const icon = SdkRecommend._recomIcons[0];
  const shown = SdkRecommend.dataPlay.find(({ uri }) => uri === partOf(icon, 'mask/icon').picture);
  click(icon);
  expect(partOf(icon, 'red').visible).toBe(false);
  // The order is random, so it is drawn five times: the one game looked at must be last, at index
  // 9, in each.
  for (let time = 0; time < 5; time += 1) expect(SdkRecommend.getRecomDatas()[9]).toBe(shown);
  SdkRecommend.hideRecomIcon();
});

test('icons go with their node, and a box that was hidden comes again', async () => {
  const { Box, files } = await import('#engine');
  const [one, other] = [new Box(), new Box()];
  for (const node of [one, one, other]) await SdkRecommend.showRecomIcon(node);
  SdkRecommend.hideRecomIcon(one);
  expect({
    one: one.children.length,
    other: other.children.length,
    all: SdkRecommend._recomIcons.length,
  }).toEqual({ one: 0, other: 1, all: 1 });

  const boxes = () => page.SdkManager.sdkRoot.children.filter(({ name }) => name === 'MoreGameBox');
  // Both calls come before the box is made and wait for the same promise in `shown`, so the root
  // gets one box.
  await Promise.all([SdkRecommend.showRecomBox(), SdkRecommend.showRecomBox()]);
  expect({ boxes: boxes().length, children: partOf(boxes()[0], 'scroll/view/content').children.length }).toEqual({
    boxes: 1,
    children: 10,
  });
  await SdkRecommend.hideRecomBox();
  expect([boxes().length, await SdkRecommend.showRecomBox(), boxes().length]).toEqual([0, true, 1]);
  const spot = SdkRecommend.showRecomSpot(); // it has no prefab
  await page.runMs(2000);
  expect(await spot).toBe(false);
  // The failed request was dropped from `shown`, so the next show loads the prefab anew.
  files.put('sdkPref/recom/MoreGameMore.json', {}); // now it has one
  expect(await SdkRecommend.showRecomSpot()).toBe(true);
});
