/*
 * Builds a fixed stretch of road: five segments 40 apart, each a base with three lanes of paopao
 * pieces, and then four single props placed straight in the scene. Pieces pass through load, which
 * awaits the prefab, and put, which creates an instance, positions it and attaches it to its
 * parent. The scene is on the stage before any of them arrives.
 */
import '../models';
import { files } from '../../files/files';
import { stage } from '../../screen/stage';
import type { Prefab } from '../../world/assets/prefab';
import { Node3D } from '../../world/node3d';
import { Sun } from '../../world/nodes/sun';
import type { Scene3D } from '../../world/scene3d';
import type { Exhibit } from '../exhibit';

/** A stretch of the runner's road, put together from its pieces. */
const road: Exhibit = {
  async show() {
    const scene = (await load('MainScenes')).createScene();
    scene.sky = (await load('sky_sweets')).create();
    const sun = scene.add(new Sun());
    sun.angles.set(-50, 215, 0);
    sun.shadows = 80;
    stage.add(scene, 0);
    for (let z = 0; z < 200; z += 40) await addSegment(scene, z);
    await put(scene, 'scene_1', 0, 0, 0);
    await put(scene, 'ZhangaiBian_02', 0, 0, 44);
    await put(scene, 'zhangai03', 0, 0, 84);
    await put(scene, 'KeyFood', -8, 2, 30);
  },
};

async function addSegment(scene: Scene3D, z: number): Promise<void> {
  const segment = new Node3D();
  segment.position.z = z;
  await put(segment, 'Road_Base', 0, 0, 0);
  for (const [lane, x] of [8, 0, -8].entries()) {
    // Rows stand at z 0 to 32 in steps of 8, so row 0 of the next segment, 40 further on, keeps
    // the same spacing.
    for (let row = 0; row < 5; row += 1) await put(segment, `paopao0${lane + 1}`, x, 0, row * 8);
  }
  // Added last, so a segment enters the scene with all its pieces.
  scene.add(segment);
}

async function put(parent: Node3D | Scene3D, name: string, x: number, y: number, z: number): Promise<void> {
  const node = (await load(name)).create();
  node.position.set(x, y, z);
  parent.add(node);
}

async function load(name: string): Promise<Prefab> {
  return (await files.load<Prefab>(`things/runner/${name}.glb`)) as Prefab;
}

export default road;
