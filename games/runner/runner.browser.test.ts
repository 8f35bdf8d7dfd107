import { afterAll, beforeAll, expect, test } from 'vitest';
import type {} from '../../engine/debug/debug';
import { openPhone, type Phone } from '../../hall/phone';

/** Plays with a finger on a phone in the hall, in hurried time. */

let phone: Phone;

beforeAll(async () => {
  phone = await openPhone();
  phone.host.adLength = 100;
});
afterAll(() => phone.close());

/** Lets the game run on until a finger would reach a node, and taps it. */
async function tap(node: string): Promise<void> {
  for (;;) {
    const found = await phone.page.evaluate((name) => {
      window.probe?.step(30);
      return window.probe?.find(name);
    }, node);
    if (found?.visible) return phone.tap(found.x, found.y);
  }
}

function stored(key: string): Promise<number> {
  return phone.page.evaluate((name) => Number(localStorage.getItem(name)), key);
}

test('logo, home, a level won, its diamonds, and home again', async () => {
  await phone.page.addInitScript('Math.random = () => 0.5'); // a road on which running straight on wins
  await phone.open('runner/?debug=true');
  await tap('startPic');
  await tap('Victory/btnDirect');
  await tap('startPic');
  expect([await stored('Game/level'), await stored('Stamina/num')]).toEqual([2, 45]);
  expect(await stored('Diamond/num')).toBeGreaterThan(0);
  const ads = phone.host.calls.flatMap(({ name }) => (/^show/.test(name) ? name : []));
  expect(ads.slice(0, 3)).toEqual(['showBanner', 'showResultSpot', 'showBanner']);
  expect(phone.errors).toEqual([]);
});
