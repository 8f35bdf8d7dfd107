import { ResurgenceType, RoleAni, RoleState } from '../enums';
import type { Role } from './role';
import { Bubble } from './states/bubble';
import { Defeated, Resurgence } from './states/defeat';
import { Door } from './states/door';
import { Dance, Destination, Victory } from './states/finish';
import { KeyFood } from './states/keyFood';
import { Drop, Slope } from './states/leaps';
import { MoveCrosswise } from './states/moveCrosswise';
import { MoveForward } from './states/moveForward';
import { Ready, Start } from './states/start';
import { State } from './states/state';
import { Wall } from './states/wall';

/** The state machine of the avatar. */
export class StateControl {
  readonly Ready = new Ready(this);
  readonly Start = new Start(this);
  readonly MoveForward = new MoveForward(this);
  readonly MoveCrosswise = new MoveCrosswise(this);
  readonly Slope = new Slope(this);
  readonly Drop = new Drop(this);
  readonly Wall = new Wall(this);
  readonly Bubble = new Bubble(this);
  readonly Door = new Door(this);
  readonly KeyFood = new KeyFood(this);
  readonly Destination = new Destination(this);
  readonly Victory = new Victory(this);
  readonly Dance = new Dance(this);
  readonly Resurgence = new Resurgence(this);
  readonly Defeated = new Defeated(this);

  private readonly states: State[] = Object.values(this).filter((member) => member instanceof State);

  private state = RoleState.Suspend;

  constructor(readonly role: Role) {}

  /** Resets all states for a new run and clears their timers. */
  stateReset(): void {
    for (const state of this.states) state.reset();
  }

  /** Stops the per-frame loops and the steering. */
  stateClear(): void {
    for (const state of this.states) state.actionStop();
  }

  /**
   * Whether a contact may enter this state. One long frame can bring several contacts, and after a wall, a fall or a
   * defeat none of the others may set the avatar running again. While a wall throws her back, a hole still counts.
   */
  allows(next: RoleState): boolean {
    if (this.state === RoleState.Wall) return next === RoleState.Drop;
    return this.state !== RoleState.Drop && this.state !== RoleState.Defeated;
  }

  /** Whether walls and wrong bubbles can't harm her. */
  get isSafe(): boolean {
    return this.Wall.isInvincible || this.Resurgence.isResurgence || this.MoveForward.isSprint;
  }

  /** Whether a wall, a fall or a defeat has just stopped her. */
  get isDown(): boolean {
    return [RoleState.Wall, RoleState.Drop, RoleState.Defeated].includes(this.state);
  }

  enter(state: RoleState, args: unknown[]): void {
    this.state = state;
    this.stateClear();
    this.entries[state](...args);
  }

  /**
   * What each state does on entry, and which states follow. Some continue before their own work is done: then the next
   * state is entered in the middle of it.
   */
  // biome-ignore lint/suspicious/noExplicitAny: each state has arguments of its own
  private readonly entries: Record<RoleState, (...args: any[]) => void> = {
    Suspend: () => {},
    Diamond: () => {},
    Ready: () => {
      this.stateReset();
      this.Ready.action();
    },
    Start: (how) => {
      this.stateReset();
      this.Start.action(() => this.go(RoleState.Run, how));
    },
    Run: (how) => {
      this.MoveCrosswise.action();
      this.MoveForward.action(how);
      this.role.playAniRole(RoleAni.run);
    },
    Bubble: (bubble) => {
      if (!this.Dance.isDancing) this.MoveCrosswise.action();
      this.Bubble.action(bubble, (how) => this.MoveForward.action(how), this.defeat);
    },
    Door: (gate) => this.Door.action(gate, this.run),
    KeyFood: (key) => this.KeyFood.action(key, this.run),
    Slope: () => {
      this.Slope.action(this.run);
      this.MoveCrosswise.action();
    },
    Wall: () => this.Wall.action(this.run, this.defeat),
    Drop: (hole) => this.Drop.action(hole, this.run, () => this.go(RoleState.Defeated, ResurgenceType.drop)),
    Destination: () => {
      this.MoveCrosswise.action();
      this.Destination.action(() => this.go(RoleState.Dance));
    },
    Dance: () => this.Dance.action(() => this.go(RoleState.Victory)),
    Victory: () => this.Victory.action(),
    Defeated: (reason) => this.Defeated.action(reason),
    Resurgence: (reason) => this.Resurgence.action(reason, () => this.go(RoleState.Run, reason)),
  };

  private readonly run = () => this.go(RoleState.Run);
  private readonly defeat = () => this.go(RoleState.Defeated);

  private go(state: RoleState, ...args: unknown[]): void {
    this.enter(state, args);
  }
}
