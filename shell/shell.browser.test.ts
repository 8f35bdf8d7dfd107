import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { openPhone, type Phone } from '../hall/phone';

let phone: Phone;

beforeAll(async () => {
  phone = await openPhone();
  phone.host.adLength = 100;
});
afterAll(() => phone.close());

beforeEach(async () => {
  await phone.page.unrouteAll();
  await phone.page.goto('about:blank');
  phone.errors.length = 0;
});

test.each([
  { game: 'keltra', video: [180, 624], screen: 'canvas[aria-label]', before: '金币 0', after: '金币 100' },
  { game: 'liquid', video: [240, 705], screen: '#player p', before: '按住屏幕倒水', after: '获得彩虹水' },
])('the start page opens $game, where a video is paid once it has been watched', async (row) => {
  const { game, video, screen, before, after } = row;
  phone.host.launch = { bundle: game, url: '' };
  await phone.open();
  await phone.page.waitForURL(`**/app/${game}/index.html`);
  const shown = phone.page.locator(screen);
  const text = async () => (await shown.getAttribute('aria-label')) ?? (await shown.textContent());
  await vi.waitFor(async () => expect(await text()).toContain(before), PATIENCE);
  phone.host.adLength = 60_000;
  await phone.tap(video[0], video[1]);
  await vi.waitFor(() => expect(phone.host.ad).toBeDefined(), PATIENCE);
  await phone.page.waitForTimeout(300); // the page hears that the video plays
  expect(await text()).toContain(before);
  phone.host.skipAd();
  await vi.waitFor(async () => expect(await text()).toContain(after), PATIENCE);
  phone.host.adLength = 100;
  expect(phone.errors).toEqual([]);
});

test.each([
  ['before the page’s script', "document.dispatchEvent(new Event('deviceready'))"],
  [
    'after the page has loaded',
    "onload = () => setTimeout(() => document.dispatchEvent(new Event('deviceready')), 100)",
  ],
])('the start page asks for the game when the runtime is ready %s', async (_, report) => {
  const runtime = `hostRuntime = { exec: (answer) => answer({ bundle: 'liquid', url: '' }) }; ${report}`;
  await phone.page.route('**/app/hostRuntime.js', (route) =>
    route.fulfill({ body: runtime, contentType: 'text/javascript' }),
  );
  await phone.open();
  await phone.page.waitForURL('**/app/liquid/index.html', PATIENCE);
});

test.each([
  ['no answer', null, 'the host named no game to open'],
  ['an answer as text', '{"bundle":"keltra","url":""}', 'the host named no game to open'],
  [
    'script in place of an address',
    { bundle: '', url: 'javascript:alert(1)//http://' },
    'is not the address of a page',
  ],
])('%s leaves the start page blank, with one line in the log', async (_, answer, line) => {
  phone.host.launch = answer;
  await phone.open();
  await vi.waitFor(() => expect(phone.errors).toEqual([expect.stringContaining(line)]), PATIENCE);
  expect(phone.page.url()).toBe(`${phone.address}app/`);
});

test('an error of the host is logged, and the host is asked only once', async () => {
  const act = vi.spyOn(phone.host, 'act').mockRejectedValue(new Error('no games today'));
  await phone.open();
  await vi.waitFor(() => expect(phone.errors).toEqual(['Error: no games today']), PATIENCE);
  expect(act).toHaveBeenCalledOnce();
  act.mockRestore();
});

test('a bridge script that is not the expected one does not run; the game starts without it', async () => {
  await phone.page.route(/hostBridge\.js/, (route) => route.fulfill({ body: 'window.showReward = () => {}' }));
  await phone.open('keltra/');
  await phone.page.waitForFunction('window.gameInstance', null, PATIENCE);
  expect(await phone.page.evaluate('[typeof showReward, typeof hostRuntime]')).toEqual(['undefined', 'object']);
  expect(phone.errors).toContainEqual(expect.stringMatching(/hostBridge\.js\S* did not run/));
});

test("a server that never answers doesn't hold up the liquid game", async () => {
  await phone.page.route(/commJs.hostRuntime\.js/, () => {});
  await phone.page.goto(`${phone.address}app/liquid/`, { waitUntil: 'commit' });
  expect(await phone.page.locator('#player p').textContent({ timeout: 15_000 })).toContain('按住屏幕倒水');
});

test('a game that fails to start says so, and its messages stay text', async () => {
  const loader = `createGameInstance = async (canvas, { showMessage }) => {
    showMessage('slow phone', 'warning');
    showMessage('<b>no picture</b>', 'error');
    throw new Error('the game broke');
  }`;
  await phone.page.route('**/web.loader.js', (route) =>
    route.fulfill({ body: loader, contentType: 'text/javascript' }),
  );
  const alert = phone.page.waitForEvent('dialog').then((dialog) => dialog.message());
  await phone.open('keltra/');
  expect(await alert).toBe('the game broke');
  const messages = phone.page.locator('#warnings');
  expect(await messages.innerText()).toBe('slow phone\n<b>no picture</b>');
  await vi.waitFor(async () => expect(await messages.innerText()).toBe('<b>no picture</b>'), PATIENCE);
  expect(await phone.page.locator('#loading').isVisible()).toBe(true);
});

test('a frame inside the liquid page cannot claim its reward', async () => {
  await phone.open('liquid/');
  const rewards = await phone.page.evaluate(async () => {
    const page = window as unknown as { Quzo_showRewardedVideoAd(success: () => void): void; rewards: number };
    page.rewards = 0;
    page.Quzo_showRewardedVideoAd(() => {
      page.rewards += 1;
    });
    const stranger = document.createElement('iframe');
    stranger.srcdoc = '<script>parent.postMessage("close", "*")</script>';
    const heard = new Promise((resolve) => window.addEventListener('message', resolve, { once: true }));
    document.body.append(stranger);
    await heard;
    return page.rewards;
  });
  expect(rewards).toBe(0);
  await phone.page.waitForFunction('rewards === 1', null, PATIENCE);
});

const PATIENCE = { timeout: 30_000 };
