/*
 * Copies the hall's three switches into the saved data first, and then lets the audio manager
 * apply its switches.
 */
import type { AudioInfo } from '#sdk';
import { GlobalUnit } from '../framework/globalUnit';

/** Takes over the hall's settings. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  const { dataManager, audioManager } = GlobalUnit;
  dataManager.soundOn = sound;
  dataManager.musicOn = music;
  dataManager.shakeOn = vibrate;
  dataManager.Save();
  audioManager.applySwitches();
}
