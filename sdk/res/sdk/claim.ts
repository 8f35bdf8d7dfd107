import { BLOCK_TIMEOUT_MS } from '../../core/ad';
import { VideoAdState } from '../../core/definitions';
import { SdkManager } from '../../core/sdkManager';

/**
 * One offer of a reward, taken plainly or for a video. It pays once, however often it is tapped and however late its
 * video ends, also after its screen has closed. Make a new one for each offer.
 *
 *     const claim = new Claim();
 *     videoButton.on('click', this, () => claim.watchVideo(() => addCoins(300)));
 *     plainButton.on('click', this, () => claim.take(() => addCoins(100)));
 *     claim.lapse(); // only for a reward of the moment, such as a trial, when that moment is over
 */
export class Claim {
  private isSettled = false;
  /** The last request for a video, while it has no outcome. */
  private request?: { time: number };

  /** Whether a tap counts: not once it is settled, and not while the blocking layer of its video is up. */
  get isOpen(): boolean {
    return !this.isSettled && (!this.request || Math.abs(Date.now() - this.request.time) >= BLOCK_TIMEOUT_MS);
  }

  /** Whether its video has no outcome yet. An offer's countdown waits for so long. */
  get isVideoOut(): boolean {
    return this.request !== undefined && SdkManager.isVideoOut;
  }

  /** Takes the reward without a video; a video that ends later adds nothing. */
  take(pay: () => void): void {
    if (!this.isOpen) return;
    this.isSettled = true;
    pay();
  }

  /** Plays a video with the SDK's toasts, and pays if it is watched. Otherwise `missed` runs and the offer is open again. */
  watchVideo(pay: () => void, missed?: (state: VideoAdState) => void): void {
    if (!this.isOpen) return;
    const request = { time: Date.now() };
    this.request = request;
    SdkManager.showVideo((state) => {
      if (this.request === request) this.request = undefined;
      if (this.isSettled) return;
      this.isSettled = state === VideoAdState.complete;
      SdkManager.showVideoToast(state);
      if (this.isSettled) pay();
      else missed?.(state);
    });
  }

  /** Ends the offer unpaid. */
  lapse(): void {
    this.isSettled = true;
  }
}

/** A reward for a video that can be claimed again and again: once for each video, however often its button is tapped. */
export class RepeatableClaim {
  private claim = new Claim();

  /** Whether a tap counts, as for `Claim`. */
  get isOpen(): boolean {
    return this.claim.isOpen;
  }

  /** Plays a video as `Claim` does. Once that is watched, the next one can be asked for. */
  watchVideo(pay: () => void, missed?: (state: VideoAdState) => void): void {
    this.claim.watchVideo(() => {
      this.claim = new Claim();
      pay();
    }, missed);
  }

  /** Cancels the reward of a video that is still playing. The next video pays again. */
  lapse(): void {
    this.claim.lapse();
    this.claim = new Claim();
  }
}
