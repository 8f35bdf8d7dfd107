import { sound } from '#engine';
import type { AudioInfo } from '#sdk';
import { PlayerData } from './playerData';
import { plugins } from './plimsyCenter';

/** Takes over the hall's settings. */
export function applyHallSettings(hall: AudioInfo): void {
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
