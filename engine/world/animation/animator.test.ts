/*
 * Checks how an `Animator` counts time, changes state and cross-fades, judged by the height of one
 * animated node. Each test builds a fresh rig, moves time on with `step` in milliseconds, then
 * compares the state, the normalized time or the world position. The stage is shared, so it is
 * emptied after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { step } from '../../frame';
import { stage } from '../../screen/stage';
import { Node3D } from '../node3d';
import { Scene3D } from '../scene3d';
import { Animator } from './animator';
import { type Clip, clipOf } from './clip';

afterEach(() => stage.destroyChildren());

/** A clip of one second in which the hand goes from one height to another. */
function lift(name: string, from: number, to: number, loops = false): Clip {
  // Each key is x, y, z, so only y moves. The clip lasts one second, which makes normalized time
  // equal to seconds at speed 1.
  const values = new Float32Array([0, from, 0, 0, to, 0]);
  return clipOf(name, loops, [
    { node: 'hand', property: 'position', times: new Float32Array([0, 1]), values, restLength: 0 },
  ]);
}

function createRig(): { animator: Animator; hand: Node3D } {
  const root = new Node3D();
  const hand = root.add(new Node3D());
  hand.name = 'hand';
  const animator = root.addScript(Animator, {
    states: {
      idle: { clip: lift('idle', 0, 8, true) },
      shoot: { clip: lift('shoot', 10, 20), next: 'idle' },
      fall: { clip: lift('fall', 10, 0) },
    },
  });
  // Going live starts the first state, `idle`, and binds its tracks by name, so the hand must be
  // named and in place before this.
  stage.add(new Scene3D()).add(root);
  return { animator, hand };
}

test('time counts on when a clip repeats, and ends at 1 when it does not', () => {
  const { animator, hand } = createRig();
  // 2.25 loops sample the clip at 0.25: 0 + 8 × 0.25 = 2.
  step(2250);
  expect({ state: animator.state, time: animator.time, y: hand.worldPosition.y }).toEqual({
    state: 'idle',
    time: 2.25,
    y: 2,
  });
  animator.play('fall');
  step(750);
  expect({ time: animator.time, y: hand.worldPosition.y }).toEqual({ time: 0.75, y: 2.5 });
  step(750);
  expect({ time: animator.time, y: hand.worldPosition.y }).toEqual({ time: 1, y: 0 });
});

test('a state leads on to the next; playing it again starts it anew', () => {
  const { animator, hand } = createRig();
  animator.play('shoot');
  step(900);
  animator.play('shoot', 0.5);
  // Restarted at 0.5, not at 0.9: 10 + 10 × 0.5 = 15.
  expect(hand.worldPosition.y).toBe(15);
  step(600);
  expect(animator.state).toBe('idle');
});

test('a cross-fade leads from the pose of the moment into the new clip', () => {
  const { animator, hand } = createRig();
  step(500);
  animator.crossFade('fall', 0.5);
  expect(hand.worldPosition.y).toBe(4);
  step(250);
  // Halfway through the fade both poses weigh the same: 4 from `idle`, 7.5 from `fall` at 0.25.
  expect(hand.worldPosition.y).toBeCloseTo((4 + 7.5) / 2);
  step(250);
  expect(hand.worldPosition.y).toBe(5);
});

test('at speed 0 time stands still; an unknown state changes nothing, with one warning', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { animator } = createRig();
  animator.speed = 0;
  step(500);
  expect([animator.play('swim'), animator.play('swim')]).toEqual([false, false]);
  expect({ state: animator.state, time: animator.time }).toEqual({ state: 'idle', time: 0 });
  expect(warn).toHaveBeenCalledTimes(1);
});
