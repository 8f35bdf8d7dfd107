import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { Gloom } from './gloom';
import type { ZombieScript } from './zombieScript';

/** With so many times the hit points of the others, a zombie is a giant. */
const TOUGHNESS = 7;
const SIZE = 1.45;

/** The zombies that others hide behind. While one of them is alive, the light is gone. */
export class Giants {
  private readonly gloom = new Gloom();
  private giants: ZombieScript[] = [];

  constructor() {
    stage.on('zombieCountUpdate', this, () => {
      if (this.giants.length && this.giants.every(({ hp }) => hp <= 0)) this.gloom.lift();
    });
  }

  /** Makes a new zombie one, if it is as tough. */
  welcome(zombie: ZombieScript): void {
    if (zombie.hp < TOUGHNESS * GameData.getZobieConfig(1, PlayerData.Level).hp) return;
    const { x, y, z } = zombie.owner.scale;
    zombie.owner.scale.set(SIZE * x, SIZE * y, SIZE * z);
    this.giants.push(zombie);
    this.gloom.fall();
    PlimsyTools.playSound('danger');
    stage.emit('giant');
  }

  stop(): void {
    this.giants = [];
    this.gloom.stop();
  }
}
