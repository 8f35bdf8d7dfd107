/*
 * Builds the unsigned list and configuration requests and performs the jump to another game for
 * its subclasses. A jump that succeeds is reported to the server before the caller's callbacks
 * run.
 */
import { isRecord } from '#sdk/plain';
import { callHost, notify, required } from '../core/calls';
import { conf, page } from '../core/page';
import { addressOn, postReport, type Request } from '../core/post';
import type { AdRow, Callback, UserId } from '../types';
import { PlatformChannel } from './platformChannel';

/** The common part of "oppo" and "vivo": unsigned requests, and the jump by package name. */
export abstract class QuickGameChannel extends PlatformChannel {
  protected readonly listLifetimeMs = 600_000;
  protected readonly idMember = 'user_id';

  navigate2Mini(row: AdRow, openid: UserId, success?: Callback, fail?: Callback, complete?: Callback): void {
    // If the row has its own `extraData` record, `Object.assign` writes into that same object, so
    // the row changes too. A row with { level: 2 } ends up with `level` and `from`, and a `from`
    // of its own is overwritten.
    const extraData = Object.assign(isRecord(row.extraData) ? row.extraData : {}, { from: conf().appId });
    const target = { pkgName: row.pkg_name, path: row.path, extraData };
    callHost((answers) => required(page.qg).navigateToMiniGame({ ...target, ...answers }), {
      success: () => {
        this.uploadNavigateEvent(row, openid);
        notify(success);
        // `callHost` is given no `complete`, so both branches call it themselves, after the
        // outcome and once per jump.
        notify(complete);
      },
      fail: () => {
        notify(fail);
        notify(complete);
      },
    });
    console.log(`navigateData:${JSON.stringify(extraData)}`);
  }

  protected cfgRequest(): Request {
    return { url: this.cfgUrl, fields: { apk_id: conf().appId } };
  }

  protected listRequest(): Request {
    return { url: addressOn(this.adUrl, 'apk_ad/index'), fields: { apk_id: conf().appId } };
  }

  /** Sends the click report. */
  private uploadNavigateEvent(row: AdRow, openid: UserId): void {
    const fields = { apk_id: conf().appId, link_id: row.link_id, user_id: openid };
    postReport('uploadNavigateEvent', { url: addressOn(this.adUrl, 'apk_ad/click_log'), fields });
  }
}
