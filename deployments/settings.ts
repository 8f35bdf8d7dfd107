/** What differs between one place of delivery and another. An empty address means "don't send", an empty digest "don't load". */
export interface Settings {
  /** Answers the online parameters and the real-name check. */
  apiServer: string;
  logServer: string;
  nativeShellServer: string;
  /** Takes level records, custom events and ad events. */
  eventServer: string;
  imageServer: string;
  /** The two scripts that connect a page to the host app. Each runs only when it matches its digest. */
  hostBridge: Script;
  hostRuntime: Script;
  /** The one host besides its own that the start page may load from. */
  accessibilityHost: string;
  /** Web addresses that the developer pages offer. */
  testFrame: string;
  testGames: string[];
  analytics: Script & { token: string };
}

export interface Script {
  address: string;
  /** As in the integrity attribute: "sha384-...". */
  digest: string;
}
