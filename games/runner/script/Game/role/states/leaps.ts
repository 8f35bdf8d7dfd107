import { eases, type Node3D, type Point3D } from '#engine';
import * as VynAni3D from '../../../../vyn/tween3d';
import { RoleAni } from '../../enums';
import { endOfHole } from '../../world/roadLook';
import { State } from './state';

/** A jump from a spring board. The player can steer in the air. */
export class Slope extends State {
  readonly high = 20;
  readonly moveLen = 70;

  action(continueCb: () => void): void {
    continueCb();
    const above = this.rig.worldPosition.y - this.girl.worldPosition.y;
    this.throw(this.girl, 0);
    this.throw(this.rig, above);
  }

  private throw(node: Node3D, ground: number): void {
    const { quadOut, quadIn } = eases;
    VynAni3D.moveToY(node, ground + this.high, 150, this, quadOut, () =>
      VynAni3D.moveToY(node, ground, 500, this, quadIn),
    );
    VynAni3D.moveZ(node, this.moveLen, 650);
  }
}

/** A fall into a hole. During a sprint or the grace time after a revive, the avatar runs over it. */
export class Drop extends State {
  /** Where the avatar and the camera rig were when the fall began. */
  rolePos: Point3D = { x: 0, y: 0, z: 0 };
  cameraPointPos: Point3D = { x: 0, y: 0, z: 0 };

  action(hole: Node3D, continueCb: () => void, defeatedCb: () => void): void {
    if (this.all.MoveForward.isSprint || this.all.Resurgence.isResurgence) continueCb();
    else {
      this.fall(() => {
        this.role.fall(true);
        defeatedCb();
      });
      this.showFall(hole);
    }
  }

  /** Keeps her body in front of the far wall of the hole, and lets the camera look down after her. */
  private showFall(hole: Node3D): void {
    const { girl, rig, role } = this;
    const room = endOfHole(hole) - girl.worldPosition.z - BODY;
    VynAni3D.moveZ(role.skin, Math.min(room, LANDING), 1000);
    role.tiltCamera(PITCH, LOOK);
    VynAni3D.moveToX(rig, girl.worldPosition.x, LOOK);
  }

  private fall(defeatedCb: () => void): void {
    const { girl, rig } = this;
    VynAni3D.ClearTween(girl);
    VynAni3D.ClearTween(rig);
    this.all.MoveForward.stopBubble(); // its end would play "run" in the air
    this.role.playAniRole(RoleAni.tumble);
    const { y } = girl.worldPosition;
    this.rolePos = placeOf(girl, y);
    this.cameraPointPos = placeOf(rig, y);
    VynAni3D.moveZ(girl, FALL, 1000, this, null, defeatedCb);
    VynAni3D.moveY(girl, -FALL, 1000);
    VynAni3D.moveZ(rig, FALL, 1000);
  }
}

/** The depth of the fall, and its length along the road. */
const FALL = 30;
/** How far her body moves ahead at most, and its distance from the far wall. */
const LANDING = 9;
const BODY = 3;
/** The pitch of the camera that looks into the hole, in degrees. */
const PITCH = -66;
/** The duration of that camera move, in ms. */
const LOOK = 600;

/** The position of a node, lowered by the height of her jump. */
function placeOf({ worldPosition: { x, y, z } }: Node3D, height: number): Point3D {
  return { x, y: y - height, z };
}
