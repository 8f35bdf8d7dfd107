import type { Layout } from '../../../engine/screen/layout';
import { fadeOut } from './ani2D';

/*
 * How screens and overlays come and go. A type is written "<family>_<variant>". A transition calls back once, at its end;
 * by then, what had to go has gone.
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
  openScene: Layout,
  closeScene: Layout | undefined,
  cb: () => void,
): void {
  choose(SceneOpen, type, EmOpenSceneType.fadeOut_openLaterClose)(openScene, closeScene, cb);
}

export function playOverlaySceneOpen(type: string | undefined, openScene: Layout, cb: () => void): void {
  choose(OverlaySceneOpen, type, EmOpenOverlayType.fadeOut_commonFadeOut)(openScene, cb);
}

export function playOverlaySceneClose(type: string | undefined, closeScene: Layout, cb: () => void): void {
  choose(OverlaySceneClose, type, EmCloseOverlayType.fadeOut_commonFadeOut)(closeScene, cb);
}

const SceneOpen = {
  /** The new screen appears above the old one. */
  fadeOut_openLaterClose(openScene: Layout, closeScene: Layout | undefined, cb: () => void): void {
    if (openScene.background) fadeOut(openScene.background, 0, 1, 50);
    fadeOut(openScene, 0, 1, 100, 0, () => {
      closeScene?.leave();
      cb();
    });
  },

  /** The old screen vanishes first. */
  fadeOut_closeLaterOpen(openScene: Layout, closeScene: Layout | undefined, cb: () => void): void {
    if (closeScene) fadeOut(closeScene, 1, 0, 100);
    fadeOut(openScene, 0, 1, 200, 100, () => {
      closeScene?.leave();
      cb();
    });
  },
};

const OverlaySceneOpen = {
  fadeOut_commonFadeOut(openScene: Layout, cb: () => void): void {
    SceneOpen.fadeOut_openLaterClose(openScene, undefined, cb);
  },
};

const OverlaySceneClose = {
  fadeOut_commonFadeOut(closeScene: Layout, cb: () => void): void {
    fadeOut(closeScene, 1, 0, 300, 0, () => {
      closeScene.leave();
      cb();
    });
  },
};

/** An unknown type plays the usual transition: without its end, no button would ever answer again. */
function choose<Play>(transitions: Record<string, Play>, type: string | undefined, usual: string): Play {
  const name = type?.split('_').slice(0, 2).join('_') ?? usual;
  return transitions[name] ?? transitions[usual];
}
