import { type Box, createLayout, loadLayout, needed } from '#engine';
import * as VynClick from '../click';
import { VynPath } from '../path';

/** The framework's own screens, whose layouts lie in "Views/Base/"; a game puts its names beside them. */
export const NameBase = {
  Init: 'Init',
  PreLoad: 'PreLoad',
  PreLoadCutIn: 'PreLoadCutIn',
  Guide: 'Guide',
  CommonDialog: 'CommonDialog',
  GameManager: 'GameManager',
  Start: 'Start',
  Set: 'Set',
  DialogHint: 'DialogHint',
} as const;

/** The number of screens that are waiting for their layouts. */
export let loadingCount = 0;

/** Loads a screen; until it has opened, no button answers. */
export async function lodeScene(openName: string, cb: (scene: Box) => void): Promise<void> {
  VynClick.Filter.setValue(VynClick.EmfilterType.none);
  loadingCount += 1;
  const layout = await needed(() => loadLayout(layoutOf(openName)));
  loadingCount -= 1;
  cb(createLayout(layout).set({ name: openName }));
}

/** The path of a screen's layout. */
export function layoutOf(openName: string): string {
  const folder = openName in NameBase ? VynPath.ViewsBase : VynPath.Views;
  return `${folder}${openName === NameBase.CommonDialog ? 'DialogCommon' : openName}.json`;
}
