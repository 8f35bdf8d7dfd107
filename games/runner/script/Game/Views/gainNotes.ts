import * as GameData from '../data/gameData';
import { SoundId } from '../enums';

/** Plays the note for the gain of that number in a row, counted from 0. Each is higher than the one before. */
export function playGainNote(index: number): void {
  const voice = GameData.Sound.playSoundByID(SOUNDS[Math.min(index, SOUNDS.length - 1)]);
  if (voice) voice.speed = 2 ** (stepsAbove(index - SOUNDS.length + 1) / 12);
}

const SOUNDS = [SoundId.bubble1, SoundId.bubble2, SoundId.bubble3, SoundId.bubble4];

/** After the fourth sound, the scale goes on in half steps above it. At its end the last three notes take turns. */
const SCALE = [0, 2, 4, 7, 9, 12];

function stepsAbove(place: number): number {
  const beyond = place - SCALE.length;
  return SCALE[beyond < 0 ? Math.max(place, 0) : SCALE.length - 3 + (beyond % 3)];
}
