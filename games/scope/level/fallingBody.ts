import { castRay, type Node3D, Ray, Script, Vector3 } from '#engine';
import { UserDataStore } from '../core/userDataStore';

/** A body that has been pushed off its place: it hops over the edge, falls, and stays on the first ground below. */
export class FallingBody extends Script<Node3D> {
  declare owner: Node3D;
  /** The direction of the push: a unit vector in the plane. */
  direction = new Vector3();

  private speed = new Vector3();
  private gravity = 0;
  private seconds = 0;

  onEnable(): void {
    const { x, y, z } = this.owner.worldPosition;
    const landing = new Vector3(x, y, z).addScaledVector(this.direction, PUSH_DISTANCE);
    const drop = y - this.groundBelow(landing);
    this.speed.copy(this.direction).multiplyScalar(PUSH_DISTANCE / FALL_SECONDS);
    this.speed.y = LIFT_SPEED;
    this.gravity = (2 * (drop + LIFT_SPEED * FALL_SECONDS)) / FALL_SECONDS ** 2;
  }

  onUpdate(): void {
    const seconds = Math.min(UserDataStore.frameOffsetValue / UNITS_PER_SECOND, FALL_SECONDS - this.seconds);
    if (seconds <= 0) return;
    this.seconds += seconds;
    const place = new Vector3().copy(this.owner.worldPosition).addScaledVector(this.speed, seconds);
    this.speed.y -= this.gravity * seconds;
    const ground = this.groundBelow(place);
    if (place.y <= ground) {
      place.y = ground;
      this.speed.y = Math.max(this.speed.y, 0);
    }
    this.owner.worldPosition.copy(place);
  }

  /** The height of the ground under a point, or that of the point where there is none. */
  private groundBelow(point: Vector3): number {
    const { scene } = this.owner;
    const above = new Ray(new Vector3(point.x, point.y + 0.5, point.z), DOWN);
    const ground = scene && castRay(scene, above).find(({ node }) => node.name.includes('ground'));
    return ground ? ground.point.y : point.y;
  }
}

const UNITS_PER_SECOND = 80;
/** When the falling clip lands. */
const FALL_SECONDS = 1.06;
const PUSH_DISTANCE = 1.2;
/** How fast the push lifts him at first, in metres a second. */
const LIFT_SPEED = 2.4;
const DOWN = new Vector3(0, -1, 0);
