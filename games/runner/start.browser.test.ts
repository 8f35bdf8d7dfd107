import { expect, onTestFinished, test } from 'vitest';
import { openPhone, type Phone } from '#testing/browser';

test.each([
  ['texts that break off', '"[{'],
  ['lists of other things', '"[null,\\"x\\",{}]"'],
])('the game starts like a new one when all that it has saved are %s', async (_, rubbish) => {
  const phone = await openPhone();
  onTestFinished(() => phone.close());
  await phone.page.addInitScript(`
    const { getItem } = Storage.prototype;
    Storage.prototype.getItem = function (key) {
      return getItem.call(this, key) ?? (/^[A-Z]\\w+\\/\\w+$/.test(key) ? ${JSON.stringify(rubbish)} : null);
    };`);
  await goHome(phone);
  const shown = await phone.page.evaluate(() =>
    ['Start', 'baseViewObjParent'].map((name) => window.probe?.find(name)?.text),
  );
  expect(shown[0]?.match(/等级\S+/g)).toEqual(['等级1', '等级1', '等级1']);
  expect(shown[1]?.split(' ').sort()).toEqual(['0', '50']);
  expect(phone.errors).toEqual([]);
});

test.each([
  ['in the pack', true],
  ['singly when the worker is missing', false],
])('the first files come %s', async (_, hasWorker) => {
  const sent: string[] = [];
  const phone = await openPhone({ line: { latency: 0, sent: (url) => sent.push(url) } });
  onTestFinished(() => phone.close());
  if (!hasWorker) await phone.page.route('**/start.js', (route) => route.abort());
  await goHome(phone);
  expect(sent.includes('/app/runner/start.pack')).toBe(hasWorker);
  expect(sent.includes('/app/runner/fileconfig.json')).toBe(!hasWorker);
});

async function goHome(phone: Phone): Promise<void> {
  await phone.open('runner/?debug=true');
  await phone.page.waitForFunction(
    () => {
      window.probe?.step(30);
      return window.probe?.find('startPic')?.visible && window.probe.find('num');
    },
    null,
    { timeout: 0 },
  );
}
