import type { LevelRow, RoadRow } from '../script/Game/data/levels';
import { chancesOf, groupsIn, isObstacle, rightGroups } from './chances';
import { type Piece, ROW } from './segments';
import { isGate, type Thing, thingsOn } from './things';
import { type Stretch, stretchOf } from './traps';
import { bestWay, STRIDE } from './ways';

/** The road of a level as a perfect player runs it. Where colours are left to chance, he has bad luck. */
export class Course {
  readonly things: Thing[] = [];
  readonly stretches: Stretch[] = [];
  /** Where the stair begins. */
  stair = 0;
  /** How many bubbles he finds. */
  bubbles = 0;
  /** What he has when he comes to the first obstacle. */
  energyAtFirst = Number.POSITIVE_INFINITY;

  private gate = 1;

  constructor({ roadArr, colour }: LevelRow, roads: RoadRow[], segments: Map<string, Piece[]>) {
    for (const [i, ID] of roadArr.entries()) {
      const pieces = segments.get(String(ID));
      const length = roads.find((road) => road.ID === ID)?.length ?? 0;
      if (pieces) this.add(pieces, length, String(colour[i] || '0'));
    }
  }

  private add(pieces: Piece[], length: number, colors: string): void {
    const things = thingsOn(pieces);
    const gate = things.find(isGate);
    if (gate) this.gate = Number(gate.name[13]);
    if (things.some(isObstacle)) this.energyAtFirst = Math.min(this.energyAtFirst, START + this.bubbles);
    const right = rightGroups(groupsIn(things), colors, this.gate);
    const found = right.map((own) => bestWay(chancesOf(things, own), -ROW / 2, length, STRIDE).worth);
    this.bubbles += Math.min(...found);
    this.stretches.push(stretchOf(things, length, right));
    this.things.push(...thingsOn(pieces, this.stair));
    this.stair += length;
  }
}

/** The energy with which she starts. */
export const START = 3;
