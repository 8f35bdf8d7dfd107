import type { Bench } from '#testing/browser';
import { gather, optionsWith, rush } from './tester/moves';

/** Sleepwalkers, who come slowly and in a crowd. */
const HORDE_LEVEL = 31;
/** The gun in use: a weak one, so that the crowd grows. */
const GUN = { id: 2, level: [1, 1, 1] };

/** The first tap hits the start button, as soon as that has slid in. */
export const bench: Bench = {
  options: optionsWith({ Level: HORDE_LEVEL, GunNum: 2, GunList: [GUN] }),
  firstTap: 'Home/bottom',
  moments: {
    /** A horde under fire. */
    async run(tester, measure) {
      await tester.tap('TryGun/btn_nothank');
      await tester.until('Battle/pause');
      await gather(tester, HORDE_ZOMBIES);
      await measure(() => rush(tester, 200));
    },
    async shop(tester, measure) {
      await tester.tap('TryGun/btn_nothank');
      await tester.tap('Battle/pause');
      await tester.tap('Pause/home');
      await tester.tap('Home/shopBtn');
      await tester.until('Shop/close');
      await measure(async () => {
        for (const item of ['item1', 'item3', 'item5']) {
          await tester.tap(`Shop/${item}`);
          await tester.step(60);
        }
      });
    },
  },
};

/** About the largest crowd that a player faces before a zombie reaches him. */
const HORDE_ZOMBIES = 12;
