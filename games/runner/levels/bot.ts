import { step } from '../../../engine/frame';
import { fingers } from '../../../engine/screen/touch';
import { FRAME } from '../../../engine/time/pace';
import type { Node3D } from '../../../engine/world/node3d';
import * as Control3D from '../script/Game/control3D';
import * as GameData from '../script/Game/data/gameData';
import { LevelMode } from '../script/Game/enums';
import { GameEvent } from '../script/Game/events';
import { Role } from '../script/Game/role/role';
import type { Piece } from '../script/Game/world/sceneBase';
import * as VynControl from '../vyn/control';
import * as VynEvent from '../vyn/event';
import { flightOver, spotsOf } from './things';
import { bestWay, type Chance, type Way } from './ways';

/** How well somebody plays. */
export interface Skill {
  /** How long he takes to see what has changed, in frames. */
  slow: number;
  /** Which part of all things he overlooks. */
  overlooks: number;
  /** How far his finger goes in a frame. */
  hand: number;
}

export const SKILLS: Record<string, Skill> = {
  perfect: { slow: 2, overlooks: 0, hand: 16 },
  average: { slow: 14, overlooks: 0.07, hand: 11 },
  careless: { slow: 30, overlooks: 0.35, hand: 8 },
};

export interface Outcome {
  won: boolean;
  /** What she had at the end. */
  energy: number;
  keys: number;
  /** How far she has come. */
  way: number;
}

/** Plays a level, or an endless run, up to the stair or the first defeat. The same `seed` gives the same run. */
export function play(level: number | 'endless', skill: Skill, seed: number): Outcome {
  const { random } = Math;
  Math.random = dice(seed);
  const run = new Run(skill);
  GameData.Level.mode = level === 'endless' ? LevelMode.endless : LevelMode.common;
  if (level === 'endless') Control3D.showEndLess();
  else {
    VynControl.Game.level = level;
    Control3D.showMainScene();
  }
  Control3D.start();
  const outcome = run.toItsEnd();
  Math.random = random;
  return outcome;
}

function dice(seed: number): () => number {
  let last = seed * 7919 + 1;
  return () => {
    last = (last * 48271) % 2147483647;
    return last / 2147483647;
  };
}

class Run {
  private finger = 288;
  private way?: Way;
  /** Where the way begins. */
  private from = 0;
  private readonly seen = new Map<Node3D, boolean>();
  private keys = 0;
  private isLost = false;

  constructor(private readonly skill: Skill) {}

  toItsEnd(): Outcome {
    VynEvent.register(GameEvent.Resurgence, this, () => {
      this.isLost = true;
    });
    VynEvent.register(GameEvent.pickedKey, this, () => {
      this.keys += 1;
    });
    fingers.press(1, this.finger, 600);
    const { Bubble } = Role.ins.states;
    for (let frame = 0; !this.isLost && !Bubble.isDestination; frame += 1) {
      if (frame % this.skill.slow === 0) this.look();
      this.steer();
      step(FRAME);
    }
    fingers.loseAll();
    VynEvent.offAllCaller(this);
    const won = Bubble.isDestination;
    return { won, energy: Bubble.rainbowEnergyNum, keys: this.keys, way: Role.ins.role.worldPosition.z };
  }

  /** Chooses a way over what is in sight. */
  private look(): void {
    const { x, z } = Role.ins.role.worldPosition;
    const things = this.inSight(z);
    const boards = things.filter(({ name }) => name.startsWith('zhangai_xiepo')).map(placeOf);
    const gates = things.filter(({ name }) => name.startsWith('ZhangaiBian'));
    const chances: Chance[] = [];
    for (const thing of things) {
      const place = placeOf(thing);
      if (boards.some((board) => place > board && place < board + flightOver(thing))) continue;
      const gate = gates.filter((gate) => placeOf(gate) < place).at(-1);
      const worth = worthOf(thing, gate ? Number(gate.name[13]) : Role.ins.colorIndex);
      const { name, position, scale } = thing;
      const spots = spotsOf({ name, x: position.x, z: place, width: scale.x, length: scale.z });
      chances.push(...spots.map((spot) => ({ ...spot, worth })));
    }
    this.from = z;
    this.way = bestWay(chances, z, z + SIGHT, this.stride, x);
  }

  /** How far she runs while the finger takes her from one place to the next. */
  private get stride(): number {
    return (2 / STEERING / this.skill.hand) * Role.ins.states.MoveForward.speed * 1.2;
  }

  private inSight(z: number): Piece[] {
    const segments = (Role.ins.scene.find('roadParent')?.children ?? []) as Node3D[];
    const things = segments.flatMap(({ children }) => children as Piece[]);
    return things.filter((thing) => {
      const ahead = placeOf(thing) - z;
      return thing.active && ahead > -45 && ahead < SIGHT && this.notices(thing);
    });
  }

  private notices(thing: Piece): boolean {
    const known = this.seen.get(thing);
    if (known !== undefined) return known;
    const isSeen = Math.random() >= this.skill.overlooks;
    this.seen.set(thing, isSeen);
    return isSeen;
  }

  private steer(): void {
    if (!this.way) return;
    const { x, z } = Role.ins.role.worldPosition;
    const { steps } = this.way;
    const step = Math.max(Math.round((z - this.from) / this.stride), 0) + 1; // a wall may have thrown her back
    const next = steps[Math.min(step, steps.length - 1)];
    const pull = (x - next) / STEERING;
    this.finger += Math.min(Math.max(pull, -this.skill.hand), this.skill.hand);
    fingers.move(1, this.finger, 600);
  }
}

/** How far she goes for each unit of the stage. */
const STEERING = 0.06;
/** How far ahead players look. */
const SIGHT = 90;

function placeOf({ parent, position }: Node3D): number {
  return (parent as Node3D).position.z + position.z;
}

/** What a player thinks of a thing. */
function worthOf({ name, colorIndex }: Piece, own: number): number {
  if (colorIndex) return colorIndex === own ? 1 : -2;
  if (name.startsWith('KeyFood')) return 3;
  if (name.startsWith('drop')) return -50;
  return name.startsWith('zhangai0') ? -10 : 0;
}
