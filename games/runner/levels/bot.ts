import { step } from '../../../engine/frame';
import { fingers } from '../../../engine/screen/touch';
import { FRAME } from '../../../engine/time/pace';
import type { Node3D } from '../../../engine/world/node3d';
import * as Control3D from '../script/Game/control3D';
import * as GameData from '../script/Game/data/gameData';
import { LevelMode, RoleState } from '../script/Game/enums';
import { GameEvent } from '../script/Game/events';
import { Role } from '../script/Game/role/role';
import type { Piece } from '../script/Game/world/sceneBase';
import * as VynControl from '../vyn/control';
import * as VynEvent from '../vyn/event';
import { flightOver, spotsOf } from './things';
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

export interface Outcome {
  won: boolean;
  /** What she had at the end. */
  energy: number;
  keys: number;
  /** How far she has come, and how long that took. */
  way: number;
  seconds: number;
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
  Role.ins.setState(RoleState.Ready); // she may be on her way up the stair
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
  /** How awake he is on each stretch of the road. */
  private readonly minded: number[] = [];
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
    let frame = 0;
    for (; !this.isLost && !Bubble.isDestination; frame += 1) {
      if (frame % this.skill.slow === 0) this.look();
      this.steer();
      step(FRAME);
    }
    fingers.loseAll();
    VynEvent.offAllCaller(this);
    const way = Role.ins.role.worldPosition.z;
    const { isDestination: won, rainbowEnergyNum: energy } = Bubble;
    return { won, energy, keys: this.keys, way, seconds: frame / 60 };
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
    this.way = bestWay(chances, z, z + this.skill.sight, this.stride, x);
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
      return thing.active && ahead > -45 && ahead < this.skill.sight && this.minds(thing);
    });
  }

  private minds(thing: Piece): boolean {
    const stretch = Math.floor(placeOf(thing) / 40);
    this.minded[stretch] ??= Math.random();
    const wakes = thing.name.startsWith('drop') ? 0.3 : 1; // a hole can hardly be overlooked
    return this.minded[stretch] >= this.skill.dreams * wakes;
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
