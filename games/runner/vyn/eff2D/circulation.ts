/*
 * Sends a light round a closed path of points with a fading trail behind it. Two things run side
 * by side: a chain of tweens, in which each leg starts the next, and a frame loop that lays prints
 * and changes the picture. The loop stops itself once the light has no parent, but the chain
 * doesn't look at the parent.
 */
import { type Box, clock } from '#engine';
import * as VynAni2D from '../ani2D';
import { wear } from '../colorFilter';
import * as VynTimer from '../timer';
import { angleByPointOld } from '../tools/point';
import { type Colors, type Pair, Piece, type Span, type Tint, type Urls } from './piece';
import { SkinUrl } from './skinUrl';

/** A light that begins with a scale of 0. */
export class ImageBase extends Piece {
  constructor(parent: Box, urlArr?: Urls, colorRGBA?: Tint, width?: Span, height?: Span, zOrder?: number | null) {
    super();
    this.takePictureFrom(urlArr, SkinUrl.圆形发光1);
    this.takeSizeFrom(width ?? [80, 80], height);
    this.takeColorFrom(colorRGBA ?? ANY);
    this.zOrder = zOrder ?? 0;
    this.alpha = 0;
    this.scale(0);
    parent.add(this);
  }
}

const ANY: Colors = [
  [0, 0, 0, 0],
  [255, 255, 255, 255],
];

/**
 * Shows a light that travels round the points without end, and leaves a fading trail. To end it, destroy it, or take it
 * off its parent and clear its tweens.
 */
export function corner(
  parent: Box,
  posArray: Pair[],
  urlArr: Urls | undefined,
  colorRGBA: Tint | undefined,
  width: Span | undefined,
  height: Span | undefined,
  zOrder: number | null | undefined,
  parallel: boolean | null | undefined,
  speed: number,
): ImageBase | undefined {
  // A single point makes no path, so nothing is created.
  if (posArray.length < 2) return undefined;
  const light = new ImageBase(parent, urlArr, colorRGBA, width, height, zOrder);
  [light.x, light.y] = posArray[0];
  light.alpha = 1;
  light.scale(1);
  const caller = { num: 0 };
  light.moveCaller = caller;
  VynTimer.frameLoop(1, caller, () => {
    // The order of -1 differs from the light's default of 0 and keeps the trail apart from it.
    leaveFootprint(light, new ImageBase(parent, urlArr, colorRGBA, width, height, -1));
    if (!light.parent) clock.stopAll(caller);
    if (!urlArr) return;
    caller.num = (caller.num + 1) % urlArr.length;
    light.picture = urlArr[caller.num];
  });
  // The light already stands on point 0, so the first leg covers no distance and lasts only
  // `speed` * 100.
  travel(light, posArray, 0, parallel, speed);
  return light;
}

function leaveFootprint(light: ImageBase, print: ImageBase): void {
  const { x, y, rotation, scaleX, scaleY, filters } = light;
  print.set({ x, y, rotation, scaleX, scaleY });
  // The print has drawn its own colour in the constructor; the light's filter takes its place.
  if (filters?.length) wear(print, filters[0]);
  VynAni2D.fadeOut(print, 1, 0, 200, 0, () => print.destroy());
}

function travel(
  light: ImageBase,
  points: Pair[],
  to: number,
  isAligned: boolean | null | undefined,
  speed: number,
): void {
  const [x, y] = points[to];
  const [offsetX, offsetY] = [light.x - x, light.y - y];
  if (isAligned) light.rotation = angleByPointOld(offsetX, offsetY) + 180;
  const next = () => travel(light, points, (to + 1) % points.length, isAligned, speed);
  // A duration, so a larger `speed` makes the light slower: 0.1 over 50 units gives 10 + 10 = 20.
  VynAni2D.move(light, x, y, speed * 100 + Math.hypot(offsetX, offsetY) / 5, next);
}
