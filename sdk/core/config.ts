import { SdkCache } from './cache';
import { SdkUserType, SpotKind } from './definitions';
import { applyLaunchQuery } from './launchQuery';
import { SdkNativeConfig } from './nativeConfig';
import { SdkManager } from './sdkManager';
import { SdkUtils } from './utils';
import { asList, asNumber, isRecord } from './values';

/**
 * Paces interstitials: which kinds of ads follow each other, and how much time or how many levels lie between them. Each
 * class of players has a configuration of its own; the one of the present player stands on the facade.
 */
export const SdkConfig = {
  Native: undefined as typeof SdkNativeConfig | undefined,

  _spotConfig: {} as Partial<Record<SdkUserType, SpotConfig>>,
  adInterval: {
    interval: 1,
    rates: [
      { name: 'pause', rate: 1, index: 1 },
      { name: 'result', rate: 1, index: 1 },
    ],
  } as AdInterval | undefined,
  /** Seconds between interstitials; 0 leaves it to `adInterval`. */
  spotInterval: 1,
  /** Seconds from the start to the first banner. */
  bannerDelay: 0,
  /** Seconds from the start to the first interstitial. */
  spotDelay: 0,
  /** The number of videos that promoted players see at the start. */
  launchVideo: 0,
  /** The first and the last hour of the night, when promoted players get another configuration. */
  opSpotNightTime: [23, 7],
  opSpotNight: undefined as NightConfig | undefined,
  /** 0 switches banners off. */
  ad_offer: 1,
  spotPostVideo: 0 as unknown,
  /** The condition for a player to count as one who has stayed, such as a number of videos. */
  remainCheckParam: undefined as { video?: number } | undefined,

  SpotCountKey: ['SdkConfig_Spot_Ohter', 'SdkConfig_Spot_Begin', 'SdkConfig_Spot_Pause', 'SdkConfig_Spot_Result'],
  localKey: 'sdkQueryData',
  _applingSpotConfig: {} as object,
  _queryGameCustom: undefined as unknown,

  init(): void {
    SdkConfig.Native = SdkNativeConfig;
  },

  addSpotConfig(type: SdkUserType, config: SpotConfig | undefined): void {
    if (isRecord(config)) SdkConfig._spotConfig[type] = { type, ...config };
  },

  addRemainSpotConfig(config: RemainConfig | undefined): void {
    if (!isRecord(config)) return;
    SdkConfig.addSpotConfig(SdkUserType.remain, config.normalUser);
    SdkConfig.addSpotConfig(SdkUserType.promoteRemain, config.promoteUser);
    SdkConfig.remainCheckParam = config.checkRemain;
  },

  getSpotConfig(type: SdkUserType): SpotConfig | undefined {
    return SdkConfig._spotConfig[type];
  },

  /**
   * Applies the configuration of a class, by default that of the present player. If there is none, promoted players get that
   * of the class `promote`, and all others that of `normal`.
   */
  applySpotConfig(type = SdkManager.getUserType()): void {
    let config = SdkConfig.getSpotConfig(type);
    if (!config || Object.keys(config).every((member) => member === 'type')) {
      console.error('插屏配置缺失: ', JSON.stringify(config));
      const isPromotedPlayer = isPromoted(SdkManager.getUserType());
      config = SdkConfig.getSpotConfig(isPromotedPlayer ? SdkUserType.promote : SdkUserType.normal);
    }
    SdkConfig.setSpotConfig(config);
  },

  /** Applies a configuration. What it leaves out stays as it was. */
  setSpotConfig(config: SpotConfig | undefined): void {
    if (!config) return;
    const { type, otherspot, spots, opSpotNew } = config;
    if (otherspot !== undefined) SdkManager.otherspot = asNumber(otherspot);
    if (spots) SdkManager.spots = asList(spots);
    if (isRecord(opSpotNew)) {
      SdkManager.opSpotNew = opSpotNew; // the record itself: the night writes into it
      if (isPromoted(SdkManager.getUserType())) applyPromotedPace(opSpotNew);
    }
    SdkConfig._applingSpotConfig = {
      type,
      otherspot: SdkManager.otherspot,
      spots: SdkManager.spots.join(','),
      opSpotNew: SdkManager.opSpotNew,
    };
    SdkConfig.setFirstAdType();
    SdkManager.logInfo('===自动插屏配置=opSpotNew:', JSON.stringify(SdkManager.opSpotNew));
  },

  setNightSpotConfig(): void {
    if (!SdkUtils.checkInTimePeriod(SdkConfig.opSpotNightTime)) return;
    console.log('夜间模式');
    const { spots, autoSpots, autoSpotNum, autoShowTime } = SdkConfig.opSpotNight ?? {};
    if (spots) SdkManager.spots = asList(spots);
    if (autoSpots) SdkManager.autoSpots = asList(autoSpots);
    if (autoSpotNum !== undefined) SdkManager.opSpotNew.autoSpotNum = asNumber(autoSpotNum);
    if (autoShowTime !== undefined) SdkManager.opSpotNew.autoShowTime = asNumber(autoShowTime);
  },

  setFirstAdType(): void {
    const [first] = SdkManager.spots;
    if (first) {
      const kind = first.replace(SdkManager.getPtName(), '');
      SdkManager.spot_first_ad = kind === '' ? 'sys' : kind === 'nat' ? 'native' : undefined;
    }
    SdkManager.logInfo(`===插屏配置器=spots:${SdkManager.spots.join(',')}`);
  },

  /** The configuration in force, as text for the developer menu. */
  getApplingSpotConfig(): string {
    return JSON.stringify(SdkConfig._applingSpotConfig, null, 4);
  },

  /**
   * Whether it is too early for an interstitial. Short intervals don't count seconds but requests: pauses and results come
   * in turns of their own, and each question counts as a request.
   */
  isSpotInterval(kind: SpotKind): boolean {
    const { adInterval, spotInterval } = SdkConfig;
    if (!adInterval && !spotInterval) return false;
    const interval = SdkConfig.getSpotInterval();
    const isTooSoon = !SdkUtils.checkInterval(SdkManager.lastSpotTime, interval);
    if (interval >= LONG_INTERVAL_SECONDS) {
      return isTooSoon || !SdkUtils.checkInterval(SdkManager.getLaunchTime(), interval);
    }
    const turn = turnOf(kind);
    if (!turn) return isTooSoon;
    SdkConfig.addSpotCount(kind);
    const past = SdkConfig.getSpotCount(kind) - turn.index;
    return past !== 0 && (past < 0 || past % turn.rate !== 0);
  },

  getSpotInterval(): number {
    return SdkConfig.spotInterval || asNumber(SdkConfig.adInterval?.interval) || 1;
  },

  /** The number of requests of a kind since the game was installed. */
  getSpotCount(kind: SpotKind): number {
    const key = SdkConfig.SpotCountKey[kind];
    return key ? SdkCache.getItem(key, 0) : 0;
  },

  addSpotCount(kind: SpotKind): void {
    const key = SdkConfig.SpotCountKey[kind];
    if (key) SdkCache.setItem(key, SdkConfig.getSpotCount(kind) + 1);
  },

  /** Takes in what the game was launched with; most of it is for promoted players. */
  setQueryData(query: LaunchQuery | undefined): void {
    if (!query) return;
    applyLaunchQuery(SdkConfig, SdkConfig.setLocalQueryData(query));
  },

  /** Keeps a query that says `local`. Returns the kept one with this one laid over it. */
  setLocalQueryData(query: LaunchQuery): LaunchQuery {
    if (query.local) SdkCache.setItem(SdkConfig.localKey, { ...query });
    return { ...SdkConfig.getLocalQueryData(), ...query };
  },

  getLocalQueryData(): LaunchQuery {
    return SdkCache.getItem(SdkConfig.localKey, {} as LaunchQuery) ?? {};
  },

  getQueryGameCustom(): unknown {
    return SdkConfig._queryGameCustom;
  },

  /** Takes the two hours of a text such as "23,7"; any other text changes nothing. */
  setNightHours(time: unknown): void {
    const hours = asList(time).map(asNumber);
    if (hours.length === 2) SdkConfig.opSpotNightTime = hours;
  },
};

/**
 * An entry of an interstitial cycle: the host's prefix (`SdkAD.ptName`), followed by nothing for the host's own
 * interstitial, "tnat" for a template, "nat" for a native ad, "v" for a video or "9" for a game of the maker.
 */
export type SpotType = string;

/** The pace of one class of players, as the maker's server sends it. */
export interface SpotConfig {
  type?: SdkUserType;
  /** 0 switches off interstitials that belong to no special moment. */
  otherspot?: unknown;
  /** The kinds of ads that follow each other, separated by commas. */
  spots?: unknown;
  opSpotNew?: PacingRecord;
}

/** Times are in seconds. */
export interface PacingRecord {
  /** The time from a request to its interstitial. */
  delTime?: number;
  /** The number of interstitials for one request. */
  addTempSpotNum?: number;
  /** The time between the interstitials of one request. */
  typeDelTime?: number;
  /** The time between interstitials that come by themselves; 0 or less for none. */
  autoShowTime?: number;
  autoSpotDelay?: number;
  autoSpotNum?: number;
  autoCloseTime?: number;
  tempADTop?: number;
  tempADScale?: number;
  isGamePage?: number;
  /** Only for promoted players. */
  bannerDelay?: number;
  launchVideo?: number;
  spotDelay?: number;
}

export interface NightConfig {
  time?: string;
  spots?: unknown;
  autoSpots?: unknown;
  autoSpotNum?: unknown;
  autoShowTime?: unknown;
}

interface RemainConfig {
  normalUser?: SpotConfig;
  promoteUser?: SpotConfig;
  checkRemain?: { video?: number };
}

interface AdInterval {
  interval?: unknown;
  rates?: Turn[];
}

/** The first ad comes with request `index`, the next ones with every `rate`-th after it. */
interface Turn {
  name: string;
  rate: number;
  index: number;
}

export type LaunchQuery = Record<string, unknown>;

/** Shorter intervals count requests, not seconds. */
const LONG_INTERVAL_SECONDS = 11;

export function isPromoted(type: SdkUserType): boolean {
  return type === SdkUserType.promote || type === SdkUserType.promoteRemain;
}

function applyPromotedPace({ bannerDelay, launchVideo, spotDelay }: PacingRecord): void {
  if (bannerDelay !== undefined) SdkConfig.bannerDelay = asNumber(bannerDelay);
  if (launchVideo !== undefined) SdkConfig.launchVideo = asNumber(launchVideo);
  if (spotDelay !== undefined) SdkConfig.spotDelay = asNumber(spotDelay);
  SdkConfig.setNightSpotConfig();
}

function turnOf(kind: SpotKind): Turn | undefined {
  const name = kind === SpotKind.pause ? 'pause' : kind === SpotKind.result ? 'result' : undefined;
  return name && SdkConfig.adInterval?.rates?.find((turn) => turn.name === name);
}
