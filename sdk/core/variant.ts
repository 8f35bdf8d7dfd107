export const SdkVersion = 'v0.0.3.0';

/** Where games differ in what the SDK does. A game's main module sets it before it starts the SDK. */
export const variant = {
  /** What the developer menu and the log call this SDK. */
  version: SdkVersion,
  /** Vibrates and goes back to the hall without the host's bridge script, by the plugin runtime or the browser itself. */
  withoutBridge: false,
  /** Asks for consent also in the hall's web view, when the online parameters want it. */
  consentInHall: true,
};
