import { type Box, clock } from '#engine';
import { GameManager } from '../../core/gameManager';
import type { MainScene } from '../MainScene';
import { Pulse } from '../Pulse';

/**
 * Shows a newcomer who hesitates what the tiles are for: the card with her wish pulses, and a hand taps the tile that
 * belongs to it, then the next button. Players who have finished a level get no hint.
 */
export class PickHint {
  private pulse?: Pulse;

  constructor(private readonly main: MainScene) {
    const { boxBtn1, boxBtn2 } = main.owner;
    for (const tiles of [boxBtn1, boxBtn2]) tiles.on('down', this, () => this.hide());
  }

  /** Begins to wait for the player. */
  offer(button: Box): void {
    this.hide();
    if (GameManager.getIns().gameInfo.completeness.length) return;
    clock.once(HINT_AFTER_MS, this, () => {
      this.main.guide.pointAtButton(button);
      this.pulse = this.main.owner.wishCard.addScript(Pulse);
    });
  }

  hide(): void {
    clock.stopAll(this);
    this.main.guide.hide();
    this.pulse?.destroy();
    this.pulse = undefined;
  }
}

const HINT_AFTER_MS = 2000;
