import { BufferAttribute, BufferGeometry, type Matrix4, Sphere } from 'three';

/** The geometry of a model. Models that share a mesh are drawn as instances. */
export class Mesh3D {
  readonly boundingSphere: Sphere;

  constructor(
    readonly geometry = new BufferGeometry().setAttribute('position', new BufferAttribute(new Float32Array(), 3)),
    /** The bones of a skinned mesh; none for a rigid one. */
    readonly bones: Bone[] = [],
  ) {
    addWhiteColors(geometry);
    if (!geometry.boundingSphere) geometry.computeBoundingSphere();
    this.boundingSphere = geometry.boundingSphere ?? new Sphere();
  }
}

export interface Bone {
  name: string;
  /** The matrix from model space to bone space, in the bind pose. */
  inverseBind: Matrix4;
}

/** Gives a mesh white vertex colours if it has none, which saves a shader variant. */
function addWhiteColors(geometry: BufferGeometry): void {
  if (geometry.getAttribute('color')) return;
  const white = new Uint8Array(geometry.getAttribute('position').count * 4).fill(255);
  geometry.setAttribute('color', new BufferAttribute(white, 4, true));
}

/**
 * The mesh of a geometry. Identical geometry gives the same mesh, whichever file it comes from, so that its models share a
 * draw call.
 */
export function sharedMesh(geometry: BufferGeometry, bones: Bone[]): Mesh3D {
  const key = [...Object.entries(geometry.attributes), ['index', geometry.index] as const]
    .map(([name, attribute]) => name + (attribute ? hash(attribute.array) : ''))
    .concat(bones.map(({ name }) => name))
    .join();
  const cached = meshCache.get(key)?.deref();
  if (cached) return cached;
  const mesh = new Mesh3D(geometry, bones);
  meshCache.set(key, new WeakRef(mesh));
  collected.register(mesh, key);
  return mesh;
}

/**
 * Meshes by the content of their geometry. The references are weak, so that a mesh goes with the last prefab and model that
 * use it.
 */
const meshCache = new Map<string, WeakRef<Mesh3D>>();
const collected = new FinalizationRegistry<string>((key) => {
  if (!meshCache.get(key)?.deref()) meshCache.delete(key);
});

/** A 64-bit hash. */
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
