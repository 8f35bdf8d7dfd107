/**
 * `npm run bench -- <game> [moment]`: what a game costs on a weak phone. Opens the built page in a browser that is slowed
 * down six times, brings it to the moment, measures 20 seconds, and prints each figure's best of three tries as JSON.
 */
import { spawnSync } from 'node:child_process';
import { availableParallelism } from 'node:os';
import type { CDPSession } from 'playwright-core';
import type {} from '../engine/debug/debug';
import { openPhone, type Phone } from '../hall/phone';
import { buildPage, DEVELOPER_PAGES, developerPages, pages, settingsOf } from './pages';
import { path } from './project';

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
const { bench }: { bench: Bench } = await import(path(`${game === 'gallery' ? 'engine' : 'games'}/${game}/bench.ts`));
if (!bench.moments[moment]) throw new Error(`${game} has these moments: ${Object.keys(bench.moments).join(', ')}`);
const page = [...pages, ...developerPages].find(({ folder }) => folder === game);
if (!page) throw new Error(`There is no game "${game}".`);
await buildPage(page, await settingsOf('local'), pages.includes(page) ? 'dist' : DEVELOPER_PAGES);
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
  const { page } = phone;
  const shown = await page.waitForFunction((node) => window.probe?.find(node), name, { polling: 50, timeout: 120_000 });
  const { x, y } = (await shown.jsonValue()) as { x: number; y: number };
  const finger = setInterval(() => phone.tap(x, y), 100);
  const taken = await page.waitForFunction(() => window.probe?.firstTap, null, { polling: 50 });
  clearInterval(finger);
  return (await taken.jsonValue()) as number;
}

async function heap(session: CDPSession): Promise<number> {
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return Math.round(usedSize / 1e5) / 10;
}
