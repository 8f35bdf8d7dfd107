import type { Node3D, Vector3 } from '#engine';
import { placeOf } from '../core/mathTools';
import { UserDataStore } from '../core/userDataStore';

/** Carries a body along the points of a death path. */
export class DeathPath {
  dieBezierIndex = 0;
  /** 10 moving to a point, 20 next point, 30 done. */
  dieBezierState = 10;

  constructor(
    private readonly body: Node3D,
    /** In world space. */
    private readonly dieBezierData: Vector3[],
    /** Scene units per frame unit, and what it loses per frame. */
    private dieBezierSpeed: number,
    private readonly dieBezierSpeedMin: number,
  ) {}

  update(): void {
    if (this.dieBezierState === 10) this.move();
    else if (this.dieBezierState === 20) {
      this.dieBezierIndex += 1;
      this.dieBezierState = this.dieBezierIndex < this.dieBezierData.length ? 10 : 30;
    }
  }

  private move(): void {
    const way = this.dieBezierData[this.dieBezierIndex].clone().sub(placeOf(this.body));
    const step = this.dieBezierSpeed * UserDataStore.frameOffsetValue;
    if (way.length() <= step) this.dieBezierState = 20;
    const { x, y, z } = way.normalize().multiplyScalar(step);
    this.body.translate(x, y, z);
    this.dieBezierSpeed -= this.dieBezierSpeedMin;
    if (this.dieBezierSpeed <= 0) this.dieBezierState = 20;
  }
}

/** Flings a body away from the shooter, slower and slower. */
export class FlyBack {
  /** 10 flying, 20 stopped. */
  isisTransformState = 10;
  selfFlyMoveSpeed = 1.2;

  constructor(
    private readonly body: Node3D,
    /** A unit vector to the shooter. */
    private readonly isisTransformDirection: Vector3,
  ) {}

  update(): void {
    if (this.isisTransformState !== 10) return;
    const { x, z } = this.isisTransformDirection;
    const step = this.selfFlyMoveSpeed * UserDataStore.frameOffsetValue ** 2 * 0.01;
    this.body.translate(-x * step, 0, -z * step);
    this.selfFlyMoveSpeed -= 0.005;
    if (this.selfFlyMoveSpeed <= 0) this.isisTransformState = 20;
  }
}
