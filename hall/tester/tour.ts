import type { Tester, TesterOptions } from './tester';

/**
 * One round through a game. `testSurvival` plays it under bad conditions, `npm run screenshots` takes a picture at each of
 * its stops, and `npm run bench -- <game> memory` measures leaks with it. Keep it short: it is played some forty times.
 */
export interface Tour {
  /** The game's folder. */
  game: string;
  options?: TesterOptions;
  /** The first words of the errors that the game itself logs for a file that can't be loaded. */
  fileErrors?: string[];
  /**
   * Plays from the start, through a level and the main screens, back to where it began. On each screen, and in the middle
   * of the level, it calls `stop` with a name, once the screen has come to rest and with no finger down. It has to work for
   * a new player, at any phone size, and when a stop lets a few seconds pass.
   */
  round(tester: Tester, stop: (name: string) => Promise<void>): Promise<void>;
  /** Runs between two rounds, so that the next one shows nothing new: back to the same level, stamina refilled. */
  rewind?(tester: Tester): Promise<void>;
}
