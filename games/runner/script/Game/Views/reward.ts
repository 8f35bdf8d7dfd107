import { VynDialogue } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { ItemType } from '../enums';
import { GameAni2D } from '../gameAni2D';

/** Gives the player what he has won, wherever he is by now. Money flies to its counter. */
export function give(...items: Item[]): void {
  for (const item of items) GIFTS[item.type](item);
  if (items.some(({ type }) => type === ItemType.Skin)) VynDialogue.showTips('获得新皮肤！');
}

const GIFTS: Record<ItemType, (item: Item) => void> = {
  [ItemType.Currency]: ({ ID, number }) => GameAni2D.getRewardAni(ID, number),
  [ItemType.Skin]: ({ ID }) => GameData.Skin.setObjCompeletByID(ID),
  [ItemType.LuckyWheelAgain]: () => (GameData.LuckyWheel.lastDate = 0),
  [ItemType.EndlessMode]: ({ number }) => (GameData.Level.endlessFreeNum += number),
  [ItemType.SkinTry]: () => {},
};
