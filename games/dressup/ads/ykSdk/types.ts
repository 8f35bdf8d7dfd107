/*
 * The publisher's SDK as the game sees it. The game imports nothing else from this folder: the SDK is a script of
 * its own, and may not be on the page at all.
 *
 *     globalThis.yk?.sdk.loadAd((lists) => show(lists.endPage ?? []));
 */

declare global {
  /** Set by the publisher's script. */
  var yk: { sdk: PublisherSdk } | undefined;
}

/** The page global `conf`, which the host's page defines before the script runs. */
export interface PublisherConf {
  /** The game's id at the publisher. */
  appId?: string;
  /** Signs requests and is never sent. Without it, signed requests fail. */
  secret?: string;
  /** "wx", "oppo", "vivo", "tt" or "qq"; anything else gives the default object. */
  channel?: string;
  /** Whether "tt" sends the source report. */
  uploadLog?: boolean;
}

/** The object `yk.sdk`. The optional members exist on the channels that their comments name. */
export interface PublisherSdk {
  /** Gives the user's id at the publisher, which the object doesn't keep. */
  login(success: (userId: UserId) => void, fail: Fail): void;
  /** Gives the ad-control record as the server sent it. */
  loadCfg(success: (data: AdControlRecord) => void, fail: Fail): void;
  /** Gives the promoted games, from the cache before it returns. A failure gives empty lists. */
  loadAd(callback: (lists: AdLists) => void): void;
  /** wx: starts the usage tracker. oppo, tt, qq: reports where the player came from. */
  init?(user_id: UserId | null): void;
  /** wx, oppo, vivo and the default object: opens a promoted game. Calls `success` or `fail`, then `complete`. */
  navigate2Mini?(row: AdRow, openid: UserId, success?: Callback, fail?: Callback, complete?: Callback): void;
  /** wx, oppo, qq: whether the game was opened from a scanned code or a custom link. */
  isFromLink?(): boolean;
  /** oppo: always true. */
  isExportValid?(): boolean;
  /** tt: opens the host's box of other games. A callback is called for each jump from it. */
  showMoreGamesModal?(success?: Callback, fail?: Callback): void;
}

export type UserId = string | number;
export type Callback = (() => void) | null;
/** The reason is a text from the SDK or the server, or the error of a request. */
export type Fail = (reason: unknown) => void;
export type AdControlRecord = Record<string, unknown>;

/** The body of every reply of the publisher's servers. */
export interface PublisherReply {
  /** 200 is success. */
  code?: number;
  /** The reason of a refusal. */
  msg?: string;
  data?: unknown;
}

export type AdListName =
  | 'more'
  | 'promotion'
  | 'indexFloat'
  | 'banner'
  | 'indexLeft'
  | 'gameFloat'
  | 'endPage'
  | 'indexLeftFloat'
  | 'backAd'
  | 'iosLinkAd';

/** Promoted games by the list in which they are shown. "wx" fills all ten lists, the other channels only `promotion`. */
export type AdLists = Partial<Record<AdListName, AdRow[]>>;

/** A promoted game as the server sent it; any field may be missing. */
export interface AdRow {
  /** The parts that the game's views show, on every channel. */
  app_icon?: string;
  app_title?: string;
  app_desc?: string;
  /** The page to open in the target, and the data for it. */
  link_path?: string;
  extraData?: Record<string, unknown>;
  /** wx: the target's id at the host; its id in the click report; 3 if jumps to it are counted. */
  appid?: string;
  app_id?: string | number;
  app_type?: string | number;
  /** The platform server's own fields. */
  id?: string | number;
  link_img?: string;
  link_name?: string;
  link_des?: string;
  link_page?: string;
  link_appid?: string;
  /** Copies of the platform server's fields, for the jump and its report. */
  link_id?: string | number;
  pkg_name?: string;
  path?: string;
}

/** The functions that the usage tracker adds to the runtime object `wx`. */
export interface TrackerFunctions {
  /** Reports a custom event. Name and parameter have 255 characters at most. */
  h_SendEvent(name: string, param?: string | object): void;
  /** Shares from the host's menu, with chain tracking. */
  h_OnShareAppMessage(getRecord: () => ShareRecord): void;
  /** Shares now, with chain tracking. */
  h_ShareAppMessage(record: ShareRecord): void;
  h_SendSession(sessionKey: string): void;
  h_SendOpenid(openid: string): void;
}

export interface ShareRecord {
  title?: string;
  imageUrl?: string;
  query?: string;
  success?(result: unknown): void;
  fail?(result: unknown): void;
}
