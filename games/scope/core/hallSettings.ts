import { SoundPlayer } from './soundPlayer';
import { UserDataStore } from './userDataStore';

/** Takes over the hall's switches, whenever the hall tells them. The record is stored with its next change. */
export function applyHallSettings({ music, sound, vibrate }: Record<'music' | 'sound' | 'vibrate', boolean>): void {
  UserDataStore.setUserData('music', music);
  UserDataStore.setUserData('sound', sound);
  UserDataStore.setUserData('shake', vibrate);
  SoundPlayer.applySwitches();
}
