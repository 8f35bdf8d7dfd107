import { Box, type Point, stage } from '#engine';
import { flyCoins } from './coinFlight';
import { EventManager } from './eventManager';
import { GameManager } from './gameManager';
import { SoundManager } from './soundManager';

/** Locks the screen, and pays the player. */
export class Helper {
  private static instance?: Helper;
  private lockSprite?: Box;

  static getIns(): Helper {
    Helper.instance ??= new Helper();
    return Helper.instance;
  }

  /** Covers all that is on the stage now, so that it gets no touches. Locks aren't counted: one unlock ends them all. */
  lockScreen(): void {
    this.lockSprite ??= new Box().set({ name: 'lockSprite', fillParent: true });
    stage.add(this.lockSprite);
  }

  unLockScreen(): void {
    this.lockSprite?.removeFromParent();
  }

  /**
   * Adds gold to the saved record at once, and animates coins from a point of the parent to its gold counter. When the last
   * one has arrived, the counters refresh and `callback` runs.
   */
  updateGold(amount: number, start: Point, parent: Box, callback?: (() => void) | null): void {
    const { gameInfo } = GameManager.getIns();
    gameInfo.gold += amount || 0;
    GameManager.getIns().setStorage();
    SoundManager.getIns().playSound(SoundManager.GOLD);
    flyCoins(start, parent, () => {
      EventManager.getIns().emit(EventManager.EVENT_UPDATE_GOLD);
      callback?.();
    });
  }
}
