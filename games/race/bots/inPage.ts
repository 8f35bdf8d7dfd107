import type { Node } from '#engine';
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

  /** Prepares a player of that skill to steer the racer. */
  begin(skill: keyof typeof SKILLS = 'perfect'): void {
    Object.assign(GlobalUnit, bot.game); // this script's own copy of the module knows no race
    bot.player = new Player(SKILLS[skill], GlobalUnit.mainPlayer);
  },

  /** Draws each frame, as a phone does: what the last race had on the graphics card is freed when the next is drawn. */
  show(frames: number): void {
    for (let frame = 0; frame < frames; frame += 1) {
      probe().step(1);
      probe().draw();
    }
  },

  /** Steers by itself, with a finger that is no real touch, until the player's race ends or `frames` have passed. */
  rush(frames: number): Standing {
    const { width, height } = probe().stage;
    steer(frames, { x: width / 2, y: height * 0.7 }, () => {
      return bot.standing === 'racing' ? { x: bot.move() } : undefined;
    });
    return bot.standing;
  },

  /** Lets the race go on until the finger has to move. Returns how far. */
  wait(frames: number): number {
    let way = 0;
    for (let frame = 0; frame < frames && bot.standing === 'racing' && Math.abs(way) < LEAST_MOVE_UNITS; frame += 1) {
      probe().step(1);
      way += bot.move();
    }
    return way;
  },

  /** How far the finger moves to the right in this frame. */
  move(): number {
    return bot.player?.move() ?? 0;
  },

  /** Carries the player on to `rest` metres before the pool. */
  skipTo(rest: number): void {
    const { mainPlayer, roadManager } = bot.game;
    mainPlayer.RestartMove(roadManager.totalDistance - rest, 0);
  },

  dropOut(): void {
    bot.game.mainPlayer.ForceChangeState(EPlayerState.HitBoom);
  },
};

/** Shorter moves of the finger are put together to one: each touch of the tester takes time. */
const LEAST_MOVE_UNITS = 15;

declare global {
  interface Window {
    raceBot: typeof bot;
  }
}

window.raceBot = bot;
