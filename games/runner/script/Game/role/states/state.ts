import { clock, type Node3D } from '#engine';
import type { Role } from '../role';
import type { States } from '../stateControl';

/**
 * A state of the girl. It owns its timers, and is the `ins` of its class. Its `action` gets the list with which the
 * state is entered, and the callbacks for going on and for a defeat.
 */
export abstract class State {
  /** The girl of all states, set before the first of them is created. */
  static girl: Role;

  constructor(protected readonly all: States) {
    (this.constructor as typeof State & { ins: State }).ins = this;
  }

  /** Called before each run. */
  reset(): void {
    clock.stopAll(this);
  }

  /** Called on every change of state. */
  actionStop(): void {}

  protected get role(): Role {
    return State.girl;
  }

  /** The girl's node on the road. */
  protected get girl(): Node3D {
    return this.role.role;
  }

  /** The camera rig. */
  protected get rig(): Node3D {
    return this.role.cameraPoint;
  }
}
