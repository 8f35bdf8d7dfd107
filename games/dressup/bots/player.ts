import type { Point } from '#engine';
import type { MainScene } from '../scene/MainScene';
import { METRES_PER_UNIT } from '../scene/main/scale';

/** The skill of a bot. Lengths are stage units and times are frames, unless a field says otherwise. */
export interface Skill {
  /** The finger's rest at the end of a stroke. */
  reaction: number;
  /** The distance that the finger moves in a frame. */
  hand: number;
  /** The largest distance from a stroke to its line. */
  error: number;
  /** The distance from the garment's middle to the line of the strokes. */
  side: number;
  /** The distance from the garment's edges to the ends of the strokes, as a fraction of its height. */
  inset: number;
}

export const SKILLS = {
  perfect: { reaction: 0, hand: 50, error: 15, side: 10, inset: 0 },
  average: { reaction: 3, hand: 20, error: 30, side: 40, inset: 0.05 },
  careless: { reaction: 12, hand: 11.67, error: 60, side: 0, inset: 0.1 },
} satisfies Record<string, Skill>;

/** A simulated player: drags the tool up and down over the garment. */
export class Player {
  private target: Point;
  private goesDown = true;
  private resting = 0;

  constructor(
    private readonly skill: Skill,
    private readonly main: MainScene,
  ) {
    this.target = this.nextTarget();
  }

  /** The finger's move in this frame. */
  move(): Point {
    if (this.resting > 0) {
      this.resting -= 1;
      return { x: 0, y: 0 };
    }
    const { x, y } = this.main.painting.paintPoint.worldPosition;
    const [dx, dy] = [(this.target.x - x) * UNITS_PER_METRE, (y - this.target.y) * UNITS_PER_METRE];
    const distance = Math.hypot(dx, dy);
    const { hand, reaction } = this.skill;
    if (distance > hand) return { x: (dx / distance) * hand, y: (dy / distance) * hand };
    this.target = this.nextTarget();
    this.resting = reaction;
    return { x: dx, y: dy };
  }

  /** The next end of a stroke, in the world. */
  private nextTarget(): Point {
    const { top, heigth, width } = this.main.room.garment.info;
    const { side, error } = this.skill;
    this.goesDown = !this.goesDown;
    const miss = (Math.random() - 0.5) * 2 * error;
    const inset = this.skill.inset + 0.1 * Math.random();
    const sleeve = Math.max(0, width / 2 - 0.2) * Math.random(); // a wide garment needs strokes further out, too
    return { x: (side + miss) / UNITS_PER_METRE + sleeve, y: top - heigth * (this.goesDown ? 1 - inset : inset) };
  }
}

/** The distance that a finger moves on the stage to move a tool by a metre. */
export const UNITS_PER_METRE = 1 / METRES_PER_UNIT;
