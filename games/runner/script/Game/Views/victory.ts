import { PendingReward } from '#engine';
import { FastDelayDisplay, SpotKind } from '#sdk';
import type { VictoryLayout } from '../../../layouts';
import { VynControl, VynPlatform, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { GameEff2D } from '../gameEff2D';
import { SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';
import type { CurrencyClaim } from './claim';
import { offerNativeAd } from './nativeAd';
import { claimOfRun, rewardBonus } from './runEnd';

/**
 * The victory screen: pays the diamonds, which a video multiplies by the number that the needle shows at its end. The needle
 * stands still from the tap on the video button until then.
 */
export class Victory extends VynScene.SceneBase<VictoryLayout> {
  private multiple = 1;
  private isOpen = false;
  private claim!: CurrencyClaim;
  /** The step to the next level. Who leaves the page before the screen has opened gets it together with the diamonds. */
  private readonly advance = new PendingReward(() => this.winLevel());

  override vynOnAwake(): void {
    const { btnDirect, lbRewardNum, lbLvNum, lbBonus } = this.owner;
    VessikSdk.showSpot(SpotKind.result);
    VessikSdk.onGameSuccess();
    new FastDelayDisplay(btnDirect);
    offerNativeAd(this);
    const { score } = this.openData;
    this.claim = claimOfRun(score, Math.round(score * (1 + rewardBonus())), lbBonus);
    lbRewardNum.text = `x${this.claim.amount}`;
    lbLvNum.text = this.level;
    GameData.Sound.playSoundByID(SoundId.win);
    GameEff2D.interfacePointJet(this.owner);
  }

  override vynButton(): void {
    const { btnADGet, btnDirect } = this.owner;
    this.btnOnUp(btnADGet, () => this.watchVideo());
    this.btnOnceUp(btnDirect, () => this.pay(1));
  }

  override vynOpenAniAfter(): void {
    this.advance.settle();
    this.isOpen = true;
  }

  /** The number of the level that was won. */
  private get level(): number {
    return this.openData.level ?? VynControl.Game.levelDisplay;
  }

  /** Goes on to the next level, unless a late video has skipped this one during the run. */
  private winLevel(): void {
    const { Game } = VynControl;
    if (Game.levelDisplay === this.level) Game.level += 1;
  }

  /** Updates the amount on the button after the needle has moved. */
  override vynOnUpdate(): void {
    if (!this.isOpen) return;
    this.swingOn();
    this.readNeedle();
  }

  private watchVideo(): void {
    if (this.claim.isMultiplied) return; // another video would pay nothing more
    this.owner.ani1.stop();
    VynPlatform.AD.showVideo(() => this.pay(this.multiple));
  }

  /** Lets the needle swing on after a video that has brought nothing. */
  private swingOn(): void {
    const { ani1 } = this.owner;
    if (!ani1.isPlaying && !this.claim.isTaken && !VynPlatform.AD.isVideoOut) ani1.play(ani1.frame, true);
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
