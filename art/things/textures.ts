/**
 * Draws the pictures that lie on 3D things: `npx tsx art/things/textures.ts`. They repeat without a seam.
 */
import { mkdir } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const MADE = fileURLToPath(new URL('../made/things/', import.meta.url));

async function save(file: string, width: number, height: number, drawing: string): Promise<void> {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`;
  const picture = sharp(Buffer.from(svg));
  await (file.endsWith('.jpg') ? picture.jpeg({ quality: 80, mozjpeg: true }) : picture.png({ palette: true })).toFile(
    MADE + file,
  );
}

// ---- figures about 100 wide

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

await mkdir(`${MADE}dressup/skin`, { recursive: true });
await save('dressup/plain.jpg', 4, 4, '<rect width="4" height="4" fill="#fff"/>');
for (const [k, hue] of CLOTH.entries())
  await save(`dressup/skin/colour_${k}.png`, 512, 512, `<rect width="512" height="512" fill="${hue}"/>`);
for (const [k, pattern] of PATTERNS.entries()) await savePattern(`dressup/skin/huawen_${k + 1}.png`, pattern);
