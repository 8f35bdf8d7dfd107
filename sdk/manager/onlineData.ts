import { SdkAD } from '../core/ad';
import { SdkCache } from '../core/cache';
import { SdkConfig } from '../core/config';
import { PlatformFlags } from '../core/definitions';
import { SdkNativeUtils } from '../core/nativeUtils';
import { SdkNetUtils } from '../core/netUtils';
import { SdkManager } from '../core/sdkManager';
import { SdkUser } from '../core/user';
import { SdkUtils } from '../core/utils';
import { isRecord, parse } from '../core/values';
import { applyGameConfig, type OnlineGameConfig } from './onlineKeys';

/**
 * The online parameters: the maker's remote configuration of one game on one host. The hall's app hands them over itself;
 * on other hosts they are fetched here.
 */
export const onlineData = {
  /** The parameters that were applied last; undefined before the first time. */
  onlineData: undefined as OnlineData | undefined,

  /** Fetches and applies the online parameters. The start of the SDK waits for it, but not for further tries. */
  async initOnlineData(): Promise<void> {
    const now = SdkManager.second;
    const time = SdkCache.getItem(SdkCache.ONLINE_TIME, 0);
    const wait = SdkCache.getItem(SdkCache.ONLINE_SP, 0);
    if (now > time && now - time < wait) {
      const kept = keptData();
      if (kept) SdkManager.setOnlineData(kept);
      SdkManager.logInfo('登陆失败', now, time, wait);
      return fetchAgainLater();
    }
    SdkManager.logInfo('登陆中');
    if (!SdkManager.isPlatform(PlatformFlags.web | PlatformFlags.android)) await fetchData(now);
    settleHost();
  },

  /** Applies a record, or without one the last that was applied on this phone. All steps run every time. */
  setOnlineData(data?: OnlineData): void {
    if (isRecord(data)) SdkCache.setItem(null, data, APPLIED);
    const record: OnlineData = isRecord(data) ? data : (SdkCache.getItem(null, {}, APPLIED) ?? {});
    SdkManager.onlineData = record;
    const isInShell = SdkManager.isAndroid;
    if (isInShell) SdkManager._isShenhe = SdkManager.nativeIsOpen('isAudit');
    if (isRecord(record.gameConfig)) SdkManager.setOnlineDataGameConfig(record.gameConfig);
    if (isInShell) takeShellSwitches();
    SdkManager.Recom?.init(record);
    SdkManager.sdk.setOnlineData(record);
    SdkUser.checkUserType();
    SdkConfig.applySpotConfig();
    const { autoShowTime, autoSpotDelay } = SdkManager.opSpotNew;
    SdkManager.logInfo('opSpotNew.autoShowTime: ', autoShowTime);
    SdkUtils.scheduleOnce(SdkAD.startAutoSpotTimer, autoSpotDelay);
    if (record.userTag) SdkCache.setItem('qj_userTag', record.userTag);
    SdkManager.sdk.loadAd();
    SdkUtils.scheduleOnce(showLaunchVideos);
  },

  setOnlineDataGameConfig(gameConfig: OnlineGameConfig): void {
    applyGameConfig(gameConfig);
  },

  /** Videos that promoted players see at the start, one after the other. */
  async showLaunchVideo(): Promise<void> {
    for (let i = 0; i < SdkConfig.launchVideo && !SdkAD.isAnswerAwaited; i += 1) {
      SdkManager.logInfo('广告用户开局视频', SdkConfig.launchVideo, i);
      await new Promise((resolve) => SdkManager.showVideo(resolve));
    }
  },

  getLoginData(): OnlineData | undefined {
    return SdkManager.onlineData;
  },

  getParamByKey({ key, defaultValue }: { key: string; defaultValue?: unknown }): unknown {
    return SdkManager.onlineData?.gameConfig?.[key] || defaultValue;
  },

  getGameCustomData(): unknown {
    return SdkManager.gameCustomData;
  },

  getTbGameCustomParams(): unknown {
    return SdkManager.onlineData?.gameConfig?.gameCustom;
  },
};

export interface OnlineData {
  gameConfig?: OnlineGameConfig;
  adConfig?: object;
  /** Other games of the maker, and whether they are shown. */
  recommendGameData?: object;
  crossSwitch?: object;
  userTag?: string;
  gameDataVersion?: number;
}

/** The storage item with the record that was applied last. */
const APPLIED = 'Tamber_onlineData';

function showLaunchVideos(): void {
  if (SdkUser.isPromoteUser() && SdkConfig.launchVideo > 0) void SdkManager.showLaunchVideo();
}

async function fetchData(now: number): Promise<void> {
  const reply = await new Promise<string>((resolve) => {
    SdkNetUtils.setDataForHttpGet(SdkNetUtils.getLoginUrl(), resolve);
  });
  if (reply) takeReply(reply, now);
  else fetchAgainLater();
}

function fetchAgainLater(): void {
  setTimeout(() => {
    SdkManager.logInfo('重试 获取广告配置');
    void SdkManager.initOnlineData();
  }, 10_000);
}

function takeReply(reply: string, now: number): void {
  try {
    const { sp, data }: LoginReply = JSON.parse(reply);
    if (sp) SdkCache.setItem(SdkCache.ONLINE_SP, sp);
    if (isRecord(data)) SdkManager.setOnlineData(newest(data));
    SdkCache.setItem(SdkCache.ONLINE_TIME, now);
  } catch (error) {
    SdkManager.logInfo('error initOnlineData', error);
    fetchAgainLater();
  }
}

/** The server's reply: beside the data, the seconds in which it isn't worth asking again. */
interface LoginReply {
  sp?: number;
  data?: OnlineData;
}

/** The server sends data without a version when the phone has the newest already. */
function newest(data: OnlineData): OnlineData {
  if (data.gameDataVersion) {
    SdkCache.setItem(SdkCache.ONLINE_DATA, JSON.stringify(data));
    SdkCache.setItem(SdkCache.ONLINE_VERSION, data.gameDataVersion);
    return data;
  }
  const kept = keptData();
  if (kept) SdkManager.logInfo('========使用本地存档数据, ', SdkCache.getItem(SdkCache.ONLINE_DATA, ''));
  return kept ?? data;
}

function keptData(): OnlineData | undefined {
  const kept = parse(SdkCache.getItem(SdkCache.ONLINE_DATA, ''));
  return isRecord(kept) ? kept : undefined;
}

/** Overrides the online parameters with what the kind of host requires. */
function settleHost(): void {
  if (!SdkManager.onlineData) SdkManager.setOnlineData();
  if (SdkManager.isPure) {
    setCompliance({ protocol_display: false, isProtocol: 1, isVerified: false, ageAppropriate: 0 });
  }
  if (SdkManager.isAndroid) settleAndroid();
  if (SdkManager.isIos) setCompliance({ isProtocol: 0, isVerified: true, protocol_display: true });
}

function settleAndroid(): void {
  const channel = SdkManager.nativeIsOpenString('channel');
  const isAbroad = ['googleplay', 'huawei_int'].includes(channel);
  if (channel === 'android_test') SdkManager.testMode();
  setCompliance({ isProtocol: 1, isVerified: false, protocol_display: !isAbroad });
  const text = SdkNativeUtils.callStaticMethod('com/util/JniUtil', 'getLoginData');
  if (!text) return;
  const login = parse(text);
  if (isRecord(login)) SdkManager.setOnlineData(login.data as OnlineData);
  else SdkNativeUtils.JSLog('dataJs parce error');
}

function setCompliance(values: object): void {
  Object.assign(SdkManager, values);
  SdkCache.setItem(null, SdkManager.isVerified, 'Tamber_isVerified');
}

function takeShellSwitches(): void {
  SdkManager.isProtocol = SdkManager.nativeIsOpenInt('isprotocol');
  const age = SdkManager.nativeIsOpenInt('AgeAppropriate') || SdkManager.nativeIsOpenInt('isAgeApp');
  SdkManager.ageAppropriate = age === 100 ? 0 : age;
}
