import type { Box } from '#engine';

/** The content of a node that draws a native ad. */
export interface NativeModel {
  /** The name under which its events are reported. */
  track: string;
  adId: string;
  delayShow?: number;
  delayClose?: number;
  closeCall?(): void;
  /** Buttons of the game that lead to the ad. */
  clickBtns?: Box[];
  logo?: Box;
  /** The text of the ad's own button, or the button itself when it is a picture. */
  clickBtnTxt?: Box;
  clickBtnImg?: Box;
}

export function modelOf(node: Box): NativeModel | undefined {
  return (node as { $model?: NativeModel }).$model;
}
