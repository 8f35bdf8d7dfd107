import { type Box, clock } from '#engine';
import type { MainScene } from '../MainScene';
import { Pulse } from '../Pulse';

/**
 * Shows a player who hesitates what the tiles are for: the card with her wish pulses, and a hand taps the tile that belongs
 * to it. A newcomer sees it tap the next button, too.
 */
export class PickHint {
  private pulse?: Pulse;
  /** The button at which the hand points when the player has waited for long enough. */
  private button?: Box;
  private isWished = true;

  constructor(private readonly main: MainScene) {
    const { boxBtn1, boxBtn2 } = main.owner;
    for (const tiles of [boxBtn1, boxBtn2]) {
      tiles.on('down', this, () => this.stop());
      for (const type of ['up', 'out'] as const) tiles.on(type, this, () => this.wait()); // it may have scrolled only
    }
  }

  /** Begins to wait for the player to tap a tile. The card pulses only for one that she wishes. */
  offerTile(tile: Box, isWished: boolean): void {
    this.button = tile;
    this.isWished = isWished;
    this.wait();
  }

  /** Begins to wait for the player to go on. */
  offerNext(): void {
    this.button = this.main.owner.btn_next;
    this.isWished = true;
    this.wait();
  }

  hide(): void {
    this.button = undefined;
    this.stop();
  }

  private wait(): void {
    this.stop();
    const { button } = this;
    if (!button) return;
    clock.once(HINT_AFTER_MS, this, () => {
      this.main.guide.pointAtButton(button);
      if (this.isWished) this.pulse = this.main.owner.wishCard.addScript(Pulse);
    });
  }

  private stop(): void {
    clock.stopAll(this);
    this.main.guide.hide();
    this.pulse?.destroy();
    this.pulse = undefined;
  }
}

const HINT_AFTER_MS = 2000;
