/*
 * Shows the current level with a picture and a start button, which hands over to enterBattle.
 */
import { PlayerData } from '../framework/playerData';
import { Switch } from '../framework/plimsyADPlugin';
import type { SelectLayout } from '../layouts';
import { enterBattle } from './enterBattle';
import { openInsert, uiOverlay } from './uiOverlay';

/** The entry to a level. Unused: the home screen starts battles by itself. */
export class uiSelect extends uiOverlay<SelectLayout> {
  override onFinished(): void {
    this.bind(this._view.closeBtn, this.onCloseEntry);
    this.bind(this._view.start, this.onStartBtnFun);
    this.lower();
  }

  onOpenEntry(): void {
    VessikSdk.showSpot();
    // The picture alternates with the level: level 7 shows index 1, level 8 shows index 0.
    this._view.img_select.show(PlayerData.Level % 2);
    this._view.level.text = `关卡${PlayerData.Level}`;
    this.raise(this._view.open);
    openInsert(Switch.selectDelay);
  }

  onCloseEntry(): void {
    // Stays above the other screens until the animation ends, and is then lowered and hidden.
    this.fade(this._view.close);
  }

  private onStartBtnFun(): void {
    enterBattle();
  }
}
