/*
 * Throws single particles out of a point and removes them once they have faded far enough. All
 * start exactly on the point and get their motion from a step run by `play`, with `phase` as both
 * the flags and the key of the timer. `downwardSpray` adds its steps to the coordinates, so that a
 * steady pull downwards can be added on top. The other two keep a radius and compute the position
 * anew from it through `radial`.
 */
import type { Box, Point } from '#engine';
import { randomNumerical, randomOneInt } from '../tools/num';
import { getNPointByAngle } from '../tools/point';
import { ImgBase } from './imgBase';
import { play, remove, type Span, type Tint, turn, type Urls } from './piece';
import { ON_POINT, radial, squared } from './radial';
import { rotatingWay } from './wobble';

/*
 * Particles that are sprayed out of a point. Speeds are stage units per frame. Directions are degrees, clockwise: from the
 * right in `downwardSpray`, else from the top.
 */

/** Emits a particle that is thrown into the screen, slows down, and tumbles to the ground. */
export function downwardSpray(
  parent?: Box | null,
  point?: Point | null,
  width?: Span,
  height?: Span,
  angle?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  vanishDistance?: Span,
  moveSpeed?: Span,
  gravity?: Span,
  accelerated?: Span,
  rotationSpeed?: Span,
  scaleRotationSpeed?: Span,
  skewSpeed?: Span,
  zOrder?: number | null,
): ImgBase {
  const img = new ImgBase(parent, point, ON_POINT, width, height, null, urlArr, colorRGBA, zOrder);
  const direction = getNPointByAngle(randomNumerical(angle, [0, 90]));
  const braking = randomNumerical(accelerated, [0.3, 1.5]);
  const weight = randomNumerical(gravity, [1, 5]);
  const drop = randomNumerical(vanishDistance, [200, 800]);
  const phase = { appear: true, move: false, drop: false, vinish: false, scaleSub: true, dropFp: { x: 0, y: 0 } };
  const tumble = rotatingWay(img, phase, rotationSpeed, scaleRotationSpeed, skewSpeed);
  const run = { speed: randomNumerical(moveSpeed, [10, 30]) };
  const fly = () => {
    img.x += direction.x * run.speed;
    img.y += direction.y * run.speed;
  };
  return play(img, phase, () => {
    tumble();
    if (phase.appear) {
      img.alpha += 0.5;
      fly();
      // `move` follows in the same frame, so the particle flies twice in it.
      if (img.alpha >= 1) turn(phase, 'appear', 'move');
    }
    if (phase.move) {
      run.speed -= braking;
      fly();
      if (run.speed <= 1) {
        // Keeps a slow drift in the old direction; further braking would make the speed negative
        // and turn the particle back. From 10 with a braking of 1.5, this is reached after six
        // steps.
        run.speed = 1;
        // The length of the drop is measured from here, as a straight line that includes both the
        // drift and the pull.
        phase.dropFp.x = img.x;
        phase.dropFp.y = img.y;
        turn(phase, 'move', 'drop');
      }
    }
    if (phase.drop) {
      fly();
      if (squared(img.x - phase.dropFp.x, img.y - phase.dropFp.y) > drop * drop) turn(phase, 'drop', 'vinish');
    }
    if (phase.vinish) {
      img.alpha -= 0.05;
      // It goes while still faintly visible, after about 14 frames of fading.
      if (img.alpha <= 0.3) remove(img, phase);
    }
    // The pull is a constant speed, not an acceleration, and acts in every phase.
    img.y += weight;
  });
}

/** Emits a particle that flies out evenly, then drifts on while it fades. */
export function sprayRound(
  parent?: Box | null,
  centerPoint?: Point | null,
  width?: Span,
  height?: Span,
  rotation?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  distance?: Span,
  time?: Span,
  moveAngle?: Span,
  rotationSpeed?: Span,
  zOrder?: number | null,
): ImgBase {
  // `place` measures from the same point, so a random offset here would make the particle jump at
  // its first step.
  const img = new ImgBase(parent, centerPoint, ON_POINT, width, height, rotation, urlArr, colorRGBA, zOrder);
  const frames = randomNumerical(time, [30, 50]);
  const end = randomNumerical(distance, [100, 200]);
  // Derived so that the flight lasts about `time` frames: 150 units in 50 frames make 3 a frame.
  const speed = end / frames;
  const place = radial(img, centerPoint, randomNumerical(moveAngle, [0, 360]));
  const spin = randomNumerical(rotationSpeed, [0, 20], true);
  // The length of the fade in frames: 40 takes 0.025 of the alpha in each.
  const fading = randomOneInt(60);
  const phase = { alpha: true, move: false, vinish: false };
  const run = { radius: 0 };
  return play(img, phase, () => {
    img.rotation += spin;
    if (phase.alpha) {
      img.alpha += 0.5;
      if (img.alpha >= 1) turn(phase, 'alpha', 'move');
      // The particle only spins in place until it is opaque, which takes two frames.
      return;
    }
    // Only `move` and `vinish` get here; the fading particle drifts on at half speed.
    run.radius += phase.move ? speed : speed / 2;
    place(run.radius);
    if (phase.vinish) {
      img.alpha -= 1 / fading;
      if (img.alpha <= 0) remove(img, phase);
    } else if (run.radius > end) turn(phase, 'move', 'vinish');
  });
}

/** Emits a particle that flies out faster and faster. */
export function spray(
  parent?: Box | null,
  centerPoint?: Point | null,
  width?: Span,
  height?: Span,
  rotation?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  distance?: Span,
  moveAngle?: Span,
  rotationSpeed?: Span,
  speed?: Span,
  accelerated?: Span,
  zOrder?: number | null,
): ImgBase {
  const img = new ImgBase(parent, centerPoint, ON_POINT, width, height, rotation, urlArr, colorRGBA, zOrder);
  const acceleration = randomNumerical(accelerated, [0.25, 0.45]);
  const end = randomNumerical(distance, [100, 200]);
  const place = radial(img, centerPoint, randomNumerical(moveAngle, [0, 360]));
  const spin = randomNumerical(rotationSpeed, [0, 20], true);
  const phase = { alpha: true, move: false, vinish: false };
  const run = { radius: 0, speed: randomNumerical(speed, [3, 10]) };
  return play(img, phase, () => {
    img.rotation += spin;
    if (phase.alpha) {
      img.alpha += 0.5;
      if (img.alpha >= 1) turn(phase, 'alpha', 'move');
      return;
    }
    // This tests the radius of the frame before, so the particle may overshoot `end` by a step
    // before it fades.
    if (phase.move && run.radius >= end) turn(phase, 'move', 'vinish');
    if (phase.vinish) {
      img.alpha -= 0.05;
      if (img.alpha <= 0.3) remove(img, phase);
    }
    // The speed grows during the fade too. From 3 with an acceleration of 0.25, the radius becomes
    // 3.25, then 6.75.
    run.speed += acceleration;
    run.radius += run.speed;
    place(run.radius);
  });
}
