import { SdkManager } from '../../core/sdkManager';
import { SdkUser } from '../../core/user';

/** Whether this player may be offered rewards for videos; some makers want that only for players from a campaign. */
export function isOfferedVideos(): boolean {
  if (SdkUser.isPromoteUser() || SdkManager.adControlsShow) return true;
  SdkManager.logInfo('非广告用户, adControlsShow: ', SdkManager.adControlsShow);
  return false;
}

/** Whether widgets may promote videos: in strengthen mode, and not in review mode. */
export function isPushing(): boolean {
  return !SdkManager.isShenhe() && SdkManager.isStrengthen();
}
