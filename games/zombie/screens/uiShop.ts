/*
 * Drives the shop screen, where a click on a list entry picks the gun that the buy button and the
 * three upgrade buttons then act on. updateviewById stores that gun's id in shopIndex, and the
 * methods that draw, buy and upgrade read it from there. Purchases go through plugins.data; when
 * it refuses one, the coin screen opens and nothing is redrawn. Visibility also serves as state:
 * onBuyBtnFun and remindToBuy read back what showOffer has set, and showPayable reads the full
 * mark set by updateTrack, so the tracks must be drawn before the payable prices.
 */
import { Picture } from '#engine';
import { page, type QuickGame } from '#sdk';
import { GameData } from '../framework/gameData';
import {
  GUN_COUNT,
  type GunEntry,
  hasUpgradedLook,
  MAX_GUN_LEVEL,
  newGun,
  PlayerData,
  UPGRADED_LEVEL,
} from '../framework/playerData';
import { Switch } from '../framework/plimsyADPlugin';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { GUN_PRICES } from '../framework/prices';
import { stage } from '../framework/stage';
import type { ShopItemLayout, ShopLayout } from '../layouts';
import { GunShow } from './gunShow';
import { gainOf, promiseOf, showGunStats, statOfTrack, TRACKS } from './gunStats';
import { gunPicture } from './packagePicture';
import { bounce, praise } from './praise';
import { Purse } from './purse';
import { showGunItem, showPayableItems, TAG_COLORS, tickGunInUse } from './shopItems';
import { uiBase } from './uiBase';
import { openInsert } from './uiOverlay';

/** The shop: sells guns and their upgrades. */
export class uiShop extends uiBase<ShopLayout> {
  /** The price of each gun, by its id. */
  gunPrice = GUN_PRICES;
  /** The gun that is shown. */
  shopIndex = 2;

  private items: ShopItemLayout[] = [];
  /**
   * Created in onFinished after the first updateviewById, so nothing on that path may use it.
   */
  private gunShow!: GunShow;

  override onFinished(): void {
    const { _view: view } = this;
    this.onHide();
    const { item1, item2, item3, item4, item5 } = view;
    this.items = [item1, item2, item3, item4, item5];
    for (const [i, item] of this.items.entries()) {
      // onClickItem reads this text back with Number as the gun's id, so it has to stay a bare
      // number.
      item.title.text = String(i + 1);
      item.on('click', this, () => this.onClickItem(item));
      showGunItem(item, i + 1, this.gunPrice[i + 1]);
    }
    view.BuyBtn.on('click', this, this.onBuyBtnFun);
    view.upgrade1.on('click', this, this.onUpgrade1);
    view.upgrade2.on('click', this, this.onUpgrade2);
    view.upgrade3.on('click', this, this.onUpgrade3);
    view.close.on('click', this, this.onCloseShop);
    this.onSelectItem(PlayerData.GunNum);
    this.updateviewById(PlayerData.GunNum);
    tickGunInUse(this.items);
    this.gunShow = new GunShow(view.gunShow);
    new Purse(view.purse, view.Gold);
    view.guide.visible = PlayerData.isGuide === 0;
    stage.on('UpdateGold', this, this.showPayable);
  }

  onOpenShop(): void {
    VessikSdk.showSpot();
    this.onShow();
    openInsert(Switch.shopDelay);
  }

  onCloseShop(): void {
    PlimsyTools.playBtnSound();
    this.onHide();
  }

  /** Frames one gun of the list, and greys the others. */
  private onSelectItem(id: number): void {
    for (const [i, { select, n3 }] of this.items.entries()) {
      select.visible = i + 1 === id;
      n3.grey = i + 1 !== id;
    }
  }

  /**
   * An entry numbered above GUN_COUNT is framed but has no gun to show: the controller stays on
   * the page between, and shopIndex keeps the gun shown before.
   */
  private onClickItem(item: ShopItemLayout): void {
    this.gunShow.stop();
    this.CloseGuide();
    const id = Number(item.title.text);
    this.onSelectItem(id);
    this._view.c1.show(Page.between);
    if (id > GUN_COUNT) return;
    this.updateviewById(id);
  }

  /** Shows a gun with its upgrades and its offer. */
  private updateviewById(id: number): void {
    const owned = plugins.data.checkGun(id);
    const gun = owned ?? newGun(id);
    // Has to come before the calls below, since updateTrack, showStats and showPayable take the
    // gun from shopIndex and not from a parameter.
    this.shopIndex = id;
    this.showForms(gun);
    for (const track of TRACKS) this.updateTrack(track);
    this.showOffer(owned ? (id === PlayerData.GunNum ? 'inUse' : 'equip') : 'buy');
    this._view.price.text = String(this.gunPrice[id]);
    this._view.c1.show(owned ? Page.owned : Page.notBought);
    this.showStats();
    this.showPayable();
  }

  /** Shows the gun, its strength, and the outline of its upgraded look. */
  private showForms(gun: GunEntry): void {
    const { photo, strength, evolved, shadow } = this._view;
    photo.picture = gunPicture(gun);
    strength.text = (!plugins.data.checkGun(gun.id) && promiseOf(gun.id)) || STRENGTHS[gun.id - 1];
    evolved.visible = gun.id !== 1 && !hasUpgradedLook(gun);
    shadow.picture = gunPicture({ id: gun.id, level: [UPGRADED_LEVEL, UPGRADED_LEVEL, UPGRADED_LEVEL] });
  }

  private showStats(): void {
    const gun = plugins.data.checkGun(this.shopIndex) ?? newGun(this.shopIndex);
    showGunStats(this._view, gun, plugins.data.checkGun(PlayerData.GunNum));
  }

  /** Shows the level of an upgrade track, and the price of the next one. */
  private updateTrack(track: number): void {
    // Tracks count from 1 and the arrays from 0: track 3 reads level[2] and cost[2]. A gun that
    // isn't owned shows the levels of a new one.
    const { level } = plugins.data.checkGun(this.shopIndex) ?? newGun(this.shopIndex);
    const button = this.trackButton(track);
    const isFull = level[track - 1] >= MAX_GUN_LEVEL;
    const cost = GameData.getGunConfig(this.shopIndex, level).cost[track - 1];
    button.level.text = String(level[track - 1]);
    // Guns other than 1 aim for UPGRADED_LEVEL first; once they reach it, the goal moves on to
    // MAX_GUN_LEVEL. Gun 1 aims for the maximum from the start.
    button.goal.text = `/${this.shopIndex !== 1 && level[track - 1] < UPGRADED_LEVEL ? UPGRADED_LEVEL : MAX_GUN_LEVEL}`;
    button.n1.text = isFull ? '' : String(cost);
    button.coin.visible = !isFull;
    button.full.visible = isFull;
    button.grey = isFull;
  }

  private trackButton(track: number): ShopLayout['upgrade1'] {
    const { upgrade1, upgrade2, upgrade3 } = this._view;
    return [upgrade1, upgrade2, upgrade3][track - 1];
  }

  /**
   * Makes one of the three pictures visible and hides the other two. onBuyBtnFun later decides by
   * these flags whether a press equips, buys or does nothing.
   */
  private showOffer(offer: keyof typeof LOOKS): void {
    const { BuyBtn, price, n2 } = this._view;
    for (const look of Object.values(LOOKS)) BuyBtn.getChild(look, Picture).visible = look === LOOKS[offer];
    price.visible = n2.visible = offer === 'buy';
  }

  private onBuyBtnFun(): void {
    const { [LOOKS.equip]: equip, [LOOKS.inUse]: inUse } = this._view;
    if (inUse.visible) return;
    if (equip.visible) this.equip();
    else this.buy();
  }

  private equip(): void {
    GameData.tryGun = null; // or the gun on trial would stay in use
    plugins.data.equipGun(this.shopIndex);
    tickGunInUse(this.items);
    this.showPayable();
    this.showOffer('inUse');
    this.showStats();
    bounce(this._view.photo);
    PlimsyTools.playEquipSound();
    GameData.setGunInfo();
    plugins.game.changeGun();
  }

  /**
   * Buying doesn't equip: the button turns to the equip offer, and it takes another press to use
   * the gun.
   */
  private buy(): void {
    const price = this.gunPrice[this.shopIndex];
    if (!plugins.data.buyGun(this.shopIndex, price)) {
      plugins.ui.uiOpenGetCoin();
      return;
    }
    const gun = newGun(this.shopIndex);
    PlimsyTools.playBuySound();
    showGunItem(this.items[this.shopIndex - 1], this.shopIndex, price);
    this.showForms(gun);
    this.showOffer('equip');
    this._view.c1.show(Page.owned);
    this.showPayable();
    this.gunShow.welcome(gun);
  }

  private onUpgrade1(): void {
    this.CloseGuide();
    this.upgrade(1);
  }

  /**
   * The reminder doesn't end the press; upgrade itself returns early for a gun that isn't owned.
   */
  private onUpgrade2(): void {
    this.remindToBuy();
    this.upgrade(2);
  }

  private onUpgrade3(): void {
    this.remindToBuy();
    this.upgrade(3);
  }

  private remindToBuy(): void {
    const qg = page.qg as QuickGame | undefined;
    const text = '请先购买枪械';
    // The price is visible only with the buy offer, so it tells that the gun isn't owned. Without
    // page.qg no toast appears.
    if (this._view.price.visible) qg?.showToast({ title: text, message: text, icon: 'none', duration: 1500 });
  }

  private upgrade(track: number): void {
    const gun = plugins.data.checkGun(this.shopIndex);
    if (!gun || gun.level[track - 1] >= MAX_GUN_LEVEL) return;
    // Taken before the upgrade, because it holds the price to pay and the values that the gain is
    // measured from.
    const before = GameData.getGunConfig(gun.id, gun.level);
    if (!plugins.data.upgrade(gun.id, before.cost[track - 1], track)) {
      plugins.ui.uiOpenGetCoin();
      return;
    }
    PlimsyTools.playUpgradSound();
    this.updateTrack(track);
    this.showPayable();
    showGunItem(this.items[gun.id - 1], gun.id, this.gunPrice[gun.id]);
    // The entry isn't fetched again, so this and the steps below rely on plugins.data.upgrade
    // raising the levels in gun itself.
    this.showForms(gun);
    this.showStats();
    const gain = gainOf(track, before, GameData.getGunConfig(gun.id, gun.level));
    // Only the step that brings a track to UPGRADED_LEVEL can start the evolution; a step beyond
    // it gets the ordinary praise.
    if (hasUpgradedLook(gun) && gun.level[track - 1] === UPGRADED_LEVEL) this.gunShow.evolve(gun);
    else this.praiseUpgrade(track, gain);
  }

  private praiseUpgrade(track: number, gain: string): void {
    bounce(statOfTrack(this._view, track));
    const { upgrades, board } = this._view;
    const { x, y } = this.trackButton(track);
    // The button's y counts from the upgrades box, so the box's own y is added: 600 for the box
    // and 40 for the button give 640.
    praise(board, { x, y: upgrades.y + y }, gain);
  }

  private CloseGuide(): void {
    if (PlayerData.isGuide !== 0) return;
    this._view.guide.visible = false;
    plugins.data.updateGuide(1);
  }

  /** Highlights the prices that the player can pay. */
  private showPayable(): void {
    showPayableItems(this.items, this.gunPrice, this.shopIndex);
    const gun = plugins.data.checkGun(this.shopIndex);
    const { cost } = GameData.getGunConfig(this.shopIndex, gun?.level);
    for (const track of TRACKS) {
      const { tag, n1, plus, full } = this.trackButton(track);
      // Gold equal to the cost is enough: 500 pays a cost of 500 but not 501. A full track is
      // never payable, whatever the gold.
      const isPayable = gun !== null && !full.visible && PlayerData.Gold >= cost[track - 1];
      tag.color = isPayable ? TAG_COLORS.payable : TAG_COLORS.dear;
      // For a gun that isn't owned the price keeps the plain colour, though the tag is dear and
      // the plus hidden.
      n1.color = isPayable || !gun ? PAYABLE_PRICE_COLOR : DEAR_PRICE_COLOR;
      plus.visible = isPayable;
    }
  }
}

/** The pictures of the big button, by its offer. */
const LOOKS = { buy: 'n0', equip: 'n4', inUse: 'n5' } as const;

/** The pages of the shop's controller. */
enum Page {
  between = 0,
  owned = 1,
  notBought = 2,
}

/** The strength of each gun. */
const STRENGTHS = [
  '老步枪，换弹最快',
  '射速比老步枪更快',
  '手提炮，威力翻倍',
  '单发伤害全场最高',
  '射速最快，弹匣最大',
];

const PAYABLE_PRICE_COLOR = 0xffffff;
const DEAR_PRICE_COLOR = 0xff9c8f;
