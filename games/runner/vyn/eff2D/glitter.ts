import { type Box, type Point, stage } from '#engine';
import { colour } from '../color';
import { randomNumerical, randomOneInt, randomSigned } from '../tools/num';
import { randomPointByCenter } from '../tools/point';
import { type Colors, type Pair, Piece, playOn, remove, type Span, type Tint, turn, type Urls } from './piece';
import { SkinUrl } from './skinUrl';

/* Short sparkles. They keep running while the framework is paused. */

/** A star at a random position around a point. It isn't added to a parent that is itself detached. */
export class GlitterImage extends Piece {
  constructor(
    parent: Box,
    centerPos: Point,
    radiusXY?: Pair | null,
    urlArr?: Urls,
    colorRGBA?: Tint,
    width?: Span,
    height?: Span,
    zOder?: number | null,
  ) {
    super();
    if (!parent.parent && parent !== stage) return;
    this.takePictureFrom(urlArr, SkinUrl.星星1);
    this.takeSizeFrom(width ?? [80, 80], height);
    const [place] = randomPointByCenter(centerPos, ...(radiusXY ?? [100, 100]));
    this.x = place.x;
    this.y = place.y;
    this.takeColorFrom(colorRGBA ?? GREENISH);
    this.alpha = 0;
    this.zOrder = zOder || 1000;
    parent.add(this);
  }
}

const GREENISH: Colors = [
  [10, 200, 10, 1],
  [255, 255, 255, 1],
];

/** Shows a star that pops up, swells while it turns, and turns back as it shrinks away. */
export function blinkStar(
  parent: Box,
  centerPos: Point,
  radiusXY?: Pair | null,
  urlArr?: Urls,
  colorRGBA?: Tint,
  width?: Span,
  height?: Span,
  scale?: Span,
  speed?: Span,
  rotateSpeed?: Pair | null,
  zOder?: number | null,
): GlitterImage {
  const star = new GlitterImage(parent, centerPos, radiusXY, urlArr, colorRGBA, width, height, zOder);
  star.scale(0);
  const most = randomNumerical(scale, [0.8, 1.2]);
  const growth = randomNumerical(speed, [0.01, 0.02]);
  const turning = randomSigned(randomOneInt(...(rotateSpeed ?? [0, 5])));
  const phase = { appear: true, scale: false, vanish: false };
  return playOn(star, phase, () => {
    if (phase.vanish) {
      star.rotation -= turning;
      star.alpha -= 0.015;
      star.scaleX -= 0.01;
      star.scaleY -= 0.01;
      if (star.scaleX <= 0) remove(star, phase);
      return;
    }
    star.rotation += turning;
    star.scale(star.scaleY + growth);
    if (phase.appear) star.alpha += 0.1;
    if (phase.appear && star.alpha >= 1) turn(phase, 'appear', 'scale');
    else if (phase.scale && star.scaleX > most) turn(phase, 'scale', 'vanish');
  });
}

/** Shows a picture that lights up once and goes out again; `speed` is the change of its alpha in a frame. */
export function simpleInfinite(
  parent: Box,
  x: number,
  y: number,
  width: number,
  height: number,
  zOrder?: number | null,
  url?: string | null,
  speed?: number | null,
): Piece {
  const look = {
    x,
    y,
    width,
    height,
    picture: url || SkinUrl.方形光圈1,
    zOrder: zOrder ?? 0,
    alpha: 0,
    touchable: false,
  };
  const img = parent.add(new Piece().set(look));
  if (!url) colour(img, [255, 255, 255]); // the default picture is black until it is tinted
  const fading = speed || 0.01;
  const phase = { rises: true };
  return playOn(img, phase, () => {
    img.alpha += phase.rises ? 2 * fading : -fading;
    if (img.alpha >= 1) phase.rises = false;
    else if (!phase.rises && img.alpha <= 0) remove(img, phase);
  });
}
