import { type Box, eases, tweens } from '#engine';

/**
 * Lets the box of a plain scene grow in or shrink away, as a dialog does, and its dark layer with it. A shrinking box takes
 * no touches any more.
 */
export function growBox(box: Box, mengban: Box, isOpen: boolean, onComplete?: () => void): void {
  const ease = isOpen ? eases.backOut : eases.backIn;
  box.touchable = isOpen;
  if (isOpen) box.scale(0);
  if (isOpen) mengban.alpha = 0;
  tweens.to(mengban, { alpha: isOpen ? SHADE : 0 }, DURATION, { replace: true });
  const scale = isOpen ? 1 : 0;
  tweens.to(box, { scaleX: scale, scaleY: scale }, DURATION, { ease, replace: true, done: onComplete });
}

/** In ms. */
const DURATION = 300;
const SHADE = 0.7;
