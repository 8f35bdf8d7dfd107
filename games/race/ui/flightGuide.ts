import { clock, type StagePoint } from '#engine';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { UI_FightLayout } from '../layouts';
import type { PlayerCmp } from '../simulation/playerCmp';

/** Helps the player back to the slide while he flies: an arrow beside his swimmer, and the hand until he steers. */
export class FlightGuide {
  /** In ms, since the take-off. */
  private time = 0;
  /** The finger has moved since then. */
  private hasSteered = false;
  /** The hand is up for this flight, not for the start. */
  private isTeaching = false;

  constructor(private readonly hud: UI_FightLayout) {}

  /** The player's finger has moved. */
  steer(): void {
    this.hasSteered = true;
  }

  update(): void {
    const { currentState, headingBack, isOnCourse } = GlobalUnit.mainPlayer;
    if (currentState?.id !== EPlayerState.Fly) this.reset();
    this.time += clock.delta;
    this.showArrow();
    this.teach(headingBack !== null && !isOnCourse && !this.hasSteered && this.time > UNTIL_LESSON);
  }

  reset(): void {
    this.time = 0;
    this.hasSteered = false;
    this.teach(false); // a race may have ended in flight
  }

  /** The arrow stands where the slide lies, seen from the swimmer: above him when it lies ahead. */
  private showArrow(): void {
    const { way, img_way, text_way } = this.hud;
    const { headingBack, isOnCourse, owner } = GlobalUnit.mainPlayer;
    way.visible = headingBack !== null && !isOnCourse;
    if (!way.visible) return;
    const turn = shownTurn(GlobalUnit.mainPlayer);
    const angle = (turn * Math.PI) / 180;
    const far = RADIUS + 16 * Math.sin(clock.now / 90);
    GlobalUnit.followCamera.camera.toStage(owner.worldPosition, swimmer);
    way.x = swimmer.x + Math.sin(angle) * far;
    way.y = swimmer.y - Math.cos(angle) * far;
    img_way.rotation = turn;
    text_way.y = turn > -45 && turn < 45 ? -LABEL : LABEL;
  }

  private teach(isNeeded: boolean): void {
    if (isNeeded === this.isTeaching) return;
    const { img_guide, aniGuide, text_guide } = this.hud;
    this.isTeaching = img_guide.visible = isNeeded;
    text_guide.text = isNeeded ? '左右滑动，飞回滑道' : '按住屏幕，左右滑动';
    if (isNeeded) aniGuide.play(0, true);
    else aniGuide.stop();
  }
}

/**
 * How far the arrow points to the right, in degrees. A small error looks larger than it is, so that the player goes on turning
 * until the target appears.
 */
export function shownTurn({ flyDegree, headingBack, isOnCourse }: PlayerCmp): number {
  if (headingBack === null || isOnCourse) return 0;
  const turn = MathEx.DeltaAngle(headingBack, flyDegree);
  return MathEx.Clamp(turn + LEAST * MathEx.Sign(turn), -MOST, MOST);
}

/** In ms, from the take-off to the lesson. */
const UNTIL_LESSON = 150;
/** From the swimmer to the arrow, and from there to its word, in pixels of the stage. */
const RADIUS = 210;
const LABEL = 92;
/** In degrees, so that the arrow never points down, which would say "fall". */
const MOST = 100;
const LEAST = 12;

const swimmer: StagePoint = { x: 0, y: 0, depth: 0 };
