import { SdkConfig } from '../core/config';
import type { Kuaishou } from './runtimes/miniGames';
import type { Guarded } from './shared/calls';
import { showVideoADs } from './shared/launchVideos';
import { RuntimeAd } from './shared/runtimeAd';

/** The videos that Kuaishou plays before the login: for a launch from an ad, or by the saved launch query. */
export class kuaishouLaunchVideo {
  /** Resolves after the last video; undefined when there is none to play. */
  readonly launchVideoPromise?: Promise<void>;

  constructor(ks: Guarded<Kuaishou>, adUnitId: string) {
    if (!ks.getLaunchOptionsSync) return;
    const { from, query } = ks.getLaunchOptionsSync() ?? {};
    const count = (from === 'dsp' && query?.launchVideo) || SdkConfig.getLocalQueryData().launchVideo;
    const video = count ? RuntimeAd.create('video', ks.createRewardedVideoAd, { adUnitId }) : undefined;
    if (!video) return;
    const logged = { Close: () => console.log('视频播放成功'), Error: () => console.log('视频播放失败') };
    video.on(logged);
    this.launchVideoPromise = showVideoADs(video, count, () => video.show());
  }
}
