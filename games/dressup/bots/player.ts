import type { Point } from '#engine';
import type { MainScene } from '../scene/MainScene';
import { METRES_PER_UNIT } from '../scene/main/scale';

/** What a finger can do. Lengths are stage units, of which a phone is 720 wide. */
export interface Skill {
  /** The speed of a stroke, in units a second. */
  speed: number;
  /** How far a stroke misses its line. */
  wobble: number;
  /** How long the finger rests at the end of a stroke, in frames. */
  rest: number;
  /** How far beside the garment's middle the strokes lie. */
  side: number;
  /** How far before the garment's edges the strokes end, as a part of its height. */
  inset: number;
}

export const SKILLS = {
  brisk: { speed: 3000, wobble: 15, rest: 0, side: 10, inset: 0 },
  steady: { speed: 1200, wobble: 30, rest: 3, side: 40, inset: 0.05 },
  clumsy: { speed: 700, wobble: 60, rest: 12, side: 0, inset: 0.1 },
} satisfies Record<string, Skill>;

/** How far a finger moves on the stage to move a tool by a metre. */
export const UNITS_PER_METRE = 1 / METRES_PER_UNIT;

/** Strokes a garment up and down, as a player does who drags the tool over it. */
export class Player {
  private target: Point;
  private goesDown = true;
  private resting = 0;

  constructor(
    private readonly main: MainScene,
    private readonly skill: Skill,
  ) {
    this.target = this.nextTarget();
  }

  /** Returns how far the finger moves in this frame. */
  move(): Point {
    if (this.resting > 0) {
      this.resting -= 1;
      return { x: 0, y: 0 };
    }
    const { x, y } = this.main.painting.paintPoint.worldPosition;
    const [dx, dy] = [(this.target.x - x) * UNITS_PER_METRE, (y - this.target.y) * UNITS_PER_METRE];
    const way = Math.hypot(dx, dy);
    const reach = this.skill.speed / 60;
    if (way > reach) return { x: (dx / way) * reach, y: (dy / way) * reach };
    this.target = this.nextTarget();
    this.resting = this.skill.rest;
    return { x: dx, y: dy };
  }

  /** The next end of a stroke, in the world. */
  private nextTarget(): Point {
    const { top, heigth, width } = this.main.room.garment.info;
    const { side, wobble } = this.skill;
    this.goesDown = !this.goesDown;
    const miss = (Math.random() - 0.5) * 2 * wobble;
    const inset = this.skill.inset + 0.1 * Math.random();
    const sleeve = Math.max(0, width / 2 - 0.2) * Math.random(); // a wide garment needs strokes further out, too
    return { x: (side + miss) / UNITS_PER_METRE + sleeve, y: top - heigth * (this.goesDown ? 1 - inset : inset) };
  }
}
