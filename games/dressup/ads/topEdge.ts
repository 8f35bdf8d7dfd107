import { display, NOTCH_HEIGHT } from '../core/display';
import { gSdk } from './gSdk';

/** Where a dialog begins: below the notch of a tall screen, or below the buttons that some hosts lay over the game. */
export function topEdge(): number {
  if (display.largeScreen()) return NOTCH_HEIGHT;
  return gSdk.isOP || gSdk.isTT ? HOST_BUTTONS_HEIGHT : 0;
}

const HOST_BUTTONS_HEIGHT = 60;
