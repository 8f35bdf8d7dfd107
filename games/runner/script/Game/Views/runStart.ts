import { VynCurrency, type VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { LevelMode, type MoveForwardArgs } from '../enums';
import { GameSceneName as Name } from '../sceneNames';
import { whenLoaded } from './whenLoaded';

/** Leaves a screen for the run. A run in a level costs stamina; the home screen has seen that there is enough. */
export function startRun(screen: VynScene.SceneBase, sprint?: MoveForwardArgs): void {
  void whenLoaded(Name.Levels, () => {
    if (GameData.Level.mode === LevelMode.common) VynCurrency.Stamina.addNumDisPlayNode(-STAMINA);
    screen.openScene(Name.Levels, { sprint });
  });
}

/** What a run in a level costs. */
export const STAMINA = 5;
