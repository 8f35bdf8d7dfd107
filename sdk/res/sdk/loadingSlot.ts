import { SdkManager } from '../../core/sdkManager';
import { follow, type HostAd, LoadState } from './hostAd';
import { slotRules } from './slotRules';

export interface SlotOptions {
  /** The kind of ad: "banner", "spot", "video", "native", "box_banner", "box_portal", "box_drawer", "custom...". */
  name?: string;
  /** The difference between its ads and ordinary ones. */
  type?: SlotType;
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

export enum SlotType {
  ordinary = 0,
  /** Never shows the same ad again, whatever `loop` says. */
  neverLoops = 2,
  /** The host loads its ads when they are shown, so they can't be loaded before. */
  loadsWhenShown = 3,
}

export interface ShowOptions {
  /** Options for the host, such as where the ad stands. */
  param?: object;
  /** Runs when the player has closed the ad. */
  close?(result?: unknown): void;
}

/**
 * The state of an ad slot, and how it gets its ads: it makes one, loads it, and destroys it in the end. After each ad it may
 * pause. When to show an ad is up to `AdvertFrame`.
 */
export abstract class LoadingSlot {
  name = '';
  type = SlotType.ordinary;
  first = 0;
  refresh = 0;
  space = 0;
  loop = false;
  preload = false;
  loadCall?: SlotOptions['loadCall'];
  errorCall?: SlotOptions['errorCall'];

  /** The options that every call of the factory gets; show options can't override them. */
  readonly _idParam: { adUnitId: string; posId: string };
  readonly _isNative: boolean;
  readonly _isSpot: boolean;
  _enable: boolean;
  /** Whether the time before the first ad is still running. */
  _isDelay = false;
  /** Whether an ad is wanted, or on the screen. */
  _isShow = false;
  /** Whether the slot pauses after an ad. */
  _isSpace = false;
  _curAd?: HostAd;
  _showOpt?: ShowOptions;
  _timeSpace?: Timer;
  _timeCreate?: Timer;
  _timeLoad?: Timer;

  constructor(
    readonly _create: (param: object) => HostAd | null | undefined,
    readonly id: string,
    options: SlotOptions = {},
  ) {
    Object.assign(this, options);
    if (this.type === SlotType.neverLoops) this.loop = false;
    if (this.loadsWhenShown) this.preload = false;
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
    const isReady = this.loadsWhenShown || this._curAd?._loadSt === LoadState.loaded;
    return this._enable && !this._isSpace && !this._isDelay && isReady;
  }

  /** Whether it has an ad unit and isn't pausing. Reading it during a pause also takes the slot out of the queue. */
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

  /** Makes an ad. Without an ad unit, or if the host has none, the slot is out of use from then on. */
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

  /** Makes an ad and loads it before it is wanted, if the slot does that. */
  preCreate(): void {
    if (!this.preload || !this._enable) return;
    this.logInfo('预加载');
    this._curAd?.destroy(); // first, since some hosts have only one ad of a kind
    this._curAd = this.create();
    if (!this._curAd) return;
    this._isShow = false;
    if (!this.loadsWhenShown && !slotRules.loadsWhenWanted(this.name)) this.loadAd();
  }

  /** Makes the next ad `delay` seconds later. */
  reload(delay: number): void {
    clearTimeout(this._timeCreate);
    if (this._enable) this._timeCreate = setTimeout(() => this.preCreate(), delay * 1000);
  }

  /** Loads the current ad. One that takes too long is destroyed, and another made. */
  loadAd(): void {
    const ad = this._curAd;
    if (!ad) return;
    ad._loadSt = LoadState.loading;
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
        if (this._isSpot) return; // the host's events say how it went
        this.logInfo('Promise加载成功');
        if (slotRules.loadsByPromise(this.name)) ad._onLoad?.();
      },
      (reason) => {
        clearTimeout(timeout);
        if (!this._isSpot) this.giveUpOn(ad, reason);
      },
    );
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

  /** Begins the pause after an ad. */
  checkSpace(): void {
    if (!(this.space > 0) || this._isSpace) return;
    this._isSpace = true;
    clearTimeout(this._timeSpace);
    this._timeSpace = setTimeout(() => this.endSpace(), this.space * 1000);
  }

  logInfo(first: string, ...rest: unknown[]): void {
    SdkManager.logInfo(`${this.name}广告${first}`, ...rest);
  }

  /** Shows an ad now, or as soon as it has loaded. */
  abstract onShow(): void;

  protected abstract onLoad(ad: HostAd, result: unknown, loadCall: SlotOptions['loadCall']): void;
  protected abstract onClose(ad: HostAd, result: unknown): void;
  protected abstract onError(ad: HostAd, error: unknown, errorCall: SlotOptions['errorCall']): void;

  protected get loadsWhenShown(): boolean {
    return this.type === SlotType.loadsWhenShown;
  }

  protected endSpace(): void {
    clearTimeout(this._timeSpace);
    this._isSpace = false;
  }

  /** Called when the promise of a load or a show has rejected. */
  protected giveUpOn(ad: HostAd, reason: unknown): void {
    this.logInfo('Promise展示错误', reason);
    if (ad !== this._curAd) return; // it was replaced meanwhile
    ad._onError?.(reason);
    this._isShow = false;
  }
}

export type Timer = ReturnType<typeof setTimeout>;

/** The longest time that the promise of a load may take. */
const LOAD_TIMEOUT_MS = 3000;
