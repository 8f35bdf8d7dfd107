import * as VynClick from './click';
import { returnToPreviousScene } from './scene/manager';
import { ViewObjBase } from './scene/viewObj';

/** Goes back to the screen before. It shows on screens that are opened with it. */
export class _BtnReturn extends ViewObjBase {
  override viewNameByUI = 'ReturnBtnObjUI';

  override createCb(): void {
    if (this.view) VynClick.btnOnUp(this.view.btnReturn, this, returnToPreviousScene);
  }
}

export let ReturnBtn: _BtnReturn;

export class Init {
  readonly VynCommon = 'VynCommon';

  constructor(set: { ReturnBtn: { appearScene: string[] } }) {
    ReturnBtn = new _BtnReturn();
    ReturnBtn.appearScene = set.ReturnBtn.appearScene;
  }
}
