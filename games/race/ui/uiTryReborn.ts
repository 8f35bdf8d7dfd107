import { Claim, FastDelayDisplay } from '#sdk';
import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';
import type { ui_try_rebornLayout } from '../layouts';
import { OfferButtons } from './offerButtons';

/** A revive card for a video, before a race or from the lobby's counter. */
export class UI_TryReborn extends WKUI<ui_try_rebornLayout> {
  override sortOrder = 2;
  /** `isStart`: the race begins when the offer closes. */
  declare openData: { isSingle: boolean; isStart: boolean };
  /** Cards for a video. */
  showNum = 1;
  private buttons!: OfferButtons;
  private claim = new Claim();

  onAwake(): void {
    const { img_btn_do, btn_lingqu, btn_close, btn_nothank } = this.owner;
    this.buttons = new OfferButtons(this.owner);
    for (const button of [img_btn_do, btn_lingqu]) button.on('click', this, this.watchVideo);
    for (const button of [btn_close, btn_nothank]) button.on('click', this, this.close);
  }

  onEnable(): void {
    VessikSdk.showSpot();
    new FastDelayDisplay(this.owner.btn_close);
    this.buttons.show();
    this.claim = new Claim();
    this.owner.text_count.text = `x${this.showNum}`;
    this.owner.aniOpen.play();
  }

  /** A video that ends late still brings the card, but closes nothing that was opened since. */
  private watchVideo(): void {
    const { claim } = this;
    claim.watchVideo(() => {
      const { dataManager, uiRoot } = GlobalUnit;
      dataManager.rebornCardCount += this.showNum;
      dataManager.Save();
      uiRoot.ui_main.rebornTip.text_num.text = Math.round(dataManager.rebornCardCount);
      if (claim === this.claim) this.close();
    });
  }

  private close(): void {
    if (!this.live) return;
    const { isSingle, isStart } = this.openData;
    this.HideUI();
    if (isStart) GlobalUnit.gameManager.StartMatch(isSingle, null);
  }
}
