import { type Box, type Camera, clock, type Photo, Picture, Shape } from '#engine';
import * as VynTimer from '../timer';
import { destroyAllChildren, removeAllChildren } from './node';

export { renderToPng as screenshot, renderToTexture as drawToTex } from '#engine';

/*
 * Holes in a node, which show the nodes below it. Unless `eliminate` is false, the node's children are removed first,
 * and earlier holes with them.
 */

export type Circle = [x: number, y: number, radius: number];
export type Rect = [x: number, y: number, width: number, height: number];
export type RoundRect = [...Rect, radius: number];

export function maskRound(sp: Box, circles: Circle[], eliminate = true): Shape {
  if (eliminate) {
    destroyAllChildren(sp);
    sp.hole = null;
  }
  const mask = holesIn(sp, 'maskRound');
  for (const [x, y, radius] of circles) mask.circle(x, y, radius, BLACK);
  return mask;
}

/** Cuts rectangles out of a node. Their numbers are rounded in place. */
export function maskRect(sp: Box, rects: Rect[], eliminate = true): void {
  const mask = corneredHolesIn(sp, eliminate);
  for (const [x, y, width, height] of rects.map(rounded)) mask.rect(x, y, width, height, BLACK);
}

/**
 * Cuts rounded rectangles out of a node. Their numbers are rounded in place. `x` and `y` are the middle of a single hole;
 * several are all shifted by half the size of the last one.
 */
export function maskRectRound(sp: Box, roundRects: RoundRect[], eliminate = true): void {
  const mask = corneredHolesIn(sp, eliminate);
  for (const [x, y, width, height, radius] of roundRects.map(rounded)) {
    mask.rect(x, y, width, height, BLACK, radius);
    mask.pivotX = width / 2;
    mask.pivotY = height / 2;
  }
  for (const other of mask.children as Shape[]) holdInPlace(other, mask);
}

/** Cuts a circular sector out of a node; each call adds one. The result's angles can be changed later. */
export function drawPieMask(parent: Box, startAngle: number, endAngle: number): Pie {
  return new Pie(parent, startAngle, endAngle);
}

class Pie {
  private readonly hole: Shape;

  constructor(
    private readonly parent: Box,
    private start: number,
    private end: number,
  ) {
    this.hole = cutOut(parent, new Shape());
    this.cut();
  }

  get startAngle(): number {
    return this.start;
  }
  set startAngle(angle: number) {
    this.start = angle;
    this.cut();
  }

  get endAngle(): number {
    return this.end;
  }
  set endAngle(angle: number) {
    this.end = angle;
    this.cut();
  }

  private cut(): void {
    const { width, height } = this.parent;
    this.hole.clear().sector(width / 2, height / 2, width / 2 + 10, this.start, this.end, BLACK);
  }
}

/** The present pictures of `cameraToSprite`. */
export const _texArr: Picture[] = [];

/**
 * Shows the view of a camera from its present position in a node. The picture is updated for five frames, and lies as
 * far from the node's corner as the node from its parent's. There are three at most: a fourth one replaces the first.
 */
export function cameraToSprite(camera: Camera, sprite: Box): void {
  const { scene } = camera;
  const { x, y, width, height } = sprite;
  if (!scene || !width || !height) return;
  const twin = scene.add(camera.clone().set({ aspect: width / height }));
  twin.worldPosition.copy(camera.worldPosition);
  const picture = sprite.add(new Picture().set({ x, y, width, height, touchable: false }));
  if (_texArr.push(picture) > 3) discard(_texArr.shift() as Picture);
  clock.everyFrames(1, twin, () => {
    if (twin.destroyed || picture.destroyed) {
      twin.destroy();
      clock.stopAll(twin);
      return;
    }
    const last = picture.picture as Photo | null;
    picture.picture = scene.takePhoto(twin, { width, height });
    last?.destroy();
  });
  VynTimer.frameOnce(5, twin, () => twin.destroy());
}

function discard(picture: Picture): void {
  const photo = picture.picture as Photo | null;
  picture.destroy();
  photo?.destroy();
}

const BLACK = 0;

function corneredHolesIn(sp: Box, eliminate: boolean): Shape {
  if (eliminate) {
    sp.hole = null;
    removeAllChildren(sp);
  }
  return holesIn(sp, 'maskRectRound');
}

function holesIn(sp: Box, name: string): Shape {
  const known = sp.find(name, Shape) ?? sp.mask?.find(name, Shape);
  return known ?? cutOut(sp, new Shape().set({ name }));
}

/** Cuts a shape out of a node. A node has one hole, so further shapes lie in the first. */
function cutOut(sp: Box, shape: Shape): Shape {
  if (sp.mask) holdInPlace(sp.mask.add(shape), sp.mask);
  else sp.hole = shape;
  return shape;
}

/** Keeps a shape from being shifted by the pivot of the one in which it lies. */
function holdInPlace(shape: Shape, { pivotX, pivotY }: Box): void {
  shape.x = pivotX;
  shape.y = pivotY;
}

function rounded<Numbers extends number[]>(numbers: Numbers): Numbers {
  for (const [i, number] of numbers.entries()) numbers[i] = Math.round(number);
  return numbers;
}
