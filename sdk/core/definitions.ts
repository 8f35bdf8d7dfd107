import { Script } from '#engine';
import { page } from './page';

/** The time when the game's code reached the SDK; start-up times are measured from here. */
export const launchTime = Date.now();

/** The configuration scripts put their records here, but not every page has them. */
page.VessikAd ??= {};

/** The outcome of a rewarded video. Only a complete one is paid. */
export enum VideoAdState {
  complete,
  /** Closed before its end. */
  uncomplete,
  error,
  unloaded,
  /** The host has no ad unit for it. */
  noParameters,
}

/**
 * The classes of players: whether a campaign brought them, and whether they have stayed. Each class has a pace of its own
 * for interstitials.
 */
export enum SdkUserType {
  normal,
  remain,
  /** Brought by a campaign. */
  promote,
  promoteRemain,
}

/** The moment for which an interstitial is asked for. */
export enum SpotKind {
  other,
  begin,
  pause,
  result,
}

/** A bit for each host, by the name of its adapter. */
export const PlatformFlags = {
  web: 1,
  wx: 2,
  qq: 4,
  tt: 8,
  oppo: 16,
  vivo: 32,
  ios: 64,
  android: 128,
  huawei: 256,
  kuaishou: 512,
  xiaomi: 1024,
  alipay: 2048,
  websub: 4096,
};

/** Launch queries may shorten these keys. */
export const queryMap = {
  isAduser: 'a',
  _FORCE_UPDATE_: 'b',
  time: 'c',
  spots: 'd',
  autoSpots: 'e',
  autoSpotNum: 'f',
  autoShowTime: 'g',
  nightSpots: 'h',
  nightAutoSpots: 'i',
  nightAutoSpotNum: 'j',
  nightAutoShowTime: 'k',
  launchVideo: 'l',
  bannerDelay: 'm',
};

/** Launch scenes of the short-video host that a campaign leads to. */
export const sceneList = [
  ...['021009', '021018', '021027', '021028', '021031', '021036', '021037', '021039', '021045'],
  ...['023001', '023002', '023006', '023009', '023010', '023012', '023014', '023015', '023016', '023020'],
  ...['023028', '023029', '023030', '023040'],
  ...['024001', '024002', '024003', '024004', '024005', '024007'],
  ...['025001', '026001', '026007'],
  ...['101009', '103001', '103003', '103010', '103021', '103040', '105001'],
  ...['011002', '011009', '011010', '012005'],
  ...['013002', '013003', '013005', '013007', '013013'],
  ...['014001', '014002', '014003', '014004', '014005', '016001', '017001'],
  ...['061002', '061003', '061009', '062002', '063012', '065003'],
];

export const oneDayMs = 86_400_000;

/** The code with which the hall's app and the shell for Android report that a rewarded video has begun. */
export const VIDEO_STARTED = 2300;

const AD_METHODS = [
  ...['load', 'show', 'hide', 'destroy', 'setParam'],
  ...['onLoad', 'onError', 'onHide', 'onClose', 'offLoad', 'offError', 'offHide', 'offClose'],
];

/** Hosts differ in what their ad objects can do: gives one whatever it lacks, as a method that does nothing. */
export function initAd<Ad>(ad: Ad): Ad {
  if (!ad) return ad;
  const methods = ad as Record<string, unknown>;
  for (const name of AD_METHODS) methods[name] ??= () => {};
  return ad;
}

/** Ties an ad to a node: the caller replaces `onDisable` with a function that hides the ad. */
export class BindBtnCtrl extends Script {
  onDisable(): void {}
}
