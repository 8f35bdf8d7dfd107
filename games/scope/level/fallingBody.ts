import { type Node3D, Script, Vector3 } from '#engine';
import { frame, TICKS_PER_SECOND } from '../core/frame';
import { surfaceBelow } from './surface';

/** A body that can be pushed over an edge: it hops, falls, and stays on the first ground below. */
export class FallingBody extends Script<Node3D> {
  declare owner: Node3D;
  /** Whether the body is at rest, as it is until it is pushed. */
  isKinematic = true;

  private speed = new Vector3();
  private gravity = 0;
  private seconds = 0;

  /** Pushes the body over the edge. `direction` is a horizontal unit vector. */
  push(direction: Vector3): void {
    this.isKinematic = false;
    const { x, y, z } = this.owner.worldPosition;
    const landing = new Vector3(x, y, z).addScaledVector(direction, PUSH_METRES);
    const drop = y - this.groundBelow(landing);
    this.speed.copy(direction).multiplyScalar(PUSH_METRES / FALL_SECONDS);
    this.speed.y = LIFT_METRES_PER_SECOND;
    this.gravity = (2 * (drop + LIFT_METRES_PER_SECOND * FALL_SECONDS)) / FALL_SECONDS ** 2;
  }

  onUpdate(): void {
    if (this.isKinematic) return;
    const seconds = Math.min(frame.ticks / TICKS_PER_SECOND, FALL_SECONDS - this.seconds);
    if (seconds <= 0) return;
    this.seconds += seconds;
    const position = new Vector3().copy(this.owner.worldPosition).addScaledVector(this.speed, seconds);
    this.speed.y -= this.gravity * seconds;
    const ground = this.groundBelow(position);
    if (position.y <= ground) {
      position.y = ground;
      this.speed.y = Math.max(this.speed.y, 0);
    }
    this.owner.worldPosition.copy(position);
  }

  /** The height of the ground under a point, or that of the point where there is none. */
  private groundBelow(point: Vector3): number {
    return surfaceBelow(this.owner.scene, point)?.point.y ?? point.y;
  }
}

/** The time of the fall, which is as long as that in the falling clip. */
const FALL_SECONDS = 1.06;
const PUSH_METRES = 1.2;
/** The upward speed that the push gives the body. */
const LIFT_METRES_PER_SECOND = 2.4;
