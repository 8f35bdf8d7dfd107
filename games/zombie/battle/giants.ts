import { clock } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { Gloom } from './gloom';
import { Quake } from './quake';
import type { ZombieScript } from './zombieScript';

/** The zombies that others hide behind. The ground shakes under them, and while one of them is alive, the light is gone. */
export class Giants {
  private readonly gloom = new Gloom();
  private readonly quake = new Quake();
  private giants: ZombieScript[] = [];

  constructor() {
    stage.on('zombieCountUpdate', this, () => {
      if (this.giants.length && this.giants.every(({ hp }) => hp <= 0)) this.leave();
    });
  }

  /** Makes a new zombie one, if it is as tough. */
  welcome(zombie: ZombieScript): void {
    if (!isGiant(zombie.zombieType, PlayerData.Level)) return;
    const { scale } = zombie.owner;
    scale.set(SIZE * scale.x, SIZE * scale.y, SIZE * scale.z);
    this.giants.push(zombie);
    this.gloom.fall();
    this.quake.play(ARRIVAL_SHOCK);
    PlimsyTools.playSound('danger');
    stage.emit('giant', zombie);
    clock.every(STEP_MS, this, this.step);
  }

  stop(): void {
    this.giants = [];
    this.gloom.stop();
    this.quake.stop();
    clock.stopAll(this);
  }

  private step = (): void => {
    if (!GameData.gamePause && this.giants.some(({ hp, stopRun }) => hp > 0 && !stopRun)) this.quake.play(STEP_SHOCK);
  };

  private leave(): void {
    clock.stopAll(this);
    this.gloom.lift();
  }
}

/** Whether a level has any. */
export function hasGiant(level: number): boolean {
  return GameData.getLevelConfig(level).some(({ count, zobieType }) => count && isGiant(zobieType[0], level));
}

function isGiant(type: number, level: number): boolean {
  return GameData.getZobieConfig(type, level).hp >= GIANT_TOUGHNESS * GameData.getZobieConfig(1, level).hp;
}

/** With so many times the hit points of the others, a zombie is a giant. */
export const GIANT_TOUGHNESS = 4;
const SIZE = 1.45;
/** From one step to the next. */
const STEP_MS = 900;
/** How much the ground shakes. */
const ARRIVAL_SHOCK = 1;
const STEP_SHOCK = 0.25;
