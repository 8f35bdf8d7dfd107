import { type Node3D, type Point3D, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';

/** Whether a position beside the slide is on land: on an island, or anywhere in the jungle. */
export function isLand(position: Point3D): boolean {
  const { sceneObj, endPoint, roadConifg } = GlobalUnit.roadManager;
  if (roadConifg.end_scene === 'end_jungle') return true;
  if (endPoint && radiusIn(endPoint, position) < POOL_ISLAND_RADIUS_METRES) return true;
  const scenery = (sceneObj?.search('land')?.children ?? []) as Node3D[];
  return scenery.some((node) => node.name === 'island' && radiusIn(node, position) < ISLAND_RADIUS_METRES);
}

function radiusIn(node: Node3D, position: Point3D): number {
  const { x, z } = node.toLocal(position, local);
  return Math.hypot(x, z);
}

/** The radius of an island, before it is scaled. */
const ISLAND_RADIUS_METRES = 24;
/** The radius of the pool's island, before the pool is scaled. */
const POOL_ISLAND_RADIUS_METRES = 37;

const local = new Vector3();
