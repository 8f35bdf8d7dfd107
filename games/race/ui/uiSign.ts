/*
 * Shows a row of sign-in days and hands out the gift of the current one. Each opening checks the
 * date, makes a new `Claim` and draws the days from the sign table and the player's saved state.
 * Claiming marks the day as done, grants its gift and opens the panel with the extra gift, which a
 * video grants before it closes the screen. Closing passes control back to the home screen and to
 * whoever opened this one.
 */
import { Confetti, clock, stage } from '#engine';
import { Claim, FastDelayDisplay, type RewardCheckBox } from '#sdk';
import { EGiftType } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';
import { SignConfig, type SignRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { ui_signLayout, ui_signLayout_item_listCell } from '../layouts';
import { giftIcon, grant } from './gifts';
import { createRewardChoice } from './rewardChoice';
import { checkDate } from './signDays';

/**
 * The daily sign-in: gives a gift a day, and another one for a video. A day that is missed costs nothing; the next gift
 * comes on the first day after the last one was claimed.
 */
export class UI_SIgn extends WKUI<ui_signLayout> {
  override sortOrder = 2;
  declare openData: { onClosed(): void } | null;
  private choice!: RewardCheckBox;
  /** The extra gift of this opening, which a video pays for. */
  private claim = new Claim();
  private confetti!: Confetti;
  /** Whether coins were claimed, which fly to the home screen's counter when the screen closes. */
  private hasCoins = false;

  onAwake(): void {
    const { item_list, btn_get, btn_get_add, btn_Close, btn_No, btn_lingqu, btn_nothank } = this.owner;
    this.choice = createRewardChoice(this.owner);
    this.confetti = this.owner.addScript(Confetti);
    item_list.draw = (cell, index) => this.drawDay(cell, SignConfig.dataList[index]);
    btn_get.on('click', this, this.claimGift);
    for (const button of [btn_get_add, btn_lingqu]) button.on('click', this, this.watchVideo);
    for (const button of [btn_Close, btn_No, btn_nothank]) button.on('click', this, this.close);
  }

  onEnable(): void {
    const { owner } = this;
    VessikSdk.showSpot();
    GlobalUnit.dataManager.saveOpenSignEd(1);
    checkDate();
    new FastDelayDisplay(owner.btn_Close);
    this.choice.show();
    this.claim = new Claim();
    // The last row of the table gets no cell.
    owner.item_list.array = SignConfig.dataList.slice(0, -1).map(dayRecord);
    owner.box_add.visible = false;
    clock.everyFrames(2, this, this.turnLight);
    this.showClaimed();
    owner.aniOpen.play();
  }

  onDisable(): void {
    clock.stop(this, this.turnLight);
  }

  /**
   * With `curSignDay` 3 and its gift still open, days 1 and 2 are marked as over and 3 as today.
   * Once it is claimed, all three are over and no day is today's.
   */
  private drawDay(cell: ui_signLayout_item_listCell, { id, gift_type }: SignRow): void {
    const { curSignDay, isGetSignReward } = GlobalUnit.dataManager;
    if (id > DAYS_IN_ROW) cell.x += (cell.width + this.owner.item_list.gapX) / 2; // centres three days below four
    const isOver = id < curSignDay || (id === curSignDay && isGetSignReward);
    cell.imgSign.visible = cell.imgGray.visible = isOver;
    cell.imgToday.visible = id === curSignDay && !isOver;
    // A kind without an entry leaves the picture's area as it is.
    cell.imgReward.set(GIFT_AREAS[gift_type] ?? {});
  }

  /**
   * The flag is set before anything is granted, so a second click gives nothing. A day without a
   * row in the table still counts as claimed, but brings no gift and no extra offer.
   */
  private claimGift(): void {
    const { dataManager } = GlobalUnit;
    if (dataManager.isGetSignReward) return;
    dataManager.isGetSignReward = true;
    const day = SignConfig.data[dataManager.curSignDay];
    if (day) {
      grant(day.gift_type, day.gift_value);
      this.celebrate(day);
      this.offerExtra(day);
    }
    this.showClaimed();
    // Moves today's cell from the mark for today to the one for claimed days.
    this.owner.item_list.refresh();
  }

  private celebrate({ gift_type }: SignRow): void {
    this.confetti.burst({ x: stage.width / 2, y: stage.height * 0.42 });
    GlobalUnit.audioManager.PlaySound(Resdefine.audio_win);
    // Only ever switches the flag on, so a later gift of another kind doesn't cancel the flight of
    // coins claimed before.
    this.hasCoins ||= gift_type === EGiftType.Coin;
  }

  private offerExtra({ add_type, add_value }: SignRow): void {
    const { box_add, img_change, lab_Reward_add } = this.owner;
    img_change.set({ picture: giftIcon(add_type, add_value), ...EXTRA_AREAS[add_type] });
    lab_Reward_add.text = Math.round(add_value);
    box_add.visible = true;
  }

  /**
   * The day and the claim are those of the click, not of the video's end. If the screen has been
   * opened again meanwhile, `onEnable` has replaced `this.claim`: the late video still grants its
   * gift, but doesn't close the new opening.
   */
  private watchVideo(): void {
    const day = SignConfig.data[GlobalUnit.dataManager.curSignDay];
    const { claim } = this;
    claim.watchVideo(() => {
      if (day) grant(day.add_type, day.add_value);
      this.hasCoins ||= day?.add_type === EGiftType.Coin;
      if (claim === this.claim) this.close();
    });
  }

  private showClaimed(): void {
    const { isGetSignReward } = GlobalUnit.dataManager;
    this.owner.btn_get.visible = !isGetSignReward;
    this.owner.lab_get.visible = isGetSignReward;
  }

  /**
   * A field and not a method, so that `onDisable` can stop the clock with the very function that
   * `onEnable` passed to it, with `this` already bound.
   */
  private readonly turnLight = (): void => {
    this.owner.imgCon.rotation += 5;
  };

  /**
   * The coins fly only if the home screen is visible; the flag is cleared either way, so that the
   * next opening starts without it. `openData` may be null, as `onClosed` is for openers that must
   * redraw, such as the skin shop.
   */
  private close(): void {
    this.HideUI();
    const { ui_main } = GlobalUnit.uiRoot;
    ui_main.checkSign();
    if (this.hasCoins && ui_main.visible) ui_main.ShowGetCoin();
    this.hasCoins = false;
    this.openData?.onClosed();
  }
}

/**
 * The keys are the names of the cell's children. A skin is labelled by its kind, other gifts by
 * their amount, such as "x2".
 */
function dayRecord({ id, gift_type, gift_value }: SignRow): object {
  return {
    imgReward: giftIcon(gift_type, gift_value),
    labDay: `第${id}天`,
    labReward: gift_type === EGiftType.Skin ? '皮肤' : `x${gift_value}`,
  };
}

const DAYS_IN_ROW = 4;

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The area of a day's gift in its cell, by the gift's kind. */
const GIFT_AREAS: Record<number, Area> = {
  [EGiftType.Coin]: { x: 45, y: 55, width: 58, height: 58 },
  [EGiftType.Skin]: { x: 23, y: 37, width: 102, height: 102 },
  [EGiftType.RebornCard]: { x: 5, y: 36, width: 137, height: 104 },
};

/** The area of the extra gift in its panel, by the gift's kind. */
const EXTRA_AREAS: Record<number, Area> = {
  [EGiftType.Coin]: { x: 313, y: 468, width: 130, height: 130 },
  [EGiftType.Skin]: { x: 222, y: 395, width: 300, height: 300 },
  [EGiftType.RebornCard]: { x: 204, y: 415, width: 307, height: 232 },
};
