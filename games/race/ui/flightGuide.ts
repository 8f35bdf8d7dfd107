import { clock, type Picture, type StagePoint, stage } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { UI_FightLayout } from '../layouts';
import { showSwipe } from './swipe';

/** Shows the player how to fly back to the slide: chevrons lead to the target, and a hand makes the right swipe. */
export class FlightGuide {
  /** The time since the flight went off course. */
  private offCourseMs = 0;
  /** Whether the player has steered since the flight went off course. */
  private hasSteered = false;

  constructor(private readonly hud: UI_FightLayout) {}

  /** Called when the player's finger moves. At first, that is still the move that has thrown him off the slide. */
  steer(): void {
    if (this.offCourseMs > FOLLOW_THROUGH_MS) this.hasSteered = true;
  }

  /** `fingerX` is the position of the finger on the glass; without one, a swipe can begin anywhere. */
  update(fingerX = stage.width / 2): void {
    const { wayBack, isOnCourse, flyDegree, owner } = GlobalUnit.mainPlayer;
    if (!wayBack || isOnCourse) {
      this.reset();
      return;
    }
    this.offCourseMs += clock.delta;
    const { camera } = GlobalUnit.followCamera;
    this.pointTo(camera.toStage(wayBack.position, target), camera.toStage(owner.worldPosition, swimmer));
    this.hud.flight.visible = !this.hasSteered && !this.hud.img_guide.visible;
    this.teach(MathEx.DeltaAngle(flyDegree, wayBack.heading), fingerX);
  }

  reset(): void {
    this.offCourseMs = 0;
    this.hasSteered = false;
    this.hud.way.visible = this.hud.text_way.visible = this.hud.flight.visible = false;
  }

  /** Lays the chevrons from the swimmer towards the target. The name of a target outside the picture stands at its edge. */
  private pointTo(goal: StagePoint, { x, y }: StagePoint): void {
    const { way, text_way } = this.hud;
    const side = goal.depth < 0 ? -1 : 1; // what lies behind the camera is seen mirrored
    const [toX, toY] = [(goal.x - x) * side, (goal.y - y) * side];
    const length = Math.hypot(toX, toY);
    way.set({ visible: true, x, y, rotation: (Math.atan2(toX, -toY) * 180) / Math.PI });
    for (const [i, chevron] of (way.children as Picture[]).entries()) {
      const distance = FIRST_CHEVRON_UNITS + i * CHEVRON_GAP_UNITS;
      const light = Math.max(0, Math.cos(clock.now / 130 - i * 0.9));
      chevron.y = -distance;
      chevron.visible = !i || distance < length - TARGET_ROOM_UNITS;
      chevron.scaleX = chevron.scaleY = 0.62 + 0.1 * i + 0.16 * light;
    }
    text_way.visible = side > 0;
    text_way.x = MathEx.Clamp(goal.x, LABEL_MARGIN_UNITS, stage.width - LABEL_MARGIN_UNITS);
    text_way.y = MathEx.Clamp(goal.y - LABEL_ABOVE_UNITS, BELOW_PLACE_UNITS, stage.height - ABOVE_BUTTONS_UNITS);
  }

  /** Shows the swipe that turns the flyer by `turn` degrees to the left. A finger without room for it is lifted first. */
  private teach(turn: number, fingerX: number): void {
    const { img_flight, hand_flight, text_flight } = this.hud;
    const side = turn > 0 ? 1 : -1;
    const length = Math.min(LONGEST_SWIPE_UNITS, (Math.abs(turn) / GameConst.dragFlyDegree) * stage.width);
    const room = side > 0 ? fingerX : stage.width - fingerX;
    const lifts = room < length / 2;
    const name = side > 0 ? '左' : '右';
    if (lifts) text_flight.text = `抬起手指，再向${name}滑`;
    else text_flight.text = length < SMALL_SWIPE_UNITS ? `向${name}轻轻滑一点` : `向${name}滑，飞回滑道`;
    showSwipe(img_flight, hand_flight, side, this.offCourseMs, { length, lifts });
  }
}

const FOLLOW_THROUGH_MS = 400;
const LONGEST_SWIPE_UNITS = 400;
/** Up to this length, the words ask for a gentle swipe: most players swipe too far, and miss the slide again. */
const SMALL_SWIPE_UNITS = 100;
/** The distance from the swimmer to the first chevron. */
const FIRST_CHEVRON_UNITS = 105;
const CHEVRON_GAP_UNITS = 60;
/** The least distance from the last chevron to the target. */
const TARGET_ROOM_UNITS = 50;
/** The distance of the target's name above the target. */
const LABEL_ABOVE_UNITS = 84;
/** The least distance from the middle of the target's name to the sides of the screen. */
const LABEL_MARGIN_UNITS = 100;
/** The least distance of the target's name from the top of the screen, where the player's place stands. */
const BELOW_PLACE_UNITS = 240;
/** The least distance of the target's name from the bottom of the screen, where the boosts are. */
const ABOVE_BUTTONS_UNITS = 530;

const swimmer: StagePoint = { x: 0, y: 0, depth: 0 };
const target: StagePoint = { x: 0, y: 0, depth: 0 };
