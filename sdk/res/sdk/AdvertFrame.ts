import { SdkManager } from '../../core/sdkManager';
import type { AdSlot } from '../../manager/adSlot';
import { type HostAd, LoadState } from './hostAd';
import type { ShowOptions, SlotOptions } from './loadingSlot';
import { RefreshingSlot } from './refreshingSlot';
import { slotRules } from './slotRules';

/**
 * One place for ads of a host: it loads them before it shows them, shows the next one after a while, and starts again when
 * one fails. Hosts differ in how their ads do that (`slotRules.ts`); callers needn't know.
 *
 * This class shows and hides ads, and says what follows when one ends. `LoadingSlot` gets them from the host, and
 * `RefreshingSlot` has the time until the next one. All of it runs on the page's own timers, since ads go on while the host
 * has the game paused.
 */
export class AdvertFrame extends RefreshingSlot implements AdSlot {
  show(options: ShowOptions = {}): void {
    if (!this.enable) return;
    this._showOpt = options;
    if (slotRules.isFreshForEachRequest(this.name)) {
      this._isShow = false;
      if (this._curAd) this._curAd._loadSt = LoadState.loaded;
      this.checkSpace();
    }
    this.logInfo('调用展示', this._isShow);
    if (!this._isShow) {
      this._isShow = true;
      if (!this._isDelay) this.onShow();
      return;
    }
    if (options.param) this._curAd?.setParam(options.param);
    if (this._isSpot && this._curAd?._loadSt !== LoadState.loading) this._isShow = false;
  }

  /** Hides the ad. `isClosed`: the host has closed it already. */
  hide(isClosed = false): void {
    this.stopRefresh();
    if (!this._isShow) return;
    this._isShow = false;
    this.checkSpace();
    this.logInfo('触发隐藏');
    const ad = this._curAd;
    if (!ad) return;
    if (this._enable && !this.loop) this.close(ad._loadSt === LoadState.notLoaded ? 3 : 0);
    else this.putAway(ad, isClosed);
  }

  onShow(): void {
    this.logInfo('开始展示');
    if (this._curAd && this._showOpt?.param) this._curAd.setParam(this._showOpt.param);
    this._curAd ??= this.create(this._showOpt);
    const ad = this._curAd;
    if (!ad) {
      this._isShow = false;
      return;
    }
    this.logInfo('\n', ad._loadSt);
    if (ad._loadSt === LoadState.loading) return; // it is shown when it has loaded
    ad._isShow = false;
    if (ad._loadSt === LoadState.loaded || this.loadsWhenShown) this.showAd(ad);
    else this.loadAd();
    if (slotRules.countsFromShow(this.name)) this.laterShow();
  }

  showAd(ad: HostAd): void {
    if (this.isLost) {
      this.logInfo('不在队列里，取消展示');
      this._isShow = false;
      return;
    }
    const showing = ad.show();
    if (this.name === 'box_drawer') this.track('request');
    if (showing instanceof Promise) {
      showing.then(
        () => this.shown(ad),
        (reason) => this.giveUpOn(ad, reason),
      );
    } else {
      if (!this._isNative) this.track('show');
      this.logInfo('展示', Date.now());
    }
  }

  protected onLoad(ad: HostAd, result: unknown, loadCall: SlotOptions['loadCall']): void {
    if (!this._isNative) this.track('request');
    this.logInfo('加载触发');
    if (this.loadsWhenShown) {
      ad._isShow = true;
      if (this._isShow) return;
      ad.hide();
      this.logInfo('不需要显示');
    } else if (this._isNative || ad._loadSt !== LoadState.loaded) {
      ad._loadSt = LoadState.loaded;
      loadCall?.(result);
      if (ad._isShow !== this._isShow) {
        ad._isShow = this._isShow;
        if (this._isShow) this.showAd(ad);
        else ad.hide();
      }
      this.logInfo('加载状态为可用');
      if (this._isNative && !SdkManager.isPure) this.laterShow();
    }
  }

  protected onClose(ad: HostAd, result: unknown): void {
    this.logInfo('关闭', result);
    this.stopRefresh();
    if (slotRules.bringsPortalBack(this.name)) {
      if (this.name === 'box_portal') this._isShow = false;
      setTimeout(() => SdkManager._adBPortal?.show(), 1000);
    }
    this.onEnd(ad, result);
  }

  protected onError(ad: HostAd, error: unknown, errorCall: SlotOptions['errorCall']): void {
    this.logInfo('报错', JSON.stringify(error));
    this.onEnd(ad, undefined, error || {}, errorCall);
  }

  private onEnd(ad: HostAd, result?: unknown, error?: unknown, errorCall?: SlotOptions['errorCall']): void {
    const wasWanted = this.isShow;
    ad._isShow = false;
    this._isShow = false;
    if (!error) this._showOpt?.close?.(result);
    SdkManager.rmvAdQueue(this);
    if (error) {
      ad._loadSt = LoadState.notLoaded;
      errorCall?.(wasWanted, error);
      if (isFatal(error)) this._enable = false;
    }
    this.checkSpace();
    this.goOn(Boolean(error));
  }

  /** Decides what follows an ad that has ended, by its kind and the host. */
  private goOn(hasFailed: boolean): void {
    const { name } = this;
    if (slotRules.goesOn(name)) {
      if (slotRules.goesOnWithNewAd()) this.close();
      else if (this._enable) this.laterShow();
    } else if (hasFailed && name === 'banner') {
      this.retryBanner();
    } else if (hasFailed && (name.includes('custom') || this._isSpot || name === 'box_banner')) {
      this.close(10);
    } else if (!hasFailed && slotRules.isSpentWhenClosed(name)) {
      this.close(5);
    } else {
      this.hide(!hasFailed);
    }
  }

  /** Keeps a looping ad for the next time. */
  private putAway(ad: HostAd, isClosed: boolean): void {
    const before = ad._loadSt;
    this.logInfo('隐藏检测 ', ad._isShow, this.type, before);
    ad._loadSt = LoadState.notLoaded;
    ad._isShow = false;
    if (!isClosed) ad.hide();
    this.logInfo(isClosed ? '已关闭，不再隐藏' : '隐藏成功');
    if (!this.loadsWhenShown && before === LoadState.loaded) {
      this.loadAd();
      this.logInfo('触发重新加载');
    }
    if (before === LoadState.notLoaded) this.reload(3);
  }

  /** Called when the promise of a show has resolved. */
  private shown(ad: HostAd): void {
    if (this.isLost) {
      ad.hide();
      this.logInfo('Promise展示但不在队列里,隐藏');
      return;
    }
    if (!this._isNative) this.track('show');
    this.logInfo('Promise展示', Date.now());
    if (slotRules.needsNewLayout(this.name)) setTimeout(layOutAnew, 100, ad);
  }

  /** Whether it has lost its place on the screen: templates are only shown while they are in the queue. */
  private get isLost(): boolean {
    return this.name.includes('custom') && !SdkManager.isInAdQueue(this);
  }

  private track(action: string): void {
    SdkManager.adTrackPust(action, this.name, this.id);
  }
}

function layOutAnew({ style }: HostAd): void {
  if (!style) return;
  style.width += 1;
  style.width -= 1;
}

/** Whether the host has said that there will never be an ad. */
function isFatal(error: unknown): boolean {
  const { errCodes = {} } = SdkManager.sdk as { errCodes?: Record<string, boolean> };
  return errCodes[(error as { errCode?: string }).errCode ?? ''] === true;
}
