import { SdkManager } from '../../core/sdkManager';
import { LoadingSlot, type ShowOptions, type Timer } from './loadingSlot';
import { slotRules } from './slotRules';

/** An ad slot that shows the next ad by itself: some time after the last one, or after a banner has failed. */
export abstract class RefreshingSlot extends LoadingSlot {
  /** The timer that brings the next ad. */
  _timeShow?: Timer;

  abstract show(options?: ShowOptions): void;
  abstract hide(): void;

  /** Shows the next ad `time` seconds later. */
  laterShow(time = this.refresh): void {
    if (!(time > 0)) return;
    this.stopRefresh();
    this._timeShow = setTimeout(() => {
      if (this._isNative) this.logInfo('原生检测', SdkManager.needLoadNative());
      if (!this._isNative || SdkManager.needLoadNative()) this.reshow();
      else this.laterShow();
    }, time * 1000);
  }

  /** Shows the next ad, or the same one again if the slot loops. A pause is over then. */
  reshow(): void {
    const ad = this._curAd;
    if (!ad || !(this._isNative || (this._enable && this._timeShow))) return;
    this.logInfo('自动刷新');
    if (this.loop) {
      if (slotRules.hidesBeforeRefresh(this.name)) ad.hide();
      this.endSpace();
      this.onShow();
    } else {
      this.hide();
      this.endSpace();
      this.show(this._showOpt);
    }
  }

  protected stopRefresh(): void {
    clearTimeout(this._timeShow);
    this._timeShow = undefined;
  }

  /** Asks the SDK for a banner again some time after one has failed, if one is wanted then. */
  protected retryBanner(): void {
    this.close(999);
    this.stopRefresh();
    this._timeShow = setTimeout(() => {
      this.endSpace();
      if (!this._isShow) return;
      this.logInfo('报错后刷新');
      const asTemplate = SdkManager.isCustomFast && slotRules.hasTemplateForBanner() && !SdkManager.isShenhe();
      if (asTemplate) SdkManager.showCustom(0, 0);
      else SdkManager.showBanner();
      SdkManager.isCustomFast = false;
    }, slotRules.bannerRetryMs());
  }
}
