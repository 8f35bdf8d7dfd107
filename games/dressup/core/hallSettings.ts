import type { AudioInfo } from '#sdk';
import { GameManager } from './gameManager';
import { SoundManager } from './soundManager';

/** Takes over the hall's settings. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  Object.assign(GameManager.getIns().gameInfo, { music, sound, shake: vibrate });
  GameManager.getIns().setStorage();
  SoundManager.getIns().applySwitches();
}
