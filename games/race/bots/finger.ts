import { GameConst } from '../framework/gameConst';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from '../simulation/playerCmp';
import { STAGE_WIDTH_UNITS } from './player';

/** The finger of a player who turns towards the target in the air, until it rests. Lengths are stage units. */
export class Finger {
  /** How far the player still means to move his finger to the right. */
  private way = 0;
  /** How far the finger is to the right of the middle of the screen. */
  private at = 0;
  /** Seconds until the player looks at the target. */
  private untilLook: number = REACTION_SECONDS;
  /** Seconds until a lifted finger is down again. */
  private untilDown = 0;

  constructor(private readonly racer: PlayerCmp) {}

  steer(dt: number): void {
    this.untilLook -= dt;
    this.untilDown -= dt;
    if (this.untilLook < 0) this.look();
    if (this.untilDown > 0) return;
    const move = MathEx.Clamp(this.way, -UNITS_PER_SECOND * dt, UNITS_PER_SECOND * dt);
    if (Math.abs(this.at + move) > EDGE_UNITS) {
      this.at = 0;
      this.untilDown = LIFT_SECONDS;
      return;
    }
    this.at += move;
    this.way -= move;
    this.racer.HandleTurn(move / STAGE_WIDTH_UNITS);
  }

  /** The player sees roughly how far he has to turn, and moves his finger roughly as far as that takes. */
  private look(): void {
    const turn = shownTurn(this.racer);
    this.untilLook = REACTION_SECONDS * MathEx.Random(0.7, 1.3);
    const seenTurn = turn + MathEx.Random(-8, 8) * MathEx.Sign(turn);
    this.way = (seenTurn / GameConst.dragFlyDegree) * STAGE_WIDTH_UNITS * MathEx.Random(0.6, 1.3);
  }
}

/**
 * How far to the right the player sees the target, in degrees. A small error looks larger than it is, so that he goes on
 * turning until the target rests.
 */
export function shownTurn({ flyDegree, wayBack, isOnCourse }: PlayerCmp): number {
  if (!wayBack || isOnCourse) return 0;
  const turn = MathEx.DeltaAngle(wayBack.heading, flyDegree);
  return MathEx.Clamp(turn + LEAST_DEGREES * MathEx.Sign(turn), -MOST_DEGREES, MOST_DEGREES);
}

const MOST_DEGREES = 100;
const LEAST_DEGREES = 12;
/** The time between two looks of the player at the target. */
const REACTION_SECONDS = 0.28;
/** The finger is lifted when it is this far from the middle of the screen. */
const EDGE_UNITS = 314;
const UNITS_PER_SECOND = 675;
const LIFT_SECONDS = 0.2;
