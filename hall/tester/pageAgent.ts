import type { Found } from '../../engine/debug/inspect';
import { FRAME } from '../../engine/time/pace';
import { dice } from '../../tools/dice';
import { countGpuObjects, loseContext, skipDrawCalls, skipUnseenFrames } from './pageGraphics';
import { countRequests } from './pageRequests';
import { PageTime } from './pageTime';

export interface AgentOptions {
  seed: number;
  date: number;
  /** Items that are put into the storage. */
  saved: Record<string, string>;
  skipsDrawCalls: boolean;
  holdsFrames: boolean;
  /** The real time that the game waits for an answer from outside before it goes on without it, in ms. */
  grace: number;
}

/** The tester's half in the page: `window.agent`. It exists before the game's code, and steps the game through the probe. */
export class Agent {
  readonly time: PageTime;
  readonly gpuObjects = countGpuObjects();
  restoreContext?: () => Promise<unknown>;

  private readonly requests = countRequests();
  private readonly grace: number;
  private isTakingPicture = false;
  /** The real time since which the page has been waiting for something from outside. */
  private waitingSince?: number;

  constructor({ seed, date, saved, skipsDrawCalls, holdsFrames, grace }: AgentOptions) {
    this.grace = grace;
    this.time = new PageTime(date);
    this.time.holdsFrames = holdsFrames;
    Math.random = dice(seed);
    if (!sessionStorage.getItem('agent')) Object.assign(localStorage, saved);
    sessionStorage.setItem('agent', 'has been here');
    if (skipsDrawCalls) skipDrawCalls();
    else skipUnseenFrames(() => this.isTakingPicture);
  }

  /** Steps the game. Between two frames, promises settle and due timers ring, as on a phone. */
  async step(frames: number): Promise<void> {
    for (let frame = 0; frame < frames; frame += 1) {
      await this.answers();
      window.probe?.step(1);
      this.time.advanceTimers(FRAME);
    }
  }

  /**
   * Steps until a node has been shown, or reachable for a finger, for `rest` frames on end. Returns false after a
   * while of real time, so that the tester can look for the reason: an ad, an offer to try again.
   */
  async until(name: string, how: 'reached' | 'shown' | 'gone', rest: number): Promise<Found | boolean> {
    const end = this.time.realNow() + LONGEST_CALL_MS;
    for (let still = 0, frames = 0; frames < MAX_FRAMES && (still || this.time.realNow() < end); frames += STRIDE) {
      const found = window.probe?.find(name);
      const isThere = how === 'gone' ? window.probe && !found : found && (found.visible || how === 'shown');
      if (isThere && still >= rest) return found ?? true;
      still = isThere ? still + STRIDE : 0;
      await this.step(STRIDE);
    }
    return false;
  }

  /** Whether the page is waiting for its script, a file, a server or the host. */
  get isWaiting(): boolean {
    return !window.probe || window.probe.loading + this.requests() > 0;
  }

  /** Waits for what is on its way, without stepping. */
  async settle(): Promise<void> {
    do await this.sleep(4);
    while (this.isInGrace());
  }

  /** Draws a frame that is seen, for a screenshot. */
  async drawPicture(banner: boolean): Promise<void> {
    await this.settle();
    this.showBanner(banner);
    this.isTakingPicture = true;
    window.probe?.draw();
    this.isTakingPicture = false;
  }

  async loseContext(): Promise<void> {
    const restore = await loseContext();
    this.restoreContext = async () => {
      await restore();
      while (window.probe?.clock.suspended) await this.sleep(2); // until its pictures are restored
    };
  }

  /** Lays the host's banner over the page, or takes it away. */
  private showBanner(isShown: boolean): void {
    document.getElementById('hall-banner')?.remove();
    document.getElementById('statistics')?.remove();
    if (!isShown) return;
    const banner = Object.assign(document.createElement('div'), { id: 'hall-banner', textContent: '广告 A banner' });
    banner.style.cssText = BANNER_STYLE;
    document.body.append(banner);
  }

  /**
   * Waits for answers from outside. They take no game time, so that a slow machine plays the same game as a fast one. Only
   * when one stays away for too long does the game go on without it, at the pace of real time.
   */
  private async answers(): Promise<void> {
    await nextTask();
    while (this.isInGrace()) await this.sleep(2);
    if (this.isWaiting) await this.sleep(FRAME);
  }

  private isInGrace(): boolean {
    this.waitingSince = this.isWaiting ? (this.waitingSince ?? this.time.realNow()) : undefined;
    return this.waitingSince !== undefined && this.time.realNow() - this.waitingSince < this.grace;
  }

  private sleep(milliseconds: number): Promise<unknown> {
    return new Promise((done) => this.time.realTimeout(done, milliseconds));
  }
}

/** The number of frames between two looks of `until`, and that of one call of it at most. */
const STRIDE = 5;
const MAX_FRAMES = 300;
const LONGEST_CALL_MS = 200;

/** The banner looks as on the hall's phone. */
const BANNER_STYLE =
  'position:fixed;left:0;right:0;bottom:0;padding:0 22px;font:bold 14px/56px sans-serif;color:#3a2f5b;' +
  'background:linear-gradient(90deg,#fff,#ffe9c2);pointer-events:none';

const channel = new MessageChannel();
const waitingForTask: (() => void)[] = [];
channel.port1.onmessage = () => waitingForTask.shift()?.();

/** A new task without the 4 ms that nested timeouts take. */
function nextTask(): Promise<void> {
  channel.port2.postMessage(0);
  return new Promise((done) => waitingForTask.push(done));
}

declare global {
  interface Window {
    agent: Agent;
  }
}
