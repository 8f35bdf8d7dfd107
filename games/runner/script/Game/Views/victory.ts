import { FastDelayDisplay, SpotKind } from '#sdk';
import type { VictoryLayout } from '../../../layouts';
import { VynControl, VynPlatform, VynScene, VynTimer } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { SoundId } from '../enums';
import { GameEff2D } from '../gameEff2D';
import { GameSceneName as Name } from '../sceneNames';
import type { Claim } from './claim';
import { offerNativeAd } from './nativeAd';
import { claimOfRun } from './runEnd';

/** A level is won: its diamonds are paid, for a video as often as the needle says. */
export class Victory extends VynScene.SceneBase<VictoryLayout> {
  private multiple = 1;
  private claim!: Claim;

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
    VynTimer.frameLoop(1, this, () => {
      this.holdNeedle();
      this.readNeedle();
    });
  }

  /** What the needle shows at the tap is what he gets; after a video that has brought nothing, it swings on. */
  private holdNeedle(): void {
    const { ani1 } = this.owner;
    if (VynPlatform.AD.isVideoOut || this.claim.isTaken) ani1.stop();
    else if (!ani1.isPlaying) ani1.play(ani1.frame, true);
  }

  private readNeedle(): void {
    const angle = Math.abs(this.owner.imgPointerMultiple.rotation);
    const zone = ZONES.find(([end]) => angle <= end);
    if (zone && angle > 0) this.multiple = zone[1];
    this.owner.lbRewardNum.text = this.claim.amount * this.multiple;
  }

  private pay(multiple: number): void {
    const goHome = () => this.openScene(Name.Start, { whereFrom: Name.Victory }, true);
    this.claim.pay(multiple, this.claim.isTaken ? undefined : goHome); // a late video finds him on his way
  }
}

/** How far a zone of the dial reaches to either side, and how often the diamonds are paid there. */
const ZONES = [
  [10, 2],
  [30, 3],
  [60, 4],
  [90, 5],
];
