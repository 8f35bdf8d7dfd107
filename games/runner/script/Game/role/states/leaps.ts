import { eases, Node3D, type Point3D, tweens } from '#engine';
import * as VynAni3D from '../../../../vyn/tween3d';
import { ResurgenceType } from '../../gameEnum';
import { JUMP_FALL_MS, JUMP_HEIGHT_METRES, JUMP_LENGTH_METRES, JUMP_RISE_MS } from '../../rules';
import { State } from './state';

/** A jump from a spring board. The player can steer in the air. */
export class Slope extends State {
  static ins: Slope;

  readonly high = JUMP_HEIGHT_METRES;
  readonly moveLen = JUMP_LENGTH_METRES;

  action(_args: unknown[], continueCb: () => void): void {
    continueCb();
    const above = this.rig.worldPosition.y - this.girl.worldPosition.y;
    this.throw(this.girl, 0);
    this.throw(this.rig, above);
    const { skin } = this.role;
    turn(skin, 360);
    turn(skin.getChild('box', Node3D), -360); // the collider doesn't spin with her
  }

  private throw(node: Node3D, ground: number): void {
    const { quadOut, quadIn } = eases;
    VynAni3D.moveToY(node, ground + this.high, JUMP_RISE_MS, this, quadOut, () =>
      VynAni3D.moveToY(node, ground, JUMP_FALL_MS, this, quadIn),
    );
    VynAni3D.moveZ(node, this.moveLen, JUMP_RISE_MS + JUMP_FALL_MS);
  }
}

/** Spins a node once around its vertical axis. */
function turn({ angles }: Node3D, degrees: number): void {
  tweens.to(angles, { y: degrees }, SPIN_MS, { ease: eases.sineInOut, done: () => (angles.y = 0) });
}

/** The time of her spin in the air. She looks ahead again before she lands. */
const SPIN_MS = 600;

/** A fall into a hole. During a sprint or the grace time after a revive, the girl runs over it. */
export class Drop extends State {
  static ins: Drop;

  /** The position of the girl when the fall began. */
  rolePos: Point3D = { x: 0, y: 0, z: 0 };
  /** The position of the camera rig when the fall began. */
  cameraPointPos: Point3D = { x: 0, y: 0, z: 0 };

  action(_args: unknown[], continueCb: () => void, defeatedCb: (reason: ResurgenceType) => void): void {
    if (this.all.MoveForward.isSprint || this.all.Resurgence.isResurgence) continueCb();
    else this.fall(defeatedCb);
  }

  private fall(defeatedCb: (reason: ResurgenceType) => void): void {
    const { girl, rig } = this;
    VynAni3D.ClearTween(girl);
    VynAni3D.ClearTween(rig);
    const { y } = girl.worldPosition;
    this.rolePos = positionOf(girl, y);
    this.cameraPointPos = positionOf(rig, y);
    VynAni3D.moveZ(girl, FALL_METRES, FALL_MS, this, null, () => defeatedCb(ResurgenceType.drop));
    VynAni3D.moveY(girl, -FALL_METRES, FALL_MS);
    VynAni3D.moveZ(rig, FALL_METRES, FALL_MS);
  }
}

/** The depth of the fall, which is also its length along the road. */
const FALL_METRES = 30;
const FALL_MS = 1000;

/** The position of a node, lowered by the height of her jump. */
function positionOf({ worldPosition: { x, y, z } }: Node3D, height: number): Point3D {
  return { x, y: y - height, z };
}
