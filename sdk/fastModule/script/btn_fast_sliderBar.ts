import { type Box, Script } from '#engine';
import { SdkManager } from '../../core/sdkManager';

/** A place for the button about the side bar; hosts without a side bar leave it hidden. */
export class btn_fast_sliderBar extends Script<Box> {
  hasReward = false;

  onAwake(): void {
    if (this.owner && SdkManager._inited) void SdkManager.showSliderBarBtn(this.owner, this.hasReward);
  }
}
