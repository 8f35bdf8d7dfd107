/* `#testing/page`: for bots that run in a game's page. */
import type { Probe } from '../../engine/debug/probe';
import type { Point } from '../../engine/screen/box';

export { randomNormal } from '../../tools/dice';

export function probe(): Probe {
  if (!window.probe) throw new Error('The page was not opened with debug=true.');
  return window.probe;
}

/**
 * Plays with a finger that is not a real touch, which is far quicker. It presses a point of the stage and moves by what
 * `move` returns in every frame, until that is nothing or `frames` have passed.
 */
export function steer(frames: number, { x, y }: Point, move: () => Partial<Point> | undefined): void {
  const page = probe();
  const at = { x, y };
  page.fingers.press(OWN_FINGER, x, y);
  for (let frame = 0; frame < frames; frame += 1) {
    const step = move();
    if (!step) break;
    at.x += step.x ?? 0;
    at.y += step.y ?? 0;
    page.fingers.move(OWN_FINGER, at.x, at.y);
    page.step(1);
  }
  page.fingers.lift(OWN_FINGER, at.x, at.y);
}

/** An id that the browser gives to no touch. */
const OWN_FINGER = -1;
