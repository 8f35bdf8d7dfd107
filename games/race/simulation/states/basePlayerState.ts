import { type Node3D, Vector3 } from '#engine';
import { EPlayerState } from '../../framework/enums';
import { BaseState } from '../../framework/stateMachine';
import type { PlayerCmp } from '../playerCmp';

/** A racer's state. What it decides while it runs is done at the start of the next step. */
export class BasePlayerState extends BaseState<number> {
  /** Seconds in the state. */
  passTime = 0;
  /** The length of this step in seconds. */
  deltaTime = 0;
  isFinished = false;
  nextState = EPlayerState.None;
  /** The velocity that the next state takes over. */
  _currentSpeed = new Vector3();

  constructor(
    readonly owner: PlayerCmp,
    readonly currentState: EPlayerState,
  ) {
    super();
    this.id = currentState;
  }

  /** The racer's node. */
  get body(): Node3D {
    return this.owner.owner;
  }

  GetNextState(): EPlayerState {
    return this.isFinished ? this.nextState : EPlayerState.None;
  }

  override OnEnter(exitState: BasePlayerState | null, _param: unknown): void {
    this.passTime = 0;
    this.nextState = EPlayerState.None;
    this.isFinished = false;
    this._DoEnter(exitState);
  }

  override OnRunning(dt: number): void {
    this.deltaTime = dt;
    this.passTime += dt;
    this._DoRunning();
  }

  override OnExit(enterState: BasePlayerState | null, _param: unknown): void {
    this._DoExit(enterState);
  }

  protected _DoEnter(_exitState: BasePlayerState | null): void {}
  protected _DoRunning(): void {}
  protected _DoExit(_enterState: BasePlayerState | null): void {}

  protected leaveFor(state: EPlayerState): void {
    this.nextState = state;
    this.isFinished = true;
  }

  /** Moves the body by a velocity in world space. */
  protected move({ x, y, z }: Vector3, seconds: number): void {
    this.body.translate(x * seconds, y * seconds, z * seconds);
  }
}
