import type { Box } from '#engine';
import { getCurShowSceneArr } from '../scene/registry';

/** The screens on the stage that a list names. */
export function listedScenes(names: string[]): Box[] {
  return getCurShowSceneArr().filter(({ name }) => names.includes(name));
}

/** Whether a request for a video follows the last accepted one too closely, which is logged. */
export function isVideoTooSoon(lastShowTime = 0): boolean {
  const isTooSoon = Date.now() - lastShowTime < 5000;
  if (isTooSoon) console.log('5秒内不得再次看视频广告！');
  return isTooSoon;
}

/** The toast at the end of a video that was watched. */
export const WATCHED = '观看完成，获得奖励!';
/** The toast at the end of a video that was broken off. */
export const NOT_WATCHED = '观看完整广告才可以领取奖励!';

export function ignore(): void {}
