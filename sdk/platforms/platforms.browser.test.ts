import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { OPEN_ID, type RuntimeHost } from '#runtimes';
import { openPhone, type Phone } from '../../hall/phone';

const TIMEOUT = { timeout: 30_000 };

let phone: Phone;

beforeAll(async () => {
  phone = await openPhone();
  phone.host.adLength = 60_000; // the test closes each ad itself
});
afterAll(() => phone.close());

/**
 * Null both before the probe exists and when no node has that name.
 */
const find = (name: string) => phone.page.evaluate((node) => window.probe?.find(node) ?? null, name);
const overlay = (kind: string) => phone.page.locator(`[data-stand-in=${kind}]`);

function sees(name: string, text: string): Promise<void> {
  return vi.waitFor(async () => expect((await find(name))?.text).toContain(text), TIMEOUT);
}

function tap(name: string): Promise<void> {
  // The position is read again on every try, and the error for a hidden node only makes `waitFor`
  // try once more.
  return vi.waitFor(async () => {
    const node = await find(name);
    if (!node?.visible) throw new Error(`${name} can't be tapped.`);
    await phone.tap(node.x, node.y);
  }, TIMEOUT);
}

/** Opens the test game as a new player. Returns the scripts that it fetched. */
async function open(host?: RuntimeHost): Promise<string[]> {
  // The protocol check skips a page such as about:blank, where touching the storage would throw.
  await phone.page.evaluate('location.protocol === "http:" && localStorage.clear()');
  // Without a host the runtime is undefined, and the game starts as in a plain browser.
  phone.host.runtime = host && { host };
  phone.host.calls.length = 0;
  await phone.open('testgame/?debug=true');
  await sees('diary', '已就绪');
  return phone.page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
}

test.each<[RuntimeHost, consent: boolean, login: string | undefined, openid: string, hasAds: boolean]>([
  ['oppo', true, 'qg.getNetworkType', '', true],
  ['vivo', true, 'qg.getNetworkType', '', true],
  ['huawei', true, 'qg.gameLoginWithReal', '', true],
  ['tt', false, 'tt.login', OPEN_ID, true],
  ['kuaishou', false, 'ks.login', OPEN_ID, true],
  ['qq', false, undefined, '', false],
  ['wx', false, 'wx.login', OPEN_ID, true],
])('the test game on %s', async (host, asksConsent, login, openid, hasAds) => {
  expect(await open(host)).toContainEqual(expect.stringMatching(ADAPTERS));
  if (asksConsent) await tap('privacyPanel/ok');
  await sees('diary', '启动完成');
  await sees('state', `宿主 ${host}`);
  await sees('state', '在线参数 已应用');
  expect(await phone.page.evaluate('VessikSdk.getOpenid()')).toBe(openid);
  if (login) expect(phone.host.calls.map(({ name }) => name)).toContain(login);
  // A host without ads must still answer the video button with a toast, and no overlay may appear
  // for any of the three buttons.
  if (!hasAds) {
    for (const button of ['横幅', '结算插屏', '激励视频']) await tap(button);
    await sees('toast', '暂时没有激励视频');
    return expect(await phone.page.locator('[data-stand-in]').count()).toBe(0);
  }

  if (host === 'kuaishou') await phone.page.evaluate('VessikSdk._launchTime -= 30_000'); // its first banner waits
  await tap('横幅');
  expect(await overlay('banner').textContent(TIMEOUT)).toContain('bid-1');
  await tap('插屏');
  await overlay('interstitial').getByRole('button').tap(TIMEOUT);
  // The unrewarded video comes first: a total of 100 coins afterwards shows that only the second
  // one paid.
  for (const ending of ['unrewarded', 'rewarded'] as const) {
    phone.host.adEnding = ending;
    await tap('激励视频');
    await overlay('video').getByRole('button').tap(TIMEOUT);
  }
  await sees('diary', '获得 100 金币');
  await sees('state', '金币 100');
  expect(phone.errors).toEqual([]);
});

test("the hall's own players don't fetch the adapters", async () => {
  expect(await open()).not.toContainEqual(expect.stringMatching(ADAPTERS));
});

const ADAPTERS = /code\/adapters-/;
