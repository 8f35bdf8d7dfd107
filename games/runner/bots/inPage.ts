import type { Node, Node3D } from '#engine';
import { probe, steer } from '#testing/page';
import type { Role } from '../script/Game/role/role';
import type { RoleScript } from '../script/Game/role/roleScript';
import { Player, SKILLS } from './player';

/** The bot of the browser tests. It runs in the page of the built game, where it finds the girl through the probe. */
export const bot = {
  player: undefined as Player | undefined,

  get girl(): Role {
    const scene = probe().stage.find('MainScene') as Node;
    const body = (scene.find('Role') as Node3D).search('box') as Node3D;
    return (body.scripts.find((script) => 'role' in script) as RoleScript).role;
  },

  begin(): void {
    bot.player = new Player(QUICK, bot.girl);
  },

  /**
   * Steps the game until the finger has to move. Returns that move, or how the run has ended. Beyond `way` the finger
   * rests.
   */
  run(way: number): number | 'won' | 'lost' {
    const { role, states } = bot.girl;
    for (let frame = 0; frame < 600; frame += 1) {
      probe().step(1);
      if (states.Bubble.isDestination) return 'won';
      if (states.Defeated.isDefeated) return 'lost';
      const move = role.worldPosition.z < way ? (bot.player?.move() ?? 0) : 0;
      if (Math.abs(move) > 1 && role.worldPosition.z > 0) return move;
    }
    return 0;
  },

  /** Steers by itself until the run ends or `frames` have passed. */
  rush(frames: number): 'won' | 'lost' | undefined {
    const { width, height } = probe().stage;
    const player = new Player(SKILLS.perfect, bot.girl);
    const { Bubble, Defeated } = bot.girl.states;
    steer(frames, { x: width / 2, y: height * 0.75 }, () => {
      return Bubble.isDestination || Defeated.isDefeated ? undefined : { x: player.move() };
    });
    if (Bubble.isDestination) return 'won';
    return Defeated.isDefeated ? 'lost' : undefined;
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
