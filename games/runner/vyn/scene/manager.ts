import {
  Box,
  type Constructor,
  clock,
  createLayout,
  loadLayout,
  memberOf,
  type Node,
  needed,
  Script,
  stage,
  swallowTouches,
  Timeline,
  tweens,
} from '#engine';
import type { DialogCommonLayout } from '../../layouts';
import * as VynClick from '../click';
import * as VynEvent from '../event';
import { VynPath } from '../path';
import { AD } from '../platform';
import { playOverlaySceneClose, playOverlaySceneOpen, playSceneOpen } from '../sceneAni';
import type { CommonDialogBase } from './commonDialog';
import type { SceneBase } from './sceneBase';

/*
 * Opens and closes screens by name. A screen's layout is "Views/<name>.json", its script the one that `Init` was given for
 * the name. While a screen loads, opens or closes, the click filter blocks all buttons; every path reopens it in the end.
 *
 * A closed screen is off its layer, but not destroyed: late callbacks still find their nodes. It is never shown again.
 */

/** Screens and most overlays. */
export let sceneParent: Box;
/** What stays on top of them, such as the currencies. */
export let baseViewObjParent: Box;
/** Dialogs and guides that lie above those. */
export let commonViewParent: Box;

export enum EmSceneParent {
  sceneParent = 'sceneParent',
  commonViewParent = 'commonViewParent',
  baseViewObjParent = 'baseViewObjParent',
}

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

/** What a screen is opened with. */
// biome-ignore lint/suspicious/noExplicitAny: each screen knows what it is opened with
export type OpenData = Record<string, any>;

/** The latest screen of each name, also when it has been closed. */
export const sceneControl: Record<string, Box> = {};
export let sceneScript: SceneSettings['sceneScript'] = {};
/** The screens that a return button goes back to, the present one last. */
export const openSceneTrack: string[] = [];
/** The screen or overlay that was opened last. */
export let lastSceneName = '';

/** What the transit screen is to open. */
export const preLoadInfo = {
  openName: null as string | null,
  fromName: null as string | null,
  openIsOverlay: false,
  dataOpen: undefined as OpenData | undefined,
};

/** Transitions other than the usual ones. */
export let commSceneOpenAniType: string | undefined;
export let commOverlaySceneOpenAniType: string | undefined;
export let commOverlaySceneCloseAniType: string | undefined;

export interface SceneSettings {
  /** The class of each screen, by name. A view class, such as the guide's, is added by its own module and never opened here. */
  sceneScript: Record<string, Constructor<SceneBase | Box>>;
  sceneOpenAniType?: string | null;
  overlaySceneOpenAnitype?: string | null;
  overlaySceneCloseAnitype?: string | null;
}

export class Init {
  readonly VynScene = 'VynScene';

  constructor(data: SceneSettings) {
    sceneScript = data.sceneScript;
    commSceneOpenAniType = data.sceneOpenAniType || undefined;
    commOverlaySceneOpenAniType = data.overlaySceneOpenAnitype || undefined;
    commOverlaySceneCloseAniType = data.overlaySceneCloseAnitype || undefined;
    sceneParent = makeLayer(EmSceneParent.sceneParent, 10);
    baseViewObjParent = makeLayer(EmSceneParent.baseViewObjParent, 11);
    commonViewParent = makeLayer(EmSceneParent.commonViewParent, 12);
  }
}

function makeLayer(name: EmSceneParent, zOrder: number): Box {
  const layer = stage.add(new Box());
  return cover(layer.set({ name, zOrder, touchThrough: name !== EmSceneParent.sceneParent }));
}

/** Makes a box as large as its parent, also after a resize. */
export function cover<Kind extends Box>(box: Kind): Kind {
  box.fillParent = true;
  return box;
}

/** Opens a screen; after its transition, all others close. */
export function openScene(
  openName: string,
  closeName?: string | null,
  openData?: OpenData | null,
  fromReturnBtn = false,
  showReturnBtn = false,
): void {
  lodeScene(openName, (scene) => {
    if (!addSceneInStage(scene, openData, false, showReturnBtn)) return;
    if (!fromReturnBtn) openSceneTrack.push(openName);
    goSceneOpenAni(scene, sceneControl[closeName ?? '']);
  });
}

/** Opens an overlay above what is there. */
export function openOverlayScene(openName: string, openData?: OpenData | null): void {
  openOverlayOtherParentView(openName, EmSceneParent.sceneParent, openData);
}

/** The same on another layer. */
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

/** Opens a screen through the transit screen, which first loads what the target needs. One that is there stays as it is. */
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
  if (!closeScene?.parent || closing.has(closeScene)) return;
  const script = scriptOf(closeScene);
  if (script && !script.isOverlay) {
    console.log('只有叠加在场景上面的场景可以自由关闭，否则请使用打开另一个场景，基础场景会自动关闭！');
    return;
  }
  script?.vynClearOwner();
  goOverlaySceneCloseAni(closeScene);
}

/** Overlays whose closing transition has begun; a second tap doesn't restart it. */
const closing = new WeakSet<Box>();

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

/**
 * Puts a loaded screen on a layer, with its script, which wakes before this returns. A screen that is there already, or
 * that has no script, is refused: false.
 */
export function addSceneInStage(
  openScene: Box | null,
  openData?: OpenData | null,
  isOverlay = false,
  showReturnBtn = false,
  parentType?: EmSceneParent,
  scriptName?: string,
): boolean {
  if (!openScene) return false;
  const layer = layerOf(parentType);
  const { name } = openScene;
  if (isRepeated(layer, name)) return refuse();
  const script = addDefaultScript(openScene, scriptName);
  if (!script) return refuse();
  Object.assign(script, { isOverlay, openData: openData ?? {}, showReturnBtn });
  Reflect.set(openScene, name, script);
  if (sceneControl[name]) VynClick.offAllBelow(sceneControl[name]); // or its buttons would keep the old screen in memory
  sceneControl[name] = openScene;
  layer.add(openScene);
  if (name === NameBase.PreLoadCutIn) {
    swallowTouches(openScene);
    openScene.on('click', openScene, () => console.log('防止穿透'));
  }
  return true;
}

/** Whether a layer has a screen of that name already. It says so in the console. */
function isRepeated(layer: Box, name: string): boolean {
  if (!layer.find(name)) return false;
  console.log(`场景${name}重复出现，请检查代码，可能是按钮点击多次！`);
  return true;
}

/** Aborts an opening and unblocks the buttons. */
function refuse(): false {
  VynClick.Filter.setValue(VynClick.EmfilterType.all);
  return false;
}

function layerOf(parentType?: EmSceneParent): Box {
  if (parentType === EmSceneParent.commonViewParent) return commonViewParent;
  return parentType === EmSceneParent.baseViewObjParent ? baseViewObjParent : sceneParent;
}

/** Attaches the script that belongs to the screen's name, or to another one. */
export function addDefaultScript(openScene: Box, scriptName?: string): SceneBase | null {
  const names = Object.keys(sceneScript).filter((name) => name === scriptName || name === openScene.name);
  const scripts = names.map((name) => sceneScript[name]).filter(isScript);
  const unattached = scripts.find((script) => !openScene.getScript(script));
  if (unattached) return openScene.addScript(unattached);
  console.log(`${openScene.name}场景没有同名脚本！,需在VynInit脚本中导入该脚本！`);
  return null;
}

function isScript(type: Constructor<SceneBase | Box>): type is Constructor<SceneBase> {
  return type.prototype instanceof Script;
}

export function goSceneOpenAni(openScene: Box, closeScene?: Box): void {
  const script = scriptOf(openScene);
  if (!script) return;
  const finish = () => {
    closeScene?.removeFromParent();
    if (!script.isOverlay) closeAllExceptSelf(openScene.name);
    openAniAfterCommCb(script);
  };
  const time = script.vynOpenAni();
  if (time) clock.once(time, openScene, finish);
  else playSceneOpen(commSceneOpenAniType, openScene, closeScene, finish);
}

export function goOverlaySceneOpenAni(openOverlay: Box): void {
  const script = scriptOf(openOverlay);
  if (script) playOverlaySceneOpen(commOverlaySceneOpenAniType, openOverlay, () => openAniAfterCommCb(script));
}

export function goOverlaySceneCloseAni(scene: Box): void {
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

/** The registered screens that are on a layer. */
export function getCurShowSceneArr(cb?: (scene: Box) => void): Box[] {
  const shown = Object.values(sceneControl).filter((scene) => scene.parent);
  if (cb) shown.forEach((scene) => void cb(scene));
  return shown;
}

export function closeAllExceptSelf(selfName: string): void {
  for (const [name, scene] of Object.entries(sceneControl)) if (name !== selfName) scene.removeFromParent();
}

/** Puts one screen above the others. */
export function upSceneZOder(upScene?: Box): void {
  const shown = getCurShowSceneArr();
  for (const scene of shown) scene.zOrder = 0;
  if (upScene) upScene.zOrder = shown.length;
}

/** The screen in which a node lies. */
export function findNodeBelongToScene(node: Node): Box | null {
  const layers: (Node | null)[] = [sceneParent, baseViewObjParent, commonViewParent];
  let scene: Node | null = node;
  while (scene && !layers.includes(scene.parent)) scene = scene.parent;
  return scene as Box | null;
}

/** Ends the tweens, timers and events of an owner. */
export function clearScene(caller: object): void {
  tweens.stopAll(caller);
  clock.stopAll(caller);
  VynEvent.offAllCaller(caller);
}

/** How many screens are waiting for their layouts. */
let loadingCount = 0;

async function lodeScene(openName: string, cb: (scene: Box) => void): Promise<void> {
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

function scriptOf(scene: Box): SceneBase | undefined {
  return Reflect.get(scene, scene.name);
}

/** The steps after the opening transition of every screen, overlay and dialog. */
function openAniAfterCommCb(script: SceneBase): void {
  const { name } = script.owner;
  VynClick.Filter.setValue(VynClick.EmfilterType.all);
  lastSceneName = name;
  script.setViewShowByOpen();
  script.vynButton();
  script.openNum += 1;
  script.vynOpenAniAfter();
  VynEvent.notify(VynEvent.BaseEvent.openSceneAniAfter, [name, script.openNum]);
}

function closeOverlayAniAfterCommCb(scene: Box): void {
  scene.removeFromParent();
  AD.checkShowWhenCloseOverlayScene(scene.name);
  if (loadingCount === 0) VynClick.Filter.setValue(VynClick.EmfilterType.all);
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

/** A dialog without that animation is there, or gone, at once. */
function playOnce(timeline: Timeline | null, done: () => void): void {
  if (timeline) timeline.play(0, false, { done });
  else done();
}
