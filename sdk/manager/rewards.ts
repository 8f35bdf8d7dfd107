import { Box, type Point } from '#engine';
import { hideBlock, SdkAD } from '../core/ad';
import { SdkCache } from '../core/cache';
import { VideoAdState } from '../core/definitions';
import { SdkManager } from '../core/sdkManager';
import { SdkUtils } from '../core/utils';
import { createWidget, type SliderBarConfig, scriptOf, widgets } from '../core/widgets';
import { layouts } from '../layouts';
import { isOfferedVideos } from '../res/sdk/offers';

/** Widgets that offer a reward for a video. */
export const rewards = {
  callAdGridChestCount: 0,
  sliderBarHasReward: true,
  isSliderBarPageShow: false,

  /** Adds the check box that turns a reward into a larger one for a video. */
  async showAdReceiveCheckBox(
    parent: Box,
    videoButton: Box,
    plainButton: Box,
    tips?: string,
    boxPos?: Partial<Point>,
    adPos?: Partial<Point>,
  ): Promise<Box | null> {
    const widget = await createWidget(layouts.AdReceiveCheckBox);
    if (!widget) return null;
    widget.name = 'adReceiveCheckBox';
    parent.add(widget);
    widget.find('checkBox', Box)?.set({ ...boxPos });
    widget.find('ad', Box)?.set({ ...adPos });
    scriptOf<CheckBox>(widget, 'SDK/res/sdk/AdReceiveCheckBox')?.init(videoButton, plainButton, tips);
    return widget;
  },

  /** Adds a wheel (type 0) or a bar that multiplies a reward. */
  async showEndDuobei(parent: Box, options: EndWheelOptions, type = 0, preUrl = ''): Promise<Box | null> {
    const widget = await createWidget(preUrl || (type === 0 ? layouts.endWheel : layouts.endRectangles));
    if (!widget) return null;
    parent.add(widget);
    widget.set({ ...options.centerPos, ...options.pos });
    scriptOf<EndWheel>(widget, 'SDK/res/sdk/endWheel')?.initEndDuobei(options);
    return widget;
  },

  /** Plays a video without a reward at the start of a level, once in `chanceVideo` seconds. */
  showChanceVideoAd(closeCallBack?: (state: VideoAdState) => void): void {
    if (!(SdkManager.chanceVideo >= 10) || !SdkManager.isStrengthen()) {
      closeCallBack?.(VideoAdState.uncomplete);
      SdkManager.logInfo('====chanceVideo  时间太小或者没有开启加强。');
    } else if (isChanceGateOpen() && !SdkAD.isAnswerAwaited) {
      closeChanceGate();
      SdkManager.showVideo(closeCallBack);
    } else {
      closeCallBack?.(VideoAdState.uncomplete);
      SdkManager.logInfo('====chanceVideo  时间没到。');
    }
  },

  /** Opens the dialog with nine chests; settles when it is closed, or at once when it isn't offered. */
  async showAdGridChest(prizes: Prize[], callback: (prize: Prize) => void): Promise<void> {
    if (!isOfferedVideos()) return;
    if (prizes.length < 9) return console.error('showAdGridChest config lenth 小于9, length:', prizes.length);
    const { showGridChest, showCount } = SdkManager.adGridChest;
    if (SdkManager.isShenhe() || !SdkManager.isStrengthen() || !showGridChest) return;
    SdkManager.callAdGridChestCount += 1;
    if (SdkManager.callAdGridChestCount % showCount !== 0) return;
    SdkManager.showBlockNode();
    const dialog = await createWidget('sdkPref/sdk/AdGridChest.json');
    const chests = dialog && scriptOf<GridChest>(dialog, 'SDK/res/sdk/adGridChest/AdGridChest');
    hideBlock();
    if (!chests) return;
    SdkManager.sdkRoot.add(dialog);
    await new Promise<void>((resolve) => Object.assign(chests, { data: prizes, callback, resolve }).init());
  },

  // Buttons that sometimes play a video, by tag

  createAdProbabilisticBtn(tag: string, node: Box): void {
    if (tag) widgets.chances?.create(tag, node);
    else console.error('adProbabilisticBtn tag错误: ', tag);
  },

  resetAdProbabilisticBtn(tag: string): void {
    widgets.chances?.reset(tag);
  },

  removeAdProbabilisticBtn(tag: string): void {
    widgets.chances?.remove(tag);
  },

  /** Whether the button plays a video now; a yes counts as played. */
  getAdProbabilisticBtnState(tag: string): boolean {
    return widgets.chances?.canShowVideo(tag) ?? false;
  },

  /** Plays the video, if it is time for one. Returns whether there was one. */
  async getAdProbabilisticBtnShowVideoState(tag: string): Promise<boolean> {
    if (SdkAD.isAnswerAwaited || !SdkManager.getAdProbabilisticBtnState(tag)) return false;
    SdkManager.logInfo('===播放概率视频===');
    await new Promise((resolve) => SdkManager.showVideo(resolve));
    return true;
  },

  /** Some hosts have a side bar that leads to the game. Puts the button for it in place of a node of the game. */
  async showSliderBarBtn(parent: Box, hasReward: boolean): Promise<void> {
    if (!(await SdkManager.checkSliderBarIsAvaliable()) && !SdkManager.isTestMode) {
      parent.visible = false;
      return;
    }
    SdkManager.sliderBarHasReward = hasReward;
    console.log('展示侧边栏按钮====showSliderBarBtn===hasReward:', hasReward);
    const button = await createWidget('sdkPref/sdk/sliderBar/sliderBarBtn.json');
    if (button) parent.add(button.set({ x: 0, y: 0 }));
  },

  async showSliderBarPage(): Promise<void> {
    if (SdkManager.isSliderBarPageShow) return;
    SdkManager.isSliderBarPageShow = true;
    const view = await createWidget(layouts.sliderBarPage);
    if (view) SdkManager.sdkRoot.add(view);
    SdkUtils.scheduleOnce(allowSliderBarPage, 0.1);
  },

  setSliderBarConfig(config: SliderBarConfig): void {
    if (widgets.sideBar) widgets.sideBar.sliderBarConfig = config;
  },

  checkSliderBarIsAvaliable(): Promise<boolean> {
    return SdkManager.sdk.checkSliderBarIsAvaliable();
  },

  canJumpSliderBar(): boolean {
    return SdkManager.sdk.canJumpSliderBar();
  },

  jumpSliderBar(): void {
    SdkManager.sdk.jumpSliderBar();
  },

  /** Whether the player came through the side bar. */
  isSliderBarLaunch(): boolean {
    return SdkManager.sdk.isSliderBarLaunch();
  },

  setBtnDelay(_node: Box): void {},

  /** Does nothing but log whom it would not be offered: there is no such dialog. */
  showChestDialog(): void {
    isOfferedVideos();
  },

  /** Adds a button that deletes all saved data. It asks first: only a second tap within three seconds does it. */
  async addClearDataBtn(parent: Box): Promise<void> {
    const button = await createWidget('prefab/clearDataBtn.json');
    if (button) parent.add(button);
  },
};

export interface EndWheelOptions {
  centerPos?: { centerX?: number; centerY?: number };
  pos?: Partial<Point>;
  coinNum?: number;
  onDuobeilingquComplete?(multiplier: number): void;
  onPutonglingquComplete?(): void;
  btnSoundFun?(): void;
  updateRate?(multiplier: number): void;
}

/** A prize that a chest may hold. */
export interface Prize {
  name: string;
  num: number;
  icon: string;
  probability: number;
  /** Whether the prize is only in chests that were opened for a video. */
  video: boolean;
}

interface CheckBox {
  init(videoButton: Box, plainButton: Box, tips?: string): void;
}

interface EndWheel {
  initEndDuobei(options: EndWheelOptions): void;
}

interface GridChest {
  init(): void;
}

const CHANCE_GATE = 'isChanceVideo';

let chanceGate: ReturnType<typeof setTimeout> | undefined;

/** A gate that an earlier page left closed opens `chanceVideo` seconds after this page's start. */
function isChanceGateOpen(): boolean {
  if (SdkCache.getItem(CHANCE_GATE, true)) return true;
  return !chanceGate && SdkUtils.checkInterval(SdkManager.getLaunchTime(), SdkManager.chanceVideo);
}

function closeChanceGate(): void {
  SdkCache.setItem(CHANCE_GATE, false);
  chanceGate = setTimeout(() => {
    chanceGate = undefined;
    SdkCache.setItem(CHANCE_GATE, true);
  }, SdkManager.chanceVideo * 1000);
}

function allowSliderBarPage(): void {
  SdkManager.isSliderBarPageShow = false;
}
