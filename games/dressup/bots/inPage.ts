import type { Point } from '#engine';
import { probe, steer } from '#testing/page';
import type { MainScene } from '../scene/MainScene';
import { Player, SKILLS } from './player';

/** The bot of the browser tests. It runs in the page of the built game, where it finds the main scene through the probe. */
export const bot = {
  player: undefined as Player | undefined,

  get main(): MainScene {
    const scripts = probe().stage.children.flatMap((screen) => screen.scripts);
    return scripts.find((script) => 'painting' in script) as MainScene;
  },

  /** The index of the tile that shows an item in the current deal. */
  tileOf(item: number): number {
    return bot.main.choosers.chooseArr.indexOf(item);
  },

  /** Prepares a player to paint. Returns where his finger starts: the middle of the garment, in stage units. */
  begin(): Point {
    bot.player = new Player(SKILLS.perfect, bot.main);
    const { garment, mCamera } = bot.main.room;
    const { top, heigth } = garment.info;
    return mCamera.toStage({ x: 0, y: top - heigth / 2, z: 0 });
  },

  /** The finger's next move, in stage units; undefined when the garment is finished. */
  nextMove(): Point | undefined {
    return bot.main.owner.btn_next.visible ? undefined : bot.player?.move();
  },

  /** Paints with a finger inside the page, until the garment is finished or `frames` have passed. */
  rush(frames: number): void {
    steer(frames, bot.begin(), bot.nextMove);
  },
};

declare global {
  interface Window {
    dressupBot: typeof bot;
  }
}

window.dressupBot = bot;
