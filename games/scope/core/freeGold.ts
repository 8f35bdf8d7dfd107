import { PanelManager } from './panelManager';
import { SdkUtil } from './sdkUtil';
import { UserDataStore } from './userDataStore';

/** Pays the gold that the player gets for a video. */
export function payFreeGold(): void {
  SdkUtil.TDEvent('金币视频完成');
  UserDataStore.addGold(FREE_GOLD);
  PanelManager.gameUI?.refreshGoldUI();
}

const FREE_GOLD = 2000;
