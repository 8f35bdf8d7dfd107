/*
 * Starts the built game in a page whose storage answers with rubbish, and checks that the home
 * screen shows level 1 and the balances of a new player, 0 and 50, without any error.
 */
import { expect, onTestFinished, test } from 'vitest';
import type {} from '../../engine/debug/debug';
import { openPhone } from '../../hall/phone';

test.each([
  ['texts that break off', '"[{'],
  ['lists of other things', '"[null,\\"x\\",{}]"'],
])('the game starts like a new one when all that it has saved are %s', async (_, rubbish) => {
  const phone = await openPhone();
  onTestFinished(() => phone.close());
  // Has to be in place before the page's own scripts read the storage. A value that was really
  // saved still wins; only missing keys like "Game/level" get the rubbish, and other missing keys
  // stay null.
  await phone.page.addInitScript(`
    const { getItem } = Storage.prototype;
    Storage.prototype.getItem = function (key) {
      return getItem.call(this, key) ?? (/^[A-Z]\\w+\\/\\w+$/.test(key) ? ${JSON.stringify(rubbish)} : null);
    };`);
  await phone.open('runner/?debug=true');
  await phone.page.waitForFunction(
    () => {
      window.probe?.step(30);
      return window.probe?.find('startPic')?.visible && window.probe.find('num');
    },
    null,
    { timeout: 0 },
  );
  const shown = await phone.page.evaluate(() =>
    ['Start', 'baseViewObjParent'].map((name) => window.probe?.find(name)?.text),
  );
  expect(shown[0]?.match(/等级\S+/g)).toEqual(['等级1', '等级1', '等级1']);
  expect(shown[1]?.split(' ').sort()).toEqual(['0', '50']);
  expect(phone.errors).toEqual([]);
});
