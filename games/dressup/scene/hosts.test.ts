/*
 * Plays screens on imitated hosts and checks what reaches the player's record, the event list and
 * the stage. Each test calls onHost first, then opens a screen by its url, taps nodes by name
 * through act and lets time run. A video stays open until the test calls close on its entry in
 * adapter.videos: true means watched to the end, false broken off. That makes it possible to tap
 * again while one is pending, or to let the answer come after the screen has gone.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type Box, sound, stage } from '#engine';
import { runMsWithTimers } from '#testing';
import { gSdk, SdkPlat } from '../ads/gSdk';
import { onHost } from '../ads/testHost';
import { screens } from '../core/screens';
import { UIManager } from '../core/uiManager';
import type { GiftLayout, TryUseDialogLayout, UIAdwardBoxLayout, UIAdwardEnergyLayout } from '../layouts';
import { act, events, open, record, stored, useScreens } from './testScreens';

useScreens();
// The chosen host lives in the shared gSdk, so it is set up anew before the next test picks its
// own.
afterEach(() => gSdk.init());

const { QQ, TT, OP, VV, WX } = SdkPlat;
const NATIVE = { adId: 'a', title: '彩球乐园', desc: '每天都有新关卡', imgUrlList: ['main/home-12.png'] };

const isOpen = (url: string) => screens.isOpen(url);

// The last column is the number of quick taps that fills the bar. One tap raises it, and within
// the next 700 ms it is back at 0, so the taps of the loop follow each other without any run of
// time between them.
test.each([
  ['the chest of QQ', UIManager.BOXAD, 'clickBtn', 9],
  ['the energy box', UIManager.Energy, 'Btn_Crazy_tap', 8],
])('%s fills by quick taps, drains without, and gives 100 diamonds', async (_, url, button, taps) => {
  onHost(QQ);
  const screen = await open<UIAdwardBoxLayout | UIAdwardEnergyLayout>(url, {});
  const bar = screen.prossImg;
  // The chest's bar grows sideways, that of the energy box upwards.
  const level = () => (url === UIManager.BOXAD ? bar.scaleX : bar.scaleY);
  await act(screen, button);
  await runMsWithTimers(200);
  expect(level()).toBeGreaterThan(0);
  await runMsWithTimers(500);
  expect(level()).toBe(0);
  for (let i = 0; i < taps; i += 1) await act(screen, button);
  await runMsWithTimers(3000);
  expect({ gold: stored().gold, isScreenGone: screen.destroyed }).toEqual({ gold: 100, isScreenGone: true });
  // The chest stands between the photo and the result, so it has to lead on when it closes. The
  // energy box just goes away.
  expect(isOpen(UIManager.RESULT)).toBe(url === UIManager.BOXAD);
});

test('the full energy box lifts the banner by 90 units in the pixels of the screen, and lowers it again', async () => {
  const move = vi.spyOn(onHost(QQ, { yk_over_banner_ad: 1 }), 'bannerMoveBy');
  const screen = await open(UIManager.Energy);
  for (let i = 0; i < 8; i += 1) await act(screen, 'Btn_Crazy_tap');
  await runMsWithTimers(3000);
  // The banner is placed in pixels of the window, the box in stage units. With a window 640 pixels
  // high and a stage of 1280 units, 90 units are 45 pixels: first -45, then 45. The sum of both
  // moves must be 0, or the banner would drift with each opening.
  const shift = (90 * innerHeight) / stage.height;
  expect(move.mock.calls).toEqual([[expect.closeTo(-shift)], [expect.closeTo(shift)]]);
});

test('the chest of Toutiao opens with the tenth tap, and gives its diamonds for a video', async () => {
  const adapter = onHost(TT);
  const screen = await open<UIAdwardBoxLayout>(UIManager.BOXAD);
  for (let i = 0; i < 9; i += 1) await act(screen, 'Btn_tt_tap');
  expect(screen.Btn_tt_tap.picture).toBe('common/tt-09.png');
  await act(screen, 'Btn_tt_tap');
  // Two taps on the opened chest, but one video: the second tap comes while the first video is
  // pending and must not start another.
  for (const _ of [1, 2]) await act(screen, 'Btn_tt_tap');
  expect(adapter.videos).toHaveLength(1);
  // A video that was broken off pays nothing, yet frees the button again, so the next tap starts
  // videos[1].
  adapter.videos[0].close(false);
  await act(screen, 'Btn_tt_tap');
  adapter.videos[1].close(true);
  await runMsWithTimers(1500);
  expect({ gold: stored().gold, isScreenGone: screen.destroyed }).toEqual({ gold: 100, isScreenGone: true });
});

// The second row leaves a video pending that never answers. Such a claim must not keep the player
// in the chest: unticking the box and tapping the button still closes it, without diamonds, and
// goes on to the result.
test.each([
  ['', []],
  [', also after a video that reports nothing', ['Btn_tt_tap']],
])('without the tick, the full chest of Toutiao closes for nothing%s', async (_, before) => {
  onHost(TT);
  const screen = await open<UIAdwardBoxLayout>(UIManager.BOXAD);
  for (let i = 0; i < 10; i += 1) await act(screen, 'Btn_tt_tap');
  for (const button of before) await act(screen, button);
  await act(screen, 'Chk_tt_tap');
  await act(screen, 'Btn_tt_tap');
  await runMsWithTimers(100);
  expect({ gold: record().gold, isScreenGone: screen.destroyed, isResultOpen: isOpen(UIManager.RESULT) }).toEqual({
    gold: 0,
    isScreenGone: true,
    isResultOpen: true,
  });
});

test('the opened chest stands still', async () => {
  onHost(TT);
  const screen = await open<UIAdwardBoxLayout>(UIManager.BOXAD);
  for (let i = 0; i < 10; i += 1) await act(screen, 'Btn_tt_tap');
  // A set keeps each angle once, so a single frame of shaking in these 1.2 seconds would add a
  // second entry and fail the test.
  const angles = new Set<number>();
  for (let i = 0; i < 60; i += 1) {
    await runMsWithTimers(20);
    angles.add(screen.boxIcon.rotation);
  }
  expect([...angles]).toEqual([0]);
});

test('after two videos on vivo the sound is as the player has set it', async () => {
  const adapter = onHost(VV);
  record().music = false;
  const screen = await open(UIManager.SHOP, 0);
  // The second video starts when everything is muted already. Code that put back the sound as it
  // found it at that start would leave the effects off for good. What counts afterwards is the
  // player's own setting: effects on, music off.
  for (const _ of [1, 2]) await act(screen, 'btnVideo');
  expect({ effectsMuted: sound.effectsMuted, musicMuted: sound.musicMuted }).toEqual({
    effectsMuted: true,
    musicMuted: true,
  });
  for (const { close } of adapter.videos) close(false);
  expect({ videoCount: adapter.videos.length, effectsMuted: sound.effectsMuted, musicMuted: sound.musicMuted }).toEqual(
    { videoCount: 2, effectsMuted: false, musicMuted: true },
  );
  // The sound object is shared by the whole file, so the muting must not leak into later tests.
  sound.musicMuted = false;
});

test('a shared recording is paid once, even if the photo has been left', async () => {
  const adapter = onHost(TT);
  const answers: ((isShared: boolean) => void)[] = [];
  // Answers are held back here, so that both shares can succeed after the photo has closed. Two
  // successes give 1000 in all, not 2000: the payment hangs on the photo's one claim, not on the
  // number of answers.
  adapter.shareRecordVideo = (answer) => void answers.push(answer);
  const photo = await open(UIManager.PHOTO);
  for (const button of ['btnShare', 'btnShare', 'btnSkip']) await act(photo, button);
  await runMsWithTimers(500);
  for (const answer of answers) answer(true);
  expect({ answerCount: answers.length, isPhotoGone: photo.destroyed, gold: stored().gold }).toEqual({
    answerCount: 2,
    isPhotoGone: true,
    gold: 1000,
  });
});

test('one gift pack a day, with what the player lacks of it', async () => {
  const adapter = onHost(TT);
  // Packs 0 and 1 are received, so the screen opens at pack 2. Both taps and all videos together
  // may add the 2 just once.
  record().giftReceive = [0, 1];
  const screen = await open<GiftLayout>(UIManager.Gift);
  expect(screen.spTitle.text).toBe('原始时代');
  for (const _ of [1, 2]) await act(screen, 'btnReceive');
  for (const { close } of adapter.videos) close(true);
  expect(stored()).toMatchObject({ giftReceive: [0, 1, 2], special: [12], pattern: [1, 2, 3, 10], color: [1, 2, 3] });
  expect({ isReceived: screen.spReceiveEnd.visible, isOffered: screen.btnReceive.visible }).toEqual({
    isReceived: true,
    isOffered: false,
  });
  // The following pack can be looked at, but after today's gift it shows the text for tomorrow in
  // place of the button.
  await act(screen, 'btnRight');
  await runMsWithTimers(600);
  expect({
    title: screen.spTitle.text,
    isTomorrow: screen.spText2.visible,
    isOffered: screen.btnReceive.visible,
  }).toEqual({ title: '邻家少女', isTomorrow: true, isOffered: false });
});

test('a tap on the way to a received pack leaves the gift of the day', async () => {
  const adapter = onHost(TT);
  record().giftReceive = [0];
  const screen = await open<GiftLayout>(UIManager.Gift);
  await act(screen, 'btnLeft');
  // No time runs between the two taps, so this one lands while the packs still slide. It must
  // start no video and leave giftReceiveTime at 0, because otherwise the day's gift would be spent
  // on a pack the player already has.
  await act(screen, 'btnReceive');
  for (const { close } of adapter.videos) close(true);
  expect({ videoCount: adapter.videos.length, giftReceiveTime: record().giftReceiveTime }).toEqual({
    videoCount: 0,
    giftReceiveTime: 0,
  });
});

// Columns: the trial that is up, the button, the trial that is up next, the events. Accepting
// moves on by one, and from 16, the last, back to 0; declining leaves 3 at 3. The skip event has
// to come before START, which is raised in every case.
test.each([
  ['is taken', 0, 'videoBtn', 1, [['SKIP_LEVEL', 56], ['START']]],
  ['is taken, the last of the table', 16, 'videoBtn', 0, [['SKIP_LEVEL', 57], ['START']]],
  ['is taken, a custom level', 1, 'videoBtn', 2, [['SKIP_SPECIAL', 12], ['START']]],
  ['is declined', 3, 'passBtn', 3, [['START']]],
])('a trial that %s', async (_, trial, button, next, raised) => {
  const adapter = onHost(VV);
  // With today's date the stored trial number stays valid; an older date would start the row at 0
  // again.
  Object.assign(record(), { trial, popTrailTime: Date.now() });
  const screen = await open<TryUseDialogLayout>(UIManager.TRYUSE2);
  await act(screen, button);
  // Each video reports its end twice. The second report must neither raise the events again nor
  // move the trial on by two.
  for (const { close } of [...adapter.videos, ...adapter.videos]) close(true);
  await runMsWithTimers(500);
  expect({ events, trial: record().trial, isScreenGone: screen.destroyed }).toEqual({
    events: raised,
    trial: next,
    isScreenGone: true,
  });
});

test('on another day the trials start again, and on QQ the level waits for the energy box', async () => {
  onHost(QQ, { yk_energy_layer: 1, yk_qq_close_show: 1 });
  // The date is 24 hours back, so trial 5 no longer counts and the offer is trial 0, which is
  // level 56.
  Object.assign(record(), { trial: 5, popTrailTime: Date.now() - 86_400_000 });
  const screen = await open<TryUseDialogLayout>(UIManager.TRYUSE2);
  expect(screen.icon0.picture).toBe('level/1-56.png');
  await runMsWithTimers(2000);
  await act(screen, 'passBtn');
  await runMsWithTimers(1000);
  // START is held back while the energy box is open. Raised earlier, it would begin the level
  // underneath the box.
  expect({ isEnergyOpen: isOpen(UIManager.Energy), events }).toEqual({ isEnergyOpen: true, events: [] });
  await act(stage, 'closeBtn');
  await runMsWithTimers(500);
  expect(events).toEqual([['START']]);
});

// With the switch at 1 the same button also counts as a click on the advertisement; with 0 it
// merely leaves. In both cases the screen closes and calls its handler exactly once, since the
// caller waits for that to go on.
test.each([
  ['OPPO, viewing', OP, 1, 'goBtn', ['show', 'click']],
  ['OPPO, skipping', OP, 0, 'goBtn', ['show']],
  ['vivo, viewing', VV, 1, 'icon', ['show', 'click']],
  ['vivo, closing', VV, 0, 'closeBtn', ['show']],
])('the native advertisement of %s', async (_, host, yk_native_click_switch, button, reports) => {
  const adapter = onHost(host, { yk_native_click_switch, yk_version: host === VV ? '1.0' : '1.4' });
  adapter.native = NATIVE;
  const closeCallbackHandler = vi.fn();
  const screen = await open('commonUI/NativeAdDialog.scene', { closeCallbackHandler, iswin: false });
  await act(screen, button);
  expect(adapter.reports).toEqual(reports);
  expect({ isScreenGone: screen.destroyed, closings: closeCallbackHandler.mock.calls.length }).toEqual({
    isScreenGone: true,
    closings: 1,
  });
});

test('on each host, every way out of the photo and the result leads on', async () => {
  for (const host of [TT, OP, VV, QQ, WX]) {
    const adapter = onHost(host, { yk_click_award_num: 1, yk_native_click_switch: 1 });
    adapter.native = NATIVE;
    const photo = await open(UIManager.PHOTO);
    await act(photo, host === OP ? 'btnContinue' : 'btnSkip');
    await runMsWithTimers(500);
    // The photo opened this screen by itself, so it is looked up on the stage by name.
    const result = stage.children.find((child) => child.name === 'Result') as Box;
    if (host === VV) await act(result, 'btnClosenative');
    await act(result, 'btn_putonglingqu');
    await runMsWithTimers(1500);
    // The host's name is part of the compared object, so a failure inside the loop tells which
    // host it was.
    expect({ host: SdkPlat[host], isPhotoGone: photo.destroyed, isResultGone: result.destroyed }).toEqual({
      host: SdkPlat[host],
      isPhotoGone: true,
      isResultGone: true,
    });
  }
});
