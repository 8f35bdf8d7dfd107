import { SdkCache } from './cache';
import { isPromoted, SdkConfig } from './config';
import { oneDayMs, SdkUserType } from './definitions';

/**
 * Puts the player into one of four classes: whether a campaign brought him, and whether he has stayed. Adapters report
 * campaigns; a player has stayed after half a day, or after enough videos.
 */
export const SdkUser = {
  UserDataKay: 'SdkUser_UserData',
  VideoCountKey: 'SdkUser_VideoCount',
  userData: { type: SdkUserType.normal, time: 0 } as SdkUserData,

  init(): void {
    SdkUser.getSaveData();
    if (SdkUser.userData.time) return;
    SdkUser.userData.time = Date.now();
    SdkUser.setSaveData();
  },

  /** Checks whether the player has stayed by now. Returns whether that changed his class. */
  checkUserType(): boolean {
    const { userData } = SdkUser;
    if (SdkConfig.getLocalQueryData().local || SdkUser.isRemainUser()) return false;
    const enoughVideos = SdkConfig.remainCheckParam?.video;
    const isKnown = Date.now() - userData.time > oneDayMs / 2;
    if (!isKnown && !(enoughVideos && SdkUser.getVideoCount() >= enoughVideos)) return false;
    userData.type = SdkUser.isPromoteUser() ? SdkUserType.promoteRemain : SdkUserType.remain;
    SdkUser.setSaveData();
    return true;
  },

  isNormalUser(): boolean {
    return SdkUser.userData.type === SdkUserType.normal;
  },

  isRemainUser(): boolean {
    return SdkUser.userData.type === SdkUserType.remain || SdkUser.userData.type === SdkUserType.promoteRemain;
  },

  isPromoteUser(): boolean {
    return isPromoted(SdkUser.userData.type);
  },

  getUserType(): SdkUserType {
    return SdkUser.userData.type;
  },

  setPromote(): void {
    if (!SdkUser.isPromoteUser()) SdkUser.userData.type = SdkUserType.promote;
    SdkUser.setSaveData();
  },

  resetUser(): void {
    SdkUser.userData = { type: SdkUserType.normal, time: Date.now() };
    SdkUser.setSaveData();
  },

  /** The number of videos watched to their end since the game was installed. */
  getVideoCount(): number {
    return SdkCache.getItem(SdkUser.VideoCountKey, 0);
  },

  addVideoCount(): void {
    SdkCache.setItem(SdkUser.VideoCountKey, SdkUser.getVideoCount() + 1);
    if (SdkUser.checkUserType()) SdkConfig.applySpotConfig();
  },

  getSaveData(): void {
    const text = SdkCache.getItem(SdkUser.UserDataKay, '');
    const saved = text && read(text);
    if (saved) SdkUser.userData = saved;
    else SdkUser.initSaveData();
  },

  initSaveData(): void {
    SdkUser.userData = { type: SdkUserType.normal, time: 0 };
    SdkUser.setSaveData();
  },

  setSaveData(): void {
    SdkCache.setItem(SdkUser.UserDataKay, JSON.stringify(SdkUser.userData));
  },
};

/** A player's record as it is stored. */
export interface SdkUserData {
  type: SdkUserType;
  /** The time when the player was first seen, in ms since 1970; 0 until the SDK's start. */
  time: number;
}

function read(text: string): SdkUserData | undefined {
  try {
    const { type, time } = JSON.parse(text);
    if (Number.isInteger(type) && type in SdkUserType && Number.isFinite(time)) return { type, time };
  } catch (error) {
    console.log(error);
  }
  return undefined;
}
