import type { Box } from '#engine';
import { getCurShowSceneArr } from '../scene/manager';

/** The screens on the stage that a list names. */
export function listedScenes(names: string[]): Box[] {
  return getCurShowSceneArr().filter(({ name }) => names.includes(name));
}

/** Whether a request for a video follows the last accepted one too closely. It says so in the console. */
export function isVideoTooSoon(lastShowTime = 0): boolean {
  const isTooSoon = Date.now() - lastShowTime < 5000;
  if (isTooSoon) console.log('5秒内不得再次看视频广告！');
  return isTooSoon;
}

/** What the player is told at the end of a video. */
export const WATCHED = '观看完成，获得奖励!';
export const NOT_WATCHED = '观看完整广告才可以领取奖励!';

/** How a host answers a call. */
export interface Answers<Result = unknown> {
  success(result: Result): void;
  fail(error: unknown): void;
  complete(): void;
}

export function ignore(): void {}

/** Hosts want all three callbacks; those that aren't given do nothing. */
export function answers<Result>(given?: Partial<Answers<Result>>): Answers<Result> {
  return { success: ignore, fail: ignore, complete: ignore, ...given };
}

/** An ad object of a host, as far as it tells what happens to it. */
export type Tells<Event extends string, Answer = unknown> = Record<
  `on${Event}` | `off${Event}`,
  (handler: (answer: Answer) => void) => void
>;

export interface Vibrates {
  vibrateShort(answers: Answers): void;
  vibrateLong(answers: Answers): void;
}
