import { files, type Node3D, type Prefab } from '#engine';
import { urlOfLater } from '../resources';

/*
 * Prefabs that only some levels show. They are loaded while the home screen shows. Each of their models is a single mesh
 * with a common material, so it can appear in the middle of a run without a stall.
 */

const loaded = new Map<string, Node3D>();

/** Loads those of these prefabs that are not part of the start. */
export async function prepareLater(...names: string[]): Promise<void> {
  const missing = names.filter((name) => urlOfLater(name) && !loaded.has(name));
  const prefabs = await Promise.all(missing.map((name) => files.load<Prefab>(`${urlOfLater(name)}.prefab`)));
  for (const [i, prefab] of prefabs.entries()) if (prefab) loaded.set(missing[i], prefab.create() as Node3D);
}

/** The prefab, to copy from; undefined until it has been loaded. */
export function laterPrefab(name: string): Node3D | undefined {
  return loaded.get(name);
}
