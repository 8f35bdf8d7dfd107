import { BaseState } from './stateMachine';

/**
 * A state that measures its own time and decides which one follows. Racers and opponents' agents change
 * to that one at the start of their next step. Subclasses fill the three hooks.
 */
export class TimedState<Owner, Id extends number> extends BaseState<number> {
  /** The seconds that the state has lasted. */
  passTime = 0;
  /** The length of this step in seconds. */
  deltaTime = 0;
  isFinished = false;
  nextState = NONE as Id;

  constructor(
    readonly owner: Owner,
    readonly currentState: Id,
  ) {
    super();
    this.id = currentState;
  }

  GetNextState(): Id {
    return this.isFinished ? this.nextState : (NONE as Id);
  }

  override OnEnter(exitState: TimedState<Owner, Id> | null, _param: unknown): void {
    this.passTime = 0;
    this.nextState = NONE as Id;
    this.isFinished = false;
    this._DoEnter(exitState);
  }

  override OnRunning(dt: number): void {
    this.deltaTime = dt;
    this.passTime += dt;
    this._DoRunning();
  }

  override OnExit(enterState: TimedState<Owner, Id> | null, _param: unknown): void {
    this._DoExit(enterState);
  }

  protected _DoEnter(_exitState: TimedState<Owner, Id> | null): void {}
  protected _DoRunning(): void {}
  protected _DoExit(_enterState: TimedState<Owner, Id> | null): void {}

  protected leaveFor(state: Id): void {
    this.nextState = state;
    this.isFinished = true;
  }
}

/** The value of `None` in every enum of states. */
const NONE = 0;
