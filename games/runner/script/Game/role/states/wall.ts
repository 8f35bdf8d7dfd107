import { clock, eases, type Node3D } from '#engine';
import * as VynPlatform from '../../../../vyn/platform';
import * as VynSound from '../../../../vyn/sound';
import * as VynAni3D from '../../../../vyn/tween3d';
import * as GameData from '../../data/gameData';
import { LevelMode, SoundId } from '../../gameEnum';
import { ENDLESS_WALL_ENERGY, WALL_ENERGY } from '../../rules';
import { clearAway } from '../../world/partLook';
import { State } from './state';

/** A wall throws the girl back and costs energy. Then she is invincible for a while, and runs through it. */
export class Wall extends State {
  static ins: Wall;

  readonly invincibleTime = 3000;
  isInvincible = false;
  private readonly invincibleCaller = {};

  get subBubbleNum(): number {
    return wallEnergy();
  }

  override reset(): void {
    super.reset();
    this.isInvincible = false;
    clock.stopAll(this.invincibleCaller);
  }

  action([wall]: [wall?: Node3D], continueCb: () => void, defeatedCb: () => void): void {
    this.all.MoveForward.stopBubble();
    if (this.all.isSafe) {
      continueCb();
      return;
    }
    if (wall) clearAway(wall); // it no longer hurts, and she will run through it
    this.hit(continueCb, defeatedCb);
  }

  private hit(continueCb: () => void, defeatedCb: () => void): void {
    VynPlatform.System.shakeShort();
    this.all.Bubble.rainbowEnergyNum -= this.subBubbleNum;
    GameData.Sound.playSoundByID(SoundId.crash);
    this.role.flinch();
    this.role.fall(this.all.Bubble.rainbowEnergyNum < 0);
    VynSound.vibrate();
    this.throwBack(() => this.land(continueCb, defeatedCb));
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
    clock.once(DAZED_MS, this, continueCb);
  }
}

/** The energy that a wall costs in this run. */
export function wallEnergy(): number {
  return GameData.Level.mode === LevelMode.endless ? ENDLESS_WALL_ENERGY : WALL_ENERGY;
}

const DAZED_MS = 1500;
