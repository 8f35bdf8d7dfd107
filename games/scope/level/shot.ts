import type { Hit, Node3D, Vector3 } from '#engine';

/** The first target that a shot hits. Its name says what it is. */
export interface Aimed {
  name: string;
  node: Node3D;
  point: Vector3;
  normal: Vector3;
}

/** The nearest target to the camera. Walls and all else that isn't named as a target neither count nor stop a shot. */
export function chooseTarget(hits: Hit[], camera: Vector3): Aimed | undefined {
  const targets = hits.filter(({ node }) => TARGETS.test(node.name)).map(aimedAt);
  return targets.reduce<Aimed | undefined>((nearest, target) => {
    const isNearer = !nearest || target.point.distanceTo(camera) < nearest.point.distanceTo(camera);
    return isNearer ? target : nearest;
  }, undefined);
}

function aimedAt({ node, point, normal }: Hit): Aimed {
  const middle = node.worldPosition.toVector3();
  const isFar = HIT_BOX.test(node.name) && point.distanceTo(middle) >= FARTHEST_IN_BOX_METRES;
  return { name: node.name, node, point: isFar ? middle : point, normal };
}

/** Whether a hit is on a zone of a target board. */
export function isZone({ node }: Hit): boolean {
  return node.name.includes(ZONE);
}

/** The zone with the most points. Its name ends with them. */
export function bestZone(zones: Hit[]): { hit: Hit; points: number } | undefined {
  let best: { hit: Hit; points: number } | undefined;
  for (const hit of zones) {
    const points = Number(hit.node.name.slice(ZONE.length));
    if (points >= (best?.points ?? 0)) best = { hit, points };
  }
  return best;
}

const TARGETS = /Check|ground|Stickman|^Sphere$|^water$/;
/** The prefix of the names of zones. */
const ZONE = 'biaoBa';
const HIT_BOX = /headCheck|bodyCheck/;
/** A hit at this distance from the middle of its box, or further, counts as one on the middle. */
const FARTHEST_IN_BOX_METRES = 10;
