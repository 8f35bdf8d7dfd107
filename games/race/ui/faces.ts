import { GlobalUnit } from '../framework/globalUnit';
import { HeadConfig } from '../framework/tables';

/** The picture of a racer of this match: the player's shows the swimmer that he is, and no opponent has the same. */
export function faceOf(iconUrl: string): string {
  const { readyPlayers } = GlobalUnit.gameManager;
  const self = readyPlayers.find(({ isSelf }) => isSelf);
  const own = self && headOf(self.skinId);
  if (!own) return iconUrl;
  if (iconUrl === NO_PICTURE) return own;
  if (iconUrl !== own) return iconUrl;
  const spare = HeadConfig.dataList.map(({ icon_01 }) => `icon/${icon_01}`);
  return spare.find((head) => readyPlayers.every((racer) => racer.iconUrl !== head)) ?? iconUrl;
}

/** Each skin has its head. */
function headOf(skinId: number): string | undefined {
  const row = HeadConfig.data[skinId];
  return row && `icon/${row.icon_01}`;
}

/** The player's while no host has given one. */
const NO_PICTURE = 'ui_main/default_icon.png';
