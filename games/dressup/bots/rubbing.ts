import { fingers, type Point, stage } from '#engine';
import { ModelData } from '../core/modelData';
import type { MainScene } from '../scene/MainScene';
import { run } from './headless';

/** Where a thumb is in a frame, seen from where it was first put down; null while it is lifted. In stage units. */
type Way = (frame: number) => Point | null;

/** How people rub who look at the garment and not at the tool. A phone is 720 units wide. */
export const WAYS = {
  /** Short rubs, with pauses. */
  dabs: (frame) => (frame % 45 < 27 ? { x: 35 * Math.sin(frame / 3), y: 45 * Math.cos(frame / 3) } : null),
  /** Long strokes, up and down. */
  strokes: (frame) => ({ x: 12 * Math.sin(frame / 31), y: 220 * Math.sin(frame / 9) }),
  circles: (frame) => ({ x: 80 * Math.sin(frame / 7), y: 80 * Math.cos(frame / 7) }),
  /** To and fro, over the whole width. */
  scribble: (frame) => ({ x: 150 * Math.sin(frame / 5), y: 60 * Math.sin(frame / 37) }),
} satisfies Record<string, Way>;

/** Where a thumb is put down: across the garment and down it, both from 0 to 1. The last lies beside it. */
export const PLACES: readonly Point[] = [
  { x: 0.5, y: 0.5 },
  { x: 0.45, y: 0.1 },
  { x: 0.6, y: 0.9 },
  { x: 0.2, y: 0.7 },
  { x: 0.9, y: 1.4 },
];

/** Rubs the garment on the hanger until the step may end; answers the seconds that took, or infinity after a minute. */
export function rub(main: MainScene, way: Way, place: Point): number {
  const { top, heigth, width } = ModelData[main.modelId - 1];
  const start = main.room.mCamera.toStage({ x: (place.x - 0.5) * width, y: top - place.y * heigth, z: width / 4 });
  let before: Point | null = null;
  let frame = 0;
  for (; frame < LONGEST && !main.owner.btn_next.visible; frame += 1) {
    const offset = way(frame);
    const at = offset && { x: onPhone(start.x + offset.x, stage.width), y: onPhone(start.y + offset.y, stage.height) };
    if (at && before) fingers.move(1, at.x, at.y);
    else if (at) fingers.press(1, at.x, at.y);
    else if (before) fingers.lift(1, before.x, before.y);
    before = at;
    run(1);
  }
  if (before) fingers.lift(1, before.x, before.y);
  return frame < LONGEST ? frame / 60 : Number.POSITIVE_INFINITY;
}

/** In frames. */
const LONGEST = 60 * 60;

function onPhone(place: number, size: number): number {
  return Math.max(10, Math.min(place, size - 10));
}
