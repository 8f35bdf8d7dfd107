import { type Box, type Constructor, Script, swallowTouches } from '#engine';
import * as VynClick from '../click';
import { sceneScript } from './init';
import { type EmSceneParent, layerOf } from './layers';
import { NameBase } from './layouts';
import type { SceneBase } from './sceneBase';

/** The data with which a screen is opened. */
// biome-ignore lint/suspicious/noExplicitAny: each screen knows what it is opened with
export type OpenData = Record<string, any>;

/** The latest screen of each name, also when it has been closed. */
export const sceneControl: Record<string, Box> = {};

/**
 * Puts a loaded screen on a layer, with its script, which wakes before this returns. Returns whether it did so: a
 * screen that is open already, or that has no script, is refused.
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

/** Whether a layer has a screen of that name already, which is logged. */
export function isRepeated(layer: Box, name: string): boolean {
  if (!layer.find(name)) return false;
  console.log(`场景${name}重复出现，请检查代码，可能是按钮点击多次！`);
  return true;
}

/** Aborts an opening and unblocks the buttons. */
function refuse(): false {
  VynClick.Filter.setValue(VynClick.EmfilterType.all);
  return false;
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

/** The script of a screen that has been put on a layer. */
export function scriptOf(scene: Box): SceneBase | undefined {
  return Reflect.get(scene, scene.name);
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
