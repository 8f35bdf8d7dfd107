import { fingers, type Point } from '#engine';
import { GameManager } from '../core/gameManager';
import type { MainScene } from '../scene/MainScene';
import { runFrames } from './headless';
import { UNITS_PER_METRE } from './player';

/** The position of a thumb in each frame, in stage units from where it was first put down; null while it is lifted. */
type Motion = (frame: number) => Point | null;

/** The motions of people who look at the garment and not at the tool. */
export const MOTIONS = {
  /** Short rubs, with pauses. */
  dabs: (frame) => (frame % 45 < 27 ? { x: 35 * Math.sin(frame / 3), y: 45 * Math.cos(frame / 3) } : null),
  /** Long strokes, up and down. */
  strokes: (frame) => ({ x: 12 * Math.sin(frame / 31), y: 220 * Math.sin(frame / 9) }),
  circles: (frame) => ({ x: 80 * Math.sin(frame / 7), y: 80 * Math.cos(frame / 7) }),
  /** Wide strokes from side to side, over the whole garment. */
  scribble: (frame) => ({ x: 150 * Math.sin(frame / 5), y: 60 * Math.sin(frame / 37) }),
} satisfies Record<string, Motion>;

/**
 * Rubs the garment on the hanger until the step may end. Returns the seconds that it took, or infinity after a minute. A
 * player who `followsHint` drags the tool to where the hint's hand leads.
 */
export function rub(main: MainScene, motion: Motion, followsHint: boolean): number {
  const { garment, mCamera } = main.room;
  const { top, heigth } = garment.info;
  const start = mCamera.toStage({ x: 0, y: top - heigth / 2, z: 0 });
  const thumb = { ...start };
  let before: Point | null = null;
  let frame = 0;
  for (; frame < LONGEST_PAINTING_FRAMES && !main.owner.btn_next.visible; frame += 1) {
    const patch = followsHint && main.owner.guide.active && garment.findBarePatch();
    if (patch) {
      const { x, y } = main.painting.paintPoint.worldPosition;
      thumb.x += stepTo((patch.x - x) * UNITS_PER_METRE);
      thumb.y += stepTo((y - patch.y) * UNITS_PER_METRE);
    }
    let offset = motion(frame);
    if (before && !GameManager.getIns().isMouseDown) {
      Object.assign(thumb, start); // it has slipped off the play area, and is put down again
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
  return frame < LONGEST_PAINTING_FRAMES ? frame / 60 : Number.POSITIVE_INFINITY;
}

const LONGEST_PAINTING_FRAMES = 60 * 60;

/** The part of a distance that a thumb covers in a frame while it follows the hint. */
function stepTo(distance: number): number {
  return Math.max(-LED_UNITS_PER_FRAME, Math.min(distance, LED_UNITS_PER_FRAME));
}

const LED_UNITS_PER_FRAME = 10;
