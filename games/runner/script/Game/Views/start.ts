import { clock, createLayout, loadLayout, needed, stage } from '#engine';
import { layouts, type StartLayout } from '../../../layouts';
import { VynClick, VynControl, VynCurrency, VynDialogue, VynScene } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import { MOST_KEYS } from '../data/rewards';
import { ROAD_NAMES } from '../data/roadNames';
import { GameEvent } from '../events';
import { LevelMode, ResType } from '../gameEnum';
import { loadOtherScreens } from '../readiness';
import { GameSceneName as Name } from '../sceneNames';
import { isBeginner } from './beginner';
import { showKeys } from './keys';
import { LEVEL_STAMINA, startRun } from './runStart';

/** The home screen: the girl dances on the road, and a tap beside the buttons starts a run. */
export class Start extends VynScene.SceneBase<StartLayout> {
  private isEndlessNext = false;

  override vynOnAwake(): void {
    this.showCurMode();
    VessikSdk.showBanner();
  }

  override vynEvent(): void {
    this.evRegister(GameEvent.updateKeyNumStart, (openLottery?: boolean) => this.updateKey(openLottery));
    this.evRegister(GameEvent.levelSkipped, this.showSkip);
  }

  override vynButton(): void {
    const { startPic, btnCheckIn, btnLottery, btnLuckyWheel, btnSkin, btnCutMode, btn_set } = this.owner;
    this.btnOnDown(startPic, () => (isEndless() ? this.startEndless() : this.startLevel()));
    this.btnOnUp(btnCheckIn, () => this.openOverlayScene(Name.CheckIn));
    this.btnOnUp(btnLuckyWheel, () => this.openOverlayScene(Name.LuckyWheel));
    this.btnOnUp(btnSkin, () => this.openScene(Name.Skin, null, true));
    this.btnOnUp(btnCutMode, () => this.changeMode());
    this.btnOnUp(btn_set, () => void openSettings());
    const lacksKeys = () => GameData.Lottery.KeyNum < MOST_KEYS;
    this.btnOnUpADCondition(btnLottery, lacksKeys, this.addKey, this.openLottery);
  }

  override vynOpenAniAfter(): void {
    clock.once(RED_DOTS_DELAY_MS, this, () => this.evNotify(GameEvent.redDotHint));
    clock.once(LOADING_DELAY_MS, loadOtherScreens, loadOtherScreens);
    if (this.wantsCheckIn()) this.openOverlayScene(Name.CheckIn);
    else this.updateKey(true);
  }

  /**
   * Whether the daily sign-in opens by itself: never after a won level, and at the very first start only when the player
   * comes back to the home screen.
   */
  private wantsCheckIn(): boolean {
    const isWelcome = VynControl.Login.totalNum > 1 || this.openNum === 2;
    return isWelcome && this.openData.whereFrom !== Name.Victory && !GameData.CheckIn.today;
  }

  private startLevel(): void {
    if (VynCurrency.Stamina.num < LEVEL_STAMINA) {
      VynDialogue.showTips('体力不够了！');
      this.openOverlayScene(Name.ADGetReward, { type: ResType.Stamina });
      return;
    }
    const { level } = VynControl.Game;
    if (level > 1) this.openOffer(level);
    else startRun(this);
    VessikSdk.onGameStart(LevelMode.common, level);
  }

  /** Offers something to try before the run: on odd levels wings, while there are unowned ones, else the sprint. */
  private openOffer(level: number): void {
    const id = level % 2 ? GameData.Skin.getRanSkinTryByWing() : undefined;
    if (id) this.openScene(Name.SkinTry, { id });
    else this.openScene(Name.PropTry);
  }

  private startEndless(): void {
    const { Level } = GameData;
    const onBtnConfirm = () => {
      Level.endlessFreeNum += 1;
      this.enterEndless();
    };
    if (Level.endlessFreeNum > 0) this.enterEndless();
    else {
      const type = VynDialogue.EmDialogHint.Double;
      void VynDialogue.openDialogHint({ type, content: '是否开启无尽模式', onBtnConfirm });
    }
  }

  private enterEndless(): void {
    this.openScene(Name.PropTry);
    VessikSdk.onGameStart(LevelMode.endless, 1);
    this.isEndlessNext = true;
  }

  /**
   * Spends the entry of an endless run only when the next screen has opened, so that a lost network doesn't take it.
   */
  override vynOnDisable(): void {
    if (this.isEndlessNext) GameData.Level.endlessFreeNum -= 1;
  }

  private showCurMode(): void {
    const { btnCutMode, lbEndlessTitle, lbLevel, lbHow, imgCost } = this.owner;
    imgCost.visible = !isEndless();
    lbEndlessTitle.visible = isEndless();
    lbLevel.visible = !isEndless();
    lbHow.visible = !isEndless();
    if (!isBeginner()) lbHow.text = ROAD_NAMES[VynControl.Game.level - 1]?.[0] ?? '';
    lbLevel.text = `第 ${VynControl.Game.levelDisplay} 关`;
    btnCutMode.picture = `Game/UI/img_home_btn_${isEndless() ? 'putong' : 'wujin'}.png`;
    if (isEndless()) Control3D.showEndLess();
    else Control3D.showMainScene();
  }

  /** Shows the next level when the video for a skip ends late. A run that is already starting keeps its road. */
  private readonly showSkip = () => {
    if (!VynScene.sceneControl[Name.Levels]?.live) this.showCurMode();
  };

  /** Switches between levels and endless mode behind a cover, with all input blocked until then. */
  private changeMode(): void {
    const { Diamond, Stamina } = VynCurrency;
    const { aniChangeMode } = this.owner;
    VynClick.Filter.setValue(VynClick.EmfilterType.none);
    Diamond.hide();
    Stamina.hide();
    aniChangeMode.once('label', this, () => {
      Diamond.show();
      Stamina.show();
      GameData.Level.mode = isEndless() ? LevelMode.common : LevelMode.endless;
      this.showCurMode();
      VynClick.Filter.setValue(VynClick.EmfilterType.all);
    });
    aniChangeMode.play();
  }

  /** Adds a key, also when the video ends after this screen has closed; the chests only open on the home screen. */
  private readonly addKey = () => {
    GameData.Lottery.KeyNum += 1;
    this.evNotify(GameEvent.updateKeyNumStart, [true]);
    const { key1Ani, key2Ani, key3Ani } = this.owner;
    if (this.live) [key1Ani, key2Ani, key3Ani][GameData.Lottery.KeyNum - 1]?.play();
  };

  private readonly openLottery = () => this.openOverlayScene(Name.Lottery, { whereFrom: Name.Start });

  /** Redraws the key icons. With `openLottery`, a full set of keys opens the chests. */
  private updateKey(openLottery = false): void {
    const { KeyNum } = GameData.Lottery;
    showKeys(this.owner);
    this.owner.btnLotteryADPic.visible = KeyNum < MOST_KEYS;
    if (KeyNum >= MOST_KEYS && openLottery) clock.once(LOTTERY_DELAY_MS, this, this.openLottery);
  }
}

const RED_DOTS_DELAY_MS = 500;
const LOADING_DELAY_MS = 1000;
const LOTTERY_DELAY_MS = 100;

function isEndless(): boolean {
  return GameData.Level.mode === LevelMode.endless;
}

/** Adds the settings dialog to the stage. The scene manager doesn't know it. */
async function openSettings(): Promise<void> {
  const layout = await needed(() => loadLayout(layouts.Setting));
  if (!stage.find('Setting')) stage.add(createLayout(layout).set({ name: 'Setting' }));
}
