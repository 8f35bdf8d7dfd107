import { type Box, eases, tweens } from '#engine';

/** Grows a screen's box in or shrinks it away, and fades the dimmer behind it. A shrinking box takes no touches. */
export function growBox(box: Box, mengban: Box, isOpen: boolean, onComplete?: () => void): void {
  box.touchable = isOpen;
  if (isOpen) box.scale(0);
  if (isOpen) mengban.alpha = 0;
  tweens.to(mengban, { alpha: isOpen ? DIMMER_ALPHA : 0 }, GROWTH_MS, { replace: true });
  const scale = isOpen ? 1 : 0;
  tweens.to(box, { scaleX: scale, scaleY: scale }, GROWTH_MS, { ease: eases.backOut, replace: true, done: onComplete });
}

const GROWTH_MS = 300;
const DIMMER_ALPHA = 0.7;
