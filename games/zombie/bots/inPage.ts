import type { Box, Node, Point, Scene3D } from '#engine';
import { probe, steer } from '#testing/page';
import { Player, SKILLS, type Skill } from './player';

/** The bot of the browser tests. It runs in the page of the built game, where it finds the scene through the probe. */
export const bot = {
  player: undefined as Player | undefined,

  /** Prepares a player. Returns where his finger starts, in stage units. */
  begin(skill: Skill = SKILLS.perfect): Point {
    const { stage } = probe();
    const scene = stage.children.find((child) => 'camera' in child) as Scene3D;
    bot.player = new Player(skill, scene, stage.find('screens/Battle/crosshair') as Box);
    return { x: 360, y: 700 };
  },

  /** Steps the game until the finger has to move. Returns that move in stage units, or undefined when the battle is over. */
  nextMove(): Point | undefined {
    for (let frame = 0; frame < 600 && isRunning(); frame += 1) {
      probe().step(1);
      const move = bot.player?.move();
      if (move && Math.hypot(move.x, move.y) > 2) return move;
    }
    return isRunning() ? { x: 0, y: 0 } : undefined;
  },

  /** Aims by itself until the battle ends or `frames` have passed. With a `hand` of 0 the gun stays still. */
  rush(frames: number, hand = SKILLS.perfect.hand): void {
    const start = bot.begin({ ...SKILLS.perfect, hand });
    const move = () => (bot.player?.living.length ? bot.player.move() : bot.player?.rest());
    steer(frames, start, () => (isRunning() ? move() : undefined));
  },

  /** Aims until `crowd` zombies have gathered. */
  gather(crowd: number): void {
    steer(10_000, bot.begin(), () => (isRunning() && bot.crowd < crowd ? bot.player?.move() : undefined));
    if (bot.crowd < crowd) throw new Error(`Never ${crowd} zombies gathered at once.`);
  },

  get crowd(): number {
    return (
      probe()
        .stage.children.find((child) => 'camera' in child)
        ?.find('Object')?.children.length ?? 0
    );
  },
};

function isRunning(): boolean {
  const { stage } = probe();
  const shows = (name: string) => (stage.find(`screens/${name}`) as Node & { visible: boolean }).visible;
  return shows('Battle') && !shows('End');
}

declare global {
  interface Window {
    zombieBot: typeof bot;
  }
}

window.zombieBot = bot;
