import { conf } from '../core/page';
import { addressOn, type Request } from '../core/post';
import { timestamp } from '../core/sign';
import type { AdRow, UserId } from '../types';
import { PlatformChannel } from './platformChannel';

/** The common part of "tt" and "qq": a signed list that is hardly cached, and the data for the source report. */
export abstract class MiniGameChannel extends PlatformChannel {
  userId: UserId | null = null;
  /** The app id of the game that opened this one. */
  srcAppId = '';
  launchScene: string | number = '';

  protected readonly listLifetimeMs = 1000;
  protected readonly idMember = 'openid';

  protected listRequest(): Request {
    const fields = { apk_id: conf().appId, timestamp: timestamp() };
    return { url: addressOn(this.adUrl, 'apk_ad/index'), fields, signed: true };
  }

  protected completeRow(row: AdRow): void {
    super.completeRow(row);
    row.app_id = row.link_appid;
  }
}
