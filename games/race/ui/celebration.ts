import { clock, type Picture, pop, Shape, stage } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { UI_EndLayout } from '../layouts';

/** What the winner of a race sees: a trophy, the beaten opponents who cheer him, and confetti. */
export class Celebration {
  private readonly heads: Picture[];
  private readonly pieces: Piece[];

  constructor(private readonly screen: UI_EndLayout) {
    this.heads = screen.crowd.children as Picture[];
    this.pieces = Array.from({ length: PIECES }, (_, i) => {
      const piece = screen.confetti.add(
        new Shape().set({ width: 16, height: 26, corner: 4, anchorX: 0.5, anchorY: 0.5 }),
      );
      piece.set({ color: COLORS[i % COLORS.length] });
      return { node: piece, speed: MathEx.Random(0.16, 0.34), sway: MathEx.Random(0, 6) };
    });
    this.hide();
  }

  hide(): void {
    this.screen.champion.visible = this.screen.confetti.visible = false;
    clock.stopAll(this);
  }

  show(): void {
    const { champion, confetti, trophy } = this.screen;
    champion.visible = confetti.visible = true;
    pop(trophy, 0.2, 500);
    const rivals = GlobalUnit.gameManager.allPlayers.filter((racer) => !racer.isPlayer);
    this.heads.forEach((head, i) => {
      head.picture = rivals[i % rivals.length].iconUrl;
    });
    for (const { node } of this.pieces)
      node.set({ x: MathEx.Random(0, stage.width), y: MathEx.Random(-stage.height, 0) });
    clock.everyFrames(1, this, this.move);
  }

  private readonly move = (): void => {
    this.heads.forEach((head, i) => {
      head.scaleY = 1 + 0.12 * Math.sin(clock.now / 110 + i * 1.7);
      head.rotation = 9 * Math.sin(clock.now / 170 + i);
    });
    for (const { node, speed, sway } of this.pieces) {
      node.y = node.y > stage.height + 30 ? -30 : node.y + speed * clock.delta;
      node.x += Math.sin(clock.now / 400 + sway);
      node.rotation = clock.now * speed;
      node.scaleX = Math.cos(clock.now / 180 + sway);
    }
  };
}

interface Piece {
  node: Shape;
  /** In units of the stage a ms. */
  speed: number;
  sway: number;
}

const PIECES = 44;
const COLORS = [0xff4560, 0xffc736, 0x35b8ff, 0x4fd96b, 0xb06bff];
