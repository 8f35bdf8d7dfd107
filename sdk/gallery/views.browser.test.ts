/*
 * Plays through consent, the wheel and the testers' menu on a page opened by one shared phone. The
 * tests steer the host through `phone.host`, touch nodes by their place on the screen and read
 * texts through the page's `probe`. What is set on the host stays for later tests: the last one
 * sets no parameters and runs with those of the wheel.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { openPhone, type Phone } from '../../hall/phone';

const PATIENCE = { timeout: 30_000 };

let phone: Phone;

beforeAll(async () => {
  phone = await openPhone();
  phone.host.adLength = 100;
});
afterAll(() => phone.close());

/**
 * Gives null both when the page has no probe yet and when the node isn't found, so callers can
 * keep asking while a page loads.
 */
const look = (name: string) => phone.page.evaluate((node) => window.probe?.find(node) ?? null, name);

function sees(name: string, text: string | RegExp): Promise<void> {
  return vi.waitFor(async () => expect((await look(name))?.text).toMatch(text), PATIENCE);
}

/** Waits until the node stands still where a finger would reach it, and taps it. */
function tap(name: string): Promise<void> {
  // The empty start makes the first look fail on purpose: a tap needs the same place in two looks
  // running, so a node still sliding in isn't missed.
  let before = '';
  return vi.waitFor(async () => {
    const node = await look(name);
    const place = `${node?.x} ${node?.y}`;
    const isStill = place === before;
    before = place;
    if (!node?.visible || !isStill) throw new Error(`${name} can't be tapped.`);
    await phone.tap(node.x, node.y);
  }, PATIENCE);
}

test('the game waits for consent: refusing starts it anew, agreeing is asked for once', async () => {
  phone.host.parameters = 'consent';
  await phone.open('testgame/?debug=true');
  await sees('privacyPanel', '我们保护您的隐私');
  expect(await look('开始')).toMatchObject({ visible: false });
  await tap('privacyPanel/privacy');
  await sees('xieyiView', '本隐私政策由');
  await tap('xieyiView/closeBtn');

  // The wait begins before the tap that leads to the restart; begun later, it could miss the
  // navigation.
  const restarted = phone.page.waitForEvent('framenavigated', PATIENCE);
  await tap('privacyPanel/ret');
  await sees('privacyPanel/time', /（\d）/);
  await restarted;
  await tap('privacyPanel/ok');
  await sees('diary', '启动完成');

  await phone.page.reload();
  await sees('diary', '启动完成');
  expect(await look('privacyPanel')).toBe(null);
});

test('the wheel pays what its needle shows, for a video', async () => {
  phone.host.parameters = 'everything';
  await phone.open('views/?show=wheel&stage=576&debug=true');
  phone.host.adEnding = 'unrewarded';
  await tap('endWheel/btn_duobeilingqu');
  await sees('toast', '未完成');
  phone.host.adEnding = 'rewarded';
  await tap('endWheel/btn_duobeilingqu');
  await sees('toast', /^x\d$/);
  // Drops the `x`: a toast of `x3` gives 3, and the wheel must then show +360.
  const rate = Number((await look('toast'))?.text.slice(1));
  expect((await look('endWheel/itemNum'))?.text).toBe(`+${120 * rate}`);
});

test('testers find every kind of ad behind the corner, and read what happens', async () => {
  await phone.open('testgame/?debug=true');
  await sees('diary', '启动完成');
  for (let i = 0; i < 6; i += 1) await phone.tap(20, 20);
  await tap('menu/consoleInfo');
  await sees('SdkDebug/content', 'sdkDebug2'); // it lists only what happens from here on
  await tap('menu/btn_next');
  await vi.waitFor(async () => {
    await tap('menu/showSpot2');
    expect((await look('SdkDebug/content'))?.text).toMatch('h5-结束插屏');
  }, PATIENCE);
  expect(phone.host.calls.map(({ name }) => name)).toContain('showResultSpot');
});
