import { Box, Picture, Script } from '#engine';
import { SdkCache } from '../../../core/cache';
import { SdkEvent } from '../../../core/events';
import { SdkManager } from '../../../core/sdkManager';
import { SdkUtils } from '../../../core/utils';
import { isRecord, parse } from '../../../core/values';
import { type SliderBarConfig, widgets } from '../../../core/widgets';
import { coverStage } from '../../cover';

/**
 * Shows in three steps how to come back to the game through the host's side bar, and pays for it once a day. The game says
 * what the page shows and pays: `VessikSdk.setSliderBarConfig`.
 */
export class SliderBar extends Script<Box> {
  declare owner: Box;

  static readonly EVENT_RECEIVE = 'SliderBar_EVENT_RECEIVE';
  static readonly RewardDataKey = 'SDK_Slider';
  static sliderBarConfig?: SliderBarConfig;
  /** The daily record, once it has been read from the cache. */
  static _receiveData?: DailyRecord;

  /** Whether today's reward is still open. */
  static checkSliderBarReward(): boolean {
    SliderBar._receiveData ??= readRecord();
    const { receive, time } = SliderBar._receiveData;
    if (receive && SdkUtils.dateChange(time)) storeRecord({ receive: false, time });
    return !SliderBar._receiveData.receive;
  }

  declare closeBtn: Box;
  declare okBtn: Box;
  declare getBtn: Box;
  declare videoBtn: Box;
  declare jumpBtn: Box;
  declare rewardNode: Box;

  hasReward = SdkManager.sliderBarHasReward;
  /** Whether the reward is multiplied for a video. */
  hasAdBtn = false;
  /** The configuration that this page shows. */
  data?: SliderBarConfig;
  callback: (multiple: number) => void = () => {};

  onAwake(): void {
    this.data = SliderBar.sliderBarConfig;
    const config = this.data;
    if (!this.owner) return;
    if (!config) {
      console.error('没有侧边栏数据');
      this.owner.destroy();
      return;
    }
    coverStage(this.owner);
    if (config.callback) this.callback = config.callback;
    this.showSteps(config);
    if (this.hasReward) this.showReward(config);
    else this.hideReward();
    if (SdkManager.isBilibili) this.layOutForBilibili();
    this.listen();
    this.setBtn();
    if (!SliderBar.checkSliderBarReward()) SdkManager.showToast('今天已经领取过了');
  }

  onDestroy(): void {
    for (const type of [SdkEvent.Type.onGameShow, SliderBar.EVENT_RECEIVE] as const)
      SdkEvent.off(type, this.setBtn, this);
  }

  private showSteps({ gameIcon, gameName }: SliderBarConfig): void {
    const host = SdkManager.getPtName();
    const steps = ['1/list_1', '2/list_2', ...(SdkManager.isBilibili ? ['3/list_3'] : [])];
    for (const step of steps) this.set(step, { picture: `sdkRes/sdk/Shortcut/${host}/${step.slice(2)}.png` });
    this.set('2/icon', { picture: gameIcon });
    this.set('2/name', { text: gameName });
    this.set('2/2/name', { text: `点击${gameName}` });
  }

  private showReward(config: SliderBarConfig): void {
    const { rewardIcon, rewardNum } = config;
    if (rewardIcon) this.set('3/icon', { picture: rewardIcon });
    if (rewardNum !== undefined) this.set('3/num', { text: `x${rewardNum}` });
    config.videoMultiple ||= 2;
    this.hasAdBtn = config.videoMultiple >= 2;
    const digit = `sdkRes/sdk/Shortcut/num/${config.videoMultiple}.png`;
    if (this.hasAdBtn) this.videoBtn.find('num', Picture)?.set({ picture: digit });
    this.setTitle(1, '下次按以下步骤进入可领取');
  }

  private hideReward(): void {
    this.rewardNode.visible = false;
    this.box.height -= SdkManager.isBilibili ? 100 : 220;
    this.setTitle(2, '下次按以下步骤快速进入');
  }

  private setTitle(number: number, tip: string): void {
    this.box.find('title', Picture)?.set({ picture: `sdkRes/sdk/Shortcut/title${number}.png` });
    this.set('tips/label', { text: tip });
  }

  /** Lays the steps out for Bilibili, which has no side-bar icon to point at, so the steps are longer. */
  private layOutForBilibili(): void {
    for (const [path, fields] of Object.entries(BILIBILI)) this.set(path, fields);
    if (this.hasReward) this.box.find('btn', Box)?.set({ bottom: 440 });
    for (const button of [this.jumpBtn, this.okBtn, this.getBtn]) button.y += this.hasReward ? 55 : 0;
    this.videoBtn.y += 50;
  }

  private listen(): void {
    const videoMultiple = this.data?.videoMultiple ?? 2;
    for (const button of [this.closeBtn, this.okBtn]) button.on('click', this, this.close);
    this.jumpBtn.on('click', this, () => SdkManager.jumpSliderBar());
    this.getBtn.on('click', this, () => this.claim(1));
    this.videoBtn.on('click', this, () => SdkManager.showVideoAdComplete(() => this.claim(videoMultiple)));
    for (const type of [SdkEvent.Type.onGameShow, SliderBar.EVENT_RECEIVE] as const)
      SdkEvent.on(type, this.setBtn, this);
  }

  /** Shows what can be done now: claim the reward, go to the side bar, or just close the page. */
  private setBtn(): void {
    const isOpen = SliderBar.checkSliderBarReward();
    const hasComeBack = SdkManager.isSliderBarLaunch() && isOpen;
    const canClaim = hasComeBack && this.hasReward;
    const canJump = !hasComeBack && isOpen && SdkManager.canJumpSliderBar();
    this.getBtn.visible = canClaim;
    this.videoBtn.visible = canClaim && this.hasAdBtn;
    this.jumpBtn.visible = canJump;
    this.okBtn.visible = !canClaim && !canJump;
  }

  /** Pays today's reward, unless another page or a video that ended late has paid it already. */
  private claim(multiple: number): void {
    if (!SliderBar.checkSliderBarReward()) return;
    this.callback(multiple);
    storeRecord({ receive: true, time: Date.now() });
    SdkEvent.emit(SliderBar.EVENT_RECEIVE);
    this.close();
  }

  private close(): void {
    this.owner?.destroy();
  }

  private get box(): Box {
    return this.owner.getChild('box', Box);
  }

  /** Sets fields of a node in the steps. */
  private set(path: string, fields: object): void {
    this.box.find(`info/${path}`, Box)?.set(fields);
  }
}

interface DailyRecord {
  /** Whether the reward has been claimed, and when. */
  receive: boolean;
  time: number;
}

function readRecord(): DailyRecord {
  const stored = parse<DailyRecord>(SdkCache.getItem(SliderBar.RewardDataKey, ''));
  return isRecord(stored) ? stored : storeRecord({ receive: false, time: 0 });
}

function storeRecord(record: DailyRecord): DailyRecord {
  SliderBar._receiveData = record;
  SdkCache.setItem(SliderBar.RewardDataKey, JSON.stringify(record));
  return record;
}

const SMALL_MARK = { x: -226, width: 36, height: 36 };

/**
 * The fields of nodes on Bilibili, by path below "info". The host's guide measures heights upwards from each step's origin,
 * so they are negated here.
 */
const BILIBILI: Record<string, object> = {
  tips: { visible: false },
  '1/1': { ...SMALL_MARK, y: -140 },
  '1/1/info': { text: '点击首页左上方头像，打开侧边栏', x: 43, y: 2 },
  '1/list_1': { y: -36 },
  '1/list_1/hand': { x: 80 },
  '2/2': { ...SMALL_MARK, y: -145 },
  '2/2/name': { text: '在【最近】栏目中即可找到最近使用的小程序', size: 22, width: 450, x: 43, y: 4 },
  '2/list_2': { y: 28, height: 290 },
  '2/icon': { y: 104 },
  '2/name': { y: 150 },
  '2/hand': { x: -140, y: 64 },
  '3/3': { ...SMALL_MARK, y: 0 },
  '3/3/info': { text: '领取奖励：每日可领取', x: 43, y: 2 },
  '3/list_3': { y: 60, height: 76 },
  '3/icon': { scaleX: 0.5, scaleY: 0.5, x: -40, y: 60 },
  '3/num': { x: -10, y: 60 },
};

widgets.sideBar = SliderBar;
