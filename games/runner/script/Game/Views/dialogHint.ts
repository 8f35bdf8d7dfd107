import type { DialogHintLayout } from '../../../layouts';
import { VynDate, VynScene } from '../../../vyn/vyn';
import * as GameData from '../data/gameData';

/** The way into an endless run: one a day is free, each further one takes a video. */
export class DialogHint extends VynScene.SceneBase<DialogHintLayout> {
  override vynOnAwake(): void {
    const { boxFreeWord, boxADWord } = this.owner;
    boxFreeWord.visible = GameData.Level.todayFree;
    boxADWord.visible = !GameData.Level.todayFree;
  }

  override vynButton(): void {
    const { btnConfirmDouble, btnCancelDouble } = this.owner;
    const { Level } = GameData;
    const enterFree = () => {
      Level.freeLastDate = VynDate.Now.date;
      this.enter();
    };
    const enterPaid = () => {
      if (this.live) this.enter();
      else Level.endlessFreeNum += 1; // for the next time
    };
    this.btnOnUpADCondition(btnConfirmDouble, () => !Level.todayFree, enterPaid, enterFree);
    this.btnOnUp(btnCancelDouble, () => this.closeScene());
  }

  private enter(): void {
    this.openData.onBtnConfirm();
    this.closeScene();
  }
}
