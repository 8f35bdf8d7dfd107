import { clock } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import type { UI_FightLayout } from '../layouts';
import { type Leap, leapNear } from '../simulation/leapSigns';
import { sayFor } from './sayFor';

/**
 * Helps the player to leap at the signs: there a calm drag towards the rim is as good as a flick, and on the first rank a hand
 * shows it until he has done it.
 */
export class LeapGuide {
  /** Since the page was opened. */
  private hasLeapt = false;
  /** In ms, of the lesson. */
  private time = 0;
  /** How long he has been short of the rim at a sign, in ms. */
  private hesitation = 0;
  /** The stretch at which he has been told that he has to go further out. */
  private toldAt: Leap | undefined;
  private isTelling = false;

  constructor(private readonly hud: UI_FightLayout) {}

  update(): void {
    const { dataManager, mainPlayer } = GlobalUnit;
    const leap = leapNear(mainPlayer.moveDistance, LESSON);
    if (leap && !mainPlayer.isInRoad) this.hasLeapt = true;
    const isNeeded = leap && mainPlayer.isSliding && !this.hasLeapt && dataManager.currentRankInfo.id === 1;
    this.hud.leap.visible = Boolean(isNeeded);
    if (isNeeded) this.showDrag(leap.side);
    else this.time = 0;
    this.encourage(leapNear(mainPlayer.moveDistance));
  }

  hide(): void {
    this.hud.leap.visible = false;
    this.toldAt = undefined;
    this.isTelling = false;
    this.time = 0;
  }

  /**
   * Whether a turn is to wait, in widths of the screen: one that pushes against the rim does, until the racer is at the sign
   * and it suffices to carry him over.
   */
  holds(turn: number): boolean {
    const { mainPlayer } = GlobalUnit;
    const leap = leapNear(mainPlayer.moveDistance, EARLY);
    if (!leap || !mainPlayer.isSliding) return false;
    const degree = mainPlayer.degree * leap.side;
    const outwards = -turn * GameConst.dragRoadDegree * leap.side;
    if (outwards <= 0 || degree < RIM) return false;
    return (
      mainPlayer.moveDistance < leap.distance || degree + outwards <= GameConst.maxRoadDegree + GameConst.minFlyDegree
    );
  }

  /** Who steers towards a sign and stops short of the rim is told so, once at each. */
  private encourage(leap: Leap | undefined): void {
    const { degree, isPressed, isSliding, isInRoad } = GlobalUnit.mainPlayer;
    if (this.isTelling && !isInRoad) this.isTelling = this.hud.text_leap.visible = false; // he has done it
    const isShort = leap && isPressed && isSliding && degree * leap.side > TOWARDS_SIGN;
    this.hesitation = isShort ? this.hesitation + clock.delta : 0;
    if (this.hesitation < HESITATION || leap === this.toldAt) return;
    this.toldAt = leap;
    this.isTelling = true;
    sayFor(1100, this.hud.text_leap, '再往外滑！');
  }

  /** The hand drags along the arrow, lifts, and begins again. */
  private showDrag(side: number): void {
    const { hand_leap, img_leap, img_guide } = this.hud;
    img_guide.visible = false; // one lesson at a time
    this.time += clock.delta;
    const part = Math.min(1, (this.time % DRAG) / (DRAG * 0.7));
    img_leap.scaleX = side;
    hand_leap.x = side * (HAND_WAY / 2 - HAND_WAY * part * (2 - part));
  }
}

/** In metres before the first sign: where the lesson begins, and from where on a drag may wait for it. */
const LESSON = 36;
const EARLY = 40;
/** In degrees: from here on he is at the rim, and from there on he means to get there. */
const RIM = 34;
const TOWARDS_SIGN = 24;
/** In ms. */
const DRAG = 900;
const HESITATION = 350;
/** In pixels of the stage. */
const HAND_WAY = 250;
