import { clock } from '#engine';
import { endWheel } from '#sdk';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import { WKUI } from '../framework/wkUI';
import type { ui_SettleLayout } from '../layouts';

/** The wheel that multiplies the race's coins for a video. Either claim leads back to the lobby. Without coins there is only that way. */
export class UI_Settle extends WKUI<ui_SettleLayout> {
  declare openData: { isWin: boolean };
  /** One claim each time the wheel is shown. */
  private isClaimed = false;

  onAwake(): void {
    this.owner.btn_continue.on('click', this, () => this.claim(1));
  }

  onEnable(): void {
    const { owner, openData } = this;
    const coinNum = GlobalUnit.dataManager.matchCoin;
    VessikSdk.showSpot(3);
    this.isClaimed = false;
    owner.img_win.visible = openData.isWin;
    owner.img_lose.visible = !openData.isWin;
    owner.endWheel.visible = coinNum > 0;
    owner.btn_continue.visible = owner.noCoins.visible = coinNum === 0;
    owner.won.visible = false;
    owner.aniOpen.play();
    if (coinNum) this.startWheel(coinNum);
  }

  private startWheel(coinNum: number): void {
    const { owner } = this;
    const { btn_duobeilingqu, amount, itemNum } = owner;
    for (const node of [btn_duobeilingqu, amount, itemNum]) node.visible = true;
    itemNum.text = `+${coinNum * 2}`; // until the needle moves
    const wheel = owner.endWheel.getScript(endWheel) as endWheel;
    Object.assign(wheel, { coinNum, rate: 0 }); // the options can't say 0; without a rate the amount is written anew
    void wheel.initEndDuobei({
      coinNum,
      onDuobeilingquComplete: (rate) => this.claim(rate),
      onPutonglingquComplete: () => this.claim(1),
      btnSoundFun: () => GlobalUnit.audioManager.PlaySound(Resdefine.audio_button),
    });
  }

  private claim(factor: number): void {
    if (this.isClaimed) return;
    this.isClaimed = true;
    const { dataManager, uiRoot } = GlobalUnit;
    uiRoot.ui_main.shouldShowCoin = dataManager.matchCoin > 0;
    dataManager.coinCount += dataManager.matchCoin * factor;
    dataManager.Save();
    if (factor > 1) this.showWon(factor);
    else this.leave();
  }

  /** The needle has stopped: what it has brought can be read before the lobby comes. */
  private showWon(factor: number): void {
    const { won, aniWon, btn_duobeilingqu, btn_lingqu, btn_putonglingqu, checkBox, amount, itemNum } = this.owner;
    for (const node of [btn_duobeilingqu, btn_lingqu, btn_putonglingqu, checkBox, amount, itemNum])
      node.visible = false;
    this.owner.text_factor.text = `${factor}倍奖励`;
    this.owner.text_won.text = `+${GlobalUnit.dataManager.matchCoin * factor}`;
    won.visible = true;
    aniWon.play();
    GlobalUnit.audioManager.PlaySound(Resdefine.audio_win);
    clock.once(WON_TIME, this, () => this.leave());
  }

  private leave(): void {
    GlobalUnit.gameManager.ResetGame(false);
    this.HideUI();
  }
}

/** For so many ms a multiplied reward can be read. */
const WON_TIME = 1500;
