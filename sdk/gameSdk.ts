import type { Box, Point } from '#engine';
import type { SpotKind } from './core/definitions';

/*
 * The places that a new call for games touches:
 *
 * - `GameSdk` below, and for bots `tools/silentSdk.ts`
 * - `manager/`: its code, in the file of its subject
 * - `testgame/main.ts`: a button that calls it
 * - if the hall's app carries it out: `HostBridge` in `core/page.ts`, called through `tellHost`; the stand-in's
 *   `hall/host/hostBridge.js` and `host.ts`; the table of actions in `docs/shipping.md`
 * - if hosts differ: a default in `core/platformBase.ts`, which the adapters in `core/` and `platforms/` override
 */

/**
 * The part of the SDK that games call, as the page global `VessikSdk`. It can be used as soon as `startSdk` has resolved.
 * The SDK's own code has the whole object as `SdkManager`.
 */
export interface GameSdk {
  /** Shows a rewarded video and a message about its outcome; `reward` runs if it was watched to its end. */
  showVideoAd(reward?: () => void): void;
  /** Whether a video has been requested and has no outcome yet. */
  readonly isVideoOut: boolean;
  /** Shows an interstitial. The host has rules of its own for those of a pause or a result. */
  showSpot(kind?: SpotKind): void;
  /** Shows the banner at the bottom of the screen; nothing happens before the host is connected. */
  showBanner(): void;

  /** Reports that a level begins. Its end is reported with the same mode and level. */
  onGameStart(mode: string, level?: number, name?: string): void;
  /** Reports that the level was won. */
  onGameSuccess(): void;
  /** Reports that the level was lost. */
  onGameFail(): void;

  /** Vibrates for a moment; the game asks its own switch first. */
  vibrateShort(): void;
  /** Shows a message of the host for a moment. */
  showToast(message: string): void;
  /** Adds the button that leads back to the hall. */
  showH5ReturnBtn(parent: Box): Promise<void>;

  /** Puts the registration of the game at the bottom of a loading screen. */
  showFastISBN(parent: Box): Promise<void>;
  /** Adds the badge with the lowest age, which opens a notice. */
  showAge(place: { node: Box; size: { width: number; height: number } }): void;
  /** Adds a button for the privacy policy (0) or the user agreement (1). */
  showUserAgreementSp(place: { node: Box; vec?: Partial<Point> }, type: number): void;
  /** Makes a button of the game open one of the two, or hides it where there is none to show. */
  showUserAgreementWithNode(button: Box, type: number): void;

  /** Shakes a node to catch the eye, again and again with `delay` seconds between. */
  wobbleAni(node: Box, delay?: number): void;
  /** Loads a picture or a file from the web; null if it can't be loaded. */
  loadUrl<Kind>(url: string): Promise<Kind | null>;
}
