import { clock, type Node3D } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import * as VynAni3D from '../../../../vyn/tween3d';
import * as GameData from '../../data/gameData';
import { Colour, RoleAni, SoundId } from '../../enums';
import { GameEvent } from '../../events';
import { create3D } from '../../resources';
import { State } from './state';

/** She climbs the stair as far as her energy goes; who has it all runs on to the party at the top. */
export class Destination extends State {
  override reset(): void {
    super.reset();
    this.all.Bubble.isDestination = false;
    VynAni3D.ClearTween(this.girl);
    VynAni3D.ClearTween(this.rig);
    this.role.tiltCamera();
  }

  action(continueCb: () => void): void {
    const { role, all } = this;
    clock.once(200, this, () => {
      role.changeColor(Colour.rainbow);
      role.changeTravel(Colour.rainbow);
    });
    const effect = role.skin.add(create3D('effect_chongci') as Node3D);
    all.Bubble.isDestination = true;
    role.tiltCamera(CLIMB_PITCH, TILT_TIME);
    this.climb(() => {
      role.tiltCamera(undefined, TILT_TIME);
      continueCb();
      effect.destroy();
      role.changeTravel(0);
    });
  }

  private climb(arrive: () => void): void {
    const { rainbowEnergyNum, rainbowEnergyMaxNum } = this.all.Bubble;
    const steps = Math.round((rainbowEnergyNum / rainbowEnergyMaxNum) * STEPS);
    const speed = this.all.MoveForward.speed * 60 * 2;
    const timeFor = (way: number) => (1000 * way) / speed;
    const [start, high, far] = [steps ? 38 : 30, 3 * (steps - 1), 8 * steps];
    const [time1, time2] = [timeFor(start), timeFor(Math.hypot(far, high))];
    VynEvent.notify(GameEvent.reduceStorage, [time1, time2 + 100]);

    const finish = () => (steps < STEPS ? arrive() : this.runToTop(timeFor(TOP), arrive));
    const stair = () => {
      if (!steps) return arrive();
      this.both((node, then) => {
        VynAni3D.moveY(node, high, time2, this, null, then);
        VynAni3D.moveZ(node, far, time2);
      }, finish);
    };
    this.both((node, then) => VynAni3D.moveZ(node, start, time1, this, null, then), stair);
  }

  private runToTop(time: number, arrive: () => void): void {
    this.both((node, then) => {
      VynAni3D.moveZ(node, TOP, time, this, null, then);
      VynAni3D.moveToX(node, 0, time / 2);
    }, arrive);
  }

  /** The camera goes with her; what comes then waits for her. */
  private both(move: (node: Node3D, then?: () => void) => void, then: () => void): void {
    move(this.rig);
    move(this.girl, then);
  }
}

/** On the stair the camera looks up, so that the top is seen. */
const CLIMB_PITCH = -21;
const TILT_TIME = 600;

const STEPS = 25;
/** From the last step to the stage of the party. */
const TOP = 65;

/** She turns to the camera, which comes round. */
export class Dance extends State {
  /** Her last step may still burst a bubble, but she is no longer steered. */
  isDancing = false;

  override reset(): void {
    super.reset();
    this.isDancing = false;
  }

  action(continueCb: () => void): void {
    const { role, girl, rig } = this;
    this.isDancing = true;
    VynEvent.notify(GameEvent.hideStorage);
    GameData.Sound.playSoundByID(SoundId.finish);
    this.all.MoveForward.stopBubble(); // its end would let her run on the spot
    role.playAniCrossFade(RoleAni.dance);
    girl.add(create3D('effect_confetti') as Node3D);
    VynAni3D.rotateTo(girl, { x: 0, y: -180, z: 0 }, 300);
    VynAni3D.moveToX(rig, girl.worldPosition.x, 1000); // it has followed her only a part of the way to the side
    VynAni3D.moveY(rig, -7, 1000);
    VynAni3D.rotateTo(rig, { x: -12, y: -20, z: 5 }, 1000);
    VynAni3D.moveZ(rig, 11, 1000);
    clock.once(1500, this, continueCb);
  }
}

export class Victory extends State {
  action(): void {
    clock.once(1500, this, () => VynEvent.notify(GameEvent.victory));
  }
}
