/*
 * Opens the consent panel, the document view and the notices on a fresh page for each test, and
 * drives them by taps and fake time. `ask` sets the consent mode and returns the panel's box, and
 * `stored` reads the flag that tells whether consent is still needed. Time moves only when a test
 * advances it, through `vi` for plain timers or through `page.runMs`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Box, Picture, Touch } from '#engine';
import settings from '#settings';
import { click } from '#testing';
import { partOf } from '../../testPage';
import { openViews } from '../testViews';

let page: Awaited<ReturnType<typeof openViews>>;
const resolved = vi.fn();
const [maker] = settings.companies;

beforeEach(async () => {
  // Timers are faked before the page opens, so that what it schedules while opening is on fake
  // time too.
  vi.useFakeTimers();
  // The mock is shared by the tests, and their counts of calls start from zero.
  resolved.mockReset();
  page = await openViews();
});
afterEach(() => vi.useRealTimers());

async function ask(isProtocol: number): Promise<Box> {
  page.SdkManager.isProtocol = isProtocol;
  await page.SdkManager.showYinsixieyi(resolved);
  // This is null, despite the cast, when consent was given before and no panel is shown.
  return page.SdkManager.sdkRoot.find('privacyPanel/bg') as Box;
}

/**
 * It is '1' while the player still has to agree and '0' afterwards.
 */
const stored = () => localStorage.getItem('Tamber_needShowOk');

test('a player who agrees is not asked again', async () => {
  const panel = await ask(0);
  expect({ stored: stored(), resolvedCalls: resolved.mock.calls.length }).toEqual({ stored: '1', resolvedCalls: 0 });
  click(panel, 'ok');
  expect({ stored: stored(), resolvedCalls: resolved.mock.calls.length, destroyed: panel.destroyed }).toEqual({
    stored: '0',
    resolvedCalls: 1,
    destroyed: true,
  });
  // Without a panel the start goes on at once, which makes the second call of `resolved`.
  expect(await ask(0)).toBe(null);
  expect(resolved).toHaveBeenCalledTimes(2);
});

test('in consent mode 0, refusing quits after five seconds of the page’s time, unless the player agrees', async () => {
  const quit = vi.spyOn(page.SdkManager, 'quitGame').mockReturnValue();
  // The countdown runs on `setTimeout`, so it must go on while the game's clock stands still.
  page.clock.pause();
  const panel = await ask(0);
  const seen: string[] = [];
  // The second tap must not start another countdown: `isEnd` bars it, else two would run side by
  // side and quit twice.
  for (let tap = 0; tap < 2; tap += 1) click(panel, 'ret');
  for (let second = 0; second < 5; second += 1) {
    // The label is read before each second passes, so （5） comes first and the （0） written on
    // quitting is not seen.
    seen.push(partOf(panel, 'ret/time').text);
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect({ seen: seen.join(''), quits: quit.mock.calls.length, stored: stored() }).toEqual({
    seen: '（5）（4）（3）（2）（1）',
    quits: 1,
    stored: '1',
  });

  const other = await ask(0);
  click(other, 'ret');
  await vi.advanceTimersByTimeAsync(2000);
  click(other, 'ok');
  // Nine seconds are more than the three that were left. The pending tick finds no label in the
  // destroyed panel and ends the chain, so the one call counted is that of the first panel.
  await vi.advanceTimersByTimeAsync(9000);
  expect(quit).toHaveBeenCalledTimes(1);
});

test('in another consent mode, refusing goes on as well', async () => {
  click(await ask(2), 'ret');
  expect({ stored: stored(), resolvedCalls: resolved.mock.calls.length }).toEqual({ stored: '0', resolvedCalls: 1 });
});

test('a document that can’t be loaded leaves its link without effect', async () => {
  const panel = await ask(0);
  const { files } = await import('#engine');
  files.forget('sdkPref/privacy/xieyiView.json');
  const before = page.stage.children.length;
  click(panel, 'privacy');
  await page.runMs(10_000);
  expect(page.stage.children.length).toBe(before);
});

test('a document is that of the company, and a finger moves it within its ends', async () => {
  page.stage.fit(720, 360, 500, 2);
  // The company's texts are found at `protocoltype - 1`, hence index 2 below.
  page.SdkManager.protocoltype = 3;
  page.SdkManager.AddPricyView(1);
  // The text can be dragged only from the frame after it was added, so the wait covers more than
  // loading.
  await page.runMs(200);
  const view = page.SdkManager.sdkRoot.find('xieyiView');
  const holder = partOf(view, 'bg/panel').children[0] as Box;
  const { agreement, agreementTopArr, agreementBottomArr } = await import('../../core/documents');
  const text: string = (holder.children[0] as Box & { text: string }).text;
  // The text starts with a blank line, so the first piece of the split is empty and is dropped.
  expect(text.split('\n\n').slice(1)).toEqual([agreementTopArr[2], agreement, agreementBottomArr[2]]);

  const finger = (stageY: number) => ({ finger: 1, stageX: 99, stageY, isCaptured: true }) as Touch;
  // Returns the text's place at the last move, and again after 700 ms, when it has come to rest.
  const drag = async (from: number, ...places: number[]) => {
    holder.emit('down', finger(from));
    for (const place of places) holder.emit('move', finger(place));
    const dragged = holder.y;
    holder.emit('up', finger(from));
    await page.runMs(700);
    return [dragged, holder.y];
  };
  // The lowest `y` the text may rest at: negative, since the text is taller than its panel.
  const end = partOf(view, 'bg/panel').height - holder.height;
  expect(end).toBeLessThan(-100);
  // -5 is the sum of the last two steps, -3 and -2. After release the text glides 40 further,
  // twenty times the last step; below, a step of -10 gives 200.
  expect(await drag(100, 109, 106, 104)).toEqual([-5, -45]);
  expect(await drag(300, 290, 950, 200)).toEqual([-55, -255]); // the second move leaves the text
  expect(await drag(380, 20)).toEqual([-615, end]);
  expect(await drag(20, 380)).toEqual([end + 360, 0]);
});

// An empty badge or holder means that the notice stays hidden. The entry for qq has no `ISBN_COM`,
// so the maker's name is expected there.
test.each([
  ['web', { ageAppropriate: 4 }, 'age3', `${maker.name}\n登记号:${maker.registration}`],
  ['qq', { ageAppropriate: 6 }, 'age18', `${maker.name}\n登记码: `],
  ['websub', { isWebsub: true }, '', ''],
  ['huawei', { ageAppropriate: 0 }, '', '晴天'],
])('on %s, notices are what the host wants', async (ptName, parameters, badge, holder) => {
  Object.assign(page.SdkManager, parameters);
  page.SdkManager.sdk.ptName = ptName;
  Object.assign(globalThis, { VessikAd: { huawei: { ISBN: '7', ISBN_COM: '晴天' }, qq: { ISBN: '7' } } });
  const { createWidget } = await import('../../core/widgets');
  const [notice, age] = await Promise.all(
    ['fastISBN', 'ageBtn'].map((name) => createWidget(`sdkPref/privacy/${name}.json`)),
  );
  for (const widget of [notice, age]) page.stage.add(widget as Box);
  expect({ notice: notice?.visible, age: age?.visible }).toEqual({ notice: holder !== '', age: badge !== '' });
  if (holder) expect(partOf(notice, 'isbn').text).toContain(holder);
  if (badge) expect((age as Picture).picture).toContain(badge);
});
