import { BufferGeometry, DynamicDrawUsage, InstancedBufferAttribute } from 'three';
import type { Material } from '../material';

/** The points of a shape together with colour, opacity and gloss for each model that is drawn with them. */
export class Tinted extends BufferGeometry {
  readonly tints: InstancedBufferAttribute;
  /** Where the bones of each model begin. */
  readonly firstBones?: InstancedBufferAttribute;

  constructor(
    private readonly shared: BufferGeometry,
    room: number,
    skinned: boolean,
  ) {
    super();
    this.setIndex(shared.index);
    for (const [name, points] of Object.entries(shared.attributes)) this.setAttribute(name, points);
    this.boundingSphere = shared.boundingSphere;
    this.tints = this.open('tint', 4, room);
    if (skinned) this.firstBones = this.open('firstBone', 1, room);
  }

  tint(at: number, { light, opacity, gloss }: Material): void {
    const { array } = this.tints;
    array[at * 4] = light.r;
    array[at * 4 + 1] = light.g;
    array[at * 4 + 2] = light.b;
    array[at * 4 + 3] = opacity + 2 * Math.round(gloss * 100); // the shader takes them apart again
  }

  private open(name: string, size: number, room: number): InstancedBufferAttribute {
    const attribute = new InstancedBufferAttribute(new Float32Array(room * size), size);
    attribute.setUsage(DynamicDrawUsage);
    this.setAttribute(name, attribute);
    return attribute;
  }

  /** Frees what is its own; the points serve others. */
  override dispose(): void {
    this.setIndex(null);
    for (const name of Object.keys(this.shared.attributes)) this.deleteAttribute(name);
    super.dispose();
  }
}
