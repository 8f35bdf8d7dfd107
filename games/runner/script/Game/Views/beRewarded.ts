/*
 * Shows the first item of openData and makes sure that the reward is given once, whichever way the
 * pop-up ends. Both buttons lead through take to pay and then close the scene; closing runs
 * vynOnDisable, which calls pay again and finds nothing left to do. Currency is paid through its
 * claim, anything else through give.
 */
import type { BeRewardedLayout } from '../../../layouts';
import { VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { GameEvent } from '../events';
import { ItemType, SoundId } from '../gameEnum';
import { SkinShowScene } from '../world/skinScenes';
import { offerNativeAd } from './nativeAd';
import { claimOf, give } from './reward';

/** The reward pop-up: shows an amount, which a video triples, or up to three outfits with a 3D preview. */
export class BeRewarded extends VynScene.SceneBase<BeRewardedLayout> {
  private items!: Item[];
  private hasOutfits = false;
  private isGiven = false;

  override vynOnAwake(): void {
    const { item, item1, item2 } = this.openData;
    // The second and third item may be missing; the first must be there, since its type decides
    // how the pop-up looks and pays.
    this.items = [item, item1, item2].filter(Boolean);
    this.hasOutfits = item.type === ItemType.Skin;
    VessikSdk.showSpot();
    offerNativeAd(this);
    GameData.Sound.playSoundByID(SoundId.outfit);
    this.showItem(item);
    if (item.type === ItemType.LuckyWheelAgain) this.evNotify(GameEvent.updateLuckyWheel);
  }

  override vynButton(): void {
    const { btnADGet, btnDirect } = this.owner;
    // Outfits can't be tripled, so for them the main button gives the reward at once, with factor
    // 1.
    const asksVideo = () => !this.hasOutfits;
    this.btnOnceUp(btnDirect, () => this.take(1));
    this.btnOnceUpADCondition(
      btnADGet,
      asksVideo,
      () => this.takeByMainButton(3),
      () => this.takeByMainButton(1),
    );
  }

  /** Gives the reward even if something else closes the pop-up. */
  override vynOnDisable(): void {
    this.pay(1);
  }

  private showItem({ picBigSkin, iconSkin, number }: Item): void {
    const { rewardBigPic, boxNum, rewardIcon, rewardNum, btnDirect } = this.owner;
    const { imgBtnWordThree, imgBtnDirectWord, boxPreview } = this.owner;
    rewardNum.text = number;
    rewardBigPic.picture = picBigSkin;
    rewardIcon.picture = iconSkin;
    for (const part of [rewardBigPic, boxNum, btnDirect, imgBtnWordThree]) part.visible = !this.hasOutfits;
    imgBtnDirectWord.visible = this.hasOutfits;
    if (this.hasOutfits) SkinShowScene.ins.show(boxPreview, ...this.items.map(({ ID }) => ID));
  }

  private takeByMainButton(factor: number): void {
    this.take(factor);
    this.evNotify(GameEvent.updateLuckyWheel);
  }

  private take(factor: number): void {
    this.pay(factor);
    if (this.live) this.closeScene(); // after a late video, another reward's pop-up may be open
  }

  private pay(factor: number): void {
    // Currency needs no check of isGiven, because a claim pays only what a higher factor adds: 3
    // after 1 pays twice the amount more, and 1 after 3 pays nothing. This relies on claimOf
    // returning the same claim for the item each time.
    if (this.items[0].type === ItemType.Currency) claimOf(this.items[0]).pay(factor);
    else if (!this.isGiven) give(...this.items);
    this.isGiven = true;
  }
}
