import { type Box, Script } from '#engine';
import { SdkManager } from '../../core/sdkManager';
import { SdkUtils } from '../../core/utils';
import { isPushing } from '../../res/sdk/offers';

/** The mark on a button that plays a video: it comes late, or fainter, as the online parameters say. */
export class fast_videoAd_icon extends Script<Box> {
  onEnable(): void {
    const mark = this.owner;
    if (!mark || !SdkManager._inited || !isPushing()) return;
    const isLate = Math.random() < SdkManager.videoMark_delay_rate / 100;
    mark.alpha = isLate ? 0 : 1;
    const appear = () => {
      mark.alpha = SdkManager.videoMark_alpha / 255;
    };
    if (isLate) SdkUtils.scheduleOnce(appear, SdkManager.videoMark_delay_time / 1000);
  }
}
