/*
 * Shows halos that fade in, swell and fade out by themselves. Both exported functions pass their
 * arguments to `pulse`, which creates the image, draws its growth values and hands `play` a step
 * to repeat. The flags in `phase` say which part of the step applies, and `run.extra` carries the
 * gathered acceleration from one frame to the next.
 */
import { type Box, stage } from '#engine';
import { randomNumerical } from '../tools/num';
import { type Colors, type Pair, Piece, play, remove, type Span, type Tint, turn, type Urls } from './piece';
import { SkinUrl } from './skinUrl';

/** A halo. It isn't added to a parent that is itself detached. */
export class ApertureImage extends Piece {
  constructor(
    parent: Box,
    centerPoint?: Pair | null,
    size?: Pair | null,
    rotation?: Span,
    urlArr?: Urls,
    colorRGBA?: Tint,
    zOrder?: number | null,
  ) {
    super();
    // Leaves the image bare and without a parent. The stage is let through by name, whether or not
    // it has a parent.
    if (!parent.parent && parent !== stage) return;
    const [width, height] = size ?? [100, 100];
    [this.x, this.y] = centerPoint ?? [0, 0];
    this.takeSizeFrom([width, width], [height, height]);
    this.rotation = randomNumerical(rotation, [0, 360]);
    this.takePictureFrom(urlArr, SkinUrl.花3);
    this.zOrder = zOrder ?? 0;
    this.alpha = 0;
    this.takeColorFrom(colorRGBA ?? WARM);
    parent.add(this);
  }
}

const WARM: Colors = [
  [180, 10, 10, 1],
  [255, 180, 180, 1],
];

type Halo = [
  parent: Box,
  centerPoint?: Pair | null,
  size?: Pair | null,
  minScale?: Pair | null,
  rotation?: Span,
  urlArr?: Urls,
  colorRGBA?: Tint,
  zOrder?: number | null,
  maxScale?: Span,
  speed?: Span,
  accelerated?: Span,
];

/** Shows a halo that fades in, swells faster and faster, and fades out while it swells on. */
export function continuous(...halo: Halo): void {
  pulse(halo, false);
}

/** Shows a halo that fades in, swells faster and faster, and slows down again before it fades out. */
export function _continuousByDs(...halo: Halo): void {
  pulse(halo, true);
}

function pulse(
  [parent, centerPoint, size, minScale, rotation, urlArr, colorRGBA, zOrder, maxScale, speed, accelerated]: Halo,
  brakes: boolean,
): void {
  const img = new ApertureImage(parent, centerPoint, size, rotation, urlArr, colorRGBA, zOrder);
  const growth = randomNumerical(speed, [0.025, 0.025]);
  const acceleration = randomNumerical(accelerated, [0.0005, 0.0005]);
  const most = randomNumerical(maxScale, [2, 2]);
  [img.scaleX, img.scaleY] = minScale ?? [0, 0];
  const phase = { alpha: true, scale: false, vanish: false };
  const run = { extra: 0 };
  // The phases are separate `if`s, not `else` branches, so a phase can begin in the very frame in
  // which the one before it ends.
  play(img, phase, () => {
    if (phase.alpha) {
      img.alpha += 0.05;
      run.extra = 0;
      if (img.alpha >= 1) turn(phase, 'alpha', 'scale');
    }
    if (phase.scale) {
      run.extra += acceleration;
      if (brakes ? img.scaleX > most : img.scaleX >= most) turn(phase, 'scale', 'vanish');
    }
    if (phase.vanish) {
      // When braking, `extra` must be used up before the alpha falls. The basic `growth` remains,
      // so the halo still swells slowly as it fades.
      if (brakes) run.extra = Math.max(run.extra - acceleration, 0);
      if (!brakes || !run.extra) img.alpha -= 0.015;
      if (img.alpha <= 0) remove(img, phase);
    }
    // Both axes follow `scaleY`; a different horizontal start in `minScale` is lost at the first
    // step.
    img.scale(img.scaleY + growth + run.extra);
  });
}
