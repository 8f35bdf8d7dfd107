/**
 * A reward that waits to be taken. It is paid once, however often it is tapped and however late its video ends.
 */
export class Claim {
  private isPaid = false;
  private videoSince = Number.NEGATIVE_INFINITY;

  /** Whether a tap on it counts. A video that gives no sign for a while gives the choice back to the player. */
  get isOpen(): boolean {
    return !this.isPaid && Date.now() - this.videoSince > NO_SIGN;
  }

  waitForVideo(): void {
    this.videoSince = Date.now();
  }

  /** Ends the wait for a video that was not watched. */
  reopen(): void {
    this.videoSince = Number.NEGATIVE_INFINITY;
  }

  /** Answers whether it is to be paid now. */
  pay(): boolean {
    const isFirst = !this.isPaid;
    this.isPaid = true;
    return isFirst;
  }
}

/** Milliseconds; the layer that keeps touches from the game during a video leaves after the same time. */
const NO_SIGN = 8000;
