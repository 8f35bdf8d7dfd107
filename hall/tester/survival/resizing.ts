import { expect } from 'vitest';
import type { Size, Tester } from '../tester';
import type { Trial } from './trial';

/**
 * The game starts sideways and is played on a tall phone. At every stop the phone becomes short for a while, and the screen
 * has to be laid out as in a round that was played on the short phone from the start.
 */
export const resizing: Trial = async (tour, open) => {
  const fresh = new Map<string, Layout>();
  const reference = await open({ size: SHORT });
  await tour.round(reference, async (stop) => {
    fresh.set(stop, await layoutOf(reference));
  });

  const tester = await open({ size: SIDEWAYS });
  await tester.untilTrue('A button', async () => (await tester.buttons()).length);
  await tester.step(300);
  await tester.resize(TALL);
  await tour.round(tester, async (stop) => {
    await tester.resize(SHORT);
    expect.soft(misplaced(await layoutOf(tester), fresh.get(stop) ?? {}), `misplaced nodes at "${stop}"`).toEqual([]);
    await tester.resize(TALL);
    await tester.step(2);
  });
  expect(tester.errors).toEqual([]);
};

const SIDEWAYS: Size = [780, 360];
const TALL: Size = [360, 780];
const SHORT: Size = [400, 660];

/** Node's path → the least and the most of its x, y, width and height. */
type Layout = Record<string, [least: number, most: number][]>;

/** Things sway and pulse, so each is watched for two seconds. Left out are those that come, go, or share their path. */
function layoutOf({ page }: Tester): Promise<Layout> {
  return page.evaluate(async () => {
    const looks = [];
    for (let look = 0; look < 30; look += 1) {
      await window.agent.step(4);
      looks.push(window.probe?.list().filter(({ name }) => name) ?? []);
    }
    const layout: Layout = {};
    for (const { path } of looks[0]) {
      const seen = looks.map((nodes) => nodes.filter((node) => node.path === path));
      if (seen.some((nodes) => nodes.length !== 1)) continue;
      layout[path] = (['x', 'y', 'width', 'height'] as const).map((measure) => {
        const values = seen.map(([node]) => node[measure]);
        return [Math.min(...values), Math.max(...values)];
      });
      if (seen[0][0].text && !seen[0][0].isButton) layout[path].length = 2; // its size follows a text, which may differ
    }
    return layout;
  });
}

const TOLERANCE_PX = 3;

function misplaced(layout: Layout, fresh: Layout): string[] {
  const shared = Object.keys(layout).filter((path) => fresh[path]);
  expect(shared.length, 'the nodes that both rounds show').toBeGreaterThan(Object.keys(fresh).length / 2);
  const isApart = (path: string) =>
    layout[path].some(([least, most], i) => {
      const [freshLeast, freshMost] = fresh[path][i] ?? [least, most];
      return least > freshMost + TOLERANCE_PX || most < freshLeast - TOLERANCE_PX;
    });
  const describe = (ranges: Layout[string]) => ranges.map(([least]) => Math.round(least)).join(', ');
  return shared
    .filter(isApart)
    .map((path) => `${path}: ${describe(layout[path])} in place of ${describe(fresh[path])}`);
}
