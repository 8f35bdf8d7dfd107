import { type Box, Script } from '#engine';
import { screens } from './screens';

/** The script of a screen: attached by the root of its layout, opened by its url through `screens`. */
export class Screen<Layout extends Box = Box> extends Script<Layout> {
  declare owner: Layout;

  /** Closes this screen; a dialog shrinks first. */
  close(): void {
    screens.closeBox(this.owner);
  }
}

export interface Screen {
  /** Runs before the screen is shown, with the parameter that `onOpened` gets. */
  onOpening?(param?: unknown): void;
  /** Runs once the screen is open, for a dialog after it has popped up. */
  onOpened?(param?: unknown): void;
  /** Runs when the screen has left the stage. */
  onClosed?(): void;
}
