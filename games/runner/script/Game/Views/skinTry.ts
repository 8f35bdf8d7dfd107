import { FastDelayDisplay } from '#sdk';
import type { SkinTryLayout } from '../../../layouts';
import { VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';
import { Role } from '../role/role';
import { SkinShowScene } from '../world/skinScenes';
import { offerNativeAd } from './nativeAd';
import { startRun } from './runStart';

/** Before a run: for a video, she wears wings in it that the player doesn't have. */
export class SkinTry extends VynScene.SceneBase<SkinTryLayout> {
  override vynOnAwake(): void {
    VessikSdk.showSpot();
    new FastDelayDisplay(this.owner.btnDirect);
    offerNativeAd(this);
    SkinShowScene.ins.show(this.owner.boxPreview, this.openData.id);
  }

  override vynButton(): void {
    const { btnADGet, btnDirect } = this.owner;
    this.btnOnUpAD(btnADGet, () => {
      if (!this.live) return;
      Role.ins.changeSkin(undefined, undefined, GameData.Skin.getNameByID(this.openData.id));
      startRun(this);
    });
    this.btnOnUp(btnDirect, () => startRun(this));
  }
}
