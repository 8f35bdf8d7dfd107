import { Box, onStageResize, stage, type Touch } from '#engine';
import { gSdk } from '../ads/gSdk';
import { GameManager } from '../core/gameManager';
import { Helper } from '../core/helper';
import { occasionOf } from '../core/occasions';
import { MOST_STARS, praiseFor } from '../core/praise';
import { SHARED_RECORDING_DIAMONDS } from '../core/rewards';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { PHOTO_BAND_UNITS, ScreenshotManager } from '../core/screenshotManager';
import { SoundManager } from '../core/soundManager';
import { TipManager } from '../core/tipManager';
import { UIManager } from '../core/uiManager';
import type { PhotoLayout } from '../layouts';
import { openAfterPhoto, openResult } from './afterLevel';
import { type PhotoHost, photoHost } from './photoHosts';

/** The photo screen: shows the dressed girl on a phone. Every exit leads to the result screen. */
export class PhotoDialog extends Screen<PhotoLayout> {
  readonly normalFlow = openResult;

  private host: PhotoHost = {};
  /** Whether the screen is being left. Only the first tap on an exit counts. */
  private isLeaving = false;
  private isPaid = false;

  onAwake(): void {
    const { btnSkip, btnClose, btnContinue, btnCloseNative, btnShare, btnShowAD, ImgNative } = this.owner;
    gSdk.sdk.hideBanner();
    this.host = photoHost();
    this.host.adjustLargeUI?.(this.owner);
    onStageResize(this.owner, () => this.layOut());
    const buttons = [btnSkip, btnClose, btnContinue, btnCloseNative, btnShare, btnShowAD, ImgNative];
    for (const button of buttons) button.on('click', this, this.onClick);
    VessikSdk.showSpot();
  }

  onEnable(): void {
    const { score, realLevel } = GameManager.getIns();
    const { comment, likes } = praiseFor(score);
    const occasion = occasionOf(realLevel);
    this.owner.txtComment.text = score < MOST_STARS ? comment : occasion.comment;
    this.owner.txtOccasion.text = occasion.title;
    this.owner.txtLikes.text = likes;
    this.owner.spPhoto.picture = this.owner.closeUp.picture = ScreenshotManager.getIns().getPhoto();
    this.host.enable?.(this.owner);
  }

  /** Shows the outfit that has just been won, if its number is given. */
  onOpening(wonOutfit?: number | null): void {
    const { prize, prizePicture } = this.owner;
    prize.visible = Boolean(wonOutfit);
    if (wonOutfit) prizePicture.picture = `main/game-24-${wonOutfit}.png`;
  }

  onOpened(): void {
    this.host.opened?.(this.owner);
  }

  onDisable(): void {
    this.owner.spPhoto.picture = this.owner.closeUp.picture = null;
    ScreenshotManager.getIns().getPhoto()?.destroy();
    this.host.disable?.();
  }

  /** Fits the heights of the photo and its frame to the proportions of the stage. */
  private layOut(): void {
    const { spPhoto, spPhone, topContent, content, closeUp } = this.owner;
    const height = ((stage.height - 2 * PHOTO_BAND_UNITS) * spPhoto.width) / stage.width;
    topContent.y = FRAME_TOP_UNITS + (this.host.shift ?? 0);
    spPhoto.height = height;
    const closeUpHeight = (CLOSE_UP_WIDTH_UNITS * height) / spPhoto.width;
    closeUp.set({
      x: (PRINT_WIDTH_UNITS - CLOSE_UP_WIDTH_UNITS) / 2,
      y: -CLOSE_UP_TOP_FRACTION * closeUpHeight,
      width: CLOSE_UP_WIDTH_UNITS,
      height: closeUpHeight,
    });
    spPhone.height = FRAME_HEIGHT_UNITS + height - PHOTO_HEIGHT_UNITS;
    content.y = topContent.y + spPhone.height;
  }

  private onClick({ currentTarget }: Touch): void {
    const { btnShare, btnShowAD, ImgNative } = this.owner;
    SoundManager.getIns().playSound(SoundManager.BTN);
    if (currentTarget === btnShowAD) this.host.showAd?.();
    if (currentTarget === ImgNative) this.host.nativeAdClick?.();
    if (currentTarget === btnShare) this.onShare();
    else this.onSkip();
  }

  private onSkip(): void {
    this.leave(openAfterPhoto);
  }

  /** Shares the recording, and pays for it once, even if the screen has been left by then. */
  private onShare(): void {
    const { owner } = this;
    const { btnShare, spGold } = owner;
    gSdk.sdk.shareRecordVideo((isShared) => {
      if (!isShared) TipManager.Ins.showMsgTip('请分享录屏后才能获得奖励');
      if (!isShared || this.isPaid) return;
      this.isPaid = true;
      const start = { x: spGold.x + DIAMONDS_START_UNITS.x, y: spGold.y + DIAMONDS_START_UNITS.y };
      Helper.getIns().updateGold(SHARED_RECORDING_DIAMONDS, start, this.live ? owner : new Box());
      if (this.isLeaving) return;
      btnShare.visible = false;
      this.leave(() => screens.open(UIManager.RESULT, false, false));
    });
  }

  private leave(openNext: () => void): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    openNext();
    this.close();
  }
}

/** The point at which the diamonds for a shared recording start, relative to the gold counter. */
const DIAMONDS_START_UNITS = { x: 271, y: 25 };
/** The frame's y in the layout. */
const FRAME_TOP_UNITS = 60;
/** The photo's height in the layout. */
const PHOTO_HEIGHT_UNITS = 558;
/** The frame's height in the layout. */
const FRAME_HEIGHT_UNITS = 912;
/** The photo's width in the little print, which shows the girl from the highest hat to the skirt. */
const CLOSE_UP_WIDTH_UNITS = 136;
/** The part of the photo above the little print, as a fraction of the photo's height. */
const CLOSE_UP_TOP_FRACTION = 0.03;
const PRINT_WIDTH_UNITS = 130;
