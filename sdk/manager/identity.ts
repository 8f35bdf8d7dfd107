import { type Box, stage } from '#engine';
import { SdkCache } from '../core/cache';
import { PlatformFlags, type SdkUserType } from '../core/definitions';
import { gameOptions } from '../core/options';
import { type PlatformAdConfig, page } from '../core/page';
import type { PlatformBase, SystemInfo } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import { SdkUser } from '../core/user';
import { SdkUtils } from '../core/utils';
import { parse } from '../core/values';

/** The identity of the host, the game, the phone and the player. */
export const identity = {
  platformIds: PlatformFlags,
  /** The host's adapter. */
  sdk: fromStart<PlatformBase>(),

  // Whether the page runs on that host
  isWebsub: false,
  isWeb: false,
  isOppo: false,
  isVivo: false,
  isHuawei: false,
  isKuaishou: false,
  isTt: false,
  isQq: false,
  isWx: false,
  isIos: false,
  isAndroid: false,
  isXiaomi: false,
  isAlipay: false,
  isBilibili: false,
  _curPtId: undefined as number | undefined,

  /** The id of the game's online parameters. */
  _qGameId: '',
  /** Whether this is the first start since the first of these games was installed. */
  newPlayer: false,
  sdkVersion: 1,
  _sysInfo: fromStart<SystemInfo>(),
  appName: undefined as string | undefined,
  /** The host's pixels for each unit of the stage, and the stage's size compared with 720 x 1280. */
  _screenScale: 1,
  _gameScale: 1,
  /** Holds the SDK's views, above the game. */
  _sdkRoot: fromStart<Box>(),
  shareData: [] as unknown[],
  _lastSpotTime: 0,

  get SDKVersionString(): string {
    return gameOptions.version;
  },

  get IsNative(): boolean {
    return SdkManager.isPlatform(PlatformFlags.ios) || SdkManager.isPlatform(PlatformFlags.android);
  },

  /** Whether the host's bit is one of the mask's. */
  isPlatform(mask: number): boolean {
    const host = SdkManager._curPtId;
    return host !== undefined && (mask & host) === host;
  },

  isPlatformName(...names: string[]): boolean {
    return names.includes(SdkManager.getPtName());
  },

  getPlatform(): number {
    return SdkManager.sdk.ptType;
  },

  getPtName(): string {
    return SdkManager.sdk.ptName;
  },

  /** The version of the game. */
  getVersion(): number {
    return SdkManager.sdk.ptVersion;
  },

  getQGameId(): string {
    return SdkManager.isPlatform(PlatformFlags.ios) ? SdkManager._qGameId.replace(/^qgame_/, '') : SdkManager._qGameId;
  },

  getOpenid(): string {
    return SdkUtils.getOpenid();
  },

  /** The device's id at the maker's servers. */
  getOpenIdUuid(): string {
    const known = SdkCache.getItem(SdkCache.OPENID_UUID, '');
    if (known) return known;
    const uuid = Array.from({ length: 32 }, () => UUID_LETTERS[SdkUtils.randomInt(UUID_LETTERS.length)]).join('');
    SdkCache.setItem(SdkCache.OPENID_UUID, uuid);
    return uuid;
  },

  getUserTag(): string {
    return SdkCache.getItem('qj_userTag', '');
  },

  getUserType(): SdkUserType {
    return SdkUser.getUserType();
  },

  getSystemInfoSync(): SystemInfo {
    return SdkManager._sysInfo;
  },

  get time(): number {
    return Date.now();
  },

  get second(): number {
    return Math.floor(Date.now() / 1000);
  },

  /** The time when an interstitial was shown last, in ms since 1970. */
  get lastSpotTime(): number {
    return SdkManager._lastSpotTime;
  },
  set lastSpotTime(time: number) {
    SdkManager._lastSpotTime = time;
  },

  get sdkRoot(): Box {
    return SdkManager._sdkRoot;
  },

  get gameScale(): number {
    return SdkManager._gameScale;
  },

  get screenScale(): number {
    return SdkManager._screenScale;
  },

  /** Takes an adapter as the host of this page. */
  _initPlatformSdk(adapter: PlatformBase): void {
    const { ptName } = adapter;
    Object.assign(SdkManager, { [`is${ptName[0].toUpperCase()}${ptName.slice(1)}`]: true });
    SdkManager.newPlayer = SdkCache.getItem(SdkCache.NEW_PLAYER, true);
    SdkCache.setItem(SdkCache.NEW_PLAYER, false);
    SdkManager.sdk = adapter;
    SdkManager._qGameId = page.oppoGetOnlineDataId || '';
    SdkManager._logDebug = true;
    SdkManager._curPtId = PlatformFlags[ptName as keyof typeof PlatformFlags];
    adapter.ptAdConfig ??= {};
    readGameVersion(adapter);
    const config = page.VessikAd?.[ptName];
    if (config) readAdConfig(config);
  },

  /** Reads what kind of device it is. */
  initPlatform(): void {
    const info = SdkManager.sdk.getSystemInfoSync();
    info.platformVersionCode ||= info.SDKVersion;
    info.system ||= info.osVersionName;
    SdkManager._sysInfo = info;
    const { bannerStartTime, nativeStartTime, shareUrl } = SdkManager.sdk as HostExtras;
    Object.assign(SdkManager, { bannerStartTime, nativeStartTime });
    SdkManager.canShowNativeSpot = !SdkManager.isOppo;
    SdkManager._screenScale = info.screenWidth / stage.width;
    SdkManager.logInfo('宿主 ', info.appName);
    SdkManager.appName = info.appName;
    const [short, long] = [Math.min(stage.width, stage.height), Math.max(stage.width, stage.height)];
    SdkManager._gameScale = Math.min(short / 720, long / 1280);
    if (shareUrl) SdkUtils.get2(shareUrl, takeShareData);
  },
};

/** The members that only some adapters have. */
interface HostExtras {
  bannerStartTime?: number;
  nativeStartTime?: number;
  shareUrl?: string;
}

/** The placeholder of a field that `init` sets. */
function fromStart<Kind>(): Kind {
  return undefined as Kind;
}

/** The letters of a player id. J is missing, as the servers have always known it. */
const UUID_LETTERS = '0123456789ABCDEFGHIGKLMNOPQRSTUVWXYZabcdefghigklmnopqrstuvwxyz';

function readGameVersion(adapter: PlatformBase): void {
  const { ptName } = adapter;
  if (ptName === 'web') {
    adapter.ptVersion = 1;
    SdkManager._qGameId = '';
    Object.assign(adapter.ptAdConfig, { appid: null, bid: null, nativeid: ['123'] });
  } else if (CONFIGURED.includes(ptName)) {
    adapter.ptVersion = page[`${ptName}GameVersion`] as number;
    SdkManager._qGameId = page[`${ptName}qGameId`] ?? '';
  }
}

/** Hosts whose game versions and ids stand in the configuration scripts. */
const CONFIGURED = ['wx', 'qq', 'tt', 'oppo', 'huawei', 'vivo', 'kuaishou', 'ios'];

function readAdConfig({ protocoltype, ageAppropriate, qqShareTitle, qqShareImageUrl }: PlatformAdConfig): void {
  if (protocoltype) SdkManager.protocoltype = Number(protocoltype);
  if (ageAppropriate) SdkManager.ageAppropriate = ageAppropriate;
  if (qqShareTitle) page.Tamber_qqShareTitle = qqShareTitle;
  if (qqShareImageUrl) page.Tamber_qqShareImageUrl = qqShareImageUrl;
}

function takeShareData(text?: string): void {
  const list = parse(text);
  if (Array.isArray(list)) SdkManager.shareData = list;
}
