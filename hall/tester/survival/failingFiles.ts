import { createHash } from 'node:crypto';
import { expect } from 'vitest';
import type { Tester } from '../tester';
import { expectWholeScreen, type Trial } from './trial';

interface Outage {
  fault: 'fails' | 'silent';
  /** Whether the pack is hit, so that the first files are asked for singly. */
  pack: boolean;
  /** The fraction of the other files that is hit; the seed decides which. */
  share: number;
  seed: number;
}

/**
 * A file that is hit stays so until the game offers to try again. Then the files that have failed so far come back, and one
 * tap has to get the game past them; others may fail further on. The round must be played to its end, with whole screens.
 */
export function failingFiles(outage: Outage): Trial {
  return async (tour, open) => {
    const network = new Network(tour.game, outage);
    const tester = await open({ line: { fault: (url) => network.faultOf(url) } });
    tester.whileWaiting = () => network.attend(tester);
    await tour.round(tester, async (stop) => {
      await tester.untilTrue(`All pictures of "${stop}"`, async () => {
        network.restore(); // a picture that a screen fetches by itself has to come without a tap
        return !(await tester.list()).some(({ missing }) => missing);
      });
      await expectWholeScreen(tester, stop);
    });
    expect(network.hits).toBeGreaterThan(0);
    const expected = ['Failed to load resource', ...(tour.fileErrors ?? [])];
    expect(tester.errors.filter((error) => !expected.some((start) => error.startsWith(start)))).toEqual([]);
  };
}

class Network {
  hits = 0;

  private readonly failing = new Set<string>();
  private readonly restored = new Set<string>();
  private hitsAtLastOffer = 0;

  constructor(
    private readonly game: string,
    private readonly outage: Outage,
  ) {}

  faultOf(url: string): Outage['fault'] | undefined {
    if (!this.isHit(url) || this.restored.has(url)) return undefined;
    this.hits += 1;
    this.failing.add(url);
    return this.outage.fault;
  }

  restore(): void {
    for (const url of this.failing) this.restored.add(url);
    this.failing.clear();
  }

  /** Takes an offer to try again, as a player would. Where there is none, it lets the page's timeouts come sooner. */
  async attend(tester: Tester): Promise<void> {
    const offer = await tester.find('Retry');
    if (offer?.visible) {
      if (this.hits === this.hitsAtLastOffer)
        throw new Error('The game offers to try again, although no file has failed since the last tap.');
      this.restore();
      this.hitsAtLastOffer = this.hits;
      await tester.step(20); // sooner, it would be the second tap of a double tap
      await tester.tap(offer);
    } else if (this.outage.fault === 'silent' && this.hits) {
      await tester.page.evaluate(() => window.agent.time.skip(3000));
    } else {
      await tester.page.evaluate(() => window.agent.time.skip(500));
    }
  }

  /** The page and its scripts always come: without them there is no game that could do anything. */
  private isHit(url: string): boolean {
    if (!url.startsWith(`/app/${this.game}/`) || /\.(html|js|css)(\?|$)/.test(url)) return false;
    if (url.endsWith('/start.pack')) return this.outage.pack;
    const roll = createHash('sha1').update(`${this.outage.seed} ${url}`).digest().readUInt32BE() / 2 ** 32;
    return roll < this.outage.share;
  }
}
