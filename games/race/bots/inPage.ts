import type { Node, Point } from '#engine';
import { probe, steer } from '#testing/page';
import { EPlayerState } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import type { MainScene } from '../ui/mainScene';
import { Player, SKILLS } from './player';

export type Standing = 'racing' | 'done' | 'out';

/** The bot of the browser tests. It runs in the page of the built game, where it finds the race through the probe. */
export const bot = {
  player: undefined as Player | undefined,

  get game(): typeof GlobalUnit {
    const scripts = probe().stage.children.flatMap((node: Node) => node.scripts);
    return (scripts.find((script) => 'game' in script) as MainScene).game;
  },

  get standing(): Standing {
    const { ui_fight, ui_dead } = bot.game.uiRoot;
    if (ui_fight.visible) return 'racing';
    return ui_dead.visible ? 'out' : 'done';
  },

  /** Prepares a player who hardly ever drops out. Returns where his finger starts, in stage units. */
  begin(): Point {
    Object.assign(GlobalUnit, bot.game); // this script's own copy of the module knows no race
    bot.player = new Player(SKILLS.slider, GlobalUnit.mainPlayer);
    return bot.start;
  },

  /** The point where the finger is put down. */
  get start(): Point {
    const { width, height } = probe().stage;
    return { x: width / 2, y: height * 0.7 };
  },

  /** Steps and draws, as a phone does: the GPU memory of the last race is freed when the next one is drawn. */
  show(frames: number): void {
    for (let frame = 0; frame < frames; frame += 1) {
      probe().step(1);
      probe().draw();
    }
  },

  /** Steers by itself, without real touches, until the player's race is over or `frames` have passed. */
  rush(frames: number): Standing {
    steer(frames, bot.start, () => {
      return bot.standing === 'racing' ? { x: bot.move() } : undefined;
    });
    return bot.standing;
  },

  /** Plays on until the finger has to move. Returns that move in stage units; undefined when the race is over. */
  nextMove(): Partial<Point> | undefined {
    let x = 0;
    for (let frame = 0; frame < LONGEST_REST_FRAMES && Math.abs(x) < LEAST_MOVE_UNITS; frame += 1) {
      probe().step(1);
      x += bot.move();
      if (bot.standing !== 'racing') return undefined;
    }
    return { x };
  },

  /** The distance that the finger moves to the right in this frame. */
  move(): number {
    return bot.player?.move() ?? 0;
  },

  /** Puts the player on the slide `rest` metres before the pool. */
  skipTo(rest: number): void {
    const { mainPlayer, roadManager } = bot.game;
    mainPlayer.RestartMove(roadManager.totalDistance - rest, 0);
  },

  /** Throws the player out of the race, as a bomb does. */
  lose(): void {
    bot.game.mainPlayer.ForceChangeState(EPlayerState.HitBoom);
  },
};

/** Shorter moves of the finger are combined, since each touch of the tester takes time. */
const LEAST_MOVE_UNITS = 15;
/** The longest time without a move of the finger. */
const LONGEST_REST_FRAMES = 120;

declare global {
  interface Window {
    raceBot: typeof bot;
  }
}

window.raceBot = bot;
