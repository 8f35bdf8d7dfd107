import { clock, type Label } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';

/** Makes a label show hints for the player, a new one every three seconds. */
export class UINoticeCmp extends WKUI<Label> {
  private remaining = INTERVAL_MS;

  onAwake(): void {
    this.showNext();
  }

  /** Changes the hint also while the label is hidden. */
  override onUpdate(): void {
    this.remaining -= clock.delta;
    if (this.remaining >= 0) return;
    this.remaining = INTERVAL_MS;
    this.showNext();
  }

  private showNext(): void {
    if (GlobalUnit.noticeManager) this.owner.text = GlobalUnit.noticeManager.GetNotice();
  }
}

const INTERVAL_MS = 3000;
