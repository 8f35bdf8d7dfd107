import { isBoard, isBubble, isHole, isWall } from '../script/Game/world/partNames';
import { flightOver, isForEverybody, isInTheAir, spotsOf, type Thing } from './things';
import type { Chance } from './ways';

/* The value of objects to a player, depending on the bubble groups that have the girl's colour. */

/** The bubble groups among these objects: "123", "12", "1" or "". */
export function groupsIn(things: Thing[]): string {
  return ['1', '2', '3'].filter((group) => things.some(({ name }) => name.startsWith(`paopao0${group}`))).join('');
}

/** The groups that may have the girl's colour `own`, given the `colors` of the level table. */
export function rightGroups(groups: string, colors = '0', own = 0): string[] {
  const written = colors.split('_');
  if (written.length > 1) return [[...groups].filter((_, i) => Number(written[i]) === own).join('')];
  return groups.length > 1 ? [...groups] : [groups];
}

/**
 * The chances of a stretch: bubbles of the girl's colour are good, other bubbles and all obstacles bad. Objects that
 * she flies over don't count.
 */
export function chancesOf(things: Thing[], right: string): Chance[] {
  const counted = things.filter((thing) => {
    return (isBubble(thing) || isObstacle(thing)) && !isInTheAir(thing) && !isFlownOver(thing, things);
  });
  return counted.flatMap((thing) => {
    const worth = isBubble(thing) && right.includes(thing.name[7]) ? 1 : Number.NEGATIVE_INFINITY;
    return spotsOf(thing).map((spot) => ({ ...spot, worth }));
  });
}

/** The obstacles that the girl can run into. */
export function dangersIn(things: Thing[]): Thing[] {
  return things.filter((thing) => isObstacle(thing) && !isFlownOver(thing, things));
}

function isFlownOver(thing: Thing, things: Thing[]): boolean {
  const boards = things.filter((board) => isBoard(board) && isForEverybody(board));
  return boards.some((board) => thing.z > board.z && thing.z < board.z + flightOver(thing));
}

export function badOnes(things: Thing[], right: string): Chance[] {
  return chancesOf(things, right).filter(({ worth }) => worth < 0);
}

export function isObstacle(thing: Thing): boolean {
  return isWall(thing) || isHole(thing);
}
