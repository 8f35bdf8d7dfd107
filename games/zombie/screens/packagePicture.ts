import { type GunEntry, hasUpgradedLook } from '../framework/playerData';

/** The path of a picture of the game's layout package. */
export function packagePicture(name: string): string {
  return `res/ui/Game/${name}.png`;
}

export function gunPicture(gun: GunEntry): string {
  return packagePicture(`shop_${gun.id}${hasUpgradedLook(gun) ? '_1' : ''}`);
}
