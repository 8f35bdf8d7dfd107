/*
 * Turns the bytes of a binary glTF file into engine nodes, materials and clips. `readGlb` splits
 * the file into its JSON and binary parts, warns of ignored features and decodes the images; a
 * `Reader` then creates the objects and links them into one tree. glTF refers to things by index,
 * so the arrays of images, materials, skins and nodes keep the order of the file.
 */
import { Matrix4, type Texture } from 'three';
import { type Clip, clipOf, type Track } from '../animation/clip';
import { Node3D } from '../node3d';
import { Camera } from '../nodes/camera';
import { Model } from '../nodes/model';
import { GlbData, type GltfBuffers } from './glbData';
import { Material, type MaterialData } from './material';
import { type Bone, sharedMesh } from './mesh3d';
import { textureOf } from './textures';

/** The content of a binary glTF file. */
export interface Glb {
  root: Node3D;
  clips: Clip[];
  materials: Material[];
  /** The nodes' `extras`, which may say what a prefab file says. */
  extras: Map<Node3D, object>;
}

/**
 * Reads the subset of binary glTF that our art tools write: named nodes, meshes with vertex colours, skins, cameras,
 * linear clips, base colour and emissive. It warns of anything else that a file uses.
 *
 * The loader of three.js would build its own objects, PBR materials and animation tracks, which the engine doesn't use
 * and would have to convert, and it would add its size to every game's start. This one creates our nodes directly, with
 * vertex data as views into the file.
 */
export async function readGlb(bytes: ArrayBuffer, path: string): Promise<Glb> {
  const view = new DataView(bytes);
  // Read as little-endian, these four bytes spell `glTF`.
  if (view.getUint32(0, true) !== 0x46546c67) throw new Error('This is not a binary glTF file.');
  const length = view.getUint32(12, true);
  // The file header takes 12 bytes, then come the JSON chunk's length and type with 4 each, so its
  // text starts at byte 20.
  const gltf: Gltf = JSON.parse(new TextDecoder().decode(new Uint8Array(bytes, 20, length)));
  const ignored = ignoredFeatures(gltf);
  if (ignored.length) console.warn(`${path} uses what the engine ignores: ${ignored.join(', ')}.`);
  await GlbData.ready;
  // The binary chunk has a head of 8 bytes too: after 1000 bytes of JSON its data starts at 20 +
  // 1000 + 8 = 1028.
  const data = new GlbData(gltf, bytes, 28 + length);
  const images = (gltf.images ?? []).map(async ({ bufferView, mimeType }) => {
    const picture = new Blob([data.bytesOf(bufferView)], { type: mimeType });
    // Keeps the colours as stored instead of multiplying them by alpha while decoding.
    return textureOf(await createImageBitmap(picture, { premultiplyAlpha: 'none' }));
  });
  return new Reader(gltf, data, await Promise.all(images)).read();
}

/** The features of a file that we ignore, and that would change its look in another viewer. */
function ignoredFeatures({ nodes, meshes = [], materials = [], animations = [], ...gltf }: Gltf): string[] {
  const primitives = meshes.flatMap((mesh) => mesh.primitives);
  const samplers = animations.flatMap((animation) => animation.samplers);
  // An entry is a text, or `false` or `undefined` when the feature is absent. The filter keeps the
  // texts and the set drops repeats, so three `STEP` samplers are named once.
  const features = [
    nodes.some(({ matrix }) => matrix) && 'node matrices',
    primitives.some(({ targets }) => targets) && 'morph targets',
    primitives.some(({ mode = TRIANGLES }) => mode !== TRIANGLES) && 'primitives other than triangles',
    gltf.accessors?.some(({ sparse }) => sparse) && 'sparse accessors',
    materials.some(({ alphaMode }) => alphaMode === 'MASK') && 'alpha masks',
    ...samplers.map(({ interpolation = 'LINEAR' }) => interpolation !== 'LINEAR' && `${interpolation} interpolation`),
    ...materials.flatMap((material) => Object.keys(material).filter((key) => key.endsWith('Texture'))),
    ...(gltf.extensionsUsed ?? []).filter((name) => !EXTENSIONS.includes(name)),
  ];
  return [...new Set(features.filter((feature) => typeof feature === 'string'))];
}

const TRIANGLES = 4;
const EXTENSIONS = ['KHR_materials_unlit', 'KHR_mesh_quantization', 'EXT_meshopt_compression'];

class Reader {
  private readonly materials: Material[];
  private readonly skins: Bone[][];
  private readonly nodes: Node3D[];
  private readonly nodeExtras = new Map<Node3D, object>();

  constructor(
    private readonly gltf: Gltf,
    private readonly data: GlbData,
    images: Texture[],
  ) {
    // The order matters: creating a node looks up finished materials and skins by index.
    this.materials = (gltf.materials ?? []).map((material) => materialOf(material, gltf, images));
    this.skins = (gltf.skins ?? []).map((skin) => this.skin(skin));
    this.nodes = gltf.nodes.map((node) => this.node(node));
  }

  read(): Glb {
    const { gltf, nodes, materials, nodeExtras } = this;
    // Linked only once all nodes exist, since a child may come later in the file than its parent.
    for (const [i, { children = [] }] of gltf.nodes.entries()) for (const child of children) nodes[i].add(nodes[child]);
    const roots = gltf.scenes[gltf.scene ?? 0].nodes.map((index) => nodes[index]);
    // A single root is used as it is; several get a common parent. Clips are converted after this,
    // because tracks of the root are stored under an empty name.
    const root = roots.length === 1 ? roots[0] : new Node3D();
    for (const node of roots) if (node !== root) root.add(node);
    return {
      root,
      materials,
      extras: nodeExtras,
      clips: (gltf.animations ?? []).map((clip, i) => this.clip(clip, i, root)),
    };
  }

  private node({ name = '', mesh, skin, camera, translation, rotation, scale, extras }: GltfNode): Node3D {
    // A camera takes precedence: the mesh of a node that has both is not created.
    const node = camera === undefined ? this.model(mesh, skin) : this.camera(camera);
    node.name = name;
    if (translation) node.position.set(...translation);
    if (rotation) node.transform.setQuaternion(rotation);
    if (scale) node.scale.set(...scale);
    if (extras) this.nodeExtras.set(node, extras);
    return node;
  }

  /** Creates a model, or a plain node without a mesh. The primitives of a mesh after the first become its children. */
  private model(mesh?: number, skin?: number): Node3D {
    // Compared with `undefined`, as 0 is a valid index.
    if (mesh === undefined) return new Node3D();
    const bones = skin === undefined ? NO_BONES : this.skins[skin];
    // The first model stands for the glTF node and gets its name and transform; the others hang
    // below it and so move along.
    const [first, ...others] = this.gltf.meshes[mesh].primitives.map(({ attributes, indices, material }) => {
      const model = new Model();
      // Models of one skin get the very same `bones` array. `Skeleton.find` compares it by
      // identity, so a copy would keep them from sharing a skeleton.
      model.mesh = sharedMesh(this.data.geometry(attributes, indices), bones);
      if (material !== undefined) model.material = this.materials[material];
      return model;
    });
    for (const other of others) first.add(other);
    return first;
  }

  /**
   * Joints are kept by name, which is how a skeleton finds them later. Each matrix takes 16
   * floats: joint 2 reads those from 32 to 47.
   */
  private skin({ joints, inverseBindMatrices }: GltfSkin): Bone[] {
    const inverses = this.data.floats(inverseBindMatrices);
    return joints.map((joint, i) => ({
      name: this.gltf.nodes[joint].name ?? '',
      inverseBind: new Matrix4().fromArray(inverses, i * 16),
    }));
  }

  private camera(index: number): Camera {
    const { yfov, znear, zfar } = this.gltf.cameras[index].perspective;
    // glTF gives the angle in radians: π / 4 becomes 45 degrees. `zfar` may be absent, which in
    // glTF means an infinite view; here it becomes 1000.
    return new Camera().set({ fov: (yfov * 180) / Math.PI, near: znear, far: zfar ?? 1000 });
  }

  /** Converts a clip. Unless the file says otherwise, only its first clip loops: that is the idle motion. */
  private clip({ name = '', channels, samplers, extras }: GltfAnimation, index: number, root: Node3D): Clip {
    // Drops channels with other paths, such as `weights` of morph targets, before their samplers
    // are read.
    const supported = channels.filter(({ target }) => target.path in TRACK_PROPERTIES);
    const tracks = supported.map(({ sampler, target }): Track => {
      const node = this.nodes[target.node];
      // The position is still the one from the file, as no clip has played yet. A node at (0, 3,
      // 4) gets a rest length of 5, by which the animator scales the track for other proportions.
      const { x, y, z } = node.position;
      const { input, output } = samplers[sampler];
      return {
        node: node === root ? '' : node.name,
        property: TRACK_PROPERTIES[target.path],
        times: this.data.floats(input),
        values: this.data.floats(output),
        restLength: Math.hypot(x, y, z),
      };
    });
    // Later spreads win: the clip's own `loop`, then the root's, then the default. With `loop:
    // true` on the root, all clips loop except those that say `false` themselves.
    const { loop = index === 0 } = { ...this.nodeExtras.get(root), ...extras } as { loop?: boolean };
    return clipOf(name, loop, tracks);
  }
}

function materialOf(data: GltfMaterial, { textures = [] }: Gltf, images: Texture[]): Material {
  const { name = '', pbrMetallicRoughness: pbr = {}, alphaMode, doubleSided, extensions, extras } = data;
  // A missing factor counts as 1: white, opaque and fully rough, which gives a gloss of 0.
  const { baseColorFactor: [red, green, blue, opacity] = [1, 1, 1, 1], roughnessFactor = 1, baseColorTexture } = pbr;
  const picture = baseColorTexture ? images[textures[baseColorTexture.index].source] : null;
  const unlit = extensions !== undefined && 'KHR_materials_unlit' in extensions;
  const transparent = alphaMode === 'BLEND';
  // `extras` come last and override what is derived here: a roughness of 0.75 gives a gloss of
  // 0.25, unless `extras` name another `gloss`.
  const material = new Material(
    { unlit, transparent, doubleSided, gloss: 1 - roughnessFactor, opacity, ...extras },
    picture,
  );
  material.name = name;
  // glTF factors are linear already, so they go into the linear colours without conversion.
  material.linearColor.setRGB(red, green, blue);
  if (data.emissiveFactor) material.linearEmissive.fromArray(data.emissiveFactor);
  return material;
}

const NO_BONES: Bone[] = [];
/**
 * Also decides which channels `clip` accepts: a path without an entry here is skipped.
 */
const TRACK_PROPERTIES = { translation: 'position', rotation: 'angles', scale: 'scale' } as const;

/** The parts of glTF that we read. */
interface Gltf extends GltfBuffers {
  extensionsUsed?: string[];
  scene?: number;
  scenes: { nodes: number[] }[];
  nodes: GltfNode[];
  meshes: { primitives: GltfPrimitive[] }[];
  skins?: GltfSkin[];
  cameras: { perspective: { yfov: number; znear: number; zfar?: number } }[];
  materials?: GltfMaterial[];
  textures?: { source: number }[];
  images?: { bufferView: number; mimeType: string }[];
  animations?: GltfAnimation[];
}

interface GltfNode {
  name?: string;
  children?: number[];
  mesh?: number;
  skin?: number;
  camera?: number;
  /**
   * Read only for the warning; a node is placed by the three fields below.
   */
  matrix?: number[];
  translation?: [number, number, number];
  rotation?: [number, number, number, number];
  scale?: [number, number, number];
  extras?: object;
}

interface GltfPrimitive {
  attributes: Record<string, number>;
  indices?: number;
  material?: number;
  mode?: number;
  targets?: unknown;
}

interface GltfSkin {
  joints: number[];
  inverseBindMatrices: number;
}

interface GltfMaterial {
  name?: string;
  pbrMetallicRoughness?: {
    baseColorFactor?: [number, number, number, number];
    roughnessFactor?: number;
    baseColorTexture?: { index: number };
  };
  emissiveFactor?: [number, number, number];
  alphaMode?: string;
  doubleSided?: boolean;
  extensions?: object;
  extras?: MaterialData;
}

interface GltfAnimation {
  name?: string;
  channels: { sampler: number; target: { node: number; path: keyof typeof TRACK_PROPERTIES } }[];
  /**
   * Indices of accessors: `input` holds the key times, `output` the values.
   */
  samplers: { input: number; output: number; interpolation?: string }[];
  extras?: { loop?: boolean };
}
