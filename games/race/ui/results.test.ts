import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Box, storage } from '#engine';
import { click, runMsWithTimers, type TestHall, tap } from '#testing';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig } from '../framework/tables';
import { setUpRace } from '../gallery/madeUpRace';
import { openScreens, press } from './testScreens';
import type { UI_RankUpgrade } from './uiRankUpgrade';
import type { UI_Settle } from './uiSettle';

/* The screens from a drop-out or a finish to the home screen, with made-up racers, the real SDK and the hall's host. */

let hall: TestHall;
const reborn = vi.fn();

beforeAll(async () => {
  hall = await openScreens();
  Object.assign(GlobalUnit.gameManager, { Reborn: reborn, ResetGame: () => {} });
}, 30_000);

beforeEach(async () => {
  await hall.playAds();
  await runMsWithTimers(20); // no two races start in one frame
  reborn.mockClear();
  Object.assign(GlobalUnit.dataManager, { cupCount: 0, coinCount: 0, campionCount: 0 });
  Object.assign(GlobalUnit.gameManager, { isEnd: false, hasFinishPlayer: false });
});

afterEach(() => {
  const { ui_dead, ui_end } = GlobalUnit.uiRoot;
  ui_dead.visible = ui_end.visible = false;
});

async function openRevive(cards: number): Promise<void> {
  setUpRace(true, 6);
  GlobalUnit.dataManager.rebornCardCount = cards;
  GlobalUnit.mainPlayer.finishTime = -1;
  GlobalUnit.uiRoot.ui_dead.visible = true;
  await runMsWithTimers(100);
  await hall.playAds();
}

test('a card revives once for two taps, and is kept once the race is over for everybody', async () => {
  const { dataManager, gameManager, uiRoot } = GlobalUnit;
  await openRevive(2);
  await press(uiRoot.ui_dead.owner.btn_reborn_card);
  expect(reborn).toHaveBeenCalledTimes(1);
  expect({ cards: dataManager.rebornCardCount, stored: storage.get('rebornCardCount') }).toEqual({
    cards: 1,
    stored: '1',
  });
  await openRevive(1);
  gameManager.isEnd = true;
  await press(uiRoot.ui_dead.owner.btn_reborn_card);
  expect(reborn).toHaveBeenCalledTimes(1);
  expect({ cards: dataManager.rebornCardCount, results: uiRoot.ui_end.visible }).toEqual({ cards: 1, results: true });
});

test('the revive offer closes after nine seconds, waits for a video, and gives a card for one that ends too late', async () => {
  const { dataManager, gameManager, uiRoot } = GlobalUnit;
  const { ui_dead, ui_end } = uiRoot;
  await openRevive(0);
  expect(ui_dead.owner.text_hint.text).toBe('已完成75%');
  hall.host.adEnding = 'late';
  await press(ui_dead.owner.btn_reborn_ad);
  const { text } = ui_dead.owner.text_time;
  await runMsWithTimers(5000);
  expect(ui_dead.owner.text_time.text).toBe(text);
  click(ui_dead.owner.btn_nothank);
  expect({ offer: ui_dead.visible, results: ui_end.visible }).toEqual({ offer: false, results: true });
  await hall.playAds();
  await runMsWithTimers(9000);
  expect(reborn).not.toHaveBeenCalled();
  expect(dataManager.rebornCardCount).toBe(1);

  ui_end.visible = false;
  await openRevive(0);
  await press(ui_dead.owner.btn_reborn_ad);
  gameManager.isEnd = true; // the race ends while the video plays
  await hall.playAds();
  await runMsWithTimers(100);
  expect(reborn).not.toHaveBeenCalled();
  expect({ stored: storage.get('rebornCardCount'), results: ui_end.visible }).toEqual({ stored: '1', results: true });

  hall.host.adEnding = 'rewarded';
  gameManager.isEnd = ui_end.visible = false;
  await openRevive(0);
  await runMsWithTimers(8500);
  expect(ui_dead.visible).toBe(true);
  await runMsWithTimers(600);
  expect({ offer: ui_dead.visible, results: ui_end.visible }).toEqual({ offer: false, results: true });
});

test('a card for a video that ends too late can be used in the next offer, which is open by then', async () => {
  const { dataManager, uiRoot } = GlobalUnit;
  const { ui_dead, ui_end } = uiRoot;
  const { btn_nothank, btn_reborn_ad, btn_reborn_card, text_reborn_count } = ui_dead.owner;
  await openRevive(0);
  hall.host.adEnding = 'late';
  await press(btn_reborn_ad);
  hall.host.adEnding = 'rewarded';
  click(btn_nothank);
  ui_end.visible = false;
  setUpRace(true, 6);
  ui_dead.visible = true;
  expect(btn_reborn_card.visible).toBe(false);
  await hall.playAds();
  await runMsWithTimers(100);
  const shown = { card: btn_reborn_card.visible, video: btn_reborn_ad.visible, count: Number(text_reborn_count.text) };
  expect(shown).toEqual({ card: true, video: false, count: 1 });
  await press(btn_reborn_card);
  expect(reborn).toHaveBeenCalledTimes(1);
  expect(dataManager.rebornCardCount).toBe(0);
});

test.each([
  ['single', true],
  ['team', false],
])('the rows of a %s race come in as soon as the list opens; the last one sees his own', async (_, isSingle) => {
  const { gameManager, uiRoot } = GlobalUnit;
  setUpRace(isSingle, 12);
  const { ui_end_rank } = uiRoot;
  const { btn_skip, list, rows } = ui_end_rank.owner;
  ui_end_rank.ClearData();
  for (const racer of gameManager.allPlayers.slice(0, 11)) ui_end_rank.PushData(racer);
  ui_end_rank.visible = true;
  await runMsWithTimers(1600);
  const shown = isSingle ? list.array.length : rows.children.filter((row) => (row as Box).x === 0).length;
  expect({ shown, canSkip: btn_skip.visible }).toEqual({ shown: 11, canSkip: false });
  ui_end_rank.PushData(gameManager.allPlayers[11]);
  await runMsWithTimers(200);
  expect(btn_skip.visible).toBe(!isSingle); // all twelve are in
  await runMsWithTimers(4000);
  expect({ canSkip: btn_skip.visible, scrolled: list.position }).toEqual({ canSkip: true, scrolled: list.range });
  ui_end_rank.visible = false;
});

test.each<[string, isSingle: boolean, place: number, cups: number, seen: string[]]>([
  ['alone, first', true, 1, 5, ['img_win_title', 'lightRank', 'text_newscore']],
  ['alone, ended by the countdown', true, 11, 0, ['img_win_title', 'lightRank']],
  ['with the winners, two mates ahead', false, 5, 4, ['img_win_blue', 'lightWin', 'container_team', 'text_newscore']],
  ['with the losers, two mates ahead', false, 6, 0, ['img_win_red', 'lightfail', 'container_team', 'text_newscore']],
])('results %s count once', async (_, isSingle, place, cups, seen) => {
  const { dataManager, uiRoot } = GlobalUnit;
  dataManager.SetFastScore(GlobalUnit.roadManager.roadConifg.scene_key, 500);
  setUpRace(isSingle, place);
  uiRoot.ui_end.ShowEnd(false);
  uiRoot.ui_end.visible = false;
  uiRoot.ui_end.ShowEnd(false);
  expect(uiRoot.ui_end.visible).toBe(false);
  expect(dataManager).toMatchObject({ cupCount: cups, campionCount: place === 1 ? 1 : 0 });
  const { owner } = uiRoot.ui_end;
  const parts = { ...owner } as unknown as Record<string, Box>;
  const names = [
    'img_win_title',
    'lightRank',
    'img_win_blue',
    'img_win_red',
    'lightWin',
    'lightfail',
    'container_team',
  ];
  expect([...names, 'text_newscore'].filter((name) => parts[name].visible)).toEqual(seen);
  const hasArrived = seen.includes('text_newscore');
  if (isSingle) expect(owner.img_win_title.picture).toBe(hasArrived ? 'end/champion.png' : 'end/late.png');
  expect(owner.champion.visible).toBe(isSingle && place === 1);
});

test('who races alone, since no opponent could be loaded, gets his results', () => {
  const { gameManager, mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true, 1);
  gameManager.allPlayers = [mainPlayer];
  uiRoot.ui_end.ShowEnd(false);
  expect(GlobalUnit.dataManager.cupCount).toBe(RankConfig.data[1].reward_cups[0]);
});

test('a new record is shown and kept; a rank-up waits for the home screen and saves what it unlocks', async () => {
  const { dataManager, roadManager, uiRoot } = GlobalUnit;
  const map = roadManager.roadConifg.scene_key;
  dataManager.SetFastScore(map, 65);
  dataManager.cupCount = RankConfig.data[4].cup_count - 1;
  const texts = [1, 2, 3].map((place) => {
    setUpRace(true, place);
    GlobalUnit.gameManager.startTime += place;
    uiRoot.ui_end.ShowEnd(false);
    uiRoot.ui_end.visible = false;
    return uiRoot.ui_end.owner.text_newscore.text;
  });
  expect(texts).toEqual(['你以58.21秒的成绩打破了最高纪录', '你用了 63.58秒', '你用了 68.95秒']);
  expect({ best: dataManager.GetFastScore(map), rank: uiRoot.ui_main.rankInfo?.id }).toEqual({ best: 58.214, rank: 4 });
  const skin = String(RankConfig.data[4].unlock_value[0]);
  expect(storage.get('_unlockedSkinIds')?.split(',')).toContain(skin); // also if the app closes now
});

test('a rank-up marks its new map and gives its skin, and dresses nobody', async () => {
  const { dataManager, uiRoot } = GlobalUnit;
  dataManager.MarkMapOld();
  Object.assign(uiRoot.ui_main, { rankInfo: RankConfig.data[2], visible: false });
  uiRoot.ui_main.visible = true;
  await runMsWithTimers(300);
  expect(uiRoot.ui_main.map_tip.visible).toBe(true);
  const { owner } = GlobalUnit.GetUI('ui_prefabs/ui_rank_upgrade.prefab') as UI_RankUpgrade;
  tap(owner.btn_close);
  expect(owner.live).toBe(false);
  GlobalUnit.ShowUI('ui_prefabs/ui_rank_upgrade.prefab', { rankInfo: RankConfig.data[4] });
  const [skin] = RankConfig.data[4].unlock_value;
  expect({ isOwned: dataManager.IsSkinUnlocked(skin), worn: dataManager.currentSkinId }).toEqual({
    isOwned: true,
    worn: 1,
  });
  tap(owner.btn_close);
});

test('the wheel pays once: plainly, or as often as its needle says; without coins for nothing', async () => {
  const { dataManager } = GlobalUnit;
  const open = async (coins: number) => {
    setUpRace(true);
    dataManager.matchCoin = coins;
    GlobalUnit.ShowUI('ui_prefabs/ui_Settle.prefab', { isWin: true });
    await runMsWithTimers(300);
    await hall.playAds();
    await runMsWithTimers(800);
    return GlobalUnit.GetUI('ui_prefabs/ui_Settle.prefab') as UI_Settle;
  };
  const plain = await open(10);
  for (let i = 0; i < 2; i += 1) click(plain.owner.btn_putonglingqu);
  expect({ coins: dataManager.coinCount, isOpen: plain.owner.live }).toEqual({ coins: 10, isOpen: false });

  const multiplied = await open(10);
  const promised = Number(multiplied.owner.itemNum.text.slice(1));
  click(multiplied.owner.btn_duobeilingqu);
  await hall.playAds();
  expect({ coins: dataManager.coinCount, isOpen: multiplied.owner.live }).toEqual({
    coins: 10 + promised,
    isOpen: false,
  });

  const empty = await open(0);
  expect({ wheel: empty.owner.endWheel.visible, prize: empty.owner.itemNum.text }).toEqual({
    wheel: true,
    prize: '+0',
  });
  click(empty.owner.btn_putonglingqu);
  expect(empty.owner.live).toBe(false);
  expect(dataManager.coinCount).toBe(10 + promised);
});
