import { loadLayout, preload } from '#engine';
import { VynPath } from '../../vyn/path';
import { layoutOf } from '../../vyn/scene';
import { GameRes } from './resources';
import { GameSceneName as Name } from './sceneNames';

/**
 * Uses the time of the logo to load and warm up the models and the first screens. The loading screen then finds all ready,
 * and nothing stops the first run.
 */
export function getReady(): Promise<void> {
  const { Scene3D, Prefab3D } = GameRes;
  return preload({
    files: [...Object.values(Prefab3D), ...Object.values(Scene3D)].map(({ url }) => `${url}.prefab`),
    layouts: [Name.PreLoad, Name.Start, Name.Levels].map(layoutOf),
  });
}

/** The large sheets of all other screens come once the home screen stands. */
export function loadOtherScreens(): void {
  for (const { url } of Object.values(GameRes.Views)) void loadLayout(`${VynPath.Views}${url}.json`);
}
