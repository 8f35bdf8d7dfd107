import type { Node, Node3D, Point } from '#engine';
import { probe, steer } from '#testing/page';
import type { Role } from '../script/Game/role/role';
import type { RoleScript } from '../script/Game/role/roleScript';
import { Player, SKILLS } from './player';

/** The bot of the browser tests. It runs in the page of the built game, where it finds the girl through the probe. */
export const bot = {
  player: undefined as Player | undefined,
  /** The distance from which on the finger rests. */
  distance: Infinity,

  get girl(): Role {
    const scene = probe().stage.find('MainScene') as Node;
    const body = (scene.find('Role') as Node3D).search('box') as Node3D;
    return (body.scripts.find((script) => 'role' in script) as RoleScript).role;
  },

  /** The point where the finger is put down. */
  get start(): Point {
    const { width, height } = probe().stage;
    return { x: width / 2, y: height * 0.75 };
  },

  /** The end of the run; undefined while it goes on. */
  get result(): 'won' | 'lost' | undefined {
    const { Bubble, Defeated } = bot.girl.states;
    if (Bubble.isDestination) return 'won';
    return Defeated.isDefeated ? 'lost' : undefined;
  },

  /** Prepares a player. Returns where his finger starts, in stage units. */
  begin(distance = Infinity): Point {
    bot.player = new Player(QUICK, bot.girl);
    bot.distance = distance;
    return bot.start;
  },

  /** Steps the game until the finger has to move. Returns the move in stage units; undefined when the run is over. */
  nextMove(): Point | undefined {
    const { role } = bot.girl;
    for (let frame = 0; frame < 600; frame += 1) {
      probe().step(1);
      if (bot.result) return undefined;
      const x = role.worldPosition.z < bot.distance ? (bot.player?.move() ?? 0) : 0;
      if (Math.abs(x) > 1 && role.worldPosition.z > 0) return { x, y: 0 };
    }
    return { x: 0, y: 0 };
  },

  /** Steers by itself until the run ends or `frames` have passed. */
  rush(frames: number): 'won' | 'lost' | undefined {
    const player = new Player(SKILLS.perfect, bot.girl);
    steer(frames, bot.start, () => (bot.result ? undefined : { x: player.move() }));
    return bot.result;
  },
};

/** Real finger moves are slow in the browser, so the bot makes few and long ones. */
const QUICK = { ...SKILLS.perfect, hand: 34 };

declare global {
  interface Window {
    runnerBot: typeof bot;
  }
}

window.runnerBot = bot;
