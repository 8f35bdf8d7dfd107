/** A thing on the road: its name, where it is, and how often it is as wide and as long as its model. */
export interface Thing {
  name: string;
  x: number;
  z: number;
  width: number;
  length: number;
}

/** Where the middle of the girl must not come, or must, to touch a thing. */
export interface Spot {
  x: number;
  z: number;
  /** So far from its middle, to the side and along the road. */
  wide: number;
  long: number;
}

/** The part of her that touches things, and a little room. */
const GIRL = { wide: 1.4, long: 1 };

/** The cactuses of each wall: where they stand, and half their width. */
const WALLS: [x: number, half: number][][] = [
  [[8, 3.6]],
  [[0, 3.6]],
  [[-8, 3.6]],
  [[4, 7.6]],
  [[-4, 7.6]],
  [
    [8, 3.6],
    [-8, 3.6],
  ],
  [
    [5.8, 1.6],
    [-5.8, 1.6],
  ],
  [[0, 11.6]],
];

/** A wall may have several spots; what can't be touched has none. */
export function spotsOf({ name, x, z, width, length }: Thing): Spot[] {
  const spot = (x: number, z: number, wide: number, long: number) => ({
    x,
    z,
    wide: wide * width + GIRL.wide,
    long: long * length + GIRL.long,
  });
  if (name.startsWith('paopao')) return [spot(x, z, 2.8, 2.8)];
  if (name.startsWith('KeyFood')) return [spot(x, z, 2.6, 2.6)];
  if (name.startsWith('drop')) return [spot(x, z + 10 * length, 13, 9.5)];
  if (name.startsWith('zhangai_xiepo')) return [spot(x, z + 1, 12.5, 0.8)];
  if (name.startsWith('zhangai0'))
    return WALLS[Number(name[8])].map(([own, half]) => spot(x + own * width, z, half, 2));
  return [];
}

/** How far behind a spring board she is above a thing. */
export function flightOver({ name }: { name: string }): number {
  return name.startsWith('drop') ? 64 : 56;
}

/** Where she is sure to have come down, and has seen what comes. */
export const LANDING = 85;
