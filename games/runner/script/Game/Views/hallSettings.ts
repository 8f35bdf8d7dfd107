import { PlatformT } from '#sdk';
import { VynSet } from '../../../vyn/vyn';

/** The player has his switches in the hall, too; those hold. `done` comes when they have been taken over. */
export function followHall(done?: () => void): void {
  PlatformT.readHallSettings((settings) => {
    VynSet.BgMusic.switch = settings.music;
    VynSet.Sound.switch = settings.sound;
    VynSet.Shake.switch = settings.vibrate;
    done?.();
  });
}

export function tellHall(): void {
  PlatformT.updateH5Data(VynSet.BgMusic.switch, VynSet.Sound.switch, VynSet.Shake.switch);
}
