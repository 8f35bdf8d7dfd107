import { randomNumerical, randomOneHalf } from '../tools/num';
import type { Piece, Span } from './piece';

/** The state of the wobble, which is part of a particle's phase. */
export interface Pulse {
  /** Whether the pulsing scale is falling. */
  scaleSub: boolean;
  /** The function that wobbles the particle by one frame. */
  rotateFunc?: () => void;
}

/** Returns a function that wobbles a particle by one frame: it spins, and either skews or pulses along one axis. */
export function rotatingWay(
  img: Piece,
  pulse: Pulse,
  rotationSpeed?: Span,
  scaleRotationSpeed?: Span,
  skewSpeed?: Span,
): () => void {
  const spin = randomNumerical(rotationSpeed, [0, 1], true);
  const flip = randomNumerical(scaleRotationSpeed, [0, 0.25]);
  const lean = randomNumerical(skewSpeed, [1, 10], true);
  const leans = randomOneHalf() === 0;
  const isAcross = randomOneHalf() === 0;
  const look = { skew: 0, size: 1 };
  pulse.rotateFunc = () => {
    img.rotation += spin;
    if (leans) {
      look.skew += lean;
      if (isAcross) img.skewX = look.skew;
      else img.skewY = look.skew;
    } else {
      look.size += pulse.scaleSub ? -flip : flip;
      pulse.scaleSub = pulse.scaleSub ? look.size > 0 : look.size >= 1;
      if (isAcross) img.scaleX = look.size;
      else img.scaleY = look.size;
    }
  };
  return pulse.rotateFunc;
}
