/*
 * Creates single particles that fade in, travel mainly along y, and fade out on the way. An
 * emitter draws its random values once, builds an `ImgBase`, which adds itself to the parent, and
 * hands a step to `play` to run frame by frame. The `phase` object holds the flags that the step
 * reads and is also the key of the timer, so `play` and `remove` must get the same object. The
 * steps test their phases in order, so a phase begun by `turn` usually starts within the same
 * frame.
 */
import type { Box, Point } from '#engine';
import { randomNumerical } from '../tools/num';
import { ImgBase } from './imgBase';
import { type Pair, play, remove, type Span, type Tint, turn, type Urls } from './piece';
import { rotatingWay } from './wobble';

/* Particles that drift down or up. Speeds are stage units per frame. */

export function snow(
  parent?: Box | null,
  centerPoint?: Point | null,
  sectionWH?: Pair | null,
  width?: Span,
  height?: Span,
  rotation?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  zOrder?: number | null,
  distance?: Span,
  rotationSpeed?: Span,
  speed?: Span,
  windX?: Span,
): ImgBase {
  const img = new ImgBase(parent, centerPoint, sectionWH, width, height, rotation, urlArr, colorRGBA, zOrder);
  const spin = randomNumerical(rotationSpeed, [0, 1], true);
  const fall = randomNumerical(speed, [1, 2.5]);
  const wind = randomNumerical(windX, [0, 0]);
  // This is a y coordinate, not a length. It is measured from the start, so the drift during the
  // fade-in counts: of a distance of 100, about 20 units are gone before `move` begins.
  const end = img.y + randomNumerical(distance, [100, 300]);
  const phase = { alpha: true, move: false, vinish: false };
  return play(img, phase, () => {
    img.x += wind;
    img.rotation += spin;
    if (phase.alpha) {
      img.alpha += 0.05;
      img.y += 1;
      if (img.alpha >= 1) turn(phase, 'alpha', 'move');
    }
    if (phase.move) {
      img.y += fall;
      if (img.y >= end) turn(phase, 'move', 'vinish');
    }
    if (phase.vinish) {
      img.alpha -= 0.03;
      img.y += fall;
      // Without a positive `fall`, the particle goes in the first frame of `vinish` instead of
      // fading on the spot.
      if (img.alpha <= 0 || fall <= 0) remove(img, phase);
    }
  });
}

/** Emits a particle that tumbles down. */
export function fallingRotate(
  parent?: Box | null,
  centerPoint?: Point | null,
  sectionWH?: Pair | null,
  width?: Span,
  height?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  distance?: Span,
  moveSpeed?: Span,
  scaleRotationSpeed?: Span,
  skewSpeed?: Span,
  rotationSpeed?: Span,
  zOrder?: number | null,
): ImgBase {
  const img = new ImgBase(parent, centerPoint, sectionWH, width, height, null, urlArr, colorRGBA, zOrder);
  const fall = randomNumerical(moveSpeed, [1, 2.5]);
  const length = randomNumerical(distance, [100, 300]);
  // `scaleSub` is no phase: `rotatingWay` keeps the direction of its pulse there.
  const phase = { appear: true, move: false, vinish: false, scaleSub: true };
  const tumble = rotatingWay(img, phase, rotationSpeed, scaleRotationSpeed, skewSpeed);
  // Counts only the way covered in `move`. Unlike in `snow`, the slower drift of `appear` isn't
  // part of `distance`.
  const run = { fallen: 0 };
  return play(img, phase, () => {
    tumble();
    if (phase.appear) {
      img.alpha += 0.05;
      img.y += fall / 2;
      if (img.alpha >= 1) turn(phase, 'appear', 'move');
    }
    if (phase.move) {
      img.y += fall;
      run.fallen += fall;
      if (run.fallen >= length) turn(phase, 'move', 'vinish');
    }
    if (phase.vinish) {
      // Fading takes about 100 frames, so with a `fall` of 2 the particle travels some 200 units
      // beyond `length`.
      img.alpha -= 0.01;
      img.y += fall;
      if (img.alpha <= 0) remove(img, phase);
    }
  });
}

/**
 * The order matters, because the values are unpacked by position: the first nine go to `ImgBase`,
 * the last three describe the motion.
 */
type Falling = [
  parent?: Box | null,
  centerPoint?: Point | null,
  sectionWH?: Pair | null,
  width?: Span,
  height?: Span,
  rotation?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  zOrder?: number | null,
  distance?: Span,
  speed?: Span,
  accelerated?: Span,
];

/** Emits a particle that falls faster and faster. */
export function fallingVertical(...falling: Falling): ImgBase {
  return fallStraight(falling, (fallen, length) => fallen >= length);
}

/** Emits a particle that rises faster and faster, if `distance`, `speed` and `accelerated` are negative. */
export function fallingVertical_Reverse(...falling: Falling): ImgBase {
  // Both numbers are negative here: -205 has passed a length of -200. With `>=`, a first step of
  // -5 would already end the move.
  return fallStraight(falling, (fallen, length) => fallen <= length);
}

function fallStraight(
  [parent, centerPoint, sectionWH, width, height, rotation, urlArr, colorRGBA, zOrder, ...motion]: Falling,
  isOver: (fallen: number, length: number) => boolean,
): ImgBase {
  const img = new ImgBase(parent, centerPoint, sectionWH, width, height, rotation, urlArr, colorRGBA, zOrder);
  const [distance, speed, accelerated] = motion;
  const length = randomNumerical(distance, [100, 300]);
  const acceleration = randomNumerical(accelerated, [0.25, 0.45]);
  const top = img.y;
  const phase = { alpha: true, move: false, vinish: false };
  const run = { speed: randomNumerical(speed, [4, 8]) };
  return play(img, phase, () => {
    if (phase.alpha) {
      img.alpha += 0.04;
      // The particle stands still until it is opaque; the frame that gets it there also makes the
      // first step.
      if (img.alpha < 1) return;
      turn(phase, 'alpha', 'move');
    }
    // The speed grows before it is used: 4 with an acceleration of 0.25 gives steps of 4.25, then
    // 4.5. It keeps growing in `vinish`.
    run.speed += acceleration;
    img.y += run.speed;
    if (phase.move && isOver(img.y - top, length)) turn(phase, 'move', 'vinish');
    if (phase.vinish) {
      img.alpha -= 0.03;
      if (img.alpha <= 0) remove(img, phase);
    }
  });
}

/** Emits a particle that rises and, once it is high enough, fades and shrinks. */
export function slowlyUp(...rising: Falling): ImgBase {
  const [parent, centerPoint, sectionWH, width, height, rotation, urlArr, colorRGBA, zOrder, ...motion] = rising;
  const [distance, speed, accelerated] = motion;
  const img = new ImgBase(parent, centerPoint, sectionWH, width, height, rotation, urlArr, colorRGBA, zOrder);
  const acceleration = randomNumerical(accelerated, [0.001, 0.005]);
  // `distance` has to be negative but `speed` positive, since the step subtracts the speed from y.
  const end = img.y + randomNumerical(distance, [-600, -250]);
  const phase = { alpha: true, move: false, vinish: false };
  const run = { speed: randomNumerical(speed, [1.5, 2]) };
  return play(img, phase, () => {
    if (phase.alpha) {
      img.alpha += 0.03;
      if (img.alpha >= 1) turn(phase, 'alpha', 'move');
    } else {
      if (phase.move && img.y <= end) turn(phase, 'move', 'vinish');
      if (phase.vinish) {
        // About 50 frames pass until the alpha is used up, in which both scales lose about 0.25.
        img.alpha -= 0.02;
        img.scaleX -= 0.005;
        img.scaleY -= 0.005;
        if (img.alpha <= 0) remove(img, phase);
      }
    }
    // This runs in all phases, so the particle already rises while it fades in.
    run.speed += acceleration;
    img.y -= run.speed;
  });
}
