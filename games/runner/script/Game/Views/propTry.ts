import type { PropTryLayout } from '../../../layouts';
import { MoveForwardArgs } from '../gameEnum';
import { offerNativeAd } from './nativeAd';
import { RunOffer } from './runOffer';
import { startRun } from './runStart';

/** The sprint offer: starts a run with an invincible sprint, for a video. It comes before every endless run. */
export class PropTry extends RunOffer<PropTryLayout> {
  override vynOnAwake(): void {
    VessikSdk.showSpot();
    offerNativeAd(this);
    this.owner.lbDescribe.text = '使用后可无敌冲刺5秒';
  }

  protected accept(): void {
    startRun(this, MoveForwardArgs.sprint);
  }
}
