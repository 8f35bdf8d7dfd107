/*
 * Compares each of the hall's three switches with the record's 1 or 0 and acts only on those that
 * differ, so that settings which already match trigger no update.
 */
import { sound } from '#engine';
import type { AudioInfo } from '#sdk';
import { PlayerData } from './playerData';
import { plugins } from './plimsyCenter';

/** Stores the hall's settings, and applies them to music and effects. */
export function applyHallSettings(settings: AudioInfo): void {
  if (settings.music !== (PlayerData.music === 1)) {
    sound.musicMuted = !settings.music;
    plugins.data.updateMusic();
  }
  if (settings.sound !== (PlayerData.sound === 1)) {
    sound.effectsMuted = !settings.sound;
    plugins.data.updateSound();
  }
  if (settings.vibrate !== (PlayerData.shock === 1)) plugins.data.updateShock();
}
