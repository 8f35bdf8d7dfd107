import type { Box } from '#engine';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import type { GetCoinLayout } from '../layouts';
import { uiOffer } from './uiOffer';

/** The gold offer: pays gold for a video. */
export class uiGetCoin extends uiOffer<GetCoinLayout> {
  protected get videoButtons(): [Box, Box] {
    return [this._view.getBtn, this._view.btn_lingqu];
  }

  override onFinished(): void {
    this._view.coinNum.text = String(OFFERED_GOLD);
    this._view.ct_type.show(1);
    super.onFinished();
  }

  onOpenGetCoin(): void {
    this.openOffer();
  }

  protected accept(): void {
    this.onGetCoin();
  }

  protected decline(): void {
    this.onCloseGetCoin();
  }

  private onCloseGetCoin(): void {
    this.lower(this._view.out);
  }

  /** Plays the video. It pays also when it ends after the screen has closed. */
  private onGetCoin(): void {
    const { claim } = this;
    plugins.ad.onPlayVideo(() => {
      plugins.data.updateGold(Number(this._view.coinNum.text));
      PlimsyTools.playSound('coin');
      if (this.isOpen && claim === this.claim) this.onCloseGetCoin();
    }, claim);
  }
}

const OFFERED_GOLD = 1500;
