/* Shows the main moment of a game, put together from the kit, and holds it: `?show=runner`. */
import { clock, FRAME, startEngine, step } from '#engine';
import { sprays } from './kit';

export interface Moment {
  /** The width of the game's stage. */
  width: number;
  /** Builds the scene and the screen over it. */
  build(): Promise<void>;
  /** The time that the game has run when the picture is taken, in seconds. */
  after: number;
}

const moments = import.meta.glob<{ default: Moment }>(['./*.ts', '!./main.ts', '!./kit.ts', '!./make.ts']);
const { default: moment } = await moments[`./${new URLSearchParams(location.search).get('show')}.ts`]();

await startEngine({ width: moment.width, background: 0xffffff });
clock.pause();
await moment.build();
Math.random = evenly();
clock.resume();
for (const spray of sprays) spray();
for (let time = 0; time < moment.after * 1000; time += FRAME) step(FRAME);
clock.pause();
await document.fonts.ready;
requestAnimationFrame(() => requestAnimationFrame(() => document.body.setAttribute('data-ready', '')));

/** Numbers that look like chance, the same each time. */
function evenly(): () => number {
  let seed = 1;
  return () => {
    seed = (seed * 48271) % 0x7fffffff;
    return seed / 0x7fffffff;
  };
}
