import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { createLayout, files, type LayoutData, PendingReward, stage, storage } from '#engine';
import { PlatformT } from '#sdk';
import { runMsAsync, tap } from '#testing';
import { VynCurrency, VynScene, VynSet } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { ResType } from '../gameEnum';
import { SkinScene, SkinShowScene } from '../world/skinScenes';
import { SkillUpgradeObj } from './skillUpgradeObj';
import { type AnyScreen, newPlayer, openScreens, shown } from './testScreens';

vi.mock('../control3D', () => ({ showSkinScene() {}, cheer() {}, girlOnStage: () => ({ x: 288, y: 600 }) }));

/* Uses the screens with their layouts as they are delivered. Videos end when a test says so. */

let videos: (() => void)[] = [];

beforeAll(async () => {
  vi.stubGlobal('VessikSdk', { showSpot() {}, showVideoAd: (reward: () => void) => videos.push(reward) });
  await openScreens();
  Object.assign(SkinScene, { ins: { change() {}, celebrate() {}, turnBack() {}, turnFront() {} } });
  Object.assign(SkinShowScene, { ins: { show() {} } });
});

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 4, 1, 12) });
  vi.spyOn(Math, 'random').mockRestore();
  storage.clear();
  videos = [];
  newPlayer();
});

afterEach(async () => {
  for (const screen of VynScene.getCurShowSceneArr()) screen.removeFromParent();
  await runMsAsync(2000); // until the last rewards have arrived
  PendingReward.settleAll();
  vi.useRealTimers();
});

test('diamonds are counted once, when the last icon has arrived', async () => {
  tap((await open('CheckIn')).btnCheck);
  const counts = new Set<number>();
  for (let frame = 0; frame < 100; frame += 1) {
    await runMsAsync(16);
    counts.add(VynCurrency.Diamond.num);
  }
  expect([...counts]).toEqual([0, 200]);
  expect(VynCurrency.Diamond.view?.visible ?? false).toBe(false); // the daily sign-in hides the counter
});

test.each([
  ['without a video', ['btnCheck'], 200],
  ['for a video', ['btnADGet', 'video'], 400],
  ['without one that ends later', ['btnADGet', 'btnCheck', 'video'], 400],
  ['for a video that ends when the screen has closed', ['btnADGet', 'close', 'video'], 400],
  ['for a video that ends when the screen has been opened again', ['btnADGet', 'close', 'reopen', 'video'], 400],
  ['twice', ['btnCheck', 'btnCheck', 'btnADGet'], 200],
  ['for two videos', ['btnADGet', 'btnADGet', 'video', 'video'], 400],
])('a day is taken once: %s', async (_, acts, diamonds) => {
  const screen = await open('CheckIn');
  for (const act of acts) await perform(screen, act);
  await runMsAsync(2000);
  expect({ diamonds: VynCurrency.Diamond.num, days: GameData.CheckIn.num }).toEqual({ diamonds, days: 1 });
  expect(shown()).toEqual([]);
});

test('from the seventh day on, each one gives the three outfits, in one pop-up', async () => {
  GameData.CheckIn.num = 6;
  for (const day of [7, 8]) {
    vi.setSystemTime(new Date(2030, 4, day));
    await perform(await open('CheckIn'), 'btnCheck');
    await perform(VynScene.sceneControl.BeRewarded, 'btnADGet');
    expect({ videos, screens: shown(), days: GameData.CheckIn.num }).toEqual({ videos: [], screens: [], days: day });
  }
  expect(owned()).toEqual([201, 206, 207, 212, 213, 216]);
  expect(GameData.Skin.pitchDressID).toBe(201);
});

test('a day may hold an outfit, and the last one diamonds, which a video doesn’t double', async () => {
  const reward = (ID: number, number: number) => ({ ...GameData.Item.getItemBaseByID(ID), number });
  vi.spyOn(GameData.CheckIn, 'dayArr6', 'get').mockReturnValue(Array(6).fill(reward(202, 1)));
  await perform(await open('CheckIn'), 'btnCheck');
  expect(shown().sort()).toEqual(['BeRewarded', 'CheckIn']);
  await perform(VynScene.sceneControl.BeRewarded, 'btnADGet');
  VynScene.sceneControl.CheckIn.removeFromParent();

  Object.assign(GameData.CheckIn, { num: 6, lastDate: -1 });
  vi.spyOn(GameData.CheckIn, 'day7RwardArr', 'get').mockReturnValue([reward(102, 50), reward(206, 1)]);
  const screen = await open('CheckIn');
  for (const act of ['btnADGet', 'video']) await perform(screen, act);
  expect(shown()).toEqual(['BeRewarded']);
  await perform(VynScene.sceneControl.BeRewarded, 'btnADGet');
  await runMsAsync(2000);
  expect({ diamonds: VynCurrency.Diamond.num, outfits: owned() }).toEqual({
    diamonds: 50,
    outfits: [201, 202, 206, 207, 213],
  });
});

test.each([
  ['plainly', ['btnDirect'], 100],
  ['for a video', ['btnADGet', 'video'], 300],
  ['for the second video, when the first was broken off', ['btnADGet', 'broken', 'btnADGet', 'video'], 300],
  ['before a video ends', ['btnADGet', 'btnDirect', 'video'], 300],
  ['when something else closes the pop-up', ['close'], 100],
])('a prize is paid %s', async (_, acts, diamonds) => {
  const screen = await open('BeRewarded', { item: { ...GameData.Item.getItemBaseByID(ResType.Diamond), number: 100 } });
  for (const act of acts) await perform(screen, act);
  await runMsAsync(2000);
  expect(VynCurrency.Diamond.num).toBe(diamonds);
  expect(shown()).toEqual([]);
});

test('the wheel turns once a day for free, then for videos, and stops at the prize that it gives', async () => {
  const wheel = await open('LuckyWheel');
  throwDice(0.999); // the outfit, in the last sector
  for (const _ of [1, 2]) tap(wheel.btnADGet);
  await runMsAsync(6500);
  expect({ videos: videos.length, rotation: wheel.rewardContent.rotation }).toEqual({ videos: 0, rotation: 22.5 });
  await runMsAsync(1000);
  await perform(VynScene.sceneControl.BeRewarded, 'btnADGet');
  expect(owned()).toContain(204);
  expect(wheel.rewardContent.find('7').icon.picture).toContain('Dress005');

  throwDice(0);
  tap(wheel.btnADGet);
  await perform(wheel, 'btnLater');
  await perform(wheel, 'video');
  await runMsAsync(2000);
  expect(VynCurrency.Diamond.num).toBe(100);
});

test('the prize of a turn is given when another screen takes the wheel away', async () => {
  const wheel = await open('LuckyWheel');
  throwDice(0);
  await perform(wheel, 'btnADGet');
  wheel.removeFromParent();
  await runMsAsync(8000);
  expect({ diamonds: VynCurrency.Diamond.num, screens: shown() }).toEqual({ diamonds: 100, screens: [] });
});

test.each([
  ['the wheel turns', 1000, ['btnDirect'], 100],
  ['its pop-up waits', 7000, ['btnDirect'], 100],
  ['he goes to a video', 7000, ['btnADGet', 'video'], 300],
])('a player who leaves while %s has the prize, and once if he comes back', async (_, time, acts, diamonds) => {
  throwDice(0);
  await perform(await open('LuckyWheel'), 'btnADGet');
  await runMsAsync(time);
  for (const _ of [1, 2]) PendingReward.settleAll();
  expect(VynCurrency.Diamond.num).toBe(100);
  await runMsAsync(7000);
  for (const act of acts) await perform(VynScene.sceneControl.BeRewarded, act);
  await runMsAsync(2000);
  PendingReward.settleAll();
  expect({ diamonds: VynCurrency.Diamond.num, screens: shown() }).toEqual({ diamonds, screens: ['LuckyWheel'] });
});

test('outfits in a pop-up belong to the player when he leaves the game', async () => {
  GameData.CheckIn.num = 6;
  await perform(await open('CheckIn'), 'btnCheck');
  PendingReward.settleAll();
  expect(owned()).toEqual([201, 206, 207, 212, 213, 216]);
});

test('late videos neither lose a prize behind an open pop-up nor close that of another prize', async () => {
  const wheel = await open('LuckyWheel');
  const { sceneControl } = VynScene;
  const turn = async (act: string) => {
    await perform(wheel, act);
    await runMsAsync(7000);
  };
  throwDice(0);
  await turn('btnADGet');
  for (const act of ['btnADGet', 'btnDirect']) await perform(sceneControl.BeRewarded, act);
  for (const _ of [1, 2]) await perform(wheel, 'btnADGet');
  videos.reverse(); // two turns, then the first prize three times
  for (const _ of [1, 2, 3]) await turn('video');
  expect({ diamonds: VynCurrency.Diamond.num, screens: shown().sort() }).toEqual({
    diamonds: 300 + 100,
    screens: ['BeRewarded', 'LuckyWheel'],
  });
});

test('nine chests open for keys and videos; the last one holds the outfit', async () => {
  GameData.Lottery.KeyNum = 3;
  throwDice(0);
  const screen = await open('Lottery');
  const chests: AnyScreen[] = [...screen.chestBox.children];
  expect(screen.btnReturn.visible).toBe(false);
  for (const chest of chests.slice(0, 3)) tap(chest);
  expect({ keys: GameData.Lottery.KeyNum, mayLeave: screen.btnReturn.visible, videos: videos.length }).toEqual({
    keys: 0,
    mayLeave: true,
    videos: 0,
  });

  for (const _ of [1, 2]) tap(chests[3]);
  for (const _ of [1, 2]) await perform(screen, 'video');
  expect(chests.filter(({ beOpen }) => beOpen)).toHaveLength(5);
  await perform(screen, 'btnADGet');
  await perform(screen, 'video');
  for (const chest of chests) tap(chest);
  expect(GameData.Lottery.KeyNum).toBe(0);
  tap(chests[8]);
  await perform(screen, 'video');
  await perform(VynScene.sceneControl.BeRewarded, 'btnADGet');
  await runMsAsync(2000);
  expect({ diamonds: VynCurrency.Diamond.num, hasOutfit: owned().includes(210) }).toEqual({
    diamonds: 8 * 150,
    hasOutfit: true,
  });
  expect(screen).toMatchObject({ lbOpenAll: { visible: true }, btnADGet: { visible: false } });
});

test('the best prize of the chests is what the last one will still give', async () => {
  const { chestBox, imgBestRewardPic, lbBsetRewardNum } = await open('Lottery');
  const chests: AnyScreen[] = [...chestBox.children];
  const seen = [imgBestRewardPic.picture];
  for (const [i, chest] of chests.entries()) {
    throwDice([1, 3].includes(i) ? 0.999 : 0); // an outfit, or diamonds
    GameData.Lottery.KeyNum = 1;
    tap(chest);
    await runMsAsync(400);
    if (shown().includes('BeRewarded')) await perform(VynScene.sceneControl.BeRewarded, 'btnADGet');
    seen.push(imgBestRewardPic.picture + lbBsetRewardNum.text);
  }
  const [first, second, diamonds] = ['SkinIcon/hair003', 'SkinIcon/hair006', 'img_icon_money_01b'];
  expect(seen.map((picture) => picture.replace(/^Game\/UI\/|\.png/g, ''))).toEqual([
    first,
    first,
    second,
    second,
    ...Array(6).fill(`${diamonds}x1000`),
  ]);
});

test('a bought outfit is worn; one that is only tried on is not', async () => {
  const shop = await open('Skin');
  const { Diamond } = VynCurrency;
  Diamond.num = 2999;
  tap(shop.boxTap.children[2]);
  const wings: AnyScreen = shop.list.cellAt(1);
  tap(wings);
  tap(shop.btnGet);
  await runMsAsync(1000);
  expect({ screens: shown(), wing: GameData.Skin.pitchWingID }).toEqual({
    screens: ['Skin', 'ADGetReward'],
    wing: 213,
  });
  await perform(VynScene.sceneControl.ADGetReward, 'btnNextTime');
  Diamond.num = 3000;
  tap(shop.btnGet);
  expect({ diamonds: Diamond.num, wing: GameData.Skin.pitchWingID, isForSale: shop.btnGet.visible }).toEqual({
    diamonds: 0,
    wing: 214,
    isForSale: false,
  });
  expect(wings.lbDescribe.text).toBe('装备中');

  tap(shop.list.cellAt(2));
  tap(shop.btnGet);
  tap(shop.boxTap.children[0]);
  await perform(shop, 'video');
  expect({ wing: GameData.Skin.pitchWingID, isOwned: owned().includes(215) }).toEqual({ wing: 215, isOwned: true });
});

test('a skill is raised for exactly its price, up to its last level', async () => {
  const skills = VynScene.baseViewObjParent.add(new SkillUpgradeObj());
  GameData.Skill.levelArr = [19, 1, 1];
  skills.list.refresh();
  const { Diamond } = VynCurrency;
  Diamond.num = 1900;
  const speed = skills.list.cellAt(0) as AnyScreen;
  expect(speed).toMatchObject({ lbConsume: { text: '1900' }, redDot: { visible: true } });
  for (const _ of [1, 2]) tap(speed.imgBoard);
  expect({ diamonds: Diamond.num, level: GameData.Skill.levelArr[0], label: speed.lbLevel.text }).toEqual({
    diamonds: 0,
    level: 20,
    label: '等级20',
  });
  expect(speed).toMatchObject({ ImgMaxLv: { visible: true }, redDot: { visible: false } });
  skills.destroy();
});

test('switches follow the hall, and tell it of every change', async () => {
  const updateH5Data = vi.spyOn(PlatformT, 'updateH5Data').mockReturnValue();
  vi.spyOn(PlatformT, 'geth5Data').mockImplementation(async (tell) =>
    tell?.({ music: false, sound: true, vibrate: true }),
  );
  const data = files.get<LayoutData>('Views/Base/Setting.json') as LayoutData;
  const dialog = stage.add(createLayout<AnyScreen>(data));
  const [music, sound] = [dialog.box1.find('scroll'), dialog.box2.find('scroll')];
  expect([music, sound].map((row) => row.find('cir').x)).toEqual([22, 98]);
  tap(sound);
  await runMsAsync(300);
  expect(updateH5Data).toHaveBeenLastCalledWith(false, false, true);
  expect({ isOn: VynSet.Sound.switch, knobX: sound.find('cir').x }).toEqual({ isOn: false, knobX: 22 });
  tap(dialog.btn_close);
  expect(dialog.destroyed).toBe(true);
});

/** Fixes all random draws at this fraction of their range. */
function throwDice(fraction: number): void {
  vi.spyOn(Math, 'random').mockReturnValue(fraction);
}

function owned(): number[] {
  return GameData.Skin.arr.filter(({ complete }) => complete).map(({ ID }) => ID);
}

async function perform(screen: AnyScreen, act: string): Promise<void> {
  if (act === 'video') videos.shift()?.();
  else if (act === 'broken') videos.shift();
  else if (act === 'close') VynScene.closeOverlayScene(screen);
  else if (act === 'reopen') await open(screen.name);
  else tap(screen[act]);
  await runMsAsync(400);
}

/** Opens an overlay and waits for the buttons that appear late. */
async function open(name: string, data?: VynScene.OpenData): Promise<AnyScreen> {
  VynScene.openOverlayScene(name, data);
  await runMsAsync(1000);
  return VynScene.sceneControl[name];
}
