import { type Node3D, Quaternion, Vector3 } from '#engine';
import { MathTools, placeOf } from '../core/mathTools';
import { UserDataStore } from '../core/userDataStore';
import { WalkState } from './states';

/** Takes a person along a loop of waypoints: he turns to the next one, then walks there. */
export class Walk {
  roadIndex = 0;
  roadState = WalkState.turning;
  /** Scene units per frame unit. */
  selfMoveSpeed = 0.01;
  selfMoveDirect = new Vector3();

  constructor(
    private readonly person: Node3D,
    /** In world space. */
    private readonly roadData: Vector3[],
  ) {}

  update(): void {
    if (this.roadState === WalkState.turning) this.turn();
    else this.step();
  }

  private turn(): void {
    const flat = this.wayTo(this.roadData[this.roadIndex]).setY(0).normalize();
    const facing = this.person.forward.negate().setY(0);
    const blend = facing.clone().lerp(flat, TURN_PART);
    this.face(blend.add(placeOf(this.person)));
    if (MathTools.getAngleVector(flat, facing) > STRAIGHT_RADIANS) return;
    this.face(this.roadData[this.roadIndex]);
    this.selfMoveDirect = this.wayTo(this.roadData[this.roadIndex]);
    this.roadState = WalkState.walking;
  }

  private step(): void {
    const length = this.selfMoveSpeed * UserDataStore.frameOffsetValue;
    const target = this.roadData[this.roadIndex];
    if (target.distanceTo(placeOf(this.person)) < length) {
      this.roadIndex = (this.roadIndex + 1) % this.roadData.length;
      this.roadState = WalkState.turning;
    } else {
      this.person.translate(this.selfMoveDirect.x * length, 0, this.selfMoveDirect.z * length);
    }
  }

  private wayTo(point: Vector3): Vector3 {
    return point.clone().sub(placeOf(this.person)).normalize();
  }

  /** People are modelled facing +z, while `lookAt` turns -z. */
  private face(point: Vector3): void {
    this.person.lookAt(point);
    this.person.worldRotation = this.person.worldRotation.premultiply(HALF_TURN);
  }
}

/** Below this angle to the next waypoint, he walks on. */
const STRAIGHT_RADIANS = 0.1;
/** The part of the way to the new direction that he turns in a frame. */
const TURN_PART = 0.05;
const HALF_TURN = new Quaternion(0, 1, 0, 0);
