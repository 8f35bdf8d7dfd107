import { Texture, TextureSource } from 'pixi.js';
import { Texture as Texture3D } from 'three';
import { files } from '../files/files';
import { Picture } from '../screen/nodes/picture';
import { stage } from '../screen/stage';
import type { Node } from '../tree/node';
import { Material } from '../world/assets/material';
import { Mesh3D } from '../world/assets/mesh3d';
import { Prefab } from '../world/assets/prefab';
import { Model } from '../world/nodes/model';
import { Particles } from '../world/nodes/particles';

/**
 * Frees the pictures, models, prefabs and materials that nothing uses, on the graphics card and in the cache of `files`;
 * they are loaded again when they are asked for. Call it after destroying a level. These stay, with all that they need:
 *
 * - what is shown by a node on the stage or by one of `templates`, active or not; a prefab when all its meshes are
 * - files locked with `files.lock(path)`: lock whatever the game takes with `files.get`
 * - layouts, tables and sounds, until `files.forget(path)`
 *
 * Nodes that are off the stage don't break: what they show is uploaded again when they come back.
 */
export function releaseUnused(templates: Node[] = []): void {
  const used = new Set([stage, ...templates].flatMap(assetsBelow));
  const kept = files.withDependencies(files.loadedPaths.filter((path) => isWanted(path, used)));
  for (const path of kept) for (const asset of assetsOf(files.get(path))) used.add(asset);
  for (const path of files.loadedPaths.filter((path) => !kept.has(path))) {
    for (const asset of assetsOf(files.get(path))) if (!used.has(asset)) dispose(asset);
    files.forget(path);
  }
}

type Asset = TextureSource | Texture3D | Material | Mesh3D;

function isWanted(path: string, used: Set<Asset>): boolean {
  const resource = files.get(path);
  if (files.isLocked(path)) return true;
  if (resource instanceof Texture) return used.has(resource.source);
  if (resource instanceof Material) return used.has(resource);
  if (resource instanceof Prefab) return assetsOf(resource).every((one) => !(one instanceof Mesh3D) || used.has(one));
  return !path.endsWith('.atlas'); // which stays with its pictures
}

function assetsOf(resource: unknown): Asset[] {
  if (resource instanceof Texture) return [resource.source];
  if (resource instanceof Material) return resource.texture ? [resource, resource.texture] : [resource];
  return resource instanceof Prefab ? assetsBelow(resource.template) : [];
}

function assetsBelow(node: Node): Asset[] {
  return [...ownAssets(node), ...node.children.flatMap(assetsBelow)];
}

function ownAssets(node: Node): Asset[] {
  if (node instanceof Model) return [node.mesh, ...assetsOf(node.material)];
  if (node instanceof Picture) return assetsOf(node.loadedTexture);
  return node instanceof Particles ? assetsOf(node.picture) : [];
}

/**
 * Frees a picture or a texture. The buffers of a mesh belong to the scenes that draw it, and go when those are destroyed.
 */
function dispose(asset: Asset): void {
  if (asset instanceof TextureSource) asset.unload();
  if (asset instanceof Texture3D) asset.dispose();
}
