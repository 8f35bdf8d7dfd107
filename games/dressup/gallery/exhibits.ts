import { GameManager } from '../core/gameManager';
import type { SavedRecord } from '../core/savedRecord';
import { UIManager } from '../core/uiManager';
import { layouts } from '../layouts';
import type { Unlocked } from '../scene/UnlockDialog';

/** A screen, and the state of the game in which it has something to show. */
export interface Exhibit {
  /** The url of a screen, or the path of a layout that a screen could hold. */
  url: string;
  /** The parameter of the screen's `onOpened`. */
  param?: unknown;
  record?: Partial<SavedRecord>;
  /** The state of the level that was played. */
  level?: Partial<Pick<GameManager, 'score' | 'realLevel' | 'specialLevel'>>;
}

const unlocked: Unlocked = { unlockId: 4, unlockType: 0 };

export const exhibits: Record<string, Exhibit> = {
  setting: { url: UIManager.SETTING },
  diamonds: { url: UIManager.AdGetDiamond },
  offer: { url: UIManager.TRYUSE },
  win: { url: UIManager.RESULT, level: { score: 3 } },
  loss: { url: UIManager.RESULT, level: { score: 0 } },
  shop: { url: UIManager.SHOP, param: 0, record: { gold: 5200, special: [1, 2, 5] } },
  shopAccessories: { url: UIManager.SHOP, param: 1, record: { gold: 1000 } },
  shopColors: { url: UIManager.SHOP, param: 2 },
  shopPatterns: { url: UIManager.SHOP, param: 3 },
  unlock: { url: UIManager.UNLOCK, param: unlocked },
  sign: { url: UIManager.SIGN },
  mystery: { url: UIManager.MYSTERY, record: { completeness: [3, 3] } },
  mysteryComplete: { url: UIManager.MYSTERY, record: { completeness: [3, 3, 3, 3] } },
  photo: { url: UIManager.PHOTO },

  gifts: { url: UIManager.Gift },
  giftsTaken: { url: UIManager.Gift, record: { giftReceive: [0, 1, 2, 3, 4], giftReceiveTime: Date.now() } },
  trial: { url: UIManager.TRYUSE2 },
  unlockNew: { url: 'commonUI/UnlockNewDialog.scene' },
  nativeAd: { url: 'commonUI/NativeAdDialog.scene', param: { closeCallbackHandler() {}, iswin: true } },
  chest: { url: UIManager.BOXAD, param: {} },
  energy: { url: UIManager.Energy },
  moreGames: { url: UIManager.MOREGAME },
  promoFloating: { url: UIManager.FLOATAD },
  promoFull: { url: UIManager.SCREENAD },
  promoFull1: { url: UIManager.FULLAD1 },

  promoIcon: { url: layouts.ElectItem },
  promoStrip: { url: layouts.MoreGame1 },
  promoGrid: { url: layouts.MoreGame2 },
  promoHorizontalList: { url: layouts.ExportHorizontalList_2 },
  promoLikeList: { url: layouts.ExportLikeList },
  promoPanel: { url: layouts.ExportMoreGame },
  promoBoxes: { url: layouts.ExportFlyBox_1 },
  promoButton: { url: layouts.ExportFloatButton },
  promoBack: { url: layouts.FakeExitButton },
};

export function prepare({ record, level }: Exhibit): void {
  Object.assign(GameManager.getIns().gameInfo, record);
  Object.assign(GameManager.getIns(), { score: 3 }, level);
}
