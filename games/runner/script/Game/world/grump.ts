import { clock, MathUtils, Node3D, Script } from '#engine';

/** The pose of a figure, as a difference to standing still. */
export interface Pose {
  lift?: number;
  /** The fraction by which the figure grows in height and shrinks in width. */
  stretch?: number;
  /** The angle at which the figure leans to the side, in degrees. */
  lean?: number;
  /** The angle at which the figure leans forward, in degrees. */
  nod?: number;
  aside?: number;
}

/** The pose at a phase of the movement, from 0 to 1. */
export type Move = (phase: number) => Pose;

export const hop: Move = (phase) => {
  const lift = phase < HOP_FRACTION ? Math.sin((phase / HOP_FRACTION) * Math.PI) : 0;
  return { lift: lift * 1.1, stretch: lift * 0.08 };
};

/**
 * An obstacle that moves on the spot and turns to the approaching girl. Once she has passed it, it ducks into the road,
 * since it would fill the view of the camera behind her. Its collider stays in place.
 */
export class Grump extends Script<Node3D> {
  move!: Move;

  private girl?: Node3D;
  /** The time at which the girl ran into it. */
  private hitTime = Infinity;

  /** Leans back and ducks, so that the girl can run on. */
  makeWay(): void {
    this.hitTime = clock.now;
  }

  onEnable(): void {
    this.girl = this.owner?.scene?.find('Role', Node3D) ?? undefined;
  }

  onUpdate(): void {
    const { owner, girl } = this;
    if (!owner || !girl) return;
    const { x, z } = owner.worldPosition;
    const distance = z - girl.position.z;
    if (distance > SIGHT_METRES) return;
    const turn = Math.atan2(x - girl.position.x, distance) * MathUtils.RAD2DEG;
    const {
      lift = 0,
      stretch = 0,
      lean = 0,
      nod = 0,
      aside = 0,
    } = this.move(((clock.now + x * LAG_MS_PER_METRE) % PERIOD_MS) / PERIOD_MS);
    const hit = MathUtils.smoothstep(clock.now - this.hitTime, 0, MAKING_WAY_MS);
    owner.angles.set(hit * HIT_DEGREES - nod, MathUtils.clamp(turn, -MOST_TURN_DEGREES, MOST_TURN_DEGREES), lean);
    const sunk = Math.max(hit, MathUtils.smoothstep(-distance, DUCKING_START_METRES, DUCKING_END_METRES));
    owner.position.x = aside;
    owner.position.y = lift - (sunk * DUCKING_DEPTH_METRES) / (owner.parent3D?.scale.y ?? 1);
    owner.scale.set(1 - stretch, 1 + stretch, 1);
  }
}

const SIGHT_METRES = 90;
const MOST_TURN_DEGREES = 35;

const HOP_FRACTION = 0.35;
const PERIOD_MS = 1100;
/** The delay of a figure for each metre of its x, so that figures side by side don't move alike. */
const LAG_MS_PER_METRE = 25;

/** The distance behind her at which a figure begins to duck. */
const DUCKING_START_METRES = 1;
/** The distance behind her at which a figure has vanished in the road. */
const DUCKING_END_METRES = 9;
const DUCKING_DEPTH_METRES = 10;

/** The time that a figure takes to vanish after the girl has run into it. She lies on the road for longer. */
const MAKING_WAY_MS = 1200;
const HIT_DEGREES = 30;
