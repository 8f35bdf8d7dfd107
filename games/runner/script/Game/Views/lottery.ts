import { stage } from '#engine';
import type { LotteryLayout, LotteryRenderObjLayout } from '../../../layouts';
import { ui, VynDialogue, VynPlatform, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import type { Item } from '../data/items';
import { MOST_KEYS } from '../data/rewards';
import { GameEvent } from '../events';
import { GameEff2D } from '../gameEff2D';
import { ItemType, SoundId } from '../gameEnum';
import { showKeys } from './keys';
import { announce, give } from './reward';

/** The key chests: opens nine chests, each for a key or a video. The last one holds the best prize. */
export class Lottery extends VynScene.SceneBase<LotteryLayout> {
  private openChestNum = 0;
  private readonly chests: Chest[] = [];

  override vynOnAwake(): void {
    VessikSdk.showSpot();
    this.createChest();
    this.updateKey();
    this.showBestReward();
  }

  override vynEvent(): void {
    this.evRegister(GameEvent.updateLuckyWheel, () => this.showBestReward()); // the pop-up has given an outfit
  }

  override vynButton(): void {
    const { btnReturn, btnADGet } = this.owner;
    for (const chest of this.chests) this.btnOnUp(chest, () => this.tapChest(chest));
    this.btnOnceUp(btnReturn, () => this.closeScene());
    this.btnOnUpAD(btnADGet, () => {
      GameData.Lottery.KeyNum += MOST_KEYS;
      this.updateKey();
      this.evNotify(GameEvent.updateKeyNumStart);
    });
  }

  override vynOpenAniAfter(): void {
    GameEff2D.bothBlinkOnSprite2(this.owner.boxTitle, { x: (stage.width * 2) / 3, y: 0 }, this);
  }

  private createChest(): void {
    const { chestBox } = this.owner;
    for (const x of [80, 225, 370]) {
      for (const y of [70, 206, 342]) {
        const chest = chestBox.add(new ui.Views.LotteryRenderObjUI().set({ x, y }));
        this.chests.push(chest);
      }
    }
  }

  /** Shows what the last chest will give. Once all are open, it stays as it is. */
  private showBestReward(): void {
    if (this.openChestNum === this.chests.length) return;
    const { imgBestRewardPic, lbBsetRewardNum } = this.owner;
    const { picSkin, type, number } = GameData.Lottery.getBestReward;
    imgBestRewardPic.picture = picSkin;
    if (type !== ItemType.Skin) imgBestRewardPic.centerY = -16;
    lbBsetRewardNum.text = type === ItemType.Skin ? '' : `x${number}`;
  }

  private tapChest(chest: Chest): void {
    if (chest.beOpen || GameData.Lottery.KeyNum > 0) this.onClickChest(chest);
    else VynPlatform.AD.showVideo(() => this.openForVideo(chest));
  }

  /**
   * Opens a chest for a video. If it was opened before the video ended, another one opens, or the prize comes without a
   * chest.
   */
  private openForVideo(chest: Chest): void {
    const closed = chest.beOpen ? this.chests.find(({ beOpen }) => !beOpen) : chest;
    if (this.live && closed) this.onClickChest(closed, true);
    else give(GameData.Lottery.ranReward);
  }

  /** Opens a chest with a key, or after a video. */
  private onClickChest(chest: Chest, isByVideo = false): void {
    const { Lottery, Sound } = GameData;
    if (chest.beOpen) {
      VynDialogue.showTips('奖励已领取！');
      return;
    }
    if (!isByVideo) Lottery.KeyNum -= 1;
    this.openChestNum += 1;
    const isLast = this.openChestNum === this.chests.length;
    const prize = isLast ? Lottery.getBestReward : Lottery.ranReward;
    showPrize(chest, prize);
    chest.zOrder = this.openChestNum;
    GameEff2D.oneFireworks2(this.owner.chestBox, chest);
    Sound.playSoundByID(SoundId.chest);
    if (prize.type === ItemType.Skin) announce(prize);
    else give(prize);
    this.updateKey();
    this.evNotify(GameEvent.updateKeyNumStart);
  }

  private updateKey(): void {
    const { btnReturn, btnADGet, boxKey, lbOpenAll } = this.owner;
    const { KeyNum } = GameData.Lottery;
    const isOver = this.openChestNum === this.chests.length;
    showKeys(this.owner);
    for (const { imgAd, beOpen } of this.chests) imgAd.visible = KeyNum === 0 && !beOpen;
    btnADGet.visible = KeyNum === 0 && !isOver;
    btnReturn.visible ||= KeyNum === 0 || isOver;
    boxKey.visible = !isOver;
    lbOpenAll.visible = isOver;
  }
}

type Chest = LotteryRenderObjLayout & { beOpen?: boolean };

function showPrize(chest: Chest, { type, picSkin, number }: Item): void {
  const { chestIcon, imgRewardIcon, lbNum } = chest;
  chest.beOpen = true;
  chestIcon.visible = false;
  imgRewardIcon.visible = true;
  imgRewardIcon.picture = picSkin;
  lbNum.text = `x${number}`;
  lbNum.visible = type !== ItemType.Skin;
  if (type === ItemType.Skin) imgRewardIcon.set({ left: 10, right: 10, top: 10, bottom: 10 });
}
