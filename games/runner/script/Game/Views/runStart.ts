import { loadLayout, needed } from '#engine';
import { VynClick, VynCurrency, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { LevelMode, type MoveForwardArgs } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';

/**
 * Opens the run from another screen. In level mode this costs stamina, which is taken once the layout has loaded; the
 * home screen has checked that there is enough.
 */
export function startRun(screen: VynScene.SceneBase, sprint?: MoveForwardArgs): void {
  VynClick.Filter.setValue(VynClick.EmfilterType.none);
  void needed(() => loadLayout(VynScene.layoutOf(Name.Levels))).then(() => {
    if (GameData.Level.mode === LevelMode.common) VynCurrency.Stamina.addNumDisPlayNode(-LEVEL_STAMINA);
    screen.openScene(Name.Levels, { sprint });
  });
}

export const LEVEL_STAMINA = 5;
