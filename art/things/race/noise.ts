/* Noise that repeats without a seam. Coordinates run from 0 to 1 across one tile. */

/** A fixed number from 0 to 1 for a grid point. */
function hash(x: number, y: number, seed = 0): number {
  const wave = Math.sin(x * 127.1 + y * 311.7 + seed * 74.7) * 43758.5453;
  return wave - Math.floor(wave);
}

/** 0 below `from`, 1 beyond `to`, eased between them; `to` may be the smaller. */
export function smoothstep(from: number, to: number, value: number): number {
  const part = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return part * part * (3 - 2 * part);
}

/** Soft value noise from 0 to 1, with `columns` bumps across the tile and `rows` along it. */
export function noise(u: number, v: number, columns: number, rows = columns, seed = 0): number {
  const [x, y] = [Math.floor(u * columns), Math.floor(v * rows)];
  const [right, down] = [smoothstep(0, 1, u * columns - x), smoothstep(0, 1, v * rows - y)];
  const at = (i: number, j: number) => hash(wrap(x + i, columns), wrap(y + j, rows), seed);
  const row = (j: number) => at(0, j) * (1 - right) + at(1, j) * right;
  return row(0) * (1 - down) + row(1) * down;
}

/** The position of a point in a Voronoi pattern. Distances are in cells. */
export interface Cell {
  /** To the nearest cell's centre, and how much further the second nearest is: 0 on a border. */
  centre: number;
  border: number;
  /** From that centre down to the point. */
  down: number;
  /** From 0 to 1, the same all over a cell. */
  id: number;
}

export function voronoi(u: number, v: number, columns: number, rows = columns, seed = 0): Cell {
  const [x, y] = [u * columns, v * rows];
  const cell = { centre: 9, border: 0, down: 0, id: 0 };
  let second = 9;
  for (let i = Math.floor(x) - 1; i <= Math.floor(x) + 1; i += 1) {
    for (let j = Math.floor(y) - 1; j <= Math.floor(y) + 1; j += 1) {
      const dice = (roll: number) => hash(wrap(i, columns), wrap(j, rows), seed + roll);
      const down = y - j - 0.1 - 0.8 * dice(1);
      const distance = Math.hypot(x - i - 0.1 - 0.8 * dice(0), down);
      second = Math.min(second, Math.max(distance, cell.centre));
      if (distance < cell.centre) Object.assign(cell, { centre: distance, down, id: dice(2) });
    }
  }
  cell.border = second - cell.centre;
  return cell;
}

/** The point pushed about by noise, so that straight lines wobble. */
export function warp(u: number, v: number, bumps: number, amount: number): [number, number] {
  return [u + (noise(u, v, bumps, bumps, 11) - 0.5) * amount, v + (noise(u, v, bumps, bumps, 12) - 0.5) * amount];
}

function wrap(index: number, count: number): number {
  return ((index % count) + count) % count;
}
