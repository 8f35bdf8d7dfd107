import { expect } from 'vitest';
import type { Tester, TesterOptions } from '../tester';
import type { Tour } from '../tour';

/** One case of the survival test. `open` opens the tour's game with further options, and closes it after the test. */
export type Trial = (tour: Tour, open: (options?: TesterOptions) => Promise<Tester>) => Promise<void>;

/** Draws the screen, and fails if a picture on it is missing or a text shows a broken value. */
export async function expectWholeScreen(tester: Tester, stop: string): Promise<void> {
  const look = async () => {
    await tester.page.evaluate(() => window.agent.settle());
    await tester.draw();
    return tester.list();
  };
  let nodes = await look();
  if (nodes.some(({ missing }) => missing)) nodes = await look(); // a late video may just have paid with new pictures
  const missing = nodes.flatMap(({ missing }) => missing ?? []);
  const broken = nodes
    .filter(({ text }) => /NaN|undefined|null|Infinity|\[object/.test(text))
    .map(({ path, text }) => `${path}: ${text}`);
  expect({ stop, missing, broken }).toEqual({ stop, missing: [], broken: [] });
}
