/**
 * `npm run bench -- <game> [moment]`: what a game costs on a weak phone. Opens the built page in a browser that is slowed
 * down six times, brings it to the moment, measures 20 seconds, and prints each figure's best of three tries as JSON.
 */
import { spawnSync } from 'node:child_process';
import { availableParallelism } from 'node:os';
import type { CDPSession } from 'playwright-core';
import type {} from '../engine/debug/debug';
import type { Found } from '../engine/debug/probe';
import { openPhone, type Phone } from '../hall/phone';
import { buildIfStale } from './buildPage';
import { findGame } from './pages';

/** What `bench.ts` in a game's folder exports. */
export interface Bench {
  /** What the page's address asks for. */
  query?: string;
  /** The node that takes the first tap of a player, on the first screen that waits for one. */
  firstTap: string;
  /** How to get from there to a moment worth measuring; `run` is measured unless another is named. */
  moments: Record<string, (phone: Phone) => Promise<void>>;
}

interface Result {
  bytesToHome: number;
  startMs: number;
  frameMs: number;
  worstMs: number;
  drawCalls: number;
  triangles: number;
  heapMb: number;
  floor: number;
}

const SLOWDOWN = 6;
const LATENCY = 40;
/** The browser has only just been started; an app's web view is running when a game opens. */
const SETTLING = 2000;
const MEASURED = 20_000;

const [game, moment = 'run'] = process.argv.slice(2);
const page = await findGame(game);
if (!page.game.bench) throw new Error(`${game} names no bench in its game.ts.`);
const { bench } = await page.game.bench();
if (!bench.moments[moment]) throw new Error(`${game} has these moments: ${Object.keys(bench.moments).join(', ')}`);
await buildIfStale(page);
const tries = [await measure(), await measure(), await measure()];
const figures = Object.keys(tries[0]) as (keyof Result)[];
console.log(
  JSON.stringify(Object.fromEntries(figures.map((name) => [name, Math.min(...tries.map((one) => one[name]))]))),
);

async function measure(): Promise<Result> {
  let bytes = 0;
  const sent = (url: string, length: number) => {
    if (!/\/debug-[^/]*\.js$/.test(url)) bytes += length; // players don't get it
  };
  const phone = await openPhone({ line: { latency: LATENCY, sent } });
  const session = await phone.page.context().newCDPSession(phone.page);
  await phone.page.waitForTimeout(SETTLING);
  await setGraphicsApart(phone);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  await phone.page.goto(`${phone.address}app/${game}/?debug=true&${bench.query ?? ''}`, { waitUntil: 'commit' });
  const startMs = await firstTap(phone, bench.firstTap);
  const bytesToHome = bytes;
  await bench.moments[moment](phone);
  await phone.page.evaluate(() => window.probe?.record());
  await phone.page.waitForTimeout(MEASURED);
  const frames = await phone.page.evaluate(() => window.probe?.recorded());
  if (!frames) throw new Error(`${game} has no probe.`);
  const heapMb = await heap(session);
  await phone.close();
  return { bytesToHome, startMs: Math.round(startMs), ...frames, heapMb };
}

/**
 * A phone's graphics card is a chip of its own. Here the processor draws, and would take the page's cores and caches from
 * it in the middle of a frame. Where the system can, three cores are kept free of that.
 */
async function setGraphicsApart({ page }: Phone): Promise<void> {
  const cores = availableParallelism();
  const session = await page.context().browser()?.newBrowserCDPSession();
  const graphics = (await session?.send('SystemInfo.getProcessInfo'))?.processInfo.find(({ type }) => type === 'GPU');
  if (graphics && cores > 4)
    spawnSync('taskset', ['--all-tasks', '--cpu-list', '--pid', `3-${cores - 1}`, `${graphics.id}`]);
}

/** Taps, without waiting for the page's answers, until the first screen takes it; answers when that was, in ms since the navigation. */
async function firstTap(phone: Phone, name: string): Promise<number> {
  const { x, y } = await watch<Found>(phone, `find(${JSON.stringify(name)})`);
  const finger = setInterval(() => phone.tap(x, y), 100);
  const taken = await watch<number>(phone, 'firstTap');
  clearInterval(finger);
  return taken;
}

/** Waits until the probe answers something. The library's own waiting would first run a large script in the starting page. */
function watch<Answer>({ page }: Phone, question: string): Promise<Answer> {
  return page.evaluate(`new Promise(function ask(done, fail) {
    const answer = window.probe?.${question};
    if (answer) done(answer);
    else if (performance.now() > 120000) fail(new Error('The first screen takes no tap.'));
    else setTimeout(ask, 50, done, fail);
  })`);
}

async function heap(session: CDPSession): Promise<number> {
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return Math.round(usedSize / 1e5) / 10;
}
