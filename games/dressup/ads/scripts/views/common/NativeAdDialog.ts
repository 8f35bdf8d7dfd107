/*
 * Shows a native advertisement in a dialog whose look and buttons depend on the host. Waking
 * connects the buttons and applies the layout of OPPO or vivo; opening fetches the advertisement
 * from the adapter, fills in its texts and reports it as shown. Each button ends in `close`, with
 * or without a click report before it, and the caller's handler runs from `onClosed`.
 */
import { Screen } from '../../../../core/screen';
import type { NativeAdDialogLayout } from '../../../../layouts';
import { DataModule } from '../../../dataModule';
import { gSdk } from '../../../gSdk';
import { nativePicture } from '../../../nativePicture';
import type { NativeData } from '../../../sdkBase';

export interface NativeAdOptions {
  /** Runs when the dialog closes. */
  closeCallbackHandler: (() => void) | null;
  /** Whether the level was won. */
  iswin: boolean;
}

/** The native-ad dialog: shows an advertisement of OPPO or vivo, with a button that opens it and one that goes on. */
export class NativeAdDialog extends Screen<NativeAdDialogLayout> {
  /**
   * Stays null when the adapter has no advertisement ready. The dialog still opens then, and its
   * buttons just close it.
   */
  nativeData: NativeData | null = null;
  private closeHandler: (() => void) | null = null;

  onAwake(): void {
    const { icon, closeBtn, continueBtn, goBtn } = this.owner;
    this.owner.zOrder = 128;
    icon.on('click', this, this.nativeAdClick);
    closeBtn.on('click', this, this.closeClick);
    continueBtn.on('click', this, this.closeClick);
    goBtn.on('click', this, this.goClick);
    if (gSdk.isOP) this.showForOPPO();
    if (gSdk.isVV) this.showForVivo();
  }

  onEnable(): void {
    if (!gSdk.isOP || !DataModule.Ins.yk_tool_video() || !DataModule.Ins.getnativebtnswitch()) return;
    const { goBtn, continueBtn } = this.owner;
    // Gives the go button the smaller y and the other the larger: 900 and 700 become 700 and 900.
    // Sorting, unlike swapping, leaves the order alone when the dialog is enabled again.
    [goBtn.y, continueBtn.y] = [goBtn.y, continueBtn.y].sort((one, other) => one - other);
  }

  onOpened(data?: NativeAdOptions | null): void {
    const { icon, titleTxt, realTitleTxt, titleImg, headline } = this.owner;
    // Fetched on each opening, and kept so that a later click reports the same advertisement that
    // was shown.
    this.nativeData = gSdk.sdk.getNativeData();
    if (this.nativeData) {
      icon.picture = nativePicture(this.nativeData);
      titleTxt.text = this.nativeData.desc ?? '';
      realTitleTxt.text = this.nativeData.title ?? '';
      gSdk.sdk.reportAdShow(this.nativeData);
    }
    if (data) {
      this.closeHandler = data.closeCallbackHandler;
      // The title belongs to callers that wait for the dialog to close; without a handler it is
      // hidden.
      titleImg.visible = this.closeHandler !== null;
      headline.visible = data.iswin; // the other picture has its own words
      titleImg.picture = data.iswin ? 'main/end-01.png' : 'main/end-02.png';
    }
    if (gSdk.isOP) gSdk.sdk.hide_banner();
  }

  /**
   * Running the handler here rather than in the button handlers covers each of them with one call.
   */
  onClosed(): void {
    this.closeHandler?.();
  }

  /**
   * The text says "view the ad" or "skip the ad" by the same switch that `goClick` reads, so both
   * must change together.
   */
  private showForOPPO(): void {
    this.owner.Imgbg.picture = 'main/game-17.png';
    this.owner.goTxt.text = DataModule.Ins.yk_native_click_switch_oppo() ? '查看广告' : '跳过广告';
  }

  /** Enlarges the picture, and gives the button a picture with its text. */
  private showForVivo(): void {
    const { Imgbg, icon, titleTxt, adBg, closeBtn, goBtn, goTxt, continueBtn, ImgADTip, realTitleTxt } = this.owner;
    const isViewed = DataModule.Ins.yk_native_click_switch_vivo();
    Imgbg.picture = 'common/tips-01.png';
    icon.set({ width: 640, height: 320, x: 40, y: 340 });
    titleTxt.set({ width: 640, height: 40, x: 40, y: 688, size: 40 });
    adBg.set({ picture: 'vvpics/vivo_01.png', width: 712, height: 527, x: 4, y: 239 });
    closeBtn.set({ picture: 'vvpics/vivo_03.png', width: 40, height: 40, x: 51, y: 352 });
    goTxt.visible = continueBtn.visible = false;
    goBtn.set({ picture: isViewed ? 'vvpics/vivo_04.png' : 'vvpics/vivo_05.png', width: 344, height: 174 });
    // A second call, because it reads the size set just above: x is 188 + 344 / 2 = 360 and y is
    // 883 + 174 / 2 = 970.
    goBtn.set({ x: 188 + goBtn.width / 2, y: 883 + goBtn.height / 2 }); // it is placed by its middle
    ImgADTip.set({ visible: true, x: 618, y: 343 });
    realTitleTxt.set({ visible: true, x: 40, y: 265 });
  }

  private closeClick(): void {
    this.close();
  }

  /**
   * Closes the dialog even when there is no advertisement to report.
   */
  private nativeAdClick(): void {
    if (this.nativeData) {
      gSdk.sdk.reportAdClick(this.nativeData);
      console.log('点击原生广告', this.nativeData.adId);
    }
    this.close();
  }

  /**
   * Each host has its own switch. When it is off, or on a host other than these two, the button
   * just closes the dialog.
   */
  private goClick(): void {
    const isViewedOnOPPO = gSdk.isOP && DataModule.Ins.yk_native_click_switch_oppo();
    const isViewedOnVivo = gSdk.isVV && DataModule.Ins.yk_native_click_switch_vivo();
    if (isViewedOnOPPO || isViewedOnVivo) this.nativeAdClick();
    else this.close();
  }
}
