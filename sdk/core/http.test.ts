/*
 * Checks which addresses count as fit for secrets, with the page's own address stubbed because
 * relative ones depend on it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { isSecure } from './http';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  ['https://api.example/mini', 'http://games.example/', true],
  ['http://api.example/mini', 'https://games.example/', false],
  ['http://127.0.0.1:8080/mini', 'https://games.example/', true],
  ['http://localhost', 'https://games.example/', true],
  ['http://localhost.example/', 'https://games.example/', false],
  ['http://localhost@api.example/', 'https://games.example/', false],
  ['/server/api', 'https://games.example/', true],
  ['/server/api', 'http://games.example/', false],
  ['/server/api', 'http://localhost:4000/', true],
  ['//api.example/mini', 'https://games.example/', true],
  ['//api.example/mini', 'http://localhost:4000/', false],
  ['nowhere:/mini', 'https://games.example/', false],
])('secrets may go to %s from a page at %s: %s', (address, href, expected) => {
  vi.stubGlobal('location', { href });
  vi.stubGlobal('URL', undefined); // as in chat apps on phones
  expect(isSecure(address)).toBe(expected);
});
