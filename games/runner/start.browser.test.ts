/*
 * Checks that the home screen is reached in spite of ruined saved values, a missing worker or a
 * main script that doesn't arrive. Each test passes `open` a script or network faults that are in
 * place before the game loads, then waits with `atHome`. What the page shows or has requested
 * tells which way it took.
 */
import { expect, onTestFinished, test } from 'vitest';
import { Tester, type TesterOptions } from '#testing/browser';
import { atHome } from './tester/moves';

async function open(options: TesterOptions): Promise<Tester> {
  const tester = await Tester.open('runner', { skipsDrawCalls: true, ...options });
  onTestFinished(() => tester.close());
  return tester;
}

test.each([
  ['texts that break off', '"[{'],
  ['lists of other things', '"[null,\\"x\\",{}]"'],
])('the game starts like a new one when all that it has saved are %s', async (_, rubbish) => {
  // Only keys such as `CheckInData/lastDate` that hold nothing yet yield rubbish; whatever the
  // game has stored itself is read back unchanged.
  const script = `
    const { getItem } = Storage.prototype;
    Storage.prototype.getItem = function (key) {
      return getItem.call(this, key) ?? (/^[A-Z]\\w+\\/\\w+$/.test(key) ? ${JSON.stringify(rubbish)} : null);
    };`;
  const tester = await open({ prepare: ({ page }) => page.addInitScript(script) });
  await atHome(tester);
  expect((await tester.text('Start')).match(/等级\S+/g)).toEqual(['等级1', '等级1', '等级1']);
  expect((await tester.text('baseViewObjParent')).split(' ').sort()).toEqual(['0', '50']);
  expect(tester.errors).toEqual([]);
});

test.each([
  ['in the pack', true],
  ['singly when the worker is missing', false],
])('the first files come %s', async (_, hasWorker) => {
  const sent: string[] = [];
  // Failing `start.js` alone stands for the missing worker; the files themselves can still be
  // fetched.
  const fault = (url: string) => (url.endsWith('/start.js') && !hasWorker ? 'fails' : undefined);
  await atHome(await open({ line: { sent: (url) => sent.push(url), fault } }));
  expect(sent.includes('/app/runner/start.pack')).toBe(hasWorker);
  expect(sent.includes('/app/runner/fileconfig.json')).toBe(!hasWorker);
});

test.each(['fails', 'silent'] as const)(
  'without its script (%s), the page itself offers to try again',
  async (fault) => {
    // Read anew at each request, so clearing it later lets the reloaded page get its script.
    let isDown = true;
    const tester = await open({
      line: { fault: (url) => (isDown && url.includes('/code/index') ? fault : undefined) },
    });
    const offer = tester.page.locator('#reload');
    await offer.waitFor({ state: 'attached' });
    // A silent request raises no error, so the page's clock has to run on before the offer shows.
    if (fault === 'silent') await tester.page.evaluate(() => window.agent.time.skip(20_000));
    await offer.waitFor({ timeout: 15_000 });
    isDown = false;
    // The wait for `load` begins before the tap, or a quick reload could be missed.
    await Promise.all([tester.page.waitForEvent('load'), tester.tap({ x: 180, y: 400 })]);
    await atHome(tester);
    expect(await offer.count()).toBe(0);
  },
);
