/*
 * Plays a visitor of the hall in a real browser and checks what the hall shows and which host
 * calls it lists. One hall and one browser serve both tests, while `openPage` gives each test a
 * page of its own. Games run in the hall's frame, so the tests reach them through `frameLocator`.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser } from '../phone';
import { startHall } from '../server';

let hall: Awaited<ReturnType<typeof startHall>>;
let browser: Awaited<ReturnType<typeof openBrowser>>;

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so the tests go by `hall.address`.
  hall = await startHall({ port: 0, pages: 'built' });
  browser = await openBrowser();
});
afterAll(async () => {
  await browser.close();
  await hall.close();
});

test('a person opens a game, watches a video to its end and goes back to the hall', async () => {
  const page = await openPage();
  await page.goto(hall.address);
  await page.getByText('倒水乐园').click();
  const phone = page.frameLocator('iframe');
  await phone.getByText('彩虹水').click({ force: true }); // the game never stands still
  await phone.getByText('获得彩虹水').waitFor();

  await phone.getByText('大厅').click({ force: true });
  await page.getByText('goBack()').waitFor();
  expect(await page.locator('iframe').isVisible()).toBe(false);
  const calls = await page.locator('#calls b').allTextContents();
  // The hall lists the newest call first; reversed, the calls read in the order in which they were
  // made.
  expect(calls.reverse()).toEqual([
    'getWebUrl()',
    'showReward()',
    'Tamber_cpp_Calljs_setMusic(0)',
    'cpp_Calljs(2300, 1)',
    'Tamber_cpp_Calljs_setMusic(1)',
    'cpp_Calljs(2200, 1)',
    'goBack()',
  ]);
});

test('a person chooses another host and a launch query, and sees its ad and its calls', async () => {
  const page = await openPage();
  await page.goto(hall.address);
  await page.getByLabel('Host', { exact: true }).selectOption('kuaishou');
  await page.getByLabel('Launch query').fill('from=dsp&launchVideo=1');
  await page.getByLabel('Launch query').press('Enter');
  // Opens the game by setting the frame's address directly, without a click on a tile.
  await page.evaluate("Object.assign(document.querySelector('iframe'), { hidden: false, src: '/app/testgame/' })");
  await page.frameLocator('iframe').locator('[data-stand-in=video]').waitFor({ state: 'attached' });
  // Matches part of a text, so the arguments of the call are left open.
  await page.getByText('ks.login(').waitFor();
});

async function openPage(): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 1100, height: 600 } });
  page.setDefaultTimeout(100_000); // games start and draw in real time here
  return page;
}
