import { clock, type Label, type Picture } from '#engine';
import { fast_videoAd_icon, RepeatableClaim } from '#sdk';

/** A boost of the player's that a video pays for. */
export interface Boost {
  /** The button's pictures while it offers the boost, and while that runs. */
  pictures: [idle: string, running: string];
  /** Whether the player has such a boost already, from this button or from elsewhere. */
  isActive(): boolean;
  start(): void;
  /** The seconds for which the boost still runs. */
  timeLeft(): number;
  /** Ends the boost's sound. */
  end(): void;
}

/** A button of the race HUD: it offers a boost for a video, and counts the seconds while that runs. */
export class BoostButton {
  private readonly claim = new RepeatableClaim();
  private isRunning = false;

  /** `runningSince` returns the start time of the player's race, or null while he isn't racing. */
  constructor(
    private readonly button: Picture,
    private readonly boost: Boost,
    private readonly runningSince: () => number | null,
  ) {
    this.mark.addScript(fast_videoAd_icon);
    button.on('click', this, this.press);
  }

  /** Ends the boost's display and sound, and cancels the reward of a video that is still playing. */
  reset(): void {
    this.claim.lapse();
    if (this.isRunning) this.finish();
  }

  private get mark(): Picture {
    return this.button.find('ad') as Picture;
  }

  private get countdown(): Label {
    return this.button.find('countdown') as Label;
  }

  private press(): void {
    const start = this.runningSince();
    if (start === null || this.boost.isActive()) return;
    this.claim.watchVideo(() => {
      if (this.runningSince() === start) this.run(); // a late video must not boost the next race
    });
  }

  private run(): void {
    this.isRunning = true;
    this.boost.start();
    this.show(true);
    this.count();
    clock.everyFrames(5, this.button, this.update);
  }

  private readonly update = (): void => {
    if (this.boost.timeLeft() <= 0) this.finish();
    else this.count();
  };

  private count(): void {
    this.countdown.text = Math.ceil(this.boost.timeLeft());
  }

  private finish(): void {
    this.isRunning = false;
    clock.stopAll(this.button);
    this.show(false);
    this.boost.end();
  }

  private show(isRunning: boolean): void {
    const [idle, running] = this.boost.pictures;
    this.button.picture = isRunning ? running : idle;
    this.countdown.visible = isRunning;
    this.mark.visible = !isRunning;
  }
}
