import { VIDEO_STARTED } from '../hostRuntime';

/** The messages to the frame around the page, and those of the outcome of a rewarded video. */
export type ShimMessage = 'showInterstitial' | 'showReward' | 'close' | 'fail';

/** The globals that the game and the shim share. */
export interface ShimPage {
  parent: Pick<ShimPage, 'postMessage'>;
  postMessage(message: ShimMessage, origin: string): void;
  addEventListener(type: 'message', listener: (message: { data: unknown; source: unknown }) => void): void;
  showSpot(): void;
  showReward(): void;

  /** Interstitials asked for so far, and at which step the frame around the page is asked too. */
  quzo_s: number;
  interval: number;
  /** The callback of the last rewarded video. */
  Quzo_success?: (() => void) | null;
  Quzo_failure?: (() => void) | null;

  Quzo_showInterstitialAd(): void;
  Quzo_showRewardedVideoAd(success?: unknown, failure?: unknown): void;
  cpp_Calljs(code: number, flag: unknown): void;
}

/**
 * Installs the functions through which the liquid game asks for ads. They ask the host, and also the frame around the page:
 * it may show the ad instead, and answers with the message "close" or "fail".
 */
export function installAdShim(page: ShimPage): void {
  page.quzo_s = 0;
  page.interval = 2;

  page.Quzo_showInterstitialAd = () => {
    page.showSpot();
    console.log('Quzo_showInterstitialAd:');
    if (page.quzo_s !== 0 && page.quzo_s % page.interval === 0) {
      console.log('------------ad1----------------');
      askParent('showInterstitial');
    }
    page.quzo_s += 1;
  };

  page.Quzo_showRewardedVideoAd = (success, failure) => {
    page.showReward();
    console.log('Quzo_showRewardedVideoAd:');
    if (typeof success === 'function') page.Quzo_success = success as () => void;
    if (typeof failure === 'function') page.Quzo_failure = failure as () => void;
    askParent('showReward');
  };

  /** Called by the host when a rewarded video begins, and when it has ended. */
  page.cpp_Calljs = (code, flag) => {
    if (Number(code) !== VIDEO_STARTED && Number(flag) === 1) page.postMessage('close', '*');
  };

  page.addEventListener('message', ({ data, source }) => {
    if (source !== page.parent && source !== page) return;
    const text = `${data}`;
    if (text === 'close') end(page.Quzo_success);
    if (text === 'fail') end(page.Quzo_failure);
  });

  setTimeout(() => askParent('showInterstitial'), FIRST_UNASKED_AD_MS);

  function end(callback: ShimPage['Quzo_success']): void {
    if (!callback) return;
    page.Quzo_success = null;
    page.Quzo_failure = null;
    callback();
  }

  function askParent(message: ShimMessage): void {
    try {
      page.parent.postMessage(message, '*');
    } catch {} // there is no frame around it: the host was asked anyway
  }
}

const FIRST_UNASKED_AD_MS = 5_000_000;
