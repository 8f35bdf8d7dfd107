import type { Label } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import type { ui_getCoinLayout } from '../layouts';
import type { CoinBurst } from './coinFlights';
import { VideoOffer } from './videoOffer';

/** The coin offer: gives coins for a video, as often as the player likes. */
export class UI_GetCoin extends VideoOffer<ui_getCoinLayout> {
  /** A counter of the screen that opened this one, and the coins that fly to it. */
  declare openData: { text_coin?: Label; coins?: CoinBurst } | null;

  override onAwake(): void {
    super.onAwake();
    this.owner.img_btn_do.on('click', this, this.watchVideo);
  }

  protected decline(): void {
    this.HideUI();
  }

  protected watchVideo(): void {
    const { claim } = this;
    const { dataManager, uiRoot } = GlobalUnit;
    claim.watchVideo(() => {
      dataManager.coinCount += COINS_PER_VIDEO;
      dataManager.Save();
      if (this.live || uiRoot.ui_main.visible) uiRoot.ui_main.ShowGetCoin(); // but not into a race, when it ends late
      this.openData?.text_coin?.set({ text: Math.round(dataManager.coinCount) });
      this.openData?.coins?.play();
      if (claim === this.claim) this.HideUI();
    });
  }
}

const COINS_PER_VIDEO = 3000;
