/*
 * Starts one hall on a real port and checks it from outside, over HTTP. Most tests go through
 * `fetch`; those for odd addresses use a raw request instead. The hall is shared by all tests
 * here, so what one test posts can still be there for the next.
 */
import { readFileSync } from 'node:fs';
import { request } from 'node:http';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { path } from '../tools/project';
import { type Hall, startHall } from './server';

let hall: Hall;

beforeAll(async () => {
  // Port 0 lets the system pick a free one, so addresses must be built from `hall.address`.
  hall = await startHall({ port: 0, pages: 'built' });
});
afterAll(() => hall.close());

test.each([
  ['commJs/hostBridge.js', 'hall/host/hostBridge.js', 'text/javascript; charset=utf-8'],
  ['app/hostRuntime.js', 'hall/host/hostRuntime.js', 'text/javascript; charset=utf-8'],
  ['app/keltra/Build/web.data', 'hall/outside/keltra/Build/web.data', 'application/octet-stream'],
])('%s is %s, byte for byte, and is sent once as long as it stays the same', async (address, file, type) => {
  const reply = await fetch(hall.address + address);
  expect(reply.headers.get('Content-Type')).toBe(type);
  expect(Buffer.from(await reply.arrayBuffer())).toEqual(readFileSync(path(file)));
  // Sending the ETag back asks for the file only if it has changed; 304 means that no body is sent
  // again.
  const again = await fetch(hall.address + address, { headers: { 'If-None-Match': `${reply.headers.get('ETag')}` } });
  expect(again.status).toBe(304);
});

// The last address has no trick in it: `hostScript` knows two names, and any other must end as an
// error too.
test.each([
  '/app/..%2fpackage.json',
  '/app/keltra/%2e%2e%2f%2e%2e%2fserver.ts',
  '/app/%2fetc/passwd',
  '/app/index.html%00',
  '/app/%ff',
  '/commJs/host.ts',
])('%s leads nowhere', async (address) => {
  expect(await statusOf(address)).toBeGreaterThanOrEqual(400);
});

test('what games report is answered and kept', async () => {
  // The characters beyond ASCII show that the body survives as UTF-8.
  const body = JSON.stringify({ level: 7, model: '模式level' });
  const reply = await fetch(`${hall.address}server/events/app/x`, { method: 'POST', headers: { uuid: 'u1' }, body });
  expect(await reply.json()).toMatchObject({ code: 200 });
  const received = await (await fetch(`${hall.address}received`)).json();
  // An array must match in length too, so a second listed report would fail this.
  expect(received).toMatchObject([{ method: 'POST', path: '/server/events/app/x', headers: { uuid: 'u1' }, body }]);
});

test.each([
  ['export/list', { appid: 'hall-oppo', timestamp: 1, sign: '' }, 200],
  ['export/list', { appid: 'hall-oppo', timestamp: 1 }, 400],
  ['cfg/getcfg', { appid: 'hall-wx', timestamp: 1, sign: '' }, 200],
  ['cfg/getcfg', { appid: 'other', timestamp: 1, sign: '' }, 404],
])("the publisher's export server answers %s with %j by %i", async (name, fields, code) => {
  const address = `${hall.address}server/publisher/export/api/${name}`;
  const reply = await fetch(address, { method: 'POST', body: JSON.stringify(fields) });
  // The code is read from the JSON body; the HTTP status is not checked.
  expect(await reply.json()).toMatchObject({ code });
});

/** Unlike `fetch`, sends the address as it is. */
function statusOf(address: string): Promise<number | undefined> {
  return new Promise((resolve, reject) => {
    // `path` overrides the URL's own path, and `resume` discards the unread body so that the
    // connection is freed.
    request(new URL(hall.address), { path: address }, (reply) => resolve(reply.resume().statusCode))
      .on('error', reject)
      .end();
  });
}
