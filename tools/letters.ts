import { existsSync, readFileSync } from 'node:fs';
import { inflateSync } from 'node:zlib';
import { path, writeInOneGo } from './project';

/**
 * Adds a Chinese font to a browser's environment. Every phone has one, but not every machine that runs tests.
 */
export function withChineseLetters(env: Record<string, string>): Record<string, string> {
  const folder = path('.cache/letters');
  const list = `${folder}/fonts.conf`;
  if (!existsSync(list)) {
    for (const weight of [400, 700])
      writeInOneGo(`${folder}/${weight}.ttf`, unpackFont(readFileSync(packedFont(weight))));
    const known = `${env.FONTCONFIG_PATH ?? '/etc/fonts'}/fonts.conf`;
    writeInOneGo(list, `<fontconfig><include ignore_missing="yes">${known}</include><dir>${folder}</dir></fontconfig>`);
  }
  return { ...env, FONTCONFIG_FILE: list };
}

function packedFont(weight: number): string {
  return path(`node_modules/@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-${weight}-normal.woff`);
}

/** Turns a web font (WOFF) into one that systems can use: the same tables, unpacked, under another header. */
function unpackFont(woff: Buffer): Buffer {
  const count = woff.readUInt16BE(12);
  const head = Buffer.alloc(12 + 16 * count);
  woff.copy(head, 0, 4, 8); // flavour
  head.writeUInt16BE(count, 4);
  const parts = [head];
  let end = head.length;
  for (let i = 0; i < count; i += 1) {
    const entry = woff.subarray(44 + 20 * i);
    const [start, packed, length] = [4, 8, 12].map((at) => entry.readUInt32BE(at));
    const content = woff.subarray(start, start + packed);
    const table = Buffer.alloc(Math.ceil(length / 4) * 4);
    (packed < length ? inflateSync(content) : content).copy(table);
    entry.copy(head, 12 + 16 * i, 0, 4); // name
    entry.copy(head, 16 + 16 * i, 16, 20); // checksum
    head.writeUInt32BE(end, 20 + 16 * i);
    head.writeUInt32BE(length, 24 + 16 * i);
    parts.push(table);
    end += table.length;
  }
  return Buffer.concat(parts);
}
