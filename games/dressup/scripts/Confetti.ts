/*
 * Creates paper shapes in the owner when it is enabled, moves them by elapsed time on each update
 * and destroys those that have dropped below the node. The list holds only papers still in flight,
 * and disabling destroys the rest, so the next showing starts afresh.
 */
import { type Box, clock, Script, Shape } from '#engine';

/**
 * Speeds are in units a second, with negative speedY upwards; turn is in degrees a second.
 */
interface Piece {
  paper: Shape;
  speedX: number;
  speedY: number;
  turn: number;
}

/** Throws a handful of paper into the air from the bottom of its node, once each time it is shown. */
export class Confetti extends Script<Box> {
  declare owner: Box;
  count = 46;

  private pieces: Piece[] = [];

  onEnable(): void {
    this.pieces = Array.from({ length: this.count }, (_, i) => this.throwPiece(i));
  }

  onDisable(): void {
    for (const { paper } of this.pieces) paper.destroy();
    this.pieces = [];
  }

  onUpdate(): void {
    const seconds = clock.delta / 1000;
    for (const piece of this.pieces) {
      const { paper, speedX, turn } = piece;
      piece.speedY += GRAVITY * seconds;
      paper.x += speedX * seconds;
      // Only the fall is capped, not the rise: a piece thrown at -900 stops rising after 0.6 s and
      // reaches the cap of 360 after 0.84 s.
      paper.y += Math.min(piece.speedY, SLOWEST_FALL) * seconds;
      paper.rotation += turn * seconds;
      // Dividing by 90 doubles the angle, so the paper is edge-on at 45 degrees and flipped at 90.
      paper.scaleY = Math.cos((paper.rotation * Math.PI) / 90); // it tumbles
    }
    const isOut = ({ paper }: Piece) => paper.y > this.owner.height + 40;
    for (const { paper } of this.pieces.filter(isOut)) paper.destroy();
    this.pieces = this.pieces.filter((piece) => !piece.paper.destroyed);
  }

  private throwPiece(i: number): Piece {
    const side = i % 2 ? 1 : -1;
    const size = { width: 14 + Math.random() * 12, height: 10 + Math.random() * 8, corner: i % 3 ? 3 : 9 };
    const paper = new Shape().set({ ...size, color: COLOURS[i % COLOURS.length], anchor: 0.5, touchable: false });
    // Even pieces start at 96% of the width and fly left, odd ones at 4% and fly right.
    paper.set({ x: this.owner.width / 2 - side * this.owner.width * 0.46, y: this.owner.height * 0.62 });
    this.owner.add(paper);
    const speedX = side * (60 + Math.random() * 420);
    return { paper, speedX, speedY: -900 - Math.random() * 700, turn: (Math.random() - 0.5) * 700 };
  }
}

const COLOURS = [0xff6fa8, 0xffb13d, 0x3dcf85, 0x46b4ff, 0xb98cff, 0xffe066];
/** In stage units a second, and a second squared. */
const GRAVITY = 1500;
const SLOWEST_FALL = 360;
