import type { Box, View } from '../box';
import { stage } from '../stage';

/** The topmost box that takes touches at a point of the stage; the stage itself where there is none. */
export function boxAt(x: number, y: number): Box {
  return topmostIn(stage, x, y) ?? stage;
}

/** Looks among the children of a box, the last drawn first. x and y are in its own coordinates. */
function topmostIn(box: Box, x: number, y: number): Box | null {
  const views: View[] = box.view.children;
  for (let i = views.length - 1; i >= 0; i -= 1) {
    const child = views[i].box;
    const found = child?.touchable && child.visible && child.active ? topmostOf(child, x, y) : null;
    if (found) return found;
  }
  return null;
}

/** The box itself or one in it. x and y are in the coordinates of its parent. */
function topmostOf(box: Box, x: number, y: number): Box | null {
  const { a, b, c, d, tx, ty } = box.localMatrix();
  const size = a * d - b * c;
  if (!size) return null; // scaled to nothing
  const ownX = (d * (x - tx) - c * (y - ty)) / size;
  const ownY = (a * (y - ty) - b * (x - tx)) / size;
  if (box.isMaskedOut(ownX, ownY)) return null;
  return topmostIn(box, ownX, ownY) ?? (!box.touchThrough && box.hitTest(ownX, ownY) ? box : null);
}
