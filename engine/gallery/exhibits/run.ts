/*
 * Loads everything up front, then lets a timer drive the run: each tick moves the camera rig and
 * the runner forward, and Road.follow adds and removes segments to match the runner's z. Feet sits
 * on the runner's box and answers trigger contacts by playing an animation and showing an effect.
 * PIECES ties these together, because its names build both the paths to load and the record from
 * which Road creates its nodes.
 */
import '../models';
import { files } from '../../files/files';
import { clock, tweens } from '../../frame';
import { stage } from '../../screen/stage';
import { Script } from '../../tree/script';
import { Animator } from '../../world/animation/animator';
import type { Prefab } from '../../world/assets/prefab';
import { Node3D } from '../../world/node3d';
import { Sun } from '../../world/nodes/sun';
import type { Scene3D } from '../../world/scene3d';
import { warmUp } from '../../world/warmUp';
import type { Exhibit } from '../exhibit';

/** An endless run: pieces of road come and go, and the girl pops the bubbles that she touches. */
const run: Exhibit = {
  async show() {
    const [main, girl, ...pieces] = (await files.loadAll([
      'things/runner/MainScenes.glb',
      'prefabs/runner.prefab',
      ...PIECES.map((name) => `things/runner/${name}.glb`),
    ])) as Prefab[];
    const scene = stage.add(main.createScene(), 0);
    // The loaded pieces are looked up by position, so they must stay in the order of PIECES.
    scene.sky = pieces[PIECES.indexOf('sky_sweets')].create();
    warmUp(pieces.map((piece) => piece.create()));
    const rig = scene.getChild('CameraPoint', Node3D);
    const sun = rig.add(new Sun());
    sun.angles.set(-50, 215, 0);
    sun.shadows = 75;
    const runner = scene.add(girl.create());
    runner.getScript(Animator)?.play('run');
    runner.search('box')?.addScript(Feet);
    const road = new Road(scene, Object.fromEntries(PIECES.map((name, i) => [name, pieces[i]])));
    clock.every(16, runner, () => {
      for (const node of [rig, runner]) node.translate(0, 0, 0.82);
      // Replaces x outright instead of adding to it: the runner sways between -9 and 9, a full
      // swing taking about 251 units of z.
      runner.position.x = Math.sin(runner.position.z / 40) * 9;
      road.follow(runner.position.z);
    });
  },
};

/** Lays segments ahead and takes them away behind. */
class Road {
  private readonly segments: Node3D[] = [];
  private next = 0;

  constructor(
    private readonly scene: Scene3D,
    private readonly pieces: Record<string, Prefab>,
  ) {}

  follow(z: number): void {
    // Laying comes first, so that segments[0] exists below. At z = 1 this lays 0, 40, 80, 120 and
    // 160 and leaves next at 200. The newest segment is then at least 120 ahead, so the removal
    // stops before the list is empty.
    while (this.next < z + 160) this.lay();
    while (this.segments[0].position.z < z - 80) this.segments.shift()?.destroy();
  }

  private lay(): void {
    const segment = new Node3D();
    segment.position.z = this.next;
    this.put(segment, 'Road_Base', 0, 0);
    for (const [lane, x] of [8, 0, -8].entries()) {
      // Names move over one lane with each segment: lane 0 has paopao01 at z 0, paopao02 at 40 and
      // paopao03 at 80.
      for (let row = 0; row < 5; row += 1) this.put(segment, `paopao0${((lane + this.next / 40) % 3) + 1}`, x, row * 8);
    }
    if (this.next % 200 === 0) this.put(segment, 'scene_1', 0, 0);
    // True at 120, 280, 440 and so on; like the test above, it relies on next being a multiple of
    // 40.
    if (this.next % 160 === 120) this.put(segment, 'ZhangaiBian_02', 0, 4);
    this.scene.add(segment);
    this.segments.push(segment);
    this.next += 40;
  }

  private put(segment: Node3D, name: string, x: number, z: number): void {
    segment.add(this.pieces[name].create()).position.set(x, 0, z);
  }
}

class Feet extends Script<Node3D> {
  onTriggerEnter(other: Node3D): void {
    if (!other.name.startsWith('paopao')) return;
    other.getScript(Animator)?.play('idle02');
    const effect = files.get<Prefab>('things/runner/effect_right.glb')?.create();
    if (!effect) return;
    // The other node is a child of a segment while the effect joins the scene, so its local
    // position would lack the segment's z.
    effect.position.copy(other.worldPosition);
    this.owner?.scene?.add(effect);
    tweens.to(effect.position, { y: 3 }, 1000, { done: () => effect.destroy() });
  }
}

const PIECES = [
  'Road_Base',
  'paopao01',
  'paopao02',
  'paopao03',
  'ZhangaiBian_02',
  'zhangai01',
  'effect_right',
  'scene_1',
  'sky_sweets',
];

export default run;
