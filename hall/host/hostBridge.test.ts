/*
 * Runs the bridge and the plugin runtime in a bare `vm` context and checks what a game gets back
 * from them. In the first three tests `pageWith` builds the page and gives it the `hallAct` of a
 * fresh `Host`, so a call goes through the bridge and, if it is loaded, the runtime to that host.
 * The last test takes its scripts from the shipping document instead, and a recording app stands
 * where the host was.
 */
import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';
import { expect, test, vi } from 'vitest';
import { Host } from './host';

interface Bridge {
  getValue2(key: string): string;
  getHeader(): Promise<string>;
  getLoginData(callback: (text: string) => void): Promise<unknown>;
  getStatusInfo(callback: (text: string) => void): void;
  updateStatusInfo(text: string): void;
}

/** A page on which the given scripts have run. */
function pageWith(...scripts: string[]): Bridge {
  const host = new Host();
  // With `complete`, the runtime reports `deviceready` by a timer instead of waiting for
  // `DOMContentLoaded`. The scripts run in one task, so a bridge loaded first is listening by
  // then.
  const document = Object.assign(new EventTarget(), { readyState: 'complete' });
  const quiet = { error: () => {} };
  const page = { document, setTimeout, Event, console: quiet, hallAct: host.act.bind(host), cpp_Calljs: 'the page’s' };
  // The page is its own `window`: what one script assigns to `window` is a global for the next and
  // a property of the returned object.
  const window = createContext(Object.assign(page, { window: page }));
  for (const script of scripts) runInContext(readFileSync(new URL(script, import.meta.url), 'utf8'), window);
  expect(page).toMatchObject({ cpp_Calljs: 'the page’s' });
  expect(page).not.toHaveProperty('Tamber_cpp_Calljs_setMusic');
  return page as unknown as Bridge;
}

test.each([
  ['runtime first', ['./hostRuntime.js', './hostBridge.js']],
  ['bridge first', ['./hostBridge.js', './hostRuntime.js']],
])(
  'login data reaches the callback before the promise settles, and switches are there at once (%s)',
  async (_, order) => {
    const page = pageWith(...order);
    const seen: string[] = [];
    await page.getLoginData((text) => seen.push(...Object.keys(JSON.parse(text)))).then(() => seen.push('settled'));
    expect(seen).toEqual(['data', 'settled']);
    // The bridge fetches the switches in the background, one after the other, so they may come
    // later than the login data.
    await vi.waitFor(() => expect([page.getValue2('isOpenVideo'), page.getValue2('isAudit')]).toEqual(['1', '0']));
  },
);

test('a game that changes the hall settings finds them changed', async () => {
  const page = pageWith('./hostRuntime.js', './hostBridge.js');
  const changed = '{"music":false,"sound":true,"vibrate":true}';
  page.updateStatusInfo(changed);
  // The promise's `resolve` serves as the callback, so the awaited value is the text the game
  // would hear.
  expect(await new Promise(page.getStatusInfo)).toBe(changed);
});

test('without the runtime every question is answered with the empty text', async () => {
  const page = pageWith('./hostBridge.js');
  const texts = [await page.getHeader(), page.getValue2('isAudit'), await new Promise(page.getStatusInfo)];
  await page.getLoginData((text) => texts.push(text));
  expect(texts).toEqual(['', '', '', '']);
});

test('the scripts of docs/shipping.md connect a page to an app, and leave the callbacks of games alone', async () => {
  const text = readFileSync(new URL('../../docs/shipping.md', import.meta.url), 'utf8');
  // The `s` flag lets the dot cross line ends, and the lazy `.*?` stops each script at its own
  // closing fence.
  const scripts = [...text.matchAll(/```js\n(.*?)```/gs)].map(([, script]) => script);
  const answers: Record<string, unknown> = { getHeader: { uuid: 'u1' }, getLoginData: { data: {} }, getStatusInfo: {} };
  const calls: string[] = [];
  const call = (number: number, action: string, args: string) => {
    calls.push(action + args);
    // Answers in a later task, under the number of the call. An action without an entry, such as
    // `showReward`, is answered with `undefined`.
    setTimeout(() => runInContext(`hostRuntime.answer(${number}, ${JSON.stringify(answers[action])})`, page));
  };
  const window = { document: new EventTarget(), Event, hallApp: { call }, Tamber_cpp_Calljs_setMusic: 'the game’s' };
  const page = createContext(Object.assign(window, { window })) as typeof window & Bridge & { showReward(): void };
  for (const script of scripts) runInContext(script, page);

  const heard = [await page.getHeader(), await new Promise(page.getStatusInfo)];
  await page.getLoginData((login) => heard.push(login));
  page.showReward();
  page.updateStatusInfo('{"music":false}');
  expect(heard).toEqual(['{"uuid":"u1"}', '{}', '{"data":{}}']);
  // Skips the three questions asked above. The settings text has to arrive as an object within the
  // argument list, not as an escaped string.
  expect(calls.slice(3)).toEqual(['showReward[]', 'updateStatusInfo[{"music":false}]']);
  expect(page).toMatchObject({ Tamber_cpp_Calljs_setMusic: 'the game’s' });
  expect(page).not.toHaveProperty('cpp_Calljs');
});
