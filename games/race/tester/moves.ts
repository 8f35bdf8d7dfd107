import { Tester, type TesterOptions } from '#testing/browser';
import type { Standing } from '../bots/inPage';

/* What a tester does in the race, beyond tapping buttons. */

/** The bot in the page, and a saved record that has all skins, so that none is offered before a race. */
export function optionsWith(saved: Record<string, unknown> = {}): TesterOptions {
  return { scripts: ['games/race/bots/inPage.ts'], saved: { _unlockedSkinIds: ALL_SKINS, ...saved } };
}

/** Opens the game and waits for its lobby. */
export async function openGame(saved: Record<string, unknown> = {}, more: TesterOptions = {}): Promise<Tester> {
  const tester = await Tester.open('race', { ...optionsWith(saved), ...more });
  await atHome(tester);
  return tester;
}

/** Waits until the lobby has come to rest. A new rank is welcomed and closed. */
export async function atHome(tester: Tester): Promise<void> {
  let calm = 0;
  await tester.untilTrue('The lobby', async () => {
    await tester.step(10);
    if (await tester.find('content_bg/btn_close')) await tester.tap('content_bg/btn_close');
    calm = (await tester.buttons()).some((path) => path.endsWith('img_btn_single')) ? calm + 1 : 0;
    return calm > 5;
  });
}

/** Starts a race, and waits for GO. With the mode '' the race was chosen already. */
export async function startRound(tester: Tester, mode: 'single' | 'multi' | '' = 'single'): Promise<void> {
  if (mode) await tester.tap(`img_btn_${mode}`);
  await tester.untilTrue('A race', async () => {
    await tester.page.evaluate(() => window.raceBot.show(10));
    const isOffered = (await tester.find('btn_try')) ?? (await tester.find('img_btn_do')); // a skin on trial, then a revive card
    if (isOffered) await tester.tap('btn_nothank');
    return tester.find('ui_fight/text_rank');
  });
  await tester.page.evaluate(() => window.raceBot.begin('slider')); // who hardly ever drops out
}

/** Races on for `frames`, or until the player's race is over, with a finger inside the page. */
export function rush(tester: Tester, frames = LONGEST_RACE_FRAMES): Promise<Standing> {
  return tester.page.evaluate((most) => window.raceBot.rush(most), frames);
}

/** Plays the race to its end by real touches. */
export async function play(tester: Tester): Promise<Standing> {
  const { page } = tester;
  const { width, height } = page.viewportSize() as { width: number; height: number };
  const pixelsPerUnit = width / STAGE_WIDTH_UNITS;
  const standing = () => page.evaluate(() => window.raceBot.standing);
  await tester.steer({ x: width / 2, y: height * 0.7 }, async () => {
    const way = await page.evaluate(() => window.raceBot.wait(120));
    return (await standing()) === 'racing' ? { x: way * pixelsPerUnit } : undefined;
  });
  return standing();
}

/** Goes from the finish list or a refused revive back to the lobby, with the plain reward. */
export async function backToLobby(tester: Tester): Promise<void> {
  await tester.tap('ui_end/btn_next');
  await tester.until('btn_duobeilingqu');
  if (!(await tester.find('btn_putonglingqu'))) await tester.tap('endWheel/checkBox'); // the tick hides it
  await tester.tap('btn_putonglingqu');
  await atHome(tester);
}

/** Carries the player on to `rest` metres before the pool. */
export function skipTo(tester: Tester, rest: number): Promise<void> {
  return tester.page.evaluate((way) => window.raceBot.skipTo(way), rest);
}

/** Throws the player out of the race, as a bomb does, and waits for the revive offer. */
export async function dropOut(tester: Tester): Promise<void> {
  await tester.page.evaluate(() => window.raceBot.dropOut());
  await tester.until('ui_dead/btn_nothank');
}

const STAGE_WIDTH_UNITS = 750;
const LONGEST_RACE_FRAMES = 9000;
const ALL_SKINS = '1,2,3,4,5,6,7,8,9,10,11,12';
