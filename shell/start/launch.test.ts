import { expect, test } from 'vitest';
import { launchAddress } from './launch';

const PAGE = 'https://hall.example/app/index.html';

test.each([
  [{ bundle: 'runner', url: 'https://elsewhere.example/' }, 'runner/index.html'],
  [{ bundle: '', url: 'https://elsewhere.example/?a=1' }, 'https://elsewhere.example/?a=1'],
  [{ bundle: '', url: 'more/games' }, 'more/games/index.html'],
  [{ bundle: '', url: 'HTTPS:games' }, 'HTTPS:games/index.html'],
  [{ bundle: '', url: 'go?to=http://elsewhere.example/' }, 'go?to=http://elsewhere.example/'],
])('%j opens %s', (answer, address) => {
  expect(launchAddress(answer, PAGE)).toBe(address);
});

test.each([
  undefined,
  null,
  'runner',
  '{"bundle":"runner","url":""}',
  { url: 'runner' },
  { bundle: 7, url: '' },
  { bundle: '' },
  { bundle: '', url: 'javascript:alert(1)//http://' },
  { bundle: '', url: ' java\nscript:alert(1)//http://' },
  { bundle: '', url: 'data:text/html,<script>alert(1)</script>http://' },
  { bundle: 'javascript:alert(1)//', url: '' },
])('%j opens nothing', (answer) => {
  expect(() => launchAddress(answer, PAGE)).toThrow(/^(the host named no game|.* is not the address of a page)/s);
});
