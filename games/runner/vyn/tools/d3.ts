import {
  Animator,
  Box3,
  type Camera,
  castRay,
  type Hit,
  Matrix4,
  Model,
  type Node3D,
  type Point,
  type Point3D,
  type Scene3D,
  type StagePoint,
  type Sun,
  Vector3,
} from '#engine';
import { randomOneBySection, randomSigned } from './num';

export type Triple = [x: number, y: number, z: number];

/** Moves a node by a random offset; on each axis, its length lies between those of the two corners. */
export function randomScopeByPosition(node: Node3D, [least, most]: [Triple, Triple]): void {
  const [x, y, z] = least.map((length, axis) => randomOneBySection(length, most[axis])).map(randomSigned);
  node.translate(x, y, z);
}

/** Projects a point of the world onto the stage. In a frame loop, pass an object for the result. */
export function getPosToScreen(position: Point3D, camera: Camera, into?: StagePoint): Point {
  return camera.toStage(position, into);
}

/** The hits under a point of the stage, the nearest first; with a name, the last hit on a node of that name. */
export function rayScanning(camera: Camera, scene: Scene3D, stagePoint: Point): Hit[];
export function rayScanning(camera: Camera, scene: Scene3D, stagePoint: Point, name: string): Hit | undefined;
export function rayScanning(camera: Camera, scene: Scene3D, { x, y }: Point, name?: string): Hit[] | Hit | undefined {
  const hits = castRay(scene, camera.rayFromStage(x, y));
  return name ? hits.filter(({ collider }) => collider.owner?.name === name).pop() : hits;
}

export function rayScanningFirst(camera: Camera, scene: Scene3D, stagePoint: Point): Hit | undefined {
  return rayScanning(camera, scene, stagePoint)[0];
}

/** Plays a clip of a node that has an animator. Returns the animator. `_layerIndex` is unused: animators have one layer. */
export function playAnimator(node: Node3D, clipName?: string, speed = 1, _layerIndex = 0): Animator | undefined {
  const animator = node.getScript(Animator);
  if (!animator) {
    console.log(node.name, '没有动画组件');
    return undefined;
  }
  animator.speed = speed;
  if (!clipName || !animator.play(clipName)) console.log(node.name, '没有动画组件', clipName);
  return animator;
}

export type ShadowMode = 'none' | keyof typeof BLUR;

const BLUR = { hard: 0, softLow: 1.5, softHigh: 3 };

/** `_cascadesMode` is unused: one shadow map covers the whole distance. */
export function setLightShadow(
  light: Sun,
  shadowMode: ShadowMode = 'softHigh',
  shadowDistance = 200,
  shadowResolution = 4096,
  _cascadesMode?: number,
): void {
  light.shadows = shadowMode === 'none' ? 0 : shadowDistance;
  light.shadowPixels = shadowResolution;
  if (shadowMode !== 'none') light.shadowBlur = BLUR[shadowMode];
}

/** Sets whether the models of a node, and all below it, cast shadows. */
export function setCastShadow(node: Node3D | null, flag: boolean): void {
  for (const model of modelsIn(node)) model.castsShadow = flag;
}

export function setReceiveShadow(node: Node3D | null, flag: boolean): void {
  for (const model of modelsIn(node)) model.receivesShadow = flag;
}

function modelsIn(node: Node3D | null): Model[] {
  return node && !node.destroyed ? node.all(Model) : [];
}

/** The size of a rigid model's bounding box in the world; nothing for other nodes. */
export function getMeshSize(node: Node3D): Vector3 | undefined {
  if (!(node instanceof Model) || node.mesh.bones.length) return undefined;
  const { geometry } = node.mesh;
  geometry.computeBoundingBox();
  return geometry.boundingBox?.clone().applyMatrix4(node.worldMatrix).getSize(new Vector3());
}

/** The size of a skinned model's bounding box in the world, in its present pose; nothing for other nodes. */
export function getSkinMeshSize(node: Node3D): Vector3 | undefined {
  if (!(node instanceof Model) || !node.mesh.bones.length) return undefined;
  const { bones, joints } = node.skeleton;
  const carriers = bones.map(({ inverseBind: inverse }, i) =>
    new Matrix4().multiplyMatrices(joints[i].worldMatrix, inverse),
  );
  const { position, skinIndex, skinWeight } = node.mesh.geometry.attributes;
  const box = new Box3();
  const point = new Vector3();
  const carried = new Vector3();
  for (let i = 0; i < position.count; i += 1) {
    point.set(0, 0, 0);
    for (let bone = 0; bone < 4; bone += 1) {
      carried.fromBufferAttribute(position, i).applyMatrix4(carriers[skinIndex.getComponent(i, bone)]);
      point.addScaledVector(carried, skinWeight.getComponent(i, bone));
    }
    box.expandByPoint(point);
  }
  return box.getSize(new Vector3());
}

export function getTwoNodeDistance(a: Node3D, b: Node3D): number {
  return getTwoPositionDistance(a.worldPosition, b.worldPosition);
}

export function getTwoPositionDistance(a: Point3D, b: Point3D): number {
  return Math.hypot(a.x - b.x, a.y - b.y, a.z - b.z);
}

/** The vector from b to a. */
export function getTwoSubV3(a: Point3D, b: Point3D, normalizing = false): Vector3 {
  const vector = new Vector3(a.x - b.x, a.y - b.y, a.z - b.z);
  return normalizing ? vector.normalize() : vector;
}

export const getReverseV3 = getTwoSubV3;

/** Keeps a node within a distance of a point; returns its new position if it had to be moved. */
export function getMaximumDistanceLimit(origin: Point3D, node: Node3D, length: number): Point3D | undefined {
  const vector = getTwoSubV3(node.worldPosition, origin);
  if (vector.length() < length) return undefined;
  node.worldPosition.copy(vector.setLength(length).add(origin));
  return node.worldPosition;
}
