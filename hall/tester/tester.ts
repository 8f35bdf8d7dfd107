import type { CDPSession } from 'playwright-core';
import type { Found } from '../../engine/debug/inspect';
import { buildIfStale } from '../../tools/buildPage';
import { bundleFast } from '../../tools/bundle';
import { allPages, findGame } from '../../tools/pages';
import { type AdEnding, Host } from '../host/host';
import { openPhone, type Phone } from '../phone';
import type { Line } from '../server';
import { Finger, type Spot } from './finger';
import { asTexts, LONGEST_WAIT_MS, Observer } from './observer';
import type { AgentOptions } from './pageAgent';

export interface TesterOptions {
  /** The items in the storage at first. Values other than texts are stored as JSON. */
  saved?: Record<string, unknown>;
  /** The seed of the page's `Math.random`. */
  seed?: number;
  /** The date at the start; noon on 1 May 2030 unless another is given. It moves on with the game. */
  date?: Date;
  /** Width and height of the phone in CSS pixels; 360 x 780 unless others are given. */
  size?: Size;
  /** More for the page's address, such as "show=sparks". */
  query?: string;
  /** Opens the game as the app does, through the start page. */
  fromStartPage?: boolean;
  /** Files of the project that are bundled and run in the page before the game: bots that need to see the game's world. */
  scripts?: string[];
  /** Runs before the game is opened: the place to set the host's parameters, or to prepare the page. */
  prepare?(tester: Tester): unknown;
  /** Another host's stand-in runtime in place of the app, such as `{ host: 'wx' }`. */
  runtime?: Host['runtime'];
  /** The faults and the speed of the network. */
  line?: Line;
  /** Whether draw calls are counted but not executed: drawing is fast then, and screenshots show nothing. */
  skipsDrawCalls?: boolean;
  /** Whether the page gets the browser's frames until `holdFrames` is called. */
  runsFreely?: boolean;
}

export type Size = [width: number, height: number];

/**
 * Plays a built game by real touches, on a phone in a headless browser. The page gets no frames of its own: the tester
 * steps it, and draws only for screenshots, so a slow machine plays the same game as a fast one.
 *
 *     const tester = await Tester.open('testgame');
 *     await tester.watch('激励视频');
 *     await tester.screenshot('.cache/paid.jpg');
 *     await tester.close();
 *
 * A node is named as in its layout; in "Victory/btnNext" the second name stands anywhere below the first.
 */
export class Tester extends Observer {
  readonly finger: Finger;
  readonly secondFinger: Finger;
  /** Runs whenever a wait for a node goes on for another round. */
  whileWaiting?: () => Promise<void>;

  private agentScript?: string;

  private constructor(
    readonly game: string,
    phone: Phone,
    readonly session: CDPSession,
    private readonly options: TesterOptions,
  ) {
    super(phone);
    this.finger = new Finger(session, 1);
    this.secondFinger = new Finger(session, 2);
  }

  /** Opens a game or a developer page, after building it if its sources have changed. */
  static async open(game: string, options: TesterOptions = {}): Promise<Tester> {
    if (!process.env.PAGES_ARE_BUILT) {
      await buildIfStale(await findGame(game));
      if (options.fromStartPage) await buildIfStale((await allPages())[0]);
    }
    const [width, height] = options.size ?? [];
    const host = Object.assign(new Host(), { adLength: 20, adDelay: UNTIL_TOLD_MS });
    const phone = await openPhone({ host, width, height, line: options.line, runtime: options.runtime });
    try {
      const tester = new Tester(game, phone, await phone.page.context().newCDPSession(phone.page), options);
      await tester.session.send('Page.enable');
      await options.prepare?.(tester);
      await tester.launch(options.date ?? new Date(2030, 4, 1, 12));
      return tester;
    } catch (error) {
      await phone.close();
      throw error;
    }
  }

  /** Closes the game's page and opens it again, now or on another date. The storage stays. */
  async restart(date?: Date): Promise<void> {
    await this.launch(date ?? new Date(await this.page.evaluate(() => Date.now())));
  }

  close(): Promise<void> {
    this.host.turnPage();
    return this.phone.close();
  }

  // Time

  /** Steps the game by frames of a 60th of a second. */
  async step(frames: number): Promise<void> {
    await this.page.evaluate((count) => window.agent.step(count), frames);
  }

  /** Moves the page's date, while the game stays open. */
  async setDate(date: Date): Promise<void> {
    await this.page.evaluate((time) => window.agent.time.setDate(time), date.getTime());
  }

  async holdFrames(): Promise<void> {
    await this.page.evaluate(() => {
      window.agent.time.holdsFrames = true;
    });
  }

  /**
   * Steps the game until a finger would reach a node, or just until it is "shown", and has stayed so for `rest` frames: by
   * default long enough for a screen to come to rest. Ads that come up meanwhile are sat out.
   */
  async until(node: string, how: 'reached' | 'shown' = 'reached', rest = REST_FRAMES): Promise<Found> {
    return (await this.waitFor(node, how, rest)) as Found;
  }

  async untilGone(node: string): Promise<void> {
    await this.waitFor(node, 'gone', 0);
  }

  /** Steps the game until a condition holds; `what` names it in the error if it never does. */
  async untilTrue(what: string, holds: () => unknown): Promise<void> {
    await this.retry(what, async () => (await holds()) || this.step(10).catch(unlessReloaded));
  }

  // Touches

  /** Waits until a finger would reach a node, and taps its middle. A spot is tapped at once. */
  async tap(target: string | Spot): Promise<void> {
    await this.finger.press(await this.spotOf(target));
    await this.finger.lift();
  }

  /**
   * Presses a node or a spot, and moves the finger by a distance in CSS pixels within `frames`, one move a frame. With
   * `hold` the finger stays down, until `finger.lift()`.
   */
  async drag(from: string | Spot, by: Partial<Spot>, { frames = 10, hold = false } = {}): Promise<void> {
    const { x, y } = await this.spotOf(from);
    await this.finger.press({ x, y });
    for (let frame = 1; frame <= frames; frame += 1) {
      await this.finger.move({ x: x + ((by.x ?? 0) * frame) / frames, y: y + ((by.y ?? 0) * frame) / frames });
      await this.step(1);
    }
    if (!hold) await this.finger.lift();
  }

  /**
   * Presses a point of the stage, and moves the finger as a bot says until it returns nothing. Point and moves are in stage
   * units. At the edge of the screen the finger is lifted, and put down again at that point.
   */
  async steer(from: Spot, nextMove: () => Promise<Partial<Spot> | undefined>): Promise<void> {
    const { width, height } = this.page.viewportSize() as { width: number; height: number };
    const isInside = ({ x, y }: Spot) => x > EDGE_PX && x < width - EDGE_PX && y > EDGE_PX && y < height - EDGE_PX;
    const scale = await this.pixelsPerUnit();
    const start = { x: from.x * scale, y: from.y * scale };
    let at = start;
    await this.finger.press(start);
    for (let move = await nextMove(); move; move = await nextMove()) {
      const { x = 0, y = 0 } = move;
      const after = (spot: Spot) => ({ x: spot.x + x * scale, y: spot.y + y * scale });
      if (!isInside(after(at))) {
        await this.finger.lift();
        await this.finger.press(start);
        at = start;
      }
      at = after(at);
      await this.finger.move(at);
    }
    await this.finger.lift();
  }

  /** The size of a stage unit on the screen, in CSS pixels. */
  pixelsPerUnit(): Promise<number> {
    return this.page.evaluate(() => innerWidth / Number(window.probe?.stage.width));
  }

  /**
   * Taps a video button, and waits for the video's end. After "never" and "late" it returns as soon as the host has been
   * asked; `playLateVideo` brings the late one.
   */
  async watch(button: string | Spot, ending: AdEnding = 'rewarded'): Promise<void> {
    const spot = await this.spotOf(button);
    const request = this.host.runtime ? 'adTerms' : 'showReward';
    const before = this.asked(request);
    this.host.adEnding = ending;
    await this.tap(spot);
    await this.untilTrue(`A video after ${JSON.stringify(button)}`, () => this.asked(request) > before);
    this.host.adEnding = 'rewarded';
    await this.sitOutAds();
  }

  async playLateVideo(): Promise<void> {
    this.host.endDelay();
    await this.sitOutAds();
  }

  async resize([width, height]: Size): Promise<void> {
    await this.page.evaluate(
      'void (window.resized = new Promise((done) => addEventListener("resize", done, { once: true })))',
    );
    const before = this.page.viewportSize();
    await this.page.setViewportSize({ width, height });
    if (before?.width !== width || before.height !== height) await this.page.evaluate('resized.then(() => {})');
  }

  /** The texts in a node, once it is shown. */
  async text(node: string): Promise<string> {
    return (await this.until(node, 'shown')).text;
  }

  /** Changes stored items behind the game's back; null removes one. */
  async store(items: Record<string, unknown>): Promise<void> {
    await this.page.evaluate((texts) => {
      for (const [key, text] of Object.entries(texts)) {
        if (text === 'null') localStorage.removeItem(key);
        else localStorage[key] = text;
      }
    }, asTexts(items));
  }

  private async launch(date: Date): Promise<void> {
    const {
      saved = {},
      seed = 1,
      skipsDrawCalls = false,
      runsFreely,
      query,
      scripts = [],
      fromStartPage,
    } = this.options;
    const setUp: AgentOptions = {
      seed,
      date: +date,
      saved: asTexts(saved),
      skipsDrawCalls,
      holdsFrames: !runsFreely,
      grace: this.options.line?.fault ? GRACE_ON_BAD_LINE_MS : GRACE_MS,
    };
    const [agent, ...bots] = await Promise.all(['hall/tester/pageAgent.ts', ...scripts].map(bundleOnce));
    const source = `if (location.search.includes('debug=true')) {
      ${agent}; window.agent = new bundle.Agent(${JSON.stringify(setUp)}); ${bots.join(';')}
    }`;
    if (this.agentScript)
      await this.session.send('Page.removeScriptToEvaluateOnNewDocument', { identifier: this.agentScript });
    this.agentScript = (await this.session.send('Page.addScriptToEvaluateOnNewDocument', { source })).identifier;

    const url = `${this.phone.address}app/${this.game}/index.html?debug=true${query ? `&${query}` : ''}`;
    this.host.launch = { bundle: '', url };
    await this.phone.takeRuntime();
    await this.page.goto(fromStartPage ? `${this.phone.address}app/` : url, { waitUntil: 'commit' });
    await this.page.waitForURL((now) => now.search.includes('debug=true'), { waitUntil: 'commit' });
  }

  private spotOf(target: string | Spot): Promise<Spot> | Spot {
    return typeof target === 'string' ? this.until(target) : target;
  }

  private waitFor(node: string, how: 'reached' | 'shown' | 'gone', rest: number): Promise<Found | true> {
    return this.retry(`"${node}" (${how})`, async () => {
      await this.sitOutAds();
      const calls = this.host.calls.length;
      const found = await this.page.evaluate((call) => window.agent.until(...call), [node, how, rest] as const);
      const wasPaused = this.host.calls.slice(calls).some(({ from }) => from === 'host');
      return !wasPaused && !this.host.isShowingAds && found;
    });
  }

  /** Tries until there is an answer. Gives up when the game has had minutes, or has waited for the outside too long. */
  private async retry<Answer>(
    what: string,
    attempt: () => Promise<Answer>,
  ): Promise<Exclude<Awaited<Answer>, false | undefined>> {
    const stepped = async () => (await this.page.evaluate(() => window.probe?.stepped).catch(unlessReloaded)) ?? 0;
    const began = Date.now();
    let steppedAtFirst: number | undefined;
    for (;;) {
      const answer = await unlessFrozen(attempt());
      if (answer) return answer as Exclude<Awaited<Answer>, false | undefined>;
      await this.whileWaiting?.();
      steppedAtFirst ??= await stepped();
      if (Date.now() - began > LONGEST_WAIT_MS || (await stepped()) - steppedAtFirst > LONGEST_PLAY_MS) break;
    }
    const screens = await this.page.evaluate(() => window.probe?.screens());
    const state = { screens, buttons: await this.buttons(), errors: this.errors.slice(-5) };
    throw new Error(`${what} never came. ${JSON.stringify(state, null, 2)}`);
  }

  /**
   * Waits until the ads on the screen are over. Other hosts have some besides that lie over the game until the player
   * closes them.
   */
  private async sitOutAds(): Promise<void> {
    do await new Promise((done) => setTimeout(done, this.host.isShowingAds ? 5 : 0));
    while (this.host.isShowingAds);
    if (this.host.runtime) await this.page.evaluate(closeTemplateAds);
  }
}

/** The time that a node has to rest: longer than a screen takes to open. */
const REST_FRAMES = 45;
/** The least distance between a steering finger and the edge of the screen. */
const EDGE_PX = 20;
/** The longest wait, in the game's time. */
const LONGEST_PLAY_MS = 180_000;
/** The time that the game waits for an answer. On a busy machine one takes seconds; on a bad line some never come. */
const GRACE_MS = 3000;
const GRACE_ON_BAD_LINE_MS = 1000;
/** The delay of a late video: it comes when the test says so. */
const UNTIL_TOLD_MS = 3_600_000;

/** Runs in the page: closes ads that other hosts draw from templates. */
function closeTemplateAds(): void {
  for (const close of document.querySelectorAll<HTMLElement>('[data-stand-in=template] button')) close.click();
}

/** Forgives a call that fails because the page has meanwhile been left or reloaded. */
export function unlessReloaded(error: Error): void {
  if (!error.message.includes('context was destroyed')) throw error;
}

/** A page in an endless loop would never answer. */
function unlessFrozen<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The page is frozen: it does not answer.')), LONGEST_WAIT_MS);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

const bundles = new Map<string, Promise<string>>();

function bundleOnce(file: string): Promise<string> {
  if (!bundles.has(file)) bundles.set(file, bundleFast(file));
  return bundles.get(file) as Promise<string>;
}
