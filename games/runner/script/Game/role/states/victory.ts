import { clock } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import { GameEvent } from '../../events';
import { State } from './state';

/** The end of a level: she dances on until the victory screen opens. */
export class Victory extends State {
  static ins: Victory;

  action(): void {
    clock.once(SCREEN_DELAY_MS, this, () => VynEvent.notify(GameEvent.victory));
  }
}

const SCREEN_DELAY_MS = 1500;
