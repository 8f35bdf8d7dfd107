import { clock, type Node3D } from '#engine';
import type { Role } from '../role';
import type { States } from '../stateControl';

/** A state of the girl. It owns its timers, and is the `ins` of its class. */
export abstract class State {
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
    return this.all.role;
  }

  /** The girl's node, whose position is hers. */
  protected get girl(): Node3D {
    return this.role.role;
  }

  /** The camera rig. */
  protected get rig(): Node3D {
    return this.role.cameraPoint;
  }
}
