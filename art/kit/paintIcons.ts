/*
 * Builds icons and button signs as strings of SVG markup. Every drawing is put together once, when
 * the module loads: `THINGS` holds finished, coloured drawings, `SIGNS` only bare shapes. `icon`
 * takes a thing, adds a rim if one is asked for, and uses the thing's edges from `EXTENTS` to
 * scale and centre it in a box. `sign` takes a shape, paints it, outlines it and scales the whole
 * square, without looking at edges. Both return markup that is already in its place, to be joined
 * with other markup.
 */
import { at, circle, flat, line, lump, path, polar, rect, rimmed, soft, star, tone } from './paintToy';

/**
 * The names come from the table itself. `THINGS` ends in `satisfies` and has no annotated type,
 * which keeps its exact keys; annotated as `Record<string, string>`, this type would be plain
 * `string` and a misspelt name would compile. `EXTENTS` is keyed by it too, so an entry left
 * behind after a thing is renamed fails the type check.
 */
export type Thing = keyof typeof THINGS;
/**
 * A separate set from `Thing`, though `tick` is in both: `icon('tick')` gives a green lump,
 * `sign('tick')` an outlined white shape from other points.
 */
export type Sign = keyof typeof SIGNS;

/** A toy thing on a white rim, clear on any ground, as large as fits into a box around x and y. */
export function icon(name: Thing, x: number, y: number, width: number, height = width, rim = 6): string {
  // A thing without an entry, such as `hub`, `trophy` or `ring`, counts as 82 units wide and high
  // around the middle of the square. The edges decide both size and position, so a redrawn thing
  // needs its entry checked: edges that are too narrow let it run out of its box, edges that are
  // too wide make it small.
  const [left, top, right, bottom] = EXTENTS[name] ?? [9, 9, 91, 91];
  // Both are in units of the square of 100, before scaling, so the rim grows and shrinks with the
  // thing. A rim of 6 reserves 7.2 at the left, right and top, and 11.4 at the bottom.
  const [around, below] = [rim * 1.2, rim * 1.9]; // below are the rim's thick edge and its shadow
  // The tighter side decides, so the thing keeps its proportions and rim and shadow stay inside
  // the box too. A coin is 80 by 80 units; with a rim of 6 it takes 94.4 by 98.6. In a box of 100
  // by 100 the width would allow 1.059 but the height only 1.014, so the scale is 1.014.
  const scale = Math.min(width / (right - left + 2 * around), height / (bottom - top + around + below));
  // A rim of 0 skips `rimmed` altogether, and the margins above are then 0 as well, so the bare
  // thing fills the box.
  const drawing = rim ? rimmed(THINGS[name], rim) : THINGS[name];
  // Centres the thing together with its rim, not the square it is drawn in. The margins left and
  // right are equal and cancel out; the deeper one below does not, so the vertical middle lies
  // lower. For the coin it is (12 - 7.2 + 92 + 11.4) / 2 = 54.1. With `y` 50 and scale 1.014 the
  // square starts at about -4.87, which puts the upper edge of the rim at 0 and the lower edge of
  // the shadow at 100.
  return at(x - ((left + right) / 2) * scale, y - ((top - around + bottom + below) / 2) * scale, drawing, scale);
}

/** A white sign for buttons, outlined in a colour; x and y are its centre. */
export function sign(name: Sign, x: number, y: number, size: number, outline: string): string {
  // `size` is the side of the whole square of 100, not of the visible shape: a sign comes out as
  // large, and as far off centre, as its path lies in that square. The 7 for the outline is in
  // units of the square as well, so at a size of 50 it is halved to 3.5.
  return at(x - size / 2, y - size / 2, rimmed(soft(flat('#fdfbff', SIGNS[name])), 7, outline), size / 100);
}

/**
 * These constants have to stand above `THINGS`, which reads them while the module loads; further
 * down they would throw a ReferenceError. The functions `gem`, `key` and `wheel` may stand below,
 * because function declarations are hoisted. Several things write the same colours out, for
 * instance `thumb` this gold and `bow` the pink, so a change here does not reach those.
 */
const GOLD = '#ffc42e';
const AMBER = '#ff9a1c';
const PINK = '#ff5c8a';
const INK = '#4b3a86';
const SKY = '#45b4ff';

/** Drawn in a square of 100. */
export const THINGS = {
  coin: [
    lump(AMBER, circle(50, 52, 40)),
    lump(GOLD, circle(50, 49, 37)),
    flat(AMBER, circle(50, 50, 28)),
    lump('#ffd95a', circle(50, 51, 26)),
    lump(AMBER, path(star(50, 52, 15, 7.5), 5)),
  ].join(''),

  gem: gem('#35c8ff'),

  energy: lump('#ffcf2f', path('M60 10L22 54L44 57L36 90L78 43L55 40Z', 8)),

  key: key(GOLD),

  keyEmpty: key('#b9b0d6'),

  star: lump(GOLD, path(star(50, 53, 37, 19.5), 10)),

  starEmpty: lump('#b9b0d6', path(star(50, 53, 37, 19.5), 10)),

  heart: lump(
    PINK,
    path(
      'M50 84C22 64 13 51 13 36C13 23 23 15 33 15C41 15 47 19 50 26C53 19 59 15 67 15C77 15 87 23 87 36C87 51 78 64 50 84Z',
      2,
    ),
  ),

  video: [lump('#7a55f5', rect(9, 20, 82, 62, 17)), flat('#ffffff', path('M42 37L42 65L66 51Z', 9))].join(''),

  film: [
    lump('#ff5c8a', rect(9, 32, 82, 50, 13)),
    lump('#5a4a94', path('M12 24L85 12L88 25L15 37Z', 5)),
    flat('#fff', path('M28 22L39 20L35 33L24 35ZM52 18L63 16L59 29L48 31ZM76 14L84 13L83 25L72 27Z')),
    flat('#fff', path('M43 46L43 69L63 57.5Z', 8)),
  ].join(''),

  phone: [
    lump('#6a4fc0', rect(24, 8, 52, 84, 13)),
    lump('#bfe6ff', rect(30, 18, 40, 60, 5)),
    lump('#35cf6f', line('M50 34V62M36 48H64', 11)),
    flat('#fff', circle(50, 85, 3)),
  ].join(''),

  hub: lump(AMBER, circle(50, 50, 42)) + lump('#fff0b8', circle(50, 49, 27)),

  infinity: lump(
    '#9b6bff',
    line(
      'M50 50C42 36 33 29 24 31C12 33 8 44 10 53C13 65 26 70 36 63C46 56 54 44 64 37C74 30 87 35 90 47C92 58 86 68 76 69C66 70 58 63 50 50Z',
      14,
    ),
  ),

  shoe: [
    lump('#45b4ff', path('M14 34C24 42 36 40 40 26L66 52C72 58 90 56 90 72V76H14Z', 5)),
    lump('#ffffff', rect(9, 70, 84, 15, 7)),
    flat('#ffffff', line('M47 40L39 47M56 49L48 56', 5)),
    flat('#ffcf2f', line('M6 44H16M3 56H13', 5)),
  ].join(''),

  flag: [
    lump('#cfc8e6', rect(20, 10, 10, 82, 5)),
    lump('#ff5c8a', path('M31 15C44 8 54 24 68 17C74 14 80 13 85 14V52C74 50 68 58 58 59C48 60 42 50 31 55Z', 4)),
    flat('#fff', path(star(57, 37, 11, 5.5), 3)),
  ].join(''),

  lock: [
    lump('#cfc8e6', line('M32 48V34A18 18 0 0 1 68 34V48', 11)),
    lump(GOLD, rect(19, 43, 62, 46, 13)),
    flat('#9a5a10', circle(50, 62, 7), rect(46.5, 64, 7, 13, 3.5)),
  ].join(''),

  tick: lump('#35cf6f', line('M20 53L42 74L81 29', 19)),

  cross: lump('#ff5470', line('M26 26L74 74M74 26L26 74', 19)),

  gift: [
    lump('#ff5b86', rect(18, 46, 64, 42, 7)),
    lump('#ff7a9c', rect(12, 32, 76, 20, 7)),
    lump(GOLD, rect(42, 32, 16, 56, 2)),
    lump(GOLD, path('M50 33C34 34 22 28 26 18C31 9 46 16 50 33C54 16 69 9 74 18C78 28 66 34 50 33Z', 4)),
    flat('#e88a12', path('M44 28C36 28 31 25 33 21C36 18 42 22 44 28ZM56 28C64 28 69 25 67 21C64 18 58 22 56 28Z')),
  ].join(''),

  trophy: [
    lump(AMBER, line('M27 24H14C13 42 22 50 34 51M73 24H86C87 42 78 50 66 51', 8)),
    lump(AMBER, rect(43, 56, 14, 20, 3)),
    lump(GOLD, path('M27 14H73C73 42 68 62 50 62C32 62 27 42 27 14Z', 6)),
    lump('#8f6bff', rect(28, 74, 44, 15, 5)),
    lump('#fff2c2', path(star(50, 34, 11, 5.5), 4)),
  ].join(''),

  crown: [
    lump(GOLD, path('M14 34L32 50L50 20L68 50L86 34L79 80H21Z', 8)),
    lump(AMBER, rect(19, 70, 62, 13, 5)),
    lump(PINK, circle(50, 62, 7)),
    lump(SKY, circle(31, 64, 5), circle(69, 64, 5)),
    lump('#fff0b0', circle(14, 31, 6), circle(50, 17, 7), circle(86, 31, 6)),
  ].join(''),

  chest: [
    lump('#b85cf0', path('M13 45C13 26 24 19 36 19H64C76 19 87 26 87 45Z', 4)),
    lump('#9a46dd', rect(12, 46, 76, 37, 7)),
    lump(GOLD, path('M25 21H36V83H25ZM64 21H75V83H64Z', 1)),
    lump(GOLD, rect(10, 42, 80, 10, 4)),
    lump('#fff0b0', rect(40, 38, 20, 24, 7)),
    flat('#8a4a10', circle(50, 48, 3.6), rect(48.3, 48, 3.4, 8, 1.7)),
  ].join(''),

  chestOpen: [
    lump('#8a39cc', path('M14 45L20 16H80L86 45Z', 6)),
    lump(GOLD, path('M24 45L28 15H38L35 45ZM65 45L62 15H72L76 45Z', 1)),
    flat('#5a2390', rect(15, 42, 70, 18, 4)),
    lump('#ffdf5c', circle(30, 46, 10), circle(48, 41, 11), circle(67, 45, 10), circle(57, 51, 9), circle(39, 52, 9)),
    lump('#9a46dd', rect(12, 53, 76, 33, 7)),
    lump(GOLD, rect(10, 50, 80, 10, 4), rect(25, 55, 11, 31, 1), rect(64, 55, 11, 31, 1)),
    lump('#fff0b0', rect(41, 53, 18, 18, 6)),
  ].join(''),

  wheel: wheel(),

  calendar: [
    lump('#ffffff', rect(14, 20, 72, 68, 13)),
    lump(PINK, path('M14 42V33A13 13 0 0 1 27 20H73A13 13 0 0 1 86 33V42Z')),
    lump('#6a4fc0', rect(28, 11, 9, 19, 4.5), rect(63, 11, 9, 19, 4.5)),
    lump('#35cf6f', line('M34 63L46 74L67 54', 11)),
  ].join(''),

  dress: [
    lump(PINK, path('M35 12L38 32L50 38L62 32L65 12L70 34L64 50L86 84C62 92 38 92 14 84L36 50L30 34Z', 6)),
    lump('#ffffff', rect(34, 45, 32, 9, 4)),
  ].join(''),

  hand: [
    lump(
      '#fff5ea',
      path(
        'M31 88L28 75L13 57C9 50 17 44 23 49L33 57V15C33 5 48 5 48 15V44L52 41C60 37 64 43 64 47C72 43 76 49 76 53C84 51 87 56 86 63L83 79L80 88Z',
        5,
      ),
    ),
    flat('#e2b9a6', line('M49 45V57M64 49V59M76 55V63', 3.4)),
  ].join(''),

  bullet: [
    lump('#ffb02e', path('M36 50V88H64V50Z', 6)),
    lump('#ff7a3a', path('M36 46C36 28 42 16 50 9C58 16 64 28 64 46Z', 6)),
    lump('#d97a10', rect(31, 80, 38, 11, 4)),
  ].join(''),

  clock: [
    lump('#6a4fc0', rect(44, 6, 12, 16, 5), line('M22 24L14 32M78 24L86 32', 9)),
    lump(SKY, circle(50, 54, 38)),
    lump('#ffffff', circle(50, 54, 27)),
    flat(INK, line('M50 38V55L61 61', 7)),
  ].join(''),

  magnet: [
    lump('#ff4f64', path('M16 18H38V52A12 12 0 0 0 62 52V18H84V52A34 34 0 0 1 16 52Z', 4)),
    lump('#eef0ff', path('M16 16H38V32H16ZM62 16H84V32H62Z', 4)),
  ].join(''),

  rocket: [
    lump('#ffb02e', path('M36 74C34 88 42 92 50 96C58 92 66 88 64 74Z', 2)),
    lump('#ff5470', path('M30 50L14 70L18 82L36 72ZM70 50L86 70L82 82L64 72Z', 5)),
    lump('#f5f2ff', path('M50 6C70 22 72 50 64 76H36C28 50 30 22 50 6Z', 4)),
    lump('#ff5470', path('M50 5C58 11 63 18 66 27H34C37 18 42 11 50 5Z', 3)),
    lump(SKY, circle(50, 44, 10)),
  ].join(''),

  shield: [
    lump('#ffffff', path('M50 8C62 17 74 20 87 20C88 54 76 78 50 93C24 78 12 54 13 20C26 20 38 17 50 8Z', 4)),
    lump(SKY, path('M50 19C60 26 69 29 78 29C78 54 69 71 50 82C31 71 22 54 22 29C31 29 40 26 50 19Z', 3)),
    lump('#fff', path(star(50, 49, 15, 7.5), 5)),
  ].join(''),

  camera: [
    lump(PINK, rect(34, 17, 32, 20, 8)),
    lump(PINK, rect(9, 27, 82, 57, 15)),
    lump('#ffffff', circle(50, 55, 22)),
    lump('#5a4a94', circle(50, 55, 15)),
    flat('#ffffffcc', circle(45, 50, 4.5)),
  ].join(''),

  reviveCard: [
    lump('#ff5c8a', rect(20, 8, 60, 84, 12)),
    lump('#fff3f6', rect(27, 15, 46, 70, 8)),
    lump('#ff4f7b', path('M50 70C36 59 32 53 32 46C32 37 43 35 50 44C57 35 68 37 68 46C68 53 64 59 50 70Z', 2)),
    flat('#ffc42e', path(star(50, 26, 7, 3.5), 2)),
  ].join(''),

  ring: [
    lump('#ff5c72', path('M50 10A40 40 0 1 0 50.1 10ZM50 33A17 17 0 1 1 49.9 33Z')),
    lump(
      '#ffffff',
      ...[0, 90, 180, 270].map((turn) =>
        path(
          `M${polar(50, 50, 40, turn - 20)}A40 40 0 0 1 ${polar(50, 50, 40, turn + 20)}L${polar(50, 50, 17, turn + 20)}A17 17 0 0 0 ${polar(50, 50, 17, turn - 20)}Z`,
        ),
      ),
    ),
  ].join(''),

  swimsuit: [
    lump(
      '#ff5c8a',
      path(
        'M33 12L37 31C42 38 58 38 63 31L67 12L72 34C66 46 68 54 74 66L57 84C55 89 45 89 43 84L26 66C32 54 34 46 28 34Z',
        6,
      ),
    ),
    lump('#ffffff', path(star(50, 56, 12, 6), 4)),
  ].join(''),

  map: [
    lump('#7fd98a', path('M12 24L37 15V77L12 86Z', 5)),
    lump('#ffe08a', path('M39 15L62 24V86L39 77Z', 5)),
    lump('#7cc8ff', path('M64 24L88 15V77L64 86Z', 5)),
    lump('#ff4f64', path('M50 60C38 46 34 40 34 33A16 16 0 0 1 66 33C66 40 62 46 50 60Z', 2)),
    flat('#fff', circle(50, 33, 6)),
  ].join(''),

  bang: lump('#ff7a2e', path(star(50, 50, 41, 24, 9), 5)) + lump('#ffd84d', path(star(50, 50, 25, 14, 9), 4)),

  wing: [
    lump(
      '#e4f4ff',
      path(
        'M16 82C10 52 22 20 60 10C74 8 86 12 90 18C84 26 78 30 70 32C78 34 82 34 85 37C78 46 70 49 62 50C68 52 72 53 74 56C64 68 44 66 34 72C28 76 24 82 16 82Z',
        4,
      ),
    ),
    flat('#9fcdf2', line('M26 66C30 46 42 32 62 26M32 68C40 54 50 46 64 42M38 68C46 60 54 57 62 56', 3.4)),
  ].join(''),

  palette: [
    lump(
      '#ffd9a8',
      path(
        'M50 14C76 14 92 30 92 50C92 62 82 66 72 64C62 62 58 68 62 76C66 84 60 88 50 88C26 88 8 72 8 51C8 30 26 14 50 14Z',
        3,
      ),
    ),
    lump('#ff5470', circle(29, 46, 8.5)),
    lump('#ffc42e', circle(43, 30, 8.5)),
    lump('#45b4ff', circle(64, 31, 8.5)),
    lump('#35cf6f', circle(32, 67, 8.5)),
  ].join(''),

  cloth: [
    lump('#b08bff', rect(12, 14, 76, 72, 14)),
    flat(
      '#ffffff',
      ...[
        [30, 32],
        [70, 32],
        [50, 50],
        [30, 68],
        [70, 68],
      ].map(([x, y]) => path(star(x, y, 9, 4.5), 3)),
    ),
  ].join(''),

  bow: [
    lump(
      '#ff5c8a',
      path(
        'M50 50C36 26 18 22 11 30C6 38 6 62 11 70C18 78 36 74 50 50ZM50 50C64 26 82 22 89 30C94 38 94 62 89 70C82 78 64 74 50 50Z',
        4,
      ),
    ),
    lump('#ff8fb0', rect(40, 38, 20, 24, 9)),
  ].join(''),

  hanger: [
    lump('#b98cff', line('M50 40V33C60 31 60 16 49 16C42 16 39 21 40 26', 7)),
    lump('#b98cff', line('M50 42L14 66C8 71 11 78 18 78H82C89 78 92 71 86 66Z', 9)),
  ].join(''),

  thumb:
    lump(
      '#ffc42e',
      path(
        'M34 44L46 12C58 12 60 22 57 38H78C88 38 89 50 82 52C88 56 86 65 79 66C84 71 80 78 74 78C77 84 72 88 66 88H40L34 84Z',
        4,
      ),
    ) + lump(SKY, rect(12, 42, 18, 47, 6)),

  zombie: [
    lump('#8fd05c', circle(12, 54, 8), circle(88, 54, 8)),
    lump('#9ed36a', path('M16 48C16 20 32 12 50 12C68 12 84 20 84 48C84 72 72 88 50 88C28 88 16 72 16 48Z', 3)),
    lump(
      '#5f4a8c',
      path(
        'M16 38C16 14 34 8 50 8C66 8 84 14 84 38C78 30 74 34 68 27C62 33 56 26 50 32C44 26 38 33 32 27C26 34 22 30 16 38Z',
        3,
      ),
    ),
    flat('#fff', circle(35, 51, 11.5), circle(65, 51, 9)),
    flat('#4a2a3a', circle(37, 52, 5), circle(64, 52, 4)),
    flat('#5a2340', path('M34 69C42 65 58 65 66 69V75C58 81 42 81 34 75Z', 2)),
    flat('#fff', rect(41, 66, 6.5, 6, 1), rect(53, 73, 6.5, 6, 1)),
  ].join(''),

  rifle: `<g transform="rotate(-32 50 50)">${[
    lump('#b5673a', path('M2 50L26 45L34 56L8 66C3 67 0 54 2 50Z', 4)),
    lump('#6d7fa6', path('M24 43H66V54H52L47 66H38L40 55H26Z', 4)),
    lump('#4d5c82', rect(60, 44, 40, 7, 3)),
    lump('#ff7a45', rect(34, 30, 30, 10, 5), rect(44, 36, 8, 8, 2)),
  ].join('')}</g>`,

  target: [
    lump('#ff5460', circle(50, 50, 42)),
    flat('#fff', circle(50, 50, 31)),
    flat('#ff5460', circle(50, 50, 21)),
    flat('#fff', circle(50, 50, 10)),
  ].join(''),

  cry: [
    lump('#8fb4ff', circle(50, 50, 41)),
    flat('#2d3a78', line('M28 40C32 35 38 35 42 40M58 40C62 35 68 35 72 40', 5)),
    lump('#2d3a78', path('M36 72C40 58 60 58 64 72Z', 4)),
    lump('#e4f6ff', path('M30 50C24 60 22 66 22 70A8 8 0 0 0 38 70C38 66 36 60 30 50Z', 2)),
  ].join(''),
} satisfies Record<string, string>;

/** The edges of a thing in its square, if it does not fill it: left, top, right, bottom. */
const EXTENTS: Partial<Record<Thing, [number, number, number, number]>> = {
  coin: [10, 12, 90, 92],
  gem: [6, 15, 95, 89],
  energy: [18, 6, 82, 94],
  key: [23, 11, 85, 92],
  keyEmpty: [23, 11, 85, 92],
  star: [10, 11, 91, 88],
  starEmpty: [10, 11, 91, 88],
  heart: [12, 14, 88, 85],
  video: [9, 20, 91, 82],
  film: [9, 10, 91, 82],
  phone: [24, 8, 76, 92],
  infinity: [3, 24, 98, 76],
  shoe: [1, 24, 93, 85],
  flag: [20, 10, 87, 92],
  lock: [19, 11, 81, 89],
  tick: [11, 20, 91, 84],
  cross: [17, 17, 84, 84],
  gift: [12, 12, 88, 88],
  crown: [8, 10, 92, 84],
  chest: [10, 17, 90, 84],
  chestOpen: [10, 13, 90, 86],
  wheel: [10, 5, 90, 94],
  calendar: [14, 11, 86, 88],
  hand: [10, 5, 89, 91],
  bullet: [31, 6, 69, 91],
  clock: [10, 6, 91, 92],
  magnet: [14, 14, 86, 88],
  rocket: [12, 4, 89, 97],
  shield: [11, 6, 89, 95],
  camera: [9, 17, 91, 84],
  reviveCard: [20, 8, 80, 92],
  swimsuit: [23, 9, 77, 91],
  map: [10, 13, 91, 89],
  wing: [13, 8, 92, 84],
  palette: [7, 13, 94, 90],
  cloth: [12, 14, 88, 86],
  bow: [5, 24, 95, 76],
  hanger: [6, 13, 94, 83],
  zombie: [4, 7, 96, 90],
  rifle: [7, 20, 92, 89],
};

/** Shapes in a square of 100; `sign` gives them their paint. */
export const SIGNS = {
  close: line('M27 27L73 73M73 27L27 73', 18),
  back: line('M60 20L30 50L60 80M34 50H78', 16),
  previous: line('M61 20L32 50L61 80', 18),
  next: line('M39 20L68 50L39 80', 18),
  home: path('M50 16L86 47H75V82H59V62H41V82H25V47H14Z', 8),
  settings: path(`${gear(50, 50, 8)}M50 37A13 13 0 1 0 50.1 37Z`, 4),
  sound: path('M14 39H28L48 22V78L28 61H14Z', 7) + line('M62 37C69 44 69 56 62 63M73 26C87 39 87 61 73 74', 8),
  music: path('M38 30L80 20V34L38 44Z', 5) + line('M38 30V70M80 20V61', 8) + circle(29, 71, 12) + circle(71, 62, 12),
  vibration: path('M36 16H64V84H36ZM43 26V68H57V26Z', 7) + line('M21 34V66M79 34V66M10 42V58M90 42V58', 7),
  aim:
    path('M50 17A33 33 0 1 0 50.1 17ZM50 28A22 22 0 1 1 49.9 28Z') +
    line('M50 12V31M50 69V88M12 50H31M69 50H88', 10) +
    circle(50, 50, 7),
  radar:
    path('M50 50L50 14A36 36 0 0 1 81 32Z', 5) +
    line('M50 86A36 36 0 0 1 19 32', 9) +
    line('M50 68A18 18 0 0 1 34 41', 8) +
    circle(50, 50, 8),
  plus: line('M50 22V78M22 50H78', 20),
  tick: line('M22 53L42 73L79 31', 18),
  play: path('M34 22L78 50L34 78Z', 14),
  pause: rect(25, 20, 19, 60, 8) + rect(56, 20, 19, 60, 8),
  restart: line('M73 32A30 30 0 1 0 80 54', 13) + path('M84 16V42H58Z', 5),
  question: line('M34 36A17 17 0 1 1 58 50C51 54 50 57 50 63', 14) + circle(50, 83, 8.5),
  person: circle(50, 30, 18) + path('M18 82C18 62 32 54 50 54C68 54 82 62 82 82Z', 8),
  list: line('M36 28H82M36 50H82M36 72H82', 11) + circle(19, 28, 7) + circle(19, 50, 7) + circle(19, 72, 7),
} satisfies Record<string, string>;

/** A cut stone, seen from the side. */
function gem(colour: string): string {
  // Derives every facet's colour from the one colour passed in, so another `colour` repaints the
  // whole stone.
  const facet = (d: string, light: number) => flat(tone(colour, light), path(d, 1));
  // The full outline comes first and the facets are painted over it. Neighbouring facets share
  // corners: 39 42 and 61 42 each occur in five of them, the latter twice as `H61`. Move such a
  // corner in all of them, or gaps and overlaps appear. Of the facets that mirror each other, the
  // left one has the higher light value: 0.07 against -0.02 above, 0.02 against -0.09 below.
  const stone = [
    flat(colour, path('M28 19H72L90 43L50 84L10 43Z', 9)),
    facet('M27 16L39 42L50 16ZM73 16L61 42L50 16Z', 0.13),
    facet('M50 16L39 42H61Z', 0.19),
    facet('M27 16L7 43L39 42Z', 0.07),
    facet('M73 16L93 43L61 42Z', -0.02),
    facet('M7 43L39 42L50 87Z', 0.02),
    facet('M39 42H61L50 87Z', 0.08),
    facet('M93 43L61 42L50 87Z', -0.09),
  ];
  // `soft` gets the joined stone, so it works on the gem as one body and not on each facet. The
  // four-pointed glint is added afterwards: it lies on top and stays out of `soft`. Its colour
  // ends in `e8`, which is about 91% opaque.
  return soft(stone.join('')) + flat('#ffffffe8', path(star(31, 30, 9, 2.6, 4), 2));
}

/**
 * `key` and `keyEmpty` both come from here and differ in colour only, so their two rows in
 * `EXTENTS` must stay equal. The key is drawn upright and then turned.
 */
function key(colour: string): string {
  // Two rings around 50 29, with radii 21 and 9. SVG leaves out an arc whose start and end are the
  // same point, so each ends 0.1 beside its start and `Z` closes the rest. The outer runs
  // anticlockwise and the inner clockwise; under SVG's default fill rule that opposite direction
  // is what keeps the hole open. `ring`, `aim` and `settings` rely on the same trick.
  const bow = path('M50 8A21 21 0 1 0 50.1 8ZM50 20A9 9 0 1 1 49.9 20Z', 2);
  // The pieces overlap on purpose so that no seam shows: the shaft starts at 46 while the bow
  // reaches down to 50, and both teeth start at 50, inside the shaft. As the shaft ends at 56,
  // they stick out by 13 and 9 units.
  const bits = rect(44, 46, 12, 46, 4) + rect(50, 64, 19, 11, 3) + rect(50, 80, 15, 11, 3);
  // Turns the key clockwise around the middle of the square, so the bow ends up at the upper
  // right. `EXTENTS` holds the edges after this turn: the bow's centre moves to about 62 33, which
  // with its radius of 21 gives the right edge near 85. Another angle needs new edges there. The
  // same goes for `rifle`.
  return `<g transform="rotate(35 50 50)">${lump(colour, bow, bits)}</g>`;
}

/**
 * A wheel of fortune with its pointer. The centre is at 50 54, a little below the middle of the
 * square, which leaves room for the pointer above; the disc, sectors and hub all repeat that
 * centre and have to move together.
 */
function wheel(): string {
  // The number of colours is tied to the 45 degrees below: 8 × 45 = 360. With one more or one
  // fewer, sectors would overlap or leave a gap unless both 45s change too. The two whites are
  // four places apart and so face each other.
  const colours = ['#ff5c8a', '#ffd23f', '#45b4ff', '#ffffff', '#ff9a3c', '#7fe08a', '#a67bff', '#ffffff'];
  // Each sector goes from the centre to the edge, along the arc and back. Sector 2, for example,
  // spans 90 to 135 degrees. The arc's flags `0 1` choose the short way round, clockwise, in the
  // direction in which the angles grow; the other sweep would bend the edge inwards.
  const sectors = colours.map((colour, i) =>
    flat(colour, path(`M50 54L${polar(50, 54, 32, i * 45)}A32 32 0 0 1 ${polar(50, 54, 32, i * 45 + 45)}Z`)),
  );
  // Later shapes cover earlier ones, so the order counts. The disc of radius 40 shows as a band of
  // 8 around the sectors of radius 32, the hub hides the point where they meet, and the pointer
  // comes last because its tip at 31 reaches into the sectors.
  return [
    lump('#ffb51f', circle(50, 54, 40)),
    ...sectors,
    lump('#fff0b0', circle(50, 54, 9)),
    lump('#ff4f64', path('M38 8H62L50 31Z', 6)),
  ].join('');
}

/**
 * Returns only path data, without paint or an element around it, so that `settings` can append the
 * hole to the same path. The points run clockwise and that hole anticlockwise, which keeps it
 * open. The radii are fixed: the gear is 74 units across whatever `teeth` is.
 */
function gear(x: number, y: number, teeth: number): string {
  // Degrees from the middle of one tooth to the next: 45 for 8 teeth.
  const step = 360 / teeth;
  // Four corners a tooth: foot, tip, tip, foot, each as a radius and a share of `step`. With 8
  // teeth, tooth 0 has its corners at -14.4, -9, 9 and 14.4 degrees, and tooth 1 starts at 30.6,
  // so the gap at the foot is 16.2 degrees. The shares must rise and stay within -0.5 and 0.5, or
  // the outline would cross itself between neighbouring teeth.
  const points = Array.from({ length: teeth }, (_, i) =>
    [
      [27, -0.32],
      [37, -0.2],
      [37, 0.2],
      [27, 0.32],
    ].map(([r, turn]) => polar(x, y, r, (i + turn) * step)),
  );
  // Flattens the corners of all teeth into one round, 32 points for 8 teeth, and joins them with
  // straight lines; the line from one tooth's last corner to the next one's first forms the gap.
  // The closing `Z` ends this outline before the caller starts another.
  return `M${points.flat().join('L')}Z`;
}
