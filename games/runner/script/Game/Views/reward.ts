import { PendingReward } from '#engine';
import { VynDialogue, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { ItemType } from '../enums';
import { GameSceneName as Name } from '../sceneNames';
import { Claim } from './claim';

/** From now on the item is his, even if he leaves the game before it is shown or taken. */
export function reserve(item: Item): void {
  if (item.type === ItemType.Currency) claimOf(item);
  if (item.type === ItemType.Skin) new PendingReward(() => GameData.Skin.setObjCompeletByID(item.ID));
}

/** An amount that is won has one claim, whichever screen pays it. */
export function claimOf(item: Item): Claim {
  const claim = claims.get(item) ?? new Claim(item.number, item.ID);
  claims.set(item, claim);
  return claim;
}

const claims = new WeakMap<Item, Claim>();

/** Shows what the player has won in a pop-up, which gives it. There is only one: while it is taken, he gets it at once. */
export function announce(...items: Item[]): void {
  const [item, item1, item2] = items;
  items.forEach(reserve);
  if (VynScene.sceneControl[Name.BeRewarded]?.live) give(...items);
  else VynScene.openOverlayScene(Name.BeRewarded, { item, item1, item2 });
}

/** Gives the player what he has won, wherever he is by now. Money flies to its counter. */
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
