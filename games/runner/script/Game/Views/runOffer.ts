import type { Box } from '#engine';
import { VynScene } from '../../../vyn/vyn';
import { MoveForwardArgs } from '../gameEnum';
import { startRun } from './runStart';

/** A screen that offers something for a video before a run. Both buttons start the run; the first answer counts. */
export abstract class RunOffer<Root extends Box & { btnADGet: Box; btnDirect: Box }> extends VynScene.SceneBase<Root> {
  private isAnswered = false;

  /** Starts the run with the offered item. */
  protected abstract accept(): void;

  override vynButton(): void {
    const { btnADGet, btnDirect } = this.owner;
    this.btnOnUpAD(btnADGet, () => this.answer(() => this.accept()));
    this.btnOnUp(btnDirect, () => this.answer(() => startRun(this, MoveForwardArgs.none)));
  }

  /**
   * Starts the run. A video that ends after the player has declined lapses, even while this screen is still fading out.
   */
  private answer(start: () => void): void {
    if (this.isAnswered || !this.live) return;
    this.isAnswered = true;
    start();
  }
}
