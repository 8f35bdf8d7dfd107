import { SdkManager } from '../core/sdkManager';

/** One place for ads of a host that has them; it loads them, and shows the next one after a while. */
export interface AdSlot {
  name?: string;
  /** Whether it has an ad unit and isn't pausing. */
  readonly enable: boolean;
  /** Seconds between two ads. */
  refresh: number;
  /** Whether the next ad takes the place of the one that is shown. */
  loop: boolean;
  errorCall?: (isShow: boolean, error: unknown) => void;
  /** The options with which it was shown last. */
  _showOpt?: object;
  _timeShow?: ReturnType<typeof setTimeout>;
  curAd?: { _loadSt: number; reportAdClick?(click: { adId: unknown }): void };
  show(options?: object): void;
  hide(): void;
  close(delay?: number): void;
  loadAd(): void;
  /** Whether these options differ from those it was shown with last. */
  checkOptChange(options: object): boolean;
}

export function isSlot(ad: object): ad is AdSlot {
  return 'checkOptChange' in ad;
}

export function hideSlot(slot: AdSlot | undefined): void {
  if (!slot) return;
  slot.hide();
  SdkManager.rmvAdQueue(slot);
}
