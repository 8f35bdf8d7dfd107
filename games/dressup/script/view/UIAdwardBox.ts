/*
 * Lets the player tap a chest open, in two ways that share the bar and the payment of TapScreen.
 * On QQ, reset() starts the ticks that drain the bar, and the tick that finds it past the
 * threshold calls fill(), which shows an advertisement and pays after a pause. On Toutiao no tick
 * runs: the button fills the bar itself, then turns into an open button whose check box decides
 * between a video with payment and closing without one. Either way closeView() calls leave(), and
 * onDisable() goes on to the result.
 */
import { clock, type Picture, type Point, type Touch, tweens } from '#engine';
import { DataModule } from '../../ads/dataModule';
import { gSdk } from '../../ads/gSdk';
import { watchVideo } from '../../ads/watchVideo';
import { display } from '../../core/display';
import type { UIAdwardBoxLayout } from '../../layouts';
import { openResult } from '../../scene/afterLevel';
import { TapScreen } from './tapScreen';

/** The reward chest of QQ and Toutiao, between the photo and the result. On Toutiao a video opens it. */
export class UIAdwardBox extends TapScreen<UIAdwardBoxLayout> {
  /**
   * Read by the tick alone, so it matters only on QQ; Toutiao uses OPENING_FRACTION.
   */
  protected readonly threshold = 0.85;
  private _callback?: () => void;
  /** Whether the video that opens the chest on Toutiao has been asked for and not answered yet. */
  private bShowVideo = false;

  onAwake(): void {
    const { clickBtn, boxIcon, closeBtn, Btn_tt_tap, Chk_tt_tap, ImgTitle, prossImg } = this.owner;
    for (const tapped of gSdk.isQQ ? [clickBtn, boxIcon] : [clickBtn]) {
      tapped.on('down', this, this.boxDown);
      tapped.on('up', this, this.boxUp);
    }
    closeBtn.on('down', this, this.closeDown);
    closeBtn.on('up', this, this.closeUp);
    if (!gSdk.isTT) return;
    ImgTitle.picture = 'common/tt-08.png';
    // No tick redraws the bar on Toutiao, so this almost empty start stays until the first tap.
    prossImg.scaleX = 0.01;
    clickBtn.visible = false;
    Btn_tt_tap.visible = true;
    Btn_tt_tap.on('click', this, this.OnCrazyTap);
    Chk_tt_tap.on('click', this, this.OnChkTapClick);
  }

  onEnable(): void {
    const { closeBtn, fingerImg, tipImg } = this.owner;
    if (gSdk.isQQ) {
      gSdk.sdk.hideBlockAd();
      gSdk.sdk.hideBanner();
    }
    if (gSdk.isTT) this._down_step = 0;
    this.reset();
    closeBtn.visible = gSdk.isQQ && DataModule.Ins.boxCloseShow();
    fingerImg.visible = tipImg.visible = gSdk.isQQ;
    this.shake();
  }

  onOpened(params?: { call?: () => void } | null): void {
    this._callback = params?.call;
  }

  onDisable(): void {
    if (gSdk.isQQ) gSdk.sdk.showBlockAd();
    this.stop();
    // Ends a pending rest or payment. The rocking is a tween of the chest and not of this object,
    // so it has to be stopped separately.
    clock.stopAll(this);
    tweens.stopAll(this.owner.boxIcon);
    openResult();
  }

  protected get finger(): Picture {
    return this.owner.fingerImg;
  }

  protected get source(): Point {
    const { boxIcon } = this.owner;
    // Goes through stage coordinates, so the diamonds start at the chest's pivot however deep the
    // chest is nested.
    return this.owner.fromStage(boxIcon.toStage({ x: boxIcon.pivotX, y: boxIcon.pivotY }));
  }

  protected fresh(): void {
    this.owner.prossImg.scaleX = this._progress;
  }

  protected showAd(): void {
    if (!gSdk.isQQ) return;
    const style = { isCenter: true, left: 100, mp: 2, width: 0.8, bh: 70 };
    // The app box takes precedence over the banner. The banner's top is the chest's y converted to
    // the screen's pixels, which relies on the display.init() in reset().
    if (DataModule.Ins.boxAppBoxAd()) gSdk.sdk.showAppBoxAd();
    else if (DataModule.Ins.boxBanner())
      gSdk.sdk.showBanner({ ...style, top: display.designToScreen(0, this.source.y).y });
  }

  protected override fill(): void {
    super.fill();
    this.open();
  }

  protected leave(): void {
    gSdk.sdk.hide_banner();
    this._callback?.();
  }

  private open(): void {
    // Both the waiting rest and the running turn must end, or the opened chest would go on
    // rocking. The rotation is set to 0 because the turn may be cut off midway.
    clock.stop(this, this.rock);
    tweens.stopAll(this.owner.boxIcon);
    this.owner.boxIcon.set({ picture: 'adwardbox/11-25.png', rotation: 0 });
  }

  /** Rocks the chest again and again, with rests. */
  private shake(): void {
    clock.once(REST_MS, this, this.rock);
  }

  /**
   * Kept in a field so that clock.stop() gets the same function that clock.once() was given. One
   * rock takes 50 + 100 + 50 = 200 ms, to 30, -30 and 0 degrees, and then shake() plans the next
   * after a second.
   */
  private readonly rock = (): void => {
    const { boxIcon } = this.owner;
    const turn = (rotation: number, time: number, done: () => void) => tweens.to(boxIcon, { rotation }, time, { done });
    turn(ROCK_DEGREES, ROCK_MS / 2, () => turn(-ROCK_DEGREES, ROCK_MS, () => turn(0, ROCK_MS / 2, () => this.shake())));
  };

  // Toutiao

  private OnCrazyTap(): void {
    const { Btn_tt_tap, Chk_tt_tap } = this.owner;
    // The pictures decide what a tap does: it fills the bar, then closes without payment if the
    // box is not ticked, or else asks for the video unless one is pending.
    if (Btn_tt_tap.picture === TAP_PICTURE) this.fillByTap();
    else if (Chk_tt_tap.picture !== TICKED_PICTURE) this.closeView();
    else if (!this.bShowVideo) this.openForVideo();
  }

  private fillByTap(): void {
    const { Btn_tt_tap, Chk_tt_tap } = this.owner;
    this._progress += this._up_step;
    // With steps of 0.1 the tenth tap opens the chest, since nine add up to 0.8999999999999999 in
    // floating point.
    if (this._progress >= OPENING_FRACTION) {
      this._progress = OPENED_FRACTION;
      Btn_tt_tap.picture = OPEN_PICTURE;
      Chk_tt_tap.visible = true;
      this.open();
    }
    this.fresh();
  }

  private openForVideo(): void {
    // Only a failed video clears this. After a full one it stays set, so taps while the diamonds
    // fly cannot start another video.
    this.bShowVideo = true;
    this.playVideo(
      '观看完整视频才能获得金币',
      () => this.complete(),
      () => {
        this.bShowVideo = false;
      },
    );
  }

  private OnChkTapClick(touch: Touch): void {
    // Keeps a tap on the box from also reaching the nodes that contain it.
    touch.stopPropagation();
    const { Chk_tt_tap } = this.owner;
    Chk_tt_tap.picture = Chk_tt_tap.picture === TICKED_PICTURE ? UNTICKED_PICTURE : TICKED_PICTURE;
  }

  private playVideo(failMsgTip: string, endCallback: () => void, failCallback: () => void): void {
    watchVideo(this.owner, failMsgTip, endCallback, failCallback);
  }
}

const REST_MS = 1000;
const ROCK_MS = 100;
const ROCK_DEGREES = 30;
/** The filled part of the bar at which Toutiao's chest opens. */
const OPENING_FRACTION = 0.9;
/** The filled part of the bar while Toutiao's chest can be opened. */
const OPENED_FRACTION = 0.99;

// The pictures of Toutiao's button and check box, which are also their states

const TAP_PICTURE = 'common/tt-09.png';
const OPEN_PICTURE = 'common/tt-10.png';
const TICKED_PICTURE = 'common/tt-12.png';
const UNTICKED_PICTURE = 'common/tt-11.png';
