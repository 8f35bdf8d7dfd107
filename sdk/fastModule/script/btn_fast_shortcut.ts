import { type Box, Script } from '#engine';
import { PlatformFlags } from '../../core/definitions';
import { SdkManager } from '../../core/sdkManager';

/** A place for the hint to put the game on the home screen; hosts without shortcuts leave it hidden. */
export class btn_fast_shortcut extends Script<Box> {
  async onAwake(): Promise<void> {
    const place = this.owner;
    if (!place) return;
    if (SdkManager._inited && SdkManager.isPlatform(HOSTS)) {
      await SdkManager.addInstallShortcut({ node: place });
      SdkManager.logInfo('numChildren', place.children.length);
      if (place.children.length) return;
    }
    place.visible = false;
  }
}

const { tt, oppo, vivo, huawei, kuaishou } = PlatformFlags;
const HOSTS = tt | oppo | vivo | huawei | kuaishou;
