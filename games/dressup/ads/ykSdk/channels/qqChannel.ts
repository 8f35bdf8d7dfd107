/*
 * Handles login, launch data and the source report on QQ. The constructor stores the launch
 * options, which `isFromLink` reads later, while `init` reads them again for the scene and the
 * source app id and then sends the report. `login` depends on neither and ends in the inherited
 * `ykLogin`.
 */
import type { LaunchOptions, LoginResult } from '#sdk';
import { callHost, launchOptionsOf, required } from '../core/calls';
import { LOGIN_TIMEOUT_MS } from '../core/channel';
import { isLinkLaunch } from '../core/links';
import { conf, page } from '../core/page';
import { addressOn, postReport, type Request } from '../core/post';
import { timestamp } from '../core/sign';
import type { Fail, UserId } from '../types';
import { MiniGameChannel } from './miniGameChannel';

/** The channel "qq": QQ's mini-game runtime. */
export class QqChannel extends MiniGameChannel {
  launchInfo: LaunchOptions | null = null;

  private readonly linkSceneList: number[] = [];

  constructor() {
    super('/api/qq_login/index');
    // This has to follow `super`, because the initializer of `launchInfo` runs right after it and
    // would reset the value to null.
    this.onAppLaunch();
  }

  init(user_id: UserId | null): void {
    const launch = launchOptionsOf(page.qq);
    this.userId = user_id ?? null;
    // Without a runtime the scene is the fixed 1038; with a runtime that gives no scene it is an
    // empty string.
    this.launchScene = page.qq ? launch?.scene || '' : SCENE_WITHOUT_RUNTIME;
    this.srcAppId = launch?.referrerInfo?.appId || '';
    if (page.qq) console.log('来路统计', this.srcAppId);
    this.sendQQFrom();
  }

  isFromLink(): boolean {
    return isLinkLaunch(this.launchInfo, this.linkSceneList);
  }

  login(success: (userId: UserId) => void, fail: Fail): void {
    const giveUp = () => fail('QQ登陆失败');
    callHost<LoginResult | undefined>((answers) => required(page.qq).login(answers), {
      success: (result) => {
        if (result?.code) this.ykLogin(success, fail, { code: result.code, appid: conf().appId });
        else giveUp();
      },
      fail: giveUp,
      timeout: LOGIN_TIMEOUT_MS,
    });
  }

  protected cfgRequest(): Request {
    return { url: this.cfgUrl, fields: { apk_id: conf().appId, timestamp: timestamp() }, signed: true };
  }

  private onAppLaunch(): void {
    if (!page.qq) return;
    this.launchInfo = launchOptionsOf(page.qq) ?? null;
    console.log('launch scene', this.launchInfo?.scene);
  }

  /** Sends the source report. */
  private sendQQFrom(): void {
    if (this.userId === null) {
      console.error('userId is null');
      return;
    }
    // The scene stands in when no source app id is known. Outside the runtime `srcAppId` is empty,
    // so `from_id` is 1038.
    const fields = { appid: conf().appId, from_id: this.srcAppId || this.launchScene, user_id: this.userId };
    postReport('qq_jump', { url: addressOn(this.adUrl, 'qq_jump/index'), fields });
  }
}

const SCENE_WITHOUT_RUNTIME = 1038;
