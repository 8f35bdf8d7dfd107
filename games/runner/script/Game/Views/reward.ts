import { PendingReward } from '#engine';
import { VynDialogue, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { ItemType } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import { CurrencyClaim } from './claim';

/** Makes sure that the player gets a won item, even if the page closes before he has claimed it. */
export function reserve(item: Item): void {
  if (item.type === ItemType.Currency) claimOf(item);
  if (item.type === ItemType.Skin) new PendingReward(() => GameData.Skin.setObjCompeletByID(item.ID));
}

/** The claim on a won amount. All screens share it, so the amount is paid once. */
export function claimOf(item: Item): CurrencyClaim {
  const claim = claims.get(item) ?? new CurrencyClaim(item.number, item.ID);
  claims.set(item, claim);
  return claim;
}

const claims = new WeakMap<Item, CurrencyClaim>();

/** Shows won items in the reward pop-up, which gives them. If the pop-up is already open, they are given at once. */
export function announce(...items: Item[]): void {
  const [item, item1, item2] = items;
  items.forEach(reserve);
  if (VynScene.sceneControl[Name.BeRewarded]?.live) give(...items);
  else VynScene.openOverlayScene(Name.BeRewarded, { item, item1, item2 });
}

/** Gives won items at once, whichever screen is open. Diamonds and stamina fly to their counters. */
export function give(...items: Item[]): void {
  for (const item of items) GIFTS[item.type](item);
  if (items.some(({ type }) => type === ItemType.Skin)) VynDialogue.showTips('获得新皮肤！');
}

const GIFTS: Record<ItemType, (item: Item) => void> = {
  [ItemType.Currency]: (item) => claimOf(item).pay(1),
  [ItemType.Skin]: ({ ID }) => GameData.Skin.setObjCompeletByID(ID),
  [ItemType.LuckyWheelAgain]: () => (GameData.LuckyWheel.lastDate = 0),
  [ItemType.EndlessMode]: ({ number }) => (GameData.Level.endlessFreeNum += number),
  [ItemType.SkinTry]: () => {},
};
