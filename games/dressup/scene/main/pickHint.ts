import { type Box, clock, Picture } from '#engine';
import { GameManager } from '../../core/gameManager';
import type { MainScene } from '../MainScene';
import { Pulse } from '../Pulse';

/**
 * Shows a newcomer who hesitates what the tiles are for: the card with her wish pulses, and a hand taps the tile that
 * belongs to it. Who has finished a level knows.
 */
export class PickHint {
  private readonly hand = new Picture().set({
    name: 'pickHint',
    picture: 'main/hand.png',
    anchor: 0.5,
    touchable: false,
  });
  private pulse?: Pulse;

  constructor(private readonly main: MainScene) {
    const { owner } = main;
    this.hand.scale(1.3);
    this.hand.addScript(Pulse, { size: 0.8 });
    owner.add(this.hand).active = false;
    for (const tiles of [owner.boxBtn1, owner.boxBtn2]) tiles.on('down', this, () => this.hide());
  }

  /** Begins to wait for the player. */
  offer(tile: Box): void {
    this.hide();
    if (GameManager.getIns().gameInfo.completeness.length === 0) clock.once(PATIENCE, this, () => this.pointAt(tile));
  }

  hide(): void {
    clock.stopAll(this);
    this.hand.active = false;
    this.pulse?.destroy();
    this.pulse = undefined;
  }

  private pointAt(tile: Box): void {
    const { x, y } = tile.toStage({ x: tile.width / 2, y: tile.height / 2 });
    this.hand.set({ x: x + FINGERTIP.x, y: y + FINGERTIP.y, active: true });
    this.pulse = this.main.owner.wishCard.addScript(Pulse);
  }
}

/** In ms. */
const PATIENCE = 2000;
/** Where the middle of the hand lies, seen from its fingertip. */
const FINGERTIP = { x: 12, y: 52 };
