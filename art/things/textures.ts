/**
 * Draws the pictures that lie on 3D things: `npx tsx art/things/textures.ts`. They repeat without a seam.
 */
import { mkdir } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { colour } from '../kit/paint';

const MADE = fileURLToPath(new URL('../made/things/', import.meta.url));

async function save(file: string, width: number, height: number, drawing: string): Promise<void> {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`;
  const picture = sharp(Buffer.from(svg));
  await (file.endsWith('.jpg') ? picture.jpeg({ quality: 80, mozjpeg: true }) : picture.png({ palette: true })).toFile(
    MADE + file,
  );
}

// ---- slides: 512 across the channel, 1024 along it, downhill is up

const [WIDE, LONG] = [512, 1024];

/** The ground colour of a slide and what is painted on it. */
const SLIDES: [string, string][] = [
  [colour('red'), arrows('#ffffff')],
  [colour('blue'), waves('#ffffff', '#8fd8ff')],
  [colour('yellow'), lanes(['#ff9d1f', '#ffffff'], [70, 26])],
  [colour('green'), scattered(dot('#ffffff'), 0.95) + scattered(dot('#ffe66b'), 0.6, 1)],
  [colour('purple'), scattered(star('#ffe66b'), 1)],
  ['#ffffff', lanes([colour('red'), colour('red')], [74, 40])],
  [colour('purple'), rainbow()],
  [colour('race.water'), scales('#ffffff')],
  ['#ff8fc4', scattered(heart('#ffffff'), 1)],
];

function slide(ground: string, pattern: string): string {
  return `
    <defs>
      <linearGradient id="round"><stop offset="0" stop-color="#27104d" stop-opacity=".42"/><stop offset=".3" stop-color="#27104d" stop-opacity="0"/>
        <stop offset=".7" stop-color="#27104d" stop-opacity="0"/><stop offset="1" stop-color="#27104d" stop-opacity=".42"/></linearGradient>
      <linearGradient id="shine"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset=".5" stop-color="#fff" stop-opacity=".5"/>
        <stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
    </defs>
    <rect width="100%" height="100%" fill="${ground}"/>${pattern}
    <rect width="100%" height="100%" fill="url(#round)"/>
    <rect x="70" width="60" height="100%" fill="url(#shine)"/><rect x="400" width="34" height="100%" fill="url(#shine)"/>
    ${[0, LONG / 2].map((y) => `<rect y="${y}" width="100%" height="7" fill="#27104d" opacity=".22"/><rect y="${y + 7}" width="100%" height="5" fill="#fff" opacity=".45"/>`).join('')}`;
}

function arrows(fill: string): string {
  const arrow = 'M256 40 L352 136 L352 206 L256 110 L160 206 L160 136 Z';
  return [0, 256, 512, 768].map((y) => `<path d="${arrow}" transform="translate(0 ${y})" fill="${fill}"/>`).join('');
}

function waves(...fills: string[]): string {
  const wave = (y: number) => `M0 ${y} q64 -56 128 0 t128 0 t128 0 t128 0`;
  return [0, 1, 2, 3, 4, 5, 6, 7]
    .map((k) => `<path d="${wave(64 + k * 128)}" fill="none" stroke="${fills[k % fills.length]}" stroke-width="26"/>`)
    .join('');
}

/** Stripes that run along the slide, the same on both sides. */
function lanes(fills: string[], widths: number[]): string {
  const places = [96, 190];
  return places
    .flatMap((x, k) =>
      [x, WIDE - x].map(
        (middle) => `<rect x="${middle - widths[k] / 2}" width="${widths[k]}" height="100%" fill="${fills[k]}"/>`,
      ),
    )
    .join('');
}

function rainbow(): string {
  const names = ['red', 'orange', 'yellow', 'green', 'blue', 'purple'];
  return names
    .map((name, k) => `<rect x="${(WIDE / 6) * k}" width="${WIDE / 6 + 1}" height="100%" fill="${colour(name)}"/>`)
    .join('');
}

function scales(stroke: string): string {
  const rows = Array.from({ length: 16 }, (_, row) => row);
  return rows
    .flatMap((row) =>
      [-1, 0, 1, 2, 3, 4].map((k) => {
        const x = k * 128 + (row % 2 ? 64 : 0);
        return `<path d="M${x} ${row * 64} a64 64 0 0 0 128 0" fill="none" stroke="${stroke}" stroke-width="9" opacity=".75"/>`;
      }),
    )
    .join('');
}

/** A figure about 100 wide, in rows that stand in each other's gaps. */
function scattered(figure: string, size: number, shift = 0): string {
  const rows = [0, 1, 2, 3, 4, 5, 6, 7];
  return rows
    .flatMap((row) =>
      [0, 1, 2, 3].map((k) => {
        const x = k * 170 + ((row + shift) % 2 ? 85 : 0);
        return `<g transform="translate(${x} ${row * 128 + 64}) scale(${size})">${figure}</g>`;
      }),
    )
    .join('');
}

function dot(fill: string): string {
  return `<circle r="30" fill="${fill}"/>`;
}

function star(fill: string): string {
  const points = Array.from({ length: 10 }, (_, k) => {
    const [angle, radius] = [(Math.PI * k) / 5 - Math.PI / 2, k % 2 ? 20 : 42];
    return `${Math.cos(angle) * radius},${Math.sin(angle) * radius}`;
  });
  return `<polygon points="${points.join(' ')}" fill="${fill}" stroke="${fill}" stroke-width="8" stroke-linejoin="round"/>`;
}

function heart(fill: string): string {
  return `<path d="M0 34 C-70 -10 -34 -54 0 -20 C34 -54 70 -10 0 34 Z" fill="${fill}"/>`;
}

/** Foam and glints of running water; the game lets it run by moving the picture. */
function runningWater(): string {
  const streak = (x: number, y: number, length: number, width: number, opacity: number) =>
    [y, y - 256]
      .map(
        (top) =>
          `<rect x="${x}" y="${top}" width="${width}" height="${length}" rx="${width / 2}" fill="#fff" opacity="${opacity}"/>`,
      )
      .join('');
  const streaks = [8, 22, 35, 47, 60, 73, 88, 101, 115].map((x, k) =>
    streak(x, (k * 97) % 256, 60 + ((k * 53) % 70), 3 + ((k * 7) % 5), 0.35 + ((k * 3) % 5) * 0.12),
  );
  return `<rect width="100%" height="100%" fill="#bdf3ff" opacity=".38"/>${streaks.join('')}`;
}

// ---- cloth: 512 x 512, once around a garment

/** No channel below 50: the spray can't paint darker. The last hues are the first garments' best company. */
const CLOTH = [
  '#f6f2f8',
  '#ffa04a',
  '#ff5a6e',
  '#ff9ccb',
  '#ffd84a',
  '#4fd6dc',
  '#b98cff',
  '#4f9bff',
  '#6b56c9',
  '#a56a4a',
  '#62c95a',
];

const PATTERNS: string[] = [
  grid(4, 8, dot('#ffffff')),
  grid(4, 6, star('#ffe66b')),
  grid(4, 6, heart('#ff3f6f')),
  grid(4, 6, blossom('#ffffff', '#ffc736')),
  rows(8, (y) => `<rect y="${y}" width="512" height="30" fill="#fff"/>`),
  checks('#ffffff'),
  rows(
    6,
    (y) =>
      `<path d="M0 ${y + 40} q32 -50 64 0 t64 0 t64 0 t64 0 t64 0 t64 0 t64 0 t64 0" fill="none" stroke="#3a2f5b" stroke-width="15"/>`,
  ),
  grid(4, 6, butterfly('#8f7bff', '#ffffff')),
  grid(4, 6, leaf('#1f8a4c')),
  leopard('#5b3426'),
];

/** Figures about 100 wide in rows that stand in each other's gaps; what leaves on one side comes in on the other. */
function grid(columns: number, lines: number, figure: string): string {
  const [x, y] = [512 / columns, 512 / lines];
  const places = Array.from({ length: lines }, (_, row) =>
    Array.from({ length: columns + 1 }, (_, column) => [(column + (row % 2 ? 0.5 : 0)) * x, (row + 0.5) * y]),
  ).flat();
  const size = Math.min(x / 118, y / 92);
  return places.map(([left, top]) => `<g transform="translate(${left} ${top}) scale(${size})">${figure}</g>`).join('');
}

function rows(count: number, line: (y: number) => string): string {
  return Array.from({ length: count }, (_, row) => line((row * 512) / count + 10)).join('');
}

function checks(fill: string): string {
  const places = Array.from({ length: 128 }, (_, k) => [k % 8, Math.floor(k / 8)]).filter(
    ([x, y]) => y < 8 && (x + y) % 2 === 0,
  );
  return places.map(([x, y]) => `<rect x="${x * 64}" y="${y * 64}" width="64" height="64" fill="${fill}"/>`).join('');
}

function blossom(petal: string, middle: string): string {
  const petals = [0, 72, 144, 216, 288].map(
    (turn) => `<circle cy="-24" r="19" transform="rotate(${turn})" fill="${petal}"/>`,
  );
  return `${petals.join('')}<circle r="14" fill="${middle}"/>`;
}

function butterfly(wing: string, spot: string): string {
  const half = `<ellipse cx="24" cy="-12" rx="24" ry="18" transform="rotate(-20)" fill="${wing}"/><ellipse cx="18" cy="18" rx="17" ry="13" transform="rotate(20)" fill="${wing}"/><circle cx="24" cy="-18" r="7" fill="${spot}"/>`;
  return `${half}<g transform="scale(-1 1)">${half}</g><rect x="-4" y="-24" width="8" height="46" rx="4" fill="#3a2f5b"/>`;
}

function leaf(fill: string): string {
  return `<path d="M0 -44 C40 -14 30 26 0 44 C-30 26 -40 -14 0 -44 Z" transform="rotate(35)" fill="${fill}"/><path d="M18 -26 L-20 28" stroke="#b8f08a" stroke-width="6"/>`;
}

function leopard(fill: string): string {
  const arcs = [10, 130, 250].map(
    (turn) =>
      `<path d="M-12 -34 Q16 -42 30 -18" transform="rotate(${turn})" fill="none" stroke="${fill}" stroke-width="19" stroke-linecap="round"/>`,
  );
  return grid(5, 7, `${arcs.join('')}<circle cx="58" cy="36" r="8" fill="${fill}"/>`);
}

/** Cloth is either covered or bare: a half covered texel would give a dark rim when it is painted. */
async function savePattern(file: string, drawing: string): Promise<void> {
  const svg = Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" shape-rendering="crispEdges">${drawing}</svg>`,
  );
  const { data, info } = await sharp(svg).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  for (let i = 0; i < data.length; i += 4) {
    if (data[i + 3] > 127) data[i + 3] = 255;
    else data.fill(0, i, i + 4);
  }
  await sharp(data, { raw: { width: info.width, height: info.height, channels: 4 } })
    .png({ compressionLevel: 9, effort: 10 })
    .toFile(MADE + file);
}

for (const folder of ['race', 'dressup/skin']) await mkdir(MADE + folder, { recursive: true });
const white = '<rect width="4" height="4" fill="#fff"/>';
for (const game of ['race', 'dressup']) await save(`${game}/plain.jpg`, 4, 4, white);
for (const [k, [ground, pattern]] of SLIDES.entries())
  await save(`race/huadao_0${k + 1}.jpg`, WIDE, LONG, slide(ground, pattern));
await save('race/water.png', 128, 256, runningWater());
for (const [k, hue] of CLOTH.entries())
  await save(`dressup/skin/colour_${k}.png`, 512, 512, `<rect width="512" height="512" fill="${hue}"/>`);
for (const [k, pattern] of PATTERNS.entries()) await savePattern(`dressup/skin/huawen_${k + 1}.png`, pattern);
