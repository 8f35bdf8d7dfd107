import type { PropTryLayout } from '../../../layouts';
import { VynScene } from '../../../vyn/vyn';
import { MoveForwardArgs } from '../enums';
import { offerNativeAd } from './nativeAd';
import { startRun } from './runStart';

/** Before a run: for a video, it begins with a sprint that nothing stops. */
export class PropTry extends VynScene.SceneBase<PropTryLayout> {
  override vynOnAwake(): void {
    VessikSdk.showSpot();
    offerNativeAd(this);
    this.owner.lbDescribe.text = '使用后可无敌冲刺5秒';
  }

  override vynButton(): void {
    const { btnADGet, btnDirect } = this.owner;
    this.btnOnUpAD(btnADGet, () => this.live && startRun(this, MoveForwardArgs.sprint));
    this.btnOnUp(btnDirect, () => startRun(this, MoveForwardArgs.none));
  }
}
