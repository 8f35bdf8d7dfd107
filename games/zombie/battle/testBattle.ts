import { vi } from 'vitest';
import { fingers, type Node3D } from '#engine';
import { runFrames } from '#testing';
import { loadGame } from '../bots/headless';
import { GameData } from '../framework/gameData';
import { newGun, PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import type { uiBattle } from '../screens/uiBattle';
import type { ZombieScript } from './zombieScript';

/* Battles for unit tests, on the game's own models and tables, but without an end screen. */

let screen: uiBattle;

export async function openBattle(): Promise<uiBattle> {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(plugins.ui, 'uiOpenGameEnd').mockReturnValue();
  screen = await loadGame();
  return screen;
}

/** Restarts the battle. Fields that `saved` leaves out are those of a new player. */
export function begin(saved: Partial<typeof PlayerData> = {}): void {
  fingers.loseAll();
  Object.assign(PlayerData, { Level: 1, GunNum: 2, GunList: [newGun(1), newGun(2)] }, saved);
  plugins.game.restart();
  plugins.game.changeGun();
  plugins.game.start();
  screen.onShow();
}

/** Runs the battle until `count` zombies have come. */
export function untilThereAre(count: number): ZombieScript[] {
  for (let frame = 0; plugins.game.zombieControlList.length < count; frame += 1) {
    if (frame > LONGEST_WAIT_FRAMES) throw new Error('They never come.');
    runFrames(1);
  }
  return plugins.game.zombieControlList;
}

/** Runs the battle until a zombie of a type comes. Those of other types are killed at once. */
export function untilType(type: number): ZombieScript {
  for (let frame = 0; frame < LONGEST_WAIT_FRAMES; frame += 1) {
    const found = plugins.game.zombieControlList.find(({ zombieType }) => zombieType === type);
    if (found) return found;
    plugins.game.zombieControlList.forEach(kill);
    runFrames(1);
  }
  throw new Error('It never comes.');
}

/** Puts a zombie straight ahead of the player, at a z of the arena. */
export function place({ owner }: ZombieScript, z: number): void {
  owner.position.set(0, 0, z);
}

export function kill(zombie: ZombieScript): void {
  zombie.shootedFun(1e6, {}, false);
}

/** Fires at a part of a zombie for some frames. */
export function fireAt({ owner }: ZombieScript, part: string, frames: number): void {
  for (let frame = 0; frame < frames; frame += 1) {
    const { x, y } = GameData.camera.toClient(owner.search(part) as Node3D);
    plugins.game.shoot(x, y);
    runFrames(1);
  }
}

/** The type of the giant in level 5. */
export const GIANT_TYPE = 12;
const LONGEST_WAIT_FRAMES = 3000;
