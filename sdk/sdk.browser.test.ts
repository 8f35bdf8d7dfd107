/*
 * Plays a test game in a real page on a simulated phone and checks both ends: what the game shows,
 * and what the host and the server were asked. Each test gets a phone of its own. It first sets
 * what must be in place before the page loads, such as routes and init scripts, and then calls
 * `start`. From there it taps nodes by their names, which `window.probe` turns into positions, and
 * polls until the expected text or calls appear.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPhone, type Phone } from '../hall/phone';

/**
 * An upper limit, not a delay: a wait ends as soon as its condition holds.
 */
const PATIENCE = { timeout: 60_000 };
const [REWARDED, UNREWARDED] = ['---成功获取奖励---', '---未完成激励视频---'];

let phone: Phone;

beforeEach(async () => {
  phone = await openPhone();
  phone.host.adLength = 100;
  // Needs the address of the phone that has just been opened, and has to be set before `start`
  // opens the game.
  phone.host.launch = { bundle: '', url: `${phone.address}app/testgame/index.html?debug=true` };
});
afterEach(() => phone.close());

/**
 * The function runs in the page and can't see variables of the test, so the name goes along as an
 * argument.
 */
const find = (name: string) => phone.page.evaluate((node) => window.probe?.find(node), name);

function sees(name: string, text: string | RegExp): Promise<void> {
  return vi.waitFor(async () => expect((await find(name))?.text).toMatch(text), PATIENCE);
}

/** From the start page to a game whose SDK has started. */
async function start(): Promise<void> {
  await phone.open();
  await sees('diary', '启动完成');
}

async function tap(name: string): Promise<void> {
  const button = await find(name);
  if (!button) throw new Error(`there is no ${name}`);
  await phone.tap(button.x, button.y);
}

/** Looks for the toast in every frame: it doesn't stay long. */
async function toastAfter(action: () => unknown, text: string): Promise<void> {
  const isShown = (wanted: string) => window.probe?.find('toast')?.text === wanted;
  // The watch begins before the action does; one that began after it could miss a short toast.
  await Promise.all([phone.page.waitForFunction(isShown, text, PATIENCE), action()]);
}

/** Asks for a video that gives no sign. Returns the time for which the buttons could not be reached, in ms. */
async function timeBlocked(): Promise<number> {
  // The tap and the polling count too, which can only lengthen the result, so tests compare it
  // with a lower limit.
  const since = Date.now();
  await tap('激励视频');
  await vi.waitFor(async () => expect((await find('开始'))?.visible).toBe(true), PATIENCE);
  return Date.now() - since;
}

/** The ads that the page has asked the host for. */
function adsAsked(): string[] {
  // Other calls, such as `getHeader`, are left out, so tests can compare the whole list in order.
  return phone.host.calls.map(({ name }) => name).filter((name) => /^(show|hide)/.test(name));
}

async function received(ending: string): Promise<{ headers: object; record: object }[]> {
  const list: { path: string; headers: object; body: string }[] = await (
    await fetch(`${phone.address}received`)
  ).json();
  return list
    .filter(({ path }) => path.endsWith(ending))
    .map(({ headers, body }) => ({ headers, record: JSON.parse(body) }));
}

test('a game finds its host: parameters, ads, reports, settings, and the way back', async () => {
  const log: string[] = [];
  phone.page.on('console', (line) => log.push(line.text()));
  await start();
  await sees('state', /宿主 websub.*\n在线参数 已应用/);

  for (const ad of ['横幅', '收起横幅', '插屏', '暂停插屏', '结算插屏']) await tap(ad);
  // The plain spot and the pause spot reach the host as the same call, hence twice
  // `showPauseSpot`.
  const ads = ['showBanner', 'hideBanner', 'showPauseSpot', 'showPauseSpot', 'showResultSpot'];
  await vi.waitFor(() => expect(adsAsked()).toEqual(ads), PATIENCE);

  phone.host.adEnding = 'unrewarded';
  await toastAfter(() => tap('激励视频'), UNREWARDED);
  phone.host.adEnding = 'rewarded';
  await toastAfter(() => tap('激励视频'), REWARDED);
  await sees('state', /金币 100$/);

  const { uuid } = JSON.parse(`${phone.host.calls.find(({ name }) => name === 'getHeader')?.answer}`);
  const level = { gameVersion: 1, dataVersion: 1, level: 1, model: '模式level', bundleId: 0, bundleName: '' };
  // The index is the expected type: the start button gives type 0 and code 900, the win button
  // type 1 and code 901. Waiting for `type + 1` reports before the next tap keeps the list in that
  // order.
  for (const [type, button] of ['开始', '胜利'].entries()) {
    await tap(button);
    await vi.waitFor(async () => expect(await received('/levelRecordPro')).toHaveLength(type + 1), PATIENCE);
    const { headers, record } = (await received('/levelRecordPro'))[type];
    expect(record).toEqual({ ...level, type, eventCode: `90${type}`, time: expect.any(Number) });
    expect(headers).toMatchObject({ channel: 'websub', platform: '4', uuid });
  }

  await tap('音乐');
  await tap('返回大厅');
  await phone.page.waitForURL('about:blank');
  expect(phone.host.settings).toEqual({ music: false, sound: true, vibrate: true });
  // The same phone opens the game again, so the music that was switched off before leaving must
  // still be off.
  await start();
  await sees('state', '音乐 关');
  expect(log.join()).not.toContain(uuid);
  expect(phone.errors).toEqual([]);
});

test('the first banner of a promoted player waits for its time, and comes once', async () => {
  // The user record is JSON text inside the JSON of the whole store, so it is encoded twice.
  const stored = JSON.stringify({ SdkUser_UserData: JSON.stringify({ type: 2, time: 1 }) });
  await phone.page.addInitScript((text) => localStorage.setItem('$sdk$_def', text), stored);
  await phone.page.addInitScript('Date.now = () => 2'); // only the game's own time passes
  await start();
  await phone.page.evaluate('Tamber_cpp_Calljs_setMusic(0)');
  for (const button of ['横幅', '横幅', '收起横幅']) await tap(button);
  await vi.waitFor(() => expect(adsAsked()).toEqual(['hideBanner']), PATIENCE);

  // All three calls run in one evaluation, so no frame of the browser's own comes between them. 19
  // seconds make 1140 steps.
  const play = (seconds: number) =>
    phone.page.evaluate(`Tamber_cpp_Calljs_setMusic(1); probe.step(${seconds * 60}); Tamber_cpp_Calljs_setMusic(0)`);
  // The hide taps mark the time in the list of calls. After 19 seconds there is still no
  // `showBanner` before the mark; after 21 there is one, though the banner was asked for twice.
  for (const seconds of [19, 2]) {
    await play(seconds);
    await tap('收起横幅');
  }
  await vi.waitFor(
    () => expect(adsAsked()).toEqual(['hideBanner', 'hideBanner', 'showBanner', 'hideBanner']),
    PATIENCE,
  );
});

test('a silent video gives the game back after eight seconds; a late one is paid, once', async () => {
  await start();
  phone.host.adEnding = 'never';
  expect(await timeBlocked()).toBeGreaterThanOrEqual(8000);
  await sees('state', /金币 0$/);

  phone.host.adEnding = 'late';
  await toastAfter(() => tap('激励视频'), REWARDED);
  await phone.page.evaluate('cpp_Calljs(2200, 1)'); // the host answers twice
  await tap('开始');
  // The tap gives the second answer time to do harm: the level shows that the game went on, and
  // the coins are still 100, not 200.
  await sees('state', /关卡 1 +金币 100$/);
});

test('without its host, the game still runs and starts to the end', async () => {
  await phone.page.route('**/commJs/**', (route) => route.abort());
  await start();
  await sees('state', /插件 关.*\n在线参数 无/);
  for (const button of ['横幅', '结算插屏', '短振动', '音乐', '返回大厅']) await tap(button);
  expect(await timeBlocked()).toBeGreaterThanOrEqual(8000);
  await tap('开始');
  await sees('state', /音乐 关.*\n关卡 1 +金币 0$/);
  // The blocked scripts cause loading errors of their own, which are expected; no others may
  // appear.
  expect(phone.errors.filter((error) => !/脚本加载失败|ERR_FAILED/.test(error))).toEqual([]);
});

test.each([
  ['forged', /hostBridge\.js/, 'undefined'],
  ['older, and in the cache of the phone', /hostBridge\.js$/, 'function'],
])('a bridge script that is %s does not run', async (_, address, bridge) => {
  const other = { contentType: 'text/javascript', body: 'window.isOther = true; window.showReward = () => {};' };
  await phone.page.route(address, (route) => route.fulfill(other));
  await start();
  expect(await phone.page.evaluate('[typeof isOther, typeof showReward]')).toEqual(['undefined', bridge]);
});
