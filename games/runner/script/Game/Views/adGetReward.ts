/*
 * Picks the pictures and the amount from OFFERS by the type in openData, and pays that amount
 * through payCounting once the video has earned it. The other button closes the screen without
 * paying.
 */
import { FastDelayDisplay } from '#sdk';
import type { ADGetRewardLayout } from '../../../layouts';
import { VynScene } from '../../../vyn/vyn';
import { ResType } from '../gameEnum';
import { payCounting } from './countedReward';
import { offerNativeAd } from './nativeAd';

/** The offer for missing diamonds or stamina: gives some for a video. */
export class ADGetReward extends VynScene.SceneBase<ADGetRewardLayout> {
  /**
   * Kept apart from the label of the same name, whose text payCounting raises by 20 per icon and
   * sets to 0 at the end.
   */
  private rewardNum = 0;

  override vynOnAwake(): void {
    const { btnNextTime, rewardBigPic, rewardIcon, tattleWard, rewardNum } = this.owner;
    const { words, large, icon, amount } = OFFERS[this.openData.type];
    VessikSdk.showSpot();
    new FastDelayDisplay(btnNextTime);
    offerNativeAd(this);
    rewardBigPic.picture = `Game/UI/${large}.png`;
    rewardIcon.picture = `Game/UI/${icon}.png`;
    tattleWard.picture = `Game/UI/img_icon_text_${words}.png`;
    this.rewardNum = amount;
    rewardNum.text = amount;
  }

  override vynButton(): void {
    const { btnADGet, btnNextTime } = this.owner;
    this.btnOnUpAD(btnADGet, () => this.pay());
    this.btnOnceUp(btnNextTime, () => this.closeScene());
  }

  private pay(): void {
    // The player may have closed the screen while the icons were still flying, so it is closed
    // only if it is live.
    payCounting(this.owner.rewardNum, this.openData.type, this.rewardNum, () => this.live && this.closeScene());
  }
}

/**
 * A screen opened with a type that has no entry here fails as it wakes.
 */
const OFFERS: Record<number, { words: string; large: string; icon: string; amount: number }> = {
  [ResType.Diamond]: { words: 'zuanshibuzu', large: 'img_icon_zuanshibig', icon: 'img_icon_money_01', amount: 500 },
  [ResType.Stamina]: { words: 'tilibuzu', large: 'img_icon_tili_02', icon: 'img_icon_money_02', amount: 20 },
};
