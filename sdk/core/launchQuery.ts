import { SdkCache } from './cache';
import type { LaunchQuery, NightConfig, PacingRecord, SdkConfig, SpotConfig } from './config';
import { SdkUserType } from './definitions';
import { SdkManager } from './sdkManager';
import { asList, asNumber, isRecord, parse } from './values';

/** Changes the pace of interstitials by what the game was launched with; most of it is for promoted players. */
export function applyLaunchQuery(config: Config, query: LaunchQuery): void {
  promotedPace(config);
  config.opSpotNight ??= {};
  for (const [member, take] of Object.entries(TAKE)) if (query[member] !== undefined) take(query[member], config);
}

type Config = typeof SdkConfig;

/** The effect of each member of a launch query. */
const TAKE: Record<string, (value: unknown, config: Config) => void> = {
  time: (value, config) => config.setNightHours(value),
  spots: (value, config) => (promoted(config).spots = value),
  autoSpots: (value) => (SdkManager.autoSpots = asList(value)),
  autoSpotNum: (value, config) => (promotedPace(config).autoSpotNum = asNumber(value)),
  autoShowTime: (value, config) => (promotedPace(config).autoShowTime = asNumber(value)),
  nightSpots: (value, config) => (night(config).spots = value),
  nightAutoSpots: (value, config) => (night(config).autoSpots = value),
  nightAutoSpotNum: (value, config) => (night(config).autoSpotNum = asNumber(value)),
  nightAutoShowTime: (value, config) => (night(config).autoShowTime = asNumber(value)),
  bannerDelay: (value, config) => (config.bannerDelay = asNumber(value)),
  spotDelay: (value, config) => (config.spotDelay = asNumber(value)),
  otherspot: (value, config) => (promoted(config).otherspot = asNumber(value)),
  spotInterval: (value, config) => (config.spotInterval = asNumber(value)),
  pauseRate: (value, config) => setTurn(config, 'pause', 'rate', value),
  pauseIndex: (value, config) => setTurn(config, 'pause', 'index', value),
  resultRate: (value, config) => setTurn(config, 'result', 'rate', value),
  resultIndex: (value, config) => setTurn(config, 'result', 'index', value),
  tag: (value) => {
    if (/^[12]$/.test(`${value}`)) SdkCache.setItem('qj_userTag', `${value}`);
  },
  gameCustom: (value, config) => {
    if (value) config._queryGameCustom = customValue(value);
  },
};

function promoted(config: Config): SpotConfig {
  config._spotConfig[SdkUserType.promote] ??= { type: SdkUserType.promote };
  return config._spotConfig[SdkUserType.promote] as SpotConfig;
}

function promotedPace(config: Config): PacingRecord {
  const spots = promoted(config);
  if (!isRecord(spots.opSpotNew)) spots.opSpotNew = {}; // missing, or a text from the server
  return spots.opSpotNew;
}

function night(config: Config): NightConfig {
  return config.opSpotNight as NightConfig;
}

/** Sets a member of a turn. Both turns have to exist as soon as one of them is set. */
function setTurn(config: Config, name: string, member: 'rate' | 'index', value: unknown): void {
  if (value === '' || value === null) return;
  config.adInterval ??= { interval: 1 };
  config.adInterval.rates ??= [];
  const { rates } = config.adInterval;
  for (const each of ['pause', 'result']) {
    if (!rates.some((turn) => turn.name === each)) rates.push({ name: each, rate: 0, index: 0 });
  }
  for (const turn of rates) if (turn.name === name) turn[member] = asNumber(value);
}

/** The value that the game gets: what a JSON text says, and anything else as it is. */
function customValue(value: unknown): unknown {
  const isJSON = typeof value === 'string' && /^\s*(\{[\s\S]*\}|\[[\s\S]*\])\s*$/.test(value);
  return isJSON ? (parse(value) ?? value) : value;
}
