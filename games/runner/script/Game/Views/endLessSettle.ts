import { SpotKind } from '../../../../../sdk/sdk';
import { VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { SkillType } from '../enums';
import { GameEff2D } from '../gameEff2D';
import { GameSceneName as Name } from '../sceneNames';
import { Claim } from './claim';
import { offerNativeAd } from './nativeAd';

/** The end of an endless run: how far it went, and what it brings, twice as much for a video. */
export class EndLessSettle extends VynScene.SceneBase {
  private claim!: Claim;

  override vynOnAwake(): void {
    const { diamondNum, mileage } = this.openData;
    VessikSdk.showSpot(SpotKind.result);
    VessikSdk.onGameSuccess();
    offerNativeAd(this);
    GameData.Sound.playSoundByID(9);
    GameEff2D.interfacePointJet();
    const bonus = GameData.Skill.getSkillAdditionByType(SkillType.reward);
    this.claim = new Claim(diamondNum + Math.round(diamondNum * bonus));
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
      if (this.live) this.openScene(Name.Start, { whereFrom: Name.EndLessSettle });
    });
  }
}
