import { GlobalUnit } from '../framework/globalUnit';
import { HeadConfig } from '../framework/tables';

/** The picture of a racer of this match: it shows the swimmer that he is, unless the host knows the player's own. */
export function faceOf(iconUrl: string): string {
  const racer = GlobalUnit.gameManager.readyPlayers.find((one) => one.iconUrl === iconUrl);
  const isDrawn = iconUrl === NO_PICTURE || HeadConfig.dataList.some(({ icon_01 }) => iconUrl === `icon/${icon_01}`);
  const head = racer && isDrawn && HeadConfig.data[racer.skinId]; // each skin has its head
  return head ? `icon/${head.icon_01}` : iconUrl;
}

/** The player's while no host has given one. */
const NO_PICTURE = 'ui_main/default_icon.png';
