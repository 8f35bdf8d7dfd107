import { Matrix4, Vector3 } from 'three';
import { TeleportDetector } from '../teleport';

/** The world matrices of a node in the last two steps, for screens whose frames fall between them. */
export class PoseHistory {
  private readonly previous = new Matrix4();
  private readonly current = new Matrix4();
  private readonly blended = new Matrix4();
  private step = -1;
  private readonly teleports = new TeleportDetector();

  /** The pose interpolated between the previous step and this one. */
  between(pose: Matrix4, { step, between }: { step: number; between: number }): Matrix4 {
    if (step !== this.step) this.record(pose, step);
    const from = this.previous.elements;
    const to = this.current.elements;
    for (let i = 0; i < 16; i += 1) this.blended.elements[i] = from[i] + (to[i] - from[i]) * between;
    return this.blended;
  }

  private record(pose: Matrix4, step: number): void {
    const isNew = this.step !== step - 1;
    this.step = step;
    this.previous.copy(this.current);
    this.current.copy(pose);
    lastPosition.setFromMatrixPosition(this.previous);
    const isSpinning = rotatedFar(this.previous.elements, pose.elements, 0); // as a bullet does about its way
    if (this.hasTeleported() || isNew) this.previous.copy(pose);
    else if (isSpinning) this.previous.copy(pose).setPosition(lastPosition);
  }

  /** Whether the node has teleported or suddenly faces another way, which is not interpolated. */
  private hasTeleported(): boolean {
    const from = this.previous.elements;
    const to = this.current.elements;
    motion.x = to[12] - from[12];
    motion.y = to[13] - from[13];
    motion.z = to[14] - from[14];
    return this.teleports.isTeleport(motion) || rotatedFar(from, to, 8);
  }
}

const motion = new Vector3();
const lastPosition = new Vector3();

/** Whether an axis has turned by more than 60 degrees. */
function rotatedFar(from: number[], to: number[], axis: number): boolean {
  let dot = 0;
  let lengthSquared = 0;
  for (let i = axis; i < axis + 3; i += 1) {
    dot += from[i] * to[i];
    lengthSquared += to[i] * to[i];
  }
  return dot < lengthSquared / 2;
}
