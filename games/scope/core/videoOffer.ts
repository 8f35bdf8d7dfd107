import { Claim } from '#sdk';

/** A reward for a video that can be had again and again: once for each video, however often the button is tapped. */
export class VideoOffer {
  private claim = new Claim();

  /** False while a video is out. */
  get isOpen(): boolean {
    return this.claim.isOpen;
  }

  /** `missed` runs when the video brought nothing. */
  watchVideo(pay: () => void, missed?: () => void): void {
    const { claim } = this;
    claim.watchVideo(() => {
      this.claim = new Claim();
      pay();
    }, missed);
  }
}
