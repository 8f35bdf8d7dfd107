/*
 * Spreads battles over a fixed pool of child processes, which each handle one portion at a time. A
 * process sits in `idle` or works on an order; a portion that finds none idle leaves a resolver in
 * `waiting`, and is served first come, first served. `open` has to finish before the first `play`,
 * because it fills `idle` without looking at `waiting`.
 */
import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { pathToFileURL } from 'node:url';
import { path } from '#tools';
import type { GunEntry } from '../framework/playerData';
import type { LevelDesign } from '../levels/levels';
import type { Outcome } from './play';
import type { Skill } from './player';

/** Battles of one kind. They differ by their seeds, which count on from `first`. */
export interface Order {
  level: number;
  design: LevelDesign;
  gun: GunEntry;
  skill: Skill;
  first: number;
  count: number;
}

/** Plays battles in several processes. */
export class Battles {
  private readonly idle: ChildProcess[] = [];
  private readonly waiting: ((process: ChildProcess) => void)[] = [];
  private readonly all: ChildProcess[] = [];

  async open(): Promise<void> {
    const execArgv = [...process.execArgv, '--import', pathToFileURL(path('tools/nodeGlobals.ts')).href];
    for (let i = 0; i < PROCESS_COUNT; i += 1) {
      this.all.push(fork(path('games/zombie/bots/battleProcess.ts'), { execArgv }));
    }
    // The first message of a process is its 'ready', sent once the game is loaded. Taking it here
    // keeps `playPortion` from mistaking it for outcomes.
    await Promise.all(this.all.map((process) => once(process, 'message')));
    this.idle.push(...this.all);
  }

  close(): void {
    for (const process of this.all) process.kill();
  }

  async play(order: Order): Promise<Outcome[]> {
    const portions: Promise<Outcome[]>[] = [];
    // A count of 50 becomes portions of 20, 20 and 10, whose seeds start at `first`, `first + 20`
    // and `first + 40`. `Promise.all` keeps that order, so the outcomes follow the seeds,
    // whichever process finishes first.
    for (let done = 0; done < order.count; done += PORTION_BATTLES) {
      const count = Math.min(PORTION_BATTLES, order.count - done);
      portions.push(this.playPortion({ ...order, first: order.first + done, count }));
    }
    return (await Promise.all(portions)).flat();
  }

  private async playPortion(order: Order): Promise<Outcome[]> {
    const process = this.idle.pop() ?? (await new Promise<ChildProcess>((resolve) => this.waiting.push(resolve)));
    process.send(order);
    const [outcomes] = await once(process, 'message');
    // A freed process goes straight to the longest waiting portion, and becomes idle only if there
    // is none.
    const next = this.waiting.shift();
    if (next) next(process);
    else this.idle.push(process);
    return outcomes;
  }
}

const PROCESS_COUNT = 4;
/** The number of battles that a process gets at a time. */
const PORTION_BATTLES = 20;
