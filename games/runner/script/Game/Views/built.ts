import { VynScene } from '../../../vyn/vyn';

/** Whether the game has a screen already; what leads to one that is still being made stays away. */
export function isBuilt(name: string): boolean {
  return name in VynScene.sceneScript;
}

export function openIfBuilt(name: string, data?: VynScene.OpenData): void {
  if (isBuilt(name)) VynScene.openOverlayScene(name, data);
}
