import { clock, MathUtils, Node3D, Script } from '#engine';

/** The pose of a figure, as a difference to standing still. */
export interface Pose {
  lift?: number;
  /** What it gains in height and loses in width, as a part of its size. */
  stretch?: number;
  /** How far it leans to the side and forward, in degrees. */
  lean?: number;
  nod?: number;
  aside?: number;
}

/** Gives the pose at a moment of a period, from 0 to 1. */
export type Move = (part: number) => Pose;

export const hop: Move = (part) => {
  const lift = part < HOP ? Math.sin((part / HOP) * Math.PI) : 0;
  return { lift: lift * 1.1, stretch: lift * 0.08 };
};

/**
 * An obstacle that moves on the spot and turns to the avatar as she comes. Once she has passed it, it ducks into the road,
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
    if (way > SIGHT) return;
    const turn = Math.atan2(x - girl.position.x, way) * MathUtils.RAD2DEG;
    const {
      lift = 0,
      stretch = 0,
      lean = 0,
      nod = 0,
      aside = 0,
    } = this.move(((clock.now + x * LAG) % PERIOD) / PERIOD);
    owner.angles.set(-nod, MathUtils.clamp(turn, -MOST_TURN, MOST_TURN), lean);
    const sunk = MathUtils.smoothstep(-way, PASSED, PASSED + DUCKING);
    owner.position.x = aside;
    owner.position.y = lift - (sunk * DEPTH) / (owner.parent3D?.scale.y ?? 1);
    owner.scale.set(1 - stretch, 1 + stretch, 1);
  }
}

/** The distance at which it notices her. */
const SIGHT = 90;
const MOST_TURN = 35;

/** A hop, as a part of the period. */
const HOP = 0.35;

/** Times in ms: the period, and how much later it begins for each unit to the side. */
const PERIOD = 1100;
const LAG = 25;

/** How far behind her it begins to duck, on what way it does so, and how deep. */
const PASSED = 1;
const DUCKING = 8;
const DEPTH = 10;
