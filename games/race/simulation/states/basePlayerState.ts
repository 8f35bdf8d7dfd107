import { type Node3D, Vector3 } from '#engine';
import type { EPlayerState } from '../../framework/enums';
import { TimedState } from '../../framework/timedState';
import type { PlayerCmp } from '../playerCmp';

export class BasePlayerState extends TimedState<PlayerCmp, EPlayerState> {
  /** The velocity that the next state takes over. */
  _currentSpeed = new Vector3();

  /** The racer's node. */
  get body(): Node3D {
    return this.owner.owner;
  }

  /** Moves the body by a velocity in world space. */
  protected move({ x, y, z }: Vector3, seconds: number): void {
    this.body.translate(x * seconds, y * seconds, z * seconds);
  }
}
