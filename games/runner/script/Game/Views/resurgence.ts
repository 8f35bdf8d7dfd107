import { VynScene, VynTimer } from '../../../vyn/vyn';
import { RoleState } from '../enums';
import { GameEvent } from '../events';
import { Role } from '../role/role';
import { offerNativeAd } from './nativeAd';

/** She may go on for a video, if the player makes up his mind in time. */
export class Resurgence extends VynScene.SceneBase {
  private countDown = 9;
  /** Who has asked for the video is no longer hurried. */
  private isAsked = false;
  private isOver = false;

  override vynOnAwake(): void {
    VessikSdk.showSpot();
    offerNativeAd(this);
  }

  override vynButton(): void {
    const { btnADGet, btnAbandon } = this.owner;
    this.btnOnUp(btnADGet, () => (this.isAsked = true));
    this.btnOnUpAD(btnADGet, () => this.end(() => Role.ins.setState(RoleState.Resurgence, [this.openData.type])));
    this.btnOnUp(btnAbandon, this.giveUp);
  }

  override vynOpenAniAfter(): void {
    VynTimer.numLoop(1000, this.countDown, this, () => this.count());
  }

  private count(): void {
    if (this.isAsked) return;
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
