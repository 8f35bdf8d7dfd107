import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type {} from '../engine/debug/debug';
import { openPhone, type Phone } from '../hall/phone';

const PATIENCE = { timeout: 30_000 };

let phone: Phone;

beforeAll(async () => {
  phone = await openPhone();
  phone.host.adLength = 100;
});
afterAll(() => phone.close());

beforeEach(() => {
  phone.host.launch = { bundle: '', url: `${phone.address}app/testgame/index.html?debug=true` };
});

const textOf = (name: string) => phone.page.evaluate((node) => window.probe?.find(node)?.text ?? '', name);

function sees(name: string, text: string | RegExp): Promise<void> {
  return vi.waitFor(async () => expect(await textOf(name)).toMatch(text), PATIENCE);
}

async function tap(name: string): Promise<void> {
  const button = await phone.page.evaluate((node) => window.probe?.find(node), name);
  if (button) await phone.tap(button.x, button.y);
}

/** What the page has asked the host for since the last question. */
function asked(): string[] {
  return phone.host.calls.splice(0).flatMap(({ from, name }) => (from === 'page' ? name : []));
}

async function received(): Promise<[string, Record<string, unknown>][]> {
  const list: { path: string; body: string }[] = await (await fetch(`${phone.address}received`)).json();
  return list.map(({ path, body }) => [path, JSON.parse(body)]);
}

test('a game finds its host: parameters, ads, reports, settings, and the way back', async () => {
  await phone.open();
  await sees('diary', '启动完成');
  await sees('state', /宿主 websub.*\n在线参数 已应用/);
  asked();

  for (const ad of ['横幅', '插屏', '暂停插屏', '结算插屏']) await tap(ad);
  await vi.waitFor(() => expect(asked()).toEqual(['showBanner', 'showPauseSpot', 'showPauseSpot', 'showResultSpot']));
  await vi.waitFor(() => expect(phone.host.ad).toBeUndefined());

  for (const [ending, message, coins] of [
    ['unrewarded', '---未完成激励视频---', 0],
    ['rewarded', '---成功获取奖励---', 100],
  ] as const) {
    phone.host.adEnding = ending;
    await tap('激励视频');
    await sees('toast', message);
    await sees('state', `金币 ${coins}`);
  }

  await tap('开始');
  await tap('胜利');
  await vi.waitFor(async () => {
    const levels = (await received()).filter(([address]) => address.endsWith('/levelRecordPro'));
    expect(levels.map(([, { level, model, type }]) => [level, model, type])).toEqual([
      [1, '模式level', 0],
      [1, '模式level', 1],
    ]);
  }, PATIENCE);

  await tap('音乐');
  await phone.page.reload();
  await sees('state', '音乐 关');
  await tap('返回大厅');
  await phone.page.waitForURL('about:blank');
});

test('without its host, the game still runs and starts to the end', async () => {
  await phone.page.route('**/commJs/**', (route) => route.abort());
  await phone.open();
  await sees('state', '插件 关');
  await tap('激励视频');
  await tap('开始');
  await sees('state', '关卡 1');
  await sees('diary', '启动完成');
});
