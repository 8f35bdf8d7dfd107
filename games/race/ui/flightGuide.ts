import { clock, type Picture, type StagePoint, stage } from '#engine';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { UI_FightLayout } from '../layouts';
import { beginnersHelp } from '../simulation/beginnersHelp';

/** Helps the player back to the slide while he flies: a row of chevrons leads from him to the target, and a hand shows how to steer. */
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
    const state = GlobalUnit.mainPlayer.currentState?.id;
    if (state !== EPlayerState.Fly && state !== EPlayerState.FlyUp) this.reset();
    else {
      this.time += clock.delta;
      this.teach(this.needsLesson);
    }
    this.showWay();
  }

  reset(): void {
    this.time = 0;
    this.hasSteered = false;
    this.teach(false); // a race may have ended in flight
  }

  /** A beginner's finger still moves from the leap, which doesn't mean that he knows how to steer. */
  private get needsLesson(): boolean {
    if (beginnersHelp() && this.time < FIRST_LESSON) return true;
    const { wayBack, isOnCourse } = GlobalUnit.mainPlayer;
    return wayBack !== null && !isOnCourse && !this.hasSteered;
  }

  /** The chevrons light up one after the other, and are larger where they are nearer to the target. */
  private showWay(): void {
    const { way, text_way } = this.hud;
    const { wayBack, isOnCourse, owner } = GlobalUnit.mainPlayer;
    way.visible = text_way.visible = wayBack !== null && !isOnCourse;
    if (!wayBack || isOnCourse) return;
    const { camera } = GlobalUnit.followCamera;
    camera.toStage(owner.worldPosition, swimmer);
    camera.toStage(wayBack.place, target);
    const isBehind = target.depth < 0; // the camera still turns, and sees it mirrored
    const [x, y] = [target.x - swimmer.x, target.y - swimmer.y].map((way) => (isBehind ? -way : way));
    const length = Math.hypot(x, y);
    way.x = swimmer.x;
    way.y = swimmer.y;
    way.rotation = (Math.atan2(x, -y) * 180) / Math.PI;
    for (const [i, chevron] of (way.children as Picture[]).entries()) {
      const far = NEAREST + i * GAP;
      const light = Math.max(0, Math.cos(clock.now / 130 - i * 0.9));
      chevron.y = -far;
      chevron.visible = !i || far < length - ROOM;
      chevron.scaleX = chevron.scaleY = 0.62 + 0.1 * i + 0.16 * light;
    }
    text_way.visible = !isBehind;
    text_way.x = MathEx.Clamp(target.x, MARGIN, stage.width - MARGIN);
    text_way.y = target.y + LABEL;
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

/** In ms, from the take-off: so long a beginner sees how to steer in any case. */
const FIRST_LESSON = 2200;
/** In pixels of the stage: from the swimmer to the first chevron, between two, from the last to the target, and from there down to its word. */
const NEAREST = 105;
const GAP = 60;
const ROOM = 50;
const LABEL = 74;
/** From the middle of that word to the edge of the screen, at least. */
const MARGIN = 100;

const swimmer: StagePoint = { x: 0, y: 0, depth: 0 };
const target: StagePoint = { x: 0, y: 0, depth: 0 };
