import { expect } from 'vitest';
import type { Tester, TesterOptions } from '../tester';
import type { Trial } from './trial';

/**
 * The network is gone for the first 20 seconds, but for the page itself and its pack. Once it is back, the hall's settings,
 * a video and the way back to the hall have to work.
 */
export const offlineStart: Trial = async (_, open) => {
  let isOffline = true;
  const isOfPage = (url: string) => url.startsWith('/app/') && /\.(html|js|css|pack)(\?|$)/.test(url);
  const tester = await open(inHallWithoutMusic((url) => isOffline && !isOfPage(url)));
  await tester.step(20 * 60);
  isOffline = false;
  await tester.page.evaluate(() => void dispatchEvent(new Event('online')));
  await tester.until('fastWebSubReturnBtn');
  await expectNoMusic(tester);
  await tester.page.evaluate(() => VessikSdk.showVideoAd(() => localStorage.setItem('paid', 'yes')));
  await tester.untilTrue('The reward for a video', async () => (await tester.stored('paid')) === 'yes');
  await tester.tap('fastWebSubReturnBtn');
  await tester.untilTrue('The way back to the hall', () => tester.asked('goBack') > 0);
};

/**
 * The plugin runtime comes seconds later than the bridge script, and the consent panel can't be loaded at first. The hall's
 * settings have to count, and a game that asks for consent has to wait for the answer.
 */
export const lateRuntime: Trial = async (_, open) => {
  const failuresLeft: Record<string, number> = { 'start.pack': 1, 'hostRuntime.js': 3, 'privacyPanel.json': Infinity };
  const tester = await open(
    inHallWithoutMusic((url) => {
      const file = url.replace(/\?.*/, '').slice(url.lastIndexOf('/') + 1);
      if (!failuresLeft[file]) return false;
      failuresLeft[file] -= 1;
      return true;
    }),
  );
  await tester.step(15 * 60);
  const asksForConsent = (await tester.stored('Tamber_needShowOk')) !== null;
  if (asksForConsent) {
    expect(await tester.buttons()).toEqual(['Retry']);
    failuresLeft['privacyPanel.json'] = 0;
    await tester.tap('Retry');
    await tester.tap('privacyPanel/ok');
  }
  await tester.until('fastWebSubReturnBtn');
  await expectNoMusic(tester);
};

/** Options for a hall whose music is off, and which asks new players for their consent. */
function inHallWithoutMusic(fails: (url: string) => boolean): TesterOptions {
  return {
    line: { fault: (url) => (fails(url) ? 'fails' : undefined) },
    prepare({ host }) {
      host.settings = { music: false, sound: true, vibrate: true };
      host.parameters = 'consent';
    },
  };
}

async function expectNoMusic(tester: Tester): Promise<void> {
  await tester.step(60);
  const isOn = await tester.page.evaluate(() => Boolean(window.probe?.sound.music && !window.probe.sound.musicMuted));
  expect({ isOn, asked: tester.asked('getStatusInfo') }, 'the music').toEqual({ isOn: false, asked: 1 });
}
