import { clock, type Node3D, Script } from '#engine';
import { Vector3Ex } from '../framework/vector3Ex';

/** The coin magnet on the player's body. It only moves coins; the racer collects those that touch him. */
export class MagnetManager extends Script<Node3D> {
  readonly magnetDuration = 10;
  readonly magnetRadius = 5;
  readonly magnetStrength = 0.8;
  isMagnetActive = false;
  remainingTime = 0;
  coins: Node3D[] = [];

  get player(): Node3D | null {
    return this.owner;
  }

  /** The seconds for which the magnet still works; 0 when it is off. */
  get countDownTime(): number {
    return this.isMagnetActive ? this.remainingTime : 0;
  }

  /** Takes the item manager's own list, which always holds the coins that are left. */
  init(coins: Node3D[]): void {
    this.coins = coins;
  }

  activateMagnet(): void {
    this.isMagnetActive = true;
    this.remainingTime = this.magnetDuration;
    console.log('磁铁效果激活!');
  }

  onUpdate(): void {
    if (!this.isMagnetActive || !this.owner) return;
    this.remainingTime -= clock.delta / 1000;
    if (this.remainingTime > 0) for (const coin of this.coins) this.attract(coin, this.owner);
    else {
      this.remainingTime = 0;
      this.isMagnetActive = false;
    }
  }

  private attract(coin: Node3D, { worldPosition }: Node3D): void {
    if (coin.destroyed || Vector3Ex.Distance(coin.worldPosition, worldPosition) >= this.magnetRadius) return;
    const direction = Vector3Ex.Normalize(Vector3Ex.Subtract(worldPosition, coin.worldPosition));
    const { x, y, z } = direction.multiplyScalar(this.magnetStrength);
    coin.translate(x, y, z);
  }
}
