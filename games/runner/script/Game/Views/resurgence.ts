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
  /** Whether the offer's own video has no outcome yet. An earlier one that was never answered doesn't count. */
  private isVideoOut = false;

  override vynOnAwake(): void {
    VessikSdk.showSpot();
    offerNativeAd(this);
  }

  override vynButton(): void {
    const { btnADGet, btnAbandon } = this.owner;
    this.btnOnUp(btnADGet, () => {
      this.isVideoOut = true;
      VynPlatform.AD.showVideo(this.revive);
    });
    this.btnOnUp(btnAbandon, this.giveUp);
  }

  override vynOpenAniAfter(): void {
    VynTimer.loop(1000, this, () => this.count());
  }

  /** Counts down. While its video is playing, the offer stays open at 0. */
  private count(): void {
    this.countDown -= 1;
    this.owner.ftcCountDown.value = Math.max(this.countDown, 0);
    this.isVideoOut &&= VynPlatform.AD.isVideoOut;
    if (this.countDown < 0 && !this.isVideoOut) this.giveUp();
  }

  private readonly revive = () => this.end(() => Role.ins.setState(RoleState.Resurgence, [this.openData.type]));
  private readonly giveUp = () => this.end(() => this.evNotify(GameEvent.defeated));

  /** Closes the offer. Only the first answer counts, so a late video has no effect. */
  private end(how: () => void): void {
    if (this.isOver) return;
    this.isOver = true;
    how();
    this.closeScene();
  }
}
