import { type Box, clock, eases, type Point, type Point3D } from '#engine';
import { GameManager } from '../../core/gameManager';
import type { MainScene } from '../MainScene';
import { Pulse } from '../Pulse';

/**
 * A hand that helps while nothing gets painted: it leads from the tool to the largest bare patch and, once enough is
 * painted, points at the next button.
 */
export class Guide {
  /** How long ago the garment has got more paint. */
  private idleMs = 0;
  private paintedPart = 0;
  private target: Point3D | null = null;

  constructor(private readonly main: MainScene) {
    main.owner.guide.addScript(Pulse, { size: 0.85 });
    this.hide();
  }

  /** A painting step begins: the hand shows at once how that is done. */
  begin(): void {
    this.paintedPart = 0;
    this.idleMs = HINT_AFTER_MS;
  }

  hide(): void {
    this.main.owner.guide.active = false;
    this.target = null;
  }

  /** Points at the button's upper right, so that its text can be read. */
  pointAtButton(button: Box): void {
    this.pointAt(button.toStage({ x: button.width * 0.8, y: button.height * 0.1 }));
  }

  private pointAt({ x, y }: Point): void {
    this.main.owner.guide.set({ x: x + HAND_OFFSET.x, y: y + HAND_OFFSET.y, active: true });
  }

  /** Runs in each frame of a painting step. */
  update(): void {
    const { room, owner } = this.main;
    const { paintedPart } = room.garment;
    this.idleMs += clock.delta;
    if (paintedPart > this.paintedPart + LEAST_GROWTH_PART) {
      this.paintedPart = paintedPart;
      this.idleMs = 0;
      this.hide();
    }
    if (this.idleMs < HINT_AFTER_MS) return;
    if (!owner.btn_next.visible) this.leadToPatch();
    else if (GameManager.getIns().isMouseDown) this.hide();
    else this.pointAtButton(owner.btn_next);
  }

  private leadToPatch(): void {
    const { room, painting } = this.main;
    const time = (this.idleMs - HINT_AFTER_MS) % ROUND_MS;
    if (!this.target || time < clock.delta) this.target = room.garment.findBarePatch();
    if (!this.target) return;
    const from = room.mCamera.toStage(painting.paintPoint);
    const to = room.mCamera.toStage(this.target);
    const part = eases.quadInOut(Math.min(1, time / LEAD_MS));
    this.pointAt({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part });
  }
}

const HINT_AFTER_MS = 1200;
/** The hand's way from the tool to the patch. */
const LEAD_MS = 700;
/** The hand starts anew at the tool after this time. */
const ROUND_MS = 1200;
/** New paint counts from this part of the garment on. */
const LEAST_GROWTH_PART = 0.02;
/** Where the middle of the hand lies, seen from its fingertip. */
const HAND_OFFSET = { x: 12, y: 52 };
