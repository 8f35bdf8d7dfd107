import { Box } from '#engine';
import { SdkManager } from '../core/sdkManager';
import { callsFor, type QueueCalls } from './adCalls';
import { type AdKind, Verdict, verdictOn } from './adRules';
import type { AdSlot } from './adSlot';

/** The member in which an ad keeps its queue record. */
const KEY = '$_queue_$';

/**
 * Decides which ads may be on the screen together. Each new one goes on top of the queue and is compared with those below:
 * it may hide or remove them, wait below them, or be dropped. When an ad goes, the one on top shows again.
 */
export const adQueue = {
  adShowType: { 1: '横幅', 2: '插屏', 3: '九宫格', 4: '侧边栏', 5: '图标', 6: '按钮', 7: '盒子' } as Names,
  adSourceType: { 1: '系统横幅', 2: '系统插屏', 3: '互推自定义', 4: '互推盒子', 5: '原生', 6: '原生模板' } as Names,

  /** The ads in the queue, the oldest first. */
  _adQueue: [] as AdQueueRecord[],
  _adQueueKey: KEY,

  // Slots for the ads of hosts that have them, and nodes for those that the SDK draws
  _adBanner: undefined as AdSlot | undefined,
  _adSpot: undefined as AdSlot | undefined,
  _adVideo: undefined as AdSlot | undefined,
  _adNative: undefined as AdSlot | undefined,
  _adBPortal: undefined as AdSlot | undefined,
  _adBDrawer: undefined as AdSlot | undefined,
  _adAppBox: undefined as AdSlot | undefined,
  _adBlock: undefined as AdSlot | undefined,
  _adCustoms: [] as (AdSlot | undefined)[],
  _tNativeBanner: undefined as Box | undefined,
  _tNativeSpot: undefined as Box | undefined,
  _tNativeBox: undefined as Box | undefined,
  _tNativeCustomBox: undefined as Box | undefined,
  _tNativeIcon: undefined as Box | undefined,
  _tRecomBanner: undefined as Box | undefined,
  _tRecomSpot: undefined as Box | undefined,
  _tRecomBox: undefined as Box | undefined,
  _tRecomSide: undefined as Box | undefined,
  _tRecomIcons: [] as Box[],

  addAdQueue(ad: QueuedAd, show: number, source: number, calls?: AdCalls): void {
    SdkManager.rmvAdQueue(ad);
    SdkManager.logInfo('添加广告队列：', ad.name);
    SdkManager._adQueue.push(SdkManager.getAdQueueObj(ad, show, source, calls));
    SdkManager.checkAdQueue();
  },

  /** The record of an ad. It keeps the calls that it has and that aren't given. */
  getAdQueueObj(ad: QueuedAd, show: number, source: number, calls: AdCalls = {}): AdQueueRecord {
    const record = ad[KEY] ?? { ad, show, source, ...callsFor(ad) };
    const { showCall, hideCall, closeCall } = record;
    ad[KEY] = Object.assign(record, {
      show,
      source,
      showCall: calls.show ?? showCall,
      hideCall: calls.hide ?? hideCall,
      closeCall: calls.close ?? closeCall,
    });
    return record;
  },

  rmvAdQueue(ad: QueuedAd): void {
    if (!SdkManager.isInAdQueue(ad)) return;
    SdkManager.logInfo('移除广告队列：', ad.name);
    takeOff(ad[KEY] as AdQueueRecord);
    SdkManager.checkAdQueue();
  },

  /** Hides and removes all ads, from the top down; an ad that comes back through a removal goes in its turn. */
  rmvAllAdQueue(): void {
    for (const { ad } of [...SdkManager._adQueue].reverse()) {
      if (!SdkManager.isInAdQueue(ad)) continue;
      if (ad instanceof Box) ad.active = false;
      else (ad as Partial<AdSlot>).hide?.();
      SdkManager.rmvAdQueue(ad);
    }
  },

  /** Puts an ad that has left the queue back, at the bottom. */
  resumeAdQueue(ad: QueuedAd): boolean | undefined {
    const record = ad[KEY];
    if (!record || SdkManager.isInAdQueue(ad)) return undefined;
    SdkManager._adQueue.unshift(record);
    SdkManager.checkAdQueue();
    return true;
  },

  isInAdQueue(ad: QueuedAd): boolean {
    return ad[KEY] !== undefined && SdkManager._adQueue.includes(ad[KEY]);
  },

  startCheckAdQ(): void {
    SdkManager.checkAdQueue();
  },

  checkMutex(older: AdKind, newest: AdKind): Verdict {
    return verdictOn(older, newest);
  },

  /** Compares the newest ad with each older one, never those with each other. */
  checkAdQueue(): void {
    const newest = SdkManager._adQueue[SdkManager._adQueue.length - 1];
    if (newest) settle(newest);
    SdkManager.logInfo('当前队列：', SdkManager._adQueue.map(nameOf));
  },

  hasShowType(_show: number): boolean {
    return true;
  },
};

/** A node, a slot, or anything else that brings its calls. */
export type QueuedAd = { name?: string; [KEY]?: AdQueueRecord };

interface AdQueueRecord extends AdKind, QueueCalls {
  ad: QueuedAd;
}

/** Callbacks that replace an ad's default ones. */
interface AdCalls {
  show?(): void;
  hide?(): void;
  close?(): void;
}

type Names = Record<number, string | undefined>;

function settle(newest: AdQueueRecord): void {
  SdkManager.logInfo('---检测互斥---', nameOf(newest));
  if (passesOlder(newest)) newest.showCall?.();
  else if (newest.ad instanceof Box) newest.hideCall?.();
}

/** Compares the newest ad with those below it, from the top down. Returns whether it may show. */
function passesOlder(newest: AdQueueRecord): boolean {
  const queue = SdkManager._adQueue;
  for (let at = queue.length - 2; at >= 0; at -= 1) {
    const older = queue[at];
    if (!older) continue; // a call has changed the queue meanwhile
    const verdict = SdkManager.checkMutex(older, newest);
    logVerdict(older, newest, verdict);
    if (verdict === Verdict.delayNewest) {
      delay(newest, at);
      return false;
    }
    if (verdict === Verdict.dropNewest) {
      takeOff(newest);
      return false;
    }
    if (verdict === Verdict.hideOlder) older.hideCall?.();
    if (verdict === Verdict.closeOlder) closeOlder(older);
    if (verdict === Verdict.noConflict && at <= 1) {
      older.showCall?.();
      return true;
    }
  }
  return true;
}

/** Puts the newest ad below the one at `at`, or below another further down that it has to wait for, too. */
function delay(newest: AdQueueRecord, at: number): void {
  moveBelow(newest, at);
  SdkManager.logInfo('延迟广告：', nameOf(newest));
  const queue = SdkManager._adQueue;
  for (let below = at - 1; below >= 0; below -= 1) {
    if (SdkManager.checkMutex(queue[below], newest) !== Verdict.delayNewest) continue;
    SdkManager.logInfo('延迟广告2：', nameOf(queue[below]));
    moveBelow(newest, below);
    return;
  }
}

function moveBelow(record: AdQueueRecord, at: number): void {
  takeOff(record);
  SdkManager._adQueue.splice(at, 0, record);
}

function closeOlder(older: AdQueueRecord): void {
  takeOff(older);
  older.closeCall?.();
  SdkManager.logInfo('移除广告：', nameOf(older));
}

function takeOff(record: AdQueueRecord): void {
  const at = SdkManager._adQueue.indexOf(record);
  if (at >= 0) SdkManager._adQueue.splice(at, 1);
}

function nameOf({ ad }: AdQueueRecord): string | undefined {
  return ad.name;
}

function logVerdict(older: AdQueueRecord, newest: AdQueueRecord, verdict: Verdict): void {
  const { adShowType, adSourceType } = SdkManager;
  const kindsOf = ({ show, source }: AdKind) => `${adShowType[show]}_${adSourceType[source]}`;
  SdkManager.logInfo(`${nameOf(older)} vs ${nameOf(newest)}：${verdict}  ${kindsOf(older)}  VS  ${kindsOf(newest)}`);
}
