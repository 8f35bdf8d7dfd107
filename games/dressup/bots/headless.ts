import { FRAME, stage, step } from '#engine';
import { useGameFiles } from '#tools';
import { GameManager } from '../core/gameManager';
import { ModelManager } from '../core/modelManager';
import { registerScripts } from '../core/registrations';
import { screens } from '../core/screens';
import { UIManager } from '../core/uiManager';
import type { MainScene } from '../scene/MainScene';

/** Loads the game in Node, without a host, and opens its main scene. The caller steps the engine. */
export async function loadGame(): Promise<MainScene> {
  await useGameFiles('dressup');
  GameManager.getIns().gameInfo.popSignTime = Date.now(); // signed in for today
  registerScripts();
  await new Promise<void>((loaded) => ModelManager.getIns().preLoad(loaded, () => {}));
  screens.open(UIManager.MAIN);
  await settle();
  return mainScene();
}

export function mainScene(): MainScene {
  const scripts = stage.children.flatMap((screen) => screen.scripts);
  return scripts.find((script) => 'painting' in script) as MainScene;
}

export function runFrames(frames: number): void {
  for (let frame = 0; frame < frames; frame += 1) step(FRAME);
}

/** Waits for files that are being read. */
function settle(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, 50));
}
