/*
 * Scripts the rounds that are measured, by game and title. `open` brings the game to its first
 * screen, then recording starts, then `play` taps, steps and lets a bot work through the round.
 * Game time passes only as the game is stepped, so the pauses between moves are counted steps, not
 * waiting.
 */
import * as dressup from '../../../games/dressup/tester/moves';
import { tour } from '../../../games/dressup/tester/tour';
import * as race from '../../../games/race/tester/moves';
import * as runner from '../../../games/runner/tester/moves';
import * as scope from '../../../games/scope/tester/moves';
import { SKILLS } from '../../../games/zombie/bots/player';
import * as zombie from '../../../games/zombie/tester/moves';
import type { Tester, TesterOptions } from '../../../hall/tester/tester';

/** A round that a player would call typical, from the first screen back to it. */
export interface Round {
  /**
   * May bring scripts of its own; the recorder is added behind them.
   */
  options: TesterOptions;
  /** Waits for the first screen; what sounds until then is not part of the round. */
  open(tester: Tester): Promise<unknown>;
  /**
   * The requests are read as soon as this resolves, so a round must itself step on until its last
   * sounds have been asked for.
   */
  play(tester: Tester): Promise<unknown>;
}

/**
 * The gun is both the chosen one and the only one in the list, with the same level in all three
 * places.
 */
const zombieRound = (gun: number, level: number): Round => ({
  options: zombie.optionsWith({ Level: 12, GunNum: gun, GunList: [{ id: gun, level: [level, level, level] }] }),
  open: zombie.atHome,
  async play(tester) {
    await zombie.startRound(tester);
    // Has to come before the rush: from here on, whoever calls `begin` on the bot gets the average
    // skill, whatever they pass. The function runs in the page, so the skill must be handed in as
    // an argument.
    await tester.page.evaluate((skill) => {
      const { begin } = window.zombieBot;
      window.zombieBot.begin = () => begin(skill);
    }, SKILLS.average);
    await zombie.rush(tester);
    await zombie.untilEnd(tester);
    await tester.step(240);
    await zombie.collect(tester);
    await tester.step(240);
  },
});

/**
 * The outer keys are also the names by which the games are found, so a game needs an entry here
 * before it can be reported.
 */
export const rounds: Record<string, Record<string, Round>> = {
  runner: {
    'a level': {
      options: runner.optionsWith({ 'Game/level': 6 }),
      open: runner.atHome,
      async play(tester) {
        await runner.startRound(tester);
        await tester.tap('PropTry/btnDirect');
        await tester.until('Levels/btnReturn');
        await runner.rush(tester);
        await tester.until('Victory/btnDirect');
        await tester.step(120);
        await runner.collect(tester);
        await tester.step(240);
      },
    },
  },
  race: {
    'a race': {
      options: race.optionsWith(),
      open: race.atHome,
      async play(tester) {
        await race.startRound(tester);
        await race.rush(tester);
        await tester.tap('btn_skip');
        await tester.until('ui_end/btn_next');
        await tester.step(120);
        await race.collect(tester);
        await tester.step(240);
      },
    },
  },
  dressup: {
    'a dress': {
      options: dressup.optionsWith(),
      open: dressup.atHome,
      // The tour expects a callback; here it has nothing to do.
      play: (tester) => tour.round(tester, async () => {}),
    },
  },
  zombie: { rifle: zombieRound(1, 15), minigun: zombieRound(5, 15) },
  scope: {
    'three levels': {
      options: scope.optionsWith({ activeLevel: 2 }),
      open: scope.atHome,
      async play(tester) {
        // All three levels go into one recording, so `collect` has to leave the game where
        // `startRound` works again.
        for (let level = 0; level < 3; level += 1) {
          await scope.startRound(tester);
          await scope.rush(tester);
          await scope.leaveChests(tester);
          await tester.step(120);
          await scope.collect(tester);
          await tester.step(240);
        }
      },
    },
  },
};
