import { type Hit, Matrix4, Model, type Node3D, type Ray, Vector3 } from '#engine';
import { MathTools, placeOf } from '../core/mathTools';
import { NpcComponent } from './npcComponent';
import { seenScenery } from './scenery';
import type { Aimable } from './shot';

type Attributes = Model['mesh']['geometry']['attributes'];

/** No part of a person is further than this from his middle, in metres. */
const REACH = 1.6;
const MIDDLE = 1.1;

/**
 * Corrects hits on people to what the player sees. The hit boxes are coarser than the figures: they stick out beside a
 * cheek, and leave out ears, hats and arms. The first ray goes through the cross, the others through its surroundings,
 * so that the white outline still counts. What somebody wears or hangs on counts as his body. People without a skin keep their
 * boxes.
 */
export function hitsAsSeen(hits: Hit[], rays: Ray[], people: Node3D[]): Aimable[] {
  let seen: Aimable[] = hits;
  for (const person of people) {
    const skin = MathTools.getNodeByName(person, 'Stickman1');
    if (!(skin instanceof Model) || !skin.mesh.bones.length) continue;
    const boxes = MathTools.getAllNodeByName(person, 'Check');
    seen = seen.filter(({ node }) => !boxes.includes(node));
    const middle = placeOf(person).add(new Vector3(0, MIDDLE, 0));
    const touched =
      (rays[0].distanceToPoint(middle) < REACH ? touch(skin, rays) : null) ?? touchTarget(person, rays[0]);
    const box = boxes.find(({ name }) => (name === 'headCheck') === touched?.isHead);
    if (touched && box) seen = [...seen, { node: box, point: touched.point }];
  }
  return seen;
}

interface Touch {
  point: Vector3;
  isHead: boolean;
}

/** Where a ray meets what somebody wears or hangs on. */
function touchTarget(person: Node3D, ray: Ray): Touch | null {
  const target = person.getScript(NpcComponent)?.target;
  const surface = target && person.scene ? seenScenery(person.scene, ray, [target]) : null;
  return surface && { point: surface.point, isHead: false };
}

/** Where the first ray that meets a skin does so. */
function touch(skin: Model, rays: Ray[]): Touch | null {
  const places = pose(skin);
  const { index, attributes } = skin.mesh.geometry;
  if (!index) return null;
  const head = skin.mesh.bones.findIndex(({ name }) => name === 'head');
  for (const ray of rays) {
    let nearest: Touch | null = null;
    let least = Number.POSITIVE_INFINITY;
    for (let i = 0; i < index.count; i += 3) {
      const [a, b, c] = [index.getX(i), index.getX(i + 1), index.getX(i + 2)];
      if (!ray.intersectTriangle(places[a], places[b], places[c], false, hit)) continue;
      const distance = hit.distanceToSquared(ray.origin);
      if (distance >= least) continue;
      least = distance;
      nearest = { point: hit.clone(), isHead: weightOf(attributes, a, head) > 0.5 };
    }
    if (nearest) return nearest;
  }
  return null;
}

/** How much of a vertex moves with a bone. */
function weightOf({ skinIndex, skinWeight }: Attributes, vertex: number, bone: number): number {
  let weight = 0;
  for (let k = 0; k < skinIndex.itemSize; k += 1) {
    if (skinIndex.getComponent(vertex, k) === bone) weight += skinWeight.getComponent(vertex, k);
  }
  return weight;
}

/** Where the vertices of a skin are in the world. */
function pose({ mesh, skeleton }: Model): Vector3[] {
  const { position, skinIndex, skinWeight } = mesh.geometry.attributes;
  const bones = mesh.bones.map(({ inverseBind }, i) => {
    return new Matrix4().multiplyMatrices(skeleton.joints[i].worldMatrix, inverseBind);
  });
  return Array.from({ length: position.count }, (_, vertex) => {
    const place = new Vector3();
    for (let k = 0; k < skinIndex.itemSize; k += 1) {
      const weight = skinWeight.getComponent(vertex, k);
      if (!weight) continue;
      part.fromBufferAttribute(position, vertex).applyMatrix4(bones[skinIndex.getComponent(vertex, k)]);
      place.addScaledVector(part, weight);
    }
    return place;
  });
}

const [hit, part] = [new Vector3(), new Vector3()];
