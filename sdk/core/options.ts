export const SdkVersion = 'v0.0.3.0';

/** The options that a game passes to the SDK's start. */
export interface SdkOptions {
  /** Whether the game runs in the hall's web view, unless another host's runtime is on the page. */
  isWebSub?: boolean;
  /** Leaves out ads and compliance views. */
  isPure?: boolean;
  /** The version that the developer menu and the log show. */
  version?: string;
  /** Vibrates and goes back to the hall without the host's bridge script, by the plugin runtime or the browser itself. */
  withoutBridge?: boolean;
  /** Asks for consent also in the hall's web view, when the online parameters want it; true by default. */
  consentInHall?: boolean;
  /** Shows the whole registration notice also in the hall and on Toutiao, which have notices of their own. */
  sameNoticeEverywhere?: boolean;
  group?: unknown;
}

/** The options of this page's game; the defaults until the SDK has started. */
export const gameOptions: SdkOptions & { version: string } = { version: SdkVersion, consentInHall: true };
