import { sound } from '#engine';
import { PlayerData } from './playerData';
import { plugins } from './plimsyCenter';

/** Copies the hall's switches into the player record, whenever the hall tells them. Only what differs is stored. */
export function applyHallSettings(hall: Record<'music' | 'sound' | 'vibrate', boolean>): void {
  if (hall.music !== (PlayerData.music === 1)) {
    sound.musicMuted = !hall.music;
    plugins.data.updateMusic();
  }
  if (hall.sound !== (PlayerData.sound === 1)) {
    sound.effectsMuted = !hall.sound;
    plugins.data.updateSound();
  }
  if (hall.vibrate !== (PlayerData.shock === 1)) plugins.data.updateShock();
}
