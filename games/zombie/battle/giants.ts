import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { Gloom } from './gloom';
import type { ZombieScript } from './zombieScript';

/** The giants among the zombies. As long as one of them lives, a red gloom lies over the arena. */
export class Giants {
  private readonly gloom = new Gloom();
  private giants: ZombieScript[] = [];

  constructor() {
    stage.on('zombieCountUpdate', this, () => {
      if (this.giants.length && this.giants.every(({ hp }) => hp <= 0)) this.gloom.lift();
    });
  }

  /** Makes a new zombie a giant if it is tough enough. */
  welcome(zombie: ZombieScript): void {
    if (!isGiant(zombie.zombieType, PlayerData.Level)) return;
    const { scale } = zombie.owner;
    scale.set(GIANT_SIZE_FACTOR * scale.x, GIANT_SIZE_FACTOR * scale.y, GIANT_SIZE_FACTOR * scale.z);
    this.giants.push(zombie);
    this.gloom.fall();
    PlimsyTools.playSound('danger');
    stage.emit('giant', zombie);
  }

  stop(): void {
    this.giants = [];
    this.gloom.stop();
  }
}

export function hasGiant(level: number): boolean {
  return GameData.getLevelConfig(level).some(({ count, zobieType }) => count && isGiant(zobieType[0], level));
}

function isGiant(type: number, level: number): boolean {
  return GameData.getZobieConfig(type, level).hp >= GIANT_HP_FACTOR * GameData.getZobieConfig(1, level).hp;
}

/** The least hit points of a giant, as a factor on those of the first type. */
const GIANT_HP_FACTOR = 4;
const GIANT_SIZE_FACTOR = 1.75;
