import { Box, clock, onStageResize, type Picture, stage } from '#engine';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { GlobalUnit } from '../framework/globalUnit';
import { MatterManager } from '../framework/matterManager';
import { Resdefine } from '../framework/resdefine';
import type { RankRow } from '../framework/tables';
import { WKUI } from '../framework/wkUI';
import type { UI_MainLayout } from '../layouts';
import { ButtonGlowEffect } from './buttonGlowEffect';
import { CoinBurst } from './coinFlights';
import { UIRankProgressCmp } from './uiRankProgressCmp';
import { UIRebornCardTipCmp } from './uiRebornCardTipCmp';

/** The home screen: shows the player's swimmer, his rank and his coins, and opens everything else. */
export class UI_Main extends WKUI<UI_MainLayout> {
  override sortOrder = 1;
  /** Whether the last race has brought coins, which fly in when the home screen is shown next. */
  shouldShowCoin = false;
  /** A new rank that the home screen has yet to celebrate. */
  rankInfo: RankRow | null = null;

  rankView!: UIRankProgressCmp;
  rebornTip!: UIRebornCardTipCmp;
  private coins!: CoinBurst;

  get img_coin(): Picture {
    return this.owner.img_coin;
  }
  get btn_map(): Box {
    return this.owner.img_btn_map;
  }
  get map_tip(): Box {
    return this.owner.img_tip;
  }

  onAwake(): void {
    GlobalUnit.uiRoot.ui_main = this;
    const { progress_rank, img_reborn_bg, text_coin } = this.owner;
    this.rankView = progress_rank.getScript(UIRankProgressCmp) as UIRankProgressCmp;
    this.rebornTip = img_reborn_bg.getScript(UIRebornCardTipCmp) as UIRebornCardTipCmp;
    this.rebornTip.Init();
    this.wire();
    this.decorate();
    this.visible = false;
    this.coins = new CoinBurst(this.owner, this.img_coin, text_coin);
    this.checkSign();
    this.showAgeRating();
  }

  override onVisible(): void {
    this.owner.touchable = true;
    const { coinCount, rebornCardCount, campionCount } = GlobalUnit.dataManager;
    VessikSdk.showBanner();
    GlobalUnit.audioManager.PlayMusic(Resdefine.audio_bg);
    if (this.shouldShowCoin) this.ShowGetCoin();
    else this.owner.text_coin.text = Math.round(coinCount);
    this.shouldShowCoin = false;
    this.rebornTip.text_num.text = Math.round(rebornCardCount);
    this.owner.text_campion.text = Math.round(campionCount);
    this.rankView.UpdateInfo();
    if (this.rankInfo) GlobalUnit.ShowUI('ui_prefabs/ui_rank_upgrade.prefab', { rankInfo: this.rankInfo });
    this.rankInfo = null;
    this.map_tip.visible = GlobalUnit.dataManager.HasMapNew();
  }

  /** Animates coins to the counter, which then shows the new count. */
  ShowGetCoin(): void {
    this.coins.play(() => {
      this.owner.text_coin.text = Math.round(GlobalUnit.dataManager.coinCount);
    });
    this.visible = true;
  }

  /** Shows by a dot on the sign-in button that a gift waits, and hides the button after the last one. */
  checkSign(): void {
    const { isGetSignReward, curSignDay } = GlobalUnit.dataManager;
    this.owner.img_sign_red.visible = !isGetSignReward;
    this.owner.btn_sign.visible = curSignDay < 7 || !isGetSignReward;
  }

  private wire(): void {
    const { img_btn_single, img_btn_multi, btn_skin, btn_sign, btn_set, btn_addCoin } = this.owner;
    const open = (name: string, openData?: object) => () => GlobalUnit.ShowUI(`ui_prefabs/${name}.prefab`, openData);
    img_btn_single.on('click', this, () => this.startMatch(true));
    img_btn_multi.on('click', this, () => this.startMatch(false));
    btn_skin.on('click', this, () => {
      this.visible = false;
      GlobalUnit.ShowUI('ui_prefabs/ui_skin.prefab');
    });
    this.btn_map.on('click', this, open('ui_map'));
    btn_sign.on('click', this, open('ui_sign'));
    btn_set.on('click', this, open('ui_set', { isSet: true }));
    btn_addCoin.on('click', this, open('ui_getCoin'));
    DispatcherMrg.ins.on(MatterManager.Events_MatterReady, this, this._UpdateADState);
  }

  /** Starts the gleam of the start buttons, and the wobble of the others. */
  private decorate(): void {
    const { img_btn_single, img_btn_multi, btn_skin, btn_sign } = this.owner;
    new ButtonGlowEffect(img_btn_single);
    clock.once(SECOND_GLOW_MS, this, () => new ButtonGlowEffect(img_btn_multi));
    [btn_skin, this.btn_map, btn_sign].forEach((button, i) => {
      const wobble = () => VessikSdk.wobbleAni(button, 6);
      if (i) clock.once(WOBBLE_INTERVAL_MS * i, this, wobble);
      else wobble();
    });
  }

  private showAgeRating(): void {
    const node = this.owner.panle.add(new Box());
    onStageResize(node, () => node.set({ x: stage.width - 70, y: stage.height * 0.3 - 100 }));
    VessikSdk.showAge({ node, size: { width: 72, height: 91.5 } });
  }

  /**
   * Offers a locked skin for a trial before the race, if there is one. Either way a race follows, so the home screen takes
   * no touches until it is shown again: a screen opened meanwhile would lie over the race. For the same reason, a race
   * doesn't start while a screen is being loaded.
   */
  private startMatch(isSingle: boolean): void {
    if (GlobalUnit.isOpeningUI) return;
    this.owner.touchable = false;
    const trySkin = GlobalUnit.dataManager.GetTrySkinConfig();
    if (trySkin) GlobalUnit.ShowUI('ui_prefabs/ui_skin_try.prefab', { isSingle, trySkin });
    else GlobalUnit.gameManager.StartMatch(isSingle, null);
  }

  /** Does nothing: the home screen has no room for promotional material. */
  private _UpdateADState(): void {}
}

/** The time from the first start button's gleam to the second one's. */
const SECOND_GLOW_MS = 1200;
const WOBBLE_INTERVAL_MS = 2000;
