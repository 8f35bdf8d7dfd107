/**
 * Draws the interface pictures of the SDK and the games: `npx tsx art/interface/make.ts [words]`, all of them or those
 * with one of the words in their paths.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { paint } from '../kit/paint';
import type { Pictures } from './draw';
import { dressup } from './dressup';
import { kit } from './kit';
import { race } from './race';
import { runner } from './runner';
import { scope } from './scope';
import { sdk } from './sdk';
import { zombie } from './zombie';

const MADE = fileURLToPath(new URL('../made/interface/', import.meta.url));

const families: Record<string, Pictures> = { kit, sdk, runner, race, dressup, zombie, scope };

const all = Object.entries(families).flatMap(([family, pictures]) =>
  Object.entries(pictures).map(([path, sketch]) => ({ file: `${family}/${path}`, ...sketch })),
);
const wanted = process.argv.slice(2);
const chosen = wanted.length ? all.filter(({ file }) => wanted.some((word) => file.includes(word))) : all;

await paint(chosen, async (file, data) => {
  await mkdir(dirname(MADE + file), { recursive: true });
  await writeFile(MADE + file, data);
});

const grids = all.flatMap(({ file, grid }) => (grid ? [`  "${file}": [${grid.join(', ')}]`] : []));
await writeFile(`${MADE}grids.json`, `{\n${grids.join(',\n')}\n}\n`);
console.log(`${chosen.length} pictures`);
