/*
 * Runs the winner's celebration on the results screen. `show` reveals the nodes and starts
 * repeated clock calls under this object as owner, so that `hide` can stop them together; the
 * constructor calls `hide` first.
 */
import { Confetti, clock, type Picture, pop } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import type { UI_EndLayout } from '../layouts';

/** The celebration of a winner: a trophy, the beaten opponents who cheer him, and confetti. */
export class Celebration {
  private readonly heads: Picture[];
  private readonly confetti: Confetti;

  constructor(private readonly screen: UI_EndLayout) {
    this.heads = screen.crowd.children as Picture[];
    this.confetti = screen.confetti.addScript(Confetti);
    this.hide();
  }

  hide(): void {
    this.screen.champion.visible = this.screen.confetti.visible = false;
    clock.stopAll(this);
  }

  show(): void {
    const { champion, confetti, trophy } = this.screen;
    champion.visible = confetti.visible = true;
    pop(trophy, 0.2, TROPHY_POP_MS);
    const rivals = GlobalUnit.gameManager.allPlayers.filter((racer) => !racer.isPlayer);
    // Opponents repeat when there are fewer than heads: with 3, the fourth head shows the first
    // one again. With none, the index is NaN and the picture is left empty.
    this.heads.forEach((head, i) => {
      head.picture = rivals[i % rivals.length]?.iconUrl ?? '';
    });
    this.throwConfetti();
    clock.every(CONFETTI_INTERVAL_MS, this, this.throwConfetti);
    clock.everyFrames(1, this, this.cheer);
  }

  private readonly throwConfetti = (): void => this.confetti.fountain();

  private readonly cheer = (): void => {
    this.heads.forEach((head, i) => {
      // The offset by `i` keeps the heads out of step; the height swings between 0.88 and 1.12.
      head.scaleY = 1 + 0.12 * Math.sin(clock.now / 110 + i * 1.7);
      head.rotation = 9 * Math.sin(clock.now / 170 + i);
    });
  };
}

const TROPHY_POP_MS = 500;
const CONFETTI_INTERVAL_MS = 2500;
