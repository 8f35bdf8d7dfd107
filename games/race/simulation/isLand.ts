import { type Node3D, type Point3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';

/** Whether a place beside the slide lies on an island. The rest of the ground is water, or in the jungle a wood. */
export function isLand(place: Point3D): boolean {
  const { sceneObj, endPoint, roadConifg } = GlobalUnit.roadManager;
  if (roadConifg.end_scene === 'end_jungle') return true;
  if (endPoint && radiusIn(endPoint, place) < POOL_ISLAND_RADIUS_METRES) return true;
  const scenery = (sceneObj?.search('land')?.children ?? []) as Node3D[];
  return scenery.some((node) => node.name === 'island' && radiusIn(node, place) < ISLAND_RADIUS_METRES);
}

function radiusIn(node: Node3D, place: Point3D): number {
  const { x, z } = node.toLocal(place, local);
  return Math.hypot(x, z);
}

/** The radius of an island, before it is scaled. */
const ISLAND_RADIUS_METRES = 24;
/** The radius of the pool's island, before the pool is scaled. */
const POOL_ISLAND_RADIUS_METRES = 37;

const local = new Vector3();
