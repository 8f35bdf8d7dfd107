import { eases, type Node3D, type Point3D } from '#engine';
import * as VynAni3D from '../../../../vyn/tween3d';
import { RoleAni } from '../../enums';
import { State } from './state';

/** A spring board throws her high and far. She can be steered in the air. */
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

/** A hole in the road. In a sprint, and right after a revive, she runs over it. */
export class Drop extends State {
  /** Where she and the camera were on the road. */
  rolePos: Point3D = { x: 0, y: 0, z: 0 };
  cameraPointPos: Point3D = { x: 0, y: 0, z: 0 };

  action(continueCb: () => void, defeatedCb: () => void): void {
    if (this.all.MoveForward.isSprint || this.all.Resurgence.isResurgence) continueCb();
    else this.fall(defeatedCb);
  }

  private fall(defeatedCb: () => void): void {
    const { girl, rig } = this;
    VynAni3D.ClearTween(girl);
    VynAni3D.ClearTween(rig);
    this.all.MoveForward.stopBubble(); // its end would let her run in the air
    this.role.playAniRole(RoleAni.tumble);
    const { y } = girl.worldPosition;
    this.rolePos = placeOf(girl, y);
    this.cameraPointPos = placeOf(rig, y);
    VynAni3D.moveZ(girl, 30, 1000, this, null, defeatedCb);
    VynAni3D.moveY(girl, -30, 1000);
    VynAni3D.moveZ(rig, 30, 1000);
  }
}

/** Where a node would be if she stood on the road. */
function placeOf({ worldPosition: { x, y, z } }: Node3D, height: number): Point3D {
  return { x, y: y - height, z };
}
