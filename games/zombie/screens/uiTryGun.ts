import type { Box } from '#engine';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import type { TryGunLayout } from '../layouts';
import { enterBattle } from './enterBattle';
import { comparisonOf } from './gunStats';
import { gunPicture } from './packagePicture';
import { uiOffer } from './uiOffer';

/** The gun trial: offers a battle with a gun that the player doesn't own. */
export class uiTryGun extends uiOffer<TryGunLayout> {
  protected get videoButtons(): [Box, Box] {
    return [this._view.btn_freeTry, this._view.btn_shiyong];
  }

  onOpenTryGun(): void {
    if (!GameData.tryGun) {
      console.log('没有试用武器!!!');
      this.enterGame();
      return;
    }
    this._view.loader.picture = gunPicture(GameData.tryGun);
    this._view.gain.text = comparisonOf(GameData.tryGun.id);
    this.openOffer();
  }

  private enterGame(): void {
    enterBattle();
  }

  protected accept(): void {
    this.onFreeTry();
  }

  protected decline(): void {
    this.onClose();
  }

  /** Begins the battle with the player's own gun, and cancels the reward of a video that is still playing. */
  private onClose(): void {
    this.claim.lapse();
    this.lower(this._view.out, () => {
      GameData.tryGun = null;
      this.enterGame();
    });
  }

  private onFreeTry(): void {
    plugins.ad.onPlayVideo(() => {
      this.lower();
      this.enterGame();
    }, this.claim);
  }
}
