import { asNumber, isRecord } from '#sdk/plain';
import type { AdControlRecord, AdLists, AdRow, Fail, PublisherSdk, UserId } from '../types';
import { attempt, notify } from './calls';
import { addressOn, post, type Request } from './post';
import { type Fields, service } from './services';

/** The common part of all channels: the list cache with its queue, the second step of the login, and the configuration. */
export abstract class Channel implements PublisherSdk {
  /** The base of the list, click and source paths. Each address is empty when the settings name no server. */
  readonly adUrl: string;
  readonly loginUrl: string;
  readonly cfgUrl: string;
  /** The `loadAd` callbacks that wait for the request in flight. */
  readonly adCbList: ((lists: AdLists) => void)[] = [];
  inAdRequest = false;

  /** The time for which lists stay in the cache. */
  protected abstract readonly listLifetimeMs: number;
  /** The member of a login reply's `data` that holds the user's id. */
  protected abstract readonly idMember: 'openid' | 'user_id';

  constructor(adServer: string, accountServer: string, loginPath: string) {
    this.adUrl = addressOn(adServer, '/api/');
    this.loginUrl = addressOn(accountServer, loginPath);
    this.cfgUrl = addressOn(accountServer, '/api/list_config/index');
  }

  abstract login(success: (userId: UserId) => void, fail: Fail): void;

  loadCfg(success: (data: AdControlRecord) => void, fail: Fail): void {
    postForData(this.cfgRequest(), success, fail);
  }

  loadAd(callback: (lists: AdLists) => void): void {
    const cached = attempt(() => service('getCache')(CACHE_KEY, this.listLifetimeMs));
    if (cached) {
      notify(callback, cached);
      return;
    }
    this.adCbList.push(callback);
    if (this.inAdRequest) return;
    this.inAdRequest = true;
    post(
      this.listRequest(),
      ({ data }) => this.finishAdRequest(this.listsFrom(data)),
      () => this.finishAdRequest(undefined),
    );
  }

  protected abstract cfgRequest(): Request;
  protected abstract listRequest(): Request;
  /** The lists in a reply's `data`, or undefined if it holds none. */
  protected abstract listsFrom(data: unknown): AdLists | undefined;
  protected abstract emptyLists(): AdLists;

  /** Trades the runtime's login code for the user's id. */
  protected ykLogin(success: (userId: UserId) => void, fail: Fail, data: Fields): void {
    const takeId = ({ [this.idMember]: id }: Fields) => {
      if (isUserId(id)) success(id);
      else fail(new Error(`The reply has no ${this.idMember}.`));
    };
    postForData({ url: this.loginUrl, fields: data }, takeId, fail);
  }

  private finishAdRequest(lists: AdLists | undefined): void {
    this.inAdRequest = false;
    const waiting = this.adCbList.splice(0); // first, since a callback may call `loadAd` again
    if (lists) attempt(() => service('setCache')(CACHE_KEY, lists)); // the page's cache may be a full storage
    const result = lists ?? this.emptyLists();
    for (const callback of waiting) notify(callback, result);
  }
}

const CACHE_KEY = 'ykAd';
const SUCCESS = 200;

/** The longest time for a login. The host may first ask the player to sign in. */
export const LOGIN_TIMEOUT_MS = 120_000;

/** The rows of a list from a server, in random order. What isn't a row is left out. */
export function shuffledRows(list: unknown): AdRow[] {
  return Array.isArray(list) ? list.filter(isRecord).sort(() => (Math.random() < 0.5 ? -1 : 1)) : [];
}

function postForData(request: Request, success: (data: Fields) => void, fail: Fail): void {
  post(
    request,
    ({ code, msg, data }) => {
      if (asNumber(code) !== SUCCESS) fail(msg);
      else if (data && typeof data === 'object') success(data as Fields);
      else fail(new Error('The reply has no data.'));
    },
    fail,
  );
}

function isUserId(id: unknown): id is UserId {
  return typeof id === 'number' || (typeof id === 'string' && id !== '');
}
