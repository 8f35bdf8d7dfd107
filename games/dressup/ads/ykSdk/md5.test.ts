/*
 * Compares `md5` with Node's digest for texts of 0 to 199 characters, each also with a suffix that
 * ends in half an emoji.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { md5 } from './md5';

test("agrees with Node's at every length across three blocks, also beyond ASCII", () => {
  const texts = Array.from({ length: 200 }, (_, length) => 'appid:game7'.repeat(20).slice(0, length));
  for (const text of [...texts, ...texts.map((text) => `${text}密钥🔑${'🔑'[0]}`)]) {
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'));
  }
});
