import { clock, type Node3D } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import * as VynAni3D from '../../../../vyn/tween3d';
import { GameEvent } from '../../events';
import { Colour } from '../../gameEnum';
import { copy3D } from '../../resources';
import { State } from './state';

/** The finish stair: the energy decides how many steps she climbs. All 25 lead on to the stage at the top. */
export class Destination extends State {
  static ins: Destination;

  missingSteps = 0;

  override reset(): void {
    super.reset();
    this.all.Bubble.isDestination = false;
    VynAni3D.ClearTween(this.girl);
    VynAni3D.ClearTween(this.rig);
  }

  action(_args: unknown[], continueCb: () => void): void {
    const { role, all } = this;
    clock.once(RAINBOW_DELAY_MS, this, () => {
      role.changeColor(Colour.rainbow);
      role.changeTravel(Colour.rainbow);
    });
    const effect = role.skin.add(copy3D('effect_chongci'));
    all.Bubble.isDestination = true;
    this.climb(() => {
      continueCb();
      effect.destroy();
      role.changeTravel(0);
    });
  }

  private climb(arrive: () => void): void {
    const { rainbowEnergyNum, rainbowEnergyMaxNum } = this.all.Bubble;
    const steps = Math.round(rainbowEnergyNum / (rainbowEnergyMaxNum / STEP_COUNT)); // in this order, halves are exact
    const metresPerSecond = this.all.MoveForward.speed * FRAMES_PER_SECOND * CLIMB_SPEED_FACTOR;
    const timeFor = (distance: number) => (1000 * distance) / metresPerSecond;
    const approach = steps ? TO_FIRST_STEP_METRES : TO_STAIR_METRES;
    const high = STEP_HEIGHT_METRES * (steps - 1);
    const far = STEP_LENGTH_METRES * steps;
    const approachMs = timeFor(approach);
    const climbMs = timeFor(Math.hypot(far, high));
    this.missingSteps = missingAfter(steps);
    VynEvent.notify(GameEvent.reduceStorage, [approachMs, climbMs + DRAIN_EXTRA_MS]);

    const finish = () => (steps < STEP_COUNT ? arrive() : this.runToTop(timeFor(TO_STAGE_METRES), arrive));
    const stair = () => {
      if (!steps) return arrive();
      this.both((node, then) => {
        VynAni3D.moveZ(node, far, climbMs); // first, so that it has ended when the next move begins
        VynAni3D.moveY(node, high, climbMs, this, null, then);
      }, finish);
    };
    this.both((node, then) => VynAni3D.moveZ(node, approach, approachMs, this, null, then), stair);
  }

  private runToTop(time: number, arrive: () => void): void {
    this.both((node, then) => {
      VynAni3D.moveZ(node, TO_STAGE_METRES, time, this, null, then);
      VynAni3D.moveToX(node, 0, time / 2);
    }, arrive);
  }

  /** Moves the camera rig and the girl alike. `then` follows the girl's move. */
  private both(move: (node: Node3D, then?: () => void) => void, then: () => void): void {
    move(this.rig);
    move(this.girl, then);
  }
}

/** The number of steps left to the top. The bubble of the step before her bursts, too, so that step counts as hers. */
function missingAfter(steps: number): number {
  if (steps === STEP_COUNT) return 0;
  return steps ? Math.max(STEP_COUNT - steps - 1, 1) : STEP_COUNT;
}

const STEP_COUNT = 25;
const STEP_HEIGHT_METRES = 3;
const STEP_LENGTH_METRES = 8;
const TO_STAIR_METRES = 30;
const TO_FIRST_STEP_METRES = 38;
const TO_STAGE_METRES = 65;

/** The factor on her speed while she climbs. */
const CLIMB_SPEED_FACTOR = 2;
const FRAMES_PER_SECOND = 60;
const RAINBOW_DELAY_MS = 200;
/** The time from the end of her climb until the energy gauge is empty. */
const DRAIN_EXTRA_MS = 100;
