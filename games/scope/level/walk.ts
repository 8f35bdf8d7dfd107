import { Quaternion, type Vector3 } from '#engine';
import { frame } from '../core/frame';
import { MathTools } from '../core/mathTools';
import type { NpcComponent } from './npcComponent';
import { WalkState } from './states';

/** Moves a person on his round: he turns to the next waypoint, then walks there. Called in every frame. */
export function walk(person: NpcComponent): void {
  if (person.roadState === WalkState.turning) turn(person);
  else step(person);
}

function turn(person: NpcComponent): void {
  const waypoint = person.roadData[person.roadIndex];
  const flat = directionTo(person, waypoint).setY(0).normalize();
  const facing = person.owner.forward.negate().setY(0);
  const blend = facing.clone().lerp(flat, TURN_FRACTION);
  face(person, blend.add(person.owner.worldPosition.toVector3()));
  if (MathTools.getAngleVector(flat, facing) > STRAIGHT_RADIANS) return;
  face(person, waypoint);
  person.selfMoveDirect = directionTo(person, waypoint);
  person.roadState = WalkState.walking;
}

function step(person: NpcComponent): void {
  const { owner, roadData, selfMoveDirect } = person;
  const length = person.selfMoveSpeed * frame.ticks;
  if (roadData[person.roadIndex].distanceTo(owner.worldPosition.toVector3()) < length) {
    person.roadIndex = (person.roadIndex + 1) % roadData.length;
    person.roadState = WalkState.turning;
  } else {
    owner.translate(selfMoveDirect.x * length, 0, selfMoveDirect.z * length);
  }
}

function directionTo({ owner }: NpcComponent, point: Vector3): Vector3 {
  return point.clone().sub(owner.worldPosition.toVector3()).normalize();
}

/** Turns a person to a point. `lookAt` would turn his back to it, since people are modelled facing +z. */
function face({ owner }: NpcComponent, point: Vector3): void {
  owner.lookAt(point);
  owner.worldRotation = owner.worldRotation.premultiply(HALF_TURN);
}

/** A person stops turning when the next waypoint is within this angle. */
const STRAIGHT_RADIANS = 0.1;
/** The fraction of the remaining turn that a person makes in a frame. */
const TURN_FRACTION = 0.05;
const HALF_TURN = new Quaternion(0, 1, 0, 0);
