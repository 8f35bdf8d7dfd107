/* The colours of the garments, and their patterns: 512 by 512, once around the body. */
import { block, disc, filled, HEART, mirrored, oval, place, STAR, stroked, TWINKLE, times } from './svg';

/** The blank cloth, then the ten colours. No channel is below 50: the spray can't paint darker. */
export const COLOURS = [
  '#f7f3f8',
  '#ffb057',
  '#f8485e',
  '#ff9ccb',
  '#ffdb4a',
  '#45d6d6',
  '#b98cff',
  '#4fa3ff',
  '#444ca8',
  '#d24f9f',
  '#7bd068',
];

const WHITE = '#fffdfb';
/** The column that lies in front. */
const MIDDLE_PX = 128;

/** The width of a texel on the garments, for a height of 1: the average, from the neck to the hem. */
const TEXEL_WIDTHS = [0.74, 0.74, 0.72, 0.65, 0.67, 0.92, 1.18, 1.3, 1.3];
/** The same on those with which plain dots are wished for first: on these, one sees best whether a figure is round. */
const DOTTED_TEXEL_WIDTHS = [1, 1, 1, 0.85, 0.65, 0.95, 1.2, 1.4, 1.4];
const FLAT = TEXEL_WIDTHS.map(() => 1);

/** The patterns as a flat piece of cloth shows them, and for the garments, on which their figures are as wide as these. */
export const PATTERNS = patterns(FLAT, FLAT);
export const GARMENT_PATTERNS = patterns(TEXEL_WIDTHS, DOTTED_TEXEL_WIDTHS);

/** Each figure has a light and a dark part, so that it shows on every colour. */
function patterns(texelWidths: readonly number[], dottedTexelWidths: readonly number[]): string[] {
  /** Figures in rows that stand in each other's gaps, a small one between; what leaves on one side comes in on the other. */
  const scattered = (figure: string, small: string, perRow = 8, widths = texelWidths) =>
    times(perRow + 1, (row) => {
      const y = (row * 512) / perRow;
      const count = Math.round(perRow * widths[Math.round(y / 64)]);
      const cell = 512 / count;
      const first = (MIDDLE_PX % cell) - cell * (1 + (row % 2) / 2);
      return times(count + 3, (column) => {
        const tilt = [-16, 12, -4, 20][((column % count) + row * 3) % 4];
        const drawing = place(0, 0, figure, 1, tilt) + place(256 / perRow, 0, small);
        return `<g transform="translate(${first + column * cell} ${y}) scale(${perRow / count} 1)">${drawing}</g>`;
      });
    });
  return [
    scattered(disc(0, 0, 11.5, WHITE), '', 12, dottedTexelWidths),
    scattered(filled(STAR, '#ffe14d', WHITE, 5), place(0, 0, filled(TWINKLE, WHITE), 0.32)),
    scattered(strawberry(), disc(0, 0, 3.5, WHITE)),
    scattered(daisy(), disc(0, 0, 3, WHITE)),
    scattered(filled(HEART, '#ff4f8b', WHITE, 6), disc(0, 0, 3, WHITE)),
    plaid(),
    times(11, (row) => waves(row * 48 + 12)),
    scattered(butterfly(), place(0, 0, filled(TWINKLE, '#fff3a8'), 0.28)),
    scattered(frond(), disc(0, 0, 3.5, '#fff3a8')),
    scattered(place(0, 0, rosette(), 0.68), oval(0, 0, 3.5, 3, '#5b3426'), 12),
  ];
}

function strawberry(): string {
  const fruit = 'M0 21C-12 16 -20 0 -15 -8C-10 -15 10 -15 15 -8C20 0 12 16 0 21Z';
  const leaves = 'M0 -6L-6 -3L-6 -8L-14 -9L-7 -14L-2 -14L0 -21L3 -14L7 -14L14 -9L6 -8L6 -3Z';
  const seeds =
    mirrored(oval(8, 2, 1.4, 2, '#fff3b0') + oval(4, 11, 1.4, 2, '#fff3b0')) + oval(0, 3, 1.4, 2, '#fff3b0');
  return filled(leaves, WHITE, WHITE, 5) + filled(fruit, '#f5334f', WHITE, 5) + filled(leaves, '#36a85a') + seeds;
}

function daisy(): string {
  return times(7, (k) => place(0, 0, oval(0, -14, 6, 10, WHITE), 1, (k * 360) / 7)) + disc(0, 0, 7.5, '#ffb92e');
}

function butterfly(): string {
  const upper = 'M1 0C4 -18 24 -24 23 -9C22 -1 12 2 1 1Z';
  const lower = 'M1 1C16 0 21 10 15 16C9 21 2 12 1 1Z';
  const wing = filled(lower, '#ffe27a', WHITE, 4) + filled(upper, '#a5e9ff', WHITE, 4) + disc(15, -9, 3.5, '#7a5be0');
  return mirrored(wing + stroked('M0 -7Q2 -15 6 -18', '#4a3580', 1.6)) + oval(0, 1, 2.6, 11, '#4a3580');
}

function frond(): string {
  const veins = times(3, (k) => mirrored(stroked(`M0 ${k * 9 - 4}l8 -8`, '#d6ffb0', 1.8)));
  const blade = filled('M0 -25C19 -10 17 13 0 20C-17 13 -19 -10 0 -25Z', '#1c8452', '#eaffd0', 4);
  return place(0, 0, blade + stroked('M0 -16V26', '#d6ffb0', 2.2) + veins, 1, 30);
}

function rosette(): string {
  const arcs = times(3, (k) => place(0, 0, stroked('M-7 -15Q5 -19 12 -10', '#5b3426', 8 + k), 1, k * 118));
  return oval(0, 0, 14, 13, '#d9853a') + arcs;
}

/** Gingham: where two ribbons cross, they are whiter. */
function plaid(): string {
  const bands = times(9, (k) => block(k * 64 - 14, 0, 28, 512, '#cfe3ff') + block(0, k * 64 - 14, 512, 28, '#cfe3ff'));
  const crossings = times(81, (k) => block((k % 9) * 64 - 14, Math.floor(k / 9) * 64 - 14, 28, 28, WHITE));
  const threads = times(
    9,
    (k) => block(k * 64 - 2.5, 0, 5, 512, '#ff7fae') + block(0, k * 64 - 2.5, 512, 5, '#ff7fae'),
  );
  return bands + crossings + threads;
}

function waves(y: number): string {
  const line = (top: number) => `M-64 ${top}q16 -13 32 0${' t32 0'.repeat(19)}`;
  return stroked(line(y), WHITE, 11) + stroked(line(y + 16), '#8fe3ff', 4);
}
