/*
 * Draws the interface pictures of the SDK and the games: `npm run art interface [words]`, all of them or those
 * with one of the words in their paths.
 */
import { path, writeInOneGo } from '../../tools/project';
import { paint } from '../kit/paint';
import type { Pictures } from './draw';
import { dressup } from './dressup';
import { kit } from './kit';
import { race } from './race';
import { runner } from './runner';
import { scope } from './scope';
import { sdk } from './sdk';
import { zombie } from './zombie';

const MADE = path('art/made/interface/');

const families: Record<string, Pictures> = { kit, sdk, runner, race, dressup, zombie, scope };

const all = Object.entries(families).flatMap(([family, pictures]) =>
  Object.entries(pictures).map(([name, sketch]) => ({ file: `${family}/${name}`, ...sketch })),
);
const wanted = process.argv.slice(2);
const chosen = wanted.length ? all.filter(({ file }) => wanted.some((word) => file.includes(word))) : all;

await paint(chosen, async (file, data) => writeInOneGo(MADE + file, data));

const grids = all.flatMap(({ file, grid }) => (grid ? [`  "${file}": [${grid.join(', ')}]`] : []));
writeInOneGo(`${MADE}grids.json`, `{\n${grids.join(',\n')}\n}\n`);
console.log(`${chosen.length} pictures`);
