import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';

/** Puts the equipped gun into the player's hands. A gun on trial stays picked, but is only seen in battles. */
export function holdOwnGun(): void {
  const { tryGun } = GameData;
  GameData.tryGun = null;
  plugins.game.changeGun();
  GameData.tryGun = tryGun;
}
