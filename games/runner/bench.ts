import type { Phone } from '../../hall/phone';
import type { Bench } from '../../tools/bench';

/** The first tap on the home screen begins the first level, which is won by who only runs straight on. */
export const bench: Bench = {
  firstTap: 'startPic',
  moments: {
    run: (phone) => seen(phone, 'boxLv'),
    victory: (phone) => seen(phone, 'Victory/btnADGet'),
  },
};

async function seen({ page }: Phone, node: string): Promise<void> {
  await page.waitForFunction((name) => window.probe?.find(name)?.visible, node, { timeout: 300_000 });
}
