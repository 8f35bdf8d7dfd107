import { MeshoptDecoder } from 'meshoptimizer/decoder';
import { Box3, BufferAttribute, BufferGeometry, Sphere, Vector3 } from 'three';

/** Reads the accessors and buffer views of a binary glTF file, which may be compressed. Await `GlbData.ready` first. */
export class GlbData {
  static readonly ready = MeshoptDecoder.ready;

  private readonly decoded = new Map<number, Uint8Array<ArrayBuffer>>();

  constructor(
    private readonly gltf: GltfBuffers,
    private readonly bytes: ArrayBuffer,
    private readonly binaryOffset: number,
  ) {}

  bytesOf(bufferView: number): Uint8Array<ArrayBuffer> {
    const { extensions, ...view } = this.gltf.bufferViews[bufferView];
    if (!extensions) return this.bytesAt(view);
    const bytes = this.decoded.get(bufferView) ?? this.decode(extensions.EXT_meshopt_compression);
    this.decoded.set(bufferView, bytes);
    return bytes;
  }

  private bytesAt({ byteOffset = 0, byteLength }: BytesInFile): Uint8Array<ArrayBuffer> {
    return new Uint8Array(this.bytes, this.binaryOffset + byteOffset, byteLength);
  }

  private decode({ count, byteStride, mode, filter, ...packed }: CompressedView): Uint8Array<ArrayBuffer> {
    const bytes = new Uint8Array(count * byteStride);
    MeshoptDecoder.decodeGltfBuffer(bytes, count, byteStride, this.bytesAt(packed), mode, filter);
    return bytes;
  }

  /** An accessor as floats; normalized integers are converted. */
  floats(accessor: number): Float32Array {
    const { normalized, componentType } = this.gltf.accessors[accessor];
    const divisor = normalized ? NORMALIZED_MAX[componentType] : 1;
    const floats = new Float32Array(this.elements(accessor));
    if (divisor !== 1) for (let i = 0; i < floats.length; i += 1) floats[i] /= divisor;
    return floats;
  }

  geometry(attributes: Record<string, number>, indices?: number): BufferGeometry {
    const geometry = new BufferGeometry();
    for (const [name, accessor] of Object.entries(attributes)) {
      if (!(name in ATTRIBUTE_NAMES)) continue;
      const { normalized, componentType, type } = this.gltf.accessors[accessor];
      const { BYTES_PER_ELEMENT: bytes } = ARRAY_TYPES[componentType];
      const size = name === 'COLOR_0' ? 4 : (Math.ceil((COMPONENT_COUNTS[type] * bytes) / 4) * 4) / bytes;
      geometry.setAttribute(
        ATTRIBUTE_NAMES[name],
        new BufferAttribute(this.elements(accessor, size), size, normalized),
      );
    }
    if (indices !== undefined) geometry.setIndex(new BufferAttribute(this.elements(indices), 1));
    geometry.boundingSphere = this.boundingSphere(attributes.POSITION);
    return geometry;
  }

  /** The sphere around the box of the accessor's `min` and `max`. */
  private boundingSphere(accessor: number): Sphere {
    const { min, max, normalized, componentType } = this.gltf.accessors[accessor];
    const divisor = normalized ? NORMALIZED_MAX[componentType] : 1;
    const [low, high] = [min, max].map((corner) => new Vector3().fromArray(corner).divideScalar(divisor));
    return new Box3(low, high).getBoundingSphere(new Sphere());
  }

  /** An accessor in its own type, tightly packed. Elements can be padded to `paddedSize` with ones. */
  private elements(accessor: number, paddedSize?: number): TypedArray {
    const { bufferView, byteOffset = 0, componentType, count, type } = this.gltf.accessors[accessor];
    const { byteStride } = this.gltf.bufferViews[bufferView];
    const bytes = this.bytesOf(bufferView);
    const ArrayType = ARRAY_TYPES[componentType];
    const size = COMPONENT_COUNTS[type];
    const stride = byteStride ? byteStride / ArrayType.BYTES_PER_ELEMENT : size;
    const stored = new ArrayType(bytes.buffer, bytes.byteOffset + byteOffset, (count - 1) * stride + size);
    const width = paddedSize ?? size;
    if (stride === width && size === width) return stored;
    const elements = new ArrayType(count * width);
    deinterleave(
      new Uint32Array(bytes.buffer, stored.byteOffset, (bytes.buffer.byteLength - stored.byteOffset) >> 2),
      (stride * ArrayType.BYTES_PER_ELEMENT) / 4,
      new Uint32Array(elements.buffer),
      count,
    );
    for (let at = size; width > size && at < elements.length; at += width) elements[at] = NORMALIZED_MAX[componentType];
    return elements;
  }
}

/** Copies one attribute out of interleaved vertices, `stride` words apart. glTF aligns attributes to 32-bit words. */
function deinterleave(from: Uint32Array, stride: number, to: Uint32Array, count: number): void {
  const width = to.length / count;
  for (let column = 0; column < width; column += 1) {
    for (let at = column, next = column; at < to.length; at += width, next += stride) to[at] = from[next];
  }
}

export interface GltfBuffers {
  accessors: {
    bufferView: number;
    byteOffset?: number;
    componentType: number;
    normalized?: boolean;
    sparse?: unknown;
    count: number;
    type: string;
    /** The corners of the bounding box; only positions have them. */
    min: number[];
    max: number[];
  }[];
  bufferViews: (BytesInFile & { byteStride?: number; extensions?: { EXT_meshopt_compression: CompressedView } })[];
}

interface BytesInFile {
  byteOffset?: number;
  byteLength: number;
}

interface CompressedView extends BytesInFile {
  count: number;
  byteStride: number;
  mode: string;
  filter?: string;
}

type TypedArray = Int8Array | Uint8Array | Int16Array | Uint16Array | Uint32Array | Float32Array;

/** The typed array of each `componentType` of glTF. */
const ARRAY_TYPES: Record<number, new (...from: unknown[]) => TypedArray> &
  Record<number, { BYTES_PER_ELEMENT: number }> = {
  5120: Int8Array,
  5121: Uint8Array,
  5122: Int16Array,
  5123: Uint16Array,
  5125: Uint32Array,
  5126: Float32Array,
} as never;

/** The integer that stands for 1. */
const NORMALIZED_MAX: Record<number, number> = { 5120: 127, 5121: 255, 5122: 32767, 5123: 65535, 5125: 1, 5126: 1 };

const COMPONENT_COUNTS: Record<string, number> = { SCALAR: 1, VEC2: 2, VEC3: 3, VEC4: 4, MAT4: 16 };

const ATTRIBUTE_NAMES: Record<string, string> = {
  POSITION: 'position',
  NORMAL: 'normal',
  COLOR_0: 'color',
  TEXCOORD_0: 'uv',
  JOINTS_0: 'skinIndex',
  WEIGHTS_0: 'skinWeight',
};
