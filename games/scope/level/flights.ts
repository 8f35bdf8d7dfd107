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

/** Moves a falling body along the points of its death path. Called in every frame. */
export function followPath(person: NpcComponent): void {
  if (person.dieBezierState === PathState.moving) moveToPoint(person);
  else if (person.dieBezierState === PathState.nextPoint) {
    person.dieBezierIndex += 1;
    person.dieBezierState = person.dieBezierIndex < person.dieBezierData.length ? PathState.moving : PathState.done;
  }
}

function moveToPoint(person: NpcComponent): void {
  const distance = person.dieBezierData[person.dieBezierIndex].clone().sub(person.owner.worldPosition.toVector3());
  const step = person.dieBezierSpeed * frame.ticks;
  if (distance.length() <= step) person.dieBezierState = PathState.nextPoint;
  const { x, y, z } = distance.normalize().multiplyScalar(step);
  person.owner.translate(x, y, z);
  person.dieBezierSpeed -= person.dieBezierSpeedMin;
  if (person.dieBezierSpeed <= 0) person.dieBezierState = PathState.nextPoint;
}

/** The distance that a body covers in a tick at a speed of 1. */
const METRES_PER_SPEED = 0.01;
const SPEED_LOSS_PER_FRAME = 0.005;
