import { GameManager } from './gameManager';
import { SoundManager } from './soundManager';

/** Takes the hall's switches over into the save record, whenever the hall tells them. */
export function applyHallSettings({ music, sound, vibrate }: Record<'music' | 'sound' | 'vibrate', boolean>): void {
  Object.assign(GameManager.getIns().gameInfo, { music, sound, shake: vibrate });
  GameManager.getIns().setStorage();
  SoundManager.getIns().applySwitches();
}
