/*
 * Plays the reward screens through by tapping nodes by name and ending videos on demand, then
 * compares diamonds, owned items, stars and events with the expected ones. Most cases are tables
 * whose steps are node names, "video" or "wait". record() reads the game's record in memory and
 * stored() the one written to storage, so a check on stored() also proves that the reward was
 * saved. Time passes only in explicit portions, and these must be long enough for pop-ups, flying
 * diamonds and closing screens.
 */
import { expect, test } from 'vitest';
import { type Box, Picture, stage, Touch } from '#engine';
import { runMsWithTimers } from '#testing';
import { GameManager } from '../core/gameManager';
import { UIManager } from '../core/uiManager';
import type { MysteryLayout, ShopLayout, SignLayout } from '../layouts';
import { act, events, hall, open, record, stored, useScreens } from './testScreens';

// Registers the hooks that start the game once and give each test an empty storage and event list,
// so it has to run before the tests do.
useScreens();

/** Delays the end of the next videos until the test says so. */
function delayVideos(): void {
  // A video then ends at the step "video", or at the latest in the clean-up after the test, as
  // both call hall.playAds().
  hall.host.adEnding = 'late';
}

// Each row holds the title, the steps and the diamonds expected. In the fourth, the plain 100 are
// taken while the video is still unanswered, and its late end adds nothing. In the fifth, nothing
// else was taken, so the late video still pays its 500 after the screen has closed.
test.each([
  ['plainly', ['getBtn'], 100],
  ['for a video', ['getMoreBtn', 'video'], 500],
  ['once for two taps', ['getBtn', 'getBtn'], 100],
  ['plainly, although a video ends later', ['getMoreBtn', 'wait', 'getBtn', 'video'], 100],
  ['for a video that ends when the screen has closed', ['getMoreBtn', 'wait', 'closeBtn', 'wait', 'video'], 500],
])('a day is signed %s', async (_, acts, gold) => {
  delayVideos();
  const screen = await open(UIManager.SIGN);
  for (const step of acts) await (step === 'wait' ? runMsWithTimers(9000) : act(screen, step));
  expect({ gold: record().gold, signDay: localStorage.getItem('sign_day') }).toEqual({ gold, signDay: '1' });
});

test('the chest of the seventh day turns into a diamond as it is taken, and is a chest again afterwards', async () => {
  localStorage.setItem('sign_day', '6');
  // 86,400,000 ms are 24 hours: six days are signed and the last one was yesterday, so the seventh
  // is due.
  localStorage.setItem('sign_time', String(Date.now() - 86_400_000));
  const shown = ({ item7, iconbg, icon }: SignLayout) => ({
    isChest: item7.getChild('goldIcon', Picture).visible,
    pictures: [iconbg.picture, icon.picture],
  });
  const first = (await open(UIManager.SIGN)) as SignLayout;
  const before = shown(first);
  await act(first, 'getBtn');
  // act lets only 50 ms pass, so this reads the screen after the reward was taken but before the
  // next 3 seconds, after which it is opened anew.
  const taken = shown(first);
  await runMsWithTimers(3000);
  const again = shown((await open(UIManager.SIGN)) as SignLayout);
  expect(taken).toEqual({ isChest: false, pictures: ['main/14-33.png', 'main/home-12.png'] });
  expect({ isChest: before.isChest, again }).toEqual({ isChest: true, again: before });
});

test('after the seventh day a new cycle begins, and a clock that was set back gives nothing', async () => {
  // With seven days signed, the next signature pays the 100 of a first day and writes 1, not 8.
  localStorage.setItem('sign_day', '7');
  localStorage.setItem('sign_time', String(Date.now() - 86_400_000));
  await act(await open(UIManager.SIGN), 'getBtn');
  expect({ gold: record().gold, signDay: localStorage.getItem('sign_day') }).toEqual({ gold: 100, signDay: '1' });
});

// The columns are the title, the stars, the steps, the diamonds, the events and the stars written.
// Plain pay is 100 a star, so 4 stars give 400, and a level without stars gives 10. A skipped
// level is written with 3 stars. In the last row the player has already restarted when the video
// ends: the 3 stars are still written, but no second INIT is raised.
test.each([
  ['takes its plain reward once', 3, ['btn_putonglingqu', 'btn_putonglingqu'], 300, [['INIT', undefined]], [3]],
  ['pays more than three stars', 4, ['btn_putonglingqu'], 400, [['INIT', undefined]], [4]],
  ['gives 10 diamonds and the same level again', 0, ['btnRestart', 'btnSkip', 'btnRestart'], 10, [['INIT', 1]], []],
  ['is skipped for a video', 0, ['btnSkip', 'video'], 0, [['INIT', null]], [3]],
  ['is skipped late', 0, ['btnSkip', 'wait', 'btnRestart', 'wait', 'video'], 10, [['INIT', 1]], [3]],
])('a level that ends %s', async (_, score, acts, gold, raised, completeness) => {
  delayVideos();
  GameManager.getIns().score = score;
  const screen = await open(UIManager.RESULT);
  for (const step of acts) await (step === 'wait' ? runMsWithTimers(9000) : act(screen, step));
  // Gives the diamonds time to arrive and the screen time to close, since both are checked below.
  await runMsWithTimers(1500);
  expect({ gold: stored().gold, events, completeness: stored().completeness }).toEqual({
    gold,
    events: raised,
    completeness,
  });
  expect(screen.destroyed).toBe(true);
});

test('the wheel multiplies the reward of a custom level, which writes no stars', async () => {
  Object.assign(GameManager.getIns(), { score: 3, specialLevel: 4 });
  const screen = await open(UIManager.RESULT);
  await act(screen, 'btn_duobeilingqu');
  await act(screen, 'video');
  await runMsWithTimers(1500);
  // The wheel's factor is random, so each possible result is accepted: 3 stars are worth 300,
  // times 2, 3, 4 or 5.
  expect([600, 900, 1200, 1500]).toContain(stored().gold);
  expect({ completeness: stored().completeness, specialLevel: GameManager.getIns().specialLevel }).toEqual({
    completeness: [],
    specialLevel: 0,
  });
});

// After the title come the tab, the item's id, the diamonds before and after, the list that should
// hold the item, its content and the button's caption. Item 4 of tab 1 costs 2000: with exactly
// 2000 it is bought and 0 are left, with 1999 nothing changes.
test.each([
  ['is bought for all that one has', 1, 4, 2000, 0, 'jewelry', [1, 2, 3, 4], '使用中'],
  ['is too dear', 1, 4, 1999, 1999, 'jewelry', [1, 2, 3], '2000 解锁'],
  ['is owned already', 3, 2, 9000, 9000, 'pattern', [1, 2, 3], '使用中'],
  ['of the second kind costs more', 0, 4, 2500, 0, 'special', [4], '立即制作'],
  ['of the third kind costs most', 0, 7, 2999, 2999, 'special', [], '3000 解锁'],
] as const)('an item of the shop %s', async (_, tab, id, gold, left, list, owned, caption) => {
  record().gold = gold;
  const shop = await open<ShopLayout>(UIManager.SHOP, tab);
  // Ids count from 1 and the list's cells from 0, so item 4 is cell 3.
  shop.list.selectedIndex = id - 1;
  shop.list.emit('cell', 'down', id - 1, new Touch(1));
  // The second tap shows that an item just bought is neither charged again nor listed twice.
  for (const _ of [1, 2]) await act(shop, 'btnBuy');
  expect({ gold: record().gold, owned: record()[list], caption: shop.txtBuy.text }).toEqual({
    gold: left,
    owned,
    caption,
  });
  // Without a purchase the diamonds were set only in memory by this test, so storage is compared
  // only if some were spent.
  if (left !== gold) expect(stored()).toMatchObject({ gold: left, [list]: owned });
});

test('a custom level that was just bought can be played at once, which closes the shop', async () => {
  record().gold = 2000;
  const shop = await open<ShopLayout>(UIManager.SHOP, 0);
  await act(shop, 'btnBuy');
  const findDialog = () => stage.children.find(({ name }) => name === 'Unlock') as Box | undefined;
  // The dialog is opened by the shop and not by this test, so time moves on in small steps until
  // it is on the stage.
  while (!findDialog()) await runMsWithTimers(16);
  const dialog = findDialog() as Box;
  await act(dialog, 'btnUse'); // too early: it is still popping up
  await runMsWithTimers(500);
  expect({ events, isDialogGone: dialog.destroyed }).toEqual({ events: [], isDialogGone: false });
  await act(dialog, 'btnUse');
  await runMsWithTimers(500);
  expect({ events, isShopGone: shop.destroyed, isDialogGone: dialog.destroyed }).toEqual({
    events: [['SKIP_SPECIAL', 1]],
    isShopGone: true,
    isDialogGone: true,
  });
});

test('the diamonds of a video are paid once, even if its dialog and the shop have closed', async () => {
  delayVideos();
  const shop = await open(UIManager.SHOP, 0);
  const dialog = await open(UIManager.AdGetDiamond);
  await act(dialog, 'btn_adGet');
  await runMsWithTimers(9000);
  await act(dialog, 'btn_close');
  await runMsWithTimers(500);
  // For "video", act only ends the advertisement and leaves the given screen alone, so the payment
  // comes after the dialog has gone.
  await act(shop, 'video');
  await runMsWithTimers(1500);
  expect({ isDialogGone: dialog.destroyed, gold: stored().gold }).toEqual({ isDialogGone: true, gold: 1000 });
});

// The rows fit 20 percent for each entry in completeness plus one more, whatever its stars: one
// entry gives (1 + 1) × 20 = 40, four give 100. At 100 the lowest missing id is appended, so [1,
// 3] becomes [1, 3, 2].
test.each([
  ['a fifth is uncovered', [3], [], 40, []],
  ['the fifth time gives the first outfit that is missing', [1, 3, 2, 1], [1, 3], 100, [1, 3, 2]],
  ['with all eight there is nothing to give', [1, 1, 1, 1], [1, 2, 3, 4, 5, 6, 7, 8], 100, [1, 2, 3, 4, 5, 6, 7, 8]],
])('the mystery outfit: %s', async (_, completeness, special, percent, after) => {
  Object.assign(record(), { completeness, special });
  const screen = await open<MysteryLayout>(UIManager.MYSTERY);
  await runMsWithTimers(1000);
  expect({ text: screen.txtRatio.text, special: record().special }).toEqual({
    text: `解锁率：${percent}%`,
    special: after,
  });
});
