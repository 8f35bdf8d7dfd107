/*
 * Checks the transforms, reparenting and searches of `Node3D`, and how a `Camera` maps points to
 * the stage and back. Most tests build a small tree with `child`, write local or world values, and
 * compare points or axes through `near`. Tests that need a live scene or a camera put one on the
 * shared `stage`, which is emptied after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '../screen/stage';
import { Script } from '../tree/script';
import { Node3D } from './node3d';
import { Camera } from './nodes/camera';
import { Scene3D } from './scene3d';
import type { Point3D } from './vectors';

afterEach(() => stage.destroyChildren());

function near(point: Point3D, x: number, y: number, z: number): void {
  // Adding 0 turns -0 into 0, which `toEqual` would tell apart. Expected values must have at most
  // three decimals, so computed ones go through `round` first.
  expect([point.x, point.y, point.z].map((part) => Math.round(part * 1000) / 1000 + 0)).toEqual([x, y, z]);
}

function child(of: Node3D, x: number, y: number, z: number): Node3D {
  // Returns the new node, not the parent, so calls nest into chains.
  const node = of.add(new Node3D());
  node.position.set(x, y, z);
  return node;
}

test('angles are read as they were written, and turn by yaw, then pitch, then roll', () => {
  const node = new Node3D();
  node.angles.set(30, 230, -180);
  node.angles.y = 450;
  expect({ x: node.angles.x, y: node.angles.y, z: node.angles.z }).toEqual({ x: 30, y: 450, z: -180 });
  // A yaw of 450 acts as 90 and turns -z to -x; the pitch of 30 then lifts it: -cos 30 = -0.866
  // and sin 30 = 0.5.
  near(node.forward, -0.866, 0.5, 0);
  near(node.up, -0.5, -0.866, 0);
});

test('what hangs below moves, turns and grows with a node', () => {
  const rig = new Node3D();
  const hand = child(child(rig, 0, 2, 0), 1, 0, 0);
  near(hand.worldPosition, 1, 2, 0);
  rig.position.z = 10;
  rig.angles.y = 90;
  rig.scale.set(2, 2, 2);
  // The hand's offset (1, 2, 0) doubles to (2, 4, 0), the yaw takes x to -z, giving (0, 4, -2),
  // and the rig's z adds 10.
  near(hand.worldPosition, 0, 4, 8);
  hand.worldPosition.y = 0;
  near(hand.worldPosition, 0, 0, 8);
  // Going down 4 in the world is only 2 locally, because the rig scales by 2.
  near(hand.position, 1, -2, 0);
});

test('a node moves along the axes of the world, or its own', () => {
  const rig = new Node3D();
  rig.angles.y = 90;
  const runner = child(rig, 0, 0, 1);
  for (let i = 0; i < 3; i += 1) runner.translate(0, 0, 2);
  near(runner.worldPosition, 1, 0, 6);
  runner.translate(0, 0, 2, true);
  // The yaw of 90 points the runner's own z along the world's x, so x grows from 1 to 3.
  near(runner.worldPosition, 3, 0, 6);
});

test('lookAt turns -z to the target, whatever the parents do', () => {
  const rig = new Node3D();
  rig.angles.set(20, 130, 5);
  const eye = child(rig, 3, 1, 0);
  const target = new Node3D();
  target.position.set(-4, 9, 2);
  eye.lookAt(target.position);
  const { x, y, z } = eye.worldPosition;
  const away = Math.hypot(-4 - x, 9 - y, 2 - z);
  near(eye.forward, round((-4 - x) / away), round((9 - y) / away), round((2 - z) / away));
});

/** A parent that is moved, tilted and scaled. */
function crane(): Node3D {
  // The scene has to be on the stage, since `reparent` relinks only live nodes. The scale is even
  // on all axes, so a turned child gets no shear and its matrix can be decomposed.
  const node = child(stage.add(new Scene3D()).add(new Node3D()), 4, 9, -2);
  node.angles.set(25, 140, -10);
  node.scale.set(2, 2, 2);
  return node;
}

test('a world rotation reads back as written and leaves the position alone, under any parent', () => {
  const racer = child(crane(), 1, 0, 0);
  const before = racer.worldPosition.x;
  racer.worldAngles = { x: 0, y: 270, z: 30 };
  // Angles read from a quaternion lie within ±180, so 270 comes back as -90.
  near(racer.worldAngles, 0, -90, 30);
  near(racer.forward, 1, 0, 0);
  racer.rotate(0, 0, -30);
  near(racer.up, 0, 1, 0);
  near(racer.toLocal(racer.toWorld({ x: 1, y: 2, z: 3 })), 1, 2, 3);
  // Compared exactly: writing a rotation must not touch the position at all.
  expect(racer.worldPosition.x).toBe(before);
});

test("a node takes another's world pose, and keeps its own scale", () => {
  const [anchor, rig] = [child(crane(), 1, 2, 3), child(new Node3D(), 0, 0, 0)];
  rig.parent3D?.angles.set(0, 70, 15);
  rig.copyWorldPose(anchor);
  const { x, y, z } = anchor.toWorld({ x: 1, y: 1, z: 1 });
  // The anchor inherits a scale of 2 and the rig keeps 1, so (2, 2, 2) in the rig meets (1, 1, 1)
  // in the anchor.
  near(rig.toWorld({ x: 2, y: 2, z: 2 }), round(x), round(y), round(z));
});

test('a node that changes its parent stays where it is, and stays live', () => {
  const load = child(crane(), 1, 2, 3);
  const hook = child(load.scene?.add(new Node3D()) as Node3D, -5, 1, 0);
  hook.angles.y = 30;
  const onDisable = vi.fn();
  load.addScript(Script, { onDisable });
  // Close rather than equal, because inverting and decomposing matrices rounds.
  const before = load.worldMatrix.elements.map((value) => expect.closeTo(value));
  // Covers moves to a node, to the scene itself, which has no matrix to undo, and back.
  for (const parent of [hook, load.scene as Scene3D, hook]) {
    load.reparent(parent);
    expect([load.parent === parent, ...load.worldMatrix.elements]).toEqual([true, ...before]);
  }
  const { y } = load.worldPosition;
  // Shows that the transforms were relinked along with the nodes: the load must follow its last
  // parent.
  hook.position.y += 1;
  expect(load.worldPosition.y).toBeCloseTo(y + 1);
  expect(onDisable).not.toHaveBeenCalled();
});

function round(part: number): number {
  return Math.round(part * 1000) / 1000;
}

/** The runner's camera rig: the avatar stands at the origin, the road leads away from the camera. */
function lookFrom(rigPosition: number[], rigAngles: number[]): Camera {
  stage.fit(576, 360, 780, 3);
  const rig = stage.add(new Scene3D()).add(new Node3D());
  rig.position.set(rigPosition[0], rigPosition[1], rigPosition[2]);
  rig.angles.set(rigAngles[0], rigAngles[1], rigAngles[2]);
  const camera = rig.add(new Camera());
  camera.position.set(0, 24, -36);
  // The yaw of 180 makes the camera look along +z, down the road; the pitch tips it towards the
  // ground.
  camera.angles.set(-20, 180, 0);
  return camera;
}

test.each([
  ['running', [0, 0, 0], [0, 0, 0], { x: 0, y: 0, z: 0 }, 0.71],
  ['the end of the road', [0, 0, 0], [0, 0, 0], { x: 0, y: 0, z: 140 }, 0.35],
  ['feet at home', [2, -7, -7], [-15, 147.5, 4.8], { x: 0, y: 0, z: 0 }, 0.59],
  ['head at home', [2, -7, -7], [-15, 147.5, 4.8], { x: 0, y: 8, z: 0 }, 0.39],
])('%s is where the camera was built to show it', (_, at, turn, point, height) => {
  const seen = lookFrom(at, turn).toStage(point);
  // One decimal of precision accepts a difference below 0.05 of the stage height.
  expect(seen.y / stage.height).toBeCloseTo(height, 1);
  expect(seen.depth).toBeGreaterThan(0);
});

test('a lens shift moves the picture down by its part of the height', () => {
  const camera = lookFrom([0, 0, 0], [0, 0, 0]);
  const before = camera.toStage({ x: 5, y: 3, z: 20 });
  camera.shift = 0.15;
  const after = camera.toStage({ x: 5, y: 3, z: 20 });
  expect(after.x).toBeCloseTo(before.x);
  expect(after.y - before.y).toBeCloseTo(0.15 * stage.height);
});

test('a ray through the pixel of a point meets the point', () => {
  const camera = lookFrom([0, 0, 0], [0, 0, 0]);
  const seen = camera.toClient({ x: 5, y: 3, z: 20 });
  const { origin, direction } = camera.rayFromClient(seen.x, seen.y);
  // How many lengths of `direction` lead to the plane z = 20; it need not be a unit vector.
  const far = (20 - origin.z) / direction.z;
  near({ x: origin.x + direction.x * far, y: origin.y + direction.y * far, z: 20 }, 5, 3, 20);
});

test('all nodes of a class are found, the node itself included', () => {
  const root = new Camera();
  const rig = child(root, 0, 0, 0);
  const eye = rig.add(new Camera());
  expect(root.all(Camera)).toEqual([root, eye]);
  expect(rig.all(Camera)).toEqual([eye]);
});

test('a name is found anywhere below a scene, the first branch before its neighbours', () => {
  const scene = new Scene3D();
  const [building, street] = ['building', 'street'].map((name) => scene.add(new Node3D().set({ name })));
  const tenant = building.add(new Node3D()).add(new Camera().set({ name: 'person' }));
  street.add(new Node3D().set({ name: 'person' }));
  // The street's person lies one level higher, so a search level by level would meet it first, and
  // it is no `Camera`.
  expect(scene.search('person', Camera)).toBe(tenant);
  expect(scene.search('nobody')).toBeNull();
});
