import type { Picture } from '#engine';
import * as GameData from '../data/gameData';

/** Shows an icon for each chest key that the player has. */
export function showKeys({ key1, key2, key3 }: Record<'key1' | 'key2' | 'key3', Pick<Picture, 'visible'>>): void {
  for (const [i, icon] of [key1, key2, key3].entries()) icon.visible = i < GameData.Lottery.KeyNum;
}
