import { VynPreLoad } from '../../../vyn/vyn';
import { GameResCutIn } from '../resources';
import { GameSceneName as Name } from '../sceneNames';

/** The transit screen: covers a change of screens and loads what the next one needs. */
export class PreLoadCutIn extends VynPreLoad.PreLoadCutInBase {
  override vynOpenAniAfter(): void {
    this.lodeStart((GameResCutIn as Record<string, VynPreLoad.Catalogue>)[this.preLoadOpenName ?? '']);
    if (this.preLoadFromName === Name.Victory) VynPreLoad.destroyUnusedResources();
  }

  override lodeAllComplete(): number {
    return 800;
  }
}
