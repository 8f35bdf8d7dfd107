import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { OPEN_ID, type RuntimeHost } from '#runtimes';
import { openPhone, type Phone, type Received } from '#testing/browser';
import { loadPublisherSdk } from './testLoader';
import type { AdControlRecord, AdLists, PublisherConf, PublisherSdk, UserId } from './types';

let phone: Phone;

beforeAll(async () => {
  phone = await openPhone();
  // An empty page in the game's folder, so that only the publisher's script runs. The runtime comes as on any page.
  const body = '<meta charset="utf-8"><script src="/runtime.js"></script>';
  await phone.page.route('**/dressup/empty.html', (route) => route.fulfill({ contentType: 'text/html', body }));
});
afterAll(() => phone.close());

/** Loads the script on a host. Returns a function that lists what the publisher's servers have got since. */
async function open(host: RuntimeHost, conf?: PublisherConf): Promise<() => Promise<string[]>> {
  // The record is shared by all tests of this file, so `open` remembers its length and later cuts
  // off what earlier tests caused.
  const received = async (): Promise<Received[]> => (await fetch(`${phone.address}received`)).json();
  // Must be set before the page opens, since the page's `/runtime.js` sets up the chosen host as
  // it loads.
  phone.host.runtime = { host, query: 'referrer=other' };
  await phone.open('dressup/empty.html');
  const before = (await received()).length;
  await phone.page.evaluate(loadPublisherSdk, conf);
  // A refused request is listed by its refusal, any other by its short path:
  // "/x/api/appad_new/index" becomes "appad_new".
  return async () =>
    (await received()).slice(before).map(({ path, refusal }) => refusal ?? path.replace(/.*\/api\/|\/index$/g, ''));
}

/** Runs in the page: uses the SDK as a game would. */
async function play() {
  // `evaluate` sends only the function's source to the page, so `play` may use the page's globals
  // but nothing from this module.
  const sdk = yk?.sdk as PublisherSdk;
  const userId = await new Promise<UserId>((resolve, reject) => sdk.login(resolve, reject));
  sdk.init?.(userId);
  const switches = await new Promise<AdControlRecord>((resolve, reject) => sdk.loadCfg(resolve, reject));
  const lists = await new Promise<AdLists>((resolve) => sdk.loadAd(resolve));
  const rows = lists.endPage ?? lists.promotion ?? [];
  // `decode` rejects for an icon that can't be loaded or isn't an image, which makes the whole run
  // fail.
  await Promise.all(rows.map(({ app_icon }) => Object.assign(new Image(), { src: app_icon }).decode()));
  const hasJumped = await new Promise((resolve) => {
    const [success, fail] = [() => resolve(true), () => resolve(false)];
    // Without `navigate2Mini` the modal is tried, bound to the SDK because it is taken off its
    // object. If that is missing too, `fail` itself is called and the result is false, as expected
    // for qq.
    if (sdk.navigate2Mini) sdk.navigate2Mini(rows[0], userId, success, fail);
    else (sdk.showMoreGamesModal?.bind(sdk) ?? fail)(success, fail);
  });
  // Counts distinct titles, so repeated rows can't make up for missing games.
  return { userId, switches, games: new Set(rows.map(({ app_title }) => app_title)).size, hasJumped };
}

test.each<[RuntimeHost, UserId, jump: string | undefined, requests: string[]]>([
  ['wx', OPEN_ID, 'wx.navigateToMiniProgram', ['app_login', 'app_jump/in', 'appad_new', 'appad_new/collect']],
  ['oppo', 7001, 'qg.navigateToMiniGame', ['oppo_login', 'oppo_in', 'apk_ad', 'apk_ad/click_log']],
  ['vivo', 7001, 'qg.navigateToMiniGame', ['vivo_login', 'apk_ad', 'apk_ad/click_log']],
  ['tt', OPEN_ID, 'tt.showMoreGamesModal', ['jrtt_login', 'jrtt_jump', 'apk_ad']],
  ['qq', OPEN_ID, undefined, ['qq_login', 'qq_jump', 'apk_ad']],
])(
  'on %s: login, configuration, a list with its icons, a jump and the reports',
  async (host, userId, jump, requests) => {
    const received = await open(host);
    const result = await phone.page.evaluate(play);
    expect(result).toMatchObject({ userId, switches: { yk_switch: 1 }, games: 12, hasJumped: jump !== undefined });
    // Reports may still be under way when `play` returns, hence the wait. Sorting ignores their
    // order, but the lists must match in full, so a request that is missing, extra or sent twice
    // fails the test.
    await vi.waitFor(
      async () => expect((await received()).sort()).toEqual([...requests, 'list_config'].sort()),
      10_000,
    );
    if (jump) expect(phone.host.calls.map(({ name }) => name)).toContain(jump);
    const secret = await phone.page.evaluate<string>('conf.secret');
    // Searches everything the runtime and the server have recorded: the secret may go into a
    // signature, but never out as text.
    const records = JSON.stringify(phone.host.calls) + (await (await fetch(`${phone.address}received`)).text());
    expect({ hasSecret: records.includes(secret), errors: phone.errors }).toEqual({ hasSecret: false, errors: [] });
  },
);

test('the server refuses what is signed with another secret', async () => {
  const received = await open('qq', { secret: 'guessed' });
  // An error in the page rejects `evaluate`, so the server's refusal has to reach the game through
  // one of the SDK's fail callbacks.
  await expect(phone.page.evaluate(play)).rejects.toThrow('wrong signature');
  expect(await received()).toContain('wrong signature');
});

test("the game's own page doesn't load the script", async () => {
  const asked: string[] = [];
  phone.page.on('request', (request) => asked.push(request.url()));
  phone.host.runtime = { host: 'wx' };
  await phone.open('dressup/');
  expect({
    scripts: asked.filter((url) => url.includes('ykSdk')),
    type: await phone.page.evaluate('typeof yk'),
  }).toEqual({ scripts: [], type: 'undefined' });
});
