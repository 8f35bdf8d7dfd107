import { FastDelayDisplay, SpotKind } from '#sdk';
import type { VictoryLayout } from '../../../layouts';
import { VynControl, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { GameEff2D } from '../gameEff2D';
import { SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import type { CurrencyClaim } from './claim';
import { offerNativeAd } from './nativeAd';
import { claimOfRun } from './runEnd';

/** The victory screen: pays the diamonds, which a video multiplies by the number that the needle shows at its end. */
export class Victory extends VynScene.SceneBase<VictoryLayout> {
  private multiple = 1;
  private isOpen = false;
  private claim!: CurrencyClaim;

  override vynOnAwake(): void {
    const { btnDirect, lbRewardNum, lbLvNum, lbBonus } = this.owner;
    VessikSdk.showSpot(SpotKind.result);
    VessikSdk.onGameSuccess();
    new FastDelayDisplay(btnDirect);
    offerNativeAd(this);
    this.claim = claimOfRun(this.openData.score, lbBonus);
    lbRewardNum.text = `x${this.claim.amount}`;
    lbLvNum.text = VynControl.Game.levelDisplay;
    GameData.Sound.playSoundByID(SoundId.win);
    GameEff2D.interfacePointJet(this.owner);
  }

  override vynButton(): void {
    const { btnADGet, btnDirect } = this.owner;
    this.btnOnUpAD(btnADGet, () => this.pay(this.multiple));
    this.btnOnceUp(btnDirect, () => this.pay(1));
  }

  override vynOpenAniAfter(): void {
    VynControl.Game.level += 1;
    this.isOpen = true;
  }

  /** Updates the amount on the button after the needle has moved. */
  override vynOnUpdate(): void {
    if (this.isOpen) this.readNeedle();
  }

  private readNeedle(): void {
    const angle = Math.abs(this.owner.imgPointerMultiple.rotation);
    const zone = ZONES.find(([end]) => angle <= end);
    if (zone && angle > 0) this.multiple = zone[1];
    this.owner.lbRewardNum.text = this.claim.amount * this.multiple;
  }

  /**
   * Pays the diamonds. The first claim leads to the home screen, and a video that ends later only pays the difference.
   */
  private pay(multiple: number): void {
    const goHome = () => this.openScene(Name.Start, { whereFrom: Name.Victory }, true);
    this.claim.pay(multiple, this.claim.isTaken ? undefined : goHome);
  }
}

/** The zones of the dial: degrees from the middle at which each ends, and its multiplier. */
const ZONES = [
  [10, 2],
  [30, 3],
  [60, 4],
  [90, 5],
];
