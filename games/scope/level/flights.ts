import { frame } from '../core/frame';
import type { NpcComponent } from './npcComponent';
import { FlyBackState, PathState } from './states';

/** Flings a body away from the shooter, slower and slower. Called in every frame. */
export function flyBack(person: NpcComponent): void {
  if (person.isisTransformState !== FlyBackState.flying) return;
  const { x, z } = person.isisTransformDirection;
  const step = person.selfFlyMoveSpeed * frame.ticks ** 2 * METRES_PER_SPEED;
  person.owner.translate(-x * step, 0, -z * step);
  person.selfFlyMoveSpeed -= SPEED_LOSS_PER_FRAME;
  if (person.selfFlyMoveSpeed <= 0) person.isisTransformState = FlyBackState.stopped;
}

/** Lets a body fall along the points of a death path. Called in every frame. */
export function followPath(person: NpcComponent): void {
  if (person.dieBezierState === PathState.moving) moveToPoint(person);
  else if (person.dieBezierState === PathState.nextPoint) {
    person.dieBezierIndex += 1;
    person.dieBezierState = person.dieBezierIndex < person.dieBezierData.length ? PathState.moving : PathState.done;
  }
}

function moveToPoint(person: NpcComponent): void {
  const way = person.dieBezierData[person.dieBezierIndex].clone().sub(person.owner.worldPosition.toVector3());
  const step = person.dieBezierSpeed * frame.ticks;
  if (way.length() <= step) person.dieBezierState = PathState.nextPoint;
  const { x, y, z } = way.normalize().multiplyScalar(step);
  person.owner.translate(x, y, z);
  person.dieBezierSpeed -= person.dieBezierSpeedMin;
  if (person.dieBezierSpeed <= 0) person.dieBezierState = PathState.nextPoint;
}

/** How far a speed of 1 carries a body in a tick. */
const METRES_PER_SPEED = 0.01;
const SPEED_LOSS_PER_FRAME = 0.005;
