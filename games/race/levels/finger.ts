import { GameConst } from '../framework/gameConst';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from '../simulation/playerCmp';
import { shownTurn } from '../ui/flightGuide';

/** The finger of a player who does in the air what the HUD shows: he turns by the arrow, until the target appears. */
export class Finger {
  /** Widths of the screen that he still means to move to the right. */
  private way = 0;
  /** Where the finger is, from the middle of the screen, in its widths. */
  private at = 0;
  private untilLook: number = REACTION;
  /** Seconds until a lifted finger is down again. */
  private untilDown = 0;

  constructor(private readonly racer: PlayerCmp) {}

  steer(dt: number): void {
    this.untilLook -= dt;
    this.untilDown -= dt;
    if (this.untilLook < 0) this.look();
    if (this.untilDown > 0) return;
    const move = MathEx.Clamp(this.way, -SPEED * dt, SPEED * dt);
    if (Math.abs(this.at + move) > EDGE) {
      this.at = 0;
      this.untilDown = LIFT;
      return;
    }
    this.at += move;
    this.way -= move;
    this.racer.HandleTurn(move);
  }

  /** He sees roughly where the arrow points, and moves his finger roughly so far. */
  private look(): void {
    const turn = shownTurn(this.racer);
    this.untilLook = REACTION * MathEx.Random(0.7, 1.3);
    this.way = ((turn + MathEx.Random(-8, 8) * MathEx.Sign(turn)) / GameConst.dragFlyDegree) * MathEx.Random(0.6, 1.3);
  }
}

/** Seconds between two looks. */
const REACTION = 0.28;
/** In widths of the screen, and such a second. */
const EDGE = 0.42;
const SPEED = 0.9;
const LIFT = 0.2;
