/*
 * Plays the prize panels the way a player would, and checks the gold, rifles and tasks that
 * result. Each test starts from a fixed date, fixed dice, empty storage and a freshly opened first
 * level. `act` turns a line of words into openings, taps and endings of videos, for which it
 * relies on `open`, `tapNode` and `node`. They share the host's `adEnding`: "late" holds back the
 * video of one tap, and that tap sets it back to "rewarded".
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, type Label, memberOf, Node, stage, storage } from '#engine';
import { click, runMsWithTimers, type TestHall, tap } from '#testing';
import { openLevel } from '../bots/headless';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { TaskType } from '../core/tasks';
import { type UserData, UserDataStore } from '../core/userDataStore';
import { LevelState } from '../level/states';
import { openScreens } from './testScreens';

/* Uses the panels with their layouts as they are delivered, and the real SDK. */

let hall: TestHall;
/**
 * A copy taken before the tests run. Some of them change rifles in place, so `beforeEach` clones
 * it again for each test.
 */
const RIFLES = structuredClone(UserDataStore.userDefaultData.shopData);

// The hall is opened once for the whole file, so tests about videos compare the number of calls
// before and after an act instead of expecting a total.
beforeAll(async () => {
  hall = await openScreens();
});

// Date, dice, storage and user data are set before the level opens, so that it starts from them.
// Months count from 0: this is noon on the first of May.
beforeEach(async () => {
  vi.setSystemTime(new Date(2030, 4, 1, 12));
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  storage.clear();
  UserDataStore.userData = { shopData: structuredClone(RIFLES) };
  await openLevel(1);
  await runMsWithTimers(400);
});

/**
 * Acts one after the other. A panel's name opens it, and a node's name taps it on the topmost panel that has it. After "late",
 * the next video ends only with "ads"; "wait" waits until the SDK's blocking layer has gone.
 */
async function act(acts: string): Promise<void> {
  // The order of the cases matters: control words come first, then panels, and whatever is left is
  // taken for a node to tap.
  for (const name of acts.split(' ')) {
    if (name === 'late') hall.host.adEnding = 'late';
    else if (name === 'wait') await runMsWithTimers(8500);
    else if (name === 'ads') await hall.playAds();
    else if (PANELS.includes(name)) await open(name);
    else await tapNode(name);
  }
  await hall.playAds();
}

/**
 * Serves twice: `act` opens these words instead of tapping them, and `node` searches only these
 * panels. The HUD is not among them, so its buttons are out of reach for `act`.
 */
const PANELS = ['SignIn', 'Box', 'Win', 'Shop', 'ShopTips', 'Push', 'Task'];

/**
 * The 700 ms are too short for the late close button of the sign-in, and one of the tests relies
 * on that. `tapNode` does the further waiting.
 */
async function open(name: string): Promise<void> {
  await PanelManager.ShowUIPanel(name, name === 'Win');
  await runMsWithTimers(700);
  await hall.playAds(); // the one that comes with the panel
}

/** Closes a panel while the video of one of its buttons is still out. */
async function leaveDuringVideo(panel: string, button: string): Promise<void> {
  // The panel opens before the ending is set to "late", so that only the video of the button is
  // held back. It stays out until somebody calls `playAds`, which `open` does for the next panel.
  await open(panel);
  hall.host.adEnding = 'late';
  await tapNode(button);
  await runMsWithTimers(8500);
  stage.find(panel)?.destroy();
}

/**
 * Reads the ending first, since it is reset below. A late video is not played here but left for
 * "ads". If the button is missing, the early return leaves "late" set for the next tap.
 */
async function tapNode(name: string): Promise<void> {
  const isLate = hall.host.adEnding === 'late';
  const button = node(name);
  if (!button) return; // its panel has closed
  await runMsWithTimers(button.scaleX < 1 ? 3000 : 0); // some buttons appear late
  tap(button);
  await runMsWithTimers(100);
  if (!isLate) await hall.playAds();
  hall.host.adEnding = 'rewarded';
  await runMsWithTimers(300); // until a panel that has come up takes touches
}

/**
 * In "item1/buy", item1 is looked up as a member of the open panels, and buy is then searched for
 * inside it. `pop` takes the match from the panel that lies last on the stage, which is the
 * topmost. The double cast concerns the types alone; the class passed at run time is `Node`.
 */
function node(path: string): Box | undefined {
  const [name, child] = path.split('/');
  const panels = stage.children.filter(({ name }) => PANELS.includes(name)) as Box[];
  const found = panels.flatMap((panel) => memberOf(panel, name, Node as unknown as typeof Box) ?? []).pop();
  return child ? (found?.find(child) as Box) : found;
}

/**
 * Reads what has been written to storage, not what the store holds in memory, so a claim that was
 * never saved fails the test.
 */
const saved = () => storage.getJSON<UserData>('userData') ?? ({} as Partial<UserData>);

// A plain claim pays 100 and one for a video 200. In the third row the taps after the first claim
// must add nothing. In the last row the plain claim comes first, so the video that ends afterwards
// must not pay either.
test.each([
  ['plainly', 'SignIn closeButton', 100],
  ['for a video', 'SignIn adButton', 200],
  ['once, however often the panel opens', 'SignIn closeButton SignIn closeButton adButton', 100],
  ['for a video that ends when the panel has closed', 'SignIn late adButton wait mengban ads', 200],
  ['plainly, while a video is still out', 'SignIn late adButton wait closeButton ads', 100],
])('the daily sign-in is taken %s', async (_, acts, gold) => {
  await act(acts);
  expect(saved()).toMatchObject({ gold, signCount: 1, rewardDate: SceneWorld.getDayZeroTime() });
});

// Opens the second panel without `open`, which would play the held video before the claim. A tap
// this early would close the panel unclaimed, as a test below shows, so the button is clicked
// directly.
test('the daily sign-in is paid once, although the video of a closed panel ends after the claim in a new one', async () => {
  await leaveDuringVideo('SignIn', 'adButton');
  await PanelManager.ShowUIPanel('SignIn', false);
  click(node('closeButton'));
  await hall.playAds();
  expect(saved()).toMatchObject({ gold: 100, signCount: 1 });
});

test('a sign-in that has been claimed says how to close it, and closes with a tap there, too', async () => {
  await act('SignIn closeButton SignIn closeTips');
  expect(stage.find('SignIn')).toBeNull();
});

// Taps directly, because `tapNode` would wait 3000 ms for a button that is still small.
test('the sign-in closes unclaimed with a tap where its late button is still to come', async () => {
  await act('SignIn');
  tap(node('closeButton') as Box);
  expect(stage.find('SignIn')).toBeNull();
  expect(UserDataStore.getUserData('signCount')).toBe(0);
});

// Setting `rewardDate` to the start of today marks the sign-in as taken while its panel is still
// open. The button must notice that before it asks for a video.
test('a panel that is open does not open again, and a claim that has been made elsewhere starts no video', async () => {
  await act('SignIn SignIn');
  expect(stage.children.filter(({ name }) => name === 'SignIn')).toHaveLength(1);
  UserDataStore.setUserData('rewardDate', SceneWorld.getDayZeroTime());
  const videos = () => hall.host.calls.filter(({ name }) => name === 'showReward').length;
  const before = videos();
  await act('adButton');
  expect(videos()).toBe(before);
});

// The jump from day 2 to day 9 still pays 200, the third amount. Gold adds up from claim to claim,
// so each payment is measured as a difference: 2050 after seven claims, then 100 more.
test('missed days do not count; after the seventh claim the cycle starts again', async () => {
  const paid = [];
  for (const day of [1, 2, 9, 10, 11, 12, 13, 14]) {
    vi.setSystemTime(new Date(2030, 4, day));
    const before = UserDataStore.getUserData('gold');
    await act('SignIn closeButton');
    paid.push(UserDataStore.getUserData('gold') - before);
  }
  expect(paid).toEqual([100, 150, 200, 250, 300, 350, 700, 100]);
});

// With all dice at 0.5: two keys, 88 gold in each chest, 150 in the best one, which comes with the sixth opening
test.each([
  ['with keys', 'Box BoxBtn1 BoxBtn1 BoxBtn2', 176],
  ['for videos once the keys are used up', 'Box BoxBtn1 BoxBtn2 BoxBtn3', 264],
  [
    'for a video that ends when the panel has closed',
    'Box BoxBtn1 BoxBtn2 late BoxBtn3 wait checkBox btn_normal ads',
    264,
  ],
  ['with three more keys', 'Box BoxBtn1 BoxBtn2 addBut BoxBtn3 BoxBtn4 BoxBtn5', 440],
  [
    'all, with the best prize once',
    `Box ${[1, 2, 3, 4, 5, 6, 7, 8, 9].map((number) => `BoxBtn${number}`).join(' ')}`,
    8 * 88 + 150,
  ],
])('chests are opened %s', async (_, acts, gold) => {
  // Five chests make 5 x 88 = 440. All nine make 8 x 88 + 150 = 854, since the best prize takes
  // the place of one ordinary one.
  await act(acts);
  expect(saved().gold).toBe(gold);
});

// The count is taken after the first addBut, which may play a video of its own; only the second
// one must not.
test('no video is played for keys while there are three', async () => {
  await act('Box BoxBtn1 addBut');
  const videos = () => hall.host.calls.filter(({ name }) => name === 'showReward').length;
  const before = videos();
  await act('addBut');
  expect(videos()).toBe(before);
});

// Calls `ShowUIPanel` directly, as `open` would let 700 ms pass before the first look. Two points
// of the node reveal a change of scale as well as a shift, and alpha reveals a fade.
test.each(['Box/BoxBtn9', 'Win/endWheel', 'Win/goldLable'])(
  '%s is in position as soon as the panel opens',
  async (path) => {
    const [panel, name] = path.split('/');
    await PanelManager.ShowUIPanel(panel, panel === 'Win');
    const look = () => [node(name)?.toStage({ x: 0, y: 0 }), node(name)?.toStage({ x: 9, y: 9 }), node(name)?.alpha];
    const first = look();
    await runMsWithTimers(1200);
    expect(look()).toEqual(first);
    await hall.playAds();
  },
);

// The plain reward is 200, and the wheel multiplies it by 2 to 5. Each button is tapped twice, and
// the second tap must not pay again. The plain button needs the box unticked first.
test.each([
  ['plainly', 'Win endWheel/checkBox endWheel/btn_putonglingqu endWheel/btn_putonglingqu', [200]],
  ['for a video', 'Win endWheel/btn_duobeilingqu endWheel/btn_duobeilingqu', [400, 600, 800, 1000]],
])('a win is paid once %s, and leads to the next level', async (_, acts, amounts) => {
  await act(acts);
  expect(amounts).toContain(saved().gold);
  expect(saved().activeLevel).toBe(2);
  await runMsWithTimers(500);
  expect(PanelManager.gameUI?.owner.lvLabel.text).toBe('2');
  expect(SceneWorld.currentScene?.name).toBe('Level2');
});

// The numbers are the gold before, the gold after and the index of the rifle in use. item1 costs
// 2000, so 2500 leaves 500; item2 costs more than 2500 and needs the gold of a video. A rifle had
// for a video leaves the gold alone.
test.each([
  ['bought', 'Shop item1/buy', 2500, 500, 1],
  ['not bought without the gold', 'Shop item2/buy', 2500, 2500, 0],
  ['bought with the gold of a video', 'Shop item2/buy addBut item2/buy', 2500, 1500, 2],
  ['had for a video', 'Shop item4/add', 100, 100, 4],
  ['had for a video that ends when the shop has closed', 'Shop late item4/add wait closeButton ads', 100, 100, 4],
])('a rifle is %s', async (_, acts, gold, left, equipped) => {
  UserDataStore.setUserData('gold', gold);
  await act(acts);
  expect(UserDataStore.getUserData('gold')).toBe(left);
  expect(UserDataStore.getUserData('shopData').findIndex(({ isTrue }) => isTrue)).toBe(equipped);
  // `findIndex` stops at the first match, so this makes sure that the former rifle has been put
  // away.
  expect(UserDataStore.getUserData('shopData').filter(({ isTrue }) => isTrue)).toHaveLength(1);
});

// Taps the same spot three times. After 100 ms the new panel must ignore the touch; 300 ms later
// the same touch starts its video.
test('the second tap of a double tap starts no video on the panel that has come up meanwhile', async () => {
  await act('Shop');
  const videos = () => hall.host.calls.filter(({ name }) => name === 'showReward').length;
  const before = videos();
  const buy = node('item1/buy') as Box;
  tap(buy);
  await runMsWithTimers(100);
  tap(buy); // but now the button of a video lies over it
  expect(videos()).toBe(before);
  await runMsWithTimers(300);
  tap(buy);
  expect(videos()).toBe(before + 1);
  await hall.playAds();
});

test('the open shop shows the gold of a video that began before it', async () => {
  hall.host.adEnding = 'late';
  click(PanelManager.gameUI?.owner.goldButton);
  await act('wait Shop ads');
  expect((node('goldLabel') as Label).text).toBe('2000');
});

// `open` plays the held video 700 ms after the shop has come up, so the label has to change while
// it is on show.
test('the open shop shows the gold of a late sign-in', async () => {
  await leaveDuringVideo('SignIn', 'adButton');
  await open('Shop');
  expect((node('goldLabel') as Label).text).toBe('200');
});

test('a shop that was opened again shows the rifle of a late video, which is in use at once', async () => {
  await leaveDuringVideo('Shop', 'item3/add');
  await open('Shop');
  expect([node('item3/add')?.visible, node('item3/isUse')?.visible]).toEqual([false, true]);
  expect(SceneWorld.levelManager?.playerComponent?.wuQiModel?.name).toBe(RIFLES[3].name);
});

test('a shop that is left open when the level ends closes with it', async () => {
  await act('Shop Win');
  expect(PanelManager.shopUI).toBeNull();
  expect(stage.find('Shop')).toBeNull();
});

// `slefPlayerId` is the rifle on trial, and 0 means none. Opening the level again must end the
// trial.
test.each([
  ['for a video', 'Push adButton', 3],
  ['not for a video that ends after the offer', 'Push late adButton wait closeButton ads', 0],
])('a rifle is tried in this level %s, and the level goes on', async (_, acts, rifle) => {
  await act(acts);
  await runMsWithTimers(200);
  expect(UserDataStore.slefPlayerId).toBe(rifle);
  expect(SceneWorld.levelManager?.actionState).toBe(LevelState.play);
  await openLevel(1);
  await runMsWithTimers(100);
  expect(UserDataStore.slefPlayerId).toBe(0);
});

// The rows fit floor(dice x 6), moved on by one if that rifle is in hand. Dice of 0.5 give 3, or 4
// with rifle 3 in hand; 0.99 gives 5, which wraps round to 0 with rifle 5 in hand.
test.each([
  [0, 0, 1],
  [0, 3, 0],
  [0.5, 0, 3],
  [0.5, 3, 4],
  [0.99, 5, 0],
])('with dice of %f and rifle %i in hand, rifle %i is offered, owned or not', async (dice, inUse, offered) => {
  for (const rifle of UserDataStore.getUserData('shopData')) rifle.gold = 0;
  UserDataStore.slefPlayerId = inUse;
  vi.spyOn(Math, 'random').mockReturnValue(dice);
  await act('Push');
  expect(PanelManager.pushTwoUI?.tuisongId).toBe(offered);
  await act('closeButton');
});

// 9000 less 2000 for item1 and 5000 for item3 leaves 2000, which the HUD under the shop has to
// show, too.
test('two rifles are bought in a row; the shop stays as it is, and its opening ends a trial', async () => {
  UserDataStore.setUserData('gold', 9000);
  UserDataStore.slefPlayerId = 4;
  await act('Shop');
  expect(UserDataStore.slefPlayerId).toBe(0);
  await act('item1/buy item3/buy');
  expect(UserDataStore.getUserData('gold')).toBe(2000);
  expect(UserDataStore.slefPlayerId).toBe(3);
  expect(PanelManager.gameUI?.owner.goldLabel.text).toBe('2000');
});

// The video of item2 completes the task that moves up into the first row. The second tap on
// item1/get must not claim it, so only one task leaves the list and the gold stays at 200.
test('a claimed task pays, makes room for another and goes to the end; a video completes one', async () => {
  const held = () => UserDataStore.getUserData('taskData').map(({ taskId }) => taskId);
  const [first, ...others] = held();
  await act('Task late item1/add wait fanhuiBut ads Task item2/add');
  expect(UserDataStore.getUserData('taskData')[0]).toMatchObject({ taskId: first, taskNow: 5 });
  await act('item1/get item1/get');
  await runMsWithTimers(1000);
  expect(held().slice(0, 3)).toEqual(others);
  expect([first, ...others]).not.toContain(held()[3]);
  expect(saved().gold).toBe(200);
  SceneWorld.levelManager?.setTaskData({ taskType: TaskType.shots, value: 3 }); // while the panel is open
  await act('fanhuiBut');
  expect(saved().taskData?.find(({ taskType }) => taskType === TaskType.shots)?.taskNow).toBe(13);
});

// A finished task fills all 260 units of the bar, a half-done one 130 and an untouched one none.
// After a claim the buttons still rest at 350 ms, and work again at 450 ms.
test('the bar of a task is as wide as its progress, and its buttons rest while a claimed one makes room', async () => {
  const [task, next] = UserDataStore.getUserData('taskData');
  task.taskNow = task.taskTipsValue;
  next.taskNow = next.taskTipsValue / 2;
  await act('Task');
  const widths = ['item1', 'item2', 'item3'].map((row) => node(row)?.getChild('barBg/bar', Box).mask?.width);
  expect(widths).toEqual([260, 130, 0]);
  const videos = () => hall.host.calls.filter(({ name }) => name === 'showReward').length;
  const before = videos();
  tap(node('item1/get') as Box);
  await runMsWithTimers(350);
  tap(node('item2/add') as Box);
  expect(videos()).toBe(before);
  await runMsWithTimers(100);
  tap(node('item2/add') as Box);
  expect(videos()).toBe(before + 1);
  await hall.playAds();
});
