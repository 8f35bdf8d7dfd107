import { fingers, type Point } from '#engine';
import { GameManager } from '../core/gameManager';
import type { MainScene } from '../scene/MainScene';
import { runFrames } from './headless';
import { UNITS_PER_METRE } from './player';

/** Where a thumb is in a frame, in stage units from where it was first put down; null while it is lifted. */
type Way = (frame: number) => Point | null;

/** How people rub who look at the garment and not at the tool. */
export const WAYS = {
  /** Short rubs, with pauses. */
  dabs: (frame) => (frame % 45 < 27 ? { x: 35 * Math.sin(frame / 3), y: 45 * Math.cos(frame / 3) } : null),
  /** Long strokes, up and down. */
  strokes: (frame) => ({ x: 12 * Math.sin(frame / 31), y: 220 * Math.sin(frame / 9) }),
  circles: (frame) => ({ x: 80 * Math.sin(frame / 7), y: 80 * Math.cos(frame / 7) }),
  /** Wide strokes to and fro, over the whole garment. */
  scribble: (frame) => ({ x: 150 * Math.sin(frame / 5), y: 60 * Math.sin(frame / 37) }),
} satisfies Record<string, Way>;

/**
 * Rubs the garment on the hanger until the step may end. Returns how many seconds that took, or infinity after a minute. A
 * player who `heeds` the hand that shows up drags the tool to where it leads.
 */
export function rub(main: MainScene, way: Way, heeds: boolean): number {
  const { garment, mCamera } = main.room;
  const { top, heigth } = garment.info;
  const start = mCamera.toStage({ x: 0, y: top - heigth / 2, z: 0 });
  const thumb = { ...start };
  let before: Point | null = null;
  let frame = 0;
  for (; frame < LONGEST_FRAMES && !main.owner.btn_next.visible; frame += 1) {
    const patch = heeds && main.owner.guide.active && garment.findBarePatch();
    if (patch) {
      const { x, y } = main.painting.paintPoint.worldPosition;
      thumb.x += stepTo((patch.x - x) * UNITS_PER_METRE);
      thumb.y += stepTo((y - patch.y) * UNITS_PER_METRE);
    }
    let offset = way(frame);
    if (before && !GameManager.getIns().isMouseDown) {
      Object.assign(thumb, start); // it has slipped off the play area, and is put down anew
      offset = null;
    }
    const at: Point | null = offset && { x: thumb.x + offset.x, y: thumb.y + offset.y };
    if (at && before) fingers.move(1, at.x, at.y);
    else if (at) fingers.press(1, at.x, at.y);
    else if (before) fingers.lift(1, before.x, before.y);
    before = at;
    runFrames(1);
  }
  if (before) fingers.lift(1, before.x, before.y);
  return frame < LONGEST_FRAMES ? frame / 60 : Number.POSITIVE_INFINITY;
}

const LONGEST_FRAMES = 60 * 60;

/** How far a thumb that follows the hint moves in a frame. */
function stepTo(way: number): number {
  return Math.max(-LED_UNITS_PER_FRAME, Math.min(way, LED_UNITS_PER_FRAME));
}

const LED_UNITS_PER_FRAME = 10;
