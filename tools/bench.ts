/*
 * `npm run bench -- <game> [moment]`: what a game costs on a weak phone, beside its budgets. The built page runs in a browser
 * that is slowed down six times. The start is timed with the browser's own frames; from then on the game is stepped, with
 * one step and one drawing a frame. Draw calls are counted but not executed: a phone has a GPU for them. Each figure is the
 * best of three tries. The moment "network" times the start on a mobile network; "memory" plays twenty rounds of the game's
 * tour.
 */
import type { Found } from '../engine/debug/inspect';
import type { Cost } from '../engine/debug/meter';
import type { Line } from '../hall/server';
import { dataOnHeap, playTwentyRounds } from '../hall/tester/memory';
import { Tester, type TesterOptions } from '../hall/tester/tester';
import { bundleFast } from './bundle';
import { findGame } from './pages';
import { median, printTable } from './report';

/** The description of a game's bench. */
export interface Bench {
  /** The options of the tester: saved items, the bot's script and the like. */
  options?: TesterOptions;
  /** The node that takes a player's first tap. The start ends when it has taken one. */
  firstTap: string;
  /** Budgets of its own, in place of those that hold for every game. */
  budgets?: Partial<Figures>;
  /**
   * The moments worth measuring; `run` is measured unless another is named. Each plays on from the first tap, and hands
   * `measure` the part that counts: every frame that is stepped in it is timed.
   */
  moments: Record<string, (tester: Tester, measure: (play: () => Promise<unknown>) => Promise<void>) => Promise<void>>;
}

type Figures = StartFigures & { heapMb: number } & ReturnType<typeof frameFigures>;

type StartFigures = { bytesToHome: number; loadingMs: number; startMs: number };

const BUDGETS: Partial<Figures> = {
  bytesToHome: 3_500_000,
  startMs: 6000,
  frameMs: 8,
  worstMs: 100,
  drawCalls: 110,
  triangles: 120_000,
};

const NETWORK_BUDGETS: Partial<Figures> = { bytesToHome: 3_500_000, loadingMs: 3000, startMs: 7500 };

const SLOWDOWN = 6;
const WIFI: Line = { latency: 40 };
/** 4 Mbit a second, the latency included that a phone's radio adds. */
const MOBILE_NETWORK: Line = { latency: 80, bytesPerSecond: 500_000 };
/** The time for the browser to settle after its start: an app's web view is running when a game opens. */
const SETTLING_MS = 2000;

const [name, moment = 'run'] = process.argv.slice(2);
const { game } = await findGame(name);
if (moment === 'memory') await benchMemory();
else if (moment === 'network') await benchNetwork();
else await benchMoment();

async function benchMoment(): Promise<void> {
  const bench = await benchOfGame();
  if (!bench.moments[moment]) throw new Error(`${name} has these moments: ${Object.keys(bench.moments).join(', ')}`);
  const play = () => {
    return onWeakPhone(bench, WIFI, async (tester, start) => {
      const frames = frameFigures(await measureMoment(tester, bench));
      return { ...start, ...frames, heapMb: (await dataOnHeap(tester.session)) / 1e6 };
    });
  };
  printBest([await play(), await play(), await play()], { ...BUDGETS, ...bench.budgets });
}

async function benchNetwork(): Promise<void> {
  const bench = await benchOfGame();
  const start = () => onWeakPhone(bench, MOBILE_NETWORK, async (_tester, figures) => figures);
  printBest([await start(), await start(), await start()], NETWORK_BUDGETS);
}

async function benchOfGame(): Promise<Bench> {
  if (!game.bench) throw new Error(`${name} names no bench in its game.ts.`);
  return (await game.bench()).bench;
}

function printBest<Measured extends Partial<Figures>>(tries: Measured[], budgets: Partial<Figures>): void {
  printTable(
    (Object.keys(tries[0]) as (keyof Figures)[]).map((figure) => {
      const best = Math.min(...tries.map((one) => one[figure] as number));
      const budget = budgets[figure];
      return { figure, measured: best, budget: budget ?? '', '': budget && best > budget ? 'over' : '' };
    }),
  );
}

async function benchMemory(): Promise<void> {
  if (!game.tour) throw new Error(`${name} names no tour in its game.ts.`);
  const { warm, end } = await playTwentyRounds((await game.tour()).tour);
  printTable(
    Object.entries({ warm, end }).map(([when, { heap, gpu }]) => ({ when, heapKb: Math.round(heap / 1000), ...gpu })),
  );
}

/** Opens the game with an empty cache, taps its first screen, and hands over how the start went. */
async function onWeakPhone<Answer>(
  bench: Bench,
  line: Line,
  play: (tester: Tester, start: StartFigures) => Promise<Answer>,
): Promise<Answer> {
  const answers: { at: number; length: number }[] = [];
  const sent = (url: string, length: number) => {
    if (!/\/debug-[^/]*\.js$/.test(url)) answers.push({ at: Date.now(), length }); // players don't get it
  };
  const { scripts = [], ...options } = bench.options ?? {};
  const tester = await Tester.open(name, {
    ...options,
    line: { ...line, sent },
    runsFreely: true,
    skipsDrawCalls: true,
    async prepare(tester) {
      await options.prepare?.(tester);
      await tester.page.waitForTimeout(SETTLING_MS);
      await slowDown(tester, SLOWDOWN);
    },
  });
  try {
    const startMs = Math.round(await firstTap(tester, bench.firstTap));
    const home = startMs + (await tester.page.evaluate<number>('performance.timeOrigin'));
    const bytesToHome = answers.reduce((sum, { at, length }) => (at <= home ? sum + length : sum), 0);
    const loadingMs = Math.round(await poll<number>(tester, 'firstScreen'));
    for (const script of scripts) await addBot(tester, await bundleFast(script));
    return await play(tester, { bytesToHome, loadingMs, startMs });
  } finally {
    await tester.close();
  }
}

/** Adds a bot to the page, now and after a restart. Any sooner, the browser's reading of it would count as the game's start. */
async function addBot({ page }: Tester, content: string): Promise<void> {
  await page.addInitScript({ content });
  await page.evaluate(content);
}

async function slowDown({ session }: Tester, rate: number): Promise<void> {
  await session.send('Emulation.setCPUThrottlingRate', { rate });
}

/** Taps until the first screen takes it, without waiting for the page's answers. Returns the time in ms since the navigation. */
async function firstTap(tester: Tester, node: string): Promise<number> {
  const { x, y } = await poll<Found>(tester, `find(${JSON.stringify(node)})`);
  const finger = setInterval(() => tester.phone.tap(x, y).catch(() => {}), 100);
  return poll<number>(tester, 'firstTap').finally(() => clearInterval(finger));
}

/** Waits until the probe returns something. Playwright's own waiting would first run a large script in the starting page. */
function poll<Answer>({ page }: Tester, question: string): Promise<Answer> {
  return page.evaluate(`new Promise(function ask(done, fail) {
    const answer = window.probe?.${question};
    if (answer) done(answer);
    else if (performance.now() > 120000) fail(new Error('The first screen takes no tap.'));
    else setTimeout(ask, 50, done, fail);
  })`);
}

/** The way to the moment is drawn too, or the first measured frame would upload everything; but it isn't slowed down. */
async function measureMoment(tester: Tester, bench: Bench): Promise<Cost[]> {
  const costs: Cost[] = [];
  await tester.holdFrames();
  await slowDown(tester, 1);
  await tester.page.evaluate('probe.drawsEachStep = true');
  await bench.moments[moment](tester, async (play) => {
    await tester.page.evaluate('probe.costs = []');
    await slowDown(tester, SLOWDOWN);
    await play();
    await slowDown(tester, 1);
    costs.push(...(await tester.page.evaluate<Cost[]>('probe.costs.splice(0)')));
  });
  if (!costs.length) throw new Error(`The moment "${moment}" has measured no frame.`);
  return costs;
}

/**
 * The figures of the measured frames. `floor` compares a frame with the time inside the renderers alone; draw calls and
 * triangles are the fullest frame's.
 */
function frameFigures(costs: Cost[]) {
  const all = (figure: keyof Cost) => costs.map((cost) => cost[figure]);
  return {
    frameMs: median(all('script')),
    worstMs: Math.max(...all('script')),
    floor: median(all('script')) / median(all('rendering')),
    drawCalls: Math.max(...all('drawCalls')),
    triangles: Math.max(...all('triangles')),
    frames: costs.length,
  };
}
