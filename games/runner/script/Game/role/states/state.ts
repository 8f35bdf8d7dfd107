import { clock, type Node3D } from '#engine';
import type { Role } from '../role';
import type { StateControl } from '../stateControl';

/** Something that the girl does. Its timers belong to it. */
export abstract class State {
  constructor(protected readonly all: StateControl) {}

  /** Comes before each run. */
  reset(): void {
    clock.stopAll(this);
  }

  /** Comes when she begins something else. */
  actionStop(): void {}

  protected get role(): Role {
    return this.all.role;
  }

  /** Where she is. */
  protected get girl(): Node3D {
    return this.role.role;
  }

  /** What carries the camera. */
  protected get rig(): Node3D {
    return this.role.cameraPoint;
  }
}
