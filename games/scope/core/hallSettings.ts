import type { AudioInfo } from '#sdk';
import { SoundPlayer } from './soundPlayer';
import { UserDataStore } from './userDataStore';

/** Applies the hall's settings to music, effects and vibration. The next save stores them. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  UserDataStore.setUserData('music', music);
  UserDataStore.setUserData('sound', sound);
  UserDataStore.setUserData('shake', vibrate);
  SoundPlayer.applySwitches();
}
