import { clock, Highlight, tweens } from '#engine';
import * as VynAni3D from '../../../../vyn/tween3d';
import { RoleAni } from '../../gameEnum';
import { showVeils } from '../../world/veils';
import { State } from './state';

/** A state before the run. It reports the position of the girl's head in every frame. */
abstract class Standing extends State {
  override actionStop(): void {
    clock.stop(this, this.follow);
  }

  protected followHead(): void {
    clock.everyFrames(1, this, this.follow);
  }

  private readonly follow = () => this.role.updateLevelDisplay();
}

/** The pose of the home screen: she dances in front of the camera. */
export class Ready extends Standing {
  static ins: Ready;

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
    role.camera.shift = HOME_SHIFT_FRACTION;
    showVeils(role.segments, false);
    this.followHead();
  }
}

/** The start of a run: the camera swings behind the girl. */
export class Start extends Standing {
  static ins: Start;

  action(_args: unknown[], continueCb: () => void): void {
    this.followHead();
    const highlight = this.role.skin.getScript(Highlight);
    if (highlight) tweens.to(highlight, AMONG_BUBBLES, SWING_MS);
    showVeils(this.role.segments, true);
    tweens.to(this.role.camera, { shift: 0 }, SWING_MS);
    VynAni3D.moveTo(this.rig, ORIGIN, SWING_MS);
    VynAni3D.rotateTo(this.rig, ORIGIN, SWING_MS, this, null, () => {
      continueCb();
      this.role.changeTravel(this.role.colorIndex);
    });
  }
}

const ORIGIN = { x: 0, y: 0, z: 0 };
const SWING_MS = 1000;
/** The shift that moves her picture up on the home screen, where the start hint lies at her feet. */
const HOME_SHIFT_FRACTION = -0.115;

/** Her outline on the road, where she runs among bubbles of all colours. From close by it would spoil her face. */
const AMONG_BUBBLES = { outline: 2.2, rim: 0.55 };
