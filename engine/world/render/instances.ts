import { type BufferGeometry, DynamicDrawUsage, InstancedBufferAttribute, InstancedBufferGeometry } from 'three';
import type { Model } from '../nodes/model';

/**
 * The points of a shape, and sixteen numbers for each model that is drawn with them: the four columns of its matrix, whose
 * last numbers hold red, green, blue, and opacity with gloss and whether shadows fall on it.
 * Only what has changed is sent to the graphics card.
 */
export class Instances extends InstancedBufferGeometry {
  private readonly numbers: Float32Array;
  private readonly models: InstancedBufferAttribute;

  constructor(
    private readonly shared: BufferGeometry,
    readonly room: number,
  ) {
    super();
    this.setIndex(shared.index);
    for (const [name, points] of Object.entries(shared.attributes)) this.setAttribute(name, points);
    this.numbers = new Float32Array(room * 16);
    this.models = new InstancedBufferAttribute(this.numbers, 16).setUsage(DynamicDrawUsage);
    this.setAttribute('model', this.models);
  }

  place(at: number, matrix: number[]): void {
    const { numbers } = this;
    for (let from = 0, to = at * 16; from < 16; from += 4, to += 4) {
      numbers[to] = matrix[from];
      numbers[to + 1] = matrix[from + 1];
      numbers[to + 2] = matrix[from + 2];
    }
    this.models.needsUpdate = true;
  }

  /** A skinned model has no matrix: its bones lead into the world by themselves. */
  carry(at: number, firstBone: number): void {
    if (this.numbers[at * 16] === firstBone) return;
    this.numbers[at * 16] = firstBone;
    this.models.needsUpdate = true;
  }

  tint(at: number, { material, receivesShadow }: Model): void {
    const { linearColor: light, opacity, gloss } = material;
    const { numbers } = this;
    tint[0] = light.r;
    tint[1] = light.g;
    tint[2] = light.b;
    tint[3] = opacity + 2 * Math.round(gloss * 100) + (receivesShadow ? 0 : 256); // the program takes them apart again
    for (let i = 0, to = at * 16 + 3; i < 4; i += 1, to += 4) {
      if (numbers[to] === tint[i]) continue;
      numbers[to] = tint[i];
      this.models.needsUpdate = true;
    }
  }

  /** Frees what is its own; the points serve others. */
  override dispose(): void {
    this.setIndex(null);
    for (const name of Object.keys(this.shared.attributes)) this.deleteAttribute(name);
    super.dispose();
  }
}

const tint = new Float32Array(4);
