import { type Box, clock, stage } from '#engine';
import { GameData, type GunStats } from '../framework/gameData';
import { gainsOf } from './gunStats';
import { praise } from './praise';

/** In ms: after the level's title, and from one to the next. */
const [DELAY, GAP] = [900, 1200];
/** Over the gun, seen from the lower right corner of the stage. */
const PLACE = { right: 230, bottom: 470 };

/** When a battle begins, it tells over the gun what upgrades have changed since the last one. */
export class UpgradeNews {
  private last?: GunStats;

  constructor(private readonly parent: Box) {}

  tell(): void {
    const gains = this.last ? gainsOf(this.last, GameData.gunInfo) : [];
    this.last = GameData.gunInfo;
    for (const [i, gain] of gains.entries()) clock.once(DELAY + i * GAP, this, () => this.show(gain));
  }

  stop(): void {
    clock.stopAll(this);
  }

  private show(gain: string): void {
    praise(this.parent, { x: stage.width - PLACE.right, y: stage.height - PLACE.bottom }, gain);
  }
}
