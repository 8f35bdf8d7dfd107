/*
 * `npm run screenshots -- <game>`: plays the game's tour on three phones, and writes a picture of each stop, with the
 * host's banner up, to `.cache/screenshots/<game>/`. "all.jpg" there shows them side by side.
 */
import sharp from 'sharp';
import { type Size, Tester } from '../hall/tester/tester';
import { findGame } from './pages';
import { path } from './project';

const SIZES: Size[] = [
  [360, 640],
  [360, 780],
  [412, 915],
];
const GAP_PX = 8;

const name = process.argv[2];
const { game } = await findGame(name);
if (!game.tour) throw new Error(`${name} names no tour in its game.ts.`);
const { tour } = await game.tour();
const folder = path(`.cache/screenshots/${name}`);
const rows: Buffer[][] = [];
// One size after the other, so that the rows keep the order of `SIZES`, by which `topOf` places
// them.
for (const size of SIZES) rows.push(await photograph(size));
await writeOverview(rows);
console.log(`${folder}/all.jpg`);

async function photograph(size: Size): Promise<Buffer[]> {
  const tester = await Tester.open(name, { ...tour.options, size });
  const pictures: Buffer[] = [];
  try {
    await tour.round(tester, async (stop) => {
      tester.host.banner = true;
      const picture = await tester.screenshot(`${folder}/${stop}-${size.join('x')}.jpg`);
      // The file keeps the screenshot's own resolution. Only the copy for the overview is scaled
      // to the width in `SIZES`, the unit in which `writeOverview` reckons.
      pictures.push(await sharp(picture).resize(size[0]).toBuffer());
    });
    return pictures;
  } finally {
    // Runs even if the tour throws halfway, so no tester stays open.
    await tester.close();
  }
}

async function writeOverview(rows: Buffer[][]): Promise<void> {
  const column = Math.max(...SIZES.map(([width]) => width)) + GAP_PX;
  // Sums the heights above a row, each with its gap: row 1 starts at 648, row 2 at 648 + 788 =
  // 1436. For the number of rows it gives the height of the whole picture, 2359.
  const topOf = (row: number) => SIZES.slice(0, row).reduce((sum, [, height]) => sum + height + GAP_PX, 0);
  const placed = rows.flatMap((row, y) => row.map((input, x) => ({ input, left: x * column, top: topOf(y) })));
  // The longest row decides, in columns of 412 + 8 = 420 pixels.
  const width = Math.max(...rows.map((row) => row.length)) * column;
  await sharp({ create: { width, height: topOf(rows.length), channels: 3, background: '#222' } })
    .composite(placed)
    .toFile(`${folder}/all.jpg`);
}
