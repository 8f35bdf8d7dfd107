import { loadLayout } from '#engine';
import { askToRetry } from '../../../vyn/retry';
import { VynClick, VynScene } from '../../../vyn/vyn';

/**
 * For screens without which a round would be paid for and not played, or won and not paid: the player is asked to try again
 * until the layout is there. No button answers meanwhile; `open` has to open the screen.
 */
export async function whenLoaded(name: string, open: () => void): Promise<void> {
  VynClick.Filter.setValue(VynClick.EmfilterType.none);
  while (!(await loadLayout(VynScene.layoutOf(name)))) await askToRetry();
  open();
}
