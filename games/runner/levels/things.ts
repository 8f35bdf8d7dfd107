import { type Piece, partsOf } from './segments';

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

/** What stands on pieces of road that begin at `start`. */
export function thingsOn(pieces: Piece[], start = 0): Thing[] {
  return partsOf(pieces).map(({ name, data }) => ({
    name,
    x: data.localPositionX,
    z: start + data.localPositionZ,
    width: data.localScaleX,
    length: data.localScaleZ,
  }));
}

export const isBubble = ({ name }: { name: string }) => name.startsWith('paopao');
export const isKey = ({ name }: { name: string }) => name.startsWith('KeyFood');
export const isGate = ({ name }: { name: string }) => name.startsWith('ZhangaiBian');
export const isBoard = ({ name }: { name: string }) => name.startsWith('zhangai_xiepo');
export const isWall = ({ name }: { name: string }) => name.startsWith('zhangai0');
export const isHole = ({ name }: { name: string }) => name.startsWith('drop');

/** A wall may have several spots; what can't be touched has none. */
export function spotsOf(thing: Thing): Spot[] {
  const { name, x, z, width, length } = thing;
  const spot = (x: number, z: number, wide: number, long: number) => ({
    x,
    z,
    wide: wide * width + GIRL.wide,
    long: long * length + GIRL.long,
  });
  if (isBubble(thing)) return [spot(x, z, 2.8, 2.8)];
  if (isKey(thing)) return [spot(x, z, 2.6, 2.6)];
  if (isHole(thing)) return [spot(x, z + 10 * length, 13, 9.5)];
  if (isWall(thing)) return WALLS[Number(name[8])].map(([own, half]) => spot(x + own * width, z, half, 2));
  return [];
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

/** How far behind a spring board she is above a thing. */
export function flightOver(thing: { name: string }): number {
  return isHole(thing) ? 64 : 56;
}

/** Where she is sure to have come down, and has seen what comes. */
export const LANDING = 85;
