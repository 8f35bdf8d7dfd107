import type { AudioInfo } from '#sdk';
import { SoundPlayer } from './soundPlayer';
import { UserDataStore } from './userDataStore';

/** Takes over the hall's settings. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  UserDataStore.setUserData('music', music);
  UserDataStore.setUserData('sound', sound);
  UserDataStore.setUserData('shake', vibrate);
  SoundPlayer.applySwitches();
}
