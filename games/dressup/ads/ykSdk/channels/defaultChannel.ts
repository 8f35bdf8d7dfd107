import { notify } from '../core/calls';
import type { AdLists, AdRow, Callback, Fail, PublisherSdk, UserId } from '../types';

/** The object for a host that the publisher has no channel for. It sends nothing, and leaves no caller waiting. */
export class DefaultChannel implements PublisherSdk {
  loadAd(callback: (lists: AdLists) => void): void {
    callback({ promotion: [] });
  }

  navigate2Mini(_row: AdRow, _openid: UserId, _success?: Callback, fail?: Callback, complete?: Callback): void {
    notify(fail);
    notify(complete);
  }

  login(_success: unknown, fail: Fail): void {
    fail(NO_CHANNEL);
  }

  loadCfg(_success: unknown, fail: Fail): void {
    fail(NO_CHANNEL);
  }
}

const NO_CHANNEL = 'conf names no known channel';
