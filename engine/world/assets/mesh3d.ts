import { BufferAttribute, BufferGeometry, type Matrix4, Sphere } from 'three';

/** What a model looks like, without its surface. All models of one shape are drawn together. */
export class Mesh3D {
  /** The whole shape lies in this ball. */
  readonly boundingSphere: Sphere;

  constructor(
    readonly geometry = new BufferGeometry().setAttribute('position', new BufferAttribute(new Float32Array(), 3)),
    /** What carries the points of a skinned shape; none for a stiff one. */
    readonly bones: Bone[] = [],
  ) {
    addWhiteColors(geometry);
    if (!geometry.boundingSphere) geometry.computeBoundingSphere();
    this.boundingSphere = geometry.boundingSphere ?? new Sphere();
  }
}

export interface Bone {
  name: string;
  /** From the resting model to the resting bone. */
  inverseBind: Matrix4;
}

/** Every shape has colours at its points, so that one program draws them all. */
function addWhiteColors(geometry: BufferGeometry): void {
  if (geometry.getAttribute('color')) return;
  const white = new Uint8Array(geometry.getAttribute('position').count * 4).fill(255);
  geometry.setAttribute('color', new BufferAttribute(white, 4, true));
}

/** Shapes with the very same points are one shape, whichever files they come from, so that all are drawn together. */
export function sharedMesh(geometry: BufferGeometry, bones: Bone[]): Mesh3D {
  const key = [...Object.entries(geometry.attributes), ['index', geometry.index] as const]
    .map(([name, attribute]) => name + (attribute ? hash(attribute.array) : ''))
    .concat(bones.map(({ name }) => name))
    .join();
  const mesh = meshCache.get(key) ?? new Mesh3D(geometry, bones);
  meshCache.set(key, mesh);
  return mesh;
}

const meshCache = new Map<string, Mesh3D>();

/** Two numbers that hardly any other list shares. */
function hash({ buffer, byteOffset, byteLength }: ArrayBufferView): string {
  const words =
    byteOffset % 4
      ? new Uint8Array(buffer, byteOffset, byteLength)
      : new Uint32Array(buffer, byteOffset, byteLength >> 2);
  let [a, b] = [byteLength, 0x9e3779b9];
  for (let i = 0; i < words.length; i += 1) {
    const word = words[i];
    a = Math.imul(a ^ word, 0x85ebca6b);
    b = Math.imul(b ^ word, 0xc2b2ae35) ^ (a >>> 15);
  }
  return `${a}:${b}`;
}
