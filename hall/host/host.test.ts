/*
 * Checks what the page hears from Host as ads play, end, queue up or are dropped when the page is
 * left. Each test gets a fresh host and fake timers, so seconds of waiting pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type AdEnding, Host } from './host';

let host: Host;
let heard: string[];

beforeEach(() => {
  vi.useFakeTimers();
  heard = [];
  host = new Host({
    // Keeps only what follows the last underscore: cpp_Calljs with 2300 and 1 becomes
    // Calljs(2300,1).
    call: (name, ...args) => heard.push(`${name.replace(/.*_/, '')}(${args})`),
    leave: () => heard.push('left'),
    vibrate: () => {},
  });
});

afterEach(() => vi.useRealTimers());

const PLAYED = ['setMusic(0)', 'Calljs(2300,1)', 'setMusic(1)'];

// A late video waits 10 s and then plays for 3 s: nothing is heard after 9 s, everything after 13.
test.each<[AdEnding, number, string[]]>([
  ['rewarded', 3, [...PLAYED, 'Calljs(2200,1)']],
  ['unrewarded', 3, [...PLAYED, 'Calljs(2200,0)']],
  ['late', 9, []],
  ['late', 13, [...PLAYED, 'Calljs(2200,1)']],
  ['never', 60, []],
])('a video that ends "%s" has told the page after %s s: %s', async (ending, seconds, told) => {
  host.adEnding = ending;
  await host.act('showReward');
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  expect(heard).toEqual(told);
});

test('each video that was asked for gets its own ending, in order', async () => {
  await host.act('showReward');
  // Set after the first request, which keeps the ending it was queued with.
  host.adEnding = 'unrewarded';
  await host.act('showReward');
  await vi.runAllTimersAsync();
  expect(heard).toEqual([...PLAYED, 'Calljs(2200,1)', ...PLAYED, 'Calljs(2200,0)']);
});

test('a page that was left hears nothing more of its ads', async () => {
  await host.act('showReward');
  await host.act('showReward');
  await vi.advanceTimersByTimeAsync(1000);
  await host.act('goBack');
  heard = [];
  await vi.runAllTimersAsync();
  expect(heard).toEqual([]);
  expect(host.ad).toBeUndefined();
});

// Plain objects inherit toString, so only a check of the host's own keys refuses it.
test('an action that the host does not have fails and stands in the list of calls', async () => {
  await expect(host.act('toString')).rejects.toThrow('no action "toString"');
  expect(host.calls[0]).toMatchObject({ name: 'toString', error: 'the host has no action "toString"' });
});
