import { plugins } from '../framework/plimsyCenter';

/** Starts the battle of the current level, with the gun in use, and shows it. Returns false if one is running already. */
export function enterBattle(): boolean {
  plugins.game.changeGun();
  const hasBegun = plugins.game.start();
  if (hasBegun) plugins.ui.uiStartGame();
  return hasBegun;
}
