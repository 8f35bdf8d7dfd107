import type { Tester, Tour } from '#testing/browser';
import { atHome, collect, optionsWith, rush, startRound, untilEnd } from './moves';

/**
 * A round through the home screen, a battle, the end screen and the shop. The first level is won; later rounds are lost, so
 * that they are all alike.
 */
export const tour: Tour = {
  game: 'zombie',
  options: optionsWith(),

  async round(tester, stop) {
    await atHome(tester);
    await stop('home');
    const isNew = (await tester.text('levelBar/level')) === '1';
    await startRound(tester);
    await rush(tester, 440, 0); // the crosshair stays where every phone has it
    await stop('round');
    if (isNew) await rush(tester);
    await untilEnd(tester);
    await stop('result');
    await collect(tester);
    await openShop(tester);
    await stop('shop');
    await tester.tap('Shop/close');
    await atHome(tester);
  },
};

/** Opens the shop, unless it has opened by itself, as after the first level. */
async function openShop(tester: Tester): Promise<void> {
  await tester.step(60);
  if (!(await tester.find('Shop/close'))) await tester.tap('Home/shopBtn');
  await tester.until('Shop/close');
}
