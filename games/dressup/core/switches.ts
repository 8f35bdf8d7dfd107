import { sound } from '#engine';
import { GameManager } from './gameManager';

/** Makes the player's switches for music and sounds heard. */
export function applySwitches(): void {
  const { gameInfo } = GameManager.getIns();
  sound.musicMuted = !gameInfo.music;
  sound.effectsMuted = !gameInfo.sound;
}

/** Takes the hall's switches over into the save record. */
export function takeHallSettings(hall: Record<'music' | 'sound' | 'vibrate', boolean>): void {
  const { gameInfo } = GameManager.getIns();
  Object.assign(gameInfo, { music: hall.music, sound: hall.sound, shake: hall.vibrate });
  GameManager.getIns().setStorage();
  applySwitches();
}
