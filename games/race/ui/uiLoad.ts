import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';

/** Covers the screen while the home screen is built again after a race. */
export class UI_Load extends WKUI {
  onAwake(): void {
    GlobalUnit.uiRoot.ui_load = this;
    this.visible = false;
  }
}
