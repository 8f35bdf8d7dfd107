/*
 * Lets the player page through gift packs and claim one for a video. Paging sets the current index
 * first and redraws the details when the list arrives. What is shown and what can be claimed both
 * follow from the stored game info: the list of received packs and the time of the last claim. A
 * claim changes that info, stores it and then refreshes the buttons.
 */
import { onStageResize, Picture, type Touch } from '#engine';
import { watchVideo } from '../ads/watchVideo';
import { display, NOTCH_UNITS } from '../core/display';
import { GameManager } from '../core/gameManager';
import { giftArr } from '../core/giftArr';
import { Screen } from '../core/screen';
import { SoundManager } from '../core/soundManager';
import { TipManager } from '../core/tipManager';
import { UtilTool } from '../core/utilTool';
import type { GiftLayout } from '../layouts';

/** The gift packs: each has a garment, a pattern, a colour and an accessory. One can be taken a day, for a video. */
export class GiftDialog extends Screen<GiftLayout> {
  /**
   * The index in `giftArr` of the chosen pack. `onMove` keeps it in range; during a scroll it is
   * already the target, while the details still show the previous pack.
   */
  currGiftIndex = 0;

  onAwake(): void {
    const { spList, btnClose, btnLeft, btnRight, btnReceive } = this.owner;
    spList.draw = (cell, index) => this.onListRender(cell.getChild('img', Picture), index);
    spList.array = giftArr.map(({ imgIndex }) => imgIndex);
    for (const button of [btnClose, btnLeft, btnRight, btnReceive]) button.on('click', this, this.onClick);
    onStageResize(this.owner, () => this.adjustLargeUI());
  }

  /** Shows the first pack that hasn't been received. */
  onEnable(): void {
    const open = giftArr.findIndex((_, index) => !this.isReceived(index));
    // When every pack has been received, `findIndex` gives -1 and the last pack is shown.
    this.onMove(open < 0 ? giftArr.length - 1 : open, true);
  }

  private onListRender(img: Picture, index: number): void {
    img.picture = `gift/${giftArr[index].imgIndex}.png`;
  }

  private onClick({ currentTarget }: Touch): void {
    const { btnClose, btnLeft, btnRight } = this.owner;
    SoundManager.getIns().playSound(SoundManager.BTN);
    if (currentTarget === btnClose) this.onSkip();
    else if (currentTarget === btnLeft) this.onMove(this.currGiftIndex - 1);
    else if (currentTarget === btnRight) this.onMove(this.currGiftIndex + 1);
    else if (!this.isReceived(this.currGiftIndex)) this.onViedo(); // the button of the last pack stays while the list moves
  }

  /** Scrolls to a pack. Past either end, the list continues at the other. */
  private onMove(index: number, init = false): void {
    const { spList } = this.owner;
    // Adding the length first keeps the remainder from going negative. With six packs, -1 becomes
    // 5 and 6 becomes 0.
    this.currGiftIndex = (index + giftArr.length) % giftArr.length;
    // The scroll can end after the screen has closed, so the details are drawn only while it is
    // live.
    const show = () => this.live && this.showGift();
    if (init) spList.scrollTo(this.currGiftIndex);
    if (init) show();
    else spList.tweenTo(this.currGiftIndex, SCROLL_MS, show);
  }

  private showGift(): void {
    const { spTitle, spzx, sphw, spys, spsp } = this.owner;
    const { title, imgIndex } = giftArr[this.currGiftIndex];
    spTitle.text = title;
    spzx.picture = `gift/${imgIndex}z.png`;
    sphw.picture = `gift/${imgIndex}h.png`;
    spys.picture = `gift/${imgIndex}y.png`;
    spsp.picture = `gift/${imgIndex}s.png`;
    this.showState();
  }

  /**
   * Shows one of three states: the pack has been received, another was taken today, or this one
   * can be claimed. A received pack counts as such even on the day of its claim.
   */
  private showState(): void {
    const { spReceiveEnd, spText, spText2, btnReceive } = this.owner;
    const isReceived = this.isReceived(this.currGiftIndex);
    const isForToday = !this.isTakenToday;
    spReceiveEnd.visible = spText.visible = isReceived;
    spText2.visible = !isReceived && !isForToday;
    btnReceive.visible = !isReceived && isForToday;
  }

  private isReceived(index: number): boolean {
    return GameManager.getIns().gameInfo.giftReceive.includes(index);
  }

  private get isTakenToday(): boolean {
    return UtilTool.Time.dayDiff(GameManager.getIns().gameInfo.giftReceiveTime, Date.now()) < 1;
  }

  private onViedo(): void {
    // The index is fixed before the video starts, so paging on meanwhile doesn't change which pack
    // is given.
    const { owner, currGiftIndex } = this;
    watchVideo(owner, '观看完整视频才能领取', () => this.onReceive(currGiftIndex));
  }

  /** Gives a pack, even if the screen has closed or shows another one by now. */
  private onReceive(index: number): void {
    const { gameInfo } = GameManager.getIns();
    // The day is checked again here because a claim may have been completed since this video was
    // started.
    if (this.isTakenToday) {
      TipManager.Ins.showMsgTip('今日的礼包已经领取', this.owner);
      return;
    }
    gameInfo.giftReceiveTime = Date.now();
    const { unk1, unk2, unk3, unk4 } = giftArr[index];
    if (!this.isReceived(index)) {
      addNew(gameInfo.special, unk1);
      addNew(gameInfo.pattern, unk2);
      addNew(gameInfo.color, unk3);
      addNew(gameInfo.jewelry, unk4);
      gameInfo.giftReceive.push(index);
    }
    // One write stores the claim time, the items and the received pack together.
    GameManager.getIns().setStorage();
    // Refreshes the state for the pack now in view, which needn't be the one just given.
    if (this.live) this.showState();
  }

  private onSkip(): void {
    this.close();
  }

  private adjustLargeUI(): void {
    this.owner.main.y = display.largeScreen() ? NOTCH_UNITS : 0;
  }
}

/**
 * Changes the list in place and skips an item that is already there. A garment can be, since the
 * mystery outfit is added to the same `special` list.
 */
function addNew(owned: number[], id: number): void {
  if (!owned.includes(id)) owned.push(id);
}

const SCROLL_MS = 500;
