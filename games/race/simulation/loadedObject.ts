import { files, type Node3D, Prefab } from '#engine';

/**
 * The only instance of a loaded model. Slides, their scenery and the camera rig are put into a scene themselves,
 * not as copies, and outlive it: they are taken out before the scene is destroyed.
 */
export function loadedObject(path: string): Node3D | null {
  const prefab = files.get(path);
  if (!(prefab instanceof Prefab)) return null;
  const known = objects.get(prefab);
  if (known && !known.destroyed) return known;
  const object = prefab.create();
  objects.set(prefab, object);
  return object;
}

/** A fresh copy of a loaded model, or null with a message. */
export function copyOfLoaded(path: string): Node3D | null {
  const prefab = files.get(path);
  if (prefab instanceof Prefab) return prefab.create();
  console.error('资源加载失败', path);
  return null;
}

const objects = new WeakMap<Prefab, Node3D>();
