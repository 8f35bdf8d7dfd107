import * as VynClick from './click';
import { NameBase } from './scene/layouts';
import { openAboveWidgets, returnToPreviousScene } from './scene/manager';
import { type Placement, ViewObjBase } from './scene/viewObj';

/** The button that goes back to the previous screen. It shows on screens that are opened with it. */
export class _BtnReturn extends ViewObjBase {
  override viewNameByUI = 'ReturnBtnObjUI';

  override createCb(): void {
    if (this.view) VynClick.btnOnUp(this.view, this, returnToPreviousScene);
  }
}

/** The button that opens the developers' screen. No player sees it. */
export class _GameManagerBtn extends ViewObjBase {
  override viewNameByUI = 'GameManagerBtnObjUI';
  override style: Placement = { right: 20, bottom: 20 };

  override createCb(): void {
    if (this.view) VynClick.btnOnUp(this.view, this, () => void openAboveWidgets(NameBase.GameManager));
  }
}

export let ReturnBtn: _BtnReturn;

export class Init {
  readonly VynCommon = 'VynCommon';

  /** `BtnGameManager` is unused: the developers' button only shows by `_GameManagerBtn.ins.show()`. */
  constructor(set: { ReturnBtn: { appearScene: string[] }; BtnGameManager?: { appearScene: string[] } }) {
    ReturnBtn = new _BtnReturn();
    ReturnBtn.appearScene = set.ReturnBtn.appearScene;
  }
}
