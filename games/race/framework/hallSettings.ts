import type { AudioInfo } from '#sdk';
import { GlobalUnit } from './globalUnit';

/** Stores the hall's settings, and applies them to music and effects. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  const { dataManager, audioManager } = GlobalUnit;
  dataManager.soundOn = sound;
  dataManager.musicOn = music;
  dataManager.shakeOn = vibrate;
  dataManager.Save();
  audioManager.applySwitches();
}
