/*
 * Passes requests for ads and vibration to a class of the native shell and turns its textual
 * answers into callbacks, toasts and banner state. Opening a screen or closing an overlay leads to
 * a banner check, and the shell's later answers decide what the next check does. `Init` must run
 * after the page offers that class's bridge or the calls do nothing, and before `InitPlatForm`,
 * which looks the adapter up.
 */
import { page } from '#sdk';
import { adapters, EmType, type TpADBase, type TpSystemBase } from '../platform';
import { showTips } from '../tips';
import { isVideoTooSoon, listedScenes } from './common';

/* The adapter of a native shell, which shows ads through a class of its own. */

export let AD: _AD | undefined;
export let System: _System | undefined;

export class Init {
  constructor(data: ADData) {
    AD = new _AD(data);
    System = new _System();
    adapters[EmType.TwoTwoThree] = { AD, System };
  }
}

/** The ads of a game and their screens. The adapter keeps its state in these records. */
export interface ADData {
  banner: { showScenes: string[]; isShow?: boolean; closeCount?: number; lastCloseTime?: number };
  insert: { showCloseScenes: string[] };
}

export class _AD implements TpADBase {
  showVideoTime = 0;

  constructor(private readonly data: ADData) {
    // Counts and times already in the record are kept. The caller's object itself is changed.
    data.banner.closeCount ??= 0;
    data.banner.lastCloseTime ??= 0;
  }

  checkShowWhenOpenScene(): void {
    this.checkShowBanner();
  }

  checkShowWhenCloseOverlayScene(): void {
    this.checkShowBanner();
  }

  checkShowAfterCloseScene(sceneName: string): void {
    if (this.data.insert.showCloseScenes.includes(sceneName)) callShell('showInterstitial');
  }

  showVideo(watchCompelet?: () => void, watchClose?: () => void): void {
    if (isVideoTooSoon(this.showVideoTime)) return;
    // The time is taken at the request, so a video that fails also holds back the next one.
    this.showVideoTime = Date.now();
    let isAnswered = false;
    callShell('showVideo', (answer) => {
      console.log('广告返回状态为', answer);
      if (isAnswered) return;
      // The shell may answer more than once; the first answer alone pays or closes.
      isAnswered = true;
      if (answer === 'true') return watchCompelet?.();
      watchClose?.();
      showTips(answer === 'false' ? '您的视频还没看完，无法获得奖励' : '视频拉取失败');
    });
  }

  /**
   * Asks for a banner unless one was closed less than 60,000 ms ago, one is showing, or five have
   * been closed. After a close, a check at 59,999 ms is refused and one at 60,000 ms passes. A
   * last close time of 0 lets the first check through.
   */
  private checkShowBanner(): void {
    console.log('JS准备展示banner广告！');
    const { showScenes, isShow, closeCount = 0, lastCloseTime = 0 } = this.data.banner;
    if (Date.now() - lastCloseTime < BANNER_PAUSE_MS) console.log('1分钟内不得再次展现视频广告！');
    else if (isShow) console.log('已经展示了！');
    else if (closeCount >= MAX_BANNER_CLOSES) console.log('关闭次数达到5次，不会在展示banner！');
    else {
      for (const _ of listedScenes(showScenes)) {
        console.log('准备展示banner!');
        callShell('showBanner', (answer) => this.hearBanner(answer));
      }
    }
  }

  /**
   * A failure clears `isShow` without counting as a close or starting the pause, so the next check
   * may ask at once. The failure text carries its own quotation marks.
   */
  private hearBanner(answer: unknown): void {
    const { banner } = this.data;
    if (answer === 'show') banner.isShow = true;
    if (answer === '"showFailed"' || answer === 'close') banner.isShow = false;
    if (answer !== 'close') return;
    banner.closeCount = (banner.closeCount ?? 0) + 1;
    banner.lastCloseTime = Date.now();
  }
}

/** The time without banners after the player has closed one. */
const BANNER_PAUSE_MS = 60_000;
/** The number of closed banners after which none shows any more. */
const MAX_BANNER_CLOSES = 5;

export class _System implements TpSystemBase {
  vibrateShort(): void {
    callShell('vibrateShort');
  }
}

function callShell(method: string, hear: ((answer: unknown) => void) | null = null): void {
  page.PlatformClass?.createClass('demo.MainActivity').callWithBack(hear, method);
}
