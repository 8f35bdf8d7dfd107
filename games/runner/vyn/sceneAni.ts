import { Box, memberOf } from '#engine';
import { fadeOut } from './ani2D';

/*
 * The transitions of screens and overlays. A type is written "<family>_<variant>". A transition calls back once, at its
 * end; by then, the screen that closes is off the stage.
 */

export enum EmOpenSceneType {
  fadeOut_openLaterClose = 'fadeOut_openLaterClose',
  fadeOut_closeLaterOpen = 'fadeOut_closeLaterOpen',
}

export enum EmOpenOverlayType {
  fadeOut_commonFadeOut = 'fadeOut_commonFadeOut',
}

export enum EmCloseOverlayType {
  fadeOut_commonFadeOut = 'fadeOut_commonFadeOut',
}

export function playSceneOpen(
  type: string | undefined,
  openScene: Box,
  closeScene: Box | undefined,
  cb: () => void,
): void {
  choose(SceneOpen, type, EmOpenSceneType.fadeOut_openLaterClose)(openScene, closeScene, cb);
}

export function playOverlaySceneOpen(type: string | undefined, openScene: Box, cb: () => void): void {
  choose(OverlaySceneOpen, type, EmOpenOverlayType.fadeOut_commonFadeOut)(openScene, cb);
}

export function playOverlaySceneClose(type: string | undefined, closeScene: Box, cb: () => void): void {
  choose(OverlaySceneClose, type, EmCloseOverlayType.fadeOut_commonFadeOut)(closeScene, cb);
}

/* The transitions, by family and variant. Each returns its length in ms. */

export const SceneOpen = {
  fadeOut: {
    /** Shows the new screen above the old one. */
    openLaterClose(openScene: Box, closeScene: Box | undefined, cb: () => void): number {
      const background = memberOf(openScene, 'background', Box);
      if (background) fadeOut(background, 0, 1, 50);
      fadeOut(openScene, 0, 1, 100, 0, closing(closeScene, cb));
      return 100;
    },

    /** Hides the old screen before the new one appears. */
    closeLaterOpen(openScene: Box, closeScene: Box | undefined, cb: () => void): number {
      if (closeScene) fadeOut(closeScene, 1, 0, 100);
      fadeOut(openScene, 0, 1, 200, 100, closing(closeScene, cb));
      return 300;
    },
  },
};

export const OverlaySceneOpen = {
  fadeOut: {
    commonFadeOut: (openScene: Box, cb: () => void) => SceneOpen.fadeOut.openLaterClose(openScene, undefined, cb),
  },
};

export const OverlaySceneClose = {
  fadeOut: {
    commonFadeOut(closeScene: Box, cb: () => void): number {
      fadeOut(closeScene, 1, 0, 300, 0, closing(closeScene, cb));
      return 300;
    },
  },
};

function closing(scene: Box | undefined, cb: () => void): () => void {
  return () => {
    scene?.removeFromParent();
    cb();
  };
}

/**
 * Finds the function that plays a type. An unknown type plays the default transition: without an end, the buttons would
 * stay blocked.
 */
function choose<Play>(families: Record<string, Record<string, Play>>, type: string | undefined, usual: string): Play {
  const [family, variant] = (type ?? usual).split('_');
  return families[family]?.[variant] ?? choose(families, usual, usual);
}
