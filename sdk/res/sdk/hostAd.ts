import { initAd, PlatformFlags } from '../../core/definitions';
import { SdkManager } from '../../core/sdkManager';

export enum LoadState {
  /** Not loaded yet, or ended by an error or by being hidden. */
  notLoaded = 0,
  loading = 1,
  loaded = 2,
}

/** An ad as a host's runtime makes it; hosts leave out what they don't have. */
export interface HostAd {
  _loadSt: LoadState;
  _isShow: boolean;
  /** The listeners of its slot, for when it has loaded and when it fails. */
  _onLoad?: AdListener;
  _onError?: AdListener;
  style?: { width: number };
  load(): unknown;
  show(): unknown;
  hide(): void;
  destroy(): void;
  setParam(param: object): void;
  onLoad(listener: AdListener): void;
  onClose(listener: AdListener): void;
  onError(listener: AdListener): void;
  onHide(listener: AdListener): void;
  offLoad(listener: AdListener): void;
  offClose(listener: AdListener): void;
  offError(listener: AdListener): void;
  offHide(listener: AdListener): void;
  reportAdClick?(click: { adId: unknown }): void;
}

export type AdListener = (detail?: unknown) => void;

/** Completes an ad and follows what happens to it, until it is destroyed. */
export function follow(ad: HostAd, slotName: string, { loaded, closed, failed }: Record<AdEvent, AdListener>): void {
  Object.assign(initAd(ad), { _loadSt: LoadState.notLoaded, _isShow: false, _onLoad: loaded, _onError: failed });
  const tellsHides = SdkManager.isPlatform(PlatformFlags.wx) && slotName.startsWith('custom');
  ad.onLoad(loaded);
  ad.onClose(closed);
  ad.onError(failed);
  if (tellsHides) ad.onHide(closed);
  const { destroy } = ad;
  ad.destroy = () => {
    ad._onLoad = undefined;
    ad.offLoad(loaded);
    ad.offClose(closed);
    ad.offError(failed);
    if (tellsHides) ad.offHide(closed);
    destroy.call(ad);
  };
}

type AdEvent = 'loaded' | 'closed' | 'failed';
