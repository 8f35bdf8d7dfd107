import type { Node3D } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';
import { fallenAfter, fallTime } from './wayBack';

/**
 * The show of a flight that can't end on the slide any more: the player turns head over heels, the wind rushes past, and the
 * camera swings round to his frightened face, and back again before he comes down. From high up he drops faster: nobody wants
 * to watch for long what he can't change.
 */
export class LostFlight {
  /** Seconds without a way back. */
  private time = 0;
  /** How long the rest of the flight takes; 0 until the show begins. */
  private length = 0;
  /** In metres a second, beyond the speed of a flight. */
  private plunge = 0;

  constructor(private readonly racer: PlayerCmp) {}

  update(dt: number): void {
    const { wayBack, isOnCourse } = this.racer;
    const isLost = wayBack === null && !isOnCourse;
    this.time = isLost || this.length ? this.time + dt : 0;
    if (!this.length && this.time >= CERTAIN) this.begin();
    if (!this.length) return;
    this.racer.owner.position.y -= this.plunge * dt;
    const part = MathEx.Clamp01(this.time / this.length);
    const turn = 180 * (ease(part / SWING) + ease((part - 1 + SWING) / SWING));
    GlobalUnit.followCamera.orbit = turn;
    this.model.angles.x = 2 * turn;
    this.model.angles.z = 14 * Math.sin(this.time * 7);
  }

  end(): void {
    if (!this.length) return;
    GlobalUnit.followCamera.orbit = 0;
    GlobalUnit.followCamera.speedEffect.active = false;
    this.model.angles.set(0, 0, 0);
  }

  private get model(): Node3D {
    return this.racer.owner.children[0] as Node3D;
  }

  private begin(): void {
    const { owner, flySpeed } = this.racer;
    const rest = fallTime(owner.worldPosition.y - GlobalUnit.roadManager.groundHeight, flySpeed.y);
    if (rest < SHORTEST) return;
    this.time = 0;
    this.length = Math.min(rest, LONGEST);
    this.plunge = (fallenAfter(rest, flySpeed.y) - fallenAfter(this.length, flySpeed.y)) / this.length;
    this.racer.isScared = true;
    GlobalUnit.followCamera.speedEffect.active = true;
  }
}

function ease(part: number): number {
  const t = MathEx.Clamp01(part);
  return t * t * (3 - 2 * t);
}

/** In seconds: the way back may be lost for a moment only, a short fall is over before the camera is round, and a long one is cut. */
const CERTAIN = 0.3;
const SHORTEST = 2;
const LONGEST = 2.4;
/** Which part of the show each of the two swings takes. */
const SWING = 0.3;
