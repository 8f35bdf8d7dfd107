import { Box, Label, memberOf, pop, Script } from '#engine';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { VideoOffer } from '../core/videoOffer';
import type { ShopLayout } from '../layouts';
import { MANNERS } from '../level/rifleManner';
import { NewRifle } from './newRifle';
import { Showcase } from './showcase';

/** From this position on, a rifle that is too dear can be had for a video. */
const FIRST_FOR_VIDEO = 3;

/** Sells and equips the six rifles. */
export class PanelShop extends Script<ShopLayout> {
  declare owner: ShopLayout;

  private showcase!: Showcase;
  private newRifle!: NewRifle;
  private hasNewRifle = false;
  private readonly offers = UserDataStore.getUserData('shopData').map(() => new VideoOffer());

  onAwake(): void {
    PanelManager.shopUI = this;
    this.showcase = new Showcase(this.owner.isShow);
    this.newRifle = new NewRifle(this.owner);
    this.owner.closeButton.on('down', this, this.close);
    for (const position of this.offers.keys()) this.bindItem(position);
    this.initItemData();
    VessikSdk.showSpot();
  }

  /** The level may end with the shop open, and closes it. */
  onDestroy(): void {
    if (PanelManager.shopUI === this) PanelManager.shopUI = null;
    SceneWorld.levelManager?.resetShopData();
    if (this.hasNewRifle) SceneWorld.levelManager?.playerComponent?.reload();
  }

  /** Shows what can be done with each rifle now. */
  initItemData(): void {
    const gold = UserDataStore.getUserData('gold');
    this.owner.goldLabel.text = gold;
    UserDataStore.getUserData('shopData').forEach(({ gold: price, isTrue, playerId }, position) => {
      if (isTrue) {
        UserDataStore.slefPlayerId = playerId;
        SceneWorld.levelManager?.resetShopData();
        this.preview(position);
      }
      const isForVideo = position >= FIRST_FOR_VIDEO && price !== 0 && gold < price;
      const item = this.item(position);
      item.getChild('title', Label).text = MANNERS[playerId].name;
      item.getChild('add', Box).visible = isForVideo;
      item.getChild('buy', Box).visible = price > 0 && !isForVideo;
      item.getChild('use', Box).visible = price === isTrue;
      item.getChild('isUse', Box).visible = isTrue === 1;
      item.getChild('buy/goldLable', Label).text = price;
    });
  }

  uiUpdate(): void {
    this.showcase.turn();
  }

  /** Shows a rifle, owned or not, and says what it does to crooks. */
  private preview(position: number): void {
    const { name, playerId } = UserDataStore.getUserData('shopData')[position];
    this.showcase.show(name);
    this.owner.rifleName.text = MANNERS[playerId].name;
    this.owner.rifleMotto.text = MANNERS[playerId].motto;
  }

  private bindItem(position: number): void {
    this.item(position).on('click', this, () => {
      this.preview(position); // its buttons' clicks come here, too
      for (const node of [this.owner.rifleMotto, this.item(position)]) pop(node, 0.85, 300);
    });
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

  /** Makes a rifle the player's own and takes it into his hands. */
  private equip(position: number): void {
    const rifles = UserDataStore.getUserData('shopData');
    const isNew = rifles[position].gold > 0;
    for (const rifle of rifles) rifle.isTrue = 0;
    Object.assign(rifles[position], { gold: 0, isTrue: 1 });
    UserDataStore.setUserData('shopData', rifles);
    UserDataStore.saveData();
    PanelManager.gameUI?.refreshGoldUI();
    if (!this.owner) return;
    this.initItemData();
    this.hasNewRifle ||= isNew;
    if (isNew) this.newRifle.show(rifles[position]);
    pop(this.item(position), 0.85, 400);
  }

  private close(): void {
    SoundPlayer.playSound('Btn');
    this.owner.destroy();
  }

  private item(position: number): Box {
    return memberOf(this.owner, `item${position}`, Box) as Box;
  }
}
