import type { Box, Point } from '#engine';
import { probe } from '#testing/page';
import type { LevelManager } from '../level/levelManager';
import { BulletCameraState, EndState, LevelState } from '../level/states';
import { Player, SKILLS } from './player';

/** The bot of the browser tests. It runs in the page of the built game, where it finds the level through the probe. */
export const bot = {
  get level(): LevelManager | undefined {
    const scripts = (probe().stage.children as Box[]).flatMap((child) => child.scripts);
    return scripts.find((script) => 'actionState' in script) as LevelManager | undefined;
  },

  /** Clears the saved record, so that the first level is loaded next. */
  rewind(): void {
    const store = bot.level?.store;
    if (store) store.userData = { activeLevel: 1 };
  },

  /** Shoots without a miss, with a simulated finger, until the level is won or a minute has passed. */
  rush(): boolean {
    const { level } = bot;
    if (!level) return false;
    const player = new Player(SKILLS.perfect, level, probe(), OWN_FINGER);
    for (let frame = 0; frame < LONGEST_LEVEL_FRAMES && level.leveEndState === EndState.none; frame += 1) {
      player.move();
      probe().step(1);
    }
    return level.leveEndState !== EndState.none;
  },

  /** The next move of a real finger, in stage units: it brings the cross to a target. Undefined when the round is over. */
  nextMove(): Point | undefined {
    const { level } = bot;
    if (!level || level.actionState > LevelState.play || level.camearState > BulletCameraState.off) return undefined;
    return new Player(SKILLS.perfect, level, probe(), OWN_FINGER).distanceToTarget();
  },
};

const LONGEST_LEVEL_FRAMES = 3600;
/** An id that the browser gives to no touch. */
const OWN_FINGER = -2;

declare global {
  interface Window {
    scopeBot: typeof bot;
  }
}

window.scopeBot = bot;
