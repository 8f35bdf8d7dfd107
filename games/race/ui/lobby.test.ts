/*
 * Drives the home screen's pop-ups by taps, and checks the player's record, the storage and the
 * messages to the hall afterwards. The page is opened once, so coins, skins and screens already
 * made carry over from test to test, and the order of the tests matters. A test opens a pop-up,
 * taps its buttons, and lets time pass or videos end through the helpers, because nothing is
 * awaited from the game itself.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Box, Picture, storage } from '#engine';
import { click, runMsWithTimers, type TestHall, tap } from '#testing';
import { EUnlockType } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { CharactorConfig, RankConfig, SignConfig } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import { openScreens } from './testScreens';
import type { UI_Set } from './uiSet';
import type { UI_SIgn } from './uiSign';
import type { UI_Skin } from './uiSkin';
import type { UI_TryReborn } from './uiTryReborn';

/* The home screen and its pop-ups, with the real SDK and the hall's host behind them. */

let hall: TestHall;

beforeAll(async () => {
  hall = await openScreens();
}, 30_000);

// A video left over from the last test still ends in the way that test chose; the ending is set
// back to a full reward only afterwards.
beforeEach(async () => {
  await hall.playAds();
  hall.host.adEnding = 'rewarded';
});

/**
 * Shows a pop-up and runs the clock in steps of 100 ms until it can be found, then plays out any
 * video it brought along. The type parameter is merely a cast, so the caller has to name the class
 * that fits the prefab.
 */
async function open<Screen extends WKUI>(name: string, openData?: object): Promise<Screen> {
  const path = `ui_prefabs/${name}.prefab`;
  GlobalUnit.ShowUI(path, openData);
  await vi.waitUntil(async () => {
    await runMsWithTimers(100);
    return GlobalUnit.GetUI(path);
  }, 20_000);
  await hall.playAds();
  return GlobalUnit.GetUI(path) as Screen;
}

/**
 * Taps a button that offers a video and plays it with the ending set in hall.host.adEnding. The
 * 100 ms let the tap take effect before the videos are played.
 */
async function watch(button: Box): Promise<void> {
  await runMsWithTimers(400); // or it would be a double tap
  tap(button);
  await runMsWithTimers(100);
  await hall.playAds();
  await runMsWithTimers(9000);
}

/**
 * The sort orders in the sequence of the children. A child without a screen script counts as -1,
 * so a stray node would show up in the comparison.
 */
function order(): number[] {
  return GlobalUnit.uiRoot.root.children.map((child) => child.getScript(WKUI)?.sortOrder ?? -1);
}

test('pop-ups lie over the home screen and below the screens of a race, the newest on top', async () => {
  const sign = await open('ui_sign');
  const map = await open('ui_map');
  const coins = await open('ui_getCoin');
  // Read from the back: home screen, sign-in, map, seven screens at 10, and last the coin pop-up,
  // which shares their number but is newer.
  expect(order()).toEqual([1, 2, 2, ...Array(7).fill(10), 10]);
  expect(GlobalUnit.uiRoot.root.children[2]).toBe(map.owner);
  for (const screen of [sign, map, coins]) screen.HideUI();
  expect(order()).toEqual([1, ...Array(7).fill(10)]);
});

test('a gift a day, kept over missed days, and an extra one only for a whole video', async () => {
  // The 1st is claimed, a second visit on that date finds nothing, and the gift of the 2nd is
  // deliberately left. The 5th therefore still offers day 2, and the 6th day 3.
  const days: { day: number; isClaimable: boolean; coins: number }[] = [];
  for (const date of [1, 1, 2, 5, 6]) {
    // Months count from zero, so this is June. Noon keeps the seconds run below from crossing
    // midnight.
    vi.setSystemTime(new Date(2030, 5, date, 12));
    const { owner } = await open<UI_SIgn>('ui_sign');
    const { dataManager } = GlobalUnit;
    const isClaimable = owner.btn_get.visible;
    if (date !== 2 && isClaimable) tap(owner.btn_get);
    // Whether the gift could be claimed was read before the tap, but the coins are read after it
    // and include the gift.
    days.push({ day: dataManager.curSignDay, isClaimable, coins: dataManager.coinCount });
    await runMsWithTimers(3000); // the button comes late
    tap(owner.box_add.visible ? owner.btn_No : owner.btn_Close);
    expect(GlobalUnit.uiRoot.ui_main.owner.img_sign_red.visible).toBe(!dataManager.isGetSignReward);
  }
  expect(days).toEqual([
    { day: 1, isClaimable: true, coins: 500 },
    { day: 1, isClaimable: false, coins: 500 },
    { day: 2, isClaimable: true, coins: 500 },
    { day: 2, isClaimable: true, coins: 500 }, // a revive card
    { day: 3, isClaimable: true, coins: 1500 },
  ]);
  vi.setSystemTime(new Date(2030, 5, 7, 12));
  const { owner } = await open<UI_SIgn>('ui_sign');
  tap(owner.btn_get);
  expect(owner.btn_get_add.scaleX).toBe(1); // at once
  // Day 3 was claimed on the 6th, so the 7th gives day 4, whose row holds the extra coins.
  const { add_value } = SignConfig.data[4];
  for (const [ending, state] of [
    ['unrewarded', { isOpen: true, coins: 1500 }],
    ['rewarded', { isOpen: false, coins: 1500 + add_value }],
  ] as const) {
    // The broken-off video must leave the pop-up open and the coins at 1500, since the second
    // round taps the same button again.
    hall.host.adEnding = ending;
    await watch(owner.btn_get_add);
    expect({ isOpen: owner.live, coins: GlobalUnit.dataManager.coinCount }).toEqual(state);
  }
});

test('skins are bought, or unlocked by videos; a locked one is only looked at', async () => {
  const { dataManager, uiRoot } = GlobalUnit;
  const skins = CharactorConfig.dataList;
  const bought = skins.findIndex((skin) => skin.unlock_type === 1);
  const watched = skins.findIndex((skin) => skin.unlock_type === 3);
  // One coin short of the price: the tap must open the coin pop-up and leave skin 1 on. With the
  // missing coin added below, the same tap buys the skin and leaves exactly 0.
  dataManager.coinCount = skins[bought].unlock_value - 1;
  const { owner } = await open<UI_Skin>('ui_skin');
  owner.item_list.selectedIndex = bought;
  tap(owner.img_coin_unlock);
  await runMsWithTimers(100);
  await hall.playAds();
  expect(dataManager.currentSkinId).toBe(1);
  expect(GlobalUnit.GetUI('ui_prefabs/ui_getCoin.prefab')?.live).toBe(true);
  GlobalUnit.HideUI('ui_prefabs/ui_getCoin.prefab');
  dataManager.coinCount += 1;
  tap(owner.img_coin_unlock);
  expect(dataManager).toMatchObject({ currentSkinId: skins[bought].id, coinCount: 0 });

  owner.item_list.selectedIndex = watched;
  for (let i = 0; i < skins[watched].unlock_value; i += 1) {
    // The label counts the videos seen so far: a price of 3 would read 0/3, 1/3 and 2/3 before
    // each of the three videos.
    expect(owner.adTxt.text).toBe(`免费领取(${i}/${skins[watched].unlock_value})`);
    await watch(owner.btn_watchad);
  }
  expect(dataManager.currentSkinId).toBe(skins[watched].id);
  tap(owner.btn_back);
  expect(storage.get('_currentSkinId')).toBe(String(skins[watched].id));
  const { visible, text_coin } = uiRoot.ui_main.owner;
  expect({ isLobbyShown: visible, coins: text_coin.text }).toEqual({ isLobbyShown: true, coins: '0' });
});

test('a tap puts on the skin of the selected card, won meanwhile or left for a card without a skin', async () => {
  const { dataManager } = GlobalUnit;
  const skins = CharactorConfig.dataList;
  const won = skins.findIndex(({ unlock_type }) => unlock_type === EUnlockType.Sign);
  const { owner } = await open<UI_Skin>('ui_skin');
  const { item_list } = owner;
  // Scrolls first and asks for the cell after the list has had time to move.
  const tapCard = async (index: number) => {
    item_list.scrollTo(index);
    await runMsWithTimers(700);
    tap(item_list.cellAt(index));
  };
  await tapCard(won);
  expect(dataManager.currentSkinId).not.toBe(skins[won].id);
  dataManager.UnlockSkin(skins[won].id);
  // Two starting points: the won card is already selected, or the selection stands one past the
  // last skin.
  for (const before of [won, skins.length]) {
    // Back to skin 1, or the check after the taps would pass without any change.
    dataManager.currentSkinId = 1;
    await tapCard(before); // the second one is only announced
    await tapCard(won);
    expect(dataManager.currentSkinId).toBe(skins[won].id);
  }
  tap(owner.btn_back);
});

test('a revive card comes also from a video that ends after its offer was closed', async () => {
  const { dataManager } = GlobalUnit;
  const before = dataManager.rebornCardCount;
  const { owner } = await open<UI_TryReborn>('ui_try_reborn', { isSingle: true, isStart: false });
  await runMsWithTimers(500);
  hall.host.adEnding = 'late';
  tap(owner.img_btn_do);
  await runMsWithTimers(9000);
  tap(owner.btn_close);
  // Closing the offer neither gives a card nor cancels the video, whose reward arrives with
  // playAds below.
  expect({ isOpen: owner.live, cards: dataManager.rebornCardCount }).toEqual({ isOpen: false, cards: before });
  await hall.playAds();
  expect(dataManager.rebornCardCount).toBe(before + 1);
});

test('a switch is kept, and told to the hall', async () => {
  const screen = await open<UI_Set>('ui_set', { isSet: true });
  tap(screen.owner.box3);
  await runMsWithTimers(300);
  const told = hall.host.calls.filter(({ name }) => name === 'updateStatusInfo');
  expect(storage.get('shakeOn')).toBe('0');
  expect(JSON.stringify(told[told.length - 1])).toContain('vibrate');
  const knob = screen.owner.box3.getChild('swit', Picture);
  expect(knob.x).toBe(22);
  // Two taps cancel each other out, so the knob has to come to rest where it began, although the
  // second one interrupts its slide.
  for (let taps = 0; taps < 2; taps += 1) {
    tap(screen.owner.box3); // the second tap comes while the knob slides
    await runMsWithTimers(60);
  }
  await runMsWithTimers(300);
  expect(knob.x).toBe(22);
  screen.HideUI();
});

test.each<[string, open: () => void]>([
  ['ui_match', () => GlobalUnit.gameManager.StartMatch(true)],
  ['ui_map', () => GlobalUnit.ShowUI('ui_prefabs/ui_map.prefab')],
])('the home screen stays in sight under %s', async (name, open) => {
  const path = `ui_prefabs/${name}.prefab`;
  const { ui_main } = GlobalUnit.uiRoot;
  ui_main.visible = true;
  open();
  // Short steps, so that the home screen is looked at soon after the pop-up opens, when a fade
  // would still show in its alpha.
  await vi.waitUntil(async () => {
    await runMsWithTimers(20);
    return GlobalUnit.GetUI(path)?.live;
  }, 20_000);
  expect(ui_main.owner).toMatchObject({ visible: true, alpha: 1 });
  GlobalUnit.HideUI(path);
});

test('a race that starts is alone: no other screen opens with it', async () => {
  const { gameManager, uiRoot } = GlobalUnit;
  const { owner } = uiRoot.ui_main;
  // Keeps a real race from starting and counts the attempts.
  const start = vi.spyOn(gameManager, 'StartMatch').mockReturnValue();
  GlobalUnit.ShowUI('ui_prefabs/ui_rank_upgrade.prefab', { rankInfo: RankConfig.data[2] });
  tap(owner.img_btn_single); // the rank-up is still on its way
  await runMsWithTimers(300);
  // GetUI also finds screens that have been closed, so null says that this one was never made on
  // this page.
  expect(GlobalUnit.GetUI('ui_prefabs/ui_skin_try.prefab') === null).toBe(true);
  GlobalUnit.HideUI('ui_prefabs/ui_rank_upgrade.prefab');

  tap(owner.img_btn_single);
  tap(owner.btn_skin);
  await runMsWithTimers(300);
  const isShopOpen = GlobalUnit.GetUI('ui_prefabs/ui_skin.prefab')?.live;
  // False, not undefined, expects a shop that exists but is closed; the skin tests above have made
  // it.
  expect({ isLobbyShown: uiRoot.ui_main.visible, isShopOpen }).toEqual({ isLobbyShown: true, isShopOpen: false });
  // Both offers stand between the button and the race, and have to be closed in this order before
  // StartMatch is called.
  for (const name of ['ui_skin_try', 'ui_try_reborn']) {
    click(GlobalUnit.GetUI(`ui_prefabs/${name}.prefab`)?.owner, 'btn_close');
    await runMsWithTimers(300);
  }
  expect(start).toHaveBeenCalledTimes(1);
});
