/*
 * Builds the claim for the run's diamonds as the screen wakes, and pays it by either button with
 * factor 1 or 2. The home screen opens only when the payment has arrived.
 */
import { SpotKind } from '#sdk';
import type { EndLessSettleLayout } from '../../../layouts';
import { VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { GameEff2D } from '../gameEff2D';
import { SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import type { CurrencyClaim } from './claim';
import { offerNativeAd } from './nativeAd';
import { claimOfRun, rewardBonus } from './runEnd';

/** The result of an endless run: shows the distance, and pays the diamonds, which a video doubles. */
export class EndLessSettle extends VynScene.SceneBase<EndLessSettleLayout> {
  private claim!: CurrencyClaim;

  override vynOnAwake(): void {
    const { diamondNum, mileage } = this.openData;
    VessikSdk.showSpot(SpotKind.result);
    VessikSdk.onGameSuccess();
    offerNativeAd(this);
    GameData.Sound.playSoundByID(SoundId.chest);
    GameEff2D.interfacePointJet();
    // The second argument is the total with the bonus: 40 diamonds and a bonus of 0.25 make 40 +
    // 10 = 50. The claim must exist before the label below can show its amount.
    this.claim = claimOfRun(diamondNum, diamondNum + Math.round(diamondNum * rewardBonus()), this.owner.lbBonus);
    this.owner.lbRewardNum.text = this.claim.amount;
    this.owner.lbMileage.text = `${mileage}m`;
  }

  override vynButton(): void {
    const { btnADGet, btnDirect } = this.owner;
    this.btnOnceUpAD(btnADGet, () => this.pay(2));
    this.btnOnceUp(btnDirect, () => this.pay(1));
  }

  private pay(factor: number): void {
    this.claim.pay(factor, () => {
      // A video that ends after the plain claim makes a second payment, which may arrive when this
      // screen is long closed.
      if (this.live) this.openScene(Name.Start, { whereFrom: Name.EndLessSettle });
    });
  }
}
