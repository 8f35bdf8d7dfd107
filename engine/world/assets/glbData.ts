import { Box3, BufferAttribute, BufferGeometry, Sphere, Vector3 } from 'three';

/** The numbers in a binary glTF file. */
export class GlbData {
  constructor(
    private readonly gltf: GltfNumbers,
    private readonly bytes: ArrayBuffer,
    private readonly start: number,
  ) {}

  /** A part of the file as it is. */
  part(bufferView: number): Uint8Array<ArrayBuffer> {
    const { byteOffset = 0, byteLength } = this.gltf.bufferViews[bufferView];
    return new Uint8Array(this.bytes, this.start + byteOffset, byteLength);
  }

  /** Plain numbers; whole ones that stand for parts of 1 become such. */
  floats(accessor: number): Float32Array {
    const { normalized, componentType } = this.gltf.accessors[accessor];
    const whole = normalized ? WHOLE[componentType] : 1;
    const floats = new Float32Array(this.rows(accessor));
    if (whole !== 1) for (let i = 0; i < floats.length; i += 1) floats[i] /= whole;
    return floats;
  }

  geometry(attributes: Record<string, number>, indices?: number): BufferGeometry {
    const geometry = new BufferGeometry();
    for (const [name, accessor] of Object.entries(attributes)) {
      const { normalized, componentType, type } = this.gltf.accessors[accessor];
      const { BYTES_PER_ELEMENT: bytes } = KINDS[componentType];
      const size = name === 'COLOR_0' ? 4 : (Math.ceil((SIZES[type] * bytes) / 4) * 4) / bytes;
      geometry.setAttribute(NAMES[name], new BufferAttribute(this.rows(accessor, size), size, normalized));
    }
    if (indices !== undefined) geometry.setIndex(new BufferAttribute(this.rows(indices), 1));
    geometry.boundingSphere = this.ballAround(attributes.POSITION);
    return geometry;
  }

  /** From the corners that the file names. */
  private ballAround(accessor: number): Sphere {
    const { min, max, normalized, componentType } = this.gltf.accessors[accessor];
    const whole = normalized ? WHOLE[componentType] : 1;
    const [low, high] = [min, max].map((corner) => new Vector3().fromArray(corner).divideScalar(whole));
    return new Box3(low, high).getBoundingSphere(new Sphere());
  }

  /** Numbers as they are stored. Rows may be wider than stored, filled up with ones. */
  private rows(accessor: number, wide?: number): Numbers {
    const { bufferView, byteOffset = 0, componentType, count, type } = this.gltf.accessors[accessor];
    const view = this.gltf.bufferViews[bufferView];
    const Kind = KINDS[componentType];
    const size = SIZES[type];
    const step = view.byteStride ? view.byteStride / Kind.BYTES_PER_ELEMENT : size;
    const stored = new Kind(this.bytes, this.start + (view.byteOffset ?? 0) + byteOffset, (count - 1) * step + size);
    const width = wide ?? size;
    if (step === width && size === width) return stored;
    const rows = new Kind(count * width);
    gather(
      new Uint32Array(this.bytes, stored.byteOffset, (this.bytes.byteLength - stored.byteOffset) >> 2),
      (step * Kind.BYTES_PER_ELEMENT) / 4,
      new Uint32Array(rows.buffer),
      count,
    );
    for (let at = size; width > size && at < rows.length; at += width) rows[at] = WHOLE[componentType];
    return rows;
  }
}

/** Copies the first words of rows that lie `step` words apart; glTF lets the rows of points begin at whole words. */
function gather(from: Uint32Array, step: number, to: Uint32Array, count: number): void {
  const width = to.length / count;
  for (let column = 0; column < width; column += 1) {
    for (let at = column, next = column; at < to.length; at += width, next += step) to[at] = from[next];
  }
}

export interface GltfNumbers {
  accessors: {
    bufferView: number;
    byteOffset?: number;
    componentType: number;
    normalized?: boolean;
    count: number;
    type: string;
    /** Places have them. */
    min: number[];
    max: number[];
  }[];
  bufferViews: { byteOffset?: number; byteLength: number; byteStride?: number }[];
}

type Numbers = Int8Array | Uint8Array | Int16Array | Uint16Array | Uint32Array | Float32Array;

/** By the numbers that glTF has for them. */
const KINDS: Record<number, new (...from: unknown[]) => Numbers> & Record<number, { BYTES_PER_ELEMENT: number }> = {
  5120: Int8Array,
  5121: Uint8Array,
  5122: Int16Array,
  5123: Uint16Array,
  5125: Uint32Array,
  5126: Float32Array,
} as never;

/** What stands for 1 in whole numbers. */
const WHOLE: Record<number, number> = { 5120: 127, 5121: 255, 5122: 32767, 5123: 65535, 5125: 1, 5126: 1 };

const SIZES: Record<string, number> = { SCALAR: 1, VEC2: 2, VEC3: 3, VEC4: 4, MAT4: 16 };

const NAMES: Record<string, string> = {
  POSITION: 'position',
  NORMAL: 'normal',
  COLOR_0: 'color',
  TEXCOORD_0: 'uv',
  JOINTS_0: 'skinIndex',
  WEIGHTS_0: 'skinWeight',
};
