import { Tester, type TesterOptions } from '#testing/browser';
import type {} from '../bots/inPage';
import type { RoleState } from '../script/Game/gameEnum';

/* What a tester does in the runner, beyond tapping buttons. */

/** The bot in the page, and a saved record whose daily sign-in is done. */
export function optionsWith(saved: Record<string, number> = {}): TesterOptions {
  return { scripts: ['games/runner/bots/inPage.ts'], saved: { 'CheckInData/lastDate': 1, ...saved } };
}

/** Opens the game and waits for the home screen. */
export async function openGame(saved: Record<string, number> = {}, more: TesterOptions = {}): Promise<Tester> {
  const tester = await Tester.open('runner', { ...optionsWith(saved), ...more });
  await atHome(tester);
  return tester;
}

/** Waits for the home screen. Gives up the keys found on the way, since three would open the chests. */
export async function atHome(tester: Tester): Promise<void> {
  await tester.store({ 'LotteryData/chestKeyNum': null });
  await tester.until('startPic');
}

/** Starts a run by a tap on the start hint. */
export async function startRound(tester: Tester): Promise<void> {
  await tester.until('startPic');
  await tester.tap(await tester.until('imgStart', 'shown', 0));
}

/** Plays a run with real touches, up to the stair or a defeat. From `distance` on, the finger rests. */
export async function play(tester: Tester, distance = Infinity): Promise<'won' | 'lost'> {
  const { page } = tester;
  await tester.until('btnReturn');
  const start = await page.evaluate((end) => window.runnerBot.begin(end), distance);
  await tester.steer(start, () => page.evaluate(() => window.runnerBot.nextMove()));
  return page.evaluate(() => window.runnerBot.result as 'won' | 'lost');
}

/** Plays a run to its end, or for a number of frames, with a finger inside the page: far quicker than `play`. */
export function rush(tester: Tester, frames = LONGEST_RUN_FRAMES): Promise<'won' | 'lost' | undefined> {
  return tester.page.evaluate((most) => window.runnerBot.rush(most), frames);
}

/** More than twice the time of the longest level. */
const LONGEST_RUN_FRAMES = 6000;

/** Ends the run with a defeat, after any grace time has passed. */
export async function lose(tester: Tester): Promise<void> {
  await tester.until('btnReturn');
  await tester.page.evaluate(() => {
    const { girl } = window.runnerBot;
    girl.setState('Suspend' as RoleState);
    window.probe?.step(400);
    girl.setState('Defeated' as RoleState);
  });
}

/**
 * Takes the diamonds of a run without a video, and returns to the home screen. Returns the number that was promised.
 */
export async function collect(tester: Tester, screen: 'Victory' | 'EndLessSettle' = 'Victory'): Promise<number> {
  const { text } = await tester.until(`${screen}/lbBonus`, 'shown');
  await tester.tap(`${screen}/btnDirect`);
  await atHome(tester);
  return sumIn(text);
}

/** The sum of the numbers in a text. */
export function sumIn(text = ''): number {
  return (text.match(/\d+/g) ?? []).reduce((sum, part) => sum + Number(part), 0);
}

/** The girl's position on the road. */
export function positionOfGirl({ page }: Tester): Promise<{ x: number; z: number }> {
  return page.evaluate(() => {
    const { x, z } = window.runnerBot.girl.role.worldPosition;
    return { x, z };
  });
}
