import { clock, eases, tweens } from '#engine';
import { gSdk } from '../ads/gSdk';
import { GameManager } from '../core/gameManager';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { TipManager } from '../core/tipManager';
import { UIManager } from '../core/uiManager';
import type { MysteryLayout } from '../layouts';
import { Confetti } from '../scripts/Confetti';
import { openResultOnWX } from './afterLevel';

/** By how much the outfit is uncovered after each level, in percent, and where the mask stands then. */
const ratios = [0, 20, 40, 60, 80, 100];
const arr = [440, 360, 280, 200, 120, 40];

/** Uncovers a fifth of a hidden outfit after each won level. The fifth time, the player gets one. */
export class MysteryDialog extends Screen<MysteryLayout> {
  /** How many fifths were uncovered before this level, 0 to 4. */
  mystery = 0;

  onAwake(): void {
    this.mystery = GameManager.getIns().gameInfo.completeness.filter(Boolean).length % 5;
    this.owner.imgMask.y = arr[this.mystery];
    this.showRatio(ratios[this.mystery]);
    VessikSdk.showSpot();
  }

  onOpened(): void {
    const { imgMask } = this.owner;
    const next = this.mystery + 1;
    clock.everyFrames(1, this, () => this.showRatio(Math.ceil((arr[0] - imgMask.y) / 4)));
    tweens.to(imgMask, { y: arr[next] }, REVEAL, { ease: eases.expoOut, done: () => this.finish(next) });
    clock.once(STAY, this, () => this.goOn());
  }

  onDisable(): void {
    clock.stopAll(this);
  }

  private finish(step: number): void {
    this.showRatio(ratios[step]);
    if (step < 5 || !unlockOutfit()) return;
    TipManager.Ins.showMsgTip('解锁成功~~', this.owner);
    this.owner.addScript(Confetti);
  }

  private goOn(): void {
    clock.stopAll(this);
    if (gSdk.isWX) openResultOnWX();
    else screens.open(UIManager.PHOTO, false);
    this.close();
  }

  private showRatio(percent: number): void {
    this.owner.txtRatio.text = `解锁率：${percent}%`;
  }
}

/** In ms. */
const REVEAL = 1000;
const STAY = 1500;

/** Gives the first of the outfits 1 to 8 that the player lacks; false when he has them all. */
function unlockOutfit(): boolean {
  const { special } = GameManager.getIns().gameInfo;
  const missing = [1, 2, 3, 4, 5, 6, 7, 8].find((id) => !special.includes(id));
  if (!missing) return false;
  special.push(missing);
  GameManager.getIns().setStorage();
  return true;
}
