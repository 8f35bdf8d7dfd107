import { FRAME } from '#engine';
import { GameData } from '../framework/gameData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { reloadFrames } from '../framework/tables';
import { battleClock } from './battleClock';
import type { PlimsyGamePlugin } from './plimsyGamePlugin';

/** The gun's reload: fills the magazine after a while. Until then, the gun can fire the bullets that are left. */
export class Reload {
  private running?: { startMs: number; lengthMs: number };

  /** `battle` has the gun, and is the owner of the timers. */
  constructor(private readonly battle: PlimsyGamePlugin) {}

  get isRunning(): boolean {
    return this.running !== undefined;
  }

  /** The fraction of the reload that is done. */
  get progress(): number | undefined {
    return this.running && Math.min(1, (battleClock.now - this.running.startMs) / this.running.lengthMs);
  }

  /** Starts a reload. If another one is running, both go on, and each fills the magazine. */
  start(): void {
    const { battle } = this;
    const { gunInfo } = GameData;
    if (battle.BulletNumber === gunInfo.bullets) return;
    PlimsyTools.playSound('Reload');
    if (battle.gunAni) battle.gunAni.speed = gunInfo.reloadTime;
    battle.gunAni?.crossFade('Reload', 0.5);
    const frames = reloadFrames(gunInfo);
    this.running ??= { startMs: battleClock.now, lengthMs: frames * FRAME };
    battleClock.onceFrames(frames, battle, () => this.finish(gunInfo.bullets));
  }

  /** Forgets the reload, whose timers the battle has stopped. */
  cancel(): void {
    this.running = undefined;
  }

  private finish(bullets: number): void {
    const { battle } = this;
    this.running = undefined;
    battle.BulletNumber = bullets;
    if (battle.gunAni) battle.gunAni.speed = 1;
    stage.emit('freshBulletsNum');
  }
}
