import type { Point } from '#engine';
import { Switch } from '../framework/plimsyADPlugin';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import type { InsertLayout } from '../layouts';
import { uiBase } from './uiBase';

/** The insert frame: shows native ads of phone makers' runtimes. Elsewhere it hides itself at once. */
export class uiInsert extends uiBase<InsertLayout> {
  private home: Point = { x: 0, y: 0 };

  override onFinished(): void {
    const { _view: view } = this;
    this.onHide();
    view.zOrder = TOP_Z_ORDER;
    view.close.on('click', this, this.doCloseView);
    view.frame.on('click', this, this.insertClick);
    this.home = { x: view.frame.x, y: view.frame.y };
  }

  openWithPos(x?: number, y?: number): void {
    const { frame, icon, adid } = this._view;
    frame.set(x && y ? { x, y } : this.home);
    this.onShow();
    const draw = PlimsyTools.random(0, 100);
    if (draw < plugins.ad.valueOf(Switch.nativeChance)) {
      console.log('开关打开');
      if (plugins.ad.onShowNativeInsert(icon, adid)) return;
    }
    this.closeView();
    plugins.ad.showInsert();
  }

  private closeView(): void {
    this.onHide();
  }

  /** Closes the frame. A remote switch can make the button miss some taps. */
  private doCloseView(): void {
    const draw = PlimsyTools.random(0, 100);
    const limit = plugins.ad.valueOf(Switch.closeChance);
    if (!limit || draw <= limit) this.closeView();
  }

  private insertClick(): void {
    const { icon, adid } = this._view;
    if (plugins.ad.onNativeInsertReportClick(adid.text)) {
      icon.picture = '';
      adid.text = '';
    }
    this.closeView();
  }
}

/** The frame lies above all other screens. */
const TOP_Z_ORDER = 1000;
