import { VynDialogue, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { ItemType } from '../enums';
import { GameAni2D } from '../gameAni2D';
import { GameSceneName as Name } from '../sceneNames';

/** Shows what the player has won in a pop-up, which gives it. There is only one: while it is taken, he gets it at once. */
export function announce(...items: Item[]): void {
  const [item, item1, item2] = items;
  if (VynScene.sceneControl[Name.BeRewarded]?.live) give(...items);
  else VynScene.openOverlayScene(Name.BeRewarded, { item, item1, item2 });
}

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
