import { castRay, clock, Model, Node3D, Ray, Vector3 } from '#engine';
import { childrenOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';

/** Shows a ring of dust around something that has hit the ground. It has the colour of the ground near there. */
export function raiseDust(position: Vector3, scale: number): void {
  const dust = SceneWorld.createFx('thud', null, position);
  dust?.scale.set(scale, scale, scale);
  const [nearest] = samples.sort((a, b) => a.point.distanceTo(position) - b.point.distanceTo(position));
  const { x: red, y: green, z: blue } = nearest?.paint ?? WHITE;
  for (const model of dust?.all(Model) ?? []) model.ownMaterial.linearColor.setRGB(red, green, blue);
  SceneWorld.levelManager?.txDestroyAddArray(dust);
}

/**
 * Finds the colours that dust has in a level, by the ground at some points. That takes long, so it finds one in each frame
 * from now on, for as long as its owner's timers run.
 */
export function sampleGround(points: Vector3[], owner: object): void {
  samples = [];
  for (const [i, point] of points.entries()) {
    clock.onceFrames(i + 1, owner, () => {
      const paint = groundPaint(point);
      if (paint) samples.push({ point, paint: paint.lerp(WHITE, PALER_FRACTION) });
    });
  }
}

let samples: { point: Vector3; paint: Vector3 }[] = [];

/** The linear colour of the level ground below a point, as red, green and blue; white where there is none, null over water. */
function groundPaint({ x, y, z }: Vector3): Vector3 | null {
  const down = new Ray(new Vector3(x, y + DEEPEST_METRES, z), new Vector3(0, -1, 0));
  const parts = ['scenery', 'props'].flatMap((name) => childrenOf(SceneWorld.currentScene?.find(name, Node3D)));
  const [a, b, c, hit] = Array.from({ length: 4 }, () => new Vector3());
  let highest = Number.NEGATIVE_INFINITY;
  const paint = WHITE.clone();
  for (const part of parts) {
    if (!(part instanceof Model) || !GROUND.test(part.name)) continue;
    const { index, attributes } = part.mesh.geometry;
    const { position, color } = attributes;
    for (let i = 0; index && i < index.count; i += 3) {
      const first = position.getX(index.getX(i));
      const second = position.getX(index.getX(i + 1));
      const third = position.getX(index.getX(i + 2));
      if (Math.min(first, second, third) > x || Math.max(first, second, third) < x) continue; // as most are
      a.fromBufferAttribute(position, index.getX(i));
      b.fromBufferAttribute(position, index.getX(i + 1));
      c.fromBufferAttribute(position, index.getX(i + 2));
      if (!down.intersectTriangle(a, b, c, false, hit) || hit.y <= highest) continue;
      highest = hit.y;
      paint.fromBufferAttribute(color, index.getX(i));
    }
  }
  return isWater(down, highest) ? null : paint;
}

/** Whether the ground that a ray meets at a height is the surface of water. */
function isWater(down: Ray, height: number): boolean {
  const scene = SceneWorld.currentScene;
  const hits = scene ? castRay(scene, down) : [];
  return hits.some(({ node, point }) => node.name === 'water' && point.y > height - WATER_TOLERANCE_METRES);
}

/** The names of the models of level ground. Their vertices are in world space. */
const GROUND = /^(floor|land)$/;
/** A body may have sunk into the ground by this much when it raises dust. */
const DEEPEST_METRES = 0.3;
/** Glints and the like lie above the water's surface by less than this. */
const WATER_TOLERANCE_METRES = 0.05;
const WHITE = new Vector3(1, 1, 1);
/** The fraction of the way to white by which dust is paler than its ground. */
const PALER_FRACTION = 0.15;
