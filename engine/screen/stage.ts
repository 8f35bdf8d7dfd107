import type { EventMap } from '../tree/events';
import { Box } from './box';

/**
 * The root of everything that is seen. Its width is the design width of the game, its height follows the phone's screen.
 *
 * It is also a global event bus. A game that uses it so lists its events in a map, and exports the stage with that type:
 *
 *     export const stage = engineStage as Stage<{ GameOver: [won: boolean] }>;
 */
export class Stage<Own extends EventMap<Own> = object> extends Box<StageEvents & Own> {
  /** The width that the stage gets whenever it is fitted to the screen. */
  designWidth = 0;
  /** The phone's physical pixels for each stage unit, whatever resolution the game is drawn in. */
  clientScale = 1;
  /** The last position of any finger. */
  pointerX = 0;
  pointerY = 0;
  /** Follows only the first finger, and no other before that is lifted. */
  oneFinger = false;

  constructor() {
    super();
    this.name = 'stage';
    this.touchThrough = true;
    this.live = true;
  }

  fit(designWidth: number, clientWidth: number, clientHeight: number, pixelRatio: number): void {
    this.width = designWidth;
    this.height = Math.round((designWidth * clientHeight) / clientWidth);
    this.clientScale = (clientWidth * pixelRatio) / designWidth;
  }

  protected override resized(): void {
    super.resized();
    (this as Stage).emit('resize');
  }
}

export interface StageEvents {
  /** The size has changed, with the screen's. */
  resize: [];
}

export const stage = new Stage();
