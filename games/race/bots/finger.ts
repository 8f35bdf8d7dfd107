import { GameConst } from '../framework/gameConst';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from '../simulation/playerCmp';
import { STAGE_WIDTH_UNITS } from './player';

/** The finger of a player who turns towards the target in the air, until it rests. Lengths are stage units. */
export class Finger {
  /** The distance to the right that the player still means to move his finger. */
  private rest = 0;
  /** The distance of the finger to the right of the middle of the screen. */
  private offset = 0;
  /** The seconds until the player looks at the target. */
  private untilLook: number = REACTION_SECONDS;
  /** The seconds until a lifted finger is down again. */
  private untilDown = 0;

  constructor(private readonly racer: PlayerCmp) {}

  steer(dt: number): void {
    this.untilLook -= dt;
    this.untilDown -= dt;
    if (this.untilLook < 0) this.look();
    if (this.untilDown > 0) return;
    const move = MathEx.Clamp(this.rest, -UNITS_PER_SECOND * dt, UNITS_PER_SECOND * dt);
    if (Math.abs(this.offset + move) > EDGE_UNITS) {
      this.offset = 0;
      this.untilDown = LIFT_SECONDS;
      return;
    }
    this.offset += move;
    this.rest -= move;
    this.racer.HandleTurn(move / STAGE_WIDTH_UNITS);
  }

  /** Estimates the turn to the target, and the move of the finger that it takes. */
  private look(): void {
    const turn = shownTurn(this.racer);
    this.untilLook = REACTION_SECONDS * MathEx.Random(0.7, 1.3);
    const seenTurn = turn + MathEx.Random(-8, 8) * MathEx.Sign(turn);
    this.rest = (seenTurn / GameConst.dragFlyDegree) * STAGE_WIDTH_UNITS * MathEx.Random(0.6, 1.3);
  }
}

/**
 * The angle to the target as the player sees it, in degrees to the right. A small one looks larger than it is, so that he
 * goes on turning until the target rests.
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
/** The distance from the middle of the screen at which the finger is lifted. */
const EDGE_UNITS = 314;
const UNITS_PER_SECOND = 675;
const LIFT_SECONDS = 0.2;
