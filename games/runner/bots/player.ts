import type { Node3D } from '#engine';
import type { Role } from '../script/Game/role/role';
import { STEERING_FACTOR } from '../script/Game/rules';
import { gateColorOf, isBoard, isGate, isHole, isKey, isWall } from '../script/Game/world/partNames';
import type { Piece } from '../script/Game/world/sceneBase';
import { flightOver, isInTheAir, spotsOf } from './things';
import { bestWay, type Chance, type Way } from './ways';

/** The skill of a bot. */
export interface Skill {
  /** The time between two looks at the road, in frames. */
  reaction: number;
  /** The distance that he sees ahead, in metres. */
  sight: number;
  /** The fraction of the road on which he pays no attention. */
  inattention: number;
  /** The greatest move of the finger in a frame, in stage units. */
  hand: number;
  /** The x of the lane in which he stays, whatever comes, in metres. */
  lane?: number;
}

export const SKILLS = {
  perfect: { reaction: 2, sight: 90, inattention: 0, hand: 16 },
  average: { reaction: 16, sight: 70, inattention: 0.14, hand: 11 },
  careless: { reaction: 24, sight: 45, inattention: 0.6, hand: 9 },
} satisfies Record<string, Skill>;

/** A simulated player: looks at the road and moves a finger, as well as his skill allows. */
export class Player {
  private frame = 0;
  private way?: Way;
  /** The z at which the way begins. */
  private from = 0;
  /** His attention on each stretch of the road, from 0 to 1. */
  private readonly attention: number[] = [];

  constructor(
    private readonly skill: Skill,
    private readonly girl: Role,
  ) {}

  /** The move of the finger in this frame, in stage units. */
  move(): number {
    const pull = (this.girl.role.worldPosition.x - (this.skill.lane ?? this.goal())) / STEERING_FACTOR;
    return Math.min(Math.max(pull, -this.skill.hand), this.skill.hand);
  }

  /** The x where he wants to be next. */
  private goal(): number {
    if (this.frame % this.skill.reaction === 0) this.look();
    this.frame += 1;
    const { steps } = this.way as Way;
    const step = Math.max(Math.round((this.girl.role.worldPosition.z - this.from) / this.stride), 0) + 1; // a wall may have thrown her back
    return steps[Math.min(step, steps.length - 1)];
  }

  /** Chooses the best way over the road in sight. */
  private look(): void {
    const { x, z } = this.girl.role.worldPosition;
    const things = this.inSight(z);
    const boards = things.filter((thing) => isBoard(thing) && thing.scale.x === 1).map(zOf);
    const gates = things.filter(isGate);
    const onFoot = things.filter((thing) => {
      return !boards.some((board) => zOf(thing) > board && zOf(thing) < board + flightOver(thing));
    });
    const chances = onFoot.flatMap((thing) => {
      const gate = gates.findLast((gate) => zOf(gate) < zOf(thing));
      return chancesOf(thing, gate ? gateColorOf(gate.name) : this.girl.colorIndex);
    });
    this.from = z;
    this.way = bestWay(chances, z, z + this.skill.sight, this.stride, x);
  }

  /** The distance that the girl runs while the finger moves her from one column to the next. */
  private get stride(): number {
    return (2 / STEERING_FACTOR / this.skill.hand) * this.girl.states.MoveForward.speed * 1.2;
  }

  private inSight(z: number): Piece[] {
    const things = this.girl.segments.flatMap(({ children }) => children as Piece[]);
    return things.filter((thing) => {
      const ahead = zOf(thing) - z;
      return thing.active && ahead > -45 && ahead < this.skill.sight && this.notices(thing);
    });
  }

  private notices(thing: Piece): boolean {
    const stretch = Math.floor(zOf(thing) / 40);
    this.attention[stretch] ??= Math.random();
    const fraction = isHole(thing) ? 0.3 : 1; // a hole can hardly be overlooked
    return this.attention[stretch] >= this.skill.inattention * fraction;
  }
}

function zOf({ parent, position }: Node3D): number {
  return (parent as Node3D).position.z + position.z;
}

/** The value of an object to a girl of this colour. Players keep some distance from bad ones. */
function chancesOf(thing: Piece, color: number): Chance[] {
  const { name, position, scale } = thing;
  const worth = worthOf(thing, color);
  const spots = spotsOf({ name, x: position.x, y: position.y, z: zOf(thing), width: scale.x, length: scale.z });
  const near = spots.map(({ x, z, wide, long }) => ({ x, z, wide: wide + 1.5, long: long + 4, worth: worth / 50 }));
  return [...spots.map((spot) => ({ ...spot, worth })), ...(worth < 0 ? near : [])];
}

function worthOf(thing: Piece, color: number): number {
  if (isInTheAir(thing.position)) return 0;
  if (thing.colorIndex) return thing.colorIndex === color ? 1 : -2;
  if (isKey(thing)) return 3;
  if (isHole(thing)) return -50;
  return isWall(thing) ? -10 : 0;
}
