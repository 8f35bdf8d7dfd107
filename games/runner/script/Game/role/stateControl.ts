import { Bubble } from './states/bubble';
import { Dance } from './states/dance';
import { Defeated, Resurgence } from './states/defeat';
import { Destination } from './states/destination';
import { Door } from './states/door';
import { KeyFood } from './states/keyFood';
import { Drop, Slope } from './states/leaps';
import { MoveCrosswise } from './states/moveCrosswise';
import { MoveForward } from './states/moveForward';
import { Diamond, Run, Suspend } from './states/plain';
import { Ready, Start } from './states/start';
import { State } from './states/state';
import { Victory } from './states/victory';
import { Wall } from './states/wall';

/** One object for each state of the girl, in the order in which they are reset. They know each other through it. */
export class States {
  readonly Suspend = new Suspend(this);
  readonly Ready = new Ready(this);
  readonly Start = new Start(this);
  readonly MoveForward = new MoveForward(this);
  readonly MoveCrosswise = new MoveCrosswise(this);
  readonly Run = new Run(this);
  readonly Slope = new Slope(this);
  readonly Drop = new Drop(this);
  readonly Diamond = new Diamond(this);
  readonly Wall = new Wall(this);
  readonly Bubble = new Bubble(this);
  readonly Door = new Door(this);
  readonly KeyFood = new KeyFood(this);
  readonly Destination = new Destination(this);
  readonly Victory = new Victory(this);
  readonly Dance = new Dance(this);
  readonly Resurgence = new Resurgence(this);
  readonly Defeated = new Defeated(this);

  /** Whether walls and wrong bubbles can't harm her. */
  get isSafe(): boolean {
    return this.Wall.isInvincible || this.Resurgence.isResurgence || this.MoveForward.isSprint;
  }
}

let all: State[] = [];

/** Creates the states of `State.girl`. Each is then also the `ins` of its class. */
export function Init(): States {
  const states = new States();
  all = Object.values(states).filter((member) => member instanceof State);
  return states;
}

/** Resets all states for a new run and clears their timers. */
export function stateReset(): void {
  for (const state of all) state.reset();
}

/** Stops the per-frame loops and the steering. */
export function stateClear(): void {
  for (const state of all) state.actionStop();
}
