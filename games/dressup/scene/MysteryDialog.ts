import { Confetti, clock, eases, tweens } from '#engine';
import { gSdk } from '../ads/gSdk';
import { GameManager } from '../core/gameManager';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { TipManager } from '../core/tipManager';
import { UIManager } from '../core/uiManager';
import type { MysteryLayout } from '../layouts';
import { openResult, openResultOnWX } from './afterLevel';

/** The mystery outfit: uncovers a fifth of it after each won level. The fifth time, the player gets it. */
export class MysteryDialog extends Screen<MysteryLayout> {
  /** The number of fifths that were uncovered before this level, 0 to 4. */
  mystery = 0;
  /** The outfit that has just been won; the photo shows it for longer. */
  private wonOutfit: number | null = null;

  readonly normalFlow = openResult;

  onAwake(): void {
    this.mystery = GameManager.getIns().gameInfo.completeness.filter(Boolean).length % STEP_COUNT;
    this.owner.imgMask.y = arr[this.mystery];
    this.showPrize();
    this.showRatio(ratios[this.mystery]);
    VessikSdk.showSpot();
  }

  /** Shows the outfit that the player will get. */
  private showPrize(): void {
    const { shadow, outfitPicture } = this.owner;
    const prize = nextPrize();
    if (prize) shadow.picture = `main/game-25-${prize}.png`;
    if (prize) outfitPicture.picture = `main/game-24-${prize}.png`;
  }

  onOpened(): void {
    const { imgMask } = this.owner;
    const next = this.mystery + 1;
    clock.everyFrames(1, this, () => this.showRatio(Math.ceil((arr[0] - imgMask.y) / UNITS_PER_PERCENT)));
    tweens.to(imgMask, { y: arr[next] }, REVEAL_MS, { ease: eases.expoOut, done: () => this.finish(next) });
    if (next === STEP_COUNT) tweens.to(this.owner.shadow, { alpha: 0 }, REVEAL_MS);
    clock.once(STAY_MS, this, () => this.goOn());
  }

  onDisable(): void {
    clock.stopAll(this);
  }

  private finish(step: number): void {
    this.showRatio(ratios[step]);
    if (step < STEP_COUNT) return;
    const { owner } = this;
    TipManager.Ins.showMsgTip('解锁成功~~', owner);
    this.wonOutfit = unlockOutfit();
    if (!this.wonOutfit) return;
    tweens.to(owner.outfit, { scaleX: POP_FACTOR, scaleY: POP_FACTOR }, POP_MS, { ease: eases.backOut });
    owner.addScript(Confetti).fountain();
  }

  private goOn(): void {
    clock.stopAll(this);
    if (gSdk.isWX) openResultOnWX();
    else screens.open(UIManager.PHOTO, false, this.wonOutfit);
    this.close();
  }

  private showRatio(percent: number): void {
    this.owner.txtRatio.text = `解锁率：${percent}%`;
  }
}

/** The number of levels that must be won to uncover an outfit. */
const STEP_COUNT = 5;
/** The percentage of the outfit that is uncovered, by the number of won levels. */
const ratios = [0, 20, 40, 60, 80, 100];
/** The y of the mask over the outfit, by the number of won levels. */
const arr = [440, 360, 280, 200, 120, 40];
/** The distance that the mask moves to uncover one percent of the outfit. */
const UNITS_PER_PERCENT = 4;
const REVEAL_MS = 1000;
const STAY_MS = 1500;
const POP_MS = 250;
const POP_FACTOR = 1.12;

/** The first of the outfits 1 to 8 that the player lacks, if any. */
function nextPrize(): number | undefined {
  const { special } = GameManager.getIns().gameInfo;
  return [1, 2, 3, 4, 5, 6, 7, 8].find((id) => !special.includes(id));
}

/**
 * Gives the player the next outfit; it is stored with the next write, normally that of the level's diamonds. Returns its
 * number, or null when he has them all.
 */
function unlockOutfit(): number | null {
  const manager = GameManager.getIns();
  const prize = nextPrize();
  if (!prize) return null;
  manager.gameInfo.special.push(prize);
  manager.hasNewOutfit = true;
  return prize;
}
