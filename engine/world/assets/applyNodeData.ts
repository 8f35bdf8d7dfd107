/*
 * Builds live 3D nodes from the data of a file, calling itself for children and overrides. A node
 * first gets its final class or prefab copy, then its placement, look, scripts, overrides and
 * children. Since the content can replace the node that was passed in, callers have to go on with
 * the returned one. Files named in the data are loaded through `dependency`, and a failure there
 * rejects the whole build.
 */
import type { Texture as Picture } from 'pixi.js';
import { classes } from '../../tree/classes';
import { Animator } from '../animation/animator';
import { Node3D } from '../node3d';
import { BlobShadow } from '../nodes/blobShadow';
import { Camera } from '../nodes/camera';
import { Environment } from '../nodes/environment';
import { Highlight } from '../nodes/highlight';
import { Model } from '../nodes/model';
import { Particles } from '../nodes/particles';
import { Sun } from '../nodes/sun';
import { Trail } from '../nodes/trail';
import type { ColliderShape } from '../physics/body';
import { Collider } from '../physics/collider';
import { statesOf } from './clipStates';
import { dependency } from './dependency';
import type { Material, MaterialData } from './material';
import { materialOf } from './materialFile';
import type { AnimatorData, NodeData, ScriptData } from './nodeData';
import type { Prefab } from './prefab';
import { premultipliedTexture } from './textures';

export function createNode(data: NodeData, file: string): Promise<Node3D> {
  return applyNodeData(new Node3D(), data, file);
}

/** Applies the data to a node. Returns the node, or the one that has replaced it. */
export async function applyNodeData(placeholder: Node3D, data: NodeData, file: string): Promise<Node3D> {
  const node = replace(placeholder, await createContent(data, file));
  place(node, data);
  await applyLook(node, data, file);
  await addScripts(node, data, file);
  await applyOverrides(node, data, file);
  // Children load in parallel but are added in the order of the data. They join last, so this
  // node's `material` or `drawDistance` doesn't reach them, and its overrides can't find them.
  const children = await Promise.all((data.children ?? []).map((child) => createNode(child, file)));
  for (const child of children) node.add(child);
  return node;
}

// What the node is

/** A copy of the prefab that the data names, or a node of a class of its own; undefined for a plain node. */
async function createContent(data: NodeData, file: string): Promise<Node3D | undefined> {
  const { prefab, camera, sun, blob, trail, particles } = data;
  // The first match wins: with both `prefab` and `camera` in the data, `camera` is ignored.
  if (prefab) return (await dependency<Prefab>(prefab, file)).create();
  if (camera) return new Camera().set(camera);
  if (sun) return new Sun().set(sun);
  if (blob) return new BlobShadow().set(blob);
  if (trail) return new Trail().set({ data: trail });
  if (!particles) return undefined;
  const picture = particles.picture ? await dependency<Picture>(particles.picture, file) : null;
  if (picture) await premultipliedTexture(picture.source).decoded;
  return new Particles().set({ data: particles, picture });
}

/** Puts `node` in the place of a placeholder, with its name, transform and children. */
function replace(placeholder: Node3D, node?: Node3D): Node3D {
  const { parent } = placeholder;
  // Without a parent, as in `createNode`, there is no place to take over: the content keeps its
  // own name and transform.
  if (!node || !parent) return node ?? placeholder;
  node.name = placeholder.name;
  node.transform.copy(placeholder.transform);
  // Loops over a copy, as moving children to another parent changes the original list.
  for (const child of [...placeholder.children]) node.add(child);
  // Inserted at the placeholder's index while that is still there, so the siblings keep their
  // order.
  parent.add(node, parent.children.indexOf(placeholder));
  placeholder.removeFromParent();
  return node;
}

/**
 * Fields that are left out keep what the prefab or placeholder had. `active: false` and a scale of
 * 0 do count as given.
 */
function place(node: Node3D, { name, active, position, angles, scale }: NodeData): void {
  if (name !== undefined) node.name = name;
  if (position) node.position.set(...position);
  if (angles) node.angles.set(...angles);
  if (typeof scale === 'number') node.scale.set(scale, scale, scale);
  else if (scale) node.scale.set(...scale);
  if (active !== undefined) node.active = active;
}

// Its look

async function applyLook(node: Node3D, data: NodeData, file: string): Promise<void> {
  const { material, shadow, drawDistance, visible } = data;
  if (material) await applyMaterial(node, material, file);
  // Only an explicit `false` changes anything, so `shadow: true` leaves the models as their prefab
  // set them. A `drawDistance` of 0 counts as not given. `visible` affects this node alone.
  if (shadow === false) for (const model of node.all(Model)) model.castsShadow = false;
  if (drawDistance) for (const model of node.all(Model)) model.drawDistance = drawDistance;
  if (visible === false && node instanceof Model) node.visible = false;
}

async function applyMaterial(node: Node3D, data: string | MaterialData, file: string): Promise<void> {
  const material = typeof data === 'string' ? await dependency<Material>(data, file) : await materialOf(data, file);
  for (const model of node.all(Model)) model.material = material;
}

// Its scripts, in the order in which they will run

async function addScripts(node: Node3D, data: NodeData, file: string): Promise<void> {
  // The order of these steps decides the order of the scripts, whatever the order of the fields in
  // the file.
  const { collider, highlight, animator, fog, ambient, sky, script } = data;
  if (collider) addCollider(node, [collider].flat());
  if (highlight) node.addPrefabScript<Highlight>(Highlight, highlight);
  if (animator) await addAnimator(node, animator, file);
  if (fog || ambient || sky) await addEnvironment(node, data, file);
  for (const one of [script ?? []].flat()) addNamedScript(node, one);
}

function addCollider(node: Node3D, shapes: ColliderShape[]): void {
  // The first non-empty group counts for the whole collider: shapes with no group, `wall` and
  // `door` give `wall`.
  node.addPrefabScript(Collider, { shapes, group: shapes.find(({ group }) => group)?.group ?? '' });
}

async function addAnimator(node: Node3D, { clips = [], states = {} }: AnimatorData, file: string): Promise<void> {
  const others = await Promise.all(clips.map((path) => dependency<Prefab>(path, file)));
  // The node's own clips go first because `statesOf` takes the first clip of a name: an own `run`
  // beats a `run` from another file.
  const own = Object.values(node.getScript(Animator)?.states ?? {}).map(({ clip }) => clip);
  node.addPrefabScript(Animator, {
    states: statesOf([...own, ...others.flatMap((other) => other.clips)], states),
  });
}

async function addEnvironment(node: Node3D, { fog, ambient, sky }: NodeData, file: string): Promise<void> {
  const resolvedSky = typeof sky === 'string' ? await dependency<Prefab>(sky, file) : sky;
  node.addPrefabScript(Environment, { fog, ambient, sky: resolvedSky });
}

function addNamedScript(node: Node3D, script: ScriptData): void {
  // A plain string is short for a script without fields: `"Spin"` is read as `{ class: "Spin" }`.
  const { class: name, ...fields } = typeof script === 'string' ? { class: script } : script;
  const type = classes.find(name);
  if (type) node.addPrefabScript(type, fields);
}

// What came with its prefab

async function applyOverrides(node: Node3D, { overrides = {} }: NodeData, file: string): Promise<void> {
  // One at a time, since an override can replace its target, and the next search has to see the
  // tree after that.
  for (const [name, override] of Object.entries(overrides)) {
    const target = node.search(name);
    if (target) await applyNodeData(target, override, file);
    else console.warn(`${file} changes "${name}", which isn't there.`);
  }
}
