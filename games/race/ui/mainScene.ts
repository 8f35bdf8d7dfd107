import { classes } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { Scene } from '../framework/scenes';
import type { MainSceneLayout } from '../layouts';

/** The script of the layout "MainScene". */
export abstract class MainSceneUI extends Scene<MainSceneLayout> {}

/** Holds the lobby and all screens of a race, for as long as the page lives. */
export class MainScene extends MainSceneUI {
  onOpened(): void {
    GlobalUnit.uiRoot.root = this.owner;
    GlobalUnit.uiRoot.ui_main.visible = true;
  }
}
classes.register('ui.MainSceneUI', MainScene);
