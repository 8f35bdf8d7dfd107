import { clock, type Node3D } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import * as VynAni3D from '../../../../vyn/tween3d';
import * as GameData from '../../data/gameData';
import { GameEvent } from '../../events';
import { Colour, RoleAni, SoundId } from '../../gameEnum';
import { create3D } from '../../resources';
import { MainScene } from '../../world/mainScene';
import { sinkSigns } from '../../world/stair';
import { createParty } from '../../world/summits';
import { State } from './state';

/** The finish stair: the energy decides how many steps she climbs. All 25 lead on to the stage at the top. */
export class Destination extends State {
  static ins: Destination;

  /** How many steps are left to the top. */
  missingSteps = 0;

  override reset(): void {
    super.reset();
    this.all.Bubble.isDestination = false;
    VynAni3D.ClearTween(this.girl);
    VynAni3D.ClearTween(this.rig);
  }

  action(continueCb: () => void): void {
    const { role, all } = this;
    clock.once(200, this, () => {
      role.changeColor(Colour.rainbow);
      role.changeTravel(Colour.rainbow);
    });
    const effect = role.skin.add(create3D('effect_chongci') as Node3D);
    all.Bubble.isDestination = true;
    this.climb(() => {
      continueCb();
      effect.destroy();
      role.changeTravel(0);
    });
  }

  private climb(arrive: () => void): void {
    const { rainbowEnergyNum, rainbowEnergyMaxNum } = this.all.Bubble;
    const steps = Math.round(rainbowEnergyNum / (rainbowEnergyMaxNum / STEP_COUNT)); // in this order, halves are exact
    const speed = this.all.MoveForward.speed * 60 * 2;
    const timeFor = (way: number) => (1000 * way) / speed;
    const [start, high, far] = [steps ? 38 : 30, 3 * (steps - 1), 8 * steps];
    const [time1, time2] = [timeFor(start), timeFor(Math.hypot(far, high))];
    this.missingSteps = missingAfter(steps);
    VynEvent.notify(GameEvent.reduceStorage, [time1, time2 + 100]);

    const finish = () => (steps < STEP_COUNT ? arrive() : this.runToTop(timeFor(WAY_TO_STAGE), arrive));
    const stair = () => {
      if (!steps) return arrive();
      this.both((node, then) => {
        VynAni3D.moveZ(node, far, time2); // first, so that it has ended when the next move begins
        VynAni3D.moveY(node, high, time2, this, null, then);
      }, finish);
    };
    this.both((node, then) => VynAni3D.moveZ(node, start, time1, this, null, then), stair);
  }

  private runToTop(time: number, arrive: () => void): void {
    this.both((node, then) => {
      VynAni3D.moveZ(node, WAY_TO_STAGE, time, this, null, then);
      VynAni3D.moveToX(node, 0, time / 2);
    }, arrive);
  }

  /** Moves the camera rig and the avatar alike. `then` follows the avatar's move. */
  private both(move: (node: Node3D, then?: () => void) => void, then: () => void): void {
    move(this.rig);
    move(this.girl, then);
  }
}

const STEP_COUNT = 25;

/** How many steps are left to the top. The bubble of the step before her bursts, too, so that step counts as hers. */
function missingAfter(steps: number): number {
  if (steps === STEP_COUNT) return 0;
  return steps ? Math.max(STEP_COUNT - steps - 1, 1) : STEP_COUNT;
}

const WAY_TO_STAGE = 65;

/** The dance at the finish: she turns round, and the camera swings in front of her. */
export class Dance extends State {
  static ins: Dance;

  /** While it is set, the contact with a last bubble doesn't switch steering on again. */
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
    this.all.MoveForward.stopBubble(); // its end would play "run" during the dance
    role.playAniCrossFade(RoleAni.dance);
    role.foldWings(1);
    girl.add(createParty(MainScene.ins.summit));
    sinkSigns(role.segments);
    VynAni3D.rotateTo(girl, { x: 0, y: -180, z: 0 }, 300);
    VynAni3D.moveY(rig, -7, 1000);
    VynAni3D.rotateTo(rig, { x: -12, y: -20, z: 5 }, 1000);
    VynAni3D.moveZ(rig, 11, 1000);
    clock.once(1500, this, continueCb);
  }
}

export class Victory extends State {
  static ins: Victory;

  action(): void {
    clock.once(1500, this, () => VynEvent.notify(GameEvent.victory));
  }
}
