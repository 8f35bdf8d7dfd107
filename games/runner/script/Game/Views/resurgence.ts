import type { ResurgenceLayout } from '../../../layouts';
import { VynPlatform, VynScene, VynTimer } from '../../../vyn/vyn';
import { GameEvent } from '../events';
import { RoleState } from '../gameEnum';
import { Role } from '../role/role';
import { offerNativeAd } from './nativeAd';

/** The revive offer: continues the run for a video, unless the countdown ends first. */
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

  /** Counts down. While a video is playing, the offer stays open at 0. */
  private count(): void {
    this.countDown -= 1;
    this.owner.ftcCountDown.value = Math.max(this.countDown, 0);
    if (this.countDown < 0 && !VynPlatform.AD.isVideoOut) this.giveUp();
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
