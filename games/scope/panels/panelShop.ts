import { Box, Label, memberOf, pop, Script } from '#engine';
import { RepeatableClaim } from '#sdk';
import { PanelManager } from '../core/panelManager';
import { RIFLES } from '../core/rifles';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import type { ShopLayout } from '../layouts';
import { Showcase } from './showcase';

/** The shop: sells and equips the six rifles. */
export class PanelShop extends Script<ShopLayout> {
  declare owner: ShopLayout;

  private showcase!: Showcase;
  private readonly offers = UserDataStore.getUserData('shopData').map(() => new RepeatableClaim());

  onAwake(): void {
    PanelManager.shopUI = this;
    this.showcase = new Showcase(this.owner.isShow);
    this.owner.closeButton.on('down', this, this.close);
    for (const position of this.offers.keys()) this.bindItem(position);
    this.initItemData();
    VessikSdk.showSpot();
  }

  onDestroy(): void {
    if (PanelManager.shopUI === this) PanelManager.shopUI = null;
    SceneWorld.levelManager?.resetShopData();
  }

  /** Shows the gold, and the buttons that each rifle has now. */
  initItemData(): void {
    const gold = UserDataStore.getUserData('gold');
    this.owner.goldLabel.text = gold;
    UserDataStore.getUserData('shopData').forEach(({ name, gold: price, isTrue, playerId }, position) => {
      if (isTrue) {
        visit.rifleNumber = playerId;
        SceneWorld.levelManager?.resetShopData();
        this.showcase.show(name);
        this.owner.rifleName.text = RIFLES[playerId].title;
      }
      const isForVideo = position >= FIRST_FOR_VIDEO && price !== 0 && gold < price;
      const item = this.item(position);
      item.getChild('title', Label).text = RIFLES[playerId].title;
      item.getChild('add', Box).visible = isForVideo;
      item.getChild('buy', Box).visible = price > 0 && !isForVideo;
      item.getChild('use', Box).visible = price === isTrue;
      item.getChild('isUse', Box).visible = isTrue === 1;
      for (const label of ['buy/goldLable', 'add/tag/price']) item.getChild(label, Label).text = price;
    });
  }

  uiUpdate(): void {
    this.showcase.turn();
  }

  private bindItem(position: number): void {
    const actions = { add: this.watchFor, buy: this.buy, use: this.equip };
    for (const [name, action] of Object.entries(actions)) {
      this.item(position)
        .getChild(name, Box)
        .on('click', this, () => {
          SoundPlayer.playSound('Btn');
          action.call(this, position);
        });
    }
  }

  private buy(position: number): void {
    const { gold: price } = UserDataStore.getUserData('shopData')[position];
    if (UserDataStore.getUserData('gold') < price) {
      void PanelManager.ShowUIPanel('ShopTips', false);
      return;
    }
    UserDataStore.addGold(-price);
    this.equip(position);
  }

  private watchFor(position: number): void {
    SdkUtil.TDEvent('视频获得武器');
    this.offers[position].watchVideo(() => {
      SdkUtil.TDEvent('视频获得武器');
      this.equip(position);
    });
  }

  /** Gives the player a rifle, if he doesn't own it yet, and equips it. */
  private equip(position: number): void {
    const rifles = UserDataStore.getUserData('shopData');
    const isNew = rifles[position].gold > 0;
    for (const rifle of rifles) rifle.isTrue = 0;
    Object.assign(rifles[position], { gold: 0, isTrue: 1 });
    UserDataStore.setUserData('shopData', rifles);
    UserDataStore.saveData();
    PanelManager.gameUI?.refreshGoldUI();
    if (!this.live) return;
    this.owner.glitter.visible = isNew;
    if (isNew) {
      pop(this.owner.glitter, 0, POP_MS, { size: GLITTER_FRACTION });
      SoundPlayer.playSound('huanDan');
    }
    pop(this.item(position).getChild('rifle', Box), POP_START_FRACTION, POP_MS);
  }

  private close(): void {
    SoundPlayer.playSound('Btn');
    this.owner.destroy();
  }

  private item(position: number): Box {
    return memberOf(this.owner, `item${position}`, Box) as Box;
  }
}

const POP_MS = 400;
/** A rifle that is equipped grows from this size. */
const POP_START_FRACTION = 0.7;
/** The size of the rays behind a new rifle, with which they fill the showcase. */
const GLITTER_FRACTION = 0.5;
/** From this position on, a rifle that is too dear can be had for a video. */
const FIRST_FOR_VIDEO = 3;
