import { SdkManager } from '../../core/sdkManager';
import type { AdSlot } from '../../manager/adSlot';
import { follow, type HostAd } from './hostAd';
import { slotRules } from './slotRules';

export interface SlotOptions {
  /** What kind of ad it is: "banner", "spot", "video", "native", "box_banner", "box_portal", "box_drawer", "custom...". */
  name?: string;
  /** 2: it never loops; 3: its ads load when they are shown. */
  type?: number;
  /** Seconds: before the first ad may come, between two ads, and how long the slot pauses after one. */
  first?: number;
  refresh?: number;
  space?: number;
  /** Shows the same ad again in place of making a new one. */
  loop?: boolean;
  /** Has an ad ready before it is wanted. */
  preload?: boolean;
  loadCall?(result: unknown): void;
  errorCall?(isShow: boolean, error: unknown): void;
}

interface ShowOptions {
  /** Options for the host, such as where the ad stands. */
  param?: object;
  /** Runs when the player has closed the ad. */
  close?(result?: unknown): void;
}

/**
 * One place for ads of a host: it makes them, loads them before it shows them, shows the next one after a while, and
 * begins anew when one fails. Hosts differ in how their ads do that; whoever asks for one here needn't know.
 *
 * All of it runs on the page's own time, since ads go on while the host has the game paused.
 */
export class AdvertFrame implements AdSlot {
  name = '';
  type = 0;
  first = 0;
  refresh = 0;
  space = 0;
  loop = false;
  preload = false;
  loadCall?: SlotOptions['loadCall'];
  errorCall?: SlotOptions['errorCall'];

  /** What every call of the factory gets; show options can't override it. */
  readonly _idParam: { adUnitId: string; posId: string };
  readonly _isNative: boolean;
  readonly _isSpot: boolean;
  _enable: boolean;
  _isDelay = false;
  /** An ad is wanted, or on the screen. */
  _isShow = false;
  _isSpace = false;
  _curAd?: HostAd;
  _showOpt?: ShowOptions;
  _timeShow?: Timer;
  _timeSpace?: Timer;
  _timeCreate?: Timer;
  _timeLoad?: Timer;

  constructor(
    readonly _create: (param: object) => HostAd | null | undefined,
    readonly id: string,
    options: SlotOptions = {},
  ) {
    Object.assign(this, options);
    if (this.type === 2) this.loop = false;
    if (this.type === 3) this.preload = false;
    this._isNative = this.name === 'native';
    this._isSpot = this.name === 'spot';
    this._idParam = { adUnitId: id, posId: id };
    this._enable = Boolean(id);
    if (!this._enable || !(this.first > 0)) return;
    this._isDelay = true;
    setTimeout(() => {
      this._isDelay = false;
      if (this._isShow) this.onShow();
    }, this.first * 1000);
  }

  get curAd(): HostAd | undefined {
    return this._curAd;
  }

  get isShow(): boolean {
    return this._isShow || this._isNative;
  }

  get isValid(): boolean {
    return this._enable && !this._isSpace && !this._isDelay && (this.type === 3 || this._curAd?._loadSt === LOADED);
  }

  /** Reading it during the lock also takes the slot out of the queue. */
  get enable(): boolean {
    if (this._enable && this._isSpace) {
      this.logInfo('正在间隔中');
      SdkManager.rmvAdQueue(this);
    }
    return this._enable && !this._isSpace;
  }

  checkOptChange(options: object): boolean {
    return JSON.stringify(options) !== JSON.stringify(this._showOpt);
  }

  show(options: ShowOptions = {}): void {
    if (!this.enable) return;
    this._showOpt = options;
    if (slotRules.isFreshForEachRequest(this.name)) {
      this._isShow = false;
      if (this._curAd) this._curAd._loadSt = LOADED;
      this.checkSpace();
    }
    this.logInfo('调用展示', this._isShow);
    if (!this._isShow) {
      this._isShow = true;
      if (!this._isDelay) this.onShow();
      return;
    }
    if (options.param) this._curAd?.setParam(options.param);
    if (this._isSpot && this._curAd?._loadSt !== LOADING) this._isShow = false;
  }

  /** `isClosed`: the host has closed the ad already. */
  hide(isClosed = false): void {
    this.stopRefresh();
    if (!this._isShow) return;
    this._isShow = false;
    this.checkSpace();
    this.logInfo('触发隐藏');
    const ad = this._curAd;
    if (!ad) return;
    if (this._enable && !this.loop) this.close(ad._loadSt === NOT_LOADED ? 3 : 0);
    else this.putAway(ad, isClosed);
  }

  /** Destroys the ad; the next one is made `delay` seconds later. */
  close(delay = 0.1): void {
    const ad = this._curAd;
    if (!ad) return;
    this.logInfo('销毁');
    this._curAd = undefined;
    this._isShow = false;
    ad.destroy();
    this.checkSpace();
    this.reload(delay);
  }

  create(options: ShowOptions = {}): HostAd | undefined {
    if (this.id) clearTimeout(this._timeCreate);
    const ad = this.id ? this._create({ ...options.param, ...this._idParam }) : undefined;
    if (ad) {
      const { loadCall, errorCall } = this; // later changes hold for the next ad object
      follow(ad, this.name, {
        loaded: (result) => this.onLoad(ad, result, loadCall),
        closed: (result) => this.onClose(ad, result),
        failed: (error) => this.onError(ad, error, errorCall),
      });
      this.logInfo('创建');
      return ad;
    }
    this._enable = false;
    this._isShow = false;
    options.close?.();
    return undefined;
  }

  preCreate(): void {
    if (!this.preload || !this._enable) return;
    this.logInfo('预加载');
    const ad = this.create();
    if (!ad) return;
    this._isShow = false;
    this._curAd?.destroy();
    this._curAd = ad;
    if (this.type !== 3 && !slotRules.loadsWhenWanted(this.name)) this.loadAd();
  }

  reload(delay: number): void {
    clearTimeout(this._timeCreate);
    if (this._enable) this._timeCreate = setTimeout(() => this.preCreate(), delay * 1000);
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
    if (ad._loadSt === LOADING) return; // it is shown when it has loaded
    ad._isShow = false;
    if (ad._loadSt === LOADED || this.type === 3) this.showAd(ad);
    else this.loadAd();
    if (slotRules.countsFromShow(this.name)) this.laterShow();
  }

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

  /** Pauses the slot. */
  checkSpace(): void {
    if (!(this.space > 0) || this._isSpace) return;
    this._isSpace = true;
    clearTimeout(this._timeSpace);
    this._timeSpace = setTimeout(() => this.endSpace(), this.space * 1000);
  }

  loadAd(): void {
    const ad = this._curAd;
    if (!ad) return;
    ad._loadSt = LOADING;
    clearTimeout(this._timeLoad);
    const timeout = setTimeout(() => {
      if (this._curAd !== ad) return;
      this.logInfo('加载超时');
      SdkManager.rmvAdQueue(this);
      this.close();
    }, LOAD_TIMEOUT_MS);
    this._timeLoad = timeout;
    const loading = ad.load();
    if (!(loading instanceof Promise) || this._isSpot) {
      clearTimeout(timeout);
      this.logInfo(loading === undefined || this._isSpot ? '内置加载' : '加载');
    }
    if (!(loading instanceof Promise)) return;
    loading.then(
      () => {
        clearTimeout(timeout);
        if (this._isSpot) return; // the host's events tell it
        this.logInfo('Promise加载成功');
        if (slotRules.loadsByPromise(this.name)) ad._onLoad?.();
      },
      (reason) => {
        clearTimeout(timeout);
        if (!this._isSpot) this.giveUpOn(ad, reason);
      },
    );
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

  private onLoad(ad: HostAd, result: unknown, loadCall: SlotOptions['loadCall']): void {
    if (!this._isNative) this.track('request');
    this.logInfo('加载触发');
    if (this.type === 3) {
      ad._isShow = true;
      if (this._isShow) return;
      ad.hide();
      this.logInfo('不需要显示');
    } else if (this._isNative || ad._loadSt !== LOADED) {
      ad._loadSt = LOADED;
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

  /** The player has closed the ad. */
  private onClose(ad: HostAd, result: unknown): void {
    this.logInfo('关闭', result);
    this.stopRefresh();
    if (slotRules.bringsPortalBack(this.name)) {
      if (this.name === 'box_portal') this._isShow = false;
      setTimeout(() => SdkManager._adBPortal?.show(), 1000);
    }
    this.onEnd(ad, result);
  }

  private onError(ad: HostAd, error: unknown, errorCall: SlotOptions['errorCall']): void {
    this.logInfo('报错', JSON.stringify(error));
    this.onEnd(ad, undefined, error ?? {}, errorCall);
  }

  private onEnd(ad: HostAd, result?: unknown, error?: unknown, errorCall?: SlotOptions['errorCall']): void {
    const wasWanted = this.isShow;
    ad._isShow = false;
    this._isShow = false;
    if (!error) this._showOpt?.close?.(result);
    SdkManager.rmvAdQueue(this);
    if (error) {
      ad._loadSt = NOT_LOADED;
      errorCall?.(wasWanted, error);
      if (isFatal(error)) this._enable = false;
    }
    this.checkSpace();
    this.goOn(Boolean(error));
  }

  /** What follows an ad that has ended depends on its kind and on the host. */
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

  private retryBanner(): void {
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

  /** Keeps a looping ad for the next time. */
  private putAway(ad: HostAd, isClosed: boolean): void {
    const before = ad._loadSt;
    this.logInfo('隐藏检测 ', ad._isShow, this.type, before);
    ad._loadSt = NOT_LOADED;
    ad._isShow = false;
    if (!isClosed) ad.hide();
    this.logInfo(isClosed ? '已关闭，不再隐藏' : '隐藏成功');
    if (this.type !== 3 && before === LOADED) {
      this.loadAd();
      this.logInfo('触发重新加载');
    }
    if (before === NOT_LOADED) this.reload(3);
  }

  private giveUpOn(ad: HostAd, reason: unknown): void {
    this.logInfo('Promise展示错误', reason);
    ad._onError?.(reason);
    this._isShow = false;
  }

  private stopRefresh(): void {
    clearTimeout(this._timeShow);
    this._timeShow = undefined;
  }

  private endSpace(): void {
    clearTimeout(this._timeSpace);
    this._isSpace = false;
  }

  /** Templates are only shown while they are in the queue. */
  private get isLost(): boolean {
    return this.name.includes('custom') && !SdkManager.isInAdQueue(this);
  }

  private track(action: string): void {
    SdkManager.adTrackPust(action, this.name, this.id);
  }

  logInfo(first: string, ...rest: unknown[]): void {
    SdkManager.logInfo(`${this.name}广告${first}`, ...rest);
  }
}

type Timer = ReturnType<typeof setTimeout>;

const NOT_LOADED = 0;
const LOADING = 1;
const LOADED = 2;

/** How long the promise of a load may take. */
const LOAD_TIMEOUT_MS = 3000;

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
