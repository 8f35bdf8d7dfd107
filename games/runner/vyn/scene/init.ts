import type { Box, Constructor } from '#engine';
import { createLayers } from './layers';
import type { SceneBase } from './sceneBase';

export interface SceneSettings {
  /** The class of each screen, by name. View classes, such as the guide's, are never opened here. */
  sceneScript: Record<string, Constructor<SceneBase | Box>>;
  sceneOpenAniType?: string | null;
  overlaySceneOpenAnitype?: string | null;
  overlaySceneCloseAnitype?: string | null;
}

export let sceneScript: SceneSettings['sceneScript'] = {};
/** The transition of screens that a game has chosen in place of the usual one. */
export let commSceneOpenAniType: string | undefined;
export let commOverlaySceneOpenAniType: string | undefined;
export let commOverlaySceneCloseAniType: string | undefined;

export class Init {
  readonly VynScene = 'VynScene';

  constructor(data: SceneSettings) {
    sceneScript = data.sceneScript;
    commSceneOpenAniType = data.sceneOpenAniType || undefined;
    commOverlaySceneOpenAniType = data.overlaySceneOpenAnitype || undefined;
    commOverlaySceneCloseAniType = data.overlaySceneCloseAnitype || undefined;
    createLayers();
  }
}
