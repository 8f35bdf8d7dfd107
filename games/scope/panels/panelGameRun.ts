import {
  Box,
  eases,
  memberOf,
  type Photo,
  Picture,
  type Point,
  pop,
  Script,
  stage,
  type Touch,
  type TouchEvents,
  tweens,
} from '#engine';
import { PlatformT } from '#sdk';
import { isRange } from '../core/configData';
import { GoldCounter } from '../core/goldCounter';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { VideoOffer } from '../core/videoOffer';
import type { GameRunLayout } from '../layouts';
import { MISSIONS } from '../level/looks/missions';
import { partsOf } from '../level/looks/visits';
import { GameState, StartStep } from '../level/states';
import { isClaimDue } from './panelSignIn';
import { createPortrait } from './portrait';

/** A person in the target counter. */
export interface NpcCounterIcon {
  /** His icon while he lives, and when he has been hit. */
  a: Box;
  b: Box;
  isShow: boolean;
}

const FREE_GOLD = 2000;
/** A stage of this height has room for the counters above the scope. */
const ROOMY = 1440;
const ICON_WIDTH = 60;
/** In the first levels a hand shows how to drag. */
const GUIDED_LEVELS = 2;
/** How long later levels show what is to be done, in ms. */
const REMINDER = 2200;
/** How far the line that says what to do lies above the bottom: over the hand's arrow, or just over the fire button. */
const [TIP_OVER_GUIDE, TIP_OVER_BUTTON] = [416, 348];
/** Of a target without a portrait. */
const [LIVING, FALLEN] = ['game/Image_game_05', 'game/Image_game_06'];

/** The HUD of a level. Opening it loads the level; until the first touch it also is the game's main menu. */
export class PanelGameRun extends Script<GameRunLayout> {
  declare owner: GameRunLayout;

  /** The level is loading. */
  loadGame = true;
  /** A trial may still be offered in this level. */
  isShowPush = true;
  /** What the next touch does. */
  gameStartType: StartStep = UserDataStore.gameStartType;
  /** The level is ready for the touch that begins play. */
  gamePrepare = false;
  /** Holds the icons of the target counter. */
  sp: Box | null = null;

  private gold!: GoldCounter;
  private readonly goldOffer = new VideoOffer();
  private readonly radarOffer = new VideoOffer();
  private isRadarPaid = false;

  onAwake(): void {
    PanelManager.gameUI?.owner?.destroy();
    PanelManager.gameUI = this;
    void SceneWorld.onSceneLoaded();
    this.bindButtons();
    this.bindTouches();
    this.owner.lvLabel.text = `第 ${UserDataStore.getUserData('activeLevel')} 关`;
    this.gold = this.owner.goldLabel.addScript(GoldCounter);
    this.fireOpenRootShow(0);
    this.zdUiIsShow(5);
    this.showReadTipsUI2(false);
    this.owner.hongdian.visible = false;
    this.owner.signDot.visible = isClaimDue();
    this.showRifleDot();
  }

  onDestroy(): void {
    if (PanelManager.gameUI === this) PanelManager.gameUI = null;
  }

  /** The level has been loaded. */
  sceneLoadOver(): void {
    const { loadPanel } = this.owner;
    this.fireOpenRootShow(0); // after a failed load, another scene may have come
    this.zdUiIsShow(5);
    this.showMission();
    loadPanel.touchable = false;
    tweens.to(loadPanel, { alpha: 0 }, 250, { delay: 50, done: () => (loadPanel.visible = false) });
    this.loadGame = false;
    if (this.isRadarPaid) SceneWorld.levelManager?.npcPositionTips();
    if (UserDataStore.isShowSignIn && isClaimDue()) void PanelManager.ShowUIPanel('SignIn', false);
    else if (this.gold.isBehind) this.showCoins(this.owner); // the prize of the last level
    VessikSdk.showBanner();
    PlatformT.readHallSettings(({ music, sound, vibrate }) => {
      UserDataStore.setUserData('music', music);
      UserDataStore.setUserData('sound', sound);
      UserDataStore.setUserData('shake', vibrate);
      SoundPlayer.applySwitches();
    });
    SoundPlayer.applySwitches();
    SoundPlayer.playMusic('BGM');
  }

  /** What is going on here, until the first touch. */
  private showMission(): void {
    const { mission, missionTitle, missionTask, tipTask } = this.owner;
    [missionTitle.text, missionTask.text] = MISSIONS[UserDataStore.levelSceneId][partsOf(SceneWorld.lastLook).model];
    tipTask.text = missionTask.text;
    pop(mission, 0, 420, { delay: 350 });
  }

  /** One icon for each target; `faces` says whose portraits they show, unless there are photos. */
  addNpcShowUi(count: number, faces: string[] = [], photos: Photo[] = []): NpcCounterIcon[] {
    this.sp?.destroy();
    const row = new Box().set({ width: ICON_WIDTH * count, height: ICON_WIDTH, anchor: 0.5, x: 360, y: 190 });
    this.sp = this.owner.npcShowRoot.add(row);
    return Array.from({ length: count }, (_, i) => {
      const icon = (isCaught: boolean) => {
        const portrait = faces[i]
          ? createPortrait(faces[i], photos[i], isCaught)
          : new Picture().set({ picture: `UIRes/${isCaught ? FALLEN : LIVING}.png` });
        return row.add(portrait.set({ x: ICON_WIDTH * i, visible: !isCaught }));
      };
      return { a: icon(false), b: icon(true), isShow: true };
    });
  }

  /** Moves the icons of the target counter to their places in a new order. */
  sortNpcShowUi(icons: NpcCounterIcon[]): void {
    icons.forEach(({ a, b }, i) => {
      for (const picture of [a, b]) tweens.to(picture, { x: ICON_WIDTH * i }, 300, { ease: eases.quadOut });
    });
  }

  /** Shows the bullets that are left; only the ranges count them. */
  zdUiIsShow(count: number): void {
    const { owner } = this;
    owner.zdUIRoot.visible = isRange(UserDataStore.levelSceneId) && count >= 0;
    for (let number = 1; number <= 5; number += 1) {
      const isLoaded = count >= 6 - number;
      memberOf(owner, `zdUi${number}`, Picture)?.set({ visible: isLoaded });
      memberOf(owner, `zdUi${number}_1`, Picture)?.set({ visible: !isLoaded });
    }
    if (owner.zdUIRoot.visible && count === 1) this.showLastBullet();
  }

  private showLastBullet(): void {
    PanelManager.showWords('最后一发！');
    pop(this.owner.zdUi5, 1.8, 700);
  }

  /** The fire button: 1 at rest, 2 pressed, else hidden. */
  fireShow(mode: number): void {
    this.owner.fireBut.visible = mode === 1;
    this.owner.fireButBg.visible = mode === 2;
  }

  /** 0 shows the fine cross, 1 the scope, -1 nothing, not even the target counter and the radar. */
  fireOpenRootShow(mode: number): void {
    if (mode === 1) {
      this.owner.aniScope.play();
      this.owner.reticle.picture = `UIRes/game/reticle${UserDataStore.slefPlayerId}.png`;
    }
    this.owner.fireOpenBg.visible = mode === 1;
    this.owner.sightBead.visible = mode === 0;
    this.owner.npcShowRoot.visible = mode >= 0;
    this.owner.adgetBtn.visible = mode >= 0 && !isRange(UserDataStore.levelSceneId); // there is nobody to find on a range
    this.makeRoomForScope(mode === 1 && stage.height < ROOMY);
  }

  /** On a low stage the scope reaches up to the counters; they take the place of the level's number meanwhile. */
  private makeRoomForScope(isCrowded: boolean): void {
    const { levelSign, npcShowRoot, zdUIRoot } = this.owner;
    levelSign.visible = !isCrowded;
    npcShowRoot.set(isCrowded ? { x: -12, y: -82 } : { x: 0, y: 0 });
    zdUIRoot.top = isCrowded ? 72 : 160;
  }

  /** Where shots go, on the stage. */
  getSightBeadPoint(): Point {
    const { fireOpenRoot, sightBead } = this.owner;
    return fireOpenRoot.toStage({ x: sightBead.x, y: sightBead.y });
  }

  /** Where gold flies to, on the stage. */
  getGoldPoint(): Point {
    const { goldRoot, goldPos } = this.owner;
    return goldRoot.toStage({ x: goldPos.x, y: goldPos.y });
  }

  showLevelUI(visible: boolean): void {
    this.owner.gameRoot.visible = visible;
  }

  /** Says how to go on: with the scope closed, or open and without a finger. Who knows how reads what he is to do here. */
  showReadTipsUI(visible: boolean, isScopeOpen = false): void {
    const isGuided = UserDataStore.getUserData('activeLevel') <= GUIDED_LEVELS;
    const { readyTips, dragGuide, tipHold, tipTask, tipResume } = this.owner;
    tipHold.visible = isGuided && !isScopeOpen;
    tipTask.visible = !isGuided && !isScopeOpen;
    tipResume.visible = isScopeOpen;
    tweens.stopAll(readyTips);
    readyTips.set({ visible, alpha: 1, bottom: isGuided ? TIP_OVER_GUIDE : TIP_OVER_BUTTON });
    dragGuide.visible = isGuided;
    if (visible && !isGuided) tweens.to(readyTips, { alpha: 0 }, 300, { delay: REMINDER });
  }

  showReadTipsUI2(visible: boolean): void {
    this.owner.readyTips2.visible = visible;
  }

  gamePushEndSetType(): void {
    this.gameStartType += 1;
  }

  /** Lets the radar button pulse for as long as it exists. */
  leidaScaleTween(): void {
    const { adgetBtn } = this.owner;
    const grow = () => tweens.to(adgetBtn, { scaleX: 1.1, scaleY: 1.1 }, 400, { done: shrink });
    const shrink = () => tweens.to(adgetBtn, { scaleX: 1, scaleY: 1 }, 400, { done: grow });
    grow();
  }

  /** The red dot says that a task is done. */
  isTaskTipsShow(): void {
    const tasks = UserDataStore.getUserData('taskData');
    this.owner.hongdian.visible = tasks.some(({ taskNow, taskTipsValue }) => taskNow >= taskTipsValue);
  }

  refreshGoldUI(): void {
    this.gold.refresh();
    this.showRifleDot();
  }

  /** The red dot says that a new rifle can be paid for. */
  private showRifleDot(): void {
    const { getUserData } = UserDataStore;
    this.owner.rifleDot.visible = getUserData('shopData').some(({ gold }) => gold > 0 && gold <= getUserData('gold'));
  }

  /** Coins fly to the counter from the middle of a box. */
  showCoins(source: Box): void {
    const goldTipsPos = source.toStage({ x: source.width / 2, y: source.height / 2 });
    SceneWorld.levelManager?.goldFly.getGoldUi({ goldTipsPos });
  }

  uiUpdate(): void {}

  private bindButtons(): void {
    const { goldButton, shopButton, taskButton, signBtn, setBtn, pauseBtn, adgetBtn } = this.owner;
    const bind = (button: Box, action: () => void, worksWhileLoading = false) => {
      button.on('click', this, () => {
        SoundPlayer.playSound('Btn');
        if (worksWhileLoading || !this.loadGame) action();
      });
    };
    const open = (panel: string) => () => void PanelManager.ShowUIPanel(panel, false);
    bind(goldButton, () => this.offerGold());
    bind(shopButton, open('Shop'));
    bind(taskButton, open('Task'));
    bind(signBtn, open('SignIn'), true);
    bind(setBtn, open('Set'), true);
    bind(pauseBtn, open('Pause'), true);
    adgetBtn.on('click', this, () => this.radarOffer.watchVideo(() => this.showRadar()));
  }

  /** The fire buttons lie in the touch area, so one press both opens the scope and begins to aim. */
  private bindTouches(): void {
    const { touchRoot, fireBut, fireButBg } = this.owner;
    for (const button of [fireBut, fireButBg]) {
      button.on('down', this, () => !this.loadGame && SceneWorld.levelManager?.aim.openTheScope());
    }
    const bind = (type: keyof TouchEvents, action: (touch: Touch) => void) => {
      touchRoot.on(type, this, (touch) => !this.loadGame && action(touch));
    };
    bind('down', (touch) => {
      touch.capture(touchRoot);
      this.start();
      SceneWorld.levelManager?.aim.touchMouseDown(touch);
    });
    bind('move', (touch) => SceneWorld.levelManager?.aim.touchMouseMove(touch));
    bind('up', (touch) => SceneWorld.levelManager?.aim.touchMouseUp(touch));
    bind('out', (touch) => SceneWorld.levelManager?.aim.touchLost(touch));
  }

  private start(): void {
    if (this.gameStartType === StartStep.leaveMenu) this.leaveMenu();
    else if (this.gameStartType === StartStep.beginPlay && this.gamePrepare) {
      this.gamePrepare = false;
      if (SceneWorld.levelManager) SceneWorld.levelManager.leveGameState = GameState.playing;
      this.showReadTipsUI(false);
    }
  }

  /** The first touch starts the level, and while some rifle is still for sale, offers a trial. */
  private leaveMenu(): void {
    if (!this.isShowPush) return;
    this.isShowPush = false;
    this.owner.gameTips.visible = false;
    VessikSdk.onGameStart('level', UserDataStore.getUserData('activeLevel'));
    if (gamePushCheck()) void PanelManager.ShowUIPanel('Push', false);
    else {
      PanelManager.pushTwoUI = null;
      SceneWorld.levelManager?.pushEnd();
    }
    this.owner.readyRoot.visible = false;
  }

  private offerGold(): void {
    SdkUtil.TDEvent('金币视频点击');
    this.goldOffer.watchVideo(() => {
      SdkUtil.TDEvent('金币视频完成');
      UserDataStore.addGold(FREE_GOLD);
      PanelManager.gameUI?.refreshGoldUI();
      PanelManager.gameUI?.showCoins(PanelManager.gameUI.owner.goldButton);
    });
  }

  /** A video that ends before the level is there counts for it; one that ends after it counts for nothing. */
  private showRadar(): void {
    if (!this.owner) return;
    this.isRadarPaid = true;
    if (!this.loadGame) SceneWorld.levelManager?.npcPositionTips();
  }
}

/** Whether a rifle is still for sale. */
function gamePushCheck(): boolean {
  const rifles = UserDataStore.getUserData('shopData');
  return !rifles || rifles.some(({ gold }) => gold > 0);
}
