import { BOARD, type Piece, ROW } from './segments';

/** Ways through drawn roads. */

export interface Row {
  lanes: string;
  z: number;
}

export interface Obstacle {
  start: number;
  end: number;
}

/** The rows of pieces that follow each other; where there is no road, rows of nothing. */
export function rowsOf(pieces: Piece[], start = 0): Row[] {
  let from = start;
  return pieces.flatMap(({ length, rows }) => {
    const drawn = rows.length ? rows : Array<string>(Math.ceil(length / ROW)).fill('~~~');
    const own = drawn.map((lanes, i) => ({ lanes, z: from + i * ROW }));
    from += length;
    return own;
  });
}

/** What she has to get past, and what lies where she comes down from a spring board. */
export function obstaclesIn(rows: Row[]): Obstacle[] {
  const obstacles: Obstacle[] = [];
  let before = '';
  for (const { lanes, z } of onFoot(rows)) {
    const shape = lanes.replace(/[^#!~]/g, '.');
    const last = obstacles.at(-1);
    if (shape === before && last && z - last.end === ROW) last.end = z;
    else if (shape !== '...') obstacles.push({ start: z, end: z });
    before = shape;
  }
  return obstacles;
}

/** The most bubbles of some groups on a way that touches nothing else; less than 0 when there is no such way. */
export function bubblesOnWay(rows: Row[], groups: string): number {
  let best = [0, 0, 0];
  for (const { lanes } of onFoot(rows)) {
    const near = (lane: number) => Math.max(...best.slice(Math.max(lane - 1, 0), lane + 2));
    best = best.map((_, lane) => near(lane) + worth(lanes[lane], groups));
  }
  return Math.max(...best);
}

export function landings(rows: Row[]): Obstacle[] {
  return rows.filter(({ lanes }) => lanes === BOARD).map(({ z }) => ({ start: z + FLIGHT, end: z + LANDING }));
}

/** She flies over the rest. */
function onFoot(rows: Row[]): Row[] {
  const boards = rows.filter(({ lanes }) => lanes === BOARD);
  return rows.filter(({ z }) => !boards.some((board) => z > board.z && z <= board.z + FLIGHT));
}

/** How far behind a spring board she is above everything, and where she is sure to have come down. */
const FLIGHT = 56;
const LANDING = 85;

function worth(cell: string, groups: string): number {
  if ('123'.includes(cell)) return groups.includes(cell) ? 1 : Number.NEGATIVE_INFINITY;
  return '#!~'.includes(cell) ? Number.NEGATIVE_INFINITY : 0;
}
