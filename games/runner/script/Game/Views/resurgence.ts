import type { ResurgenceLayout } from '../../../layouts';
import { VynPlatform, VynScene, VynTimer } from '../../../vyn/vyn';
import { RoleState } from '../enums';
import { GameEvent } from '../events';
import { Role } from '../role/role';
import { offerNativeAd } from './nativeAd';

/** The revive offer: a video continues the run, unless the countdown ends first. */
export class Resurgence extends VynScene.SceneBase<ResurgenceLayout> {
  private countDown = 9;
  private isOver = false;

  override vynOnAwake(): void {
    VessikSdk.showSpot();
    offerNativeAd(this);
  }

  override vynButton(): void {
    const { btnADGet, btnAbandon } = this.owner;
    this.btnOnUpAD(btnADGet, () => this.end(() => Role.ins.setState(RoleState.Resurgence, [this.openData.type])));
    this.btnOnUp(btnAbandon, this.giveUp);
  }

  override vynOpenAniAfter(): void {
    VynTimer.loop(1000, this, () => this.count());
  }

  /** The countdown pauses while the player's video is out. */
  private count(): void {
    if (VynPlatform.AD.isVideoOut) return;
    this.countDown -= 1;
    if (this.countDown < 0) this.giveUp();
    else this.owner.ftcCountDown.value = this.countDown;
  }

  private readonly giveUp = () => this.end(() => this.evNotify(GameEvent.defeated));

  /** Closes the offer. Only the first answer counts, so a late video has no effect. */
  private end(how: () => void): void {
    if (this.isOver) return;
    this.isOver = true;
    how();
    this.closeScene();
  }
}
