import type { PlatformAdConfig } from '../sdk/core/page';

/**
 * The settings that differ between one place of delivery and another. An empty address means "don't send", an empty digest
 * "don't load".
 */
export interface Settings {
  /** Answers the online parameters and takes ad events; the hall's app does both itself. */
  apiServer: string;
  /** Also answers the real-name check. */
  logServer: string;
  nativeShellServer: string;
  /** Takes level records, custom events and ad events. */
  eventServer: string;
  imageServer: string;
  /** The servers of the dress-up game's publisher. Each address is what stands before "/api/". */
  publisher: {
    /** On WeChat: promoted games, click reports and the usage tracker. */
    adServer: string;
    /** On WeChat: login and the ad-control configuration. */
    accountServer: string;
    /** Everything on OPPO, vivo, Toutiao and QQ. */
    platformServer: string;
    /** The game's own requests: promoted games, ad control and click reports. */
    exportServer: string;
  };
  /** The zombie game's own ads on phone makers' quick-game runtimes, and the server of its remote switches. */
  plimsy: { queryServer: string; video: string; banner: string; native: string; insert: string };
  /** The content that the dress-up game shares, and its ids at the hosts for which it has records of its own. */
  dressup: {
    share: { title: string; desc: string; templateId: string; imageUrl: string; imageUrlId: string };
    hosts: Record<'wx' | 'qq' | 'tt' | 'oppo' | 'vivo', DressupIds>;
  };
  /** The two scripts that connect a page to the host app. Each runs only when it matches its digest. */
  hostBridge: Script;
  hostRuntime: Script;
  /**
   * The folders of the two games made elsewhere, from the project's own or as full paths: the exported-engine game with its
   * `Build`, the liquid game with its `manifest.json`. Where one is empty, that game's page is built alone.
   */
  outsideGames: { keltra: string; liquid: string };
  /** The one host besides its own that the start page may load from. */
  accessibilityHost: string;
  /** Web addresses that the developer pages offer. */
  testFrame: string;
  testGames: string[];
  analytics: Script & { token: string };
  /**
   * The publishers of the games. The protocol types 1, 2 and 3 stand for them, in this order; the first also for missing
   * ones.
   */
  companies: [Company, ...Company[]];
  /** The registrations of the games at the other hosts that they may run in. */
  registrations: Registrations;
}

/** Ad units by kind. */
export interface DressupIds {
  appid: string;
  bannerIds: string[];
  VideoId: string[];
  InterstitialId: string[];
  GridId?: string[];
  appBoxId?: string[];
  BlockId?: string[];
  nativeIds?: string[];
}

export interface Company {
  name: string;
  address: string;
  email: string;
  /** The number under which its software is registered. */
  registration: string;
  /** The dates of the last change of its texts, and from which they hold. */
  updated: string;
  effective: string;
}

export interface Registrations {
  games: Record<string, GameRegistration>;
  /** The ids under which hosts other than the web view keep the online parameters of all games. */
  onlineIds: Record<string, string>;
  analyticsToken: string;
}

export interface GameRegistration {
  onlineId: string;
  version: number;
  /** Ad units, app ids and registration numbers by host, in the order in which their scripts run. */
  hosts: Record<string, PlatformAdConfig>;
}

export interface Script {
  address: string;
  /** As in the integrity attribute: "sha384-...". */
  digest: string;
}
