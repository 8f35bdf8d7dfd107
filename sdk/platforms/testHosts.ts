/*
 * Starts the SDK on a simulated host and hands a test the means to drive it: the clock, the views,
 * the recorded calls and the ad events. `startOn` puts the host's globals, user agent and network
 * answers in place first, and only then imports and starts the SDK. The hooks fake the timers
 * around each test, and waiting page requests are answered only while the test calls `runMs`.
 */
import { afterEach, beforeEach, vi } from 'vitest';
import { LOGIN_CODE, OPEN_ID, type RuntimeChoice, standIn } from '#runtimes';
import settings from '../../deployments/local';
import { openPage, putOnPage, requests } from '../testPage';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** For unit tests: starts the SDK on a stand-in runtime, with the test game's ad units and a server that answers. */
export async function startOn(choice: RuntimeChoice, gameConfig: object = {}) {
  const host = standIn(choice);
  const page = await openPage();
  putOnPage({ ...host.globals, VessikAd: settings.registrations.games.testgame.hosts });
  vi.stubGlobal('navigator', { userAgent: host.userAgent });
  vi.stubGlobal('fetch', async (_: string, { headers }: { headers: Record<string, string> }) => {
    const data = headers.code === LOGIN_CODE ? { openid: OPEN_ID } : null;
    return { json: async () => ({ code: '200', data }) };
  });
  vi.spyOn(console, 'error').mockReturnValue();
  const { files } = await import('#engine');
  vi.spyOn(files, 'load').mockResolvedValue(null);
  const { startSdk } = await import('../index');
  await startSdk();
  const sdk = page.SdkManager;
  const started = vi.fn();
  // Not awaited, so that a test can also check that the start is still pending.
  void sdk.started.then(started);
  const events: string[] = [];
  sdk.adTrackPust = (action, kind) => void events.push(`${kind} ${action}`);

  const runMs = async (milliseconds: number) => {
    // Time passes in whole steps of 250 ms, so 600 ms becomes three steps, or 750 ms. Requests
    // made during one step are answered at the beginning of the next.
    for (let step = 0; step < milliseconds / 250; step += 1) {
      answerRequests({ isprotocol: 1, serverVersion: 99, ...gameConfig });
      await page.runMs(250);
    }
  };
  /** The names of the calls since the last look. */
  const called = () => host.calls.splice(0).map(({ name }) => name);
  const shown = () => [...host.views].map(({ text }) => text);
  const close = (kind: string) => [...host.views].find((view) => view.kind === kind)?.buttons?.['✕']();
  return { ...host, sdk, stage: page.stage, started, events, runMs, called, shown, close };
}

function answerRequests(gameConfig: object): void {
  // `filter` copies the list, so a request that an answer sets off waits for the next round.
  for (const request of requests.filter(({ status }) => !status)) {
    const isKnown = new URL(request.url, 'https://hall').searchParams.get('code') === LOGIN_CODE;
    const ids = request.headers.channel === 'tt' ? { openId: OPEN_ID } : { open_id: OPEN_ID };
    request.answer(200, JSON.stringify({ code: 200, data: isKnown ? ids : { gameConfig } }));
  }
}
