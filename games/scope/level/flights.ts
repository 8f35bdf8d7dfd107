import type { Node3D, Vector3 } from '#engine';
import { placeOf } from '../core/mathTools';
import { UserDataStore } from '../core/userDataStore';
import { FlyBackState, PathState } from './states';

/** Carries a body along the points of a death path. */
export class DeathPath {
  dieBezierIndex = 0;
  dieBezierState = PathState.moving;

  constructor(
    private readonly body: Node3D,
    /** In world space. */
    private readonly dieBezierData: Vector3[],
    /** Scene units per frame unit, and what it loses per frame. */
    private dieBezierSpeed: number,
    private readonly dieBezierSpeedMin: number,
  ) {}

  update(): void {
    if (this.dieBezierState === PathState.moving) this.move();
    else if (this.dieBezierState === PathState.nextPoint) {
      this.dieBezierIndex += 1;
      this.dieBezierState = this.dieBezierIndex < this.dieBezierData.length ? PathState.moving : PathState.done;
    }
  }

  private move(): void {
    const way = this.dieBezierData[this.dieBezierIndex].clone().sub(placeOf(this.body));
    const step = this.dieBezierSpeed * UserDataStore.frameOffsetValue;
    if (way.length() <= step) this.dieBezierState = PathState.nextPoint;
    const { x, y, z } = way.normalize().multiplyScalar(step);
    this.body.translate(x, y, z);
    this.dieBezierSpeed -= this.dieBezierSpeedMin;
    if (this.dieBezierSpeed <= 0) this.dieBezierState = PathState.nextPoint;
  }
}

/** Flings a body away from the shooter, slower and slower. */
export class FlyBack {
  isisTransformState = FlyBackState.flying;
  selfFlyMoveSpeed = 1.2;

  constructor(
    private readonly body: Node3D,
    /** A unit vector to the shooter. */
    private readonly isisTransformDirection: Vector3,
  ) {}

  update(): void {
    if (this.isisTransformState !== FlyBackState.flying) return;
    const { x, z } = this.isisTransformDirection;
    const step = this.selfFlyMoveSpeed * UserDataStore.frameOffsetValue ** 2 * 0.01;
    this.body.translate(-x * step, 0, -z * step);
    this.selfFlyMoveSpeed -= 0.005;
    if (this.selfFlyMoveSpeed <= 0) this.isisTransformState = FlyBackState.stopped;
  }
}
