import { WKDictionary } from './wkDictionary';

/** A state of a `StateMachine`. Subclasses set `id` in their constructor. */
export class BaseState<Param = unknown> {
  id = 0;

  /** `exitState` is the state that was left, or null. */
  OnEnter(_exitState: BaseState<Param> | null, _param: unknown): void {}

  /** Called in every step while the state is current. */
  OnRunning(_param: Param): void {}

  /** `enterState` is the state that follows; null when the machine is emptied. */
  OnExit(_enterState: BaseState<Param> | null, _param: unknown): void {}
}

/** Runs one of its states at a time. Racers and opponents' agents have one each, and step it with the time in seconds. */
export class StateMachine<State extends BaseState<never> = BaseState<number>> {
  currState: State | null = null;
  /** The state before the last change; null after the first one. */
  lastState: State | null = null;
  private readonly states = new WKDictionary<number, State>();

  get count(): number {
    return this.states.count;
  }

  /** Adds a state. Returns whether its id is new. */
  Add(state: State): boolean {
    return this.states.Add(state.id, state);
  }

  /** Removes a state. If it is current, it goes on running. */
  Remove(id: number): boolean {
    return this.states.Remove(id);
  }

  RemoveAll(): void {
    this.states.Clear();
    this.currState = null;
  }

  ExitCurrState(param: unknown = null): void {
    this.currState?.OnExit(null, param);
    this.currState = null;
  }

  /** Changes to a state, also from itself to itself. Returns whether its id is known. */
  ChangeState(id: number, param: unknown = null): boolean {
    const next = this.Find(id);
    if (!next) {
      console.error(`不存在的状态ID:${id}`);
      return false;
    }
    const previous = this.currState;
    previous?.OnExit(next, param);
    this.lastState = previous;
    this.currState = next;
    next.OnEnter(previous, param);
    return true;
  }

  OnRunning(param: unknown = null): void {
    (this.currState as BaseState | null)?.OnRunning(param);
  }

  Find(id: number): State | null {
    return this.states.Get(id);
  }
}
