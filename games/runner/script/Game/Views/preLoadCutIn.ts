import { VynPreLoad } from '../../../vyn/vyn';
import { GameResCutIn } from '../resources';
import { GameSceneName as Name } from '../sceneNames';

/** Lies over the change to another screen, and loads what that needs. */
export class PreLoadCutIn extends VynPreLoad.PreLoadCutInBase {
  override vynOpenAniAfter(): void {
    this.lodeStart((GameResCutIn as Record<string, VynPreLoad.Catalogue>)[this.preLoadOpenName ?? '']);
    if (this.preLoadFromName === Name.Victory) VynPreLoad.destroyUnusedResources();
  }

  override lodeAllComplete(): number {
    return 800;
  }
}
