import { Label } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';

/** The home screen's counter of revive cards, with a button for another one. */
export class UIRebornCardTipCmp extends WKUI {
  Init(): void {
    this.FindChild('img_add')?.on('click', this, () => {
      GlobalUnit.ShowUI('ui_prefabs/ui_try_reborn.prefab', { isSingle: true, isStart: false });
    });
  }

  get text_num(): Label {
    return this.owner.getChild('text_num', Label);
  }
}
