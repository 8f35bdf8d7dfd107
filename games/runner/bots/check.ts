import { listOf } from '#tools';
import { type DrawnPiece, LANES, ROW_METRES } from '../levels/segments';
import type { LevelRow, RoadRow } from '../script/Game/data/levels';
import {
  FULL_ENERGY,
  LONG_IDS,
  RUN_UP_METRES,
  SHORT_IDS,
  SKIPPED_METRES,
  WALL_ENERGY,
  WRONG_BUBBLE_ENERGY,
} from '../script/Game/rules';
import {
  isBoard,
  isGate,
  isHole,
  isKey,
  isWall,
  STAIR_ROAD,
  START_ROAD,
  TOP_ROAD,
} from '../script/Game/world/partNames';
import { badOnes, chancesOf, dangersIn, groupsIn, isObstacle, rightGroups } from './chances';
import { Course, START_ENERGY } from './course';
import { flightOver, isInTheAir, LANDING_METRES, spotsOf, type Thing, thingsOn } from './things';
import { findTrap, stretchOf } from './traps';
import { bestWay, STRIDE_METRES } from './ways';

/* The rules for roads: the game can build them, and a player can run them. */

export interface Roads {
  roads: RoadRow[];
  segments: Map<string, DrawnPiece[]>;
  levels: LevelRow[];
}

/** Describes all violations. */
export function faultsOf({ roads, segments, levels }: Roads): string[] {
  const drawn = roads.filter(({ name }) => !MODELS.includes(name));
  return [
    ...drawn.flatMap(({ ID, name, length }) =>
      segmentFaults(length, segments.get(String(ID))).map((fault) => `${name} ${fault}`),
    ),
    ...twinsAmong(drawn, segments),
    ...endlessFaults(drawn, segments),
    ...levels.flatMap((level) =>
      levelFaults(level, new Course(level, roads, segments)).map((fault) => `Level ${level.ID} ${fault}`),
    ),
  ];
}

/** The segments that are models instead of drawings. */
const MODELS = [START_ROAD, STAIR_ROAD, TOP_ROAD];

function segmentFaults(length: number, pieces?: DrawnPiece[]): string[] {
  if (!pieces) return ['has no drawing'];
  const things = thingsOn(pieces);
  const groups = groupsIn(things);
  const gates = things.filter(isGate);
  const drawn = pieces.reduce((sum, piece) => sum + piece.length, 0);
  const right = rightGroups(groupsIn(things.filter((thing) => !isInTheAir(thing))));
  const worthFor = (own: string) => bestWay(chancesOf(things, own), -ROW_METRES / 2, length, STRIDE_METRES).worth;
  return listOf({
    [`is ${drawn} long, not ${length}`]: drawn !== length,
    [`has bubbles of the groups ${groups}`]: !'123'.startsWith(groups),
    'may have one gate, before its bubbles':
      gates.length > 1 || groupsIn(things.filter(({ z }) => z < gates[0]?.z)) !== '',
    'has no fair way': right.some((own) => worthFor(own) < own.length),
    'has something in the way at its very end': badOnes(things, '123').some(
      ({ z, long }) => z + long > length - ROW_METRES / 2,
    ),
    'has an obstacle where she lands': isLandingBlocked(things),
    'has a key out of reach': things.filter(isKey).some((key) => !right.every((own) => isInReach(key, things, own))),
  });
}

function twinsAmong(roads: RoadRow[], segments: Map<string, DrawnPiece[]>): string[] {
  const looks = roads.map(({ ID }) => JSON.stringify(segments.get(String(ID)) ?? ID));
  return roads.flatMap(({ name }, i) => {
    const first = looks.indexOf(looks[i]);
    return first < i ? [`${name} is the same as ${roads[first].name}`] : [];
  });
}

/** Whether a key can be reached without a mistake. */
function isInReach(key: Thing, things: Thing[], right: string): boolean {
  const prizes = spotsOf(key).map((spot) => ({ ...spot, worth: 1 }));
  return bestWay([...badOnes(things, right), ...prizes], -ROW_METRES / 2, key.z + ROW_METRES, STRIDE_METRES).worth > 0;
}

/** Lists the endless segments that may leave no way in some combination. */
function endlessFaults(roads: RoadRow[], segments: Map<string, DrawnPiece[]>): string[] {
  const drawn = roads.filter(({ ID }) => rankOf(ID) >= 0);
  const things = drawn.map(({ ID }) => thingsOn(segments.get(String(ID)) ?? []));
  const stretches = things.map((own, i) => stretchOf(own, drawn[i].length, rightGroups(groupsIn(own))));
  const ranks = drawn.map(({ ID }) => rankOf(ID));
  const canFollow = (i: number, next: number) => !ranks[i] || !ranks[next] || [0, 1].includes(ranks[next] - ranks[i]);
  const trap = findTrap(stretches, (i) => stretches.filter((_, next) => canFollow(i, next)));
  const harsh = drawn.filter((_, i) => !ranks[i] && dangersIn(things[i]).some((danger) => shuts(danger, 0)));
  return [
    ...(trap < 0 ? [] : [`${drawn[trap].name} may leave no way in an endless run`]),
    ...harsh.map(({ name }) => `${name} may begin an endless run, but has an obstacle in the middle`),
  ];
}

/** The group of an endless segment: 0 for long ones, which stand between any others, 1 to 3 for short ones; else -1. */
function rankOf(ID: number): number {
  return [LONG_IDS, ...SHORT_IDS].findIndex(([first, last]) => ID >= first && ID <= last);
}

function levelFaults({ ID, roadArr }: LevelRow, course: Course): string[] {
  const { things, stretches, bubbles, unknown, energyAtFirst, energyAfterRevive } = course;
  const walls = things.filter(isWall);
  const sudden = walls.find((wall) => walls.some((next) => isTooClose(wall, next)));
  const trap = findTrap(stretches, (i) => stretches.slice(i + 1, i + 2));
  const boards = things.filter(isBoard);
  const holes = dangersIn(things).filter(isHole);
  return listOf({
    [`names what isn't there: ${unknown.join(' ')}`]: unknown.length > 0,
    'begins or ends wrong': !/^888,1,.*,10[345],999,997$/.test(roadArr.join()),
    [`has ${roadArr.length} segments`]: roadArr.length < 31 || roadArr.length > 48,
    'rests more than five times': roadArr.filter((road) => road === 998).length > 5,
    [`may leave no way after ${roadArr.slice(0, trap + 2).join(' ')}`]: trap >= 0,
    'has an obstacle where she lands': isLandingBlocked(things),
    'puts her back over a hole': holes.some((hole) => things.some((next) => isHole(next) && leadsInto(hole, next))),
    'puts her back on the stair': holes.some(
      (hole) => skippedFrom(hole) + SKIPPED_METRES > course.stair - RUN_UP_METRES,
    ),
    'puts her back behind a spring board': holes.some((hole) => boards.some((board) => isSkippedAfter(hole, board))),
    [`leaves no time to dodge after the wall at ${sudden?.z}`]: sudden !== undefined,
    'may hurt her before she has any energy': energyAtFirst < WALL_ENERGY,
    [`gives ${energyAfterRevive} bubbles after a revive`]:
      energyAfterRevive < (ID > LEARNING_LEVELS ? WRONG_BUBBLE_ENERGY + 1 : WALL_ENERGY),
    [`gives ${bubbles} bubbles`]:
      START_ENERGY + bubbles < FULL_ENERGY || START_ENERGY + bubbles > FULL_ENERGY + SPARE_ENERGY,
  });
}

/** The energy to spare: with more, careless players would fill the gauge, and good ones long before the stair. */
const SPARE_ENERGY = 20;
/** Up to this level, a revived player has gained the energy that a wall costs before he can meet one. */
const LEARNING_LEVELS = 1;

/** Whether a wall follows another one too closely. It may do so only if one lane leads past both. */
function isTooClose(wall: Thing, next: Thing): boolean {
  return next.z > wall.z && next.z < wall.z + 25 && LANES.every((x) => shuts(wall, x) || shuts(next, x));
}

function shuts(obstacle: Thing, lane: number): boolean {
  return spotsOf(obstacle).some(({ x, wide }) => Math.abs(x - lane) < wide);
}

function isLandingBlocked(things: Thing[]): boolean {
  const boards = things.filter(isBoard);
  return things.some((thing) => isObstacle(thing) && boards.some((board) => isWhereSheLands(thing, board)));
}

function isWhereSheLands(thing: Thing, board: Thing): boolean {
  const start = board.z + flightOver(thing);
  return spotsOf(thing).some(({ z, long }) => z + long > start && z - long < board.z + LANDING_METRES);
}

/** The last z at which she can fall into a hole. */
function skippedFrom(hole: Thing): number {
  const [{ z, long }] = spotsOf(hole);
  return z + long;
}

function isSkippedAfter(hole: Thing, board: Thing): boolean {
  const [{ z, long }] = spotsOf(hole);
  return board.z > z && board.z < z + long + SKIPPED_METRES;
}

/** Whether a revive after a fall into one hole can put her over another one. */
function leadsInto(hole: Thing, next: Thing): boolean {
  const [[here], [there]] = [spotsOf(hole), spotsOf(next)];
  const isAhead = Math.abs(here.z + SKIPPED_METRES - there.z) < here.long + there.long;
  return isAhead && Math.abs(here.x - there.x) < here.wide + there.wide - 4; // holes side by side share a line
}
