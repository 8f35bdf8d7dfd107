import { clock, MathUtils, Node3D, Script } from '#engine';

/** The pose of a figure, as a difference to standing still. */
export interface Pose {
  lift?: number;
  /** What the figure gains in height and loses in width, as a fraction of its size. */
  stretch?: number;
  /** How far the figure leans to the side, in degrees. */
  lean?: number;
  /** How far the figure leans forward, in degrees. */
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
 * An obstacle that moves on the spot and turns to the girl as she comes. Once she has passed it, it ducks into the road,
 * since the camera behind her would see nothing else. Its collider stays where it is.
 */
export class Grump extends Script<Node3D> {
  move!: Move;

  private girl?: Node3D;

  onEnable(): void {
    this.girl = this.owner?.scene?.find('Role', Node3D) ?? undefined;
  }

  onUpdate(): void {
    const { owner, girl } = this;
    if (!owner || !girl) return;
    const { x, z } = owner.worldPosition;
    const way = z - girl.position.z;
    if (way > SIGHT_METRES) return;
    const turn = Math.atan2(x - girl.position.x, way) * MathUtils.RAD2DEG;
    const {
      lift = 0,
      stretch = 0,
      lean = 0,
      nod = 0,
      aside = 0,
    } = this.move(((clock.now + x * LAG_MS_PER_METRE) % PERIOD_MS) / PERIOD_MS);
    owner.angles.set(-nod, MathUtils.clamp(turn, -MOST_TURN_DEGREES, MOST_TURN_DEGREES), lean);
    const sunk = MathUtils.smoothstep(-way, DUCKING_START_METRES, DUCKING_START_METRES + DUCKING_WAY_METRES);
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

/** How far she has run past a figure when it begins to duck. */
const DUCKING_START_METRES = 1;
/** How far she runs while a figure ducks. */
const DUCKING_WAY_METRES = 8;
const DUCKING_DEPTH_METRES = 10;
