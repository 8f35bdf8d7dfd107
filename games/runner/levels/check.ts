import type { LevelRow, RoadRow } from '../script/Game/data/levels';
import { GATES, type Piece } from './segments';
import { bubblesOnWay, landings, type Obstacle, obstaclesIn, type Row, rowsOf } from './ways';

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
    ...levels.flatMap((level) => levelFaults(level, roads, segments).map((fault) => `Level ${level.ID} ${fault}`)),
  ];
}

/** Start, end and stair are no drawings. */
const MODELS = [888, 997, 999];
/** From this number on, segments may follow each other in any order. */
const ENDLESS = 200;
/** How far obstacles are apart at least. */
const APART = 25;

function segmentFaults({ ID, length }: RoadRow, pieces?: Piece[]): string[] {
  if (!pieces) return ['has no drawing'];
  const rows = rowsOf(pieces);
  const groups = groupsIn(rows);
  const gates = rows.filter(({ lanes }) => GATES.includes(lanes));
  const drawn = pieces.reduce((sum, piece) => sum + piece.length, 0);
  const border = [{ start: 0, end: -APART / 2 }, ...obstaclesIn(rows), { start: length + APART / 2, end: 0 }];
  return listOf({
    [`is ${drawn} long, not ${length}`]: drawn !== length,
    [`has bubbles of the groups ${groups}`]: !'123'.startsWith(groups),
    'may have one gate, before its bubbles':
      gates.length > 1 || groupsIn(rows.filter(({ z }) => z < gates[0]?.z)) !== '',
    'has no way for every colour': [...groups].some((own) => bubblesOnWay(rows, own) < 0),
    'has no way': bubblesOnWay(rows, groups) < 0,
    'has something in the way too near its ends': ID >= ENDLESS && areCrowded(border),
  });
}

function levelFaults(level: LevelRow, roads: RoadRow[], segments: Map<string, Piece[]>): string[] {
  const { roadArr } = level;
  const { rows, bubbles, energyAtFirst } = walk(level, roads, segments);
  const obstacles = obstaclesIn(rows);
  const isHit = ({ start, end }: Obstacle) => obstacles.some((other) => other.end > start && other.start < end);
  return listOf({
    'begins or ends wrong': !/^888,1,.*,10[345],999,997$/.test(roadArr.join()),
    [`has ${roadArr.length} segments`]: roadArr.length < 31 || roadArr.length > 48,
    'rests more than five times': roadArr.filter((road) => road === 998).length > 5,
    'has obstacles too near each other': areCrowded(obstacles),
    'has an obstacle where she lands': landings(rows).some(isHit),
    'has an obstacle before she has any energy': energyAtFirst < 10,
    [`gives ${bubbles} bubbles`]: bubbles < 50 || bubbles > 75,
  });
}

/** What a perfect player finds. Where colours are left to chance, he has bad luck. */
export function walk({ roadArr, colour }: LevelRow, roads: RoadRow[], segments: Map<string, Piece[]>) {
  const rows: Row[] = [];
  let [z, gate, bubbles, energyAtFirst] = [0, 1, 0, Number.POSITIVE_INFINITY];
  for (const [i, ID] of roadArr.entries()) {
    const own = rowsOf(segments.get(String(ID)) ?? [], z);
    gate = own.reduce((color, { lanes }) => GATES.indexOf(lanes) + 1 || color, gate);
    if (obstaclesIn(own).length) energyAtFirst = Math.min(energyAtFirst, START + bubbles);
    bubbles += Math.min(
      ...rightGroups(String(colour[i] || '0'), groupsIn(own), gate).map((right) => bubblesOnWay(own, right)),
    );
    z += roads.find((road) => road.ID === ID)?.length ?? 0;
    rows.push(...own);
  }
  return { rows, bubbles, energyAtFirst };
}

/** The energy with which she starts. */
const START = 3;

/** The groups that may turn out to have her colour. */
function rightGroups(colors: string, groups: string, gate: number): string[] {
  const written = colors.split('_');
  if (written.length > 1) return [[...groups].filter((_, i) => Number(written[i]) === gate).join('')];
  return groups.length > 1 ? [...groups] : [groups];
}

function groupsIn(rows: Row[]): string {
  return ['1', '2', '3'].filter((group) => rows.some(({ lanes }) => lanes.includes(group))).join('');
}

function areCrowded(obstacles: Obstacle[]): boolean {
  return obstacles.some(({ start }, i) => i > 0 && start - obstacles[i - 1].end < APART);
}

function listOf(faults: Record<string, boolean>): string[] {
  return Object.keys(faults).filter((fault) => faults[fault]);
}
