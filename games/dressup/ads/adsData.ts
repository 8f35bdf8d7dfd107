import { AdsType } from './sdkPlat';

export type AdCallback = (state: boolean, data?: unknown) => void;

/** The request for one advertisement, as a host's adapter keeps it. Each of its two callbacks runs at most once. */
export class AdsData {
  /** The object on which the callbacks are called. */
  caller: object | null = null;
  _cbShow: AdCallback | null = null;
  _cbClose: AdCallback | null = null;
  isShow = false;
  /** The requester's own data, for the callbacks. */
  data: unknown = null;
  /** The host's object for the advertisement. */
  adInstance: { destroy?(): void } | null = null;
  isLoaded = false;
  adData: unknown = null;
  adsId = '';
  adsIndex = 0;
  neespreLoad = true;
  loadCount = 0;
  style = { width: 600, height: 100, realWidth: 600, realHeight: 100, top: 0, left: 0 };

  constructor(public adType: AdsType = AdsType.NONE) {}

  setAds(
    showFunc: AdCallback | null,
    closeFunc: AdCallback | null,
    data: unknown = null,
    caller: object | null = null,
  ): void {
    this._cbShow = showFunc;
    this._cbClose = closeFunc;
    this.data = data;
    this.caller = caller;
  }

  setAdsData(adData: unknown): void {
    this.adData = adData;
  }

  setShowCall(showFunc: AdCallback | null): void {
    this._cbShow = showFunc;
  }

  setCloseCall(closeFunc: AdCallback | null): void {
    this._cbClose = closeFunc;
  }

  adsLoad(state: boolean): void {
    this.isLoaded = state;
  }

  /** Reports whether the advertisement could be shown. If it couldn't, its end isn't reported either. */
  show(state: boolean, data?: unknown): void {
    const callback = this._cbShow;
    if (!callback) return;
    this._cbShow = null;
    this.isShow = state;
    if (!state) {
      this._cbClose = null;
      this.isLoaded = false;
    }
    callback.call(this.caller, state, data);
  }

  /** Reports that the advertisement has closed, and whether it was watched to its end. */
  close(state: boolean, data?: unknown): void {
    const callback = this._cbClose;
    this.isShow = false;
    if (!callback) return;
    this._cbClose = null;
    this.isLoaded = false;
    callback.call(this.caller, state, data);
  }

  /** Destroys the host's object for the advertisement. Returns whether there was one to destroy. */
  destroyAdsIns(): boolean {
    if (!this.adInstance?.destroy) return false;
    this.adInstance.destroy();
    this.adInstance = null;
    return true;
  }
}
