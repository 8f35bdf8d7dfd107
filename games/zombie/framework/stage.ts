import { stage as engineStage, type Stage } from '#engine';
import type { ZombieScript } from '../battle/zombieScript';

/** The game's events, with their data. */
export interface GameEvents {
  /** The home screen is ready, and the loading screen can close. */
  CloseLoading: [];
  /** Gold, guns or anything else in the saved record may have changed. */
  UpdateGold: [];
  /** A zombie was hit in the head: the damage, and the position of its head on the stage. */
  hitHead: [damage: number, x: number, y: number];
  /** A zombie was hit in the body: the damage, and the position of its head on the stage. */
  hitBody: [damage: number, x: number, y: number];
  giant: [giant: ZombieScript];
  /** A zombie has died. */
  zombieCountUpdate: [];
  kill: [zombie: ZombieScript, isHeadShot: boolean];
  /** A zombie has reached the player. */
  playerDeath: [];
  /** A bullet is fired. */
  shootWithCross: [];
  /** The magazine is full again. */
  freshBulletsNum: [];
  GameOver: [won: boolean];
}

/** The stage, with the game's own events. */
export const stage = engineStage as Stage<GameEvents>;
