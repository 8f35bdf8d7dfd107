import { type Node3D, type Point3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';

/** Whether a place beside the slide lies on an island. The rest of the ground is water, or in the jungle a wood. */
export function isLand(place: Point3D): boolean {
  const { sceneObj, endPoint, roadConifg } = GlobalUnit.roadManager;
  if (roadConifg.end_scene === 'end_jungle') return true;
  if (endPoint && radiusIn(endPoint, place) < POOL_ISLAND_RADIUS_UNITS) return true;
  const scenery = (sceneObj?.search('land')?.children ?? []) as Node3D[];
  return scenery.some((node) => node.name === 'island' && radiusIn(node, place) < ISLAND_RADIUS_UNITS);
}

function radiusIn(node: Node3D, place: Point3D): number {
  const { x, z } = node.toLocal(place, local);
  return Math.hypot(x, z);
}

/** The radius of an island in its own space, which is scaled. */
const ISLAND_RADIUS_UNITS = 24;
/** The radius of the pool's island in the pool's own space, which is scaled. */
const POOL_ISLAND_RADIUS_UNITS = 37;

const local = new Vector3();
