import { endWheel, SpotKind } from '#sdk';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import { WKUI } from '../framework/wkUI';
import type { ui_SettleLayout } from '../layouts';

/** The wheel: multiplies the race's coins for a video. Either claim leads back to the home screen. */
export class UI_Settle extends WKUI<ui_SettleLayout> {
  declare openData: { isWin: boolean };

  onEnable(): void {
    const { owner, openData } = this;
    const coinNum = GlobalUnit.dataManager.matchCoin;
    VessikSdk.showSpot(SpotKind.result);
    owner.img_win.visible = openData.isWin;
    owner.img_lose.visible = !openData.isWin;
    owner.aniOpen.play();
    const wheel = owner.endWheel.getScript(endWheel) as endWheel;
    // As an option, 0 coins would count as missing. Without a rate, the wheel writes the amount again.
    Object.assign(wheel, { coinNum, rate: 0 });
    void wheel.initEndDuobei({
      coinNum,
      onDuobeilingquComplete: (rate) => this.claim(rate),
      onPutonglingquComplete: () => this.claim(1),
      btnSoundFun: () => GlobalUnit.audioManager.PlaySound(Resdefine.audio_button),
    });
  }

  private claim(factor: number): void {
    const { dataManager, gameManager, uiRoot } = GlobalUnit;
    uiRoot.ui_main.shouldShowCoin = dataManager.matchCoin > 0;
    dataManager.coinCount += dataManager.matchCoin * factor;
    dataManager.Save();
    gameManager.ResetGame(false);
    this.HideUI();
  }
}
