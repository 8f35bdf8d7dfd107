import { castRay, type Hit, Ray, type Scene3D, Vector3 } from '#engine';

/** The ground or the water below a point, also if the point is a little too deep. */
export function surfaceBelow(scene: Scene3D | null, { x, y, z }: Vector3): Hit | undefined {
  const down = new Ray(new Vector3(x, y + DEEPEST_METRES, z), DOWN);
  return scene ? castRay(scene, down).find(({ node }) => SURFACE.test(node.name)) : undefined;
}

const DEEPEST_METRES = 0.6;
const DOWN = new Vector3(0, -1, 0);
const SURFACE = /ground|^water$/;
