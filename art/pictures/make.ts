/*
 * Takes the pictures of the games' main moments: `npm run art pictures [games]`, all five or those named. They
 * are the measure for the games: composition, light, colour and interface.
 */
import { writeFile } from 'node:fs/promises';
import { path } from '../../tools/project';
import { withPicturePage } from '../kit/picturePage';

const named = process.argv.slice(2);
const games = named.length ? named : ['runner', 'race', 'dressup', 'zombie', 'scope'];

await withPicturePage(async (screenshot) => {
  for (const game of games) await writeFile(path(`art/pictures/${game}.jpg`), await screenshot(`show=${game}`));
});
