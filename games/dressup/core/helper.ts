import { Box, clock, eases, Picture, type Point, stage, tweens } from '#engine';
import { EventManager } from './eventManager';
import { GameManager } from './gameManager';
import { SoundManager } from './soundManager';
import { UtilTool } from './utilTool';

/** The screen lock, and the reward of flying coins. */
export class Helper {
  private static instance?: Helper;
  private lockSprite?: Box;

  static getIns(): Helper {
    Helper.instance ??= new Helper();
    return Helper.instance;
  }

  /** Keeps touches from all that is on the stage now. Locks aren't counted: one unlock ends them all. */
  lockScreen(): void {
    this.lockSprite ??= new Box().set({ name: 'lockSprite', fillParent: true });
    stage.add(this.lockSprite);
  }

  unLockScreen(): void {
    this.lockSprite?.removeFromParent();
  }

  /**
   * Adds gold to the record at once, and lets ten coins fly from a point of the parent to its gold counter. When the last
   * one has arrived, the counters refresh and `callback` runs.
   */
  updateGold(amount: number, start: Point, parent: Box, callback?: (() => void) | null): void {
    const { gameInfo } = GameManager.getIns();
    gameInfo.gold += amount || 0;
    GameManager.getIns().setStorage();
    SoundManager.getIns().playSound(SoundManager.GOLD);
    for (let i = 0; i < COIN_COUNT; i += 1) flyCoin(start, parent, i);
    clock.once((COIN_COUNT - 1) * COIN_DELAY_MS + FLIGHT_MS, {}, () => {
      EventManager.getIns().emit(EventManager.EVENT_UPDATE_GOLD);
      callback?.();
    });
  }
}

function flyCoin({ x, y }: Point, parent: Box, index: number): void {
  const offset = UtilTool.Math.randomCircle(SCATTER_RADIUS);
  const coin = new Picture().set({ picture: 'main/home-12.png', anchor: 0.5, touchable: false });
  coin.set({ x: x + offset.x, y: y + offset.y }).scale(COIN_SCALE);
  parent.add(coin);
  const done = () => coin.destroy();
  tweens.to(coin, DIAMOND_PLACE, FLIGHT_MS, { ease: eases.bounceIn, delay: index * COIN_DELAY_MS, done });
}

const COIN_COUNT = 10;
const COIN_SCALE = 0.8;
/** How far from their start the flying coins are scattered. */
const SCATTER_RADIUS = 10;
const COIN_DELAY_MS = 50;
const FLIGHT_MS = 500;
/** Where the diamond of the gold counter lies on the stage. */
const DIAMOND_PLACE = { x: 30, y: 90 };
