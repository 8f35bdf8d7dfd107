import type { Texture as Picture } from 'pixi.js';
import { files, jsonOf } from '../../files/files';
import { classes } from '../../tree/classes';
import { Animator, type State } from '../animation/animator';
import type { Clip } from '../animation/clip';
import { Node3D } from '../node3d';
import { BlobShadow } from '../nodes/blobShadow';
import { Camera } from '../nodes/camera';
import { Environment } from '../nodes/environment';
import { Highlight, type HighlightData } from '../nodes/highlight';
import { Model } from '../nodes/model';
import { type ParticleData, Particles } from '../nodes/particles';
import { Sun } from '../nodes/sun';
import { Trail, type TrailData } from '../nodes/trail';
import type { ColliderShape } from '../physics/body';
import { Collider } from '../physics/collider';
import { type Ambient, type Fog, Scene3D, type SkyColors } from '../scene3d';
import { readGlb } from './glb';
import { type Color, Material, type MaterialData } from './material';
import { textureFrom } from './textures';

/**
 * A template of 3D nodes: a model (".glb"), or a ".prefab" file (see `prefab.schema.json`) that combines models and
 * adds colliders, animators and scripts. The `extras` of a model's nodes take the same keys.
 */
export class Prefab {
  constructor(
    /** What is copied; never put on the stage itself. */
    readonly template: Node3D,
    /** The clips in the file. */
    readonly clips: Clip[] = [],
  ) {}

  /** A new copy. None of its hooks runs before it is added to the stage. */
  create(): Node3D {
    return this.template.clone();
  }

  /** A new 3D scene with copies of the prefab's children. */
  createScene(): Scene3D {
    const { name, children } = this.template.clone();
    const scene = new Scene3D().set({ name });
    this.template.getScript(Environment)?.applyTo(scene);
    for (const child of [...children]) scene.add(child);
    return scene;
  }
}

/** A node in a prefab file. Paths are relative to the file, or to the game's folder when they begin with "/". */
export interface NodeData {
  name?: string;
  active?: boolean;
  position?: Triple;
  /** Degrees. */
  angles?: Triple;
  scale?: Triple | number;
  /** The node is a copy of this model or prefab; a path without an extension is a model. */
  prefab?: string;
  /** For the models of the node and its descendants: a ".material" file, or its content. */
  material?: string | MaterialData;
  /** False: its models cast no shadow. */
  shadow?: boolean;
  /** For the model and those below it: beyond this distance from the camera they aren't drawn. */
  drawDistance?: number;
  /** False: the model is not drawn; its collider and its children stay. */
  visible?: boolean;
  collider?: ColliderShape | ColliderShape[];
  /** An outline and a rim light for the models below the node. */
  highlight?: HighlightData;
  animator?: AnimatorData;
  /** Registered script names, alone or with the values of their fields. */
  script?: ScriptData | ScriptData[];
  camera?: { fov?: number; near?: number; far?: number; shift?: number };
  sun?: { color?: Color; intensity?: number; shadows?: number };
  particles?: ParticleData;
  trail?: TrailData;
  /** A round shadow for phones that can't have soft ones. */
  blob?: { radius?: number; ground?: number };
  children?: NodeData[];
  /** Changes to the descendants that came with `prefab`, by their names. */
  overrides?: Record<string, NodeData>;

  /** The scene gets these as soon as the node is in it. */
  fog?: Fog;
  ambient?: Ambient;
  /** The colours of horizon, middle and zenith, or a model that stays around the camera. */
  sky?: string | SkyColors;
}

/** The animator starts with the first state. Clips that aren't named here are states, too. */
export interface AnimatorData {
  /** Files whose clips the model plays besides its own. */
  clips?: string[];
  states?: Record<string, Omit<State, 'clip'> & { clip?: string }>;
}

type ScriptData = string | { class: string; [field: string]: unknown };
type Triple = [number, number, number];

files.reader('.prefab', async (bytes, path) => {
  return new Prefab(await createNode(jsonOf(bytes), path));
});

files.reader('.glb', async (bytes, path) => {
  const { root, clips, extras } = await readGlb(bytes.buffer, path);
  if (clips.length) root.addPrefabScript(Animator, { states: statesOf(clips) });
  for (const [node, data] of extras) await applyNodeData(node, data as NodeData, path);
  return new Prefab(root, clips);
});

files.reader('.material', async (bytes, path) => materialOf(jsonOf(bytes), path));

function createNode(data: NodeData, file: string): Promise<Node3D> {
  return applyNodeData(new Node3D(), data, file);
}

/** Applies the data to a node. Returns the node, or the one that has replaced it. */
async function applyNodeData(placeholder: Node3D, data: NodeData, file: string): Promise<Node3D> {
  const node = replace(
    placeholder,
    await (data.prefab ? instantiate(data.prefab, file) : createSpecialNode(data, file)),
  );
  const { name, active, position, angles, scale, material, collider, animator } = data;
  if (name !== undefined) node.name = name;
  if (position) node.position.set(...position);
  if (angles) node.angles.set(...angles);
  if (typeof scale === 'number') node.scale.set(scale, scale, scale);
  else if (scale) node.scale.set(...scale);
  if (active !== undefined) node.active = active;
  if (material) await applyMaterial(node, material, file);
  if (data.shadow === false) for (const model of modelsOf(node)) model.castsShadow = false;
  if (data.drawDistance) for (const model of modelsOf(node)) model.drawDistance = data.drawDistance;
  if (collider) addCollider(node, [collider].flat());
  if (data.visible === false && node instanceof Model) node.visible = false;
  if (data.highlight) node.addPrefabScript<Highlight>(Highlight, data.highlight);
  if (animator) await addAnimator(node, animator, file);
  if (data.fog || data.ambient || data.sky) await addEnvironment(node, data, file);
  for (const script of [data.script ?? []].flat()) {
    const { class: name, ...fields } = typeof script === 'string' ? { class: script } : script;
    const type = classes.find(name);
    if (type) node.addPrefabScript(type, fields);
  }
  for (const [name, override] of Object.entries(data.overrides ?? {})) {
    const target = node.search(name);
    if (target) await applyNodeData(target, override, file);
    else console.warn(`${file} changes "${name}", which isn't there.`);
  }
  const children = await Promise.all((data.children ?? []).map((child) => createNode(child, file)));
  for (const child of children) node.add(child);
  return node;
}

async function instantiate(path: string, file: string): Promise<Node3D> {
  return (await dependency<Prefab>(path, file)).create();
}

/** Loads what a file names. When that fails, so does the file. */
function dependency<Kind>(path: string, file: string): Promise<Kind> {
  return files.require<Kind>(resolvePath(path, file), file);
}

async function createSpecialNode(
  { camera, sun, blob, particles, trail }: NodeData,
  file: string,
): Promise<Node3D | undefined> {
  if (camera) return new Camera().set(camera);
  if (sun) return new Sun().set(sun);
  if (blob) return new BlobShadow().set(blob);
  if (trail) return new Trail().set({ data: trail });
  if (!particles) return undefined;
  const picture = particles.picture ? await dependency<Picture>(particles.picture, file) : null;
  return new Particles().set({ data: particles, picture });
}

/** Puts `node` in the place of a placeholder, with its name, transform and children. */
function replace(placeholder: Node3D, node?: Node3D): Node3D {
  const { parent } = placeholder;
  if (!node || !parent) return node ?? placeholder;
  node.name = placeholder.name;
  node.transform.copy(placeholder.transform);
  for (const child of [...placeholder.children]) node.add(child);
  parent.add(node, parent.children.indexOf(placeholder));
  placeholder.removeFromParent();
  return node;
}

function addCollider(node: Node3D, shapes: ColliderShape[]): void {
  node.addPrefabScript(Collider, { shapes, group: shapes.find(({ group }) => group)?.group ?? '' });
}

async function applyMaterial(node: Node3D, data: string | MaterialData, file: string): Promise<void> {
  const material = typeof data === 'string' ? await dependency<Material>(data, file) : await materialOf(data, file);
  for (const model of modelsOf(node)) model.material = material;
}

async function materialOf(data: MaterialData, file: string): Promise<Material> {
  const picture = data.picture ? await dependency<Picture>(data.picture, file) : null;
  const material = new Material(data, picture && (await textureFrom(picture)));
  material.name = file.replace(/^.*\/|\.[^.]*$/g, '');
  return material;
}

async function addAnimator(node: Node3D, { clips = [], states = {} }: AnimatorData, file: string): Promise<void> {
  const others = await Promise.all(clips.map((path) => dependency<Prefab>(path, file)));
  const own = Object.values(node.getScript(Animator)?.states ?? {}).map(({ clip }) => clip);
  node.addPrefabScript(Animator, {
    states: statesOf([...own, ...others.flatMap((other) => other.clips)], states),
  });
}

function statesOf(clips: Clip[], wanted: AnimatorData['states'] = {}): Record<string, State> {
  const states: Record<string, State> = {};
  for (const [name, state] of Object.entries(wanted)) {
    const clip = clips.find((clip) => clip.name === (state.clip ?? name));
    if (clip) states[name] = { ...state, clip };
    else console.warn(`There is no clip for the state "${name}".`);
  }
  for (const clip of clips) states[clip.name] ??= { clip };
  return states;
}

async function addEnvironment(node: Node3D, { fog, ambient, sky }: NodeData, file: string): Promise<void> {
  const resolvedSky = typeof sky === 'string' ? await dependency<Prefab>(sky, file) : sky;
  node.addPrefabScript(Environment, { fog, ambient, sky: resolvedSky });
}

function* modelsOf(node: Node3D): Generator<Model> {
  if (node instanceof Model) yield node;
  for (const child of node.children as Node3D[]) yield* modelsOf(child);
}

function resolvePath(path: string, file: string): string {
  const resolved = new URL(path, new URL(encodeURI(file), 'file:///')).pathname.slice(1);
  return decodeURI(/\.\w+$/.test(resolved) ? resolved : `${resolved}.glb`);
}
