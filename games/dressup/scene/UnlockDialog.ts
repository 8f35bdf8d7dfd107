import { Confetti, type Touch } from '#engine';
import { EventManager } from '../core/eventManager';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { SoundManager } from '../core/soundManager';
import { UIManager } from '../core/uiManager';
import type { UnlockLayout } from '../layouts';

export interface Unlocked {
  unlockId: number;
  /** 0: a custom level; there are no others. */
  unlockType: number;
}

/** The unlock dialog: shows the outfit that was just bought, and offers to make it at once. */
export class UnlockDialog extends Screen<UnlockLayout> {
  unlockId = 0;
  unlockType = 0;

  onAwake(): void {
    VessikSdk.showSpot();
    this.owner.confetti.addScript(Confetti).fountain();
  }

  onEnable(): void {
    for (const button of [this.owner.btnClose, this.owner.btnUse]) button.on('click', this, this.onClick);
  }

  onOpened({ unlockId, unlockType }: Unlocked): void {
    Object.assign(this, { unlockId, unlockType });
    if (unlockType === 0) this.owner.imgIcon.picture = `res/unlock/${unlockId}.png`;
  }

  private onClick(touch: Touch): void {
    if (!this.unlockId) return; // it is still popping up
    SoundManager.getIns().playSound(SoundManager.BTN);
    touch.stopPropagation();
    if (touch.currentTarget === this.owner.btnUse && this.unlockType === 0) {
      EventManager.getIns().emit(EventManager.EVENT_SKIP_SPECIAL, this.unlockId);
      screens.close(UIManager.SHOP);
    }
    this.close();
  }
}
