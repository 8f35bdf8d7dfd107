import { clock, MathUtils, Node3D, Script } from '#engine';

/**
 * An obstacle that hops on the spot and turns to the avatar as she comes. Once she has passed it, it ducks into the road,
 * since the camera behind her would see nothing else. Its collider stays where it is.
 */
export class Grump extends Script<Node3D> {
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
    owner.angles.y = MathUtils.clamp(turn, -MOST_TURN, MOST_TURN);
    const part = ((clock.now + x * LAG) % PERIOD) / HOP;
    const lift = part < 1 ? Math.sin(part * Math.PI) : 0;
    const sunk = MathUtils.smoothstep(-way, PASSED, PASSED + DUCKING);
    owner.position.y = lift * HEIGHT - (sunk * DEPTH) / (owner.parent3D?.scale.y ?? 1);
    owner.scale.set(1 - lift * STRETCH, 1 + lift * STRETCH, 1);
  }
}

/** The distance at which it notices her. */
const SIGHT = 90;
const MOST_TURN = 35;

/** Times in ms: from hop to hop, of a hop, and how much later it comes for each unit to the side. */
const PERIOD = 1100;
const HOP = 380;
const LAG = 25;

/** How far behind her it begins to duck, on what way it does so, and how deep. */
const PASSED = 1;
const DUCKING = 8;
const DEPTH = 10;

const HEIGHT = 1.1;
const STRETCH = 0.08;
