import { type Box, clock, stage } from '#engine';
import { GameData } from '../framework/gameData';
import type { GunStats } from '../framework/tables';
import { gainsOf } from './gunStats';
import { praise } from './praise';

/** The news at the start of a battle: the values that upgrades have raised since the last one, above the gun. */
export class UpgradeNews {
  private last?: GunStats;

  constructor(private readonly parent: Box) {}

  show(): void {
    const gains = this.last ? gainsOf(this.last, GameData.gunInfo) : [];
    this.last = GameData.gunInfo;
    if (gains.length) clock.once(NEWS_AFTER_MS, this, () => this.showGains(gains));
  }

  stop(): void {
    clock.stopAll(this);
  }

  private showGains(gains: string[]): void {
    const x = stage.width - MARGIN_UNITS.right;
    const y = stage.height - MARGIN_UNITS.bottom - LINE_UNITS * gains.length;
    for (const [i, gain] of gains.entries()) praise(this.parent, { x, y: y + i * LINE_UNITS }, gain);
  }
}

/** The time from a battle's start to the news, which is gone before the first zombies are near. */
const NEWS_AFTER_MS = 300;
/** The distances of the news from the right and lower edges of the stage: it stands above the gun. */
const MARGIN_UNITS = { right: 230, bottom: 400 };
const LINE_UNITS = 56;
