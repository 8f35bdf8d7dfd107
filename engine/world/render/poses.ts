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
    motion.setFromMatrixPosition(pose).sub(lastPosition);
    const { elements } = this.previous;
    const hasTurnedX = rotatedFar(elements, pose.elements, 0);
    const hasTurnedZ = rotatedFar(elements, pose.elements, 8);
    const facesAnotherWay = hasTurnedX && hasTurnedZ; // interpolated, a racer's crown would leave his head
    const isSpinning = hasTurnedX || hasTurnedZ; // about its own axis, like a bullet or the drum of a paint roller
    if (this.teleports.isTeleport(motion) || isNew || facesAnotherWay) this.previous.copy(pose);
    else if (isSpinning) this.previous.copy(pose).setPosition(lastPosition);
  }
}

const lastPosition = new Vector3();
const motion = new Vector3();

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
