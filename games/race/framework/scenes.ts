import {
  type Box,
  createLayout,
  type LayoutData,
  type loadBareLayout,
  loadLayout,
  needed,
  Script,
  stage,
} from '#engine';

/** A scene: the script on the root of a layout that fills the stage. */
export class Scene<Layout extends Box = Box> extends Script<Layout> {
  declare owner: Layout;

  /** Called when the scene stands on the stage and all scripts in it are awake. */
  onOpened(): void {}
}

let current: Box | null = null;

/**
 * Loads and opens a scene such as "MainScene.scene", over the 3D scene and in place of the scene before. With
 * `loadBareLayout` it doesn't wait for pictures.
 */
export async function openScene(name: string, load: typeof loadBareLayout = loadLayout): Promise<void> {
  const layout = await needed(() => load(layoutOf(name)));
  const previous = current;
  current = stage.add(createLayout(layout as LayoutData));
  current.getScript(Scene)?.onOpened();
  previous?.destroy();
}

/** Scenes and prefab screens are stored as layouts: "x.scene" is read from "x.json". */
export function layoutOf(name: string): string {
  return name.replace(/\.(scene|prefab)$/, '.json');
}
