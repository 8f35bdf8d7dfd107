import { files, loadLayout, preload } from '#engine';
import { SkinUrl } from '../../vyn/eff2D/skinUrl';
import { VynPath } from '../../vyn/path';
import { layoutOf } from '../../vyn/scene';
import { GameRes } from './resources';
import { GameSceneName as Name } from './sceneNames';

/**
 * Loads tables, materials, models and the first screens while the logo shows, and warms up what is drawn. The loading
 * screen then finds everything in the cache, and the first run doesn't stutter.
 */
export function getReady(): Promise<void> {
  const { Json, Material, Prefab3D, Scene3D } = GameRes;
  const { Skin, ...scenes } = Scene3D;
  void files.load(`${Skin.url}.prefab`); // not warmed up: that would keep its meshes on the GPU after the shop has closed
  void files.loadAll(Object.values(Json).map(({ url }) => `${VynPath.GameData}${url}.json`));
  void files.loadAll(Object.values(Material).map(({ url }) => `${url}.material`));
  return preload({
    files: [...Object.values(Prefab3D), ...Object.values(scenes)].map(({ url }) => `${url}.prefab`),
    layouts: [Name.PreLoad, Name.Start, Name.Levels].map(layoutOf),
  });
}

let isLoadingOthers = false;

/**
 * Loads the atlases of all other screens and of the effects, once. Call it only when the home screen takes taps, so
 * that the start isn't slowed down.
 */
export function loadOtherScreens(): void {
  if (isLoadingOthers) return;
  isLoadingOthers = true;
  for (const { url } of Object.values(GameRes.Views)) void loadLayout(`${VynPath.Views}${url}.json`);
  void loadLayout(layoutOf(Name.Skin)); // spreads the upload of the shop's pictures over many frames
  void files.loadAll(Object.values(SkinUrl));
}
