import { type Box, createLayout, type LayoutPath, loadLayout, needed, stage } from '#engine';

/** A screen: a component of a layout package, a folder of layouts. It is built once, and shown and hidden from then on. */
export abstract class uiBase<View extends Box = Box> {
  /** Holds all screens, above the 3D scene. */
  static root: Box = stage;
  /** Settles when the screen that was created last has been built. The next one waits for it. */
  private static lastBuilt: Promise<unknown> = Promise.resolve();

  _view!: View;

  constructor(
    private readonly resName: string,
    pkgName = 'Game',
    url = `res/ui/${pkgName}`,
  ) {
    const layout = `${url}/${resName}.json` as LayoutPath<View>;
    const built = uiBase.lastBuilt.then(async () => this.build(createLayout(await needed(() => loadLayout(layout)))));
    uiBase.lastBuilt = built.catch(() => {}); // a failure is reported, and the other screens are built
  }

  /** Called once, when the view has been created. Screens bind their buttons here. */
  onFinished(): void {}

  onShow(): void {
    this._view.visible = true;
  }

  onHide(): void {
    this._view.visible = false;
  }

  destroy(): void {
    this._view.destroy();
  }

  private build(view: View): void {
    view.name = this.resName;
    this._view = uiBase.root.add(view);
    this.onFinished();
  }
}
