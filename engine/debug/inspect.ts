import { files } from '../files/files';
import { Box } from '../screen/box';
import { Label } from '../screen/nodes/label';
import { Picture } from '../screen/nodes/picture';
import { stage } from '../screen/stage';
import { boxAt } from '../screen/touch/hitTest';
import type { Node } from '../tree/node';

/** A node on the screen, as a test sees it. Lengths are in CSS pixels; `x` and `y` are its middle. */
export interface Found {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Whether a finger on its middle would reach it. */
  visible: boolean;
  /** The texts of all labels in it. */
  text: string;
}

/** A node in the list of all that are shown. */
export interface Listed extends Found {
  /** The names from the stage down to it; a node without a name adds nothing. */
  path: string;
  name: string;
  /** Whether it listens for taps. */
  isButton: boolean;
  /** The path of its picture, if that has not been loaded. */
  missing?: string;
}

/** The topmost shown node of a name. Each further name of a path stands anywhere below the one before. */
export function search(box: Box, [name, ...rest]: string[]): Box | null {
  for (const child of shownChildren(box)) {
    const found =
      child.name === name && !rest.length ? child : search(child, child.name === name ? rest : [name, ...rest]);
    if (found) return found;
  }
  return null;
}

export function describe(box: Box): Found {
  const corners = [0, box.width].flatMap((x) => [0, box.height].map((y) => box.toStage({ x, y })));
  const [left, right] = range(corners.map(({ x }) => x));
  const [top, bottom] = range(corners.map(({ y }) => y));
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  const pixels = innerWidth / stage.width;
  const isOnStage = x >= 0 && x <= stage.width && y >= 0 && y <= stage.height;
  return {
    x: x * pixels,
    y: y * pixels,
    width: (right - left) * pixels,
    height: (bottom - top) * pixels,
    visible: isOnStage && isIn(boxAt(x, y), box),
    text: textIn(box),
  };
}

export function list(parent: Box, above = ''): Listed[] {
  return shownChildren(parent).flatMap((box) => {
    const path = [above, box.name].filter(Boolean).join('/');
    const isButton = (['click', 'down', 'up'] as const).some((type) => box.hasListener(type));
    return [{ ...describe(box), path, name: box.name, isButton, missing: missingPicture(box) }, ...list(box, path)];
  });
}

/** Whether pictures are shown, and all of them have been loaded. */
export function arePicturesLoaded(root: Box): boolean {
  const boxes = (box: Box): Box[] => [box, ...shownChildren(box).flatMap(boxes)];
  const shown = boxes(root).filter((box) => box instanceof Picture && box.picture);
  return shown.length > 0 && !shown.some(missingPicture);
}

/** The children that are shown, the topmost first. */
export function shownChildren(box: Node): Box[] {
  const shown = box.children.filter((child): child is Box => child instanceof Box && child.active && child.visible);
  return shown.reverse().sort((one, other) => other.zOrder - one.zOrder);
}

function missingPicture(box: Box): string | undefined {
  const path = box instanceof Picture && box.picture;
  return path && typeof path === 'string' && !files.get(path) ? path : undefined;
}

function isIn(box: Node | null, around: Box): boolean {
  return box === around || (box !== null && isIn(box.parent, around));
}

function textIn(box: Box): string {
  return box instanceof Label ? box.text : shownChildren(box).reverse().map(textIn).filter(Boolean).join(' ');
}

function range(numbers: number[]): [number, number] {
  return [Math.min(...numbers), Math.max(...numbers)];
}
