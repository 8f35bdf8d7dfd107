import { answers, type ShareContent } from '#sdk';
import type { TpSystemBase } from '../../platform';
import { host, miniGame } from './runtime';

export interface SystemData {
  /** The title and the picture of a share. */
  share?: { tattle: string; imgUrl: string };
}

export class _System implements TpSystemBase {
  shareTattle: string;
  shareImgUrl: string;

  constructor({ share }: SystemData) {
    this.shareTattle = share?.tattle ?? '';
    this.shareImgUrl = share?.imgUrl ?? '';
    this.onShareAppMessage();
  }

  /** Enables sharing in the host's own menu. */
  onShareAppMessage(): void {
    miniGame()?.showShareMenu({ withShareTicket: true });
    miniGame()?.onShareAppMessage(() => this.content);
  }

  /**
   * Opens the host's sheet for sharing. The host doesn't tell how a share ends, so `_Login` guesses it. Where nothing
   * can be shared, the reward comes at once.
   */
  share(watchCompelet?: () => void): void {
    if (host.wx) host.wx.shareAppMessage(this.content);
    else watchCompelet?.();
  }

  vibrateShort(): void {
    miniGame()?.vibrateShort(answers());
  }

  vibrateLong(): void {
    miniGame()?.vibrateLong(answers());
  }

  private get content(): ShareContent {
    return { title: this.shareTattle, imageUrl: this.shareImgUrl };
  }
}
