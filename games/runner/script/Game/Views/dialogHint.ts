import type { DialogHintLayout } from '../../../layouts';
import { VynDate, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';

/** The entry dialog of the endless mode: one run a day is free, each further one takes a video. */
export class DialogHint extends VynScene.SceneBase<DialogHintLayout> {
  private isClosing = false;

  override vynOnAwake(): void {
    const { boxTitle, btnCloseDouble, boxFreeWord, boxADWord } = this.owner;
    boxTitle.visible = btnCloseDouble.visible = false;
    boxFreeWord.visible = GameData.Level.todayFree;
    boxADWord.visible = !GameData.Level.todayFree;
  }

  override vynButton(): void {
    const { btnConfirmDouble, btnCancelDouble, btnCloseDouble } = this.owner;
    const { Level } = GameData;
    const enterFree = () => {
      Level.freeLastDate = VynDate.Now.date;
      this.enter();
    };
    this.btnOnUpADCondition(btnConfirmDouble, () => !Level.todayFree, this.enter, enterFree);
    for (const button of [btnCancelDouble, btnCloseDouble]) this.btnOnUp(button, () => this.close());
  }

  /** Starts an endless run. An entry whose video ends after the dialog has closed is kept for the next start. */
  private readonly enter = () => {
    if (this.isClosing || !this.live) {
      GameData.Level.endlessFreeNum += 1;
      return;
    }
    this.openData.onBtnConfirm();
    this.close();
  };

  private close(): void {
    this.isClosing = true;
    this.closeScene();
  }
}
