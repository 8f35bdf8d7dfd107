import { Box, clock, Label, onStageResize, Picture, stage } from '#engine';
import { FastDelayDisplay, RewardCheckBox } from '#sdk';
import { gSdk } from '../ads/gSdk';
import { topEdge } from '../ads/topEdge';
import { watchVideo } from '../ads/watchVideo';
import { DESIGN_HEIGHT_UNITS, display } from '../core/display';
import { GameManager } from '../core/gameManager';
import { Helper } from '../core/helper';
import { loadSignIn, type SignIn, saveSignIn } from '../core/savedRecord';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { SoundManager } from '../core/soundManager';
import { UIManager } from '../core/uiManager';
import { UtilTool } from '../core/utilTool';
import type { SignLayout } from '../layouts';
import { moveToRight } from '../scripts/GoldSpScript';
import { Pulse } from './Pulse';

/** The daily sign-in: diamonds once a calendar day, five times as many for a video. After the seventh day it starts again. */
export class SignDialog extends Screen<SignLayout> {
  /** The last sign-in. Only the first sign-in screen of a page reads it from the storage. */
  static signData: SignIn | null = null;
  /** Whether today's diamonds have been taken. */
  static isSigned = false;

  /** Whether today's diamonds have been taken. The first call decides that until the page is closed. */
  static onSignDay(): boolean {
    if (SignDialog.signData) return SignDialog.isSigned;
    const { signTime, signDay } = loadSignIn();
    SignDialog.isSigned = UtilTool.Time.dayDiff(signTime, Date.now()) <= 0;
    const isNewCycle = !SignDialog.isSigned && (signDay >= adwards.length || signDay < 0);
    SignDialog.signData = { signTime, signDay: isNewCycle ? 0 : signDay };
    return SignDialog.isSigned;
  }

  /** Whether today's diamonds can be taken. Unlike `onSignDay`, this doesn't decide the day. */
  static get isDue(): boolean {
    if (SignDialog.signData) return !SignDialog.isSigned;
    return UtilTool.Time.dayDiff(loadSignIn().signTime, Date.now()) > 0;
  }

  /** Opens the screen, unless it has already opened by itself today. */
  static openDaily(): void {
    const manager = GameManager.getIns();
    const { gameInfo } = manager;
    if (gameInfo.popSignTime && !UtilTool.Time.dayDiff(gameInfo.popSignTime, Date.now())) return;
    screens.open(UIManager.SIGN);
    gameInfo.popSignTime = Date.now();
    manager.setStorage();
  }

  static saveSign(): void {
    if (SignDialog.signData) saveSignIn(SignDialog.signData);
  }

  onAwake(): void {
    const { getMoreBtn, btn_lingqu, getBtn, checkBox, closeBtn } = this.owner;
    const isSigned = SignDialog.onSignDay();
    getMoreBtn.on('click', this, this.ongetMore);
    btn_lingqu.on('click', this, this.ongetMore);
    getBtn.on('click', this, this.onGet);
    closeBtn.on('click', this, this.closeView);
    if (isSigned) this.updateSigned();
    for (let day = 1; day <= adwards.length; day += 1) this.setSignedItem(day);
    new FastDelayDisplay(closeBtn);
    if (!isSigned) {
      const nodes = { checkBox, checkMark: checkBox.checkMark, video: btn_lingqu, plain: getBtn };
      new RewardCheckBox(nodes, 'plain').show();
      this.markToday(this.signDay + 1);
    }
    onStageResize(this.owner, () => this.adjustLargeUI());
    VessikSdk.showSpot();
  }

  onEnable(): void {
    if (gSdk.isQQ) gSdk.sdk.hideBlockAd();
  }

  onDisable(): void {
    clock.stopAll(this);
    if (gSdk.isQQ) gSdk.sdk.showBlockAd();
  }

  private get signDay(): number {
    return SignDialog.signData?.signDay ?? 0;
  }

  private item(day: number): Box {
    const { item1, item2, item3, item4, item5, item6, item7 } = this.owner;
    return [item1, item2, item3, item4, item5, item6, item7][day - 1];
  }

  private markToday(day: number): void {
    const item = this.item(day);
    item.getChild('goldIcon', Picture).addScript(Pulse);
    if (day < adwards.length) (item as Picture).picture = 'main/14-today.png';
  }

  /** Draws the cell of a day. */
  private setSignedItem(day: number): void {
    const item = this.item(day);
    const isLast = day === adwards.length;
    const gold = item.getChild('gold', Label);
    const caption = item.getChild('daybg/day', Label);
    const isTaken = this.signDay >= day;
    caption.text = isTaken ? '已签到' : DAY_NAMES[day - 1];
    gold.visible = !isTaken;
    if (!isLast) {
      gold.text = adwards[day - 1];
      item.getChild('goldIcon', Picture).visible = !isTaken;
    }
    if (!isTaken || item.find('tick')) return;
    const tick = new Picture().set({ name: 'tick', picture: 'main/14-32.png', y: 25, touchable: false });
    item.add(tick).set(isLast ? { x: 196 } : { centerX: 0 });
  }

  private updateSigned(): void {
    const { checkBox, btn_lingqu, getMoreBtn, getBtn, frame, content } = this.owner;
    for (const control of [checkBox, btn_lingqu, getMoreBtn, getBtn]) control.visible = false;
    const stamp = new Picture().set({ name: 'sign-day-1', picture: 'main/14-35.png', anchorY: 1, centerX: 0 });
    content.add(stamp).y = frame.y + frame.height + 2 * STAMP_HEIGHT_UNITS;
  }

  private onGet(): void {
    this.signAdward();
  }

  private ongetMore(): void {
    watchVideo(this.owner, '观看完整视频才能获得钻石', () => this.signAdward(VIDEO_FACTOR));
  }

  /** Takes today's diamonds, once. A late video pays them even if the screen has closed. */
  private signAdward(more = 1): void {
    const { signData } = SignDialog;
    if (!signData || SignDialog.isSigned) return;
    SignDialog.isSigned = true;
    signData.signDay += 1;
    signData.signTime = Date.now();
    SignDialog.saveSign();
    const reward = more * adwards[signData.signDay - 1];
    if (this.live) this.showReward(signData.signDay, reward);
    else Helper.getIns().updateGold(reward, { x: 0, y: 0 }, new Box());
  }

  private showReward(day: number, reward: number): void {
    const { owner } = this;
    const start = day === adwards.length ? { x: 42, y: 53 } : { x: 33, y: 33 };
    Helper.getIns().updateGold(reward, owner.content.fromStage(this.item(day).toStage(start)), owner.content);
    if (day === adwards.length) this.openChest();
    this.setSignedItem(day);
    this.updateSigned();
    clock.once(STAY_MS, this, () => this.closeView());
  }

  /** Shows the diamond that was in the seventh day's chest. */
  private openChest(): void {
    const { item7, iconbg, icon } = this.owner;
    item7.getChild('goldIcon', Picture).visible = false;
    iconbg.picture = 'main/14-33.png';
    icon.picture = 'main/home-12.png';
  }

  private closeView(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    clock.stopAll(this);
    this.close();
  }

  private adjustLargeUI(): void {
    const { content, goldinfo } = this.owner;
    content.top = topEdge();
    content.scale(Math.min(1, stage.height / DESIGN_HEIGHT_UNITS));
    if (!display.largeScreen()) gSdk.sdk.hideBanner();
    if (gSdk.isWX) moveToRight(goldinfo);
  }
}

/** The diamonds of the seven days. */
const adwards = [100, 150, 200, 300, 400, 500, 600];
const DAY_NAMES = ['第一天', '第二天', '第三天', '第四天', '第五天', '第六天', '第七天'];
const VIDEO_FACTOR = 5;
const STAMP_HEIGHT_UNITS = 110;
/** The time for which the screen stays after a sign-in. */
const STAY_MS = 2000;
