/*
 * Runs the loader against a stubbed `fetch` that answers from `served`, with 404 for the rest, and
 * logs each path in `asked`, which tells what came from the pack and what came singly. The `files`
 * object and its cache outlive a test, so each test loads paths of its own. Where timeouts or
 * retries matter, fake timers are started before the request and run out before its result is
 * awaited.
 */
import { gzipSync } from 'node:zlib';
import { beforeEach, expect, test, vi } from 'vitest';
import { files } from './files';
import { Unpacker } from './unpacker';

let served: Record<string, Uint8Array | ReadableStream | string>;
let asked: string[];

beforeEach(() => {
  served = {};
  asked = [];
  vi.stubGlobal('fetch', async (path: string) => {
    asked.push(path);
    return path in served ? new Response(served[path] as BodyInit) : new Response('', { status: 404 });
  });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

function pack(contents: Record<string, string>): Buffer {
  return gzipSync(unzippedPack(contents));
}

/**
 * A pack is one line of JSON with paths and sizes, then the contents end to end: `b.json` with
 * `[2]` gives `[["b.json",3]]`, a newline and `[2]`. Sizes count bytes, so `"泡泡"` with its quotes
 * is 8, not 4.
 */
function unzippedPack(contents: Record<string, string>): string {
  const entries = Object.entries(contents);
  const list = JSON.stringify(entries.map(([path, text]) => [path, Buffer.byteLength(text)]));
  return `${list}\n${entries.map(([, text]) => text).join('')}`;
}

function fetchAhead(): void {
  const unpacker = new Unpacker('start.pack');
  files.fetchAhead(() => unpacker.deliver());
}

test('a file is fetched once, however often it is asked for', async () => {
  served['levels.json'] = '{"count": 30}';
  const [first, second] = await Promise.all([files.load('levels.json'), files.load('levels.json')]);
  expect(first).toEqual({ count: 30 });
  expect(second).toBe(first);
  expect(files.get('levels.json')).toBe(first);
  expect(asked).toEqual(['levels.json']);
});

test('what can not be had or read is null, after three tries', async () => {
  served['broken.json'] = '{"count": ';
  // The bytes arrive but can't be parsed, so there is no retry and no delay to fake.
  expect(await files.load('broken.json')).toBeNull();
  vi.useFakeTimers();
  const missing = files.loadAll(['gone.json']);
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  expect(await missing).toEqual([null]);
  expect(asked.filter((path) => path === 'gone.json').length).toBe(3);
});

test('a server that never answers holds nobody up for good', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  fetchAhead();
  const waited = files.load('silent.json');
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  expect(await waited).toBeNull();
});

test('a slow network gets everything, however long it takes', async () => {
  vi.useFakeTimers();
  vi.stubGlobal(
    'DecompressionStream',
    vi.fn(() => new TransformStream()),
  ); // unzipping would take real time
  const numbers = Array.from({ length: 50 }, (_, i) => i);
  served['start.pack'] = trickle(unzippedPack({ 'packed.json': JSON.stringify(numbers) }));
  // These 141 characters come in 4 parts, so with the close they take 50 seconds, far beyond the 8
  // allowed for a response to begin.
  served['single.json'] = trickle(JSON.stringify(numbers));
  fetchAhead();
  const loaded = files.loadAll(['packed.json', 'single.json']);
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  expect(await loaded).toEqual([numbers, numbers]);
  expect(asked).toEqual(['start.pack', 'single.json']);
});

/** A response of which some letters come every ten seconds. */
function trickle(text: string): ReadableStream {
  // `[\s\S]` also matches the newline after a pack's list, which `.` would drop.
  const parts = text.match(/[\s\S]{1,40}/g) ?? [];
  return new ReadableStream({
    async pull(stream) {
      await new Promise((done) => setTimeout(done, 10_000));
      const part = parts.shift();
      if (part) stream.enqueue(new TextEncoder().encode(part));
      else stream.close();
    },
  });
}

test('files of a pack are taken from it; the others, and those behind a break, come singly', async () => {
  served['start.pack'] = pack({ 'a.json': '"泡泡"', 'b.json': '[2]' });
  served['c.json'] = '3';
  fetchAhead();
  expect(await files.loadAll(['b.json', 'a.json', 'c.json'])).toEqual([[2], '泡泡', 3]);
  expect(asked).toEqual(['start.pack', 'c.json']);

  // Random digits compress badly, so the 3000 bytes cut off below belong to `e.json`, while
  // `d.json` lies before the break. The single copy holds 5, which shows where the value came
  // from.
  const cut = pack({ 'd.json': '4', 'e.json': JSON.stringify(Array.from({ length: 9000 }, Math.random)) });
  served['start.pack'] = cut.subarray(0, cut.length - 3000);
  served['e.json'] = '5';
  fetchAhead();
  expect(await files.loadAll(['d.json', 'e.json'])).toEqual([4, 5]);
});
