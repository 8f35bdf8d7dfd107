import { FRAME, fingers, stage, step } from '#engine';
import { withDice } from '#tools';
import type { Score } from '../level/score';
import { BulletCameraState, EndState, ScopeState } from '../level/states';
import { enterLevel } from './headless';
import { Player, type Skill } from './player';

export interface Outcome {
  /** The time from the start of play to the win. */
  seconds: number;
  people: number;
  score: Score;
  /** The longest time until the player could shoot again. */
  reloadSeconds: number;
}

/** Plays a level to its end. The same `seed` gives the same game. */
export async function play(level: number, skill: Skill, seed: number): Promise<Outcome> {
  const manager = await enterLevel(level);
  return withDice(seed, () => {
    const player = new Player(skill, manager, { stage, fingers });
    let frames = 0;
    let reloadFrames = 0;
    let longestReload = 0;
    for (; manager.leveEndState !== EndState.won && frames < LONGEST_LEVEL_FRAMES; frames += 1) {
      player.move();
      step(FRAME);
      const isReloading = manager.theScopeState === ScopeState.fired && manager.camearState === BulletCameraState.off;
      reloadFrames = isReloading ? reloadFrames + 1 : 0;
      longestReload = Math.max(longestReload, reloadFrames);
    }
    return {
      seconds: frames / FRAMES_PER_SECOND,
      people: manager.npcArray.length,
      score: manager.score,
      reloadSeconds: longestReload / FRAMES_PER_SECOND,
    };
  });
}

const FRAMES_PER_SECOND = 60;
const LONGEST_LEVEL_FRAMES = 60 * FRAMES_PER_SECOND;
