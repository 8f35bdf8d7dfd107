import type { Box } from '../box';
import type { Touch, TouchEvents } from './touch';

/**
 * Keeps the touches of a box from all that holds it, up to the stage, such as those of a dialog from a screen that starts
 * wherever it is tapped:
 *
 *     swallowTouches(dialog);
 */
export function swallowTouches(
  box: Box,
  types: readonly (keyof TouchEvents)[] = ['down', 'move', 'up', 'click'],
): void {
  for (const type of types) box.on(type, box, stop);
}

function stop(touch: Touch): void {
  touch.stopPropagation();
}
