/*
 * Sells items from four tabs and keeps the shown tab and the list's selection as its only choice
 * of item. Prices are not stored but derived from that choice and the saved lists of owned ids,
 * and the sign of the price decides both the button's text and what a tap on it does. A purchase
 * changes the record, stores it and announces the new balance before the view is refreshed. Custom
 * levels differ from the other goods: once owned they can be played from here, which closes the
 * shop.
 */
import { type Box, Confetti, eases, onStageResize, type Touch, tweens } from '#engine';
import { gSdk } from '../ads/gSdk';
import { topEdge } from '../ads/topEdge';
import { watchVideo } from '../ads/watchVideo';
import { COLOR_COUNT, GARMENT_COUNT, JEWELRY_COUNT, PATTERN_COUNT } from '../core/catalogue';
import { display } from '../core/display';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { Helper } from '../core/helper';
import { VIDEO_DIAMONDS } from '../core/rewards';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { SoundManager } from '../core/soundManager';
import { TipManager } from '../core/tipManager';
import { UIManager } from '../core/uiManager';
import type { ShopCellLayout, ShopLayout } from '../layouts';
import { moveToRight } from '../scripts/GoldSpScript';
import type { Unlocked } from './UnlockDialog';

interface Tab {
  /** The list of the saved record that holds what the player owns. */
  owned: 'special' | 'jewelry' | 'color' | 'pattern';
  /**
   * Ids run from 1 to this count, while list indices start at 0, hence the `index + 1` throughout.
   */
  count: number;
  /**
   * The start of the icon's path. The id and `.png` follow, so index 2 of the first tab shows
   * `level/D-3.png`.
   */
  picture: string;
}

/** The shop: sells custom levels, accessories, colours and patterns for diamonds. */
export class ShopDialog extends Screen<ShopLayout> {
  /** Whether the player has closed the shop himself. */
  clickexit = false;
  /** The index of the shown tab; -1 until the first one is shown. */
  private tabIndex = -1;

  onAwake(): void {
    const { list } = this.owner;
    // The draw function has to be in place before `onOpening` fills the list.
    list.draw = (cell, index) => this.onListRender(cell, index);
    list.on('cell', this, (_type, index) => this.onListMouse(index));
    onStageResize(this.owner, () => this.adjustLargeUI());
    VessikSdk.showSpot();
  }

  onEnable(): void {
    if (gSdk.isQQ) gSdk.sdk.hideBlockAd();
  }

  onDisable(): void {
    if (gSdk.isQQ) gSdk.sdk.showBlockAd();
    // Leaving by way of `play` doesn't set `clickexit`, so the event is sent only after a tap on
    // the close button.
    if (gSdk.isVV && this.clickexit) EventManager.getIns().emit(EventManager.EVENT_SHOW_NATIVE);
  }

  /** Fills the list before the shop is seen. */
  onOpening(index: number): void {
    this.showTab(index);
  }

  /** Shows the tab of that index. */
  onOpened(index: number): void {
    const { btnClose, btnBuy, btnVideo } = this.owner;
    for (const button of [btnClose, btnBuy, btnVideo]) button.on('click', this, this.onClick);
    for (const [i, button] of this.tabButtons.entries()) button.on('click', this, () => this.onTabClick(i));
    // `onOpening` has already shown this tab, so with the same index this only plays the click and
    // doesn't fill the list again.
    this.onTabClick(index);
  }

  private get tabButtons() {
    const { tab0, tab1, tab2, tab3 } = this.owner;
    return [tab0, tab1, tab2, tab3];
  }

  private onTabClick(index: number): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    if (index !== this.tabIndex) this.showTab(index);
  }

  private showTab(index: number): void {
    if (index === 0) {
      GameManager.getIns().hasNewOutfit = false;
      EventManager.getIns().emit(EventManager.EVENT_OUTFIT_SEEN);
    }
    const { list } = this.owner;
    // Must be set before the list is filled, because drawing a cell, its price and its ownership
    // all read it.
    this.tabIndex = index;
    for (const [i, button] of this.tabButtons.entries()) button.state = i === index ? 1 : 0;
    // The entries are empty because a cell is drawn from its index alone; only their number
    // matters.
    list.array = Array.from({ length: TABS[index].count }, () => ({}));
    list.selectedIndex = 0;
    list.scrollTo(0);
    this.showPrice();
  }

  private onListRender(cell: ShopCellLayout, index: number): void {
    const isLevel = this.tabIndex === 0;
    const isOwned = this.isOwned(index + 1);
    const outlineColor = isOwned ? 0x48ba3f : 0x666666;
    cell.imgBg.picture = index === this.owner.list.selectedIndex ? 'main/shop_16.png' : 'main/shop_15.png';
    cell.imgIcon.set({ picture: `${TABS[this.tabIndex].picture}${index + 1}.png`, y: isLevel ? 90 : 105 });
    cell.imgIcon.scale(isLevel ? 0.8 : 1.25);
    cell.txtDesc.set({
      text: isOwned ? (isLevel ? '已解锁' : '使用中') : '未解锁',
      y: isLevel ? 160 : 178,
      outlineColor,
    });
    cell.txtLevel.set({ text: `(定制关卡${index + 1})`, outlineColor, visible: isLevel });
    cell.spStars.visible = false;
    cell.price.visible = !isOwned;
    cell.txtPrice.text = this.priceOf(index + 1);
  }

  private onListMouse(index: number): void {
    this.owner.list.selectedIndex = index;
    this.showPrice();
  }

  private onClick({ currentTarget }: Touch): void {
    const { btnClose, btnBuy, btnVideo } = this.owner;
    SoundManager.getIns().playSound(SoundManager.BTN);
    if (currentTarget === btnBuy) this.onBuy();
    if (currentTarget === btnVideo) this.onVideo();
    if (currentTarget !== btnClose) return;
    this.clickexit = true;
    this.close();
  }

  private isOwned(id: number): boolean {
    return GameManager.getIns().gameInfo[TABS[this.tabIndex].owned].includes(id);
  }

  /** The price of the selected item: 0 for a custom level that can be played, -1 for anything else that is owned. */
  private get price(): number {
    return this.priceOf(this.owner.list.selectedIndex + 1);
  }

  /**
   * The bands are searched in ascending order and the first that fits wins: level 5 is past 3 but
   * within 6, so it costs 2500. The last band ends at the tab's own count, so each listed level
   * finds a price.
   */
  private priceOf(id: number): number {
    const isLevel = this.tabIndex === 0;
    if (this.isOwned(id)) return isLevel ? 0 : -1;
    if (!isLevel) return ITEM_PRICE_DIAMONDS;
    return LEVEL_PRICES.find(({ upTo }) => id <= upTo)?.diamonds ?? 0;
  }

  private getBtnText(): string {
    if (this.price > 0) return `${this.price} 解锁`;
    return this.price === 0 ? '立即制作' : '使用中';
  }

  private showPrice(): void {
    const { txtBuy, diamond, btnBuy } = this.owner;
    const isForSale = this.price > 0;
    txtBuy.set({ text: this.getBtnText(), x: isForSale ? 80 : 55 });
    diamond.visible = isForSale;
    btnBuy.grey = this.price < 0;
  }

  /**
   * The missing selection is checked first, since a price would otherwise be worked out for id 0.
   * An owned level has price 0 and passes on to `buy`, which plays it; an owned item of another
   * tab has -1 and is ignored.
   */
  private onBuy(): void {
    const { gameInfo } = GameManager.getIns();
    if (this.owner.list.selectedIndex < 0) this.tip('请先选择衣服~');
    else if (this.price > gameInfo.gold) this.refuse();
    else if (this.price >= 0) this.buy(this.owner.list.selectedIndex + 1, this.price);
  }

  /** Shows that there are too few diamonds, and shakes the button that brings more. */
  private refuse(): void {
    const { btnVideo } = this.owner;
    this.tip('钻石不足~');
    // The angle is absolute, so repeated taps don't add up to a larger tilt.
    tweens.to(btnVideo, { rotation: TILT_DEGREES }, TILT_MS, { replace: true, done: () => settle(btnVideo) });
  }

  /**
   * Takes the price as an argument because the item's own price changes once its id is in the
   * list. With 2600 diamonds, level 4 leaves 100 and opens the unlock screen; the next tap finds
   * price 0, takes nothing, adds no second id and starts the level.
   */
  private buy(id: number, price: number): void {
    const { gameInfo } = GameManager.getIns();
    gameInfo.gold -= price;
    if (price > 0) gameInfo[TABS[this.tabIndex].owned].push(id);
    GameManager.getIns().setStorage();
    EventManager.getIns().emit(EventManager.EVENT_UPDATE_GOLD);
    if (this.tabIndex > 0) this.unlock();
    else if (price > 0) this.openUnlockDialog(id);
    else this.play(id);
  }

  private play(level: number): void {
    EventManager.getIns().emit(EventManager.EVENT_SKIP_SPECIAL, level);
    this.close();
  }

  private unlock(): void {
    this.showPrice();
    this.owner.list.refresh();
    this.tip('解锁成功~~');
    // Reuses the confetti script left by an earlier purchase, so that they don't pile up on the
    // node.
    (this.owner.getScript(Confetti) ?? this.owner.addScript(Confetti)).fountain();
  }

  /**
   * The shop stays open below, with its button already offering to play the level.
   */
  private openUnlockDialog(unlockId: number, unlockType = 0): void {
    this.showPrice();
    this.owner.list.refresh();
    const unlocked: Unlocked = { unlockId, unlockType };
    screens.open(UIManager.UNLOCK, false, unlocked);
  }

  private onVideo(): void {
    const { bglayer, btnVideo } = this.owner;
    watchVideo(this.owner, '观看完整视频才能获得钻石', () => {
      // The start point is given on the video button and converted by way of the stage, because
      // the diamonds fly on `bglayer`.
      Helper.getIns().updateGold(VIDEO_DIAMONDS, bglayer.fromStage(btnVideo.toStage({ x: 160, y: 56 })), bglayer);
    });
  }

  private adjustLargeUI(): void {
    const { bglayer, spGold, btnClose, note } = this.owner;
    bglayer.top = topEdge();
    if (!display.largeScreen()) gSdk.sdk.hideBanner();
    if (!gSdk.isWX) return;
    moveToRight(spGold);
    btnClose.x = 58;
    note.x = 112; // between the two
  }

  private tip(text: string): void {
    TipManager.Ins.showMsgTip(text, this.owner);
  }
}

/**
 * The order must match `tabButtons`, and the custom levels must stay first, since index 0 is what
 * marks them elsewhere.
 */
const TABS: readonly Tab[] = [
  { owned: 'special', count: GARMENT_COUNT, picture: 'level/D-' },
  { owned: 'jewelry', count: JEWELRY_COUNT, picture: 'level/c' },
  { owned: 'color', count: COLOR_COUNT, picture: 'level/z' },
  { owned: 'pattern', count: PATTERN_COUNT, picture: 'level/h' },
];

const ITEM_PRICE_DIAMONDS = 2000;
/** The prices of the custom levels, each for the levels up to the number `upTo`. */
const LEVEL_PRICES = [
  { upTo: 3, diamonds: 2000 },
  { upTo: 6, diamonds: 2500 },
  { upTo: GARMENT_COUNT, diamonds: 3000 },
];

const TILT_DEGREES = -5;
const TILT_MS = 90;
const SETTLE_MS = 700;

/**
 * Second half of the shake: swings the button back to upright, overshooting a little on the way.
 */
function settle(button: Box): void {
  tweens.to(button, { rotation: 0 }, SETTLE_MS, { ease: eases.elasticOut });
}
