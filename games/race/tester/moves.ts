import { Tester, type TesterOptions } from '#testing/browser';
import type { Standing } from '../bots/inPage';

/* What a tester does in the race, beyond tapping buttons. */

/** The bot in the page, and a saved record that has all skins, so that none is offered before a race. */
export function optionsWith(saved: Record<string, unknown> = {}): TesterOptions {
  return { scripts: ['games/race/bots/inPage.ts'], saved: { _unlockedSkinIds: ALL_SKINS, ...saved } };
}

/** Opens the game and waits for its home screen. */
export async function openGame(saved: Record<string, unknown> = {}, more: TesterOptions = {}): Promise<Tester> {
  const tester = await Tester.open('race', { ...optionsWith(saved), ...more });
  await atHome(tester);
  return tester;
}

/** Waits until the home screen has come to rest. The celebration of a new rank is closed. */
export async function atHome(tester: Tester): Promise<void> {
  let calm = 0;
  await tester.untilTrue('The home screen', async () => {
    await tester.step(10);
    if (await tester.find('content_bg/btn_close')) await tester.tap('content_bg/btn_close');
    calm = (await tester.buttons()).some((path) => path.endsWith('img_btn_single')) ? calm + 1 : 0;
    return calm > 5;
  });
}

/** Starts a race, and waits for GO. With the mode '', a start button was tapped already. */
export async function startRound(tester: Tester, mode: 'single' | 'multi' | '' = 'single'): Promise<void> {
  if (mode) await tester.tap(`img_btn_${mode}`);
  await tester.untilTrue('A race', async () => {
    await tester.page.evaluate(() => window.raceBot.show(10));
    const isOffered = (await tester.find('btn_try')) ?? (await tester.find('img_btn_do')); // a skin on trial, then a revive card
    if (isOffered) await tester.tap('btn_nothank');
    return tester.find('ui_fight/text_rank');
  });
  await tester.page.evaluate(() => window.raceBot.begin());
}

/** Plays the race to its end with real touches. */
export async function play(tester: Tester): Promise<Standing> {
  const { page } = tester;
  const start = await page.evaluate(() => window.raceBot.start);
  await tester.steer(start, () => page.evaluate(() => window.raceBot.nextMove()));
  return page.evaluate(() => window.raceBot.standing);
}

/** Plays the race to its end, or for `frames`, inside the page: much quicker than `play`. */
export function rush(tester: Tester, frames = LONGEST_RACE_FRAMES): Promise<Standing> {
  return tester.page.evaluate((most) => window.raceBot.rush(most), frames);
}

/** Throws the player out of the race, and waits for the revive offer. */
export async function lose(tester: Tester): Promise<void> {
  await tester.page.evaluate(() => window.raceBot.lose());
  await tester.until('ui_dead/btn_nothank');
}

/** Takes the plain reward, from the results back to the home screen. */
export async function collect(tester: Tester): Promise<void> {
  await tester.tap('ui_end/btn_next');
  await tester.until('btn_duobeilingqu');
  if (!(await tester.find('btn_putonglingqu'))) await tester.tap('endWheel/checkBox'); // the tick hides it
  await tester.tap('btn_putonglingqu');
  await atHome(tester);
}

/** Puts the player on the slide `rest` metres before the pool. */
export function skipTo(tester: Tester, rest: number): Promise<void> {
  return tester.page.evaluate((metres) => window.raceBot.skipTo(metres), rest);
}

const LONGEST_RACE_FRAMES = 9000;
const ALL_SKINS = '1,2,3,4,5,6,7,8,9,10,11,12';
