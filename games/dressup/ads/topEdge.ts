import { display, NOTCH_UNITS } from '../core/display';
import { gSdk } from './gSdk';

/** The y at which a dialog starts: below the notch of a tall screen, or below the buttons that some hosts lay over the game. */
export function topEdge(): number {
  if (display.largeScreen()) return NOTCH_UNITS;
  return gSdk.isOP || gSdk.isTT ? HOST_BUTTONS_UNITS : 0;
}

const HOST_BUTTONS_UNITS = 60;
