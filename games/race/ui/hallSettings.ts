import { GlobalUnit } from '../framework/globalUnit';

/** Takes the hall's switches over into the profile, whenever the hall tells them. */
export function applyHallSettings({ music, sound, vibrate }: Record<'music' | 'sound' | 'vibrate', boolean>): void {
  const { dataManager, audioManager } = GlobalUnit;
  dataManager.soundOn = sound;
  dataManager.musicOn = music;
  dataManager.shakeOn = vibrate;
  dataManager.Save();
  audioManager.applySwitches();
}
