import type { AudioInfo } from '#sdk';
import { VynSet } from '../../../vyn/vyn';

/** Takes over the hall's settings. */
export function applyHallSettings({ music, sound, vibrate }: AudioInfo): void {
  VynSet.BgMusic.switch = music;
  VynSet.Sound.switch = sound;
  VynSet.Shake.switch = vibrate;
}
