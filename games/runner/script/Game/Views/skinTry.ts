import { FastDelayDisplay } from '#sdk';
import type { SkinTryLayout } from '../../../layouts';
import * as GameData from '../data/gameData';
import { Role } from '../role/role';
import { SkinShowScene } from '../world/skinScenes';
import { offerNativeAd } from './nativeAd';
import { RunOffer } from './runOffer';
import { startRun } from './runStart';

/** The outfit offer: lends a pair of wings that the player doesn't own, for one run. */
export class SkinTry extends RunOffer<SkinTryLayout> {
  override vynOnAwake(): void {
    VessikSdk.showSpot();
    new FastDelayDisplay(this.owner.btnDirect);
    offerNativeAd(this);
    SkinShowScene.ins.show(this.owner.boxPreview, this.openData.id);
  }

  protected accept(): void {
    Role.ins.changeSkin(undefined, undefined, GameData.Skin.getNameByID(this.openData.id));
    startRun(this);
  }
}
