import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';

/** The gun that he saves for, its price, and the level from which on he does. */
const DREAM = { id: 3, price: 3000, from: 6 };

/** Spends a player's gold: on the lowest upgrade of his gun, until he saves for a better one. */
export function spendGold(): void {
  if (!plugins.data.checkGun(DREAM.id) && PlayerData.Level >= DREAM.from) {
    if (!plugins.data.buyGun(DREAM.id, DREAM.price)) return;
    plugins.data.equipGun(DREAM.id);
  }
  while (raiseLowest());
}

function raiseLowest(): boolean {
  const gun = plugins.data.checkGun(PlayerData.GunNum);
  if (!gun) return false;
  const track = gun.level.indexOf(Math.min(...gun.level));
  return plugins.data.upgrade(gun.id, GameData.getGunConfig(gun.id, gun.level).cost[track], track + 1);
}
