/*
 * Follows the life of the game on WeChat and turns it into reports for the publisher's server.
 * `start` builds the tracker, asks for login, network and location, subscribes to the host's
 * events and puts the `h_` functions on `wx`. Events and functions all end in `report`, which
 * joins the device data with the fields of the event and hands them to the reporter. The reporter
 * calls back to `stamp` for the values that change, such as time, count and login code. Show
 * options, user and first-launch flag are kept here and shared by the handlers.
 */
import type { LoginResult } from '#sdk';
import { askHost, attempt, callHost, launchOptionsOf } from '../core/calls';
import type { ShowOptions, UserInformation, WxRuntime } from '../core/runtimes';
import type { Fields } from '../core/services';
import type { ShareRecord, TrackerFunctions } from '../types';
import { customEvent } from './customEvent';
import { askLocation, askNetwork, NO_LOCATION, readDevice } from './device';
import { loadInstallId } from './installId';
import { Reporter } from './reporter';
import { withShareChain } from './shareChain';

export interface TrackerConf {
  app_key?: string;
  /** Whether reports say where the phone is. */
  getLocation: boolean;
}

/** The usage tracker on WeChat: reports launches, shows, hides, errors, shares and custom events. */
export class Tracker {
  private readonly reporter: Reporter;
  private readonly appKey: string;
  private readonly installId: string;
  private readonly startTime = Date.now();
  private isFirstLaunch: boolean;
  private device: Fields = {};
  private loginCode = '';
  private showOptions?: ShowOptions;
  /**
   * Stays 0 until a show is heard; `onHide` then counts from the start of the tracker.
   */
  private showTime = 0;
  private wasShown = false;
  private errorCount = 0;
  private user?: UserInformation;

  /** Starts a tracker that runs as long as the page. With an empty address, it sends nothing. */
  static start(wx: WxRuntime, tjconf: TrackerConf, url: string): void {
    const tracker = new Tracker(wx, tjconf, url);
    // Runs only up to its first `await` here. The launch report therefore comes after the device
    // has been read below, and the network and location are added to that object, not to the empty
    // one it replaces.
    void tracker.reportLaunch(tjconf);
    tracker.listen();
    tracker.defineFunctions();
    tracker.device = readDevice(wx);
  }

  private constructor(
    private readonly wx: WxRuntime,
    { app_key }: TrackerConf,
    url: string,
  ) {
    this.reporter = new Reporter(wx, url, () => this.stamp());
    Object.assign(wx, { Queue: this.reporter.queue });
    this.appKey = String(app_key ?? '').replace(/\s/g, '');
    if (!this.appKey) console.error('请在配置文件中填写您的app_key');
    const { id, isNew } = loadInstallId(wx);
    this.installId = id;
    this.isFirstLaunch = isNew;
    // A storage that throws mustn't stop the tracker. The flag in the reports comes from `isNew`,
    // not from this key, which the class only writes.
    attempt(() => wx.setStorageSync(FIRST_LAUNCH_KEY, true));
    // Serves the reports and the share chain until the first show brings its own options.
    this.showOptions = launchOptionsOf(wx);
  }

  // The game's life

  private async reportLaunch({ getLocation }: TrackerConf): Promise<void> {
    // The three questions run side by side. `logIn` leaves its code in a field, so its place in
    // the results is skipped.
    const [, network, location] = await Promise.all([
      this.logIn(),
      askNetwork(this.wx),
      getLocation ? askLocation(this.wx) : NO_LOCATION,
    ]);
    // A failed login leaves the code empty, and then there is no launch report.
    if (!this.loginCode) return;
    Object.assign(this.device, network, location);
    this.report('init');
  }

  private async logIn(): Promise<void> {
    this.loginCode = (await askHost<LoginResult | undefined>((answers) => this.wx.login(answers)))?.code ?? '';
  }

  private listen(): void {
    attempt(() => this.wx.onShow((options) => this.onShow(options)));
    attempt(() => this.wx.onHide(() => this.onHide()));
    attempt(() => this.wx.onError((error) => this.onError(error)));
  }

  private onShow(options?: ShowOptions): void {
    this.reporter.sentCount = 0;
    this.showOptions = options;
    this.showTime = Date.now();
    // The first show belongs to the launch itself. A later one means that the player has come
    // back, which ends the first launch.
    if (this.wasShown) {
      this.isFirstLaunch = false;
      attempt(() => this.wx.setStorageSync(FIRST_LAUNCH_KEY, false));
    }
    this.wasShown = true;
    // A click that needs no share information is reported at once, before the show. Otherwise its
    // report waits for the host and comes after it.
    if (options?.query?.h_share_src) void this.reportShareClick(options);
    this.report('show', { sm: this.showTime - this.startTime });
  }

  private async reportShareClick({ shareTicket, scene }: ShowOptions): Promise<void> {
    if (!shareTicket || scene !== GROUP_SHARE_SCENE) return this.reportEvent('h_share_click', '1');
    const shareInfo = await askHost((answers) => this.wx.getShareInfo({ shareTicket, ...answers }));
    // An empty text keeps `ct` in the report when the host gives nothing; `undefined` would drop
    // the field.
    this.reportEvent('h_share_click', shareInfo ?? '');
  }

  private onHide(): void {
    // A tracker that starts late has missed the first show.
    this.wasShown = true;
    // Measured before the user is asked for, so the wait for an answer doesn't lengthen the visit.
    const dr = Date.now() - (this.showTime || this.startTime);
    if (this.user) this.report('hide', { dr });
    else this.askUser((user) => this.report('hide', { dr }, user));
  }

  private onError(error: unknown): void {
    this.errorCount += 1;
    this.reportEvent('h_error_message', error);
  }

  /** Calls back with the user information, or without it if the user hasn't allowed that. A failure calls nothing. */
  private askUser(done: (user?: UserInformation) => void): void {
    const take = (user?: UserInformation) => {
      // Two questions may be under way at once. The first answer is kept, and the image header is
      // set with it.
      if (user && !this.user) {
        this.user = user;
        this.reporter.headers.img = avatarTokenOf(user);
      }
      done(user);
    };
    callHost<{ authSetting?: Fields } | undefined>((answers) => this.wx.getSetting(answers), {
      success: (setting) => {
        if (!setting?.authSetting?.['scope.userInfo']) return done();
        callHost((answers) => this.wx.getUserInfo(answers), { success: take });
      },
    });
  }

  // Functions on `wx` for the game

  private defineFunctions(): void {
    const functions: TrackerFunctions = {
      h_SendEvent: (name, param) => this.sendEvent(name, param),
      h_OnShareAppMessage: (getRecord) => {
        // The game's record is fetched and chained anew at each share from the menu, so it has the
        // show options of that moment.
        this.withShareTickets(() => this.wx.onShareAppMessage(() => this.chained(getRecord())));
      },
      h_ShareAppMessage: (record) => {
        const chained = this.chained(record);
        // Shares on `complete`, so a failed update of the menu doesn't prevent the share.
        this.withShareTickets(() => this.wx.shareAppMessage(chained));
      },
      h_SendSession: (sessionKey) => this.sendSession(sessionKey),
      h_SendOpenid: (openid) => this.sendOpenid(openid),
    };
    for (const [name, value] of Object.entries(functions)) {
      // The game can't overwrite the functions by assignment, but a second tracker can define them
      // again, because they stay configurable.
      Object.defineProperty(this.wx, name, { value, writable: false, enumerable: true, configurable: true });
    }
  }

  private sendEvent(name: unknown, param: unknown): void {
    const event = customEvent(name, param);
    if (event) this.report('event', event);
  }

  private sendSession(sessionKey: string): void {
    if (!sessionKey) {
      console.error('请传入从后台获取的session_key');
      return;
    }
    // Set before the report, so that the report already carries the new key.
    this.reporter.headers.se = sessionKey;
    const event = { tp: 'session', ct: 'session' };
    if (this.user) this.report('event', { ...event, gid: '' }, this.user);
    else this.askUser((user) => this.report('event', event, user));
  }

  private sendOpenid(openid: string): void {
    if (!openid) {
      console.error('openID不能为空');
      return;
    }
    this.reporter.headers.op = openid;
    this.reportEvent('openid', 'openid');
  }

  private withShareTickets(complete: () => void): void {
    callHost((answers) => this.wx.updateShareMenu({ withShareTicket: true, ...answers }), { complete });
  }

  private chained(record: ShareRecord): ShareRecord {
    const source = this.showOptions?.query?.h_share_src;
    // Without a source the list starts empty, since splitting an empty text would give one empty
    // id. "a,b" gives a, b and this install's id.
    const chain = [...(source ? String(source).split(',') : []), this.installId];
    return withShareChain(record, chain, (name, content) => this.reportEvent(name, content));
  }

  // Reports

  private reportEvent(tp: string, ct?: unknown): void {
    this.report('event', ct === undefined ? { tp } : { tp, ct });
  }

  private report(ev: 'init' | 'show' | 'hide' | 'event', fields?: Fields, user?: UserInformation): void {
    // `ev` and `ufo` come last, so no field can replace them. `ufo` is empty unless the caller
    // passes the user, even if he is known.
    this.reporter.send({ ...this.device, ...fields, ev, ufo: user ? withoutRawData(user) : '' });
  }

  private stamp(): Fields {
    return {
      rq_c: this.reporter.sentCount,
      cd: this.loginCode,
      ifo: this.isFirstLaunch,
      ak: this.appKey,
      uu: this.installId,
      v: VERSION,
      st: Date.now(),
      wsr: this.showOptions,
      ec: this.errorCount,
    };
  }
}

const VERSION = '1.0.0';
const FIRST_LAUNCH_KEY = 'h_ifo';

/** The launch scene of a share in a group chat. It counts only as a text, not as a number. */
const GROUP_SHARE_SCENE = '1044';

function withoutRawData({ rawData, errMsg, ...rest }: UserInformation): object {
  return rest;
}

/** The part of the avatar's address that identifies it: the longest one. */
function avatarTokenOf({ userInfo }: UserInformation): string {
  // Splitting gives at least one part, even for an empty address, so `reduce` needs no start
  // value. Of two equally long parts the earlier one wins.
  return (userInfo?.avatarUrl ?? '')
    .split('/')
    .reduce((longest, part) => (part.length > longest.length ? part : longest));
}
