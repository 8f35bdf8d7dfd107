/*
 * Connects the game to WeChat: login, usage tracking, ad lists by position, and jumps to other
 * mini games. List requests go to the ad server, while login and configuration go to the account
 * server. The base class caches and hands out what `listsFrom` returns. A successful jump passes
 * through `collect`, which may count it in storage and then reports it, before the caller's
 * `success` runs.
 */
import type { LoginResult } from '#sdk';
import settings from '#settings';
import { callHost, launchOptionsOf, notify, required } from '../core/calls';
import { Channel, LOGIN_TIMEOUT_MS, shuffledRows } from '../core/channel';
import { isLinkLaunch } from '../core/links';
import { conf, page } from '../core/page';
import { addressOn, postReport, type Request } from '../core/post';
import { type Fields, service } from '../core/services';
import { timestamp } from '../core/sign';
import { Tracker, type TrackerConf } from '../tracker/tracker';
import type { AdListName, AdLists, AdRow, Callback, Fail, UserId } from '../types';

/** The channel "wx": WeChat's mini-game runtime. */
export class WxChannel extends Channel {
  /**
   * Read once, when the channel is created, so `isFromLink` keeps judging by that launch;
   * `cfgRequest` reads the options afresh.
   */
  readonly launchInfo = launchOptionsOf(page.wx) ?? null;

  protected readonly listLifetimeMs = 600_000;
  protected readonly idMember = 'openid';
  /** The launch scenes that stand for a scanned code. */
  private readonly linkSceneList = [1011, 1012, 1013, 1025, 1031, 1032, 1047, 1048, 1049, 1124, 1125, 1126];

  constructor(private readonly tjconf: TrackerConf) {
    super(settings.publisher.adServer, settings.publisher.accountServer, '/api/app_login/index');
  }

  /** Starts a usage tracker, and another one at each further call. */
  init(_user_id: UserId | null): void {
    console.log('ykAdSdk.init');
    // Without a runtime no tracker is started, and `init` does nothing but log.
    if (page.wx) Tracker.start(page.wx, this.tjconf, addressOn(this.adUrl, 'app_jump/in'));
  }

  isFromLink(): boolean {
    return isLinkLaunch(this.launchInfo, this.linkSceneList);
  }

  login(success: (userId: UserId) => void, fail: Fail): void {
    const giveUp = () => fail('微信登陆失败');
    callHost<LoginResult | undefined>((answers) => required(page.wx).login(answers), {
      success: (result) => {
        if (result?.code) this.ykLogin(success, fail, { code: result.code, appid: conf().appId });
        else giveUp();
      },
      fail: giveUp,
      timeout: LOGIN_TIMEOUT_MS,
    });
  }

  navigate2Mini(row: AdRow, openid: UserId, success?: Callback, fail?: Callback, complete?: Callback): void {
    callHost(
      (answers) => {
        const wx = required(page.wx);
        // The empty object is stored on the row itself, so the row keeps it after the jump.
        row.extraData ||= {};
        // Rows keep the server's own field names on this channel, since nothing renames them as
        // `PlatformChannel` does. The target is therefore read from `appid` and `link_path`.
        wx.navigateToMiniProgram({ appId: row.appid, path: row.link_path, extraData: row.extraData, ...answers });
      },
      {
        success: () => {
          this.collect(row, openid);
          notify(success);
        },
        fail: () => notify(fail),
        // `callHost` lets this run once at most, and also calls it when the runtime is missing or
        // the jump throws.
        complete: () => notify(complete),
      },
    );
  }

  protected cfgRequest(): Request {
    return { url: this.cfgUrl, fields: { appid: conf().appId, scene: launchOptionsOf(page.wx)?.scene ?? 0 } };
  }

  protected listRequest(): Request {
    const fields = { appid: conf().appId, timestamp: timestamp() };
    return { url: addressOn(this.adUrl, 'appad_new/index'), fields, signed: true };
  }

  protected listsFrom(data: unknown): AdLists | undefined {
    // Any object counts as a reply, so {} gives empty lists, which the base class then caches.
    // Null or a string gives undefined; the callers still get empty lists, but nothing is cached.
    return data && typeof data === 'object' ? listsByPosition(data as Fields) : undefined;
  }

  protected emptyLists(): AdLists {
    // Using the same mapping gives every name in `POSITIONS` an empty array, so the result has the
    // same shape as a real reply.
    return listsByPosition({});
  }

  /** Counts and reports a successful jump. */
  private collect(row: AdRow, userid: UserId): void {
    // `String` lets both the number 3 and the string "3" match. The counter is keyed by `appid`,
    // whereas the report below sends `app_id`.
    if (String(row.app_type) === COUNTED_TYPE && row.appid) countLaunch(row.appid);
    this.postExportAppLog(row.app_id, userid);
  }

  /** Sends the click report. */
  private postExportAppLog(toid: AdRow['app_id'], openid: UserId): void {
    const fields = { user_id: openid, from_id: conf().appId, to_id: toid, timestamp: timestamp() };
    const request = { url: addressOn(this.adUrl, 'appad_new/collect'), fields, signed: true };
    postReport('appad_new/collect', request, { logsSuccess: false });
  }
}

/** The `app_type` of the rows whose jumps are counted in storage. */
const COUNTED_TYPE = '3';

/** The member of the reply that each list is taken from. */
const POSITIONS: Record<AdListName, string> = {
  more: 'position-1',
  promotion: 'position-2',
  indexFloat: 'position-3',
  banner: 'position-4',
  indexLeft: 'position-7',
  gameFloat: 'position-8',
  endPage: 'position-9',
  indexLeftFloat: 'position-11',
  backAd: 'position-12',
  iosLinkAd: 'position-13',
};

function listsByPosition(data: Fields): AdLists {
  // For a reply with two rows in "position-1" and nothing else, `more` holds those two in random
  // order and every other list is empty.
  return Object.fromEntries(Object.entries(POSITIONS).map(([name, member]) => [name, shuffledRows(data[member])]));
}

function countLaunch(appid: string): void {
  try {
    // The target's app id is itself the storage key. A stored 4 becomes 5; a value that is missing
    // or not a number counts as 0 and becomes 1.
    service('setStorageSync')(appid, (Number(service('getStorageSync')(appid)) || 0) + 1);
  } catch (error) {
    console.log('launch counter fail', error); // the jump has still succeeded
  }
}
