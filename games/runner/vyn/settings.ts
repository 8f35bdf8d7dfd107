import { NameBase } from './scene/layouts';
import { openScene } from './scene/manager';
import { ViewObjBase } from './scene/viewObj';

export * from './set';

/** The button that opens the settings. A game that uses it names a view for it. */
export class Button extends ViewObjBase {
  override createCb(): void {
    this.view?.on('click', this, (touch) => {
      touch.stopPropagation();
      openScene(NameBase.Set);
    });
  }
}
