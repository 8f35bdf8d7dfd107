/*
 * Drives a round by taps and game events, from the home screen through the offers and the run to
 * its result, and checks the screens, payments and reports that follow. A running video is a
 * reward callback in the shared queue: calling it ends the video with its reward, while emptying
 * the queue ends it without one. Stubs are installed once, whereas player, date, storage and queue
 * are new for every test. A test changes the player's data first and then opens a screen. Waits
 * between the steps let screens load and animations run.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, boxAt, files, PendingReward, stage, storage } from '#engine';
import { runMsAsync, tap } from '#testing';
import { VynControl, VynCurrency, VynEvent, VynPlatform, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { GameEvent } from '../events';
import { ItemType, LevelMode, MoveForwardArgs, ResurgenceType } from '../gameEnum';
import { Role } from '../role/role';
import { SkinShowScene } from '../world/skinScenes';
import { newPlayer, open, openScreens, screenNamed, shown } from './testScreens';

/**
 * Vitest moves vi.mock above the imports, so its factory can only use an object that is created
 * just as early. That is what vi.hoisted is for.
 */
const world = vi.hoisted(() => ({
  start: vi.fn(),
  showMainScene: vi.fn(),
  showEndLess: vi.fn(),
  roadLevel: vi.fn(),
  covered: () => 0.5,
  stepsToTop: () => 3,
}));
vi.mock('../control3D', () => world);

/* Taps through the game's screens with the 3D world mocked. Videos end when a test says so. */

const girl = { setState: vi.fn(), changeSkin: vi.fn() };
const sdk = {
  showSpot: vi.fn(),
  showBanner: vi.fn(),
  onGameStart: vi.fn(),
  onGameSuccess: vi.fn(),
  onGameFail: vi.fn(),
};
/**
 * Reward callbacks of videos that have not ended, oldest first. Tests take them with shift or pop,
 * and the optional call after it does nothing if no video was asked for.
 */
let videos: (() => void)[] = [];

beforeAll(async () => {
  vi.stubGlobal('VessikSdk', { ...sdk, showVideoAd: (reward: () => void) => videos.push(reward) });
  // The platform counts a video as running for as long as the queue holds a callback. Setting
  // videos to an empty array therefore also tells the game that the video is over.
  vi.spyOn(VynPlatform.AD, 'isVideoOut', 'get').mockImplementation(() => videos.length > 0);
  await openScreens();
  // The girl stands in for the role, so changes of state and outfit are recorded and not carried
  // out.
  Object.assign(Role, { ins: girl });
  Object.assign(SkinShowScene, { ins: { show() {} } });
});

beforeEach(() => {
  // Only Date is faked, and timers stay real. Months count from 0, so this is noon on 1 May 2030,
  // hours away from a change of day.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 4, 1, 12) });
  // Forgets the recorded calls but keeps the implementations, which the getter set in beforeAll
  // depends on.
  vi.clearAllMocks();
  storage.clear();
  videos = [];
  newPlayer();
  world.roadLevel.mockReturnValue(1);
  // Drawing the main scene makes the road take on the level displayed at that moment; until then
  // the road is at level 1.
  world.showMainScene.mockImplementation(() => world.roadLevel.mockReturnValue(VynControl.Game.levelDisplay));
  // With 0 the home screen can open the daily sign-in over itself, as a test further down shows.
  // The value 1 keeps it out of the way.
  GameData.CheckIn.lastDate = 1;
});

afterEach(() => {
  for (const screen of VynScene.getCurShowSceneArr()) screen.removeFromParent();
  // Pays what is still pending now, so that no reward of this test is left over for the player of
  // the next one.
  PendingReward.settleAll();
  vi.useRealTimers();
});

// A run costs 5 stamina, taken when the run begins and not when an offer opens: level 1 goes
// straight to the run and leaves 0, while the offers of levels 2 and 3 still show 5. With 4
// stamina no start is reported.
test.each([
  { level: 1, stamina: 5, opens: 'Levels', left: 0 },
  { level: 2, stamina: 5, opens: 'PropTry', left: 5 },
  { level: 3, stamina: 5, opens: 'SkinTry', left: 5 },
  { level: 3, stamina: 5, opens: 'PropTry', left: 5, hasAllWings: true },
  { level: 1, stamina: 4, opens: 'ADGetReward', left: 4, reports: [] },
])('a tap in level $level with $stamina stamina leads to $opens', async (round) => {
  const { level, stamina, opens, left, hasAllWings, reports = [[LevelMode.common, level]] } = round;
  VynControl.Game.level = level;
  VynCurrency.Stamina.num = stamina;
  // With these four outfits owned there is none left to try, so level 3 falls back to the sprint
  // offer.
  if (hasAllWings) for (const ID of [214, 215, 216, 217]) GameData.Skin.setObjCompeletByID(ID);
  const home = await open('Start');
  // The second tap must have no effect. Otherwise the start would be reported twice.
  for (const _ of [1, 2]) tap(home.startPic);
  await runMsAsync(400);
  expect({ screen: shown().at(-1), stamina: VynCurrency.Stamina.num }).toEqual({ screen: opens, stamina: left });
  expect(sdk.onGameStart.mock.calls).toEqual(reports);
});

test.each([LevelMode.common, LevelMode.endless])(
  'the titles of the home screen cover nothing of its start area: %s',
  async (mode) => {
    GameData.Level.mode = mode;
    await open('Start');
    // Probes eight points, from y 140 to 280, down the middle of a screen that is 576 wide.
    for (let y = 140; y < 300; y += 20) expect(boxAt(288, y).name).toBe('startPic');
  },
);

test('the mode changes behind a cover; one endless run a day is free, and none costs stamina', async () => {
  const home = await open('Start');
  tap(home.btnCutMode);
  await runMsAsync(2800);
  // At 2800 ms the cover is still closed, so this tap must start nothing. The mode has changed 600
  // ms later.
  tap(home.startPic);
  expect({ mode: GameData.Level.mode, screens: shown() }).toEqual({ mode: LevelMode.common, screens: ['Start'] });
  await runMsAsync(600);
  expect({ mode: GameData.Level.mode, endlessRoads: world.showEndLess.mock.calls.length }).toEqual({
    mode: LevelMode.endless,
    endlessRoads: 1,
  });

  // The first run of the day asks for no video and the second asks for one. Both begin although
  // the player has no stamina.
  for (const videosAsked of [0, 1]) {
    const again = await open('Start');
    tap(again.startPic);
    await runMsAsync(400);
    tap(screenNamed('DialogHint').btnConfirmDouble);
    expect(videos).toHaveLength(videosAsked);
    videos.pop()?.();
    await runMsAsync(400);
    tap(screenNamed('PropTry').btnDirect);
    await runMsAsync(400);
    expect({ screens: shown(), stamina: VynCurrency.Stamina.num }).toEqual({ screens: ['Levels'], stamina: 0 });
  }
  expect(sdk.onGameStart.mock.calls).toEqual([
    [LevelMode.endless, 1],
    [LevelMode.endless, 1],
  ]);
});

test('gains add up when they follow each other quickly, and so do losses', async () => {
  const hud = await open('Levels');
  const sound = vi.spyOn(GameData.Sound, 'playSoundByID').mockReturnValue(null);
  const seen: string[] = [];
  // The first energy of a run is its starting stock and not a gain, so the counter stays hidden.
  VynEvent.notify(GameEvent.bubblesNum, [3, 3, 0.06]);
  expect(hud.lbContinuousNum.visible).toBe(false);
  // Each pair is a change and the wait before it. Changes of the same sign add up after 400 ms: 1,
  // 1, 1 and 2 lead to +5. A wait of 1200 ms or a change of sign begins a new sum.
  for (const [change, wait] of [
    [1, 0],
    [1, 400],
    [1, 400],
    [2, 400],
    [1, 1200],
    [-2, 400],
    [-2, 400],
    [1, 400],
  ]) {
    await runMsAsync(wait);
    // The faked Date does not advance by itself, so it is moved by the same time as the real wait.
    vi.setSystemTime(Date.now() + wait);
    VynEvent.notify(GameEvent.bubblesNum, [10, change, 0.2]);
    seen.push(hud.lbContinuousNum.text);
  }
  expect(seen).toEqual(['+1', '+2', '+3', '+5', '+1', '-2', '-4', '+1']);
  // The sound goes up by one ID per gain, whatever its size, and starts again at 11 with a new
  // sum. Losses are silent.
  expect(sound.mock.calls.flat()).toEqual([11, 12, 13, 14, 11, 11]);
  // At a ratio of 0.2 the rainbow is still 80 percent of 321 away from the top.
  expect(hud.imgRainbowEnergy.y).toBeCloseTo(321 * 0.8);
});

test('the counter stays on one side of her and on the screen, wherever she runs', async () => {
  const { boxRoleData, lbContinuousNum } = await open('Levels');
  VynEvent.notify(GameEvent.bubblesNum, [3, 3, 0.06]);
  VynEvent.notify(GameEvent.bubblesNum, [13, 10, 0.26]);
  for (let x = 130; x <= 450; x += 20) {
    VynEvent.notify(GameEvent.updateRoleDataDisplay, [{ x, y: 600 }]);
    // The distance of the counter from the girl. It must stay positive, which keeps the counter on
    // her right, even at x 450 where the room to the edge is smallest.
    const aside = lbContinuousNum.x - boxRoleData.pivotX;
    expect(aside).toBeGreaterThan(0);
    expect(x + aside + lbContinuousNum.width / 2).toBeLessThanOrEqual(576);
  }
});

test('the gauge shows which mistakes would end the run, and when it is full', async () => {
  const hud = await open('Levels');
  // The order matters: 9 is calm on the way up, but a warning once the energy has been at 12. A
  // full gauge at 50 also plays the signal, and 49 is calm again.
  const signals = [3, 9, 12, 9, 2, 1, 50, 49].map((energy) => {
    VynEvent.notify(GameEvent.bubblesNum, [energy, 1, energy / 50]);
    return [hud.lbStorage.text, hud.aniSignal.isPlaying];
  });
  const calm = ['能量', false];
  const weak = ['小心', false];
  expect(signals).toEqual([calm, calm, calm, weak, weak, ['危险', true], ['满了', true], calm]);
});

// A score of 10 with 20 percent more makes 12, and five times that is 60. A video that ends after
// the plain claim only adds the missing 48, and a second tap or a second video adds nothing.
test.each([
  ['without a video', ['btnDirect', 'btnDirect'], 12],
  ['as the needle stood at the tap', ['btnADGet', 'video'], 60],
  ['once for two videos', ['btnADGet', 'btnADGet', 'video', 'video'], 60],
  ['without the offer of another video while the diamonds fly', ['btnADGet', 'video', 'btnADGet'], 60],
  ['in full when the video ends after the plain claim', ['btnADGet', 'btnDirect', 'wait', 'video'], 60],
])('a victory is paid %s', async (_, acts, diamonds) => {
  GameData.Skill.levelArr = [1, 1, 4]; // 20 percent more
  const victory = await open('Victory', { score: 10 });
  victory.ani1.play(0, true); // five times
  await runMsAsync(10);
  for (const act of acts) {
    if (act === 'video') videos.shift()?.();
    else if (act !== 'wait') tap(victory[act]);
    await runMsAsync(act === 'wait' ? 3000 : 500);
  }
  await runMsAsync(3000);
  expect({ diamonds: VynCurrency.Diamond.num, level: VynControl.Game.level, screens: shown(), videos }).toEqual({
    diamonds,
    level: 2,
    screens: ['Start'],
    videos: [],
  });
});

test('a victory pays the amount that its button showed at the tap; after a video without a reward, the needle swings on', async () => {
  // Stops the needle at 24 moments, one sixtieth of a second apart, so the check doesn't depend on
  // one lucky position.
  for (let frame = 0; frame < 24; frame += 1) {
    const victory = await open('Victory', { score: 10 });
    await runMsAsync((frame * 1000) / 60);
    tap(victory.btnADGet);
    // Ends the video without a reward. The needle must then move again, and the next tap settles a
    // new amount.
    videos = [];
    const { rotation } = victory.imgPointerMultiple;
    await runMsAsync(100);
    expect(victory.imgPointerMultiple.rotation).not.toBe(rotation);

    const before = VynCurrency.Diamond.num;
    tap(victory.btnADGet);
    const promised = victory.lbRewardNum.text;
    await runMsAsync(1000);
    videos.shift()?.();
    await runMsAsync(3000);
    expect(String(VynCurrency.Diamond.num - before)).toBe(promised);
  }
});

test('a victory adds the bonus before it rounds', async () => {
  // In floating point 45 * 0.7 is just below 31.5 and would round to 31 by itself. Added to 45
  // first, it gives 76.5, which rounds to 77 and leaves a bonus of 32.
  vi.spyOn(GameData.Skill, 'getSkillAdditionByType').mockReturnValueOnce(0.7);
  const { lbBonus } = await open('Victory', { score: 45 });
  expect(lbBonus.text).toBe('收集 45 + 奖励 32');
});

test.each([
  ['before the screen has opened', 50],
  ['before the diamonds are claimed', 400],
])('who leaves a victory %s has its level and its diamonds', async (_, time) => {
  // The opening is not awaited, so that the test can step in after 50 ms, while it is still under
  // way.
  VynScene.openScene('Victory', null, { score: 10 });
  await runMsAsync(time);
  // Settles twice, the second time a second later. Level and diamonds must not change again, so
  // the reward is paid exactly once.
  for (const wait of [0, 1000]) {
    PendingReward.settleAll();
    expect([VynControl.Game.level, VynCurrency.Diamond.num]).toEqual([2, 11]);
    await runMsAsync(wait);
  }
});

test.each([
  ['while the next run is offered', 'PropTry', 'Victory'],
  ['during the next run', 'Levels', 'Victory'],
  ['during the next run, which is lost and skipped again', 'Levels', 'Defeated'],
  ['after the level has been won', 'Victory', 'Victory'],
])('a skip whose video ends %s takes no level from the player', async (_, late, end) => {
  // The skip and the result that follows both concern level 2. Together they may lead to level 3
  // but not to 4, and the run and its result go on showing 2.
  VynControl.Game.level = 2;
  await open('Start');
  const { btnADGet, btnAgain } = await open('Defeated');
  for (const button of [btnADGet, btnAgain]) tap(button);
  await runMsAsync(400);
  for (const name of ['PropTry', 'Levels', end]) {
    // The result screen is reached through the event that ends a run, so the game itself opens it.
    if (name === end) VynEvent.notify(end === 'Victory' ? GameEvent.victory : GameEvent.defeated);
    else await open(name);
    await runMsAsync(1000);
    if (name === late) videos.shift()?.();
  }
  const result = screenNamed(end);
  tap(result.btnADGet);
  videos.shift()?.();
  const numbers = [screenNamed('Levels').lbCurLevel.text, result.lbLvNum.text, VynControl.Game.level];
  expect(numbers).toEqual(['2', '2', 3]);
});

test('the energy at the start of an endless run is not counted as diamonds', async () => {
  GameData.Level.mode = LevelMode.endless;
  const hud = await open('Levels');
  VynEvent.notify(GameEvent.bubblesNum, [50, 50, 1]);
  // The gauge is full and stays at 50, but the change of 1 still counts as a diamond. The 50
  // before it were the starting stock.
  VynEvent.notify(GameEvent.bubblesNum, [50, 1, 1]);
  GameData.Level.mode = LevelMode.common;
  expect(hud.lbDiamondNum.text).toBe('x1');
});

test.each([
  [2, true],
  [57, false],
])('in level %i, hints for beginners show: %s', async (level, isBeginner) => {
  VynControl.Game.level = 1;
  // Replaces only the displayed level, while the stored one stays at 1. The hints must follow the
  // displayed level, or they would also appear at 57.
  vi.spyOn(VynControl.Game, 'levelDisplay', 'get').mockReturnValue(level);
  const home = await open('Start');
  const hud = await open('Levels');
  VynEvent.notify(GameEvent.reduceStorage, [100, 100]);
  expect(home.lbHow.text === '左右滑动，踩同色泡泡').toBe(isBeginner);
  expect(hud).toMatchObject({ aniLesson: { isPlaying: isBeginner }, aniStairHint: { isPlaying: isBeginner } });
});

test.each(['PropTry', 'SkinTry'])('a video that ends just after %s was declined changes nothing', async (name) => {
  VynCurrency.Stamina.num = 50;
  const { btnADGet, btnDirect } = await open(name, { id: 214 });
  for (const button of [btnADGet, btnDirect]) tap(button);
  // The video ends while the declined offer is still giving way to the run. One plain start and
  // one payment of 5 stamina must remain, without sprint or outfit.
  await runMsAsync(50);
  videos.shift()?.();
  await runMsAsync(400);
  expect({ screens: shown(), stamina: VynCurrency.Stamina.num }).toEqual({ screens: ['Levels'], stamina: 45 });
  expect({ starts: world.start.mock.calls, outfits: girl.changeSkin.mock.calls }).toEqual({
    starts: [[MoveForwardArgs.none]],
    outfits: [],
  });
});

test('an endless entry that a video has paid for stays stored until its offer has loaded', async () => {
  Object.assign(GameData.Level, { mode: LevelMode.endless, freeLastDate: 1 });
  const { startPic } = await open('Start');
  tap(startPic);
  await runMsAsync(400);
  tap(screenNamed('DialogHint').btnConfirmDouble);
  // Lets the next file fail to load, which here is the layout of the offer. The paid entry must
  // then still be in storage, where it would outlast the end of the game.
  vi.spyOn(files, 'load').mockResolvedValueOnce(null);
  videos.shift()?.();
  await runMsAsync(600);
  expect({ screens: shown(), storedEntries: storage.get('LevelData/endlessFreeNum') }).toEqual({
    screens: ['Start'],
    storedEntries: '1',
  });
  // The retry loads the offer, and only now is the entry used up. The start is reported once,
  // despite the two attempts.
  tap(stage.getChild('Retry', Box));
  await runMsAsync(400);
  expect({
    screens: shown(),
    entries: GameData.Level.endlessFreeNum,
    reports: sdk.onGameStart.mock.calls.length,
  }).toEqual({ screens: ['PropTry'], entries: 0, reports: 1 });
});

test.each([
  [ItemType.Skin, 'btnSkin'],
  [ItemType.LuckyWheelAgain, 'btnLuckyWheelAgain'],
  [ItemType.EndlessMode, 'btnNextTime'],
])('a special award of type %i has all its pictures, and %s leads to the home screen', async (type, button) => {
  const award = await open('SpecialAwards', { itme: { ID: 214, type, picBigSkin: 'Game/UI/img_icon_wujin_big.png' } });
  // Checked for all three types, also where another button is the one that gets tapped.
  expect(award.btnNextTime.picture).toBe('Game/UI/img_icon_text_xiacizaishuo.png');
  tap(award[button]);
  await runMsAsync(400);
  expect(shown()).toEqual(['Start']);
});

test.each([
  ['Start', 'Levels', 5],
  ['Levels', 'Victory', 10],
])('from %s, a layout of %s that fails is tried again, and nothing is lost', async (from, to, stamina) => {
  VynCurrency.Stamina.num = 10;
  const screen = await open(from);
  // Must come after the first screen has opened, or that screen would use up the single failure.
  vi.spyOn(files, 'load').mockResolvedValueOnce(null);
  if (from === 'Start') tap(screen.startPic);
  else VynEvent.notify(GameEvent.victory);
  await runMsAsync(400);
  // The price of a run is taken only after its layout has loaded, so a failed attempt leaves all
  // 10 stamina.
  expect({ screens: shown(), stamina: VynCurrency.Stamina.num }).toEqual({ screens: [from], stamina: 10 });
  tap(stage.getChild('Retry', Box));
  await runMsAsync(400);
  expect({ screens: shown(), stamina: VynCurrency.Stamina.num }).toEqual({ screens: [to], stamina });
});

test('a skip whose video ends on the home screen brings the next level and its road', async () => {
  const { btnADGet, btnAgain } = await open('Defeated');
  for (const button of [btnADGet, btnAgain]) tap(button);
  await runMsAsync(400);
  videos.shift()?.();
  // Nothing is awaited after the video, so the label must change at once. The road is drawn once
  // for the opening of the home screen and once more for the new level.
  expect({ level: screenNamed('Start').lbLevel.text, roads: world.showMainScene.mock.calls.length }).toEqual({
    level: '第 2 关',
    roads: 2,
  });
});

test.each([
  ['opens the daily sign-in, and leaves the keys for later', 0, ['Start', 'CheckIn'], false],
  ['shows the keys, three of which open the chests', 1, ['Start', 'Lottery'], true],
])('the home screen %s', async (_, lastDate, screens, showsKeys) => {
  Object.assign(GameData.CheckIn, { lastDate });
  GameData.Lottery.KeyNum = 3;
  VynControl.Login.totalNum = 2;
  const { key1, btnLotteryADPic } = await open('Start');
  await runMsAsync(500);
  // Both lists are sorted because the order of the screens doesn't matter here.
  expect(shown().sort()).toEqual(screens.sort());
  expect({ keys: key1.visible, videoMark: btnLotteryADPic.visible }).toEqual({
    keys: showsKeys,
    videoMark: !showsKeys,
  });
});

test('the last key, paid late, opens no chests over a run', async () => {
  // Two keys and the one from the video make three, which would open the chests on the home
  // screen. During a run the key is only added.
  GameData.Lottery.KeyNum = 2;
  tap((await open('Start')).btnLottery);
  await open('Levels');
  videos.shift()?.();
  await runMsAsync(500);
  expect({ keys: GameData.Lottery.KeyNum, screens: shown() }).toEqual({ keys: 3, screens: ['Levels'] });
});

// The countdown starts at 9 and drops by one a second, so it falls below 0 at the tenth tick. Its
// own running video holds the offer open past that, as in the row with 15 seconds. An earlier
// video doesn't, because the offer never marked it as its own.
test.each([
  ['is over after ten seconds', [], 10_100, 'defeated'],
  ['is over after ten seconds, though an earlier video was never answered', ['earlier'], 10_100, 'defeated'],
  ['is not over while he watches', ['btnADGet'], 15_000, 'open'],
  ['counts on after a video that has brought nothing', ['btnADGet', 'nothing'], 10_100, 'defeated'],
  ['goes on after a video', ['btnADGet', 'video'], 400, 'run'],
  [
    'is over at once when he gives up, whatever a video does then',
    ['btnADGet', 'btnAbandon', 'video'],
    400,
    'defeated',
  ],
])('a lost run %s', async (_, acts, time, end) => {
  await open('Levels');
  const defeated = vi.fn();
  // The girl serves as the owner of this listener, so that the last line can remove it by her.
  VynEvent.register(GameEvent.defeated, girl, defeated);
  VynEvent.notify(GameEvent.Resurgence, [ResurgenceType.drop]);
  await runMsAsync(300);
  const offer = screenNamed('Resurgence');
  for (const act of acts) {
    if (act === 'video') videos.shift()?.();
    else if (act === 'earlier') VynPlatform.AD.showVideo();
    else if (act === 'nothing') videos = [];
    else tap(offer[act]);
  }
  await runMsAsync(time);
  expect({ isOpen: offer.live, defeats: defeated.mock.calls.length }).toEqual({
    isOpen: end === 'open',
    defeats: Number(end === 'defeated'),
  });
  // Only a watched video revives the girl, and the reason given when the offer opened is passed on
  // to her new state.
  expect(girl.setState.mock.calls).toEqual(end === 'run' ? [['Resurgence', ['drop']]] : []);
  VynEvent.offAllCaller(girl);
});
