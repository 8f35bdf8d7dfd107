import { clock, eases, type Node3D } from '#engine';
import * as VynPlatform from '../../../../vyn/platform';
import * as VynSound from '../../../../vyn/sound';
import * as VynAni3D from '../../../../vyn/tween3d';
import * as GameData from '../../data/gameData';
import { LevelMode, RoleAni, SoundId } from '../../enums';
import { State } from './state';

/** A wall throws the avatar back and costs energy. Then she is invincible for a while. */
export class Wall extends State {
  readonly invincibleTime = 3000;
  isInvincible = false;
  private readonly invincibleCaller = {};

  get subBubbleNum(): number {
    return GameData.Level.mode === LevelMode.endless ? 25 : 10;
  }

  override reset(): void {
    super.reset();
    this.isInvincible = false;
    clock.stopAll(this.invincibleCaller);
  }

  action(wall: Node3D, continueCb: () => void, defeatedCb: () => void): void {
    this.all.MoveForward.stopBubble();
    if (this.all.isSafe) {
      kickAway(wall);
      continueCb();
    } else this.hit(wall, continueCb, defeatedCb);
  }

  private hit(wall: Node3D, continueCb: () => void, defeatedCb: () => void): void {
    VynPlatform.System.shakeShort();
    this.all.Bubble.rainbowEnergyNum -= this.subBubbleNum;
    GameData.Sound.playSoundByID(SoundId.crash);
    this.role.flinch();
    this.role.fall(this.all.Bubble.rainbowEnergyNum < 0);
    this.all.MoveCrosswise.wait();
    VynSound.vibrate();
    this.throwBack(() => {
      clearWay(wall);
      this.land(continueCb, defeatedCb);
    });
  }

  private throwBack(land: () => void): void {
    const { girl, rig } = this;
    VynAni3D.ClearTween(girl); // she may be in the middle of a jump
    VynAni3D.ClearTween(rig);
    const { y } = girl.worldPosition;
    const time = 200 + 50 * y;
    VynAni3D.moveZ(girl, -10, time, this, eases.quadOut, land);
    VynAni3D.moveY(girl, -y, time);
    VynAni3D.moveZ(rig, -10, time);
    VynAni3D.moveY(rig, -y, time);
  }

  private land(continueCb: () => void, defeatedCb: () => void): void {
    if (this.all.Bubble.rainbowEnergyNum < 0) {
      defeatedCb();
      GameData.Sound.playSoundByID(SoundId.death);
      return;
    }
    this.isInvincible = true;
    clock.once(this.invincibleTime, this.invincibleCaller, () => {
      this.isInvincible = false;
    });
    clock.once(DAZED - RISING, this, () => this.role.playAniRole(RoleAni.rise));
    clock.once(DAZED, this, continueCb);
  }
}

/** How long she stays down, including the time to get up, in ms. */
const DAZED = 1500;
const RISING = 350;

/** A wall counts only once, so it disappears after the hit: it sinks into the road or is kicked away. */
function clearWay(wall: Node3D): void {
  VynAni3D.moveY(wall, -12, 500, null, eases.backIn);
}

function kickAway(wall: Node3D): void {
  VynAni3D.moveZ(wall, 110, 700, null, eases.quadOut);
  VynAni3D.moveY(wall, 30, 700, null, eases.quadOut, () => wall.destroy());
  VynAni3D.rotateTo(wall, { x: 200, y: 60, z: 0 }, 700);
}
