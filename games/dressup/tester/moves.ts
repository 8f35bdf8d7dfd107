import { Tester, type TesterOptions } from '#testing/browser';
import type {} from '../bots/inPage';
import { LevelData } from '../core/levelData';
import type { SavedRecord } from '../core/savedRecord';

/* What a tester does in the dress-up game, beyond tapping buttons. */

/** The player's choices in a level. */
interface Outfit {
  modelId: number;
  colorId: number;
  patternId: number;
  jewelryId: number;
}

/** The bot in the page, and a saved record whose daily sign-in is done. */
export function optionsWith(saved: Partial<SavedRecord> = {}): TesterOptions {
  const record = { music: true, sound: true, popSignTime: +new Date(2030, 4, 1, 12), ...saved };
  return { scripts: ['games/dressup/bots/inPage.ts'], saved: { mmCloth_wnt: record } };
}

/** Opens the game and waits for its home screen. */
export async function openGame(saved: Partial<SavedRecord> = {}, more: TesterOptions = {}): Promise<Tester> {
  const tester = await Tester.open('dressup', { ...optionsWith(saved), ...more });
  await atHome(tester);
  return tester;
}

/** Waits for the home screen. */
export async function atHome(tester: Tester): Promise<void> {
  await tester.until('btnStart');
}

/** Goes from the home screen past the offer to the tiles of the garments. */
export async function startRound(tester: Tester): Promise<void> {
  await tester.tap('btnStart');
  await tester.tap('TryUse/closeBtn');
}

/** The outfit that a level asks for, with an accessory that is free. */
export function wanted(level: number): Outfit {
  return { ...LevelData[(level - 1) % LevelData.length], jewelryId: 1 };
}

/** Taps the tile that shows an item. */
async function pick(tester: Tester, tiles: 'garment' | 'item', item: number): Promise<void> {
  await tester.until(`${tiles}1`);
  const index = await tester.page.evaluate((id) => window.dressupBot.tileOf(id), item);
  await tester.tap(`${tiles}${index + 1}`);
}

/** Paints with a real finger until the garment is finished. */
async function paint(tester: Tester): Promise<void> {
  const { page } = tester;
  await tester.steer(await page.evaluate(() => window.dressupBot.begin()), async () => {
    await tester.step(1);
    return page.evaluate(() => window.dressupBot.nextMove());
  });
}

/** Paints with a finger inside the page, far quicker than `paint`, until the garment is finished or `frames` have passed. */
export async function paintQuickly(tester: Tester, frames = 1800): Promise<void> {
  await tester.page.evaluate((most) => window.dressupBot.rush(most), frames);
}

/** Functions that run in the middle of a level. */
interface Stops {
  /** Runs when the garment has been picked. */
  onGarment?(): Promise<void>;
  /** Runs when the garment has been sprayed. */
  onSprayed?(): Promise<void>;
}

/** Goes from the tiles of the garments to the spray can. */
export async function takeSpray(tester: Tester, { modelId, colorId }: Outfit, stops: Stops = {}): Promise<void> {
  await pick(tester, 'garment', modelId);
  await stops.onGarment?.();
  await tester.tap('btn_next');
  await pick(tester, 'item', colorId);
  await tester.tap('btn_next');
  await tester.until('btnRestart');
}

/** Plays a level from the tiles of the garments to her reaction, with real touches. */
export async function play(tester: Tester, outfit: Outfit, stops: Stops = {}, work = paint): Promise<void> {
  await takeSpray(tester, outfit, stops);
  await work(tester);
  await stops.onSprayed?.();
  await tester.tap('btn_next');
  await pick(tester, 'item', outfit.patternId);
  await tester.tap('btn_next');
  await tester.until('btnRestart');
  await work(tester);
  await tester.tap('btn_next');
  await pick(tester, 'item', outfit.jewelryId);
  await tester.tap('btn_next');
}

/** Plays a level as `play` does, but paints inside the page, which is far quicker. */
export function rush(tester: Tester, outfit: Outfit, stops?: Stops): Promise<void> {
  return play(tester, outfit, stops, paintQuickly);
}

/** Loses a level, up to her reaction: she gets nothing that she wants. */
export function lose(tester: Tester, level: number): Promise<void> {
  const { modelId, colorId, patternId } = wanted(level);
  const other = (item: number) => (item === 1 ? 2 : 1);
  return rush(tester, { modelId: other(modelId), colorId: other(colorId), patternId: other(patternId), jewelryId: 1 });
}

/** Goes from her reaction through the photo and the result to the next home screen, with the plain reward. */
export async function collect(tester: Tester): Promise<void> {
  await tester.tap('Photo/btnSkip');
  await tester.tap('Result/btn_putonglingqu');
  await atHome(tester);
}
