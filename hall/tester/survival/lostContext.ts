import sharp from 'sharp';
import { expect } from 'vitest';
import { path, writeInOneGo } from '../../../tools/project';
import type { Tester } from '../tester';
import type { Trial } from './trial';

/** Loses the context for a second at every stop. No time may pass in the game, and the picture has to be the same again. */
export const lostContext: Trial = async (tour, open) => {
  const tester = await open({ skipsDrawCalls: false });
  await tour.round(tester, async (stop) => {
    const before = await tester.screenshot();
    const time = await gameTime(tester);
    await tester.page.evaluate(() => window.agent.loseContext());
    await tester.step(60);
    await tester.draw();
    expect.soft(await gameTime(tester), `the game's time at "${stop}"`).toBe(time);
    await tester.page.evaluate(async () => {
      await window.agent.restoreContext?.();
    });
    await expectSamePicture(before, await tester.screenshot(), `${tour.game}-${stop}`);
  });
  expect(tester.errors).toEqual([]);
};

function gameTime({ page }: Tester): Promise<number | undefined> {
  return page.evaluate(() => window.probe?.clock.now);
}

/** The largest difference of a colour, of 255, and the fraction of the picture in which it may be larger. */
const TOLERANCE = 16;
const MAX_CHANGED_FRACTION = 0.0005;

async function expectSamePicture(before: Buffer, after: Buffer, name: string): Promise<void> {
  const [one, other] = await Promise.all([before, after].map((png) => sharp(png).removeAlpha().raw().toBuffer()));
  const changed = one.filter((value, i) => Math.abs(value - other[i]) > TOLERANCE).length / one.length;
  const files = `.cache/survival/${name}`;
  if (changed > MAX_CHANGED_FRACTION) {
    writeInOneGo(path(`${files}-before.png`), before);
    writeInOneGo(path(`${files}-after.png`), after);
  }
  expect(changed, `the changed fraction of the picture; see ${files}-*.png`).toBeLessThanOrEqual(MAX_CHANGED_FRACTION);
}
