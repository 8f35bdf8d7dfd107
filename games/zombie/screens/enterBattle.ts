import { plugins } from '../framework/plimsyCenter';

/** Starts and shows the battle of the current level, unless one is running. Returns whether it did. */
export function enterBattle(): boolean {
  plugins.game.changeGun();
  const hasBegun = plugins.game.start();
  if (hasBegun) plugins.ui.uiStartGame();
  return hasBegun;
}
