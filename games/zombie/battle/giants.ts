import { clock, eases, tweens } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { playEffect } from './effects';
import { Gloom } from './gloom';
import { Quake } from './quake';
import type { ZombieScript } from './zombieScript';

/** With so many times the hit points of the others, a zombie is a giant. */
const TOUGHNESS = 7;
const SIZE = 1.45;
/** It falls from so high in so many ms, to this part of the way from the player to its gate, and shows itself that long. */
const FALL = { height: 11, length: 480, place: 0.92, rest: 1100 };
/** The size of the cloud of earth. */
const DUST = 2;
/** How much the ground shakes when it lands, and at each of its steps; and the ms from one step to the next. */
const SHOCK = { landing: 1, step: 0.25, gap: 900 };

/** The zombies that others hide behind. They fall from the sky, and while one of them is alive, the light is gone. */
export class Giants {
  private readonly gloom = new Gloom();
  private readonly quake = new Quake();
  private giants: ZombieScript[] = [];

  constructor() {
    stage.on('zombieCountUpdate', this, () => {
      if (this.giants.length && this.giants.every(({ hp }) => hp <= 0)) this.leave();
    });
  }

  /** Makes a new zombie one, if it is as tough. Answers for how many ms it stands before it walks. */
  welcome(zombie: ZombieScript): number | undefined {
    if (!isGiant(zombie.zombieType, PlayerData.Level)) return undefined;
    const { scale, position } = zombie.owner;
    scale.set(SIZE * scale.x, SIZE * scale.y, SIZE * scale.z);
    position.set(FALL.place * position.x, FALL.height, FALL.place * position.z);
    tweens.to(position, { y: 0 }, FALL.length, { ease: eases.quadIn, done: () => this.land(zombie) });
    this.giants.push(zombie);
    this.gloom.fall();
    PlimsyTools.playSound('danger');
    stage.emit('giant', zombie);
    clock.every(SHOCK.gap, this, this.step);
    return FALL.length + FALL.rest;
  }

  stop(): void {
    this.giants = [];
    this.gloom.stop();
    this.quake.stop();
    clock.stopAll(this);
  }

  private land({ owner }: ZombieScript): void {
    if (!owner?.parent3D) return;
    playEffect('Burst', owner.parent3D, owner.position, DUST);
    PlimsyTools.playSound('firework');
    this.quake.play(SHOCK.landing);
  }

  private step = (): void => {
    if (!GameData.gamePause && this.giants.some(({ hp, stopRun }) => hp > 0 && !stopRun)) this.quake.play(SHOCK.step);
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
  return GameData.getZobieConfig(type, level).hp >= TOUGHNESS * GameData.getZobieConfig(1, level).hp;
}
