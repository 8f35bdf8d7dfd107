import { type DrawnPiece, ROW_METRES } from '../levels/segments';
import type { LevelRow, RoadRow } from '../script/Game/data/levels';
import { gateColorOf, isBoard, isBubble, isGate } from '../script/Game/world/partNames';
import { badOnes, chancesOf, dangersIn, groupsIn, rightGroups } from './chances';
import { isForEverybody, isInTheAir, type Thing, thingsOn } from './things';
import { type Stretch, stretchOf } from './traps';
import { bestWay, STRIDE_METRES } from './ways';

/** The road of a level as a perfect player runs it, with the worst of all random colours. */
export class Course {
  readonly things: Thing[] = [];
  readonly stretches: Stretch[] = [];
  /** The z at which the finish stair begins. */
  stair = 0;
  /** The number of right bubbles. */
  bubbles = 0;
  /** Entries whose segment doesn't exist, or whose colours don't match it. */
  readonly unknown: string[] = [];

  private readonly legs: Leg[] = [];
  private gate = 1;

  constructor({ roadArr, colour }: LevelRow, roads: RoadRow[], segments: Map<string, DrawnPiece[]>) {
    for (const [i, ID] of roadArr.entries()) {
      const pieces = segments.get(String(ID));
      const road = roads.find((road) => road.ID === ID);
      const colors = String(colour[i] || '0');
      if (!road || !fits(colors, groupsIn(thingsOn(pieces ?? [])))) this.unknown.push(`${ID}:${colors}`);
      else if (pieces) this.add(pieces, road.length, colors);
    }
  }

  /** The energy of a perfect player at the first obstacle, or at the first wrong colour in the middle lane. */
  get energyAtFirst(): number {
    return (
      START_ENERGY + (this.legs.find(({ isDanger, isChoice }) => isDanger || isChoice)?.bubblesBefore ?? this.bubbles)
    );
  }

  /** The least energy that a revived player, who starts without any, can gain before the next obstacle counts. */
  get energyAfterRevive(): number {
    const dangers = this.legs.filter(({ isDanger }) => isDanger);
    const found = dangers.map((fall) => {
      const next = dangers.find(({ start }) => start >= fall.start + GRACE_METRES);
      return next ? next.bubblesBefore - fall.bubblesAfter : Number.POSITIVE_INFINITY;
    });
    return Math.min(...found);
  }

  private add(pieces: DrawnPiece[], length: number, colors: string): void {
    const things = thingsOn(pieces);
    const gate = things.find(isGate);
    if (gate) this.gate = gateColorOf(gate.name);
    const right = rightGroups(groupsIn(things), colors, this.gate);
    const found = right.map((own) => bestWay(chancesOf(things, own), -ROW_METRES / 2, length, STRIDE_METRES).worth);
    const bubblesBefore = this.bubbles;
    this.bubbles += Math.min(...found) + inFlight(things).length;
    const isDanger = dangersIn(things).length > 0;
    const isChoice = right.some((own) => badOnes(things.filter(isBubble), own).some(({ x }) => x === 0));
    this.legs.push({ start: this.stair, isDanger, isChoice, bubblesBefore, bubblesAfter: this.bubbles });
    this.stretches.push(stretchOf(things, length, right));
    this.things.push(...thingsOn(pieces, this.stair));
    this.stair += length;
  }
}

/** A segment of the course. */
interface Leg {
  start: number;
  isDanger: boolean;
  isChoice: boolean;
  bubblesBefore: number;
  bubblesAfter: number;
}

/** The bubbles that everybody can reach in a jump. */
function inFlight(things: Thing[]): Thing[] {
  const isLifted = things.some((thing) => isBoard(thing) && isForEverybody(thing));
  return isLifted ? things.filter((thing) => isBubble(thing) && isInTheAir(thing)) : [];
}

/** Whether the colours of the level table name one colour for each bubble group. */
function fits(colors: string, groups: string): boolean {
  return colors === '0' || (/^[0-3](_[0-3])+$/.test(colors) && colors.split('_').length === groups.length);
}

/** The distance covered during the grace time after a revive. */
const GRACE_METRES = 150;

/** The energy at the start of a run, as long as its skill is on the first level. */
export const START_ENERGY = 3;
