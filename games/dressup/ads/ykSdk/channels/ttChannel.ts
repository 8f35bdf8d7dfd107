/*
 * Handles login, the source report and the more-games box on Toutiao. `init` stores the launch
 * data and then sends the report, which reads those fields, so the assignments come first. The
 * more-games box answers through separate runtime listeners, which each `showMoreGamesModal` call
 * replaces.
 */
import type { LoginResult } from '#sdk';
import { attempt, callHost, launchOptionsOf, notify, required } from '../core/calls';
import { LOGIN_TIMEOUT_MS } from '../core/channel';
import { conf, page } from '../core/page';
import { addressOn, postReport, type Request } from '../core/post';
import type { TtRuntime } from '../core/runtimes';
import type { Callback, Fail, UserId } from '../types';
import { MiniGameChannel } from './miniGameChannel';

/** The channel "tt": Toutiao's mini-game runtime. */
export class TtChannel extends MiniGameChannel {
  constructor() {
    super('/api/jrtt_login/index');
  }

  init(user_id: UserId | null): void {
    console.log('ykAdSdk.init');
    const launch = launchOptionsOf(page.tt);
    this.userId = user_id ?? null;
    this.launchScene = launch?.scene || '';
    // The "0" also goes out as `from_id` in the report when no source app is known.
    this.srcAppId = launch?.referrerInfo?.appId || '0';
    this.sendAppFrom();
  }

  login(success: (userId: UserId) => void, fail: Fail): void {
    const giveUp = () => fail('头条登陆失败');
    callHost<LoginResult | undefined>((answers) => required(page.tt).login({ force: false, ...answers }), {
      success: (result) => {
        const { code, anonymousCode } = result ?? {};
        // One of the two codes is enough. With no `code` and an `anonymousCode` of "a1", the
        // server gets an empty `code` and `anonymous_code` "a1".
        if (!code && !anonymousCode) return giveUp();
        this.ykLogin(success, fail, { appid: conf().appId, code: code || '', anonymous_code: anonymousCode });
      },
      fail: giveUp,
      timeout: LOGIN_TIMEOUT_MS,
    });
  }

  showMoreGamesModal(success?: Callback, fail?: Callback): void {
    const { tt } = page;
    if (!tt?.showMoreGamesModal) return;
    listenToBox(tt, success, fail);
    // The listeners are already replaced at this point, though no box opens on iOS. If the
    // platform can't be read, `attempt` gives undefined and the box is opened.
    if (attempt(() => tt.getSystemInfoSync().platform) === 'ios') return;
    const appLaunchOptions = [{ extraData: { appId: conf().appId } }];
    // These answers concern only the opening of the box and are just logged. The caller's
    // `success` and `fail` wait for the navigation listener set in `listenToBox`.
    callHost((answers) => tt.showMoreGamesModal({ appLaunchOptions, ...answers }), {
      success: (result) => console.log('showMoreGamesModal success', result),
      fail: (error) => console.log('showMoreGamesModal fail', error),
    });
  }

  protected cfgRequest(): Request {
    return { url: this.cfgUrl, fields: { apk_id: conf().appId } };
  }

  /** Sends the source report. */
  private sendAppFrom(): void {
    // This check comes first, so with `uploadLog` off a missing user id isn't logged either.
    if (!conf().uploadLog) return;
    if (this.userId === null) {
      console.error('userId is null');
      return;
    }
    if (!page.tt) return;
    const from_path = launchOptionsOf(page.tt)?.query ?? '0';
    const fields = { appid: conf().appId, from_id: this.srcAppId, user_id: this.userId, from_path };
    postReport('jrtt_jump', { url: addressOn(this.adUrl, 'jrtt_jump/index'), fields }, { logsSuccess: false });
  }
}

/** Replaces all listeners of the more-games box, so that only the newest callbacks are called. */
function listenToBox(tt: TtRuntime, success?: Callback, fail?: Callback): void {
  tt.offNavigateToMiniProgram?.();
  tt.offMoreGamesModalClose?.();
  tt.onMoreGamesModalClose?.((result) => console.log('modal closed', result));
  tt.onNavigateToMiniProgram?.((result) => {
    // An `errCode` of 0 calls `success` and any other value calls `fail`; an empty result calls
    // neither.
    if (result) notify(result.errCode === 0 ? success : fail);
  });
}
