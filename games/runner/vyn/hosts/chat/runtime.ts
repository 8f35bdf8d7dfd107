import type { Tells, Vibrates } from '../common';

/** What the chat app's mini-game runtime puts on the page. */
export const host = globalThis as unknown as { wx?: MiniGame };

export function isInChatApp(): boolean {
  return navigator.userAgent.includes('MicroMessenger');
}

/** The runtime, when the game runs as a mini game and not as a web page in the chat app. */
export function miniGame(): MiniGame | undefined {
  return navigator.userAgent.includes('MiniGame') ? host.wx : undefined;
}

interface MiniGame extends Vibrates {
  onShow(handler: () => void): void;
  onHide(handler: () => void): void;
  shareAppMessage(content: ShareContent): void;
  showShareMenu(options: { withShareTicket: boolean }): void;
  onShareAppMessage(content: () => ShareContent): void;
  getSystemInfoSync(): { windowWidth: number };
  createBannerAd(options: { adUnitId: string; adIntervals: number; style: Style }): BannerAd;
  createCustomAd(options: { adUnitId: string; style: Style }): ShownAd;
  createRewardedVideoAd(options: { adUnitId: string }): VideoAd;
  createInterstitialAd(options: { adUnitId: string }): InterstitialAd;
}

export interface ShareContent {
  title: string;
  imageUrl: string;
}

export interface Style {
  left?: number;
  top?: number;
  width?: number;
  fixed?: boolean;
}

export interface ShownAd {
  show(): Promise<unknown>;
  hide(): Promise<unknown>;
}

export interface BannerAd extends ShownAd, Tells<'Load' | 'Error'> {
  destroy(): void;
}

export type VideoEnd = { isEnded?: boolean } | undefined;

export interface VideoAd extends Tells<'Load' | 'Error'>, Tells<'Close', VideoEnd> {
  show(): Promise<unknown>;
  load(): Promise<unknown>;
}

export interface InterstitialAd extends Tells<'Load' | 'Error' | 'Close'> {
  show(): Promise<unknown>;
}
