import { type RenderContainer, Texture } from 'pixi.js';
import type { Box } from '../../../../engine/screen/box';
import type { Picture } from '../../../../engine/screen/picture';
import { Shape } from '../../../../engine/screen/shape';
import { stage } from '../../../../engine/screen/stage';
import { canvas } from '../../../../engine/start';
import type { Camera } from '../../../../engine/world/camera';
import { destroyAllChildren, removeAllChildren } from './node';

export { photograph as drawToTex, photographAsPng as screenshot } from '../../../../engine/screen/photo';

/*
 * Holes in a node, through which what lies below shows. Unless `eliminate` is false, whatever was in the node goes first,
 * earlier holes with it.
 */

export type Circle = [x: number, y: number, radius: number];
export type Rect = [x: number, y: number, width: number, height: number];
export type RoundRect = [...Rect, radius: number];

export function maskRound(sp: Box, circles: Circle[], eliminate = true): Shape {
  if (eliminate) {
    sp.hole = null;
    destroyAllChildren(sp);
  }
  const mask = holesIn(sp, 'maskRound');
  for (const [x, y, radius] of circles) mask.circle(x, y, radius, BLACK);
  return mask;
}

/** Rounds the numbers in place. */
export function maskRect(sp: Box, rects: Rect[], eliminate = true): void {
  if (eliminate) {
    sp.hole = null;
    removeAllChildren(sp);
  }
  const mask = holesIn(sp, 'maskRectRound');
  for (const rect of rects) {
    const [x, y, width, height] = rounded(rect);
    mask.rect(x, y, width, height, BLACK);
  }
}

/** Rounds the numbers in place. `x` and `y` are the middle of a single hole; several lie as far from it as the last does. */
export function maskRectRound(sp: Box, roundRects: RoundRect[], eliminate = true): void {
  if (eliminate) {
    sp.hole = null;
    removeAllChildren(sp);
  }
  const mask = holesIn(sp, 'maskRectRound');
  for (const rect of roundRects) {
    const [x, y, width, height, radius] = rounded(rect);
    mask.rect(x, y, width, height, BLACK, radius);
    mask.pivotX = width / 2;
    mask.pivotY = height / 2;
  }
}

/** Takes a piece of a cake out of a node, more with each call. Write the angles of the answer to change the piece. */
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

  set startAngle(angle: number) {
    this.start = angle;
    this.cut();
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

/** The pictures that `cameraToSprite` has made and that are still there. */
export const _texArr: Texture[] = [];

/** Lets a picture show what a camera sees at this moment. Of a fourth one, the first goes. */
export function cameraToSprite(camera: Camera, sprite: Picture): void {
  const { scene } = camera;
  if (!scene) return;
  const usual = scene.camera;
  scene.camera = camera;
  canvas.toWorld();
  canvas.world.clear();
  (scene.view as RenderContainer).render(canvas.painter); // over the last frame, before the next one is drawn
  scene.camera = usual;
  const scale = canvas.width / stage.width;
  const { x, y, width, height } = scene.area;
  const photo = document.createElement('canvas');
  photo.width = sprite.width * scale;
  photo.height = sprite.height * scale;
  const pen = photo.getContext('2d');
  pen?.drawImage(canvas.element, x * scale, y * scale, width * scale, height * scale, 0, 0, photo.width, photo.height);
  const picture = Texture.from(photo);
  sprite.picture = picture;
  if (_texArr.push(picture) > 3) _texArr.shift()?.destroy(true);
}

const BLACK = 0;

function holesIn(sp: Box, name: string): Shape {
  const known = sp.find<Shape>(name) ?? sp.mask?.find<Shape>(name);
  return known ?? cutOut(sp, Object.assign(new Shape(), { name }));
}

/** A node has one hole, so further shapes lie in the first. */
function cutOut(sp: Box, shape: Shape): Shape {
  if (sp.mask) sp.mask.add(shape);
  else sp.hole = shape;
  return shape;
}

function rounded<Numbers extends number[]>(numbers: Numbers): Numbers {
  for (const [i, number] of numbers.entries()) numbers[i] = Math.round(number);
  return numbers;
}
