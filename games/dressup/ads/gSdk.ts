import { SdkBase } from './sdkBase';
import { SdkPlat } from './sdkPlat';

export { AdsType, SdkPlat } from './sdkPlat';

/** The host on which the game runs, and its adapter. The game hall's web view doesn't count as a host. */
export class Platform {
  /** The host's adapter; null until the loading screen calls `init`. */
  sdk: SdkBase = null as never;
  _ptype = SdkPlat.None;

  constructor() {
    console.log('Platform');
  }

  init(params?: unknown): void {
    console.log('Platform init');
    console.log('PC平台');
    this.sdk = new SdkBase();
    this._ptype = SdkPlat.None;
    this.sdk.init(params);
  }

  get isWX(): boolean {
    return this.isSDK(SdkPlat.WX);
  }
  get isQQ(): boolean {
    return this.isSDK(SdkPlat.QQ);
  }
  get isVV(): boolean {
    return this.isSDK(SdkPlat.VV);
  }
  get isOP(): boolean {
    return this.isSDK(SdkPlat.OP);
  }
  get isTT(): boolean {
    return this.isSDK(SdkPlat.TT);
  }
  get isBD(): boolean {
    return this.isSDK(SdkPlat.BD);
  }

  isSDK(p: SdkPlat): boolean {
    return this._ptype === p;
  }
  isNotSdk(p: SdkPlat): boolean {
    return this._ptype !== p;
  }
}

export const gSdk = new Platform();
