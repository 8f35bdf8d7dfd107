import { Tester, type TesterOptions } from '#testing/browser';
import type {} from '../bots/inPage';
import { DESIGN_SIZE } from '../script/Game/designSize';
import type { RoleState } from '../script/Game/gameEnum';

/* What a tester does in the runner, beyond tapping buttons. */

/** The bot in the page, and a saved record whose daily check-in is done. */
export function optionsWith(saved: Record<string, number> = {}): TesterOptions {
  return { scripts: ['games/runner/bots/inPage.ts'], saved: { 'CheckInData/lastDate': 1, ...saved } };
}

/** Opens the game and waits for its home screen. */
export async function openGame(saved: Record<string, number> = {}, more: TesterOptions = {}): Promise<Tester> {
  const tester = await Tester.open('runner', { ...optionsWith(saved), ...more });
  await atHome(tester);
  return tester;
}

/** Waits for the home screen. Keys found on the way are given up: three would open the chests. */
export async function atHome(tester: Tester): Promise<void> {
  await tester.store({ 'LotteryData/chestKeyNum': null });
  await tester.until('startPic');
}

/** Starts a run by a tap on the start hint. */
export async function startRound(tester: Tester): Promise<void> {
  await tester.until('startPic');
  await tester.tap(await tester.until('imgStart', 'shown', 0));
}

/** Steers a run with a real finger as far as `way`, then lets it go straight on, up to the stair or a defeat. */
export async function play(tester: Tester, way: number): Promise<'won' | 'lost'> {
  const { page } = tester;
  const { width, height } = page.viewportSize() as { width: number; height: number };
  await tester.until('btnReturn');
  await page.evaluate(() => window.runnerBot.begin());
  let end: 'won' | 'lost' | undefined;
  await tester.steer({ x: width / 2, y: height * 0.75 }, async () => {
    const next = await page.evaluate((far) => window.runnerBot.run(far), way);
    if (typeof next === 'number') return { x: (next * width) / DESIGN_SIZE.width };
    end = next;
    return undefined;
  });
  return end as 'won' | 'lost';
}

/** A number of frames that is enough for every level: the longest takes less than half of it. */
const LONGEST_RUN_FRAMES = 6000;

/** Plays a run to its end, or for a number of frames, with a finger inside the page: far quicker than `play`. */
export function rush(tester: Tester, frames = LONGEST_RUN_FRAMES): Promise<'won' | 'lost' | undefined> {
  return tester.page.evaluate((most) => window.runnerBot.rush(most), frames);
}

/** Ends the run with a defeat, after any grace time has passed. */
export async function defeat(tester: Tester): Promise<void> {
  await tester.until('btnReturn');
  await tester.page.evaluate(() => {
    const { girl } = window.runnerBot;
    girl.setState('Suspend' as RoleState);
    window.probe?.step(400);
    girl.setState('Defeated' as RoleState);
  });
}

export function place({ page }: Tester): Promise<{ x: number; z: number }> {
  return page.evaluate(() => {
    const { x, z } = window.runnerBot.girl.role.worldPosition;
    return { x, z };
  });
}
