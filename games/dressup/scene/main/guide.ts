import { type Box, clock, type Point } from '#engine';
import { GameManager } from '../../core/gameManager';
import type { MainScene } from '../MainScene';
import { Pulse } from '../Pulse';
import type { BarePatch } from './garment';
import { Ghost } from './ghost';

/**
 * A hand that helps while nothing gets painted: it takes a pale copy of the tool, drags it to the largest bare patch and
 * rubs that. Once enough is painted, it points at the next button.
 */
export class Guide {
  /** The time since the garment last got new paint. */
  private idleMs = 0;
  private paintedFraction = 0;
  /** The bare patch to which the hand drags the copy in the current round. */
  private patch: BarePatch | null = null;
  /** The time since the current round began. */
  private roundMs = 0;
  private ghost?: Ghost;
  /** Whether the player has painted in this step. */
  private hasPainted = false;
  /** Whether the finger has left the tool beside the garment. */
  private isAstray = false;

  constructor(private readonly main: MainScene) {
    main.owner.guide.addScript(Pulse, { size: 0.85 });
    this.hide();
  }

  /** Begins a painting step, in which the hand shows at once how to paint. */
  begin(): void {
    const { room, painting } = this.main;
    this.end();
    this.paintedFraction = 0;
    this.idleMs = HINT_AFTER_MS;
    this.hasPainted = false;
    this.ghost = painting.tool ? room.mScene.add(new Ghost(painting.tool)) : undefined;
  }

  /** Ends the help of a painting step. */
  end(): void {
    this.hide();
    this.ghost?.destroy();
    this.ghost = undefined;
  }

  hide(): void {
    this.main.owner.guide.active = false;
    if (this.ghost) this.ghost.active = false;
    this.patch = null;
  }

  /**
   * Points at a tile's upper right, or at the end of the next button, so that its text can be read. A tile that has been
   * scrolled off the screen gets no hand.
   */
  pointAtButton(button: Box): void {
    const x = button === this.main.owner.btn_next ? 0.95 : 0.8;
    const spot = button.toStage({ x: button.width * x, y: button.height * 0.1 });
    if (spot.x > 0) this.pointAt(spot);
  }

  private pointAt({ x, y }: Point): void {
    this.main.owner.guide.set({ x: x + HAND_OFFSET_UNITS.x, y: y + HAND_OFFSET_UNITS.y, active: true });
  }

  /** Called in every frame of a painting step. */
  update(): void {
    const { room, owner } = this.main;
    const { paintedFraction } = room.garment;
    const { isMouseDown } = GameManager.getIns();
    this.idleMs += clock.delta;
    if (paintedFraction > this.paintedFraction + LEAST_GROWTH_FRACTION) {
      this.paintedFraction = paintedFraction;
      this.idleMs = 0;
      this.hide();
    }
    if (!this.hasPainted && isMouseDown && this.isToolAtCloth) {
      this.hasPainted = true;
      this.idleMs = 0;
      this.hide();
    }
    const isAstray = !isMouseDown && !this.isToolAtCloth;
    if (isAstray && !this.isAstray) {
      this.idleMs = HINT_AFTER_MS;
      this.patch = null;
    }
    this.isAstray = isAstray;
    if (this.idleMs < HINT_AFTER_MS) return;
    if (!owner.btn_next.visible) this.demonstrate();
    else {
      this.hide();
      if (!isMouseDown) this.pointAtButton(owner.btn_next);
    }
  }

  /** Whether the tool would paint if a finger held it where it is. */
  private get isToolAtCloth(): boolean {
    const { ghost } = this;
    return Boolean(ghost && this.main.room.garment.hitFrom(ghost.toolTip));
  }

  private demonstrate(): void {
    const { ghost } = this;
    const { mCamera, garment } = this.main.room;
    this.roundMs += clock.delta;
    if (!this.patch || this.roundMs > ROUND_MS) {
      this.patch = garment.findBarePatch();
      this.roundMs = 0;
    }
    if (!ghost || !this.patch) return;
    ghost.active = true;
    ghost.drag(this.patch, this.roundMs);
    this.pointAt(mCamera.toStage(ghost.grip));
  }
}

const HINT_AFTER_MS = 1200;
/** The time after which the hand starts again at the tool. */
const ROUND_MS = 2600;
/** The part of the garment that must be newly painted to count as progress. */
const LEAST_GROWTH_FRACTION = 0.04;
/** The position of the hand's middle, relative to its fingertip. */
const HAND_OFFSET_UNITS = { x: 12, y: 52 };
