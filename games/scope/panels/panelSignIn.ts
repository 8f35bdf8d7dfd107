import { Box, Label, memberOf, Script } from '#engine';
import { Claim, FastDelayDisplay } from '#sdk';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import type { SignInLayout } from '../layouts';

/** The daily sign-in: one claim a day, twice the gold for a video. Missed days don't count. */
export class PanelSignIn extends Script<SignInLayout> {
  declare owner: SignInLayout;

  /** The gold of each day of the cycle. */
  signInGold = SIGN_IN_GOLD;

  private readonly claim = new Claim();

  onAwake(): void {
    const { mengban, closeButton, adButton, closeTips } = this.owner;
    for (const blank of [mengban, closeTips]) blank.on('click', this, () => this.owner.destroy());
    closeButton.on('click', this, this.takePlain);
    adButton.on('click', this, this.takeDouble);
    new FastDelayDisplay(closeButton);
    closeButton.visible = adButton.visible = isClaimDue();
    for (const [i, gold] of this.signInGold.entries()) this.showDay(i + 1, gold);
    VessikSdk.showSpot();
  }

  private showDay(day: number, gold: number): void {
    const item = memberOf(this.owner, `item${day}`, Box);
    const claimed = UserDataStore.getUserData('signCount');
    item?.find('goldTex', Label)?.set({ text: gold });
    item?.find('get', Box)?.set({ visible: day - 1 < claimed });
    item?.find('today', Box)?.set({ visible: isClaimDue() && day - 1 === claimed });
  }

  private takePlain(): void {
    SoundPlayer.playSound('Btn');
    if (this.leaveIfClaimed()) return;
    this.claim.take(() => this.finish(1));
  }

  private takeDouble(): void {
    SoundPlayer.playSound('Btn');
    if (this.leaveIfClaimed()) return;
    SdkUtil.TDEvent('签到视频点击');
    this.claim.watchVideo(() => {
      SdkUtil.TDEvent('签到视频完成');
      this.finish(2);
    });
  }

  /** Closes the panel if the late video of an earlier one has claimed today's reward meanwhile. */
  private leaveIfClaimed(): boolean {
    if (isClaimDue()) return false;
    this.owner.destroy();
    return true;
  }

  /** Pays today's reward, unless it has been claimed in another panel before the end of this one's video. */
  private finish(times: number): void {
    if (!isClaimDue()) return;
    const day = UserDataStore.getUserData('signCount');
    UserDataStore.setUserData('rewardDate', SceneWorld.getDayZeroTime());
    UserDataStore.setUserData('signCount', (day + 1) % this.signInGold.length);
    visit.offersSignIn = false;
    UserDataStore.addGold(times * this.signInGold[day]);
    const hud = PanelManager.gameUI;
    hud?.refreshGoldUI();
    hud?.owner.signDot.set({ visible: false });
    if (this.live) this.owner.destroy();
  }
}

/** Whether today's reward can still be claimed. */
export function isClaimDue(): boolean {
  return SceneWorld.getDayZeroTime() > UserDataStore.getUserData('rewardDate');
}

export const SIGN_IN_GOLD = [100, 150, 200, 250, 300, 350, 700];
