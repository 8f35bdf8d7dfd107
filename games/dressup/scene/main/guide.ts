import { type Box, clock, eases, type Point, type Point3D } from '#engine';
import { GameManager } from '../../core/gameManager';
import type { MainScene } from '../MainScene';
import { Pulse } from '../Pulse';

/**
 * A hand that helps while nothing gets painted: it leads from the tool to the largest bare patch and, once enough is
 * painted, points at the next button.
 */
export class Guide {
  /** Since the garment has last got more paint, in ms. */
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
    this.idleMs = PATIENCE_MS;
  }

  hide(): void {
    this.main.owner.guide.active = false;
    this.target = null;
  }

  /** At its upper right, so that one can read it. */
  pointAtButton(button: Box): void {
    this.pointAt(button.toStage({ x: button.width * 0.8, y: button.height * 0.1 }));
  }

  private pointAt({ x, y }: Point): void {
    this.main.owner.guide.set({ x: x + FINGERTIP.x, y: y + FINGERTIP.y, active: true });
  }

  /** In each frame of a painting step. */
  update(): void {
    const { room, owner } = this.main;
    const { paintedPart } = room.garment;
    this.idleMs += clock.delta;
    if (paintedPart > this.paintedPart + LEAST_GROWTH) {
      this.paintedPart = paintedPart;
      this.idleMs = 0;
      this.hide();
    }
    if (this.idleMs < PATIENCE_MS) return;
    if (!owner.btn_next.visible) this.leadToPatch();
    else if (GameManager.getIns().isMouseDown) this.hide();
    else this.pointAtButton(owner.btn_next);
  }

  private leadToPatch(): void {
    const { room, painting } = this.main;
    const time = (this.idleMs - PATIENCE_MS) % ROUND_MS;
    if (!this.target || time < clock.delta) this.target = room.garment.findBarePatch();
    if (!this.target) return;
    const from = room.mCamera.toStage(painting.paintPoint);
    const to = room.mCamera.toStage(this.target);
    const part = eases.quadInOut(Math.min(1, time / LEAD_MS));
    this.pointAt({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part });
  }
}

const PATIENCE_MS = 1200;
/** From the tool to the patch, and until the hand starts anew. */
const LEAD_MS = 700;
const ROUND_MS = 1200;
/** Less new paint than this part of the garment is none. */
const LEAST_GROWTH = 0.02;
/** Where the middle of the hand lies, seen from its fingertip. */
const FINGERTIP = { x: 12, y: 52 };
