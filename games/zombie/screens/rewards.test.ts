import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { storage } from '#engine';
import { runMsWithTimers, type TestHall, tap } from '#testing';
import { GameData } from '../framework/gameData';
import { netScript } from '../framework/netScript';
import { newGun, PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { UiData } from '../framework/uiData';
import { advice } from './advice';
import { Purse } from './purse';
import { openScreens } from './testScreens';

/* The screens that pay, with the real SDK and the hall's host behind them. */

let hall: TestHall;

beforeAll(async () => {
  hall = await openScreens();
  hall.host.adDelay = 60_000;
});

const purse = () => ({ gold: PlayerData.Gold, level: PlayerData.Level });

beforeEach(async () => {
  Object.assign(PlayerData, { Level: 1, Gold: 0, GunNum: 2, GunList: [newGun(1), newGun(2)] });
  hall.host.adEnding = 'rewarded';
  UiData.uiHome.onEndToHome();
  await runMsWithTimers(1000);
});

/** Starts a battle with the player's own gun, and ends it after some kills. */
async function fight(kills: number, won: boolean): Promise<void> {
  tap(UiData.uiHome._view.level1);
  await runMsWithTimers(1000);
  GameData.killZombie = kills;
  plugins.game.end(won);
  await runMsWithTimers(3000);
  await hall.playAds();
}

/** Takes the plain reward. */
async function collect(): Promise<void> {
  const { btn_putonglingqu, btn_lingqu, checkBox } = UiData.uiGameEnd._view;
  if (btn_lingqu.visible) tap(checkBox);
  await runMsWithTimers(3000);
  tap(btn_putonglingqu);
  tap(btn_putonglingqu);
}

test('the plain reward is stored with the level at once; a video multiplies it by what the needle points at', async () => {
  await fight(10, true);
  expect({ gold: storage.get('Gold'), level: storage.get('Level') }).toEqual({ gold: '350', level: '2' });
  const { rate } = UiData.uiGameEnd;
  tap(UiData.uiGameEnd._view.btn_duobeilingqu);
  await runMsWithTimers(1000);
  await hall.playAds();
  expect(purse()).toEqual({ gold: 350 * rate, level: 2 });
  expect(UiData.uiHome._view.Gold.text).toBe(String(350 * rate));
});

test('a battle without kills ends like all others, with nothing to multiply', async () => {
  await fight(0, false);
  const { endWheel, itemNum, btn_duobeilingqu } = UiData.uiGameEnd._view;
  expect({ wheel: endWheel.visible, button: btn_duobeilingqu.visible }).toEqual({ wheel: true, button: true });
  expect(itemNum.text).toBe('+0');
  await collect();
  expect(UiData.uiGameEnd.isOpen).toBe(false);
  expect(purse()).toEqual({ gold: 0, level: 1 });
  UiData.uiShop.onCloseShop();
});

test('the plain reward is paid once, also when a video ends late, which leaves the next battle alone', async () => {
  await fight(10, true);
  hall.host.adEnding = 'late';
  tap(UiData.uiGameEnd._view.btn_duobeilingqu);
  await runMsWithTimers(9000);
  await collect();
  expect(PlayerData.Gold).toBe(350);
  expect(UiData.uiShop._view.visible).toBe(true);
  const { purse } = UiData.uiShop._view;
  expect(Purse.top.coinPosition).toEqual(purse.toStage({ x: purse.width / 2, y: purse.height / 2 })); // coins fly there
  UiData.uiShop.onCloseShop();
  await runMsWithTimers(1000);
  tap(UiData.uiHome._view.level2);
  await runMsWithTimers(1000);
  await hall.playAds();
  await runMsWithTimers(1000);
  expect({ gold: PlayerData.Gold, isFighting: plugins.game.state }).toEqual({ gold: 350, isFighting: true });
  plugins.game.restart();
  UiData.uiGame.onHide();
});

test('a player who has hit nothing is told how to shoot, however much gold he has', async () => {
  PlayerData.Gold = 1e5;
  await fight(0, false);
  expect(UiData.uiGameEnd._view.tip.text).toContain('准星');
  await collect();
  await runMsWithTimers(1000);
  UiData.uiShop.onCloseShop();
});

test('the advice after a defeat fits the battle', () => {
  const { game } = plugins;
  const { cd } = GameData.gunInfo;
  Object.assign(GameData, { killZombie: 5, SurviveTime: 20_000 });
  const adviceAfter = (busy: number, wasCaughtReloading: boolean, gold: number, battle = {}) => {
    const usual = { isAimed: true, wasFightingBiter: true };
    Object.assign(game, { shots: (busy * 20) / cd, wasCaughtReloading, ...usual, ...battle });
    PlayerData.Gold = gold;
    return advice();
  };
  expect(adviceAfter(0.1, false, 1e5)).toContain('最近'); // no upgrade helps a player who hardly fires
  expect(adviceAfter(0.7, false, 1e5)).toContain('伤害”');
  expect(adviceAfter(0.7, false, 0)).toContain('头部');
  expect(adviceAfter(0.7, true, 1e5)).toContain('升级“换弹”');
  expect(adviceAfter(0.7, true, 0)).toContain('趁僵尸还远');
  expect(adviceAfter(0.7, false, 1e5, { wasFightingBiter: false })).toContain('最近'); // he shot at others
  expect(adviceAfter(0.7, false, 1e5, { isAimed: false })).toContain('拖动准星');
  PlayerData.GunList = [{ id: 2, level: [12, 12, 12] }]; // now an upgrade brings less for its price than a new gun
  expect(adviceAfter(0.7, false, 600)).toContain('攒够4000金币');
  expect(adviceAfter(0.7, false, 1e5)).toContain('去买4000金币的新枪'); // the gun for 1000 would be weaker
});

test('a battle whose arena could not be loaded begins at once, in another one', async () => {
  const grounds = GameData.groundList;
  GameData.groundList = grounds.map((ground, i) => (i === 2 ? ground : (undefined as unknown as typeof ground)));
  const loading = vi.spyOn(plugins.arts, 'loadLater').mockResolvedValue();
  PlayerData.Level = 2;
  UiData.uiHome.onEndToHome();
  await runMsWithTimers(1000);
  tap(UiData.uiHome._view.level2);
  await runMsWithTimers(1000);
  const arena = GameData.docker.children[0].name;
  expect({ isFighting: plugins.game.state, arena }).toEqual({ isFighting: true, arena: 'Ground3' });
  loading.mockRestore();
  GameData.groundList = grounds;
  plugins.game.restart();
  UiData.uiGame.onHide();
});

test('a trial video that ends after the refusal leaves the running battle alone', async () => {
  tap(UiData.uiHome._view.startBtn);
  await runMsWithTimers(3000);
  const { btn_freeTry, btn_shiyong, btn_nothank } = UiData.uiTryGun._view;
  hall.host.adEnding = 'late';
  tap(btn_freeTry.visible ? btn_freeTry : btn_shiyong);
  await runMsWithTimers(9000);
  tap(btn_nothank);
  await runMsWithTimers(6000);
  const { gunObject, zombieControlList } = plugins.game;
  expect(zombieControlList.length).toBeGreaterThan(0);
  await hall.playAds();
  await runMsWithTimers(1000);
  expect(gunObject?.destroyed).toBe(false);
  expect(GameData.gunInfo.GunNum).toBe(2);
  expect(plugins.game.zombieControlList).toBe(zombieControlList);
  plugins.game.restart();
  UiData.uiGame.onHide();
});

test('going home and upgrading a gun rebuild neither arena nor gun', async () => {
  await fight(10, true);
  const [arena] = GameData.docker.children;
  const { gunObject } = plugins.game;
  await collect();
  await runMsWithTimers(1000);
  plugins.data.updateGunLevel(2, [19, 20, 20]);
  PlayerData.Gold = 1e6;
  tap(UiData.uiShop._view.item2);
  tap(UiData.uiShop._view.upgrade1);
  expect(PlayerData.checkGun(2)?.level).toEqual([20, 20, 20]);
  expect(GameData.docker.children[0] === arena).toBe(true);
  expect(plugins.game.gunObject === gunObject).toBe(true);
  UiData.uiShop.onCloseShop();
});

test('gold for a video is paid once, also after its screen has closed', async () => {
  plugins.ui.uiOpenGetCoin();
  await runMsWithTimers(3000);
  const { getBtn, btn_lingqu, btn_nothank } = UiData.uiGetCoin._view;
  hall.host.adEnding = 'late';
  tap(getBtn.visible ? getBtn : btn_lingqu);
  await runMsWithTimers(9000);
  tap(btn_nothank);
  await hall.playAds();
  await runMsWithTimers(1000);
  expect(PlayerData.Gold).toBe(1500);
});

test('a gun is bought, then equipped; upgrades end at level 50; without gold the shop offers some', async () => {
  const { uiShop, uiGetCoin } = UiData;
  const { item3, BuyBtn, upgrade1, strength } = uiShop._view;
  PlayerData.Gold = 3000;
  plugins.ui.uiOpenShop();
  await runMsWithTimers(1000);
  tap(item3);
  expect(strength.text).toContain('买来就强');
  tap(BuyBtn);
  expect(strength.text).not.toContain('买来就强');
  expect({ gold: PlayerData.Gold, equipped: PlayerData.GunNum }).toEqual({ gold: 0, equipped: 2 });
  await runMsWithTimers(400);
  tap(BuyBtn);
  expect({ equipped: PlayerData.GunNum, inUse: GameData.gunInfo.GunNum }).toEqual({ equipped: 3, inUse: 3 });

  tap(upgrade1);
  expect({ offersGold: uiGetCoin.isOpen, level: upgrade1.level.text }).toEqual({ offersGold: true, level: '1' });
  await runMsWithTimers(3000);
  tap(uiGetCoin._view.btn_nothank);
  await runMsWithTimers(1000);

  plugins.data.updateGunLevel(3, [49, 1, 1]);
  PlayerData.Gold = 2 * GameData.getGunConfig(3, [49, 1, 1]).cost[0];
  const left = PlayerData.Gold / 2;
  tap(upgrade1);
  tap(upgrade1);
  const { level, n1, plus } = upgrade1;
  expect({ level: level.text, price: n1.text, plus: plus.visible }).toEqual({ level: '50', price: '', plus: false });
  expect({ gold: PlayerData.Gold, offersGold: uiGetCoin.isOpen }).toEqual({ gold: left, offersGold: false });
  uiShop.onCloseShop();
});

test('a gun evolves with its third track at level 20; the shop stays usable, and the show ends by itself', async () => {
  const { item2, gunShow, upgrade1, upgrade2 } = UiData.uiShop._view;
  plugins.data.updateGunLevel(2, [19, 18, 20]);
  PlayerData.Gold = 1_000_000;
  plugins.ui.uiOpenShop();
  tap(item2);
  tap(upgrade1);
  tap(upgrade2);
  expect(gunShow.visible).toBe(false);
  tap(upgrade2);
  expect(gunShow.visible).toBe(true);
  expect(gunShow.after.picture).toBe('res/ui/Game/shop_2_1.png');
  tap(upgrade2);
  expect({ isShown: gunShow.visible, level: upgrade2.level.text }).toEqual({ isShown: true, level: '21' });
  await runMsWithTimers(4000);
  expect(gunShow.visible).toBe(false);
  UiData.uiShop.onCloseShop();
});

test('the guide points at the first upgrade until it is followed; a gun that is not owned is not upgraded', () => {
  const { guide, item4, upgrade1, upgrade2 } = UiData.uiShop._view;
  PlayerData.isGuide = 0;
  guide.visible = true;
  PlayerData.Gold = 1e5;
  plugins.ui.uiOpenShop();
  tap(upgrade2);
  expect(guide.visible).toBe(true);
  tap(item4);
  tap(upgrade1);
  expect({ guide: guide.visible, stored: storage.get('isGuide') }).toEqual({ guide: false, stored: '1' });
  expect(upgrade1.level.text).toBe('1');
  UiData.uiShop.onCloseShop();
});

test('the video buttons of an offer stay, each at its place; closed, it lies below the other screens', async () => {
  const { uiGetCoin } = UiData;
  plugins.ui.uiOpenGetCoin();
  await runMsWithTimers(3000);
  const { getBtn, btn_lingqu, btn_nothank } = uiGetCoin._view;
  expect(getBtn.visible).toBe(true);
  expect(uiGetCoin._view).toMatchObject({ visible: true, zOrder: 10 });
  expect(new Set([getBtn, btn_lingqu, btn_nothank].map(({ y }) => y)).size).toBe(3);
  tap(btn_nothank);
  expect(uiGetCoin._view).toMatchObject({ visible: true, zOrder: -10 });
  await runMsWithTimers(1000);
  expect(uiGetCoin._view.visible).toBe(false);
});

test('remote switches are numbers, whatever the server sends', () => {
  const { ad } = plugins;
  const answer = vi.spyOn(netScript.prototype, 'get');
  answer.mockImplementation((_, use) => use({ code: 0, data: [3, '<b>', null, -2] }));
  ad.getPlimsydata();
  const [text, nothing, negative, missing] = [1, 2, 3, 7].map((entry) => ad.valueOf(entry));
  expect(ad.valueOf(0)).toBe(3);
  expect({ text, nothing, negative, missing }).toEqual({ text: 0, nothing: 0, negative: 0, missing: 0 });
  answer.mockImplementation((_, use) => use({ code: 0, data: [] }));
  ad.getPlimsydata();
  expect(ad.valueOf(0)).toBe(3);
  ad.plimsyData = [];
});
