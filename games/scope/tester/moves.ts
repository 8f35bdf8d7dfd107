import type { Point } from '#engine';
import { Tester, type TesterOptions } from '#testing/browser';
import type {} from '../bots/inPage';
import type { UserData } from '../core/userDataStore';

/* What a tester does in the scope game, beyond tapping buttons. */

/** The bot in the page, and a saved record with these fields. */
export function optionsWith(saved?: Partial<UserData>): TesterOptions {
  return { scripts: ['games/scope/bots/inPage.ts'], saved: saved ? { userData: saved } : {} };
}

/** Opens the game and waits for its home screen. */
export async function openGame(saved?: Partial<UserData>, more: TesterOptions = {}): Promise<Tester> {
  const tester = await Tester.open('scope', { ...optionsWith(saved), ...more });
  await atHome(tester);
  return tester;
}

/** Waits for the home screen, and closes the daily sign-in that may come up over it. */
export async function atHome(tester: Tester): Promise<void> {
  await tester.untilTrue('The home screen', async () => {
    if (await isReached(tester, 'SignIn/closeButton')) await tester.tap('SignIn/closeButton');
    return (await isReached(tester, 'GameRun/shopButton')) && (await isLoaded(tester));
  });
}

/** Starts the level by a tap anywhere. A new rifle is offered first, as long as one is for sale. */
export async function startRound(tester: Tester): Promise<void> {
  const { width = 0, height = 0 } = tester.page.viewportSize() ?? {};
  await tester.step(20); // sooner, it could be the second tap of a double tap
  await tester.tap({ x: width / 2, y: height / 2 });
  await tester.untilTrue('The fire button', async () => {
    if (await isReached(tester, 'Push/closeButton')) await tester.tap('Push/closeButton');
    return isReached(tester, 'fireBut');
  });
}

async function isReached(tester: Tester, node: string): Promise<boolean> {
  return (await tester.find(node))?.visible === true;
}

/** Whether no file is loading, and so no panel is going to open. */
async function isLoaded(tester: Tester): Promise<boolean> {
  const isLoading = () => tester.page.evaluate(() => window.probe?.loading);
  if (await isLoading()) return false;
  await tester.step(5);
  return !(await isLoading());
}

/** One real gesture: press the fire button, drag the cross to the nearest target, lift. */
export async function shoot(tester: Tester): Promise<void> {
  const { finger } = tester;
  let { x, y } = await tester.until('fireBut', 'reached', 1);
  await finger.press({ x, y });
  await tester.step(OPENING_FRAMES);
  for (let correction = 0; correction < CORRECTIONS; correction += 1) {
    const move = await nextMove(tester);
    x += move?.x ?? 0;
    y += move?.y ?? 0;
    await finger.move({ x, y });
  }
  await finger.lift();
  await tester.step(2);
}

/** The bot's next move of the finger, in CSS pixels; undefined when the round is over. */
async function nextMove(tester: Tester): Promise<Point | undefined> {
  const move = await tester.page.evaluate(() => window.scopeBot.nextMove());
  const scale = await tester.pixelsPerUnit();
  return move && { x: move.x * scale, y: move.y * scale };
}

/** Wins the level with real touches, and waits for the chests. */
export async function play(tester: Tester): Promise<void> {
  while (await nextMove(tester)) {
    await shoot(tester);
    await tester.step(60);
  }
  await tester.until('Box/BoxBtn1');
}

/** Wins the level with a finger inside the page, which is far quicker than `play`, and waits for the chests. */
export async function rush(tester: Tester): Promise<void> {
  await tester.page.evaluate(() => window.scopeBot.rush());
  await tester.until('Box/BoxBtn1');
}

/** Opens a chest, and goes on to the win panel. */
export async function leaveChests(tester: Tester): Promise<void> {
  await tester.tap('Box/BoxBtn5');
  await tester.until('Box/fastCheckBox', 'shown');
  await untick(tester, 'Box');
  await tester.tap('Box/btn_normal');
  await tester.until('Win/btn_duobeilingqu');
}

/** Takes the plain reward on the win panel, and goes back to the home screen. */
export async function collect(tester: Tester): Promise<void> {
  await untick(tester, 'Win');
  await tester.tap('Win/btn_putonglingqu');
  await atHome(tester);
}

/** Unticks the box that asks for a video, since it hides the button without one. */
async function untick(tester: Tester, panel: string): Promise<void> {
  if (await tester.find(`${panel}/checkMark`)) await tester.tap(`${panel}/checkBox`);
}

/** The longest time that the scope takes to open. */
const OPENING_FRAMES = 12;
/** The number of moves until the cross lies on its target, which may be walking. */
const CORRECTIONS = 4;
