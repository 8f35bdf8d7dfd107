import { Box, clock, type Label, Picture, type Timeline, tweens } from '#engine';
import { PlatformT } from '#sdk';
import { hasGiant } from '../battle/giants';
import { GameData } from '../framework/gameData';
import { applyHallSettings } from '../framework/hallSettings';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import type { HomeLayout, LevelButtonLayout } from '../layouts';
import { showerCoins } from './coinShower';
import { enterBattle } from './enterBattle';
import { payableUpgrade } from './gunStats';
import { HomeCrowd } from './homeCrowd';
import { gunPicture } from './packagePicture';
import { remark, throwStars } from './praise';
import { Purse } from './purse';
import { uiBase } from './uiBase';

/** The home screen: starts battles, and opens the shop and the settings. Behind it is the arena of the current level. */
export class uiHome extends uiBase<HomeLayout> {
  /** The lit level button, 1 to 5. */
  curAniIndex = 0;

  private levelImgList: Picture[] = [];
  private levelAniList: Timeline[] = [];
  private levelTxtList: Label[] = [];

  private purse!: Purse;
  private readonly crowd = new HomeCrowd();
  private readonly corners = [new Box(), new Box()];
  /** Whether the screen is being left. Its buttons do nothing then. */
  private isLeaving = false;
  /** The gold when the last battle began. */
  private lastGold = 0;
  /** The show of the coins that the last battle has paid. */
  private coins?: Box;

  override onFinished(): void {
    stage.emit('CloseLoading');
    const { music, sound, shock } = PlayerData;
    PlatformT.readHallSettings(applyHallSettings, { music: music === 1, sound: sound === 1, vibrate: shock === 1 });
    this.levelImgList = this.levelButtons.map(({ n0 }) => n0);
    this.levelAniList = this.levelButtons.map(({ t0 }) => t0);
    this.levelTxtList = this.levelButtons.map(({ level }) => level);
    this.lightLevel();
    plugins.game.initPlugin();
    this.bindButtons();
    this.CreateAge();
    this.purse = new Purse(this._view.purse, this._view.Gold, (gold) => this.numFormat(gold));
    this.onPageIn();
    this.crowd.show();
    stage.on('UpdateGold', this, this.showGun); // it is also emitted when guns change
    clock.once(BANNER_DELAY_MS, this, () => VessikSdk.showBanner());
    void plugins.arts.loadLater();
  }

  /** Shows the player's state, and slides in after `delay` seconds. */
  onPageIn(delay = 0.5): void {
    const { _view: view } = this;
    this.isLeaving = false;
    this.purse.show();
    this.showGun();
    view.level.text = String(PlayerData.Level);
    view.stand.play();
    for (const corner of this.corners) {
      corner.x = CORNER_UNITS.hiddenX;
      tweens.to(corner, { x: CORNER_UNITS.x }, CORNER_SLIDE_MS, { delay: delay * 1000, replace: true });
    }
    const loop = () => {
      this.levelAniList[this.curAniIndex - 1].play(0, true);
      view.startBtnAni.play(0, true);
    };
    view.out.stop();
    view.in.play(0, false, { delay: delay * 1000, done: loop });
    const first = PlayerData.Level - this.curAniIndex;
    for (const [i, label] of this.levelTxtList.entries()) label.text = `第${first + i + 1}关`;
  }

  override onHide(): void {
    super.onHide();
    this.crowd.hide();
    this.coins?.destroy();
    plugins.game.fireworks.stop();
    this.lastGold = PlayerData.Gold;
  }

  onEndToHome(): void {
    this.onShow();
    const pulse = this.levelAniList[this.curAniIndex - 1];
    pulse.stop();
    pulse.show(0); // or the beaten level would stay large
    this._view.stand.play();
    const lastIndex = this.curAniIndex;
    this.lightLevel();
    this.onPageIn(0);
    if (lastIndex === 5 && this.curAniIndex === 1) clock.once(PARTY_DELAY_MS, this, this.celebrateFive);
    this.coins = showerCoins(PlayerData.Gold - this.lastGold);
    this.crowd.show();
    void plugins.arts.loadLater();
  }

  /** Celebrates five beaten levels: stars jump along their buttons, and fireworks follow. */
  private celebrateFive = (): void => {
    if (this.isLeaving || plugins.game.state) return;
    const last = PlayerData.Level - 1;
    remark(this.levelButtons[2], { x: 60, y: -70 }, `第${last - 4}～${last}关全部通过！`, 48);
    for (const [i, button] of this.levelButtons.entries()) {
      clock.once(i * PARTY_GAP_MS, button, () => throwStars(button, { x: 60, y: 56 }, 8));
    }
    PlimsyTools.playSound('win');
    plugins.game.fireworks.start();
  };

  onOutAni(onComplete?: () => void): void {
    this.isLeaving = true;
    this._view.in.stop();
    this._view.out.play(0, false, { done: onComplete });
  }

  numFormat(num: number): string {
    if (num > 1e11) return `${Math.floor(num / 10_000)}万`;
    if (num > 1e8) return `${Math.floor(num / 1000)}千`;
    return String(num);
  }

  enterGame(): void {
    if (!enterBattle()) this.onPageIn(0);
  }

  /** Fills the corner: in the hall with the button back to it, on some other hosts with the age badge. */
  private CreateAge(): void {
    for (const corner of this.corners) this._view.add(corner).set({ x: CORNER_UNITS.hiddenX, y: CORNER_UNITS.y });
    const [age, back] = this.corners;
    VessikSdk.showAge({ node: age, size: AGE_BADGE_UNITS });
    void VessikSdk.showH5ReturnBtn(back);
  }

  private get levelButtons(): LevelButtonLayout[] {
    const { level1, level2, level3, level4, level5 } = this._view;
    return [level1, level2, level3, level4, level5];
  }

  private bindButtons(): void {
    const { _view: view } = this;
    const bind = (button: Box, handler: () => void) =>
      button.on('click', this, () => {
        if (this.isLeaving) return;
        PlimsyTools.playBtnSound();
        handler();
      });
    bind(view.btn_add, () => plugins.ui.uiOpenGetCoin());
    bind(view.topBar.getChild('set', Picture), () => plugins.ui.uiOpenSeting());
    bind(view.shopBtn, () => plugins.ui.uiOpenShop());
    bind(view.startBtn, () => this.onOpenGameViewFun());
    for (const [i, button] of this.levelButtons.entries()) {
      button.on('click', this, () => this.onLevelBtnFun(i + 1));
    }
  }

  private onOpenGameViewFun(): void {
    this.onOutAni(() => {
      if (GameData.CheckGetTryGunData()) plugins.ui.uiOpenTryGun();
      else this.enterGame();
    });
  }

  /** Starts the battle of the lit level. The others can't be played. */
  private onLevelBtnFun(index: number): void {
    if (this.isLeaving || index !== this.curAniIndex) return;
    PlimsyTools.playBtnSound();
    this.onOutAni(() => this.enterGame());
  }

  /** Lights the button of the current level, one of a group of five. */
  private lightLevel(): void {
    this.curAniIndex = ((PlayerData.Level - 1) % 5) + 1;
    for (const [i, { done, lock, giant }] of this.levelButtons.entries()) {
      giant.visible = hasGiant(PlayerData.Level - this.curAniIndex + i + 1);
      this.levelImgList[i].grey = i + 1 !== this.curAniIndex;
      done.visible = i + 1 < this.curAniIndex;
      lock.visible = i + 1 > this.curAniIndex;
    }
  }

  /** Shows the equipped gun on the shop's button, with a dot if it can be upgraded. */
  private showGun(): void {
    this._view.dot.visible = payableUpgrade() !== undefined;
    const gun = PlayerData.checkGun(PlayerData.GunNum);
    if (gun) this._view.gun.picture = gunPicture(gun);
  }
}

/** The position of the button to the hall, or of the age badge, and the x from which it slides in. */
const CORNER_UNITS = { x: 86, y: 300, hiddenX: -100 };
const AGE_BADGE_UNITS = { width: 72, height: 91.5 };
const CORNER_SLIDE_MS = 500;
const BANNER_DELAY_MS = 1000;
/** The time from the return to the home screen until a fifth level is celebrated. */
const PARTY_DELAY_MS = 900;
/** The time between the stars of two level buttons when a fifth level is celebrated. */
const PARTY_GAP_MS = 130;
