import { FRAME, files, type Prefab, step } from '#engine';
import { useGameFiles } from '#tools';
import { ConfigData } from '../core/configData';
import { GameConfig } from '../core/gameConfig';
import { PanelManager } from '../core/panelManager';
import { MODELS, SceneWorld } from '../core/sceneWorld';
import { UserDataStore } from '../core/userDataStore';
import type { LevelManager } from '../level/levelManager';
import { LevelState } from '../level/states';
import '../core/views';
import '../level/levelManager';

/** Loads the game in Node, without the loading panel and without rifles for sale. The caller steps the engine. */
export async function loadGame(): Promise<void> {
  await useGameFiles('scope');
  await prepareGame();
  for (const rifle of UserDataStore.getUserData('shopData')) rifle.gold = 0;
}

/** Does the work of the loading panel. */
export async function prepareGame(): Promise<void> {
  GameConfig.init();
  await ConfigData.loadConfig();
  SceneWorld.models = (await files.load<Prefab>(`${MODELS}Model.glb`))?.create() ?? null;
}

/** Opens a level. Its set-up comes with the next frame. */
export async function openLevel(number: number): Promise<LevelManager> {
  UserDataStore.setUserData('activeLevel', number);
  await PanelManager.ShowUIPanel('GameRun');
  while (!SceneWorld.levelManager) await new Promise(setImmediate);
  return SceneWorld.levelManager;
}

/** Opens a level, and steps it until the player can shoot. */
export async function enterLevel(number: number): Promise<LevelManager> {
  const level = await openLevel(number);
  level.pushEnd();
  while (level.actionState < LevelState.play) step(FRAME);
  return level;
}
