import { clock } from '#engine';
import * as VynAni3D from '../../../../vyn/tween3d';
import { RoleAni } from '../../enums';
import { State } from './state';

/** She stands before the road; a label above her head stays there. */
abstract class Standing extends State {
  override actionStop(): void {
    clock.stop(this, this.follow);
  }

  protected followHead(): void {
    clock.everyFrames(1, this, this.follow);
  }

  private readonly follow = () => this.role.updateLevelDisplay();
}

/** The home screen: she dances toward the camera. */
export class Ready extends Standing {
  action(): void {
    const { role, girl, rig } = this;
    rig.worldPosition.set(2, -7, -7);
    rig.angles.set(-15, 147.5, 4.8);
    girl.position.set(0, 0, 0);
    girl.scale.set(1, 1, 1);
    girl.angles.set(0, 0, 0);
    role.changeSkin();
    role.changeColor();
    role.changeTravel(0);
    role.playAniRole(RoleAni.dance);
    this.followHead();
  }
}

/** The camera swings behind her. */
export class Start extends Standing {
  action(continueCb: () => void): void {
    this.followHead();
    VynAni3D.moveTo(this.rig, ORIGIN, SWING);
    VynAni3D.rotateTo(this.rig, ORIGIN, SWING, this, null, () => {
      continueCb();
      this.role.changeTravel(this.role.colorIndex);
    });
  }
}

const ORIGIN = { x: 0, y: 0, z: 0 };
const SWING = 1000;
