import type { ResurgenceLayout } from '../../../layouts';
import { VynPlatform, VynScene, VynTimer } from '../../../vyn/vyn';
import { RoleState } from '../enums';
import { GameEvent } from '../events';
import { Role } from '../role/role';
import { offerNativeAd } from './nativeAd';

/** She may go on for a video, if the player makes up his mind in time. */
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

  /** Who waits for his video isn't hurried. */
  private count(): void {
    if (VynPlatform.AD.isVideoOut) return;
    this.countDown -= 1;
    if (this.countDown < 0) this.giveUp();
    else this.owner.ftcCountDown.value = this.countDown;
  }

  private readonly giveUp = () => this.end(() => this.evNotify(GameEvent.defeated));

  /** A run goes on or ends once; a video that ends later changes nothing any more. */
  private end(how: () => void): void {
    if (this.isOver) return;
    this.isOver = true;
    how();
    this.closeScene();
  }
}
