/*
 * Turns sound IDs into file paths and plays or stops them. Starting and stopping build the path in
 * the same way, so a sound is stopped by the path under which it was started.
 */
import type { Voice } from '#engine';
import { BaseTable, type Row } from '../../../vyn/data';
import { VynPath } from '../../../vyn/path';
import { isNativeRuntime } from '../../../vyn/platform';
import * as VynSound from '../../../vyn/sound';
import type { SoundId } from '../gameEnum';

export interface SoundRow extends Row {
  name: string;
  /**
   * Joined directly to the name, so it has to include the dot. The native runtime ignores it and
   * takes WAV files.
   */
  format: string;
}

export class SoundData extends BaseTable<SoundRow> {
  getUrlByID(ID: SoundId): string | undefined {
    const row = this.getObjByID(ID);
    if (!row) return undefined;
    return isNativeRuntime ? `Game/SoundWav/${row.name}.wav` : `${VynPath.GameSound}${row.name}${row.format}`;
  }

  playSoundByID(ID: SoundId): Voice | null {
    return VynSound.playSound(this.getUrlByID(ID));
  }

  sotpSoundByID(ID: SoundId): void {
    VynSound.stopSound(this.getUrlByID(ID) ?? '');
  }
}
