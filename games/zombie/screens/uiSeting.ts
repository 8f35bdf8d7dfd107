/*
 * Opens the settings over the current screen, with the switches refreshed before it is raised.
 * Switches gets a function instead of a value, so it can ask at any time whether the screen is
 * open.
 */
import { SpotKind } from '#sdk';
import { Switch } from '../framework/plimsyADPlugin';
import { PlimsyTools } from '../framework/plimsyTools';
import type { SetingLayout } from '../layouts';
import { Switches } from './switches';
import { openInsert, uiOverlay } from './uiOverlay';

/** The settings: switches for music, effects and vibration, and the agreements. */
export class uiSeting extends uiOverlay<SetingLayout> {
  left = 388;
  right = 488;
  private switches!: Switches;

  override onFinished(): void {
    const { _view: view } = this;
    this.switches = new Switches(view, this.left, this.right, () => this.isOpen);
    this.bind(view.close, this.onCloseView);
    VessikSdk.showUserAgreementWithNode(view.yhBtn, 1);
    VessikSdk.showUserAgreementWithNode(view.ysBtn, 0);
    this.lower();
  }

  onOpenSeting(): void {
    VessikSdk.showSpot(SpotKind.pause);
    this.switches.refresh();
    this.raise(this._view.setingIn);
    openInsert(Switch.setingDelay);
  }

  private onCloseView(): void {
    PlimsyTools.playBtnSound();
    // Unlike fade, this drops the screen below the others before the animation plays. If it is
    // opened again meanwhile, raise stops that animation.
    this.lower(this._view.setingOut);
  }
}
