import type { Box } from '#engine';
import { SdkCache } from '../../core/cache';
import { SdkManager } from '../../core/sdkManager';
import { SdkUtils } from '../../core/utils';
import { widgets } from '../../core/widgets';
import { isOfferedVideos, isPushing } from './offers';

/**
 * Ordinary buttons that now and then play a video, known by a tag: each once until it is reset, and all together only so
 * many times on one phone.
 */
export const AdProbabilisticBtn = {
  _content: {} as Record<string, { node: Box; videoShowed: boolean } | undefined>,

  create(tag: string, node: Box): void {
    AdProbabilisticBtn._content[tag] ??= { node, videoShowed: false };
  },

  reset(tag: string): void {
    const button = AdProbabilisticBtn._content[tag];
    if (button) button.videoShowed = false;
  },

  remove(tag: string): void {
    delete AdProbabilisticBtn._content[tag];
  },

  /** Whether this press plays a video; a yes counts as played. */
  canShowVideo(tag: string): boolean {
    const button = AdProbabilisticBtn._content[tag];
    if (!button) {
      SdkManager.logInfo('AdProbabilisticBtn tag不存在:', tag);
      return false;
    }
    const { probability, count, time } = SdkManager.adProbabilisticBtn;
    if (!isOfferedVideos() || !isPushing() || !probability || !SdkUtils.checkInTimePeriod(time)) return false;
    const played = SdkCache.getItem(PLAYED, 0);
    SdkManager.logInfo('canShowVideo 已播放次数/总次数: ', `${played}/${count}`);
    if (played >= count || button.videoShowed || SdkUtils.randomInt(probability) !== 0) return false;
    SdkCache.setItem(PLAYED, played + 1);
    button.videoShowed = true;
    return true;
  },
};

/** The cache key of the number of these videos that have been played on this phone. */
const PLAYED = 'adProbabilisticBtn';

widgets.chances = AdProbabilisticBtn;
