import { PlatformT } from '#sdk';
import { VynSet } from '../../../vyn/vyn';

/** Takes over the hall's settings, which outrank the game's own. `done` is called only if the hall has any. */
export function followHall(done?: () => void): void {
  PlatformT.readHallSettings((settings) => {
    VynSet.BgMusic.switch = settings.music;
    VynSet.Sound.switch = settings.sound;
    VynSet.Shake.switch = settings.vibrate;
    done?.();
  });
}

/** Reports the game's settings to the hall. */
export function tellHall(): void {
  PlatformT.updateH5Data(VynSet.BgMusic.switch, VynSet.Sound.switch, VynSet.Shake.switch);
}
