import { type Box, Script, stage } from '#engine';
import { SdkEvent } from '../../../core/events';
import { SdkManager } from '../../../core/sdkManager';
import { type SliderBarConfig, widgets } from '../../../core/widgets';
import { coverStage } from '../../cover';
import { dailyReward } from './dailyReward';

/**
 * Shows in three steps how to come back to the game through the host's side bar, and pays for it once a day. The game says
 * what the page shows and pays: `VessikSdk.setSliderBarConfig`.
 */
export class SliderBar extends Script<Box> {
  static readonly EVENT_RECEIVE = 'SliderBar_EVENT_RECEIVE';
  static sliderBarConfig?: SliderBarConfig;

  /** Whether today's reward is still open. */
  static checkSliderBarReward(): boolean {
    return dailyReward.isOpen;
  }

  declare closeBtn: Box;
  declare okBtn: Box;
  declare getBtn: Box;
  declare videoBtn: Box;
  declare jumpBtn: Box;
  declare rewardNode: Box;

  hasReward = SdkManager.sliderBarHasReward;
  /** The reward is multiplied for a video. */
  hasAdBtn = false;
  callback: (multiple: number) => void = () => {};

  onAwake(): void {
    const config = SliderBar.sliderBarConfig;
    if (!this.owner) return;
    if (!config) {
      console.error('没有侧边栏数据');
      this.owner.destroy();
      return;
    }
    coverStage(this.owner);
    this.box.scale(Math.min(1, (stage.height / 2 - 55) / 500)); // short phones
    if (config.callback) this.callback = config.callback;
    this.showSteps(config);
    if (this.hasReward) this.showReward(config);
    else this.hideReward();
    if (isOnBilibili()) this.explain();
    this.listen(config);
    this.setBtn();
    if (!dailyReward.isOpen) SdkManager.showToast('今天已经领取过了');
  }

  onDestroy(): void {
    for (const type of [SdkEvent.Type.onGameShow, SliderBar.EVENT_RECEIVE]) SdkEvent.off(type, this.setBtn, this);
  }

  private showSteps({ gameIcon, gameName }: SliderBarConfig): void {
    const host = SdkManager.getPtName();
    const steps = ['1/list_1', '2/list_2', ...(isOnBilibili() ? ['3/list_3'] : [])];
    for (const step of steps) this.set(step, { picture: `sdkRes/sdk/Shortcut/${host}/${step.slice(2)}.png` });
    this.set('2/icon', { picture: gameIcon });
    this.set('2/name', { text: gameName });
    this.set('2/2/name', { text: `点击${gameName}` });
  }

  private showReward(config: SliderBarConfig): void {
    const { rewardIcon, rewardNum } = config;
    if (rewardIcon) this.set('3/icon', { picture: rewardIcon });
    if (rewardNum) this.set('3/num', { text: `x${rewardNum}` });
    config.videoMultiple ||= 2;
    this.hasAdBtn = config.videoMultiple >= 2;
    const digit = `sdkRes/sdk/Shortcut/num/${config.videoMultiple}.png`;
    if (this.hasAdBtn) Object.assign(this.videoBtn.find('num') ?? {}, { picture: digit });
    this.setTitle(1, '下次按以下步骤进入可领取');
  }

  private hideReward(): void {
    this.rewardNode.visible = false;
    this.box.height -= isOnBilibili() ? 100 : 220;
    this.setTitle(2, '下次按以下步骤快速进入');
  }

  private setTitle(number: number, tip: string): void {
    Object.assign(this.box.find('title') ?? {}, { picture: `sdkRes/sdk/Shortcut/title${number}.png` });
    this.set('tips/label', { text: tip });
  }

  /** That host has no icon to point at, so the steps say more. */
  private explain(): void {
    for (const [path, fields] of Object.entries(BILIBILI)) this.set(path, fields);
    for (const step of ['1/1', '2/2', '3/3']) this.set(step, { width: 36, height: 36 });
    Object.assign(this.box.find('info') ?? {}, { y: this.hasReward ? 410 : 440 });
    Object.assign(this.box.find('btn') ?? {}, { bottom: this.hasReward ? 410 : 450 });
  }

  private listen({ videoMultiple = 2 }: SliderBarConfig): void {
    for (const button of [this.closeBtn, this.okBtn]) button.on('click', this, this.close);
    this.jumpBtn.on('click', this, () => SdkManager.jumpSliderBar());
    this.getBtn.on('click', this, () => this.claim(1));
    this.videoBtn.on('click', this, () => SdkManager.showVideoAdComplete(() => this.claim(videoMultiple)));
    for (const type of [SdkEvent.Type.onGameShow, SliderBar.EVENT_RECEIVE]) SdkEvent.on(type, this.setBtn, this);
  }

  /** Shows what can be done now: claim the reward, go to the side bar, or just close the page. */
  private setBtn(): void {
    const isOpen = dailyReward.isOpen;
    const hasComeBack = SdkManager.isSliderBarLaunch() && isOpen;
    const canClaim = hasComeBack && this.hasReward;
    const canJump = !hasComeBack && isOpen && SdkManager.canJumpSliderBar();
    this.getBtn.visible = canClaim;
    this.videoBtn.visible = canClaim && this.hasAdBtn;
    this.jumpBtn.visible = canJump;
    this.okBtn.visible = !canClaim && !canJump;
  }

  /** Another page, or a video that ended late, may have been paid already. */
  private claim(multiple: number): void {
    if (!dailyReward.isOpen) return;
    this.callback(multiple);
    dailyReward.take();
    SdkEvent.emit(SliderBar.EVENT_RECEIVE);
    this.close();
  }

  private close(): void {
    this.owner?.destroy();
  }

  private get box(): Box {
    return this.owner?.find('box') as Box;
  }

  /** Sets fields of a node in the steps. */
  private set(path: string, fields: object): void {
    Object.assign(this.box.find(`info/${path}`) ?? {}, fields);
  }
}

function isOnBilibili(): boolean {
  return SdkManager.getPtName() === 'bilibili';
}

const BILIBILI: Record<string, object> = {
  tips: { visible: false },
  '1/1/info': { text: '点击首页左上方头像，打开侧边栏', x: 40, y: 2 },
  '1/list_1/hand': { x: 80 },
  '2/2/name': { text: '在【最近】栏目中即可找到最近使用的小程序', size: 21, x: 40, y: 4 },
  '3/3/info': { text: '领取奖励：每日可领取', x: 40, y: 2 },
};

widgets.sideBar = SliderBar;
