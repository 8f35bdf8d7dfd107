import { type Box, tweens } from '#engine';
import * as VynAni2D from '../ani2D';
import { ui, type View } from '../views';
import { baseViewObjParent, commonViewParent } from './layers';
import { forgetOverlay, type ShowTrack } from './showTrack';

/** The position of a widget. A side that is 0 or missing stays as it is. */
export type Placement = Partial<Pick<Box, 'x' | 'y' | 'left' | 'right' | 'bottom' | 'centerX' | 'centerY'>>;

/**
 * A widget above the screens, such as the number of diamonds. There is one for the whole game; it shows on the screens of
 * its list and hides on all others.
 */
export class ViewObjBase<Root extends Box = Box> {
  /** The only widget of its class, created at the first use. */
  // biome-ignore-start lint/complexity/noThisInStatic: each derived class has its own
  static get ins(): ViewObjBase {
    const widget = widgets.get(this) ?? new this();
    widgets.set(this, widget);
    return widget;
  }
  // biome-ignore-end lint/complexity/noThisInStatic: each derived class has its own

  /** The name of its view's class in `ui.Views.Base`. */
  viewNameByUI = '';
  style: Placement = { x: 4, y: 46 };
  /** The time that the widget takes to appear or to fade, in ms. */
  aniTime = 100;
  /** The screens on which the widget shows. */
  appearScene: string[] = [];
  showRrackArray: ShowTrack = [];
  /** The node of the widget, created when it is first shown. */
  view?: View<Root>;

  /** Called when the view has been created. */
  createCb(): void {}
  /** Called when the widget has appeared. */
  showCb(): void {}
  /** Called when the widget has vanished. */
  hideCb(): void {}

  /** Shows or hides the widget for a screen or overlay that has opened. */
  showInSceneCheck(sceneName: string): void {
    const show = this.appearScene.includes(sceneName);
    this.showRrackArray.push({ sceneName, show });
    this.followScreen(this.styleOn(sceneName));
  }

  /**
   * Shows or hides the widget as it was before an overlay or, without a name, before the latest opening. If a newer
   * overlay is open, that decides.
   */
  hideInSceneCheck(sceneName?: string): void {
    forgetOverlay(this.showRrackArray, sceneName);
    this.followScreen();
  }

  /** Shows the widget on `parent`: by default on the layer of the widgets, with null on that of the dialogs. */
  show(style: Placement = this.style, delay = this.aniTime, parent: Box | null = baseViewObjParent): void {
    this.view ??= this.createView();
    const { view } = this;
    if (!view) return;
    (parent ?? commonViewParent).add(view);
    for (const [side, value] of Object.entries(style)) if (value) view[side as keyof Placement] = value;
    tweens.stopAll(view); // it may be fading out
    const appears = delay > 0 && !view.visible;
    view.visible = true;
    view.alpha = 1;
    if (appears) VynAni2D.scale_Alpha(view, 0, 1, 1, 1, 1, 1, delay, 0, () => this.showCb());
    else this.showCb();
  }

  move(x: number, y: number, time = 200, delay = 0, cb?: () => void): void {
    if (this.view) VynAni2D.move(this.view, x, y || this.view.y, time, cb, delay);
  }

  /** Hides the widget at once or, with `ani`, by fading. */
  hide(ani = false, cb?: () => void): void {
    const { view } = this;
    if (!view) return;
    const vanish = () => {
      view.visible = false;
      this.hideCb();
      cb?.();
    };
    tweens.stopAll(view); // or `showCb` could still be called
    if (ani) VynAni2D.fadeOut(view, 1, 0, this.aniTime, 0, vanish);
    else vanish();
  }

  /** The position of the widget on a screen that opens. */
  protected styleOn(_sceneName: string): Placement {
    return this.style;
  }

  private get latest(): ShowTrack[number] | undefined {
    return this.showRrackArray[this.showRrackArray.length - 1];
  }

  private followScreen(style = this.style): void {
    if (this.latest?.show) this.show(style);
    else this.hide();
  }

  private createView(): View<Root> | undefined {
    const Kind = ui.Views.Base[this.viewNameByUI as keyof typeof ui.Views.Base];
    const view = Kind && (new Kind() as Box as View<Root>);
    if (!view?.children.length) return undefined; // a game whose counters couldn't be loaded goes on without them
    view.visible = false;
    view.zOrder = 100;
    this.view = view;
    this.createCb();
    return view;
  }
}

const widgets = new Map<object, ViewObjBase>();
