/*
 * Checks the screens of a race against made-up racers: revive offer, finish list, results, wheel,
 * countdown, boost, steering, lessons and name tags. The lobby is opened once, and setUpRace then
 * prepares a race of the wanted kind and place without anybody driving it. The tests set fields of
 * the shared managers directly, show a screen and run the clock. Fields that the hooks below do
 * not reset, such as revive cards and best times, last into later tests, so a test sets those it
 * relies on.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Box, fingers, Node3D, stage, storage, Vector3 } from '#engine';
import { click, runMsWithTimers, type TestHall, tap } from '#testing';
import { GlobalUnit } from '../framework/globalUnit';
import { RankConfig } from '../framework/tables';
import { setUpRace } from '../gallery/madeUpRace';
import { openLobby } from './testLobby';
import type { UI_RankUpgrade } from './uiRankUpgrade';
import type { UI_Settle } from './uiSettle';

/** The screens of a race, with made-up racers, the real SDK and the hall's host. */

let hall: TestHall;
const reborn = vi.fn();

// Reborn and ResetGame are replaced on the shared manager for the whole run, so a revive is
// counted here but brings nobody back.
beforeAll(async () => {
  hall = await openLobby();
  Object.assign(GlobalUnit.gameManager, { Reborn: reborn, ResetGame: () => {} });
}, 30_000);

// Clearing the mock forgets its calls but keeps it in place. Cups, coins and wins start at zero,
// which lets the tests compare whole totals instead of differences.
beforeEach(async () => {
  await hall.playAds();
  await runMsWithTimers(20); // no two races start in one frame
  reborn.mockClear();
  Object.assign(GlobalUnit.dataManager, { cupCount: 0, coinCount: 0, campionCount: 0 });
  Object.assign(GlobalUnit.gameManager, { isEnd: false, hasFinishPlayer: false });
});

// ClearRace also stops an end countdown that is still running, which could otherwise end the race
// of the next test.
afterEach(() => {
  const { ui_dead, ui_end, ui_fight } = GlobalUnit.uiRoot;
  for (const screen of [ui_dead, ui_end, ui_fight]) screen.visible = false;
  ui_fight.ClearRace();
});

/**
 * Taps twice with no time in between, like an impatient player. Tests that count calls or cards
 * through this helper thus also show that the second tap has no effect of its own.
 */
async function press(button: Box): Promise<void> {
  await runMsWithTimers(700);
  tap(button);
  tap(button);
  await runMsWithTimers(100);
}

/**
 * Opens the revive offer for a player in sixth place who has not finished. The number of cards is
 * set before the offer is shown, so that it is right from the first moment.
 */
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
  // The race ends while the offer is already open. The card must stay, the results must open, and
  // the count of revives remains at the 1 from above, since the mock is cleared only between
  // tests.
  await openRevive(1);
  gameManager.isEnd = true;
  await press(uiRoot.ui_dead.owner.btn_reborn_card);
  expect(reborn).toHaveBeenCalledTimes(1);
  expect({ cards: dataManager.rebornCardCount, results: uiRoot.ui_end.visible }).toEqual({ cards: 1, results: true });
});

test('the revive offer closes after nine seconds, waits for a video, and ignores one that ends too late', async () => {
  const { ui_dead, ui_end } = GlobalUnit.uiRoot;
  await openRevive(0);
  expect(ui_dead.owner.text_hint.text).toBe('已完成75%');
  hall.host.adEnding = 'late';
  await press(ui_dead.owner.btn_reborn_ad);
  // Keeps the countdown's text while the video is running; five seconds later it must not have
  // moved.
  const { text } = ui_dead.owner.text_time;
  await runMsWithTimers(5000);
  expect(ui_dead.owner.text_time.text).toBe(text);
  click(ui_dead.owner.btn_nothank);
  expect({ offer: ui_dead.visible, results: ui_end.visible }).toEqual({ offer: false, results: true });
  // The video ends only now, after the offer has been closed. Unlike the revive card in the lobby,
  // this reward has nothing left to act on.
  await hall.playAds();
  await runMsWithTimers(9000);
  expect(reborn).not.toHaveBeenCalled();

  hall.host.adEnding = 'rewarded';
  // Hides the results of the first half, so that the check at the end sees them open anew.
  ui_end.visible = false;
  await openRevive(0);
  // With the 100 ms from openRevive this makes 8.6 seconds, just inside the nine; the 600 ms below
  // bring it to 9.2 and close the offer.
  await runMsWithTimers(8500);
  expect(ui_dead.visible).toBe(true);
  await runMsWithTimers(600);
  expect({ offer: ui_dead.visible, results: ui_end.visible }).toEqual({ offer: false, results: true });
});

test.each([
  ['single', true],
  ['team', false],
])('the rows of a %s race come in as soon as the finish list opens, and stand still then', async (_, isSingle) => {
  const { gameManager, uiRoot } = GlobalUnit;
  setUpRace(isSingle, 12);
  const { ui_end_rank } = uiRoot;
  const { btn_skip, list, rows } = ui_end_rank.owner;
  ui_end_rank.ClearData();
  // Eleven of twelve racers are in before the list opens, so their rows have to come in without
  // any further push.
  for (const racer of gameManager.allPlayers.slice(0, 11)) ui_end_rank.PushData(racer);
  ui_end_rank.visible = true;
  await runMsWithTimers(1600);
  // A single race is counted by the entries of its list, a team race by the rows that have
  // finished sliding in and stand at x = 0.
  const shown = isSingle ? list.array.length : rows.children.filter((row) => (row as Box).x === 0).length;
  expect({ shown, canSkip: btn_skip.visible }).toEqual({ shown: 11, canSkip: false });
  ui_end_rank.PushData(gameManager.allPlayers[11]);
  await runMsWithTimers(200);
  // The twelfth racer lets a team skip at once, while a single player gets the button only in the
  // course of the next four seconds.
  expect(btn_skip.visible).toBe(!isSingle); // all twelve are in
  await runMsWithTimers(4000);
  expect({ canSkip: btn_skip.visible, scrolled: list.position }).toEqual({ canSkip: true, scrolled: 0 });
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
  // Closing the results and asking for them again must neither reopen them nor count again: first
  // place gives 5 cups here, not 10.
  uiRoot.ui_end.ShowEnd(false);
  uiRoot.ui_end.visible = false;
  uiRoot.ui_end.ShowEnd(false);
  expect(uiRoot.ui_end.visible).toBe(false);
  expect(dataManager).toMatchObject({ cupCount: cups, campionCount: place === 1 ? 1 : 0 });
  const { owner } = uiRoot.ui_end;
  // Copies the references to the parts into a plain record, so that they can be looked up by the
  // names in the table.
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
  // The filter keeps the order of the names, so the last column of the table must list its parts
  // in that order, with text_newscore at the end. Parts that are visible but not listed fail the
  // test too.
  expect([...names, 'text_newscore'].filter((name) => parts[name].visible)).toEqual(seen);
  // The time is shown only to a player who has arrived, so its absence marks the race that the
  // countdown ended.
  const hasArrived = seen.includes('text_newscore');
  if (isSingle) expect(owner.img_win_title.picture).toBe(hasArrived ? 'end/champion.png' : 'end/late.png');
  expect(owner.champion.visible).toBe(isSingle && place === 1);
});

test('a new record is told and kept; a rank-up waits in the lobby and saves what it unlocks', async () => {
  const { dataManager, roadManager, uiRoot } = GlobalUnit;
  const map = roadManager.roadConifg.scene_key;
  dataManager.SetFastScore(map, 65);
  // One cup short of rank 4, so the 5 cups of the first place are enough to reach it.
  dataManager.cupCount = RankConfig.data[4].cup_count - 1;
  const texts = [1, 2, 3].map((place) => {
    setUpRace(true, place);
    // The three races are set up without any time passing, and this gives each a start time of its
    // own.
    GlobalUnit.gameManager.startTime += place;
    uiRoot.ui_end.ShowEnd(false);
    uiRoot.ui_end.visible = false;
    return uiRoot.ui_end.owner.text_newscore.text;
  });
  // The record to beat is 65. The first race breaks it with 58.21; the second, at 63.58, is also
  // below 65 but no longer a record, which shows that the new best was kept. The text has two
  // decimals, the stored time three.
  expect(texts).toEqual(['你以58.21秒的成绩打破了最高纪录', '你用了 63.58秒', '你用了 68.95秒']);
  expect({ best: dataManager.GetFastScore(map), rank: uiRoot.ui_main.rankInfo?.id }).toEqual({ best: 58.214, rank: 4 });
  const skin = String(RankConfig.data[4].unlock_value[0]);
  // Split at the commas, so that an id is compared whole and is not found inside a longer one.
  expect(storage.get('_unlockedSkinIds')?.split(',')).toContain(skin); // also if the app closes before the lobby shows
});

test('a rank-up marks its new map and gives its skin, and dresses nobody', async () => {
  const { dataManager, uiRoot } = GlobalUnit;
  dataManager.MarkMapOld();
  // The lobby takes up the waiting rank when it is shown. It is hidden here first, so that the
  // next line is a real change.
  Object.assign(uiRoot.ui_main, { rankInfo: RankConfig.data[2], visible: false });
  uiRoot.ui_main.visible = true;
  await runMsWithTimers(300);
  expect(uiRoot.ui_main.map_tip.visible).toBe(true);
  const { owner } = GlobalUnit.GetUI('ui_prefabs/ui_rank_upgrade.prefab') as UI_RankUpgrade;
  tap(owner.btn_close);
  expect(owner.live).toBe(false);
  GlobalUnit.ShowUI('ui_prefabs/ui_rank_upgrade.prefab', { rankInfo: RankConfig.data[4] });
  const [skin] = RankConfig.data[4].unlock_value;
  // The skin is owned as soon as the screen is shown, before any button is pressed, and skin 1
  // stays on.
  expect({ isOwned: dataManager.IsSkinUnlocked(skin), worn: dataManager.currentSkinId }).toEqual({
    isOwned: true,
    worn: 1,
  });
  tap(owner.btn_close);
});

test('the wheel pays once: plainly, or as often as its needle says; without coins for nothing', async () => {
  const { dataManager } = GlobalUnit;
  // Opens the wheel for a race that earned the given coins. They are set after the race is set up
  // and before the screen opens, and videos are played out before a test presses anything.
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
  // Drops the plus sign in front of the number. It is read before the click, as this shown amount
  // is what has to be paid.
  const promised = Number(multiplied.owner.itemNum.text.slice(1));
  click(multiplied.owner.btn_duobeilingqu);
  await hall.playAds();
  // The total still holds the 10 coins of the plain payout: a shown +30 would make 40.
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

test('the name of a stretch gives way to the end countdown', () => {
  const { mainPlayer, roadManager, uiRoot } = GlobalUnit;
  setUpRace(true);
  const { ui_fight } = uiRoot;
  const { text_place } = ui_fight.owner;
  // Approaches the stretch from 100 to 50 before it, with an update at each, so that the screen
  // sees the player come closer. Each call starts again from 100.
  const reachStretch = () => {
    for (const way of [100, 50]) {
      mainPlayer.moveDistance = roadManager.highlightDistance - way;
      ui_fight._OnUpdate();
    }
    return text_place.visible;
  };
  ui_fight.visible = true;
  expect(reachStretch()).toBe(true);
  ui_fight.ShowEnd(5);
  // The fields are evaluated in this order: the text is read right after the countdown starts, and
  // only then does the player approach once more.
  expect({ isStillShown: text_place.visible, isShownAgain: reachStretch() }).toEqual({
    isStillShown: false,
    isShownAgain: false,
  });
});

test('the race ends six seconds after the first finish; an old countdown never ends the next one', async () => {
  const { gameManager, uiRoot } = GlobalUnit;
  const end = vi.spyOn(gameManager, 'EndGame').mockReturnValue();
  setUpRace(true);
  uiRoot.ui_fight.visible = true;
  uiRoot.ui_fight.ShowEnd(5);
  // The count from 5 down to 0 takes six seconds, as the 0 is also shown for one. At 5.9 seconds
  // it stands at 0 without having ended the race; at 6.1 it has.
  await runMsWithTimers(5900);
  expect(end).not.toHaveBeenCalled();
  expect(uiRoot.ui_fight.owner.text_notice_time.value).toBe('0');
  await runMsWithTimers(200);
  expect(end).toHaveBeenCalledTimes(1);
  uiRoot.ui_fight.ShowEnd(5);
  // Clearing the race has to cancel the countdown just started. Seven seconds would be long enough
  // for it to run out, yet the number of calls stays at 1.
  uiRoot.ui_fight.ClearRace();
  await runMsWithTimers(7000);
  expect(end).toHaveBeenCalledTimes(1);
});

test.each<[string, open: () => void]>([
  ['ui_match', () => GlobalUnit.gameManager.StartMatch(true)],
  ['ui_map', () => GlobalUnit.ShowUI('ui_prefabs/ui_map.prefab')],
])('the lobby stays in sight under %s', async (name, open) => {
  const path = `ui_prefabs/${name}.prefab`;
  const { ui_main } = GlobalUnit.uiRoot;
  // Earlier tests may have left the lobby hidden.
  ui_main.visible = true;
  open();
  await vi.waitUntil(async () => {
    await runMsWithTimers(20);
    return GlobalUnit.GetUI(path)?.live;
  }, 20_000);
  expect(ui_main.owner).toMatchObject({ visible: true, alpha: 1 });
  GlobalUnit.HideUI(path);
});

test('a boost needs a whole video, and lapses when the race is over by then', async () => {
  const { gameManager, mainPlayer, uiRoot } = GlobalUnit;
  // Only the remaining boost time is set, which the button's picture follows, and the player is
  // not moved.
  const speedUp = vi.spyOn(mainPlayer, 'SpeedUp').mockImplementation(() => {
    mainPlayer.curSpeedUpTime = 10;
  });
  setUpRace(true);
  Object.assign(mainPlayer, { isFinished: false, isSuperSpeedUp: false, curSpeedUpTime: 0 });
  uiRoot.ui_fight.visible = true;
  const { btn_speedup } = uiRoot.ui_fight.owner;
  const boosts: Record<string, number> = {};
  // The rewarded video comes last, so that its boost is still on when the picture is checked after
  // the loop.
  for (const ending of ['unrewarded', 'late', 'rewarded'] as const) {
    speedUp.mockClear();
    hall.host.adEnding = ending;
    await press(btn_speedup);
    // Set after the tap and before the video ends, so the race is over only by the time the reward
    // arrives.
    gameManager.isEnd = ending === 'late';
    await hall.playAds();
    await runMsWithTimers(9000);
    gameManager.isEnd = false;
    boosts[ending] = speedUp.mock.calls.length;
  }
  expect(boosts).toEqual({ unrewarded: 0, late: 0, rewarded: 1 });
  expect(btn_speedup.picture).toBe('game/spurt_1.png');
  mainPlayer.curSpeedUpTime = 0;
  await runMsWithTimers(200);
  expect(btn_speedup.picture).toBe('game/spurt.png');
});

test('one finger steers, over the boosts too, until it is lifted or lost; another one presses those meanwhile', async () => {
  const { mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true);
  Object.assign(mainPlayer, { isFinished: false, isSuperSpeedUp: false });
  let turned = 0;
  // Adds up the turns instead of steering, so that the whole way of the finger can be compared
  // with one number.
  vi.spyOn(mainPlayer, 'HandleTurn').mockImplementation((turn) => {
    turned += turn;
  });
  const steering = () => ({ turned, isPressed: mainPlayer.isPressed });
  uiRoot.ui_fight.visible = true;
  await runMsWithTimers(700);
  const { btn_speedup } = uiRoot.ui_fight.owner;
  // A point just inside the left edge of the boost button, at half its height, in the coordinates
  // the fingers use.
  const { x, y } = btn_speedup.toStage({ x: 10, y: btn_speedup.height / 2 });
  // Moves before it presses, which must not turn anything. The drag then crosses the full width at
  // the height of the boost button, and the small steps add up to a turn of 1.
  fingers.move(1, 100, y);
  fingers.press(1, 0, y - 300);
  for (let way = 0; way <= stage.width; way += 10) fingers.move(1, way, y);
  expect(steering()).toEqual({ turned: expect.closeTo(1), isPressed: true });

  fingers.press(2, x, y);
  fingers.lift(2, x, y);
  expect(hall.host.isShowingAds).toBe(true);
  await hall.playAds();
  // Away from the button the second finger must not steer either: its 300 pixels leave the sum at
  // 1, and lifting it does not release the first finger.
  fingers.press(2, 200, 600);
  fingers.move(2, 500, 600);
  fingers.lift(2, 500, 600);
  expect(steering()).toEqual({ turned: expect.closeTo(1), isPressed: true });

  // A lost finger counts as lifted, and its later moves are ignored.
  fingers.lose(1);
  fingers.move(1, 0, y);
  expect(steering()).toEqual({ turned: expect.closeTo(1), isPressed: false });
});

test('the steering guide goes with the first touch, comes once a day, and no lesson lies over it', () => {
  const { dataManager, mainPlayer, roadManager, uiRoot } = GlobalUnit;
  setUpRace(true);
  // NaN equals no date, so the guide takes this for the first race of the day.
  dataManager.lastOpenTime = Number.NaN;
  const { ui_fight } = uiRoot;
  const { flight, img_guide, leap } = ui_fight.owner;
  const lessons = () => {
    ui_fight._OnUpdate();
    return { steering: img_guide.visible, leaping: leap.visible, flying: flight.visible };
  };
  roadManager.leaps = [{ distance: 300, side: 1 }];
  // Puts the player exactly at the sign. While isInRoad is true the leap does not count as done,
  // so its lesson remains due; wayBack calls up the lesson on flying. Both must wait for the
  // steering guide.
  Object.assign(mainPlayer, { isInRoad: true, moveDistance: 300, wayBack: { heading: 0, place: new Vector3() } });
  const isSliding = vi.spyOn(mainPlayer, 'isSliding', 'get').mockReturnValue(true);
  ui_fight.visible = true;
  expect(lessons()).toEqual({ steering: true, leaping: false, flying: false });
  fingers.press(1, 300, 700);
  fingers.lift(1, 300, 700);
  expect(lessons()).toEqual({ steering: false, leaping: true, flying: true });
  // Undone by hand, since the player is shared with the tests that follow.
  mainPlayer.wayBack = null;
  isSliding.mockRestore();
  ui_fight.visible = false;
  ui_fight.visible = true; // after a revive
  expect(img_guide.visible).toBe(false);
});

test('tags stand over everybody within two places, smaller with the distance, until the lobby', () => {
  const { followCamera, gameManager, mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true, 5);
  const { ui_name } = uiRoot;
  const racers = gameManager.allPlayers.filter((racer) => racer !== mainPlayer);
  const { x, y, z } = mainPlayer.owner.worldPosition;
  // The direction in which the camera looks. The racers are lined up along it, 10 units apart and
  // starting at the player's own place, so that they lie in front of the camera.
  const way = new Vector3(0, 0, -1).applyQuaternion(followCamera.camera.worldRotation);
  racers.forEach((racer, i) => {
    racer.owner = new Node3D();
    GlobalUnit.s3d.add(racer.owner);
    racer.owner.worldPosition.set(x + way.x * 10 * i, y + way.y * 10 * i, z + way.z * 10 * i);
    racer.isFinished = false;
    ui_name.GenNewName(racer);
  });
  ui_name.visible = true;
  ui_name.UpdateAllUIPos();
  const tags = racers.map(({ head_text }) => head_text?.owner as Box);
  // The player is fifth and not in this list, so its entries are places 1 to 4 and 6 to 12. Places
  // 3, 4, 6 and 7 are within two of his: entries 2 to 5, with two hidden before and five after.
  expect(tags.map(({ visible }) => visible)).toEqual([false, false, ...Array(4).fill(true), ...Array(5).fill(false)]);
  // Entry 5 stands 50 units away, where a tag has half its size.
  expect(tags[5].scaleX).toBeCloseTo(0.5);
  // Neither the revive offer nor the results may hide or fade the tags.
  uiRoot.ui_dead.visible = true;
  uiRoot.ui_end.ShowEnd(true);
  expect(ui_name.owner).toMatchObject({ visible: true, alpha: 1 });
  ui_name.visible = false;
});
