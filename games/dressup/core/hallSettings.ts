import type { AudioInfo } from '#sdk';
import { GameManager } from './gameManager';
import { SoundManager } from './soundManager';

/** Stores the hall's settings, and applies them to music and effects. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  Object.assign(GameManager.getIns().gameInfo, { music, sound, shake: vibrate });
  GameManager.getIns().setStorage();
  SoundManager.getIns().applySwitches();
}
