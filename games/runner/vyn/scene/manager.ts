import { type Box, clock, createLayout, loadLayout, needed, tweens } from '#engine';
import type { DialogCommonLayout } from '../../layouts';
import * as VynClick from '../click';
import * as VynEvent from '../event';
import { VynPath } from '../path';
import { EmSceneParent, sceneParent } from './layers';
import { layoutOf, lodeScene, NameBase } from './layouts';
import { addSceneInStage, isRepeated, type OpenData, sceneControl, scriptOf } from './registry';
import {
  goCommonDialogCloseAni,
  goCommonDialogOpenAni,
  goOverlaySceneCloseAni,
  goOverlaySceneOpenAni,
  goSceneOpenAni,
  isClosing,
} from './transitions';

/*
 * Opens and closes screens by name. A screen's layout is "Views/<name>.json", its script the one that `Init` was given for
 * the name. While a screen loads, opens or closes, the click filter blocks all buttons; every path reopens it in the end.
 *
 * A closed screen is off its layer, but not destroyed: late callbacks still find their nodes. It is never shown again.
 */

/** The screens to which the return button leads, the present one last. */
export const openSceneTrack: string[] = [];

/** The screen that the transit screen opens, with its data. */
export const preLoadInfo = {
  openName: null as string | null,
  fromName: null as string | null,
  openIsOverlay: false,
  dataOpen: undefined as OpenData | undefined,
};

/** Opens a screen; after its transition, all others close. */
export function openScene(
  openName: string,
  closeName?: string | null,
  openData?: OpenData | null,
  fromReturnBtn = false,
  showReturnBtn = false,
): void {
  lodeScene(openName, (scene) => {
    if (!fromReturnBtn) openSceneTrack.push(openName);
    if (addSceneInStage(scene, openData, false, showReturnBtn)) {
      goSceneOpenAni(scene, sceneControl[closeName ?? '']);
      return;
    }
    if (!fromReturnBtn) openSceneTrack.pop();
    if (closeName !== NameBase.PreLoadCutIn) return;
    const transit = sceneControl[closeName];
    transit.removeFromParent(); // it would stay for good
    scriptOf(transit)?.forgetOpening();
  });
}

/** Opens an overlay above all open screens and overlays. */
export function openOverlayScene(openName: string, openData?: OpenData | null): void {
  openOverlayOtherParentView(openName, EmSceneParent.sceneParent, openData);
}

/** Opens an overlay on the layer `parent`. */
export function openOverlayOtherParentView(openName: string, parent: EmSceneParent, openData?: OpenData | null): void {
  lodeScene(openName, (overlay) => {
    if (addSceneInStage(overlay, openData, true, false, parent)) goOverlaySceneOpenAni(overlay);
  });
}

/** Opens an overlay above the widgets; buttons stay enabled while it loads. */
export async function openAboveWidgets(name: string, openData?: OpenData | null): Promise<void> {
  const layout = await needed(() => loadLayout(layoutOf(name)));
  const view = createLayout(layout).set({ name, zOrder: sceneParent.zOrder + 1 });
  if (addSceneInStage(view, openData, true, false, EmSceneParent.commonViewParent)) goOverlaySceneOpenAni(view);
}

/** Opens a screen through the transit screen, which first loads what the target needs. Does nothing if the screen is open. */
export function openSceneAndPreLoad(
  openName: string,
  fromName: string,
  openIsOverlay: boolean,
  openData?: OpenData | null,
): void {
  if (isRepeated(sceneParent, openName)) return;
  Object.assign(preLoadInfo, { openName, fromName, openIsOverlay, dataOpen: openData ?? undefined });
  openOverlayScene(NameBase.PreLoadCutIn, openData);
}

/** Opens a layout in the frame that dialogs share. */
export function openCommonDialog(openName: string, openData?: OpenData | null): void {
  lodeScene(NameBase.CommonDialog, (dialog) => {
    if (!addSceneInStage(dialog, openData, true, false, undefined, openName)) return;
    goCommonDialogOpenAni(dialog);
    void fillCommonDialog(dialog as DialogCommonLayout, openName);
  });
}

/** Closes an overlay. Screens close when another one opens. */
export function closeOverlayScene(closeScene?: Box | null): void {
  if (!closeScene?.parent || isClosing(closeScene)) return;
  const script = scriptOf(closeScene);
  if (script && !script.isOverlay) {
    console.log('只有叠加在场景上面的场景可以自由关闭，否则请使用打开另一个场景，基础场景会自动关闭！');
    return;
  }
  script?.vynClearOwner();
  goOverlaySceneCloseAni(closeScene);
}

export function returnToPreviousScene(): void {
  const [before, last] = openSceneTrack.slice(-2);
  if (openSceneTrack.length < 2 || before === NameBase.PreLoad) return;
  if (before === last) {
    console.log('返回按钮设置有问题，只能指向start使用！');
    return;
  }
  openSceneTrack.pop();
  openScene(before, last, null, true);
  if (before === NameBase.Start) openSceneTrack.splice(0, openSceneTrack.length, before);
}

/** Ends the tweens, timers and events of an owner. */
export function clearScene(caller: object): void {
  tweens.stopAll(caller);
  clock.stopAll(caller);
  VynEvent.offAllCaller(caller);
}

/** Puts the content into the frame of a common dialog, which grows around it. */
async function fillCommonDialog(dialog: DialogCommonLayout, name: string): Promise<void> {
  const layout = await needed(() => loadLayout(`${VynPath.Views}${name}.json`));
  const { ViewBox, BtnClose } = dialog;
  const content = ViewBox.add(createLayout(layout));
  dialog.content.set({ width: content.width + 40, height: content.height + 200 });
  ViewBox.set({ width: content.width, height: content.height });
  VynClick.btnOnceUp(BtnClose, dialog, () => goCommonDialogCloseAni(dialog));
}
