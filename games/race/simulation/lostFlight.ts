import type { Node3D } from '#engine';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';

/** Makes a player tumble while no turn brings him back to the slide. */
export class LostFlight {
  private lostSeconds = 0;

  constructor(private readonly racer: PlayerCmp) {}

  update(dt: number): void {
    const { racer, model } = this;
    this.lostSeconds = racer.wayBack ? 0 : this.lostSeconds + dt;
    racer.isScared = this.lostSeconds > CERTAIN_SECONDS;
    if (racer.isScared) model.angles.x += TUMBLE_DEGREES_PER_SECOND * dt;
    else model.angles.x = MathEx.MoveTowardsAngle(model.angles.x, 0, TUMBLE_DEGREES_PER_SECOND * dt);
  }

  end(): void {
    this.model.angles.x = 0;
  }

  private get model(): Node3D {
    return this.racer.owner.children[0] as Node3D;
  }
}

/** The time after which a lost way back counts as lost for good. Before, it may come back. */
const CERTAIN_SECONDS = 0.3;
const TUMBLE_DEGREES_PER_SECOND = 240;
