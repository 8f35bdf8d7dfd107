import { RoleState } from '../gameEnum';
import * as StateControl from './stateControl';

/** Enters the girl's states, one after the other. */
export class Dispatcher {
  private state = RoleState.Suspend;

  constructor(private readonly all: StateControl.States) {}

  enter(state: RoleState, args: unknown[]): void {
    this.state = state;
    StateControl.stateClear();
    this.entries[state](args);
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
   * The entry of each state, and the states that follow it. Some continue before their own work is done: then the next
   * state is entered in the middle of it.
   */
  // biome-ignore lint/suspicious/noExplicitAny: each state has arguments of its own
  private readonly entries: Record<RoleState, (args: any) => void> = {
    Suspend: () => this.all.Suspend.action(),
    Diamond: () => this.all.Diamond.action(),
    Ready: () => {
      StateControl.stateReset();
      this.all.Ready.action();
    },
    Start: (args) => {
      StateControl.stateReset();
      this.all.Start.action(args, () => this.enter(RoleState.Run, args));
    },
    Run: (args) => {
      this.all.MoveCrosswise.action();
      this.all.MoveForward.action(args);
      this.all.Run.action();
    },
    Bubble: (args) => {
      if (!this.all.Dance.isDancing) this.all.MoveCrosswise.action();
      this.all.Bubble.action(args, (how) => this.all.MoveForward.action(how), this.defeat);
    },
    Door: (args) => this.all.Door.action(args, this.run),
    KeyFood: (args) => this.all.KeyFood.action(args, this.run),
    Slope: (args) => {
      this.all.Slope.action(args, this.run);
      this.all.MoveCrosswise.action();
    },
    Wall: (args) => this.all.Wall.action(args, this.run, this.defeat),
    Drop: (args) => this.all.Drop.action(args, this.run, (reason) => this.enter(RoleState.Defeated, [reason])),
    Destination: (args) => {
      this.all.MoveCrosswise.action();
      this.all.Destination.action(args, () => this.enter(RoleState.Dance, []));
    },
    Dance: (args) => this.all.Dance.action(args, () => this.enter(RoleState.Victory, [])),
    Victory: () => this.all.Victory.action(),
    Defeated: (args) => this.all.Defeated.action(args),
    Resurgence: (args) => this.all.Resurgence.action(args, () => this.enter(RoleState.Run, args)),
  };

  private readonly run = () => this.enter(RoleState.Run, []);
  private readonly defeat = () => this.enter(RoleState.Defeated, []);
}
