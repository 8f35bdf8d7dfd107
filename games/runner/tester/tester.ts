import type { CDPSession } from 'playwright-core';
import { build, type Rollup } from 'vite';
import type { AdEnding, Found, Received } from '#testing/browser';
import { openPhone, type Phone } from '#testing/browser';
import { path } from '#tools';
import type { RoleState } from '../script/Game/enums';
import type {} from './bot';

/**
 * Plays the built game by real touches. The page gets no frames of its own: the tester steps it and seldom draws, so a
 * slow machine plays the same game as a fast one.
 */
export class Tester {
  private constructor(
    readonly phone: Phone,
    private readonly screen: CDPSession,
  ) {}

  /** At home, with this saved, and checked in for today. */
  static async open(saved: Record<string, number> = {}): Promise<Tester> {
    const phone = await openPhone();
    const { page, host } = phone;
    host.adLength = 20;
    await page.clock.setFixedTime(new Date(2030, 4, 1, 12)); // no stamina comes back, and no day ends
    await page.addInitScript(prepare, { 'CheckInData/lastDate': 1, ...saved });
    await page.addInitScript(await bundle('games/runner/tester/bot.ts'));
    const tester = new Tester(phone, await page.context().newCDPSession(page));
    await tester.start();
    return tester;
  }

  async start(): Promise<void> {
    await this.phone.open('runner/?debug=true');
    await this.atHome();
  }

  /** Waits for the home screen. Keys found on the way are given up: three would open the chests. */
  async atHome(): Promise<void> {
    await this.phone.page.evaluate(() => localStorage.removeItem('LotteryData/chestKeyNum'));
    await this.until('startPic');
  }

  async step(frames: number): Promise<void> {
    await this.phone.page.evaluate((count) => window.probe?.step(count), frames);
  }

  /** Gives the page one frame, with its picture. */
  async draw(): Promise<void> {
    await this.phone.page.evaluate(() => dispatchEvent(new Event('draw')));
  }

  /** Lets the game go on until a finger would reach a node, or just until it is shown, and its screen has come to rest. */
  async until(node: string, how: 'reached' | 'shown' = 'reached'): Promise<Found> {
    const end = Date.now() + PATIENCE;
    for (let times = 0; Date.now() < end; ) {
      const found = await this.phone.page.evaluate((name) => {
        window.probe?.step(10);
        return window.probe?.find(name);
      }, node);
      const isThere = found && (found.visible || how === 'shown') && this.isQuiet;
      times = isThere ? times + 1 : 0;
      if (found && times > 4) return found;
    }
    throw new Error(`${node} never came; open: ${await this.phone.page.evaluate(() => window.probe?.screens())}`);
  }

  async tap(node: string): Promise<void> {
    const { x, y } = await (node === 'imgStart' ? this.startButton() : this.until(node));
    await this.phone.tap(x, y);
  }

  /** Taps a video button and waits for the video's end. */
  async watch(button: string, ending: AdEnding): Promise<void> {
    const { host, page } = this.phone;
    const signs = () => host.calls.filter(({ name }) => name === 'cpp_Calljs').length;
    const before = signs();
    host.adEnding = ending;
    await this.tap(button);
    for (const end = Date.now() + PATIENCE; signs() < before + 2; await page.waitForTimeout(10)) {
      if (Date.now() > end) throw new Error(`${button} has shown no video`);
    }
  }

  async touch(type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', x?: number): Promise<void> {
    await this.screen.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: 600 }] });
  }

  /** Steers a run as far as `way`, then lets her run straight on, up to the stair or a defeat. */
  async play(way: number): Promise<'won' | 'lost'> {
    const { page } = this.phone;
    await this.until('btnReturn');
    await page.evaluate(() => window.bot.begin());
    let finger = WIDTH / 2;
    await this.touch('touchStart', finger);
    for (;;) {
      const next = await page.evaluate((far) => window.bot.run(far), way);
      if (typeof next === 'string') return this.touch('touchEnd').then(() => next);
      const move = (next * WIDTH) / 576;
      if (Math.abs(finger + move - WIDTH / 2) > 160) {
        await this.touch('touchEnd');
        finger = WIDTH / 2;
        await this.touch('touchStart', finger);
      }
      finger += move;
      await this.touch('touchMove', finger);
    }
  }

  /** Strikes her down, wherever the road has taken her, as soon as she runs unprotected. */
  async defeat(): Promise<void> {
    await this.until('btnReturn');
    await this.phone.page.evaluate(() => {
      const { girl } = window.bot;
      girl.setState('Suspend' as RoleState);
      window.probe?.step(400);
      girl.setState('Defeated' as RoleState);
    });
  }

  place(): Promise<{ x: number; z: number }> {
    return this.phone.page.evaluate(() => {
      const { x, z } = window.bot.girl.role.worldPosition;
      return { x, z };
    });
  }

  stored(...keys: string[]): Promise<number[]> {
    return this.phone.page.evaluate((names) => names.map((name) => Number(localStorage.getItem(name))), keys);
  }

  /** How often the host has been asked for this. */
  asked(action: string): number {
    return this.phone.host.calls.filter(({ name }) => name === action).length;
  }

  /** The ends of levels that have come to the maker's server. */
  async reports(): Promise<string[]> {
    const received: Received[] = await (await fetch(`${this.phone.address}received?from=0`)).json();
    return received.flatMap(({ body }) => body.match(/level\d+_(win|fail)/)?.[0] ?? []);
  }

  /** It only invites: the whole road takes the tap. */
  private async startButton(): Promise<{ x: number; y: number }> {
    await this.until('startPic');
    return this.until('imgStart', 'shown');
  }

  /** Whether every ad that was asked for is over. */
  private get isQuiet(): boolean {
    const resumed = this.phone.host.calls.filter(({ name, args }) => name.endsWith('setMusic') && args[0] === 1);
    return resumed.length >= ADS.reduce((sum, ad) => sum + this.asked(ad), 0);
  }
}

const ADS = ['showSpot', 'showPauseSpot', 'showResultSpot', 'showReward'];

/** Of the phone, in CSS pixels. */
const WIDTH = 360;
/** In ms; only a game that hangs takes so long. */
const PATIENCE = 90_000;

/** Runs in the page before the game: no frames, the same throws every time, and what is saved at first. */
function prepare(saved: Record<string, number>): void {
  const waiting: FrameRequestCallback[] = [];
  window.requestAnimationFrame = (callback) => waiting.push(callback);
  let time = 0;
  addEventListener('draw', () => {
    time += 1000 / 60;
    for (const callback of waiting.splice(0)) callback(time);
  });
  let last = 1;
  Math.random = () => {
    last = (last * 48271) % 2147483647;
    return last / 2147483647;
  };
  if (!localStorage.length) Object.assign(localStorage, saved);
}

async function bundle(file: string): Promise<string> {
  const lib = { entry: path(file), formats: ['iife' as const], name: 'bundle' };
  const built = await build({ configFile: false, logLevel: 'silent', build: { lib, write: false, minify: false } });
  return (built as Rollup.RollupOutput[])[0].output[0].code;
}
