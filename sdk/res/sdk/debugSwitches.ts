import { Box, PendingReward, storage } from '#engine';
import { SdkAD } from '../../core/ad';
import { SdkCache } from '../../core/cache';
import { SdkConfig } from '../../core/config';
import { SdkManager } from '../../core/sdkManager';
import { SdkUser } from '../../core/user';
import { Verified } from '../privacy/verified';

/* What the first page of the developer menu does, by the names of its items. */

export const switches: Record<string, (isOn: boolean) => void> = {
  fackAd: l1_setFakeAd,
  saveConfig: l1_setDebugConfig,
  noVideo: l1_setNoVideo,
  videoFail: l1_setVideoFail,
  strengthen: l1_setStrengthen,
  adUser: l1_setAduser,
};

export const actions: Record<string, () => void> = {
  consoleInfo: l1_showUI_log,
  noVerify: l1_noVerify,
  clear: l1_clear,
};

function l1_setFakeAd(isOn: boolean): void {
  SdkManager.isFakeAd = isOn;
  SdkCache.setItem(FAKE_AD, isOn);
}

/** Stores or removes the debug configuration. While it is stored, no review is on, whatever the server says. */
function l1_setDebugConfig(isOn: boolean): void {
  SdkManager._isShenhe = !isOn;
  SdkCache.setItem(SAVE_CONFIG, isOn);
}

function l1_setNoVideo(isOn: boolean): void {
  SdkManager.isNoVideo = isOn;
}

function l1_setVideoFail(isOn: boolean): void {
  SdkManager.isVideoFail = isOn;
}

function l1_setStrengthen(isOn: boolean): void {
  SdkManager.strengthenMode = isOn ? 1 : 0;
  if (SdkManager.opSpotNew) SdkAD.startAutoSpotTimer();
}

function l1_setAduser(isOn: boolean): void {
  if (isOn) SdkUser.setPromote();
  else SdkUser.resetUser();
  SdkConfig.applySpotConfig();
}

/** Opens a log panel, and copies who this phone is. */
function l1_showUI_log(): void {
  void SdkManager.initSdkDebug2();
  console.log('复制uuid');
  const ids = JSON.stringify({ uuid: SdkManager.getOpenIdUuid(), openid: SdkManager.getOpenid() });
  SdkManager.setClipboardData(ids).then(
    () => SdkManager.showToast('成功复制uuid'),
    (reason) => SdkManager.showToast(`复制uuid失败:${reason ?? ''}`),
  );
}

function l1_noVerify(): void {
  const form = Verified.ins?.owner;
  if (!form) return;
  Verified.callback();
  form.destroy();
}

/** Forgets everything that the SDK and all games have stored. */
function l1_clear(): void {
  SdkCache.clear(); // or its next write would bring everything back
  PendingReward.cancelAll();
  storage.clear();
  SdkManager.quitGame();
}

export function versions(): Record<string, string> {
  const { ptVersion } = SdkManager.sdk;
  return { v1: SdkManager.SDKVersionString, v2: `游戏版本${ptVersion || ''}` };
}

/** Sets what an earlier start has stored, where it was to be kept. Returns whether it was. */
export function restoreSwitches(list: Box): boolean {
  if (!SdkCache.getItem(SAVE_CONFIG, false)) return false;
  const isFakeAd = SdkCache.getItem(FAKE_AD, false);
  SdkManager._isShenhe = false;
  l1_setFakeAd(isFakeAd);
  list.find('saveConfig/check', Box)?.set({ visible: true });
  list.find('fackAd/check', Box)?.set({ visible: isFakeAd });
  return true;
}

const SAVE_CONFIG = 'sdk_debug_saveConfig';
const FAKE_AD = 'sdk_debug_isFakeAd';
