import { type BufferAttribute, BufferGeometry, DynamicDrawUsage, InstancedBufferAttribute } from 'three';
import type { Material } from '../material';

/** The points of a shape together with colour, opacity and gloss for each model that is drawn with them. */
export class Tinted extends BufferGeometry {
  readonly tints: InstancedBufferAttribute;

  constructor(
    private readonly shared: BufferGeometry,
    room: number,
  ) {
    super();
    this.setIndex(shared.index);
    for (const [name, points] of Object.entries(shared.attributes)) this.setAttribute(name, points);
    this.boundingSphere = shared.boundingSphere;
    this.tints = new InstancedBufferAttribute(new Float32Array(room * 4), 4);
    this.tints.setUsage(DynamicDrawUsage);
    this.setAttribute('tint', this.tints);
  }

  tint(at: number, { light, opacity, gloss }: Material): void {
    const { array } = this.tints;
    array[at * 4] = light.r;
    array[at * 4 + 1] = light.g;
    array[at * 4 + 2] = light.b;
    array[at * 4 + 3] = opacity + 2 * Math.round(gloss * 100); // the shader takes them apart again
  }

  /** Frees what is its own; the points serve others. */
  override dispose(): void {
    this.setIndex(null);
    for (const name of Object.keys(this.shared.attributes)) this.deleteAttribute(name);
    super.dispose();
  }
}

/** Sends the first `count` entries to the graphics processor. */
export function upload(attribute: BufferAttribute, count: number): void {
  const range = ranges.get(attribute) ?? { start: 0, count: 0 };
  ranges.set(attribute, range);
  range.count = count * attribute.itemSize;
  if (!attribute.updateRanges.length) attribute.updateRanges.push(range);
  attribute.needsUpdate = true;
}

/** three.js forgets them after each use; keeping them saves a new one in every frame. */
const ranges = new WeakMap<BufferAttribute, { start: number; count: number }>();
