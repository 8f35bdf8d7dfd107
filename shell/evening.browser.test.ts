import { expect, test } from 'vitest';
import { Tester, type Tour } from '#testing/browser';
import { allPages } from '../tools/pages';

/** Every game keeps to its own stored items; these are the SDK's. */
const SHARED = ['$sdk$_def', 'Tamber_onlineData'];

test('one evening on one phone: no game touches what another has saved, and with the hall silent all are', async () => {
  let storage: Record<string, string> = {};
  for (const tour of await allTours()) {
    const tester = await openInSilentHall(tour, storage);
    try {
      storage = await play(tester, tour, storage);
    } finally {
      await tester.close();
    }
  }
}, 600_000);

async function allTours(): Promise<Tour[]> {
  const games = (await allPages()).flatMap(({ isDelivered, game }) => (isDelivered && game?.tour ? [game.tour()] : []));
  return (await Promise.all(games)).map(({ tour }) => tour);
}

/** Plays a round and goes back to the hall. Returns what is stored then. */
async function play(tester: Tester, tour: Tour, before: Record<string, string>): Promise<Record<string, string>> {
  await tour.round(tester, async () => {});
  const after = await tester.page.evaluate(() => ({ ...localStorage }) as Record<string, string>);
  const result = {
    changedOfOthers: Object.keys(before).filter((key) => after[key] !== before[key] && !SHARED.includes(key)),
    sounds: await tester.page.evaluate(() => window.sounds),
    vibrations: tester.asked('vibrate'),
    errors: tester.errors,
  };
  expect.soft(result, tour.game).toEqual({ changedOfOthers: [], sounds: 0, vibrations: 0, errors: [] });
  expect.soft(Object.keys(after).length, `what ${tour.game} has saved`).toBeGreaterThan(Object.keys(before).length);
  await tester.tap('fastWebSubReturnBtn');
  await tester.untilTrue('The way back to the hall', () => tester.asked('goBack') > 0);
  return after;
}

/** The game comes to a phone that holds the other games' saves, from a hall whose three switches are off. */
function openInSilentHall({ game, options }: Tour, storage: Record<string, string>): Promise<Tester> {
  return Tester.open(game, {
    ...options,
    saved: { ...options?.saved, ...storage },
    fromStartPage: true,
    skipsDrawCalls: true,
    async prepare({ host, page }) {
      host.settings = { music: false, sound: false, vibrate: false };
      await page.addInitScript(countSounds);
    },
  });
}

/** Runs in the page. Counts the voices that are connected to a volume control which is not at 0. */
function countSounds(): void {
  const { connect } = AudioNode.prototype as { connect(to: AudioNode): AudioNode };
  window.sounds = 0;
  Object.assign(AudioNode.prototype, {
    connect(this: AudioNode, to: AudioNode) {
      if (this instanceof GainNode && to instanceof GainNode && to.gain.value > 0) window.sounds += 1;
      return connect.call(this, to);
    },
  });
}

declare global {
  interface Window {
    sounds: number;
  }
}
