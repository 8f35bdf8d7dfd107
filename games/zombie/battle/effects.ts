import { clock, type Node3D, type Point3D } from '#engine';
import { createPrefab } from '../framework/prefabs';

/** Plays an effect at a position in its parent, and removes it when it is over. Returns null until it has been loaded. */
export function playEffect(name: Effect, parent: Node3D, { x, y, z }: Point3D, size = 1): Node3D | null {
  const effect = createPrefab(name);
  if (!effect) return null;
  effect.position.set(x, y, z);
  effect.scale.set(size, size, size);
  clock.once(LENGTHS_MS[name], effect, () => effect.destroy());
  return parent.add(effect);
}

const LENGTHS_MS = { Burst: 1000, Debut: 1000, Firework: 1400, HeadShot: 700, Tracer: 100, Vanish: 900 };

type Effect = keyof typeof LENGTHS_MS;

export const EFFECTS = Object.keys(LENGTHS_MS) as Effect[];
