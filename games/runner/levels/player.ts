import type { Node3D } from '#engine';
import type { Role } from '../script/Game/role/role';
import type { Piece } from '../script/Game/world/sceneBase';
import { flightOver, isBoard, isGate, isHole, isKey, isWall, spotsOf } from './things';
import { bestWay, type Chance, type Way } from './ways';

/** How well somebody plays. */
export interface Skill {
  /** How many frames pass until he looks again, and how far he looks ahead. */
  slow: number;
  sight: number;
  /** Which part of the road he runs over without minding it. */
  dreams: number;
  /** How far his finger goes in a frame. */
  hand: number;
}

export const SKILLS: Record<string, Skill> = {
  perfect: { slow: 2, sight: 90, dreams: 0, hand: 16 },
  average: { slow: 16, sight: 70, dreams: 0.14, hand: 11 },
  careless: { slow: 24, sight: 45, dreams: 0.6, hand: 9 },
};

/** Looks at the road and moves a finger, as well as his skill allows. */
export class Player {
  private frame = 0;
  private way?: Way;
  /** Where the way begins. */
  private from = 0;
  /** How awake he is on each stretch of the road. */
  private readonly awake: number[] = [];

  constructor(
    private readonly skill: Skill,
    private readonly girl: Role,
  ) {}

  /** Answers how far his finger goes in this frame, in units of the stage. */
  move(): number {
    if (this.frame % this.skill.slow === 0) this.look();
    this.frame += 1;
    const { x, z } = this.girl.role.worldPosition;
    const { steps } = this.way as Way;
    const step = Math.max(Math.round((z - this.from) / this.stride), 0) + 1; // a wall may have thrown her back
    const pull = (x - steps[Math.min(step, steps.length - 1)]) / STEERING;
    return Math.min(Math.max(pull, -this.skill.hand), this.skill.hand);
  }

  /** Chooses a way over what is in sight. */
  private look(): void {
    const { x, z } = this.girl.role.worldPosition;
    const things = this.inSight(z);
    const boards = things.filter(isBoard).map(placeOf);
    const gates = things.filter(isGate);
    const onFoot = things.filter((thing) => {
      return !boards.some((board) => placeOf(thing) > board && placeOf(thing) < board + flightOver(thing));
    });
    const chances = onFoot.flatMap((thing) => {
      const gate = gates.findLast((gate) => placeOf(gate) < placeOf(thing));
      return chancesOf(thing, gate ? Number(gate.name[13]) : this.girl.colorIndex);
    });
    this.from = z;
    this.way = bestWay(chances, z, z + this.skill.sight, this.stride, x);
  }

  /** How far she runs while the finger takes her from one place to the next. */
  private get stride(): number {
    return (2 / STEERING / this.skill.hand) * this.girl.states.MoveForward.speed * 1.2;
  }

  private inSight(z: number): Piece[] {
    const segments = (this.girl.scene.find('roadParent')?.children ?? []) as Node3D[];
    const things = segments.flatMap(({ children }) => children as Piece[]);
    return things.filter((thing) => {
      const ahead = placeOf(thing) - z;
      return thing.active && ahead > -45 && ahead < this.skill.sight && this.minds(thing);
    });
  }

  private minds(thing: Piece): boolean {
    const stretch = Math.floor(placeOf(thing) / 40);
    this.awake[stretch] ??= Math.random();
    const wakes = isHole(thing) ? 0.3 : 1; // a hole can hardly be overlooked
    return this.awake[stretch] >= this.skill.dreams * wakes;
  }
}

/** How far she goes for each unit of the stage. */
const STEERING = 0.06;

function placeOf({ parent, position }: Node3D): number {
  return (parent as Node3D).position.z + position.z;
}

/** What a thing means to her when she has this colour. Players keep away from what is bad, if they can. */
function chancesOf(thing: Piece, color: number): Chance[] {
  const { name, position, scale } = thing;
  const worth = worthOf(thing, color);
  const spots = spotsOf({ name, x: position.x, z: placeOf(thing), width: scale.x, length: scale.z });
  const near = spots.map(({ x, z, wide, long }) => ({ x, z, wide: wide + 1.5, long: long + 4, worth: worth / 50 }));
  return [...spots.map((spot) => ({ ...spot, worth })), ...(worth < 0 ? near : [])];
}

function worthOf(thing: Piece, color: number): number {
  if (thing.colorIndex) return thing.colorIndex === color ? 1 : -2;
  if (isKey(thing)) return 3;
  if (isHole(thing)) return -50;
  return isWall(thing) ? -10 : 0;
}
