/*
 * Runs the transitions of screens, overlays and dialogs, and the steps that must follow them. The
 * three kinds of opening end in one shared callback, which unblocks the buttons and hands the
 * screen to its script; the closings of overlays and dialogs end in another, which takes the node
 * off the stage. The script is looked up on the node, so `addSceneInStage` must have put it there
 * before.
 */
import { type Box, clock, memberOf, Timeline } from '#engine';
import * as VynClick from '../click';
import * as VynEvent from '../event';
import { AD } from '../platform';
import { playOverlaySceneClose, playOverlaySceneOpen, playSceneOpen } from '../sceneAni';
import type { CommonDialogBase } from './commonDialog';
import { commOverlaySceneCloseAniType, commOverlaySceneOpenAniType, commSceneOpenAniType } from './init';
import { loadingCount } from './layouts';
import { closeAllExceptSelf, scriptOf } from './registry';
import type { SceneBase } from './sceneBase';

/** The screen or overlay that was opened last. */
export let lastSceneName = '';

export function goSceneOpenAni(openScene: Box, closeScene?: Box): void {
  const script = scriptOf(openScene);
  if (!script) return;
  const finish = () => {
    closeScene?.removeFromParent();
    if (!script.isOverlay) closeAllExceptSelf(openScene.name);
    openAniAfterCommCb(script);
  };
  const time = script.vynOpenAni();
  // The script's own time replaces the common transition; 0 counts as none. After a time of its
  // own, `finish` is what takes the old screen away.
  if (time) clock.once(time, openScene, finish);
  else playSceneOpen(commSceneOpenAniType, openScene, closeScene, finish);
}

export function goOverlaySceneOpenAni(openOverlay: Box): void {
  const script = scriptOf(openOverlay);
  if (script) playOverlaySceneOpen(commOverlaySceneOpenAniType, openOverlay, () => openAniAfterCommCb(script));
}

export function goOverlaySceneCloseAni(scene: Box): void {
  // Marked before the fade begins, so that `isClosing` holds from the first call on.
  closing.add(scene);
  VynClick.Filter.setValue(VynClick.EmfilterType.none);
  playOverlaySceneClose(commOverlaySceneCloseAniType, scene, () => closeOverlayAniAfterCommCb(scene));
}

export function goCommonDialogOpenAni(dialog: Box): void {
  const script = scriptOf(dialog) as CommonDialogBase;
  playOnce(memberOf(dialog, script.openAnitype, Timeline), () => openAniAfterCommCb(script));
}

export function goCommonDialogCloseAni(dialog: Box): void {
  const script = scriptOf(dialog) as CommonDialogBase;
  VynClick.Filter.setValue(VynClick.EmfilterType.none);
  playOnce(memberOf(dialog, script.closeAniType, Timeline), () => closeOverlayAniAfterCommCb(dialog));
}

/** Whether an overlay's closing transition has begun; a second tap doesn't restart it. */
export function isClosing(scene: Box): boolean {
  return closing.has(scene);
}

/**
 * Held weakly, so that an entry doesn't keep a closed overlay in memory.
 */
const closing = new WeakSet<Box>();

/** The steps after the opening transition of every screen, overlay and dialog. */
function openAniAfterCommCb(script: SceneBase): void {
  const { name } = script.owner;
  VynClick.Filter.setValue(VynClick.EmfilterType.all);
  lastSceneName = name;
  script.setViewShowByOpen();
  script.vynButton();
  // Counted before the hook and the event, so both see the new number: 1 at the first opening.
  script.openNum += 1;
  script.vynOpenAniAfter();
  VynEvent.notify(VynEvent.BaseEvent.openSceneAniAfter, [name, script.openNum]);
}

function closeOverlayAniAfterCommCb(scene: Box): void {
  scene.removeFromParent();
  AD.checkShowWhenCloseOverlayScene(scene.name);
  // While another screen is still loading, the buttons stay blocked.
  if (loadingCount === 0) VynClick.Filter.setValue(VynClick.EmfilterType.all);
}

/** Plays an animation once. A dialog without that animation appears, or vanishes, at once. */
function playOnce(timeline: Timeline | null, done: () => void): void {
  if (timeline) timeline.play(0, false, { done });
  else done();
}
