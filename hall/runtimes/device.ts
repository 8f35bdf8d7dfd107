import type { AdStyle } from '#sdk';
import type { AdEnding } from '../host/host';

/** The phone on which a stand-in runtime runs: a browser page in the hall, or a few lists in a unit test. */
export interface Device {
  /** The width and height of the screen in CSS pixels. */
  width: number;
  height: number;
  /** The address of the pictures of native ads. */
  imageServer: string;
  /** Lists a call of the game in the hall. */
  report(name: string, args: unknown[]): void;
  /** The hall's choices for the next ad. */
  adTerms(): Promise<AdTerms>;
  /** Draws something of the host over the game; the answer removes it. */
  draw(view: View): () => void;
  leave(): void;
}

/** Times are in ms. */
export interface AdTerms {
  adEnding: AdEnding;
  adLength: number;
  adDelay: number;
}

export type AdKind = 'banner' | 'interstitial' | 'video' | 'template' | 'native' | 'box' | 'portal' | 'icon';

export interface View {
  kind: AdKind | 'toast' | 'dialog';
  text: string;
  style?: AdStyle;
  /** The actions of the buttons, by their labels. */
  buttons?: Record<string, () => void>;
}
