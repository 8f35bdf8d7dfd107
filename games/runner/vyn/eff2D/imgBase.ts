/*
 * Sets up the picture that the emitters then move, drawing what callers leave out from default
 * ranges. It starts with an alpha of 0, so a step has to fade it in.
 */
import { type Box, type Point, stage } from '#engine';
import { randomNumerical, randomOneBySection, randomSigned } from '../tools/num';
import { type Colors, type Pair, Piece, type Span, type Tint, type Urls } from './piece';
import { SkinUrl } from './skinUrl';

/** A particle, still invisible, at a random position around a point. Without a parent, it is added to the stage. */
export class ImgBase extends Piece {
  constructor(
    parent?: Box | null,
    centerPoint?: Point | null,
    sectionWH?: Pair | null,
    width?: Span,
    height?: Span,
    rotation?: Span,
    urlArr?: Urls,
    colorRGBA?: Tint,
    zOrder?: number | null,
  ) {
    super();
    // These are the greatest offsets to either side, so 200 spreads the particles over a width of
    // 400.
    const [x, y] = (sectionWH ?? [200, 50]).map((most) => randomOneBySection(most));
    this.x = (centerPoint?.x ?? 0) + randomSigned(x);
    this.y = (centerPoint?.y ?? 0) + randomSigned(y);
    this.takeSizeFrom(width ?? [20, 50], height);
    this.takePictureFrom(urlArr, SkinUrl.圆形1);
    this.rotation = randomNumerical(rotation, [0, 0]);
    this.alpha = 0;
    // A `zOrder` of 0 counts as none and becomes 1000 too.
    this.zOrder = zOrder || 1000;
    this.takeColorFrom(colorRGBA ?? WARM);
    (parent ?? stage).add(this);
  }
}

const WARM: Colors = [
  [180, 30, 30, 1],
  [255, 180, 180, 1],
];
