import { clock } from '#engine';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import type { UI_FightLayout } from '../layouts';
import { type Leap, leapNear } from '../simulation/leapSigns';
import { sayFor } from './sayFor';
import { showSwipe } from './swipe';

/** Teaches the leap at the signs: on the first rank a hand shows the flick over the rim until the player has done it. */
export class LeapGuide {
  /** Whether the player has leapt at a sign since the page was opened. */
  private hasLeapt = false;
  /** The time for which the hand has been shown. */
  private lessonMs = 0;
  /** The time for which the player has been steering towards a sign without getting over the rim. */
  private hesitationMs = 0;
  /** The sign at which the player was last encouraged. */
  private encouragedAt: Leap | undefined;

  constructor(private readonly hud: UI_FightLayout) {}

  update(): void {
    const { dataManager, mainPlayer } = GlobalUnit;
    const leap = leapNear(mainPlayer.moveDistance, LESSON_METRES);
    if (leap && !mainPlayer.isInRoad && !mainPlayer.isThrown) this.hasLeapt = true;
    const isBeginner = !this.hasLeapt && dataManager.currentRankInfo.id === 1;
    const isNeeded = leap && mainPlayer.isSliding && isBeginner && !this.hud.img_guide.visible;
    this.hud.leap.visible = Boolean(isNeeded);
    const leapHere = leapNear(mainPlayer.moveDistance);
    this.lessonMs = isNeeded && leapHere ? this.lessonMs + clock.delta : 0;
    if (isNeeded) this.teach(leap, leapHere !== undefined);
    if (mainPlayer.currentState?.id === EPlayerState.FlyUp) this.hud.text_leap.visible = false; // it calls for a leap
    this.encourage(leapHere);
  }

  hide(): void {
    this.hud.leap.visible = false;
    this.encouragedAt = undefined;
  }

  /** Announces a leap, and shows the flick where it succeeds. */
  private teach(leap: Leap, isThere: boolean): void {
    const { img_leap, hand_leap, text_lesson } = this.hud;
    img_leap.visible = hand_leap.visible = isThere;
    text_lesson.text = isThere ? '快甩出去，抄近路！' : `${leap.side > 0 ? '左' : '右'}前方有“飞”牌，准备好！`;
    showSwipe(img_leap, hand_leap, leap.side, this.lessonMs);
  }

  /** Calls for a flick when the player steers towards a sign but stays on the slide, once at each sign. */
  private encourage(leap: Leap | undefined): void {
    const { degree, isPressed, isSliding } = GlobalUnit.mainPlayer;
    const isShort = leap && isPressed && isSliding && degree * leap.side > TOWARDS_SIGN_DEGREES;
    this.hesitationMs = isShort ? this.hesitationMs + clock.delta : 0;
    if (this.hesitationMs < HESITATION_MS || leap === this.encouragedAt) return;
    this.encouragedAt = leap;
    sayFor(ENCOURAGEMENT_MS, this.hud.text_leap, '快甩出去！');
  }
}

/** The distance before the first sign at which the lesson begins. */
const LESSON_METRES = 36;
/** A player who is further up the wall than this means to get over the rim. */
const TOWARDS_SIGN_DEGREES = 24;
const HESITATION_MS = 350;
const ENCOURAGEMENT_MS = 1100;
