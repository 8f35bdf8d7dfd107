import { Tester, type TesterOptions } from '#testing/browser';
import type {} from '../bots/inPage';

/* What a tester does in the zombie game, beyond tapping buttons. */

/** The bot in the page, and a saved record. */
export function optionsWith(saved: Record<string, unknown> = {}): TesterOptions {
  return { scripts: ['games/zombie/bots/inPage.ts'], saved };
}

/** Opens the game and waits for the home screen. */
export async function openGame(saved: Record<string, unknown> = {}, more: TesterOptions = {}): Promise<Tester> {
  const tester = await Tester.open('zombie', { ...optionsWith(saved), ...more });
  await atHome(tester);
  return tester;
}

/** Waits for the home screen. */
export async function atHome(tester: Tester): Promise<void> {
  await tester.until('Home/startBtn');
}

/** Starts a battle with the player's own gun. */
export async function startRound(tester: Tester): Promise<void> {
  await tester.tap('Home/startBtn');
  await tester.tap('TryGun/btn_nothank');
  await tester.until('Battle/pause');
}

/** Plays the battle to its end, or for `frames`, inside the page: much quicker than `play`. */
export async function rush(tester: Tester, frames = LONGEST_BATTLE_FRAMES, hand?: number): Promise<void> {
  await tester.page.evaluate(([most, speed]) => window.zombieBot.rush(most as number, speed), [frames, hand]);
}

/** Plays until `crowd` zombies have gathered. */
export async function gather(tester: Tester, crowd: number): Promise<void> {
  await tester.page.evaluate((count) => window.zombieBot.gather(count), crowd);
}

/** Plays the battle to its end with real touches. */
export async function play(tester: Tester): Promise<void> {
  const { page } = tester;
  const start = await page.evaluate(() => window.zombieBot.begin());
  await tester.steer(start, () => page.evaluate(() => window.zombieBot.nextMove()));
}

/** Loses the battle: nobody shoots until a zombie has reached the player. */
export async function lose(tester: Tester): Promise<void> {
  await untilEnd(tester);
}

/** Waits for the end of a battle. */
export async function untilEnd(tester: Tester): Promise<void> {
  await tester.until('End/killNum', 'shown');
}

/** Takes the plain reward, and goes back to the home screen. After the first level, the shop opens over it. */
export async function collect(tester: Tester): Promise<void> {
  await untilEnd(tester);
  if ((await tester.find('End/btn_lingqu'))?.visible) await tester.tap('End/checkBox');
  await tester.tap('End/btn_putonglingqu');
}

const LONGEST_BATTLE_FRAMES = 6000;
