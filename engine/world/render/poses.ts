import { Matrix4, Vector3 } from 'three';
import { Stride } from '../teleport';

/** The last two poses of a thing, for screens that draw more often than the game steps. */
export class Poses {
  private readonly before = new Matrix4();
  private readonly now = new Matrix4();
  private readonly drawn = new Matrix4();
  private step = -1;
  private readonly stride = new Stride();

  /** The pose that lies a part of the way from the step before to this one. */
  between(pose: Matrix4, { step, between }: { step: number; between: number }): Matrix4 {
    if (step !== this.step) this.take(pose, step);
    const from = this.before.elements;
    const to = this.now.elements;
    for (let i = 0; i < 16; i += 1) this.drawn.elements[i] = from[i] + (to[i] - from[i]) * between;
    return this.drawn;
  }

  private take(pose: Matrix4, step: number): void {
    const isNew = this.step !== step - 1;
    this.step = step;
    this.before.copy(this.now);
    this.now.copy(pose);
    if (this.jumped() || isNew) this.before.copy(pose);
  }

  /** Who is put elsewhere or turned about at a stroke is not seen in between. */
  private jumped(): boolean {
    const from = this.before.elements;
    const to = this.now.elements;
    way.x = to[12] - from[12];
    way.y = to[13] - from[13];
    way.z = to[14] - from[14];
    return this.stride.isJump(way) || turnedFar(from, to, 0) || turnedFar(from, to, 8);
  }
}

const way = new Vector3();

/** Whether an axis has turned by more than 60 degrees. */
function turnedFar(from: number[], to: number[], axis: number): boolean {
  let alike = 0;
  let size = 0;
  for (let i = axis; i < axis + 3; i += 1) {
    alike += from[i] * to[i];
    size += to[i] * to[i];
  }
  return alike < size / 2;
}
