import { Confetti, files, needed, pop, stage } from '#engine';
import { RepeatableClaim } from '#sdk';
import { EUnlockType } from '../framework/enums';
import { GlobalUnit } from '../framework/globalUnit';
import { modelFile, Resdefine } from '../framework/resdefine';
import { CharactorConfig, type CharactorRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { ui_skinLayout, ui_skinLayout_item_listCell } from '../layouts';
import { CoinBurst } from './coinFlights';
import { Turntable } from './turntable';

/** The skin shop: shows all skins in a row and the selected one on a turntable, and sells or unlocks it. */
export class UI_Skin extends WKUI<ui_skinLayout> {
  override sortOrder = 2;
  private turntable!: Turntable;
  private _selectIndex = 0;
  private _selectConfig!: CharactorRow;
  /** The skin on the turntable; 0 for none. */
  private _currentShowId = 0;
  /** The skin that the player wore when the shop opened. */
  private _enterSelectId = 0;
  private readonly claim = new RepeatableClaim();
  private coins!: CoinBurst;
  private confetti!: Confetti;

  onAwake(): void {
    const { img_bg, item_list, btn_back, img_coin_unlock, btn_watchad, btn_sign, img_coin, text_coin } = this.owner;
    this.turntable = new Turntable(img_bg);
    this.coins = new CoinBurst(this.owner, img_coin, text_coin);
    this.confetti = this.owner.addScript(Confetti);
    item_list.draw = (cell, index) => this.drawCard(cell, index);
    item_list.on('select', this, this.select);
    item_list.on('cell', this, (type, index) => type === 'click' && this.select(index)); // also the selected one
    btn_back.on('click', this, this.back);
    img_coin_unlock.on('click', this, this.buy);
    btn_watchad.on('click', this, this.watchVideo);
    const onClosed = () => this.live && this.update(); // the gift may have been a skin
    btn_sign.on('click', this, () => GlobalUnit.ShowUI('ui_prefabs/ui_sign.prefab', { onClosed }));
  }

  onEnable(): void {
    VessikSdk.showSpot();
    if (!this.turntable.hook) return;
    GlobalUnit.s3d.active = false;
    this.turntable.scene.active = true;
    this.turntable.faceForward();
    this._currentShowId = 0;
    this._enterSelectId = GlobalUnit.dataManager.currentSkinId;
    this._selectIndex = CharactorConfig.dataList.findIndex(({ id }) => id === this._enterSelectId);
    this._selectConfig = CharactorConfig.dataList[this._selectIndex];
    const { item_list } = this.owner;
    item_list.array = [...CharactorConfig.dataList.map(cardOf), COMING_CARD, COMING_CARD];
    item_list.selectedIndex = this._selectIndex;
    item_list.scrollTo(Math.max(0, this._selectIndex - 1));
    this.updatePanel();
  }

  /** Dresses the home screen's swimmer in the chosen skin. */
  onDisable(): void {
    if (!this.turntable.hook) return;
    const { dataManager, gameManager, s3d } = GlobalUnit;
    const skin = CharactorConfig.data[dataManager.currentSkinId];
    if (skin.id !== this._enterSelectId) gameManager.UpdateMainPlayer(skin);
    GlobalUnit.mainPlayer.Init(skin);
    dataManager.Save();
    s3d.active = true;
    this.turntable.scene.active = false;
  }

  override _OnUpdate(): void {
    this.turntable.animate();
  }

  private drawCard(cell: ui_skinLayout_item_listCell, index: number): void {
    const skin = CharactorConfig.dataList[index];
    const { dataManager } = GlobalUnit;
    cell.img_use.visible = skin?.id === dataManager.currentSkinId;
    cell.img_mask.visible = skin !== undefined && !dataManager.IsSkinUnlocked(skin.id);
    cell.img_select.visible = index === this._selectIndex;
  }

  /** Shows a skin, and puts it on unless it is locked. */
  private select(index: number): void {
    const skin = CharactorConfig.dataList[index];
    const { dataManager } = GlobalUnit;
    const isPutOn = skin && skin.id !== dataManager.currentSkinId && dataManager.IsSkinUnlocked(skin.id);
    if (!skin || (index === this._selectIndex && !isPutOn)) return;
    this._selectIndex = index;
    this._selectConfig = skin;
    if (isPutOn) {
      dataManager.currentSkinId = skin.id;
      dataManager.Save();
    }
    this.update();
    GlobalUnit.audioManager.PlayRoleSound(`role/${voiceOf(index)}`);
  }

  private update(): void {
    this.updatePanel();
    this.owner.item_list.refresh();
  }

  private updatePanel(): void {
    const { owner, _selectConfig: skin } = this;
    owner.text_hint1.text = skin.intro_str1;
    owner.text_hint2.text = skin.intro_str2;
    owner.text_coin.text = Math.round(GlobalUnit.dataManager.coinCount);
    owner.text_fly.text = Math.round(skin.fly_prop);
    owner.text_hit.text = Math.round(skin.hit_prop);
    owner.text_speed.text = Math.round(skin.speed_prop);
    this.showUnlock(skin);
    if (skin.id !== this._currentShowId) void this.showModel(skin);
  }

  /** Shows the control that leads to the skin, or the mark that the player has it. */
  private showUnlock({ id, unlock_type, unlock_value }: CharactorRow): void {
    const { img_unlock, img_coin_unlock, btn_watchad, btn_sign, text_unlock_coin, adTxt } = this.owner;
    const { dataManager } = GlobalUnit;
    const isOwned = dataManager.IsSkinUnlocked(id);
    if (!isOwned && (unlock_type === EUnlockType.Default || !EUnlockType[unlock_type])) {
      console.error('未处理的类型', this._selectConfig);
      return;
    }
    img_unlock.visible = isOwned;
    img_coin_unlock.visible = !isOwned && unlock_type === EUnlockType.Coin;
    btn_watchad.visible = !isOwned && unlock_type === EUnlockType.AD;
    btn_sign.visible = !isOwned && unlock_type === EUnlockType.Sign;
    text_unlock_coin.text = Math.round(unlock_value);
    adTxt.text = `免费领取(${dataManager.GetUnlockProgress(id)}/${unlock_value})`;
  }

  /** Shows a skin once its model has been loaded, or the one that has been selected meanwhile. */
  private async showModel(skin: CharactorRow): Promise<void> {
    this._currentShowId = skin.id;
    await needed(() => files.load(modelFile(skin.model_path)));
    const path = modelFile(this._selectConfig.model_path);
    if (files.has(path)) this.turntable.show(path);
  }

  private buy(): void {
    const { dataManager } = GlobalUnit;
    const { id, unlock_value } = this._selectConfig;
    if (dataManager.IsSkinUnlocked(id)) return;
    if (dataManager.coinCount < unlock_value) {
      GlobalUnit.ShowUI('ui_prefabs/ui_getCoin.prefab', { text_coin: this.owner.text_coin, coins: this.coins });
      return;
    }
    dataManager.coinCount -= unlock_value;
    this.unlock(id);
    dataManager.Save();
    this.update();
  }

  private watchVideo(): void {
    const { id, unlock_value } = this._selectConfig;
    const { dataManager } = GlobalUnit;
    this.claim.watchVideo(() => {
      const progress = dataManager.GetUnlockProgress(id) + 1;
      if (progress >= unlock_value) this.unlock(id);
      else dataManager.SetUnlockProgress(id, progress);
      dataManager.Save();
      if (this.live) this.update();
    });
  }

  /** Gives the player a skin, and puts it on if he is still looking at it. */
  private unlock(id: number): void {
    GlobalUnit.dataManager.UnlockSkin(id);
    if (!this.live || id !== this._selectConfig.id) return;
    GlobalUnit.dataManager.currentSkinId = id;
    this.celebrate();
  }

  private celebrate(): void {
    const { img_unlock } = this.owner;
    this.turntable.celebrate();
    this.confetti.burst({ x: stage.width / 2, y: stage.height * 0.42 });
    pop(img_unlock, 0, OWNED_POP_MS);
    GlobalUnit.audioManager.PlaySound(Resdefine.audio_win);
  }

  private back(): void {
    const { ui_main } = GlobalUnit.uiRoot;
    this.HideUI();
    ui_main.visible = false; // free coins may have shown the home screen already, with an old count
    ui_main.visible = true;
  }
}

function cardOf({ icon_path, name }: CharactorRow): object {
  return {
    img_icon: { picture: `roleicon/${icon_path}`, scaleX: 0.9, scaleY: 0.9 },
    item_bg: 'skin/card.png',
    text_name: name,
  };
}

/** The number of a skin's voice, by its index in the shop: 1, 7, 2, 8, 3 and so on. */
function voiceOf(index: number): number {
  return index % 2 ? 6 + (index + 1) / 2 : index / 2 + 1;
}

const OWNED_POP_MS = 350;
/** The placeholder for a skin to come. */
const COMING_CARD = { img_icon: '', item_bg: 'skin/wait.png', text_name: '' };
