import { clock } from '../../frame';
import { Script } from '../../tree/script';
import type { Box, Point } from '../box';
import { Shape } from './shape';

/** Coloured paper that is thrown into the air over a node, tumbles, and falls out at its lower edge. */
export class Confetti extends Script<Box> {
  declare owner: Box;

  private papers: Paper[] = [];

  /** Throws paper from one spot in all directions. */
  burst(spot: Point, count = 36): void {
    for (let i = 0; i < count; i += 1) {
      const angle = between(0, 2 * Math.PI);
      const speed = between(200, 800);
      this.throwPaper(spot, Math.cos(angle) * speed, Math.sin(angle) * speed - 500);
    }
  }

  /** Throws paper up from both sides, in two fans that meet in the middle. */
  fountain(count = 46): void {
    const { width, height } = this.owner;
    for (let i = 0; i < count; i += 1) {
      const toRight = i % 2 === 0;
      const speed = between(60, 480);
      const corner = { x: width * (toRight ? 0.04 : 0.96), y: height * 0.62 };
      this.throwPaper(corner, toRight ? speed : -speed, -between(900, 1600));
    }
  }

  onUpdate(): void {
    const seconds = clock.delta / 1000;
    for (const paper of this.papers) {
      fly(paper, seconds);
      if (paper.shape.y > this.owner.height + 40) paper.shape.destroy();
    }
    if (this.papers.some(isGone)) this.papers = this.papers.filter((paper) => !isGone(paper));
  }

  onDisable(): void {
    for (const { shape } of this.papers) shape.destroy();
    this.papers = [];
  }

  private throwPaper(from: Point, speedX: number, speedY: number): void {
    const i = this.papers.length;
    const size = { width: between(14, 26), height: between(10, 18), corner: i % 3 ? 3 : 9 };
    const shape = new Shape().set({ ...size, color: COLORS[i % COLORS.length], anchor: 0.5, touchable: false });
    this.owner.add(shape).set({ x: from.x, y: from.y, rotation: between(0, 360) });
    this.papers.push({ shape, speedX, speedY, turn: between(-350, 350) });
  }
}

interface Paper {
  shape: Shape;
  /** The speed in stage units a second. */
  speedX: number;
  speedY: number;
  /** The rotation in degrees a second. */
  turn: number;
}

function fly(paper: Paper, seconds: number): void {
  const { shape } = paper;
  paper.speedY = Math.min(paper.speedY + GRAVITY_UNITS_PER_SECOND2 * seconds, MAX_FALL_UNITS_PER_SECOND);
  shape.x += paper.speedX * seconds;
  shape.y += paper.speedY * seconds;
  shape.rotation += paper.turn * seconds;
  shape.scaleY = Math.cos((shape.rotation * Math.PI) / 90); // it tumbles
}

function isGone({ shape }: Paper): boolean {
  return shape.destroyed;
}

function between(low: number, high: number): number {
  return low + Math.random() * (high - low);
}

const COLORS = [0xff5c8a, 0xffc42e, 0x4aa8ff, 0x35cfb5, 0xa67bff, 0xff8f2e];
const GRAVITY_UNITS_PER_SECOND2 = 1500;
/** The air holds paper back. */
const MAX_FALL_UNITS_PER_SECOND = 360;
