import { SdkConfig, type SpotType } from './config';
import { SpotKind, VideoAdState } from './definitions';
import { tellHost } from './host';
import { SdkNativeAD } from './nativeAd';
import { SdkNativeUtils } from './nativeUtils';
import { SdkManager } from './sdkManager';
import { SdkUser } from './user';
import { SdkUtils } from './utils';

/**
 * Schedules interstitials and rewarded videos between the facade, which games ask, and the host's adapter, which shows
 * them. The hall's app paces interstitials itself; on other hosts it is done here.
 */
export const SdkAD = {
  Native: undefined as typeof SdkNativeAD | undefined,

  /** The prefix that a host's interstitial kinds have in the online parameters, by the name of its adapter. */
  ptName: {
    oppo: 'oppo',
    vivo: 'vivo',
    kuaishou: 'ks',
    huawei: 'hw',
    xiaomi: 'mi',
    alipay: 'al',
    tt: 'tt',
    wx: 'wx',
  } as Record<string, string | undefined>,

  _spotCount: 0,
  _autoSpotCount: 0,
  /** Removes the blocking layer when the host stays silent. */
  _videoAdTimeOut: undefined as ReturnType<typeof setTimeout> | undefined,
  autoSpotTimerCallBack: undefined as (() => void) | undefined,

  init(): void {
    SdkAD.Native = SdkNativeAD;
  },

  showSpot(kind: SpotKind): void {
    if (SdkNativeUtils.isNative) SdkNativeUtils.showSpot(kind);
    else if (SdkManager.isWebsub) SdkAD.showWebSubSpot(kind);
    else if (kind === SpotKind.other) SdkAD.showSpotByOther();
    else if (kind === SpotKind.begin) SdkAD.showSpotByBegin();
    else if (kind === SpotKind.pause) SdkAD.showSpotByPause();
    else if (kind === SpotKind.result) SdkAD.showSpotByFinish();
  },

  /** Asks for an interstitial in the hall, whose app has two kinds of interstitials. */
  showWebSubSpot(kind: SpotKind): void {
    if (!Number.isInteger(kind) || !(kind in SpotKind)) return;
    const isResult = kind === SpotKind.result;
    SdkManager.logInfo(isResult ? 'h5-结束插屏' : 'h5-暂停插屏');
    if (SdkManager.h5RuntimeLoaded) tellHost(isResult ? 'showResultSpot' : 'showPauseSpot');
  },

  showSpotByOther(): void {
    if (SdkManager.isShenhe() || !SdkManager.isStrengthen()) return;
    if (SdkManager.otherspot === 0) {
      SdkManager.logInfo('showSpotByOther 插屏關閉');
    } else {
      SdkManager.logInfo('插屏 其他');
      SdkAD.addSpotCarouselNum();
    }
  },

  showSpotByBegin(): void {
    SdkAD.addSpotCarouselNum();
  },

  showSpotByPause(): void {
    if (SdkConfig.isSpotInterval(SpotKind.pause)) {
      SdkManager.logInfo('暂停插屏间隔中');
    } else {
      SdkManager.logInfo('插屏 暂停 ');
      SdkAD.addSpotCarouselNum();
    }
  },

  showSpotByFinish(): void {
    if (SdkConfig.isSpotInterval(SpotKind.result)) {
      SdkManager.logInfo('结算插屏间隔中');
    } else {
      SdkManager.logInfo('插屏 结算 ');
      SdkAD.addSpotCarouselNum();
      setTimeout(offerShortcuts, 1000);
    }
  },

  /** Shows the next interstitial of the cycle, or several that follow each other. */
  addSpotCarouselNum(): void {
    const { delTime = 0, addTempSpotNum = 0, typeDelTime = 0 } = SdkManager.opSpotNew;
    setTimeout(
      () => {
        const count = addTempSpotNum > 0 && SdkManager.isStrengthen() ? addTempSpotNum : 1;
        for (let i = 0; i < count; i += 1) {
          const spotType = SdkAD.getSpotType();
          setTimeout(showLogged, i * typeDelTime * 1000, spotType);
        }
      },
      Math.max(0, delTime * 1000),
    );
  },

  /** Shows one interstitial: the host's own, a template, a native one, a video or a game of the maker. */
  showSpotCarousel(spotType: SpotType): void {
    const prefix = SdkAD.ptName[SdkManager.getPtName()] ?? '';
    const show = SHOWS[spotType.replace(prefix, '')];
    if (show) void show().then(stampWhenShown);
  },

  getSpotType(): SpotType {
    SdkAD._spotCount += 1;
    return SdkAD.getCycleParam(SdkManager.spots, SdkAD._spotCount - 1);
  },

  getAutoSpotType(): SpotType {
    SdkAD._autoSpotCount += 1;
    return SdkAD.getCycleParam(SdkManager.autoSpots, SdkAD._autoSpotCount - 1);
  },

  getCycleParam(list: SpotType[] | undefined, count: number): SpotType {
    return list?.[count % list.length] ?? '';
  },

  /**
   * Shows a rewarded video, with a layer over the game that takes all touches until there is an outcome. If the host
   * stays silent for eight seconds the layer goes; a later outcome still counts.
   */
  showVideo(callback?: (state: VideoAdState) => void, isAuto = false): void {
    if (!isAuto) SdkAD.clearAutoSpotTimer();
    SdkManager.showBlockNode();
    clearTimeout(longestVideo);
    clearTimeout(SdkAD._videoAdTimeOut);
    SdkAD._videoAdTimeOut = setTimeout(SdkAD.unblock, BLOCK_TIMEOUT_MS);
    const request = { time: Date.now() };
    openRequest = request;
    SdkManager.sdk.showVideo((state) => {
      if (openRequest === request) {
        openRequest = undefined;
        SdkAD.unblock();
      }
      if (state === VideoAdState.complete) SdkUser.addVideoCount();
      if (!isAuto) SdkAD.startAutoSpotTimer();
      callback?.(state);
    });
  },

  /** Whether a video has been requested and has no outcome yet. */
  get isVideoOut(): boolean {
    return openRequest !== undefined;
  },

  /**
   * Whether a video that the player didn't ask for has to be left out. There is only one pending answer, and such a video
   * would take it, with the player's reward.
   */
  get isAnswerAwaited(): boolean {
    return openRequest !== undefined && Math.abs(Date.now() - openRequest.time) < ANSWER_AWAITED_MS;
  },

  /** Keeps the layer until the outcome, now that the host has taken over. */
  videoIsPlaying(): void {
    if (openRequest) openRequest.isPlaying = true;
    clearTimeout(SdkAD._videoAdTimeOut);
    clearTimeout(longestVideo);
    longestVideo = setTimeout(SdkAD.unblock, LONGEST_VIDEO_MS);
  },

  /** The host has resumed the game after a video: if no outcome follows soon, the layer goes. A later one still counts. */
  hostIsBack(): void {
    if (!openRequest?.isPlaying) return;
    openRequest.isPlaying = false;
    SdkAD._videoAdTimeOut = setTimeout(SdkAD.unblock, BLOCK_TIMEOUT_MS);
  },

  /** Gives the game back to the player. */
  unblock(): void {
    clearTimeout(SdkAD._videoAdTimeOut);
    clearTimeout(longestVideo);
    hideBlock();
  },

  autoShowSpot(): void {
    if (!SdkManager.isStrengthen()) return;
    const { opSpotNew } = SdkManager;
    console.log('=========autoShowSpot opSpotNew', JSON.stringify(opSpotNew));
    if (opSpotNew.autoShowTime === -1) return;
    console.log('=========autoShowSpot hideSpotAD');
    SdkAD.hideSpot();
    const spotType = SdkAD.getAutoSpotType();
    SdkManager.logInfo('=========autoShowSpot autoShowTime:', opSpotNew.autoShowTime, spotType);
    const playsVideo = spotType === 'v' && !SdkAD.isAnswerAwaited;
    SdkAD.showSpotCarousel(spotType);
    if (!playsVideo) SdkAD.startAutoSpotTimer(); // the end of a video starts it, too
  },

  startAutoSpotTimer(): void {
    const { autoShowTime = 0 } = SdkManager.opSpotNew;
    if (!(autoShowTime > 0)) return;
    SdkAD.clearAutoSpotTimer();
    SdkAD.autoSpotTimerCallBack = () => SdkAD.autoShowSpot();
    SdkUtils.scheduleOnce(SdkAD.autoSpotTimerCallBack, autoShowTime);
  },

  clearAutoSpotTimer(): void {
    SdkUtils.unschedule(SdkAD.autoSpotTimerCallBack);
    SdkAD.autoSpotTimerCallBack = undefined;
  },

  showBanner: () => SdkManager.sdk.showBanner(),
  hideBanner: () => SdkManager.sdk.hideBanner(),
  hideSpot: () => SdkManager.sdk.hideSpot(),
  showSysSpot: () => SdkManager.sdk.showSysSpot(),
  showTemplateSpot: () => SdkManager.sdk.showTemplateSpot(),
  showNativeSpot: () => SdkManager.sdk.showNativeSpot(),
};

/** Takes away the layer that `SdkManager.showBlockNode` has put over the game. */
export function hideBlock(): void {
  if (SdkManager._block) SdkManager._block.visible = false;
}

/**
 * The time that the layer stays without a sign of the host. It runs on a page timer, which goes on while the host has the
 * game paused.
 */
export const BLOCK_TIMEOUT_MS = 8000;

/** The time for which an unanswered request keeps unrequested videos away. */
const ANSWER_AWAITED_MS = 60_000;
let openRequest: { time: number; isPlaying?: boolean } | undefined;

/** No video takes that long: something has gone wrong, and the player gets his game back. */
export const LONGEST_VIDEO_MS = 300_000;
let longestVideo: ReturnType<typeof setTimeout> | undefined;

/** The functions that show each kind of interstitial, by its name without the host's prefix. */
const SHOWS: Record<string, (() => Promise<boolean | undefined>) | undefined> = {
  '': () => SdkAD.showSysSpot(),
  tnat: () => SdkAD.showTemplateSpot(),
  nat: () => SdkAD.showNativeSpot(),
  v: async () => !SdkAD.isAnswerAwaited && new Promise((resolve) => SdkAD.showVideo(() => resolve(true))),
  '9': async () => SdkManager.Recom?.showMoreGameSpot(),
};

function offerShortcuts(): void {
  void SdkManager.installShortcut();
  void SdkManager.installCommonUse();
}

function showLogged(spotType: SpotType): void {
  SdkManager.logInfo('spt', spotType);
  SdkAD.showSpotCarousel(spotType);
}

function stampWhenShown(isShown: boolean | undefined): void {
  if (isShown) SdkManager.lastSpotTime = SdkManager.time;
}
