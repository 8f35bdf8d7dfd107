import { FRAME, fingers, step } from '#engine';
import { withDice } from '#tools';
import * as Control3D from '../script/Game/control3D';
import * as GameData from '../script/Game/data/gameData';
import { GameEvent } from '../script/Game/events';
import { LevelMode, RoleState } from '../script/Game/gameEnum';
import { Role } from '../script/Game/role/role';
import { Bubble } from '../script/Game/role/states/bubble';
import * as VynControl from '../vyn/control';
import * as VynEvent from '../vyn/event';
import { Player, type Skill } from './player';

export interface Outcome {
  won: boolean;
  /** The energy at the end. */
  energy: number;
  keys: number;
  /** The fraction of the run after which the energy gauge was full; 1 if it never was. */
  full: number;
  distance: number;
  seconds: number;
}

/** Plays a level, or an endless run, up to the stair or the first defeat. The same `seed` gives the same run. */
export function play(level: number | 'endless', skill: Skill, seed: number): Outcome {
  return withDice(seed, () => playOnce(level, skill));
}

function playOnce(level: number | 'endless', skill: Skill): Outcome {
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
  return outcome;
}

/** One run of the bot, with its counts. */
class Run {
  private keys = 0;
  private isLost = false;
  /** The z at which the energy gauge was full. */
  private full?: number;

  constructor(private readonly skill: Skill) {}

  toItsEnd(): Outcome {
    VynEvent.register(GameEvent.Resurgence, this, () => {
      this.isLost = true;
    });
    VynEvent.register(GameEvent.pickedKey, this, () => {
      this.keys += 1;
    });
    const frames = this.play();
    VynEvent.offAllCaller(this);
    const { isDestination: won, rainbowEnergyNum: energy } = Bubble.ins;
    const { z: distance } = Role.ins.role.worldPosition;
    const full = (this.full ?? distance) / distance;
    return { won, energy, keys: this.keys, full, distance, seconds: frames / 60 };
  }

  private play(): number {
    const player = new Player(this.skill, Role.ins);
    let frames = 0;
    let finger = 288;
    fingers.press(1, finger, 600);
    for (; !this.isLost && !Bubble.ins.isDestination; frames += 1) {
      finger += player.move();
      fingers.move(1, finger, 600);
      step(FRAME);
      if (isFull()) this.full ??= Role.ins.role.worldPosition.z;
    }
    fingers.loseAll();
    return frames;
  }
}

function isFull(): boolean {
  const { rainbowEnergyNum, rainbowEnergyMaxNum } = Bubble.ins;
  return rainbowEnergyNum === rainbowEnergyMaxNum;
}
