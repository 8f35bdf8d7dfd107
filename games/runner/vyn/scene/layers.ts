import { Box, type Node, stage } from '#engine';

/** The layer of the screens and of most overlays. */
export let sceneParent: Box;
/** The layer of the widgets above the screens, such as the currencies. */
export let baseViewObjParent: Box;
/** The layer of the dialogs and guides above the widgets. */
export let commonViewParent: Box;

export enum EmSceneParent {
  sceneParent = 'sceneParent',
  commonViewParent = 'commonViewParent',
  baseViewObjParent = 'baseViewObjParent',
}

export function createLayers(): void {
  sceneParent = createLayer(EmSceneParent.sceneParent, 10);
  baseViewObjParent = createLayer(EmSceneParent.baseViewObjParent, 11);
  commonViewParent = createLayer(EmSceneParent.commonViewParent, 12);
}

function createLayer(name: EmSceneParent, zOrder: number): Box {
  const layer = stage.add(new Box());
  return cover(layer.set({ name, zOrder, touchThrough: name !== EmSceneParent.sceneParent }));
}

export function layerOf(parentType?: EmSceneParent): Box {
  if (parentType === EmSceneParent.commonViewParent) return commonViewParent;
  return parentType === EmSceneParent.baseViewObjParent ? baseViewObjParent : sceneParent;
}

/** Makes a box as large as its parent, also after a resize. */
export function cover<Kind extends Box>(box: Kind): Kind {
  box.fillParent = true;
  return box;
}

/** The screen in which a node lies. */
export function findNodeBelongToScene(node: Node): Box | null {
  const layers: (Node | null)[] = [sceneParent, baseViewObjParent, commonViewParent];
  let scene: Node | null = node;
  while (scene && !layers.includes(scene.parent)) scene = scene.parent;
  return scene as Box | null;
}
