import type { Box, Point } from '#engine';
import { colour } from '../color';
import { randomGetOut } from '../tools/arr';
import { type Range, randomNumerical, randomOneBySection, randomOneHalf, randomOneInt } from '../tools/num';
import { getNPointByAngle } from '../tools/point';
import { ImgBase } from './imgBase';
import { type Pair, Piece, play, remove, type Span, type Tint, turn, type Urls } from './piece';
import { ON_POINT, radial, squared } from './radial';
import { SkinUrl } from './skinUrl';

/*
 * Particles that leave a point in other ways, or are drawn into it. Speeds are stage units per frame. Directions are
 * degrees, clockwise: from the right in `outsideBox`, else from the top.
 */

/** Emits a particle that leaves a box around the point outwards, within 90 - `curtailAngle` degrees of straight. */
export function outsideBox(
  parent?: Box | null,
  centerPoint?: Point | null,
  sectionWH?: Pair | null,
  width?: Span,
  height?: Span,
  rotation?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  zOrder?: number | null,
  curtailAngle?: number | null,
  distance?: Span,
  rotateSpeed?: Span,
  speed?: Span,
  accelerated?: Span,
): ImgBase {
  const img = new ImgBase(parent, centerPoint, ON_POINT, width, height, rotation, urlArr, colorRGBA, zOrder);
  const direction = getNPointByAngle(placeOnEdge(img, sectionWH ?? [100, 100], curtailAngle || 60));
  const from = { x: img.x, y: img.y };
  const acceleration = randomNumerical(accelerated, [0.25, 0.45]);
  const end = randomNumerical(distance, [20, 50]);
  const spin = randomNumerical(rotateSpeed, [0, 20]);
  const phase = { alpha: true, move: false, vinish: false };
  const run = { speed: randomNumerical(speed, [0.5, 1]) };
  return play(img, phase, () => {
    img.rotation += spin;
    if (phase.alpha) {
      img.alpha += 0.5;
      if (img.alpha < 1) return;
      turn(phase, 'alpha', 'move');
    } else if (phase.move) {
      if (squared(img.x - from.x, img.y - from.y) >= end * end) turn(phase, 'move', 'vinish');
    } else {
      img.alpha -= 0.05;
      if (img.alpha <= 0.3) remove(img, phase);
    }
    run.speed += acceleration;
    img.x += direction.x * run.speed;
    img.y += direction.y * run.speed;
  });
}

/** Moves a piece to a random edge of the box; returns the direction in which it leaves. */
function placeOnEdge(img: ImgBase, [width, height]: Pair, curtailed: number): number {
  const side = randomOneHalf() ? -1 : 1;
  const half = 90 - curtailed;
  const astray = randomOneBySection(-half, half);
  if (randomOneHalf()) {
    img.x += side * width;
    img.y += randomOneBySection(-height, height);
    return (side > 0 ? 0 : 180) + astray;
  }
  img.x += randomOneBySection(-width, width);
  img.y += side * height;
  return (side > 0 ? 90 : 270) + astray;
}

/** Emits a particle that flies out, comes almost to a stop, and flies on. */
export function moveToTargetToMove(
  parent?: Box | null,
  centerPoint?: Point | null,
  width?: Span,
  height?: Span,
  _rotation?: Span,
  angle?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  zOrder?: number | null,
  distance1?: Span,
  distance2?: Span,
  _rotationSpeed?: Span,
  speed?: Span,
  accelerated?: Span,
): ImgBase {
  const img = new ImgBase(parent, centerPoint, ON_POINT, width, height, null, urlArr, colorRGBA, zOrder);
  const usual = randomNumerical(speed, [5, 6]);
  const acceleration = randomNumerical(accelerated, [0.25, 0.45]);
  const stop = randomNumerical(distance1, [100, 200]);
  const end = stop + randomNumerical(distance2, [100, 200]);
  const direction = randomNumerical(angle, [0, 360]);
  const place = radial(img, centerPoint, direction);
  img.rotation = direction - 90;
  const phase = { alpha: true, move1: false, stop: false, move2: false, vinish: false };
  const run = { radius: 0, extra: 0 };
  const fly = (faster: number) => {
    run.extra += faster;
    run.radius += usual + run.extra;
  };
  return play(img, phase, () => {
    if (phase.alpha) {
      fly(acceleration);
      img.alpha += 0.5;
      if (img.alpha >= 1) turn(phase, 'alpha', 'move1');
    } else if (phase.move1) {
      fly(acceleration);
      if (run.radius >= stop) turn(phase, 'move1', 'stop');
    } else if (phase.stop) {
      run.extra -= 0.3;
      run.radius += 0.1;
      if (run.extra <= 0) turn(phase, 'stop', 'move2');
    } else if (phase.move2) {
      fly(acceleration / 2);
      if (run.radius >= end) turn(phase, 'move2', 'vinish');
    } else {
      run.radius += 0.5;
      img.alpha -= 0.05;
      if (img.alpha <= 0) remove(img, phase);
    }
    place(run.radius);
  });
}

/** Emits a particle that is drawn into the point from a circle around it. A picture of the caller keeps its colours. */
export function annularInhalation(
  parent: Box,
  centerPoint: Point,
  radius: Range,
  rotation?: Span,
  width?: Span,
  height?: Span,
  urlArr?: Urls,
  speed?: Span,
  accelerated?: number | null,
  zOrder?: number | null,
): Piece {
  const img = new Piece().set({ alpha: 0 });
  img.width = randomOneInt(...(width ?? [25, 50]));
  img.height = height ? randomOneInt(...height) : img.width;
  img.pivotX = img.width / 2;
  img.pivotY = img.height / 2;
  const place = radial(img, centerPoint, randomOneInt(...(rotation ?? [0, 360])));
  img.picture = urlArr ? (randomGetOut(urlArr)?.[0] ?? null) : Object.values(SkinUrl)[randomOneInt(0, 12)];
  if (!urlArr) colour(img); // the framework's own pictures are black until they are tinted
  if (zOrder) img.zOrder = zOrder;
  const usual = randomOneInt(...(speed ?? [5, 10]));
  const acceleration = accelerated || 0.35;
  const run = { radius: randomOneInt(...radius), extra: 0 };
  parent.add(img);
  const caller = {};
  return play(img, caller, () => {
    const isFaint = img.alpha < 1;
    if (isFaint) img.alpha += 0.05;
    run.extra += isFaint ? acceleration / 5 : acceleration;
    run.radius -= (isFaint ? usual / 2 : usual) + run.extra;
    place(run.radius);
    const left = Math.abs(run.radius);
    if (left <= 20 || left >= 1000) remove(img, caller);
  });
}
