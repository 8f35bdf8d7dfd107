import { Box, Node3D, Scene3D, stage } from '#engine';
import { useGameFiles } from '#tools';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import '../framework/plugins';
import { uiBase } from '../screens/uiBase';
import { uiBattle } from '../screens/uiBattle';

/** Loads the battle with its screen, as it is delivered. Whoever plays it steps it. */
export async function loadBattle(): Promise<uiBattle> {
  await useGameFiles('zombie');
  Object.assign(globalThis, { VessikSdk: { onGameStart() {}, sdk: { vibrateShort() {} } } });
  const scene = stage.add(new Scene3D());
  uiBase.root = stage.add(new Box().set({ fillParent: true, touchThrough: true }));
  GameData.scene = scene;
  GameData.docker = scene.add(new Node3D().set({ name: 'Docker' }));
  GameData.ObjectList = scene.add(new Node3D().set({ name: 'Object' }));
  await plugins.arts.LoadRes();
  GameData.init();
  const screen = new uiBattle('Battle');
  while (!screen._view) await new Promise((resolve) => setTimeout(resolve));
  return screen;
}
