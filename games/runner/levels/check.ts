import type { LevelRow, RoadRow } from '../script/Game/data/levels';
import { type Piece, partsOf, ROW } from './segments';
import { flightOver, LANDING, spotsOf, type Thing } from './things';
import { bestWay, type Chance, passages } from './ways';

/** What roads must keep to, so that the game can build them and a player can run them. */

export interface Roads {
  roads: RoadRow[];
  segments: Map<string, Piece[]>;
  levels: LevelRow[];
}

/** Answers in words what is wrong. */
export function faultsOf({ roads, segments, levels }: Roads): string[] {
  const drawn = roads.filter(({ ID }) => !MODELS.includes(ID));
  return [
    ...drawn.flatMap((road) =>
      segmentFaults(road, segments.get(String(road.ID))).map((fault) => `${road.name} ${fault}`),
    ),
    ...deadEnds(roads, segments).map((name) => `${name} may leave no way in an endless run`),
    ...levels.flatMap((level) => levelFaults(level, roads, segments).map((fault) => `Level ${level.ID} ${fault}`)),
  ];
}

/** Start, end and stair are no drawings. */
const MODELS = [888, 997, 999];
/** From this number on, segments may follow each other in any order. */
const ENDLESS = 200;
const isEndless = (ID: number) => ID >= ENDLESS && ID < 888;

/** How far she runs, at the highest speed that can be bought, while a finger takes her 2 to the side. */
const STRIDE = 4;

function segmentFaults({ length }: RoadRow, pieces?: Piece[]): string[] {
  if (!pieces) return ['has no drawing'];
  const things = thingsOn(pieces);
  const groups = groupsIn(things);
  const gates = things.filter(({ name }) => name.startsWith('ZhangaiBian'));
  const drawn = pieces.reduce((sum, piece) => sum + piece.length, 0);
  const worth = (own: string) => bestWay(chancesOf(things, own), -ROW / 2, length, STRIDE).worth;
  return listOf({
    [`is ${drawn} long, not ${length}`]: drawn !== length,
    [`has bubbles of the groups ${groups}`]: !'123'.startsWith(groups),
    'may have one gate, before its bubbles':
      gates.length > 1 || groupsIn(things.filter(({ z }) => z < gates[0]?.z)) !== '',
    'has no way for every colour': [...groups].some((own) => worth(own) < 1),
    'has no way': worth('123') < 0,
  });
}

/** Endless segments after which chance may leave no way. */
function deadEnds(roads: RoadRow[], segments: Map<string, Piece[]>): string[] {
  const drawn = roads.filter(({ ID }) => isEndless(ID));
  const stretches = drawn.map(({ ID, length }) => stretchOf(thingsOn(segments.get(String(ID)) ?? []), length));
  const ranks = drawn.map(({ ID }) => HARDER.filter((first) => ID >= first).length);
  const after = (i: number) =>
    stretches.filter((_, k) => !ranks[i] || !ranks[k] || ranks[k] === ranks[i] || ranks[k] === ranks[i] + 1);
  return trapsAmong(stretches, after).map((i) => drawn[i].name);
}

/** Long endless segments may stand between any others; the short ones, which begin here, grow harder. */
const HARDER = [300, 311, 329];

/** Where she gets to from each place, for each group that may turn out to have her colour. */
type Stretch = number[][][];

function stretchOf(things: Thing[], length: number, right = rightGroups('0', groupsIn(things), 0)): Stretch {
  return right.map((groups) => {
    const bad = chancesOf(things, groups).filter(({ worth }) => worth < 0);
    return passages(bad, -ROW / 2, length - ROW / 2, STRIDE);
  });
}

/**
 * A place to enter a stretch is safe when from there, whatever comes next, she gets to a safe place of that, and touches
 * nothing bad on the way. Answers the stretches that have none.
 */
function trapsAmong(stretches: Stretch[], after: (i: number) => Stretch[]): number[] {
  const safe = new Map(stretches.flat().map((ends) => [ends, new Set([...ends.keys()])]));
  const isSafe = (ends: number[], next: Stretch[]) =>
    ends.length > 0 && next.flat().every((other) => ends.some((place) => safe.get(other)?.has(place)));
  for (let isDone = false; !isDone; ) {
    isDone = true;
    for (const [i, stretch] of stretches.entries()) {
      for (const ends of stretch) {
        const places = safe.get(ends) as Set<number>;
        const lost = [...places].filter((place) => !isSafe(ends[place], after(i)));
        for (const place of lost) places.delete(place);
        if (lost.length) isDone = false;
        if (!places.size) return [i];
      }
    }
  }
  return [];
}

function levelFaults(level: LevelRow, roads: RoadRow[], segments: Map<string, Piece[]>): string[] {
  const { roadArr } = level;
  const { things, stretches, bubbles, energyAtFirst, end } = walk(level, roads, segments);
  const traps = trapsAmong(stretches, (i) => stretches.slice(i + 1, i + 2));
  const boards = things.filter(isBoard);
  const isHit = (thing: Thing) =>
    spotsOf(thing).some(({ z, long }) =>
      boards.some((board) => z + long > board.z + flightOver(thing) && z - long < board.z + LANDING),
    );
  return listOf({
    'begins or ends wrong': !/^888,1,.*,10[345],999,997$/.test(roadArr.join()),
    [`has ${roadArr.length} segments`]: roadArr.length < 31 || roadArr.length > 48,
    'rests more than five times': roadArr.filter((road) => road === 998).length > 5,
    'has no way': bestWay(chancesOf(things, '123'), 0, end, STRIDE).worth < 0,
    [`has a trap in its segment ${traps.map((i) => `${i + 1} (${roadArr[i]})`)}`]: traps.length > 0,
    'has an obstacle where she lands': things.filter(isObstacle).some(isHit),
    'has an obstacle before she has any energy': energyAtFirst < 10,
    [`gives ${bubbles} bubbles`]: START + bubbles < FULL,
  });
}

/** What a perfect player finds. Where colours are left to chance, he has bad luck. */
export function walk({ roadArr, colour }: LevelRow, roads: RoadRow[], segments: Map<string, Piece[]>) {
  const things: Thing[] = [];
  const stretches: Stretch[] = [];
  let [end, gate, bubbles, energyAtFirst] = [0, 1, 0, Number.POSITIVE_INFINITY];
  for (const [i, ID] of roadArr.entries()) {
    const own = thingsOn(segments.get(String(ID)) ?? [], end);
    const length = roads.find((road) => road.ID === ID)?.length ?? 0;
    const door = own.find(({ name }) => name.startsWith('ZhangaiBian'));
    if (door) gate = Number(door.name[13]);
    if (own.some(isObstacle)) energyAtFirst = Math.min(energyAtFirst, START + bubbles);
    const right = rightGroups(String(colour[i] || '0'), groupsIn(own), gate);
    bubbles += Math.min(
      ...right.map((groups) => bestWay(chancesOf(own, groups), end - ROW / 2, end + length, STRIDE).worth),
    );
    stretches.push(stretchOf(thingsOn(segments.get(String(ID)) ?? []), length, right));
    end += length;
    things.push(...own);
  }
  const stair = end - ENDING;
  return { things, stretches, bubbles, energyAtFirst, end, stair };
}

/** How long the stair is, with what lies behind it. */
const ENDING = 272;
/** The energy with which she starts, and that for the whole stair. */
const START = 3;
const FULL = 50;

/** The groups that may turn out to have her colour. */
function rightGroups(colors: string, groups: string, gate: number): string[] {
  const written = colors.split('_');
  if (written.length > 1) return [[...groups].filter((_, i) => Number(written[i]) === gate).join('')];
  return groups.length > 1 ? [...groups] : [groups];
}

function thingsOn(pieces: Piece[], start = 0): Thing[] {
  return partsOf(pieces).map(({ name, data }) => ({
    name,
    x: data.localPositionX,
    z: start + data.localPositionZ,
    width: data.localScaleX,
    length: data.localScaleZ,
  }));
}

/** Bubbles of some groups are good; she has to get past everything else, but for what she flies over. */
function chancesOf(things: Thing[], groups: string): Chance[] {
  const boards = things.filter(isBoard);
  const onFoot = things.filter((thing) => !boards.some(({ z }) => thing.z > z && thing.z < z + flightOver(thing)));
  return [
    ...obstaclesAmong(onFoot),
    ...onFoot.filter(isBubble).flatMap((thing) => {
      const worth = groups.includes(thing.name[7]) ? 1 : Number.NEGATIVE_INFINITY;
      return spotsOf(thing).map((spot) => ({ ...spot, worth }));
    }),
  ];
}

function obstaclesAmong(things: Thing[]): Chance[] {
  const spots = things.filter(isObstacle).flatMap(spotsOf);
  return spots.map((spot) => ({ ...spot, worth: Number.NEGATIVE_INFINITY }));
}

function isObstacle({ name }: Thing): boolean {
  return /^(zhangai0|drop)/.test(name);
}

function isBoard({ name }: Thing): boolean {
  return name.startsWith('zhangai_xiepo');
}

function isBubble({ name }: Thing): boolean {
  return name.startsWith('paopao');
}

function groupsIn(things: Thing[]): string {
  return ['1', '2', '3'].filter((group) => things.some(({ name }) => name.startsWith(`paopao0${group}`))).join('');
}

function listOf(faults: Record<string, boolean>): string[] {
  return Object.keys(faults).filter((fault) => faults[fault]);
}
