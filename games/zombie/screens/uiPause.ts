/*
 * Holds the battle when it opens, and leaves by one of three ways: continue, restart or home.
 * Continuing resumes the game under a fading screen, while the other two reset the game and hide
 * the screen at once. The end of the battle closes it as well.
 */
import { SpotKind } from '#sdk';
import { Switch } from '../framework/plimsyADPlugin';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { UiData } from '../framework/uiData';
import type { PauseLayout } from '../layouts';
import { Switches } from './switches';
import { openInsert, uiOverlay } from './uiOverlay';

/** The pause screen: holds the battle while it is open. */
export class uiPause extends uiOverlay<PauseLayout> {
  left = 392;
  right = 492;
  private switches!: Switches;

  override onFinished(): void {
    const { _view: view } = this;
    this.switches = new Switches(view, this.left, this.right, () => this.isOpen);
    this.bind(view.home, this.homeBtnFun);
    this.bind(view.restart, this.reStartBtnFun);
    this.bind(view.continue, this.continueBtnFun);
    this.lower();
    // The last corpse may be removed, or a zombie may have arrived, while the battle is held
    stage.on('GameOver', this, () => this.isOpen && this.lower());
  }

  onOpenPause(): void {
    VessikSdk.showSpot(SpotKind.pause);
    this.raise(this._view.pauseIn);
    plugins.game.pause();
    this.switches.refresh();
    openInsert(Switch.pauseDelay);
  }

  private continueBtnFun(): void {
    PlimsyTools.playBtnSound();
    plugins.game.continue();
    // fade clears isOpen at once, so a second tap during the animation can't continue or restart
    // the game again.
    this.fade(this._view.pauseOut);
  }

  private reStartBtnFun(): void {
    PlimsyTools.playBtnSound();
    plugins.game.restart();
    this.lower();
    plugins.game.start();
    UiData.uiGame.onShow();
  }

  private homeBtnFun(): void {
    PlimsyTools.playBtnSound();
    plugins.game.restart();
    this.lower();
    plugins.ui.uiGameEndToHome();
  }
}
