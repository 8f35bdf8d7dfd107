import type { Bench, Phone } from '#testing/browser';

/** The first tap on the home screen begins the first level. */
export const bench: Bench = {
  firstTap: 'startPic',
  moments: {
    run: (phone) => seen(phone, 'boxLv'),
    victory: async (phone) => {
      await seen(phone, 'boxLv');
      await phone.page.evaluate(hurryToTheStair);
      await seen(phone, 'Victory');
    },
  },
};

async function seen({ page }: Phone, node: string): Promise<void> {
  await page.waitForFunction((name) => window.probe?.find(name), node, { polling: 100, timeout: 60_000 });
}

/** With these throws of the dice, who only runs straight on wins. */
function hurryToTheStair(): void {
  const { random } = Math;
  Math.random = () => 0.5;
  for (let i = 0; i < 600 && window.probe?.find('Levels/btnReturn'); i += 1) window.probe.step(10);
  Math.random = random;
}
