import type { DialogCommonLayout } from '../../layouts';
import { SceneBase } from './sceneBase';

/** The names of the animations by which the frame of a dialog opens and closes. */
export enum EmDialogCommonOpenAniType {
  none = 'none',
  open_popup = 'open_popup',
  open_popupRotate = 'open_popupRotate',
}

export enum EmDialogCommonCloseAniType {
  none = 'none',
  close_shrink = 'close_shrink',
}

/** The script of a dialog in the common frame. */
export abstract class CommonDialogBase extends SceneBase<DialogCommonLayout> {
  openAnitype = EmDialogCommonOpenAniType.open_popup;
  closeAniType = EmDialogCommonCloseAniType.close_shrink;

  /** The frame. */
  get Doalog(): DialogCommonLayout {
    return this.owner;
  }

  /** Does nothing: a dialog has a button of its own. */
  protected override showReturn(): void {}
}
