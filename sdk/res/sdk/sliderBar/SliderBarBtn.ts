/*
 * Ties a button to the daily reward: a press opens the page, and one check, made at the start and
 * again on both events, decides whether the hint shows and whether the page opens unasked.
 */
import { type Box, type Picture, Script } from '#engine';
import { SdkEvent } from '../../../core/events';
import { SdkManager } from '../../../core/sdkManager';
import { SliderBar } from './SliderBar';

/** Opens the page about the side bar. For a player who has just come through it, the page opens by itself. */
export class SliderBarBtn extends Script<Box> {
  declare icon: Picture;
  declare tipNode: Box;

  onStart(): void {
    this.icon.picture = `sdkRes/sdk/Shortcut/sliderIcon${SdkManager.sliderBarHasReward ? 1 : 2}.png`;
    this.owner?.on('click', this, this.press);
    for (const type of EVENTS) SdkEvent.on(type, this.setTipsNode, this);
    this.setTipsNode();
  }

  onDestroy(): void {
    for (const type of EVENTS) SdkEvent.off(type, this.setTipsNode, this);
  }

  /**
   * While the hint is due, each `onGameShow` opens the page again. A claim is stored before
   * `EVENT_RECEIVE` goes out, so that call finds no open reward and only hides the hint.
   */
  private setTipsNode(): void {
    const hasReward = SliderBar.checkSliderBarReward() && SdkManager.sliderBarHasReward;
    this.tipNode.visible = SdkManager.isSliderBarLaunch() && hasReward;
    if (this.tipNode.visible) void SdkManager.showSliderBarPage();
  }

  private press(): void {
    if (SdkManager.isTestMode) console.log('测试模式-点击SliderBarBtn');
    else void SdkManager.showSliderBarPage();
  }
}

const EVENTS = [SdkEvent.Type.onGameShow, SliderBar.EVENT_RECEIVE] as const;
