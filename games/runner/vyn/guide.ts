import { commonViewParent } from './scene/manager';
import * as VynStorage from './storage';
import { ui } from './views';

/** Gives the game its tutorial, unless the player has been through it. */
export class Init {
  readonly VynGuide = 'VynGuide';

  constructor(view: GuideBase) {
    if (view.guideCompelet) return;
    view.visible = false;
    commonViewParent.add(view);
  }
}

/** The view of the tutorial, above the screens and their widgets. */
export class GuideBase extends ui.Views.Base.GuideUI {
  /** Whether the tutorial is over, for good. */
  get guideCompelet(): boolean {
    return over().value;
  }
  set guideCompelet(isOver: boolean) {
    over().value = isOver;
    if (isOver) this.leave();
  }
}

function over(): VynStorage.TpBoolVariable {
  return VynStorage.bool('Guide/guideCompelet', null, false);
}
