import { Box, clock, eases, Picture, type Point, stage, tweens } from '#engine';
import { EventManager } from './eventManager';
import { GameManager } from './gameManager';
import { LateTouch } from './lateTouch';
import { SoundManager } from './soundManager';
import { UtilTool } from './utilTool';

/** The screen lock, and the reward of flying coins. */
export class Helper {
  private static instance?: Helper;
  private lockSprite?: Box;
  private lateTouch?: LateTouch;

  static getIns(): Helper {
    Helper.instance ??= new Helper();
    return Helper.instance;
  }

  /** Keeps touches from all that is on the stage now. Locks aren't counted: one unlock ends them all. */
  lockScreen(): void {
    this.lockSprite ??= new Box().set({ name: 'lockSprite', fillParent: true });
    this.lateTouch ??= new LateTouch(this.lockSprite);
    if (!this.lockSprite.parent) this.lateTouch.forget();
    stage.add(this.lockSprite);
  }

  /** What the player has touched meanwhile counts now. */
  unLockScreen(): void {
    if (!this.lockSprite?.parent) return;
    this.lockSprite.removeFromParent();
    this.lateTouch?.deliver();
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
    for (let i = 0; i < COINS; i += 1) flyCoin(start, parent, i);
    clock.once((COINS - 1) * COIN_DELAY + FLIGHT, {}, () => {
      EventManager.getIns().emit(EventManager.EVENT_UPDATE_GOLD);
      callback?.();
    });
  }
}

const COINS = 10;
/** In ms. */
const COIN_DELAY = 50;
const FLIGHT = 500;
/** How large a coin gets on its way, and is at both ends. */
const NEAR = 1.4;
const FAR = 0.8;
/** Where the counter's diamond lies. */
const COUNTER = { x: 30, y: 90 };

function flyCoin({ x, y }: Point, parent: Box, index: number): void {
  const offset = UtilTool.Math.randomCircle(10);
  const coin = new Picture().set({ picture: 'main/home-12.png', anchor: 0.5, touchable: false });
  coin.set({ x: x + offset.x, y: y + offset.y }).scale(FAR);
  parent.add(coin);
  const land = () => {
    coin.destroy();
    EventManager.getIns().emit(EventManager.EVENT_COIN_LANDED, COINS - index);
  };
  const delay = index * COIN_DELAY;
  const shrink = () => tweens.to(coin, { scaleX: FAR, scaleY: FAR }, FLIGHT / 2, { ease: eases.sineIn });
  tweens.to(coin, { scaleX: NEAR, scaleY: NEAR }, FLIGHT / 2, { ease: eases.sineOut, delay, done: shrink });
  tweens.to(coin, COUNTER, FLIGHT, { ease: eases.bounceIn, delay, done: land });
}
