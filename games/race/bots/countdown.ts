import { clock } from '#engine';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { GlobalUnit } from '../framework/globalUnit';

/** Ends races as the HUD does: that is the only thing for which a race needs a screen. */
export const countdown = {
  start(): void {
    countdown.stop();
    DispatcherMrg.ins.on('endNear', countdown, countdown.run);
  },

  /** Call it at GO: the countdown of an earlier race must not end this one. */
  stop(): void {
    clock.stopAll(countdown);
  },

  run(seconds: number): void {
    clock.once((seconds + 1) * 1000, countdown, () => GlobalUnit.gameManager.EndGame());
  },
};
