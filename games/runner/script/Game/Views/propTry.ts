import type { PropTryLayout } from '../../../layouts';
import * as GameData from '../data/gameData';
import { LevelMode, MoveForwardArgs } from '../gameEnum';
import { offerNativeAd } from './nativeAd';
import { RunOffer } from './runOffer';
import { startRun } from './runStart';

/** Offers an invincible sprint for the start of a run. Every endless run passes here, which spends its entry. */
export class PropTry extends RunOffer<PropTryLayout> {
  override vynOnAwake(): void {
    const { Level } = GameData;
    if (Level.mode === LevelMode.endless) Level.endlessFreeNum = Math.max(Level.endlessFreeNum - 1, 0);
    VessikSdk.showSpot();
    offerNativeAd(this);
    this.owner.lbDescribe.text = '使用后可无敌冲刺5秒';
  }

  protected accept(): void {
    startRun(this, MoveForwardArgs.sprint);
  }
}
