import { clock } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import * as VynAni3D from '../../../../vyn/tween3d';
import * as GameData from '../../data/gameData';
import { GameEvent } from '../../events';
import { RoleAni, SoundId } from '../../gameEnum';
import { MainScene } from '../../world/mainScene';
import { sinkSigns } from '../../world/stair';
import { createParty } from '../../world/summits';
import { State } from './state';

/** The dance at the finish: she turns round, and the camera swings in front of her. */
export class Dance extends State {
  static ins: Dance;

  /** Whether she dances. The contact with a last bubble then doesn't switch steering on again. */
  isDancing = false;

  override reset(): void {
    super.reset();
    this.isDancing = false;
  }

  action(_args: unknown[], continueCb: () => void): void {
    const { role, girl, rig } = this;
    this.isDancing = true;
    VynEvent.notify(GameEvent.hideStorage);
    GameData.Sound.playSoundByID(SoundId.finish);
    this.all.MoveForward.stopBubble(); // its end would play "run" during the dance
    role.playAniCrossFade(RoleAni.dance);
    girl.add(createParty(MainScene.ins.summit));
    sinkSigns(role.segments);
    VynAni3D.rotateTo(girl, { x: 0, y: -180, z: 0 }, TURN_MS);
    VynAni3D.moveToX(rig, girl.worldPosition.x, SWING_MS); // it has followed her sideways moves only in part
    VynAni3D.moveY(rig, -7, SWING_MS);
    VynAni3D.rotateTo(rig, { x: -12, y: -20, z: 5 }, SWING_MS);
    VynAni3D.moveZ(rig, 11, SWING_MS);
    clock.once(DANCE_MS, this, continueCb);
  }
}

const TURN_MS = 300;
const SWING_MS = 1000;
const DANCE_MS = 1500;
