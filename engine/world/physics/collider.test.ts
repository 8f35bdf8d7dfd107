/*
 * Moves colliders through whole frames and checks which contacts are reported, and in what order.
 * `road` sets up the runner, its `put` adds obstacles, and `walk` moves a node, runs one step and
 * drains the log that `Listener` writes. The tests share that log, so `road` empties it first.
 */
import { afterEach, expect, test } from 'vitest';
import { step } from '../../frame';
import { stage } from '../../screen/stage';
import { FRAME } from '../../time/pace';
import { Script } from '../../tree/script';
import { Node3D } from '../node3d';
import { Scene3D } from '../scene3d';
import type { ColliderShape } from './body';
import { Collider } from './collider';

afterEach(() => stage.destroyChildren());

const events: string[] = [];

class Listener extends Script<Node3D> {
  onTriggerEnter(other: Node3D): void {
    events.push(other.name);
  }
  onTriggerExit(other: Node3D): void {
    events.push(`-${other.name}`);
  }
}

/** A runner, 2 wide, 6 high and 2 deep, that has just come to the start of the road. */
function road(): { runner: Node3D; put: (name: string, z: number, shape?: ColliderShape) => Node3D } {
  events.length = 0;
  const scene = stage.add(new Scene3D());
  const put = (name: string, z: number, shape: ColliderShape = { shape: 'box', size: [4, 4, 1] }) => {
    const node = new Node3D();
    node.name = name;
    node.position.z = z;
    node.addScript(Collider, { shapes: [shape] });
    return scene.add(node);
  };
  const runner = put('runner', 0, { shape: 'box', size: [2, 6, 2], center: [0, 3, 0] });
  runner.addScript(Listener);
  // A body's first step counts as no motion, so this one sets the starting point: the runner at
  // 0.5, its front at 1.5.
  walk(runner, 0.5);
  return { runner, put };
}

function walk(node: Node3D, distance: number): string[] {
  node.position.z += distance;
  step(FRAME);
  return events.splice(0);
}

test('all that lies on the way is touched once, in its order, however far a step goes', () => {
  const { runner, put } = road();
  put('gate', 7);
  put('bubble', 4, { shape: 'sphere', radius: 0.5 });
  expect(walk(runner, 1)).toEqual([]);
  // The front goes from 2.5 to 8.5 and meets the bubble at 3.5, after 1/6 of the step, and the
  // gate at 6.5, after 4/6. The back ends at 6.5, past the bubble but still on the gate.
  expect(walk(runner, 6)).toEqual(['bubble', 'gate', '-bubble']);
  expect(walk(runner, 0.1)).toEqual([]);
  expect(walk(runner, 3)).toEqual(['-gate']);
});

// In the second row the corner ends √(0.9² + 0.8²) ≈ 1.2 from the ball's centre, though the
// projections overlap on x and z. In the last two the runner ends beyond the bar, so only its path
// can touch it.
test.each<[string, ColliderShape, number, number, number, boolean]>([
  ['a ball right ahead', { shape: 'sphere', radius: 1 }, 0, 0, 2.7, true],
  ['a ball that the corner just misses', { shape: 'sphere', radius: 1 }, 1.9, 0, 2.7, false],
  ['a bar that lies across', { shape: 'box', size: [6, 6, 0.2] }, 3.5, 0, 8, true],
  ['the same bar, turned along the road', { shape: 'box', size: [6, 6, 0.2] }, 3.5, 90, 8, false],
])('%s', (_, shape, x, yaw, distance, touched) => {
  const { runner, put } = road();
  const other = put('it', 5, shape);
  other.position.x = x;
  other.angles.y = yaw;
  expect(walk(runner, distance).includes('it')).toBe(touched);
});

test('a collider at rest hears of one that moves into it', () => {
  const { put } = road();
  const wall = put('wall', 30);
  step(FRAME);
  for (let i = 0; i < 5; i += 1) wall.position.z -= 1;
  walk(wall, -4);
  expect(walk(wall, -40)).toEqual(['wall', '-wall']);
});

test('a teleported collider touches nothing in between', () => {
  const { runner, put } = road();
  put('wall', 20);
  put('bubble', 50);
  walk(runner, 1);
  // A move can only be a teleport beyond four times the bounding radius, here 4 × 5 = 20. Its
  // motion is then zeroed, so just the end position counts.
  expect(walk(runner, 48.5)).toEqual(['bubble']);
});

test('a touch may take away what would be touched next; what is not active is not there', () => {
  const { runner, put } = road();
  const bubble = put('bubble', 4);
  const gem = bubble.add(put('gem', 1));
  put('gate', 6).active = false;
  runner.addScript(
    class extends Script<Node3D> {
      /**
       * The gem is already listed for this step, but `enter` skips it, as it is no longer live.
       */
      onTriggerEnter = () => bubble.destroy();
    },
  );
  expect(walk(runner, 9)).toEqual(['bubble']);
  expect(gem.destroyed).toBe(true);
});

test('a collider that is switched off as one contact ends hears nothing of the others', () => {
  const { runner, put } = road();
  put('gate', 4);
  put('bubble', 4);
  runner.addScript(
    class extends Script<Node3D> {
      onTriggerExit = () => {
        runner.active = false;
      };
    },
  );
  expect(walk(runner, 4)).toEqual(['gate', 'bubble']);
  // Contacts end from the last to the first; switching off empties `touching`, so the loop finds
  // no gate.
  expect(walk(runner, 20)).toEqual(['-bubble']);
});
