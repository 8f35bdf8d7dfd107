import { GlobalUnit } from '../framework/globalUnit';
import type { ui_try_rebornLayout } from '../layouts';
import { VideoOffer } from './videoOffer';

/** The card offer: gives a revive card for a video, before a race or from the home screen's counter. */
export class UI_TryReborn extends VideoOffer<ui_try_rebornLayout> {
  override sortOrder = 2;
  /** `isStart`: whether a race begins when the offer closes. */
  declare openData: { isSingle: boolean; isStart: boolean };
  /** The number of cards that a video brings. */
  showNum = 1;

  override onAwake(): void {
    super.onAwake();
    this.owner.img_btn_do.on('click', this, this.watchVideo);
  }

  override onEnable(): void {
    super.onEnable();
    this.owner.text_count.text = `x${this.showNum}`;
  }

  /** Pays for a video that ends late, too, but then closes nothing that was opened since. */
  protected watchVideo(): void {
    const { claim } = this;
    claim.watchVideo(() => {
      const { dataManager, uiRoot } = GlobalUnit;
      dataManager.rebornCardCount += this.showNum;
      dataManager.Save();
      uiRoot.ui_main.rebornTip.text_num.text = Math.round(dataManager.rebornCardCount);
      if (claim === this.claim) this.decline();
    });
  }

  protected decline(): void {
    if (!this.live) return;
    const { isSingle, isStart } = this.openData;
    this.HideUI();
    if (isStart) GlobalUnit.gameManager.StartMatch(isSingle, null);
  }
}
