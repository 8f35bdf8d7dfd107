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

  /** Begins to paint. Returns where the finger is put down, in CSS pixels. */
  beginStrokes(): Point {
    bot.player = new Player(bot.main, SKILLS.perfect);
    const { x, y } = bot.start;
    const pixels = innerWidth / probe().stage.width;
    return { x: x * pixels, y: y * pixels };
  },

  /** How far a painting finger moves next, in CSS pixels; null when the garment is finished. */
  stroke(): Point | null {
    if (bot.main.owner.btn_next.visible) return null;
    const { x, y } = bot.player?.move() ?? { x: 0, y: 0 };
    const pixels = innerWidth / probe().stage.width;
    return { x: x * pixels, y: y * pixels };
  },

  /** The middle of the garment, on the stage. */
  get start(): Point {
    const { room } = bot.main;
    const { top, heigth } = room.garment.info;
    return room.mCamera.toStage({ x: 0, y: top - heigth / 2, z: 0 });
  },

  /** Paints with a finger inside the page, until the garment is finished or `frames` have passed. */
  paint(frames: number): void {
    const player = new Player(bot.main, SKILLS.perfect);
    steer(frames, bot.start, () => {
      return bot.main.owner.btn_next.visible ? undefined : player.move();
    });
  },
};

declare global {
  interface Window {
    dressupBot: typeof bot;
  }
}

window.dressupBot = bot;
