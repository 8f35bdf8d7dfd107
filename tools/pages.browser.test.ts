/*
 * Opens each page that isn't delivered through `Tester`, waits until it shows something, and fails
 * on missing pictures or errors.
 */
import { expect, test } from 'vitest';
import { Tester } from '../hall/tester/tester';
import { allPages } from './pages';

/**
 * Awaited at the top level because `test.each` needs the list when the tests are declared.
 */
const forDevelopers = (await allPages()).filter(({ isDelivered }) => !isDelivered).map(({ folder }) => folder);

test.each(forDevelopers)('the developer page "%s" opens, with all its pictures', async (folder) => {
  const tester = await Tester.open(folder);
  const links = () => tester.page.evaluate(() => document.links.length); // some begin with a list of what they show
  await tester.untilTrue('something to see', async () => (await links()) || (await tester.list()).length);
  await tester.step(120);
  const missing = (await tester.list()).flatMap((node) => node.missing ?? []);
  // Compared together, so that a failure shows both lists.
  expect({ missing, errors: tester.errors }).toEqual({ missing: [], errors: [] });
  await tester.close();
});
