import { ResurgenceType, RoleState } from '../gameEnum';
import * as StateControl from './stateControl';

/** Enters the girl's states, one after the other. */
export class Dispatcher {
  private state = RoleState.Suspend;

  constructor(private readonly all: StateControl.States) {}

  enter(state: RoleState, args: unknown[]): void {
    this.state = state;
    StateControl.stateClear();
    this.entries[state](...args);
  }

  /**
   * Whether a contact may enter this state. One long frame can bring several contacts, and after a wall, a fall or a
   * defeat none of the others may set the girl running again. While a wall throws her back, a hole still counts.
   */
  allows(next: RoleState): boolean {
    return !this.isDown || (this.state === RoleState.Wall && next === RoleState.Drop);
  }

  /** Whether a wall, a fall or a defeat has just stopped her. */
  get isDown(): boolean {
    return [RoleState.Wall, RoleState.Drop, RoleState.Defeated].includes(this.state);
  }

  /**
   * What each state does on entry, and which states follow. Some continue before their own work is done: then the next
   * state is entered in the middle of it.
   */
  // biome-ignore lint/suspicious/noExplicitAny: each state has arguments of its own
  private readonly entries: Record<RoleState, (...args: any[]) => void> = {
    Suspend: () => this.all.Suspend.action(),
    Diamond: () => this.all.Diamond.action(),
    Ready: () => {
      StateControl.stateReset();
      this.all.Ready.action();
    },
    Start: (how) => {
      StateControl.stateReset();
      this.all.Start.action(() => this.go(RoleState.Run, how));
    },
    Run: (how) => {
      this.all.MoveCrosswise.action();
      this.all.MoveForward.action(how);
      this.all.Run.action();
    },
    Bubble: (bubble) => {
      if (!this.all.Dance.isDancing) this.all.MoveCrosswise.action();
      this.all.Bubble.action(bubble, (how) => this.all.MoveForward.action(how), this.defeat);
    },
    Door: (gate) => this.all.Door.action(gate, this.run),
    KeyFood: (key) => this.all.KeyFood.action(key, this.run),
    Slope: () => {
      this.all.Slope.action(this.run);
      this.all.MoveCrosswise.action();
    },
    Wall: () => this.all.Wall.action(this.run, this.defeat),
    Drop: () => this.all.Drop.action(this.run, () => this.go(RoleState.Defeated, ResurgenceType.drop)),
    Destination: () => {
      this.all.MoveCrosswise.action();
      this.all.Destination.action(() => this.go(RoleState.Dance));
    },
    Dance: () => this.all.Dance.action(() => this.go(RoleState.Victory)),
    Victory: () => this.all.Victory.action(),
    Defeated: (reason) => this.all.Defeated.action(reason),
    Resurgence: (reason) => this.all.Resurgence.action(reason, () => this.go(RoleState.Run, reason)),
  };

  private readonly run = () => this.go(RoleState.Run);
  private readonly defeat = () => this.go(RoleState.Defeated);

  private go(state: RoleState, ...args: unknown[]): void {
    this.enter(state, args);
  }
}
