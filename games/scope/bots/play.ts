import { FRAME, fingers, stage, step } from '#engine';
import { withDice } from '#tools';
import { TaskType } from '../core/tasks';
import { BulletCameraState, EndState, ScopeState } from '../level/states';
import { enterLevel } from './headless';
import { Player, type Skill } from './player';

export interface Outcome {
  /** How long the level took, from its first sight to the win. */
  seconds: number;
  shots: number;
  people: number;
  heads: number;
  /** The gold that was won on a range, and how many bullets have won it. */
  gold: number;
  scored: number;
  /** The longest time, in seconds, until the player could shoot again. */
  cycle: number;
}

/** Plays a level to its end. The same `seed` gives the same game. */
export async function play(number: number, skill: Skill, seed: number): Promise<Outcome> {
  const level = await enterLevel(number);
  return withDice(seed, () => {
    const player = new Player({ stage, fingers }, level, skill);
    const outcome: Outcome = {
      seconds: 0,
      shots: 0,
      people: level.npcArray.length,
      heads: 0,
      gold: 0,
      scored: 0,
      cycle: 0,
    };
    const count = level.setTaskData.bind(level);
    level.setTaskData = (progress) => {
      const { taskType, value } = progress;
      if (taskType === TaskType.shots) outcome.shots += 1;
      if (taskType === TaskType.headShots) outcome.heads += 1;
      if (taskType === TaskType.gold) [outcome.gold, outcome.scored] = [outcome.gold + value, outcome.scored + 1];
      count(progress);
    };
    let [frames, closed] = [0, 0];
    for (; level.leveEndState !== EndState.won && frames < LONGEST_FRAMES; frames += 1) {
      player.act();
      step(FRAME);
      closed = level.theScopeState === ScopeState.fired && level.camearState === BulletCameraState.off ? closed + 1 : 0;
      outcome.cycle = Math.max(outcome.cycle, closed / FRAMES_PER_SECOND);
    }
    outcome.seconds = frames / FRAMES_PER_SECOND;
    return outcome;
  });
}

const FRAMES_PER_SECOND = 60;
const LONGEST_FRAMES = 60 * FRAMES_PER_SECOND;
