import { files, type Node3D, type Prefab } from '#engine';
import { create3D, urlOfLater } from '../resources';
import type { Landscape } from './themes';

/*
 * What waits at the top of the stair, and what flies about her while she dances there: each landscape has its own. Those
 * of the first level are part of the start; the others are loaded while the home screen shows. Each is a single mesh with
 * a common material, so it can appear in the middle of a run without a stall.
 */

const loaded = new Map<string, Node3D>();

export async function prepareSummit(landscape: Landscape): Promise<void> {
  const names = [`summit_${landscape}`, `party_${landscape}`].filter((name) => urlOfLater(name) && !loaded.has(name));
  const prefabs = await Promise.all(names.map((name) => files.load<Prefab>(`${urlOfLater(name)}.prefab`)));
  for (const [i, prefab] of prefabs.entries()) if (prefab) loaded.set(names[i], prefab.create() as Node3D);
}

export function createSummit(landscape: Landscape): Node3D {
  return loaded.get(`summit_${landscape}`)?.clone() ?? (create3D('summit_sweets') as Node3D);
}

export function createParty(landscape: Landscape): Node3D {
  return loaded.get(`party_${landscape}`)?.clone() ?? (create3D('effect_confetti') as Node3D);
}
