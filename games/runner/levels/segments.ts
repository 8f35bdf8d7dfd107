import type { RoadPart } from '../script/Game/data/levels';
import {
  DECK_METRES,
  HOLE_METRES,
  JUMP_FALL_MS,
  JUMP_HEIGHT_METRES,
  JUMP_LENGTH_METRES,
  JUMP_RISE_MS,
  ROAD_WIDTH_METRES,
} from '../script/Game/rules';

/** A piece of road as designers draw it in `segments.txt`. */
export interface DrawnPiece {
  length: number;
  /** The objects in the three lanes, or in nine columns, from left to right; the nearest row first. */
  rows: string[];
}

/** All pieces and segments by name, each as the list of pieces that it consists of. */
export function readSegments(text: string): Map<string, DrawnPiece[]> {
  const known = new Map<string, DrawnPiece[]>();
  const find = (name: string): DrawnPiece[] => {
    if (name.endsWith("'")) return find(name.slice(0, -1)).map(mirrored);
    if (name.startsWith('gap')) return [{ length: Number(name.slice(3)), rows: [] }];
    if (name.startsWith('sky')) return [{ length: Number(name.slice(3)), rows: ['~~~', '~A~', '~A~', '~~~'] }];
    const pieces = known.get(name);
    if (!pieces) throw new Error(`There is no piece "${name}".`);
    return pieces;
  };
  for (const block of text.split(/\n\s*\n/)) {
    const lines = block.split('\n').filter((line) => line && line !== '#' && !line.startsWith('# '));
    if (!lines[0]?.includes('=')) readTable(lines, known);
    else {
      for (const [name, parts] of lines.map((line) => line.split('=')))
        known.set(name.trim(), words(parts).flatMap(find));
    }
  }
  return known;
}

/** Reads pieces that are drawn side by side below their names. */
function readTable([names = '', ...rows]: string[], known: Map<string, DrawnPiece[]>): void {
  const cells = rows.map(words).reverse();
  for (const [i, name] of words(names).entries()) {
    const own = cells.map((row) => row[i] ?? '');
    const odd = own.find((row) => !ROWS[row] && !COARSE.test(row) && !FINE.test(row));
    if (odd !== undefined) throw new Error(`The piece "${name}" has a row "${odd}", which means nothing.`);
    known.set(name, [{ length: Math.ceil((rows.length * ROW_METRES) / TIED_METRES) * TIED_METRES, rows: own }]);
  }
}

/** The pattern of rows with three lanes. */
const COARSE = /^[.123#!GaAkhK~^]{3}$/;
/** The pattern of rows with nine columns. */
const FINE = /^[.123ik]{9}$/;

function words(line: string): string[] {
  return line.trim().split(/\s+/).filter(Boolean);
}

function mirrored({ length, rows }: DrawnPiece): DrawnPiece {
  return { length, rows: rows.map((row) => [...row].reverse().join('')) };
}

/** The objects of a segment, in the format of the table "RoadsMsg". */
export function partsOf(pieces: DrawnPiece[]): RoadPart[] {
  const parts = new Parts();
  let start = 0;
  const rows: [row: string, z: number][] = [];
  for (const { length, rows: own } of pieces) {
    for (const [row, z, end] of slices(own, length)) {
      for (const [from, to, isHole] of runs(row)) parts.addRoad(from, to, isHole, start + z, end - z);
    }
    rows.push(...own.map((row, i): [string, number] => [row, start + i * ROW_METRES]));
    start += length;
  }
  const [, board] = rows.find(([row]) => row.includes('^')) ?? [];
  const coarse = rows.filter(([row]) => !isFine(row));
  for (const lane of [0, 1, 2]) for (const [row, z] of coarse) parts.addCell(row[lane], lane, z, board);
  for (const [row, z] of rows) isFine(row) ? parts.addFineRow(row, z) : parts.addRow(row, z);
  return parts.list;
}

class Parts {
  readonly list: RoadPart[] = [];
  private readonly counts = new Map<string, number>();

  /** Adds road or a hole between two edges. The road left beside a hole is a bridge. */
  addRoad(from: number, to: number, isHole: boolean, z: number, length: number): void {
    const inset = (edge: number) => (isHole && edge % 3 ? FORGIVEN_METRES : 0);
    const [left, right] = [LANE_EDGES[from] - inset(from), LANE_EDGES[to] + inset(to)];
    const x = (left + right) / 2;
    const width = (left - right) / ROAD_WIDTH_METRES;
    if (isHole) this.add('drop', x, 0, z, width, length / HOLE_METRES);
    else if (length === TIED_METRES && width === 1) this.add('RoadTied', 0, 0, z);
    else this.add('Road_Base', x, 0, z, width, length / DECK_METRES);
  }

  addCell(cell: string, lane: number, z: number, board = z): void {
    const x = LANES[lane];
    if ('123'.includes(cell)) this.add(`paopao0${cell}`, x, 0, z);
    if (cell === 'k') this.add('KeyFood', x, 0, z);
    if ('hK'.includes(cell)) this.add('KeyFood', x, heightOfJump(z - board), z);
    if ('aA'.includes(cell)) this.add('paopao01', x, heightOfJump(z - board), z);
  }

  /** Adds the small bubbles and the small obstacles of a row with nine columns. */
  addFineRow(row: string, z: number): void {
    for (const [i, cell] of [...row].entries()) {
      const x = LANES[0] - 2 * i;
      if ('123'.includes(cell))
        this.add(`paopao0${cell}`, x, 0, z, SMALL_BUBBLE_FRACTION, SMALL_BUBBLE_FRACTION, SMALL_BUBBLE_FRACTION);
      if (cell === 'i')
        this.add('zhangai01', x, 0, z, SMALL_OBSTACLE_FRACTION, SMALL_OBSTACLE_FRACTION, SMALL_OBSTACLE_FRACTION);
      if (cell === 'k') this.add('KeyFood', x, 0, z);
    }
  }

  addRow(row: string, z: number): void {
    const wall = row.replace(/[^#!]/g, '.');
    const giant = row.indexOf('GG');
    if (giant >= 0) this.add('zhangai01', 4 - 8 * giant, 0, z, ...GIANT_FACTORS);
    for (const [i, cell] of [...row].entries())
      if (cell === '^' && row !== BOARD) this.add('zhangai_xiepo', LANES[i], 0, z, 1 / 3);
    if (ROWS[row]) this.add(ROWS[row], 0, 0, z);
    else if (WALLS[wall]) this.add(WALLS[wall], 0, 0, z);
    else if (wall !== '...') throw new Error(`There is no wall like "${row}".`);
  }

  /** Adds an object. Copies of one kind are numbered in their names. */
  private add(kind: string, x: number, y: number, z: number, width = 1, length = 1, height = 1): void {
    const count = this.counts.get(kind) ?? 0;
    this.counts.set(kind, count + 1);
    const data = {
      ...{ localPositionX: x, localPositionY: y, localPositionZ: z },
      ...{ localRotationEulerX: 0, localRotationEulerY: 0, localRotationEulerZ: 0 },
      ...{ localScaleX: width, localScaleY: height, localScaleZ: length },
    };
    this.list.push({ name: count ? `${kind} (${count})` : kind, active: true, data });
  }
}

/** The length of a row, from one object to the next. */
export const ROW_METRES = 8;
/** The x of the middles of the lanes, from left to right. */
export const LANES = [8, 0, -8];
/** The length of the part "RoadTied". Each piece is as long as some of them. */
const TIED_METRES = 20;
const SMALL_BUBBLE_FRACTION = 0.62;
const SMALL_OBSTACLE_FRACTION = 0.45;
/** The width, length and height of an obstacle that shuts two lanes, as multiples of a usual one's. */
const GIANT_FACTORS = [2, 1.4, 1.6] as const;
/** The x of the edges of the road and of the lines between the lanes, from left to right. */
const LANE_EDGES = [13, 13 / 3, -13 / 3, -13];
/** The distance that the girl may stick out over the edge of a bridge without falling. */
const FORGIVEN_METRES = 1.6;

/** The row of a spring board. */
export const BOARD = '^^^';
/** The rows of the gates, by colour. */
export const GATES = ['rrr', 'yyy', 'bbb'];

/** The objects that span the whole road. */
const ROWS: Record<string, string> = {
  [BOARD]: 'zhangai_xiepo',
  ...Object.fromEntries(GATES.map((gate, i) => [gate, `ZhangaiBian_0${i + 1}`])),
};

const WALLS: Record<string, string> = {
  '#..': 'zhangai00',
  '.#.': 'zhangai01',
  '..#': 'zhangai02',
  '##.': 'zhangai03',
  '.##': 'zhangai04',
  '#.#': 'zhangai05',
  '!.!': 'zhangai06',
  '###': 'zhangai07',
};

/** Splits a piece where its holes begin or end. Objects stand in the middle of their row. */
function slices(rows: string[], length: number): [row: string, z: number, end: number][] {
  const shapes = rows.map((row) => (isFine(row) ? '...' : row.replace(/[^~KA]/g, '.').replace(/[KA]/g, '~')));
  const starts = [...shapes.keys()].filter((i) => shapes[i] !== shapes[i - 1]);
  if (!starts.length) return [['~~~', 0, length]];
  return starts.map((row, i) => [shapes[row], edge(row), i + 1 < starts.length ? edge(starts[i + 1]) : length]);
}

function isFine(row: string): boolean {
  return row.length > LANES.length;
}

function edge(row: number): number {
  return row ? (row - 0.5) * ROW_METRES : 0;
}

/** Groups neighbouring lanes that all have road, or all have none. */
function runs(row: string): [from: number, to: number, isHole: boolean][] {
  return [...row.matchAll(/~+|[^~]+/g)].map(({ 0: lanes, index }) => [index, index + lanes.length, lanes[0] === '~']);
}

/** The height of the jump at a distance behind the spring board. */
function heightOfJump(distance: number): number {
  const time = (distance / JUMP_LENGTH_METRES) * (JUMP_RISE_MS + JUMP_FALL_MS);
  const fraction = time < JUMP_RISE_MS ? 1 - time / JUMP_RISE_MS : (time - JUMP_RISE_MS) / JUMP_FALL_MS;
  return JUMP_HEIGHT_METRES * (1 - fraction ** 2);
}
