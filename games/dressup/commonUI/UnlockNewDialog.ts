/*
 * Wires both buttons when the dialog is enabled; either handler stops the tap from bubbling before
 * it closes the screen.
 */
import type { Touch } from '#engine';
import { Screen } from '../core/screen';
import type { UnlockNewDialogLayout } from '../layouts';

/** A dialog with two buttons that close it. */
export class UnlockNewDialog extends Screen<UnlockNewDialogLayout> {
  type?: unknown;
  rareGateId?: unknown;

  onEnable(): void {
    this.owner.unlockBtn.on('click', this, this.onUnLock);
    this.owner.closeBtn.on('click', this, this.onCloseClick);
  }

  /**
   * Without data the fields keep their values; the opener's `id` is stored as `rareGateId`.
   */
  onOpened(data?: { type: unknown; id: unknown } | null): void {
    if (data) Object.assign(this, { type: data.type, rareGateId: data.id });
  }

  private onCloseClick(touch: Touch): void {
    touch.stopPropagation();
    this.close();
  }

  private onUnLock(touch: Touch): void {
    touch.stopPropagation();
    this.close();
  }
}
