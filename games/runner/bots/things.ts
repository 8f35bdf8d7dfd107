import { type DrawnPiece, partsOf } from '../levels/segments';
import { AIR_HEIGHT_METRES, HOLE_METRES, ROAD_WIDTH_METRES } from '../script/Game/rules';
import { isBubble, isHole, isKey, isWall } from '../script/Game/world/partNames';

/** An object on the road: its name, its position, and its scale across and along the road. */
export interface Thing {
  name: string;
  x: number;
  /** The height above the road. */
  y: number;
  z: number;
  width: number;
  length: number;
}

/** An area around an object: the girl touches the object when her centre is inside. */
export interface Spot {
  x: number;
  z: number;
  /** Half of the spot's size across the road. */
  wide: number;
  /** Half of the spot's size along the road. */
  long: number;
}

/** The objects on pieces of road that begin at `start`. */
export function thingsOn(pieces: DrawnPiece[], start = 0): Thing[] {
  return partsOf(pieces).map(({ name, data }) => ({
    name,
    x: data.localPositionX,
    y: data.localPositionY,
    z: start + data.localPositionZ,
    width: data.localScaleX,
    length: data.localScaleZ,
  }));
}

/** Whether it can be touched only in a jump. */
export const isInTheAir = ({ y }: { y: number }) => y > AIR_HEIGHT_METRES;

/** Whether a spring board spans the whole road, so that nobody can run past it. */
export const isForEverybody = (board: { width: number }) => board.width === 1;

/** The areas of a bubble, a key, a hole or a wall, which may have several. Other objects have none. */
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
  if (isHole(thing)) return [spot(x, z + (HOLE_METRES / 2) * length, ROAD_WIDTH_METRES / 2, 9.5)];
  if (isWall(thing)) return WALLS[Number(name[8])].map(([own, half]) => spot(x + own * width, z, half, 2));
  return [];
}

/** Half of the size of the girl's collider, with a small margin. */
const GIRL = { wide: 1.4, long: 1 };

/** The obstacles of each wall: their x, and half of their width. */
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

/** The distance behind a spring board up to which the girl flies over an object. */
export function flightOver(thing: { name: string }): number {
  return isHole(thing) ? 64 : 56;
}

/** The distance behind a spring board at which she has landed, and the player has had time to look. */
export const LANDING_METRES = 85;
