import { useGameFiles } from '#tools';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import '../framework/plugins';
import { createWorld } from '../framework/world';
import { uiBattle } from '../screens/uiBattle';

/** Loads the battle with its screen, as it is delivered. Whoever plays it steps it. */
export async function loadBattle(): Promise<uiBattle> {
  await useGameFiles('zombie');
  Object.assign(globalThis, { VessikSdk: { onGameStart() {}, sdk: { vibrateShort() {} } } });
  createWorld();
  await plugins.arts.LoadRes();
  GameData.init();
  Object.assign(PlayerData, { music: 0, sound: 0, shock: 0 });
  const screen = new uiBattle('Battle');
  // The view may be set only after the constructor returns, so this yields to the event loop until
  // then.
  while (!screen._view) await new Promise((resolve) => setTimeout(resolve));
  return screen;
}
