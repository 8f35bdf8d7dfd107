/*
 * Turns a game's calls about levels, ads, goods and events into records and sends them without
 * waiting for the outcome. A level passes from `onGameStart`, `onGameSuccess` or `onGameFail` to
 * `reportLevelEvent`, which checks it and hands it to `SdkManager`; the two ends take mode and
 * number from what the start left on `SdkReport`. Ads other than videos gather in the cache until
 * there are ten or the gate `_adTrackPust` is open, and sending a batch shuts that gate for 30
 * seconds.
 */
import { SdkCache } from './cache';
import { headersOf, setHeaders } from './headers';
import { send } from './http';
import { SdkNativeUtils } from './nativeUtils';
import { SdkNetUtils } from './netUtils';
import { page } from './page';
import { bundle, EVENT_SERVER, LevelAction } from './records';
import type { AdJumpRecord, AdTrackBatch, AdTrackRecord, AssetsReportRecord, CustomEventRecord } from './reportFormats';
import { SdkManager } from './sdkManager';
import { SdkUtils } from './utils';
import { parse } from './values';

/** Reports what happens in a game to the maker's servers. A report that doesn't arrive is lost; the game never waits. */
export const SdkReport = {
  /** Mode, number and name of the last level that was begun; its end is reported with them. */
  mode: '',
  level: 1 as number | undefined,
  gameName: '',

  /** Whether the next ad event sends the whole batch. */
  _adTrackPust: true,
  _adTrackPustEvent: undefined as ReturnType<typeof setTimeout> | undefined,

  // Has to come before `onGameSuccess` and `onGameFail`, which take no arguments: without it they
  // report level 1, and after a second start they report the newer level.
  onGameStart(mode: string, level: number | undefined, name = ''): void {
    Object.assign(SdkReport, { mode, level, gameName: name });
    SdkReport.gameBeginLevel(level, `模式${mode}`);
  },

  onGameSuccess(): void {
    SdkReport.gameFinishLevel(SdkReport.level, `模式${SdkReport.mode}`);
    // This event doesn't depend on the checks in `reportLevelEvent`: a level given as the text '3'
    // gets a toast there and still counts as `level3_win` here.
    if (!SdkNativeUtils.isNative) SdkReport.gameCustomEvents(`level${SdkReport.level}_win`);
  },

  onGameFail(): void {
    SdkReport.gameFailLevel(SdkReport.level, `模式${SdkReport.mode}`);
    if (!SdkNativeUtils.isNative) SdkReport.gameCustomEvents(`level${SdkReport.level}_fail`);
  },

  gameBeginLevel(level?: number, mode?: string): void {
    reportLevelEvent(LevelAction.begin, level, mode);
  },

  gameFinishLevel(level?: number, mode?: string): void {
    reportLevelEvent(LevelAction.win, level, mode);
  },

  gameFailLevel(level?: number, mode?: string): void {
    reportLevelEvent(LevelAction.fail, level, mode);
  },

  // There is one entry for the current level, so each call overwrites the last: a begun level 3 is
  // replaced by its own win or loss.
  gameCurrLvInfo(model: string, lv: number, dec: string): void {
    SdkCache.setItem('currLvInfo', JSON.stringify({ lv, model, dec }));
  },

  /** Reports videos at once and other ads together: ten at a time, or after half a minute with the next one. */
  reportAdTrackPust(action: string, type: string, advertId = '', eventCostTime = 0): void {
    const record: AdTrackRecord = {
      action,
      clickLocation: '',
      location: '',
      advertId,
      type,
      eventCostTime,
      gameVersion: SdkManager.getVersion(),
      ...bundle(),
    };
    // A gathered event may be sent long after it happened, so it carries its own time; a video's
    // record goes out at once and does without.
    if (type === 'video') post(`${SdkNetUtils.getHttpUrl()}/mini/events/adRecord`, record);
    else gatherAdEvent({ ...record, clientTime: Date.now() });
  },

  /** Reports what a player earns and spends. */
  _assetsReport(option: AssetsReportOption): void {
    if (!isComplete(option)) return;
    const { eventType, source, action, content, pattern, level, rank } = option;
    // `||` replaces 0 as well as a missing value, so a level or rank of 0 is reported as 1.
    const record: AssetsReportRecord = {
      eventCode: 10001,
      eventType,
      source,
      action,
      content: JSON.stringify(content),
      gameVersion: SdkManager.getVersion(),
      level: level || 1,
      rank: rank || 1,
      startNumber: SdkUtils.getActivateNum(),
      startDayNumber: SdkUtils.getActivateNumDay(),
      bundleid: bundle().bundleId,
    };
    // `pattern` travels in this header and not in the body.
    const device = JSON.stringify(SdkUtils.setXhrDeviveJson({ pattern, bundleId: bundle().bundleId }));
    // `send` gets this as a callback because a request takes headers only after it is opened and
    // before it is sent.
    const prepare = (request: XMLHttpRequest) => {
      SdkUtils.setCommonResquestHeader(request);
      setHeaders(request, { ...headersOf('openid'), device });
    };
    const body = JSON.stringify(record);
    void send('POST', `${EVENT_SERVER}/app/events/consumeOutputEvents`, { timeout: 5000, body, prepare });
  },

  gameCustomEvents(action: string): void {
    const record: CustomEventRecord = { action, gameVersion: SdkManager.getVersion(), type: '' };
    post(`${SdkNetUtils.getLogHttpUrl()}/mini/events/customEvents`, record);
  },

  setadtrack(adid: unknown, location: unknown, targetUniqueGame = ''): void {
    const record: AdJumpRecord = { adid, gameVersion: SdkManager.getVersion(), location, targetUniqueGame };
    post(`${SdkNetUtils.getLogHttpUrl()}/mini/events/extendRecord`, record);
  },

  customGeEvent(name: string, event?: object): void {
    // Does nothing if the switch is off or the page has no `GEAPI`, so games may call it anywhere.
    if (SdkManager.geOpen) page.GEAPI?.sendEvent(name, event);
  },
};

export interface AssetsReportOption {
  eventType: AssetsReportRecord['eventType'];
  /** The item that was earned or spent. */
  content: unknown;
  source: string;
  action: string;
  level?: number;
  rank?: number;
  pattern?: unknown;
}

/** The names of each level action in the log, in the record on the phone and in a custom event. */
const WORDS = [
  { logged: '游戏开始 level : ', kept: '开始', event: 'in', toast: '游戏开始统计参数错误' },
  { logged: '游戏过关 level: ', kept: '过关', event: 'win', toast: '游戏过关统计参数错误' },
  { logged: '游戏失败 level:', kept: '失败', event: 'fail', toast: '游戏失败统计参数错误' },
];

/**
 * The defaults stand in for undefined only. As -1 is a finite number, a level left out passes the
 * check below and is reported as -1.
 */
function reportLevelEvent(action: LevelAction, level = -1, mode = 'level'): void {
  if (!('VessikSdk' in page)) return; // the game never started the SDK
  if (action === LevelAction.begin) SdkManager.showChanceVideoAd();
  const { logged, kept, event, toast } = WORDS[action];
  // Sent before the check, so a level that is refused below is counted here all the same.
  if (SdkManager.getPtName() === 'web') SdkReport.gameCustomEvents(`level${level}_${event}`);
  // `Number.isFinite` doesn't convert, so the text '3' is refused like NaN. The types don't hold
  // for games in plain JavaScript, hence the check at run time.
  if (!Number.isFinite(level) || !mode || typeof mode !== 'string') {
    SdkManager.showToast(toast);
    return;
  }
  SdkReport.gameCurrLvInfo(mode, level, kept);
  // Only a warning; the level is still reported. The prefix of two characters that `onGameStart`
  // adds counts too, so a game's mode of 14 characters already makes 16.
  if (mode.length > 15) SdkManager.showToast('模式最长15个字符');
  SdkManager.logInfo(`模式   mode:${mode}   ${logged}${level}`);
  SdkManager.jniLevel(level, mode, action);
}

function post(address: string, record: object): void {
  void SdkManager.sdk.setDataForHttpPust(address, JSON.stringify(record));
}

function gatherAdEvent(event: AdTrackRecord): void {
  // Stored text that doesn't hold a list counts as no events, so a damaged entry can't stop later
  // reports.
  const stored = parse(SdkCache.getItem(AD_EVENTS, '[]'));
  const events = [...(Array.isArray(stored) ? stored : []), JSON.stringify(event)];
  // With the gate shut, nine events wait and the tenth takes them all along. With it open, a
  // single event goes out alone or with those that waited.
  const isTime = events.length >= 10 || SdkReport._adTrackPust;
  // The list is emptied before the batch is posted, so the next event starts a new one and none is
  // sent twice.
  SdkCache.setItem(AD_EVENTS, isTime ? '[]' : JSON.stringify(events));
  if (!isTime) return;
  closeGate();
  const batch: AdTrackBatch = { jsonData: JSON.stringify(events) };
  post(`${SdkNetUtils.getHttpUrl()}/mini/events/batchAdRecord`, batch);
}

const AD_EVENTS = 'tbsdk_adTrackPustdata';

/**
 * Clearing the old timer makes the half minute run from the latest batch. If one goes at 0 s and a
 * tenth event forces another at 20 s, the gate opens at 50 s, not at 30 s.
 */
function closeGate(): void {
  SdkReport._adTrackPust = false;
  clearTimeout(SdkReport._adTrackPustEvent);
  SdkReport._adTrackPustEvent = setTimeout(() => {
    SdkReport._adTrackPust = true;
  }, 30_000);
}

/**
 * Names the first thing that is wrong in the console; a warning refuses the report just as an
 * error does. Content counts as missing if it is falsy, so 0 is refused but an empty object
 * passes.
 */
function isComplete({ eventType, content, source, action }: AssetsReportOption): boolean {
  const isKnownType = ['output', 'cost', 'transform'].includes(eventType);
  if (!isKnownType) console.error('[资产消耗产出上报]: eventType类型错误');
  else if (!content) console.error('[资产消耗产出上报]: 资产为空 错误');
  else if (!source || !action) console.warn('[资产消耗产出上报]: source或action为空');
  return Boolean(isKnownType && content && source && action);
}
