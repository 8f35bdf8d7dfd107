import { clock, pop } from '#engine';
import { Claim, FastDelayDisplay, type RewardCheckBox } from '#sdk';
import { EGiftType } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { WKUI } from '../framework/wkUI';
import type { UI_DeadLayout } from '../layouts';
import { grant } from './gifts';
import { createRewardChoice } from './rewardChoice';
import { wayPercent } from './wayPercent';

/**
 * The revive offer: brings a player who has dropped out back for a card or a video, within nine seconds. The race goes on
 * and may end meanwhile.
 */
export class UI_Dead extends WKUI<UI_DeadLayout> {
  /** The time from one count to the next, in ms. */
  private readonly _perCount = 1000;
  /** The seconds in which the player can still accept. */
  private _countDown = COUNTDOWN_SECONDS;
  private claim = new Claim();
  private choice!: RewardCheckBox;

  onAwake(): void {
    GlobalUnit.uiRoot.ui_dead = this;
    const { btn_reborn_card, btn_reborn_ad, btn_lingqu, btn_nothank } = this.owner;
    this.choice = createRewardChoice(this.owner);
    btn_reborn_card.on('click', this, this.useCard);
    for (const button of [btn_reborn_ad, btn_lingqu]) button.on('click', this, this.watchVideo);
    btn_nothank.on('click', this, this.refuse);
    this.visible = false;
  }

  override onVisible(): void {
    const { owner } = this;
    VessikSdk.showSpot();
    this.claim = new Claim();
    this._countDown = COUNTDOWN_SECONDS;
    this.showCountDown();
    owner.text_hint.text = `已完成${wayPercent()}%`;
    clock.once(this._perCount, this, this.tick);
    GlobalUnit.uiRoot.root.ani_dead_init.play();
    this.offer();
  }

  override onUnvisible(): void {
    clock.stop(this, this.tick);
  }

  /** Shows the button for a revive card, or without one the buttons for a video. */
  private offer(): void {
    const { btn_reborn_card, btn_reborn_ad, btn_lingqu, btn_nothank, checkBox, text_reborn_count } = this.owner;
    const { rebornCardCount } = GlobalUnit.dataManager;
    const hasCard = rebornCardCount > 0;
    text_reborn_count.text = Math.round(rebornCardCount);
    btn_reborn_card.visible = hasCard;
    btn_reborn_ad.visible = !hasCard;
    if (!hasCard) {
      this.choice.show();
      return;
    }
    btn_nothank.visible = true;
    checkBox.visible = btn_lingqu.visible = false;
    new FastDelayDisplay(btn_nothank);
  }

  /** Counts a second down, unless a video is out. */
  private readonly tick = (): void => {
    clock.once(this._perCount, this, this.tick);
    if (this.claim.isVideoOut) return;
    this._countDown -= 1;
    this.showCountDown();
    if (this._countDown <= 0) this.refuse();
  };

  private showCountDown(): void {
    const { text_time } = this.owner;
    text_time.text = this._countDown;
    pop(text_time, 1.35, POP_MS);
  }

  private useCard(): void {
    const { dataManager } = GlobalUnit;
    if (this.refuseAfterEnd() || dataManager.rebornCardCount <= 0) return;
    this.claim.take(() => {
      dataManager.rebornCardCount -= 1;
      dataManager.Save();
      this.revive();
    });
  }

  /** A video that ends when the offer or the race is over pays with a revive card. */
  private watchVideo(): void {
    if (this.refuseAfterEnd()) return;
    const { claim } = this;
    claim.watchVideo(() => {
      const isOpen = this.visible && this.claim === claim;
      if (isOpen && !this.refuseAfterEnd()) {
        this.revive();
        return;
      }
      grant(EGiftType.RebornCard, 1);
      if (this.visible) this.offer(); // the next one, which can take the card
    });
  }

  /** Refuses if the race is over for everybody: no card or video is spent on it then. Returns whether it is over. */
  private refuseAfterEnd(): boolean {
    const { isEnd } = GlobalUnit.gameManager;
    if (isEnd) this.refuse();
    return isEnd;
  }

  private revive(): void {
    this.visible = false;
    GlobalUnit.gameManager.Reborn();
  }

  private refuse(): void {
    if (!this.visible) return;
    this.visible = false;
    GlobalUnit.uiRoot.ui_end.ShowEnd(true);
  }
}

const COUNTDOWN_SECONDS = 9;
const POP_MS = 260;
