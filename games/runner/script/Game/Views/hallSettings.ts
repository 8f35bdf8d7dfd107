import type { AudioInfo } from '#sdk';
import { VynSet } from '../../../vyn/vyn';

/** Stores the hall's settings, and applies them to music and effects. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  VynSet.BgMusic.switch = music;
  VynSet.Sound.switch = sound;
  VynSet.Shake.switch = vibrate;
}
