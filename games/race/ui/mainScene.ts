import { classes } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { Scene } from '../framework/scenes';
import type { MainSceneLayout } from '../layouts';
import { showRaces } from './raceScreens';

/** The script of the layout "MainScene". */
export class MainSceneUI extends Scene<MainSceneLayout> {}
classes.register('ui.MainSceneUI', MainSceneUI);

/** Holds the home screen and all screens of a race, for as long as the page lives. */
export class MainScene extends MainSceneUI {
  /** Lets a test, or the browser's console, reach the game from its nodes. */
  readonly game = GlobalUnit;

  override onOpened(): void {
    GlobalUnit.uiRoot.root = this.owner;
    showRaces();
    GlobalUnit.uiRoot.ui_main.visible = true;
  }
}
