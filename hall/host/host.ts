import { cookieValue, type RuntimeChoice } from '../runtimes/choice';
import { type ParameterSet, parameterSets } from './parameters';

/**
 * Stands in for the native app: answers the calls of the page on the phone's screen and calls back into it. A person
 * drives it through the hall, a test by setting its fields.
 */
export class Host {
  /** Answers the start page's question which game to open. */
  launch: unknown = { bundle: 'runner', url: '' };
  adEnding: AdEnding = 'rewarded';
  parameters: ParameterSet = 'everything';
  /** Another host's runtime in place of the app, from the next page that is opened. */
  runtime?: Omit<RuntimeChoice, 'parameters'>;
  settings: HallSettings = { music: true, sound: true, vibrate: true };

  /** The time for which an ad plays, in ms. */
  adLength = 3000;
  /** The time for which a late ad keeps the page waiting, in ms. */
  adDelay = 10_000;

  /** Whether the banner lies over the page. */
  banner = false;
  /** The ad that lies over the page. */
  ad: Ad | undefined;

  readonly calls: Call[] = [];
  /** Runs after each change that the hall page shows. */
  changed = () => {};

  private ads = Promise.resolve();
  private visit = 0;
  private endAd = () => {};
  /** The number of ads that are playing or waiting for their turn, and whether the first of them is late. */
  private queued = 0;
  private isDelaying = false;

  /** `page` is what the host can do to the page; the code that shows the page sets it. */
  constructor(public page: Page = noPage) {}

  /** Does what the page asks for; fails with an error when there is no such action. */
  async act(action: string, args: unknown[] = []): Promise<unknown> {
    const call: Call = { from: 'page', name: action, args, time: Date.now() };
    this.log(call);
    if (action.includes('.')) return undefined; // a stand-in runtime has answered it, and only lists it here
    try {
      if (!Object.hasOwn(this.actions, action)) throw new Error(`the host has no action "${action}"`);
      const answer = (this.actions[action] as (...args: unknown[]) => unknown)(...args);
      call.answer = answer === undefined ? 'ok' : answer;
      return call.answer;
    } catch (error) {
      call.error = (error as Error).message;
      throw error;
    } finally {
      this.changed();
    }
  }

  /** The value of the cookie that gives pages their runtime. */
  get runtimeCookie(): string {
    return cookieValue(this.runtime && { ...this.runtime, parameters: this.parameters });
  }

  /** Calls a function of the page, if the page has it. */
  call(name: string, ...args: unknown[]): void {
    this.log({ from: 'host', name, args, time: Date.now() });
    this.page.call(name, ...args);
  }

  /** Pauses the game, as when the app goes to the background. */
  pause(): void {
    this.call('Tamber_cpp_Calljs_setMusic', 0);
  }

  resume(): void {
    this.call('Tamber_cpp_Calljs_setMusic', 1);
  }

  /** Call it when another page opens: removes the banner and the ad, and drops the answers to the last page. */
  turnPage(): void {
    this.visit += 1;
    this.banner = false;
    this.endAd();
  }

  /** Ends the ad on the screen before its time. */
  skipAd(): void {
    if (this.ad) this.endAd();
  }

  /** Starts a late video now. */
  endDelay(): void {
    if (this.isDelaying) this.endAd();
  }

  /** Whether an ad is playing or about to; a late video that keeps the page waiting is not. */
  get isShowingAds(): boolean {
    return this.queued > 0 && !this.isDelaying;
  }

  private readonly actions: Record<string, (...args: never[]) => unknown> = {
    getWebUrl: () => this.launch,
    goBack: () => {
      this.turnPage();
      this.page.leave();
    },
    getDeviceInfo: () => ({ maker: 'hall', model: 'stand-in', system: '11' }),

    showSpot: () => this.queue('interstitial'),
    showPauseSpot: () => this.queue('interstitial'),
    showResultSpot: () => this.queue('interstitial'),
    showH5spot: () => this.queue('interstitial'),
    showReward: () => {
      if (this.adEnding !== 'never') this.queue('video');
    },
    /** A stand-in runtime plays its ads itself, and asks how. */
    adTerms: () => ({ adEnding: this.adEnding, adLength: this.adLength, adDelay: this.adDelay }),
    showBanner: () => {
      this.banner = true;
    },
    hideBanner: () => {
      this.banner = false;
    },

    getValue2: (key: string) =>
      key === 'isOpenVideo' || (key === 'isAudit' && this.parameters === 'review') ? '1' : '0',
    getHeader: () => JSON.stringify(HEADER),
    getLoginData: () => JSON.stringify({ data: parameterSets[this.parameters] }),
    getStatusInfo: () => JSON.stringify(this.settings),
    updateStatusInfo: (text: string) => {
      const { music, sound, vibrate } = JSON.parse(text);
      this.settings = { music, sound, vibrate };
    },

    vibrate: (milliseconds: number) => this.page.vibrate(milliseconds),
    loadH5Url: () => {},
    loadLocationAdr: () => {},
    setOrientation: () => {},
  };

  /** Ads play one after the other, each with the ending that was chosen when the page asked for it. */
  private queue(kind: Ad['kind']): void {
    const { visit, adEnding } = this;
    this.queued += 1;
    this.ads = this.ads.then(async () => {
      await this.play(kind, adEnding, () => visit === this.visit);
      this.queued -= 1;
    });
  }

  private async play(kind: Ad['kind'], ending: AdEnding, wanted: () => boolean): Promise<void> {
    if (kind === 'video' && ending === 'late' && wanted()) {
      this.isDelaying = true;
      await this.adTime(this.adDelay);
      this.isDelaying = false;
    }
    if (!wanted()) return;
    this.pause();
    if (kind === 'video') this.call('cpp_Calljs', VIDEO_STARTED, 1);
    this.ad = { kind, until: Date.now() + this.adLength };
    this.changed();
    await this.adTime(this.adLength);
    this.ad = undefined;
    this.changed();
    if (!wanted()) return;
    this.resume();
    if (kind === 'video') this.call('cpp_Calljs', VIDEO_ENDED, ending === 'unrewarded' ? 0 : 1);
  }

  private adTime(milliseconds: number): Promise<void> {
    return new Promise((resolve) => {
      const timer = setTimeout(resolve, milliseconds);
      this.endAd = () => {
        clearTimeout(timer);
        resolve();
      };
    });
  }

  private log(call: Call): void {
    this.calls.push(call);
    this.changed();
  }
}

/** The ending of the next rewarded video. A late one starts after a long wait, one of "never" gives no sign at all. */
export type AdEnding = 'rewarded' | 'unrewarded' | 'late' | 'never';

export interface HallSettings {
  music: boolean;
  sound: boolean;
  vibrate: boolean;
}

export interface Ad {
  kind: 'video' | 'interstitial';
  /** The time when the ad ends by itself, as `Date.now()` counts. */
  until: number;
}

export interface Call {
  from: 'page' | 'host';
  name: string;
  args: unknown[];
  time: number;
  answer?: unknown;
  error?: string;
}

export interface Page {
  call(name: string, ...args: unknown[]): void;
  /** Goes back to the hall. */
  leave(): void;
  vibrate(milliseconds: number): void;
}

const noPage: Page = { call() {}, leave() {}, vibrate() {} };

/** Codes of the page's function `cpp_Calljs`. */
const VIDEO_ENDED = 2200;
const VIDEO_STARTED = 2300;

const HEADER = {
  umid: 'qgame_5f2b8c1d9e3a4076b1c8d2e4',
  device: 'stand-in',
  uuid: '8c1f0e6b2d5a49378e4b7c9d1a3f5062',
  platform: 4, // a number: it takes the place of the page's own
};
