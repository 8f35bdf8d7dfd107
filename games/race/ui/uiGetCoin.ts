import type { Label } from '#engine';
import { Claim, FastDelayDisplay } from '#sdk';
import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';
import type { ui_getCoinLayout } from '../layouts';
import { OfferButtons } from './offerButtons';

/** Free coins for a video, as often as the player likes. */
export class UI_GetCoin extends WKUI<ui_getCoinLayout> {
  /** A label of the caller's that shows the coins. */
  declare openData: { text_coin?: Label } | null;
  private buttons!: OfferButtons;
  private claim = new Claim();

  onAwake(): void {
    const { img_btn_do, btn_lingqu, btn_close, btn_nothank } = this.owner;
    this.buttons = new OfferButtons(this.owner);
    for (const button of [img_btn_do, btn_lingqu]) button.on('click', this, this.watchVideo);
    for (const button of [btn_close, btn_nothank]) button.on('click', this, this.HideUI);
  }

  onEnable(): void {
    VessikSdk.showSpot();
    new FastDelayDisplay(this.owner.btn_close);
    this.buttons.show();
    this.claim = new Claim();
    this.owner.aniOpen.play();
  }

  private watchVideo(): void {
    const { claim } = this;
    const { dataManager, uiRoot } = GlobalUnit;
    claim.watchVideo(() => {
      dataManager.coinCount += COINS;
      dataManager.Save();
      if (this.live || uiRoot.ui_main.visible) uiRoot.ui_main.ShowGetCoin(); // but not into a race, when it ends late
      this.openData?.text_coin?.set({ text: Math.round(dataManager.coinCount) });
      if (claim === this.claim) this.HideUI();
    });
  }
}

/** For one video. */
const COINS = 3000;
