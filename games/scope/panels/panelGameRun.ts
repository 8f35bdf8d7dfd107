import { Box, memberOf, Picture, type Point, pop, Script, type Touch, type TouchEvents, tweens } from '#engine';
import { PlatformT, RepeatableClaim } from '#sdk';
import { BULLET_COUNT, isRange } from '../core/configData';
import { payFreeGold } from '../core/freeGold';
import { applyHallSettings } from '../core/hallSettings';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import type { GameRunLayout } from '../layouts';
import { occasionOf } from '../level/looks/occasions';
import { FireButton, GameState, Sight, StartStep } from '../level/states';
import { isClaimDue } from './panelSignIn';

/** A person in the target counter. */
export interface NpcCounterIcon {
  /** The icon of the person while he lives. */
  a: Box;
  /** The icon of the person after a hit. */
  b: Box;
  isShow: boolean;
}

/** The HUD of a level: loads the level when it opens. Until the first touch, it is the home screen. */
export class PanelGameRun extends Script<GameRunLayout> {
  declare owner: GameRunLayout;

  /** Whether the level is loading. */
  loadGame = true;
  /** Whether this is still the home screen. The touch that leaves it may offer a rifle on trial. */
  isShowPush = true;
  gameStartType: StartStep = visit.startStep;
  /** Whether the level waits for the touch that begins play. */
  gamePrepare = false;
  /** The row of icons of the target counter. */
  sp: Box | null = null;

  private readonly goldOffer = new RepeatableClaim();
  private readonly radarOffer = new RepeatableClaim();
  private isRadarPaid = false;

  onAwake(): void {
    PanelManager.gameUI?.owner?.destroy();
    PanelManager.gameUI = this;
    void SceneWorld.onSceneLoaded();
    this.bindButtons();
    this.bindTouches();
    this.owner.lvLabel.text = UserDataStore.getUserData('activeLevel');
    this.refreshGoldUI();
    this.fireOpenRootShow(Sight.cross);
    this.zdUiIsShow(BULLET_COUNT);
    this.showReadTipsUI2(false);
    this.owner.hongdian.visible = false;
    this.owner.signDot.visible = isClaimDue();
  }

  onDestroy(): void {
    if (PanelManager.gameUI === this) PanelManager.gameUI = null;
  }

  /** Shows the loaded level. */
  sceneLoadOver(): void {
    this.owner.loadPanel.visible = false;
    this.loadGame = false;
    this.zdUiIsShow(BULLET_COUNT); // after a failed load, this may be another scene
    this.owner.adgetBtn.visible = !isRange(visit.sceneNumber) && !this.isRadarPaid; // there is nobody to find on a range
    this.showMission();
    if (this.isRadarPaid) SceneWorld.levelManager?.npcPositionTips();
    if (visit.offersSignIn && isClaimDue()) void PanelManager.ShowUIPanel('SignIn', false);
    VessikSdk.showBanner();
    const { getUserData } = UserDataStore;
    const own = { music: getUserData('music'), sound: getUserData('sound'), vibrate: getUserData('shake') };
    PlatformT.readHallSettings(applyHallSettings, own);
    SoundPlayer.applySwitches();
    SoundPlayer.playMusic('BGM');
  }

  /** Shows the story of the level, until the first touch. */
  private showMission(): void {
    const { mission, missionTitle, missionTask, tipTask } = this.owner;
    const { title, task } = occasionOf(visit.sceneNumber, SceneWorld.look);
    missionTitle.text = title;
    missionTask.text = tipTask.text = task;
    pop(mission, 0, MISSION_POP_MS, { delay: MISSION_DELAY_MS });
  }

  /** Builds the target counter. Each target has two icons in one position: one while he lives, and one after a hit. */
  addNpcShowUi(count: number): NpcCounterIcon[] {
    this.sp?.destroy();
    const row = new Box().set({
      width: ICON_WIDTH_UNITS * count,
      height: ICON_WIDTH_UNITS,
      anchor: 0.5,
      ...COUNTER_MIDDLE,
    });
    this.sp = this.owner.npcShowRoot.add(row);
    return Array.from({ length: count }, (_, i) => {
      const icon = (picture: string, visible: boolean) => {
        return row.add(new Picture().set({ picture, x: ICON_WIDTH_UNITS * i, visible }));
      };
      return { a: icon(LIVING_ICON, true), b: icon(KILLED_ICON, false), isShow: true };
    });
  }

  /** Shows the bullets that are left; only the ranges count them. */
  zdUiIsShow(count: number): void {
    const { owner } = this;
    owner.zdUIRoot.visible = isRange(visit.sceneNumber) && count >= 0;
    for (let number = 1; number <= BULLET_COUNT; number += 1) {
      const isLoaded = count > BULLET_COUNT - number;
      memberOf(owner, `zdUi${number}`, Picture)?.set({ visible: isLoaded });
      memberOf(owner, `zdUi${number}_1`, Picture)?.set({ visible: !isLoaded });
    }
  }

  fireShow(mode: FireButton): void {
    this.owner.fireBut.visible = mode === FireButton.ready;
    this.owner.fireButBg.visible = mode === FireButton.pressed;
  }

  fireOpenRootShow(mode: Sight): void {
    const { aniScope, reticle, dragGuide, fireOpenBg, sightBead, npcShowRoot } = this.owner;
    const { setBtn, adgetBtn, taskButton, shopButton, signBtn, goldButton } = this.owner;
    if (mode === Sight.scope) {
      aniScope.play();
      reticle.picture = `UIRes/game/reticle${visit.rifleNumber}.png`;
      dragGuide.visible = false;
    }
    fireOpenBg.visible = mode === Sight.scope;
    sightBead.visible = mode === Sight.cross;
    npcShowRoot.visible = mode >= Sight.cross;
    if (mode === Sight.none) adgetBtn.visible = false; // the last bullet is flying: nobody is left to find
    for (const button of [setBtn, adgetBtn, taskButton, shopButton, signBtn, goldButton]) {
      button.alpha = mode === Sight.scope ? ALPHA_OVER_LENS : 1;
    }
  }

  /** The point that shots go through, on the stage. */
  getSightBeadPoint(): Point {
    const { fireOpenRoot, sightBead } = this.owner;
    return fireOpenRoot.toStage({ x: sightBead.x, y: sightBead.y });
  }

  /** The point that gold flies to, on the stage. */
  getGoldPoint(): Point {
    const { goldRoot, goldPos } = this.owner;
    return goldRoot.toStage({ x: goldPos.x, y: goldPos.y });
  }

  showLevelUI(visible: boolean): void {
    this.owner.gameRoot.visible = visible;
  }

  /**
   * Shows or hides the tip before the first shot: how to shoot or, in later levels, the player's task. The hand that shows
   * how to drag stays until the scope opens.
   */
  showReadTipsUI(visible: boolean): void {
    const isGuided = UserDataStore.getUserData('activeLevel') <= GUIDED_LEVELS;
    const { readyTips, dragGuide, tipHold, tipTask } = this.owner;
    if (visible) dragGuide.visible = isGuided;
    tipHold.visible = isGuided;
    tipTask.visible = !isGuided;
    readyTips.set({ visible, bottom: isGuided ? TIP_OVER_GUIDE_UNITS : TIP_OVER_BUTTON_UNITS });
  }

  showReadTipsUI2(visible: boolean): void {
    this.owner.readyTips2.visible = visible;
  }

  gamePushEndSetType(): void {
    this.gameStartType += 1;
  }

  /** Makes the radar button pulse for as long as it exists. */
  leidaScaleTween(): void {
    const { adgetBtn } = this.owner;
    const grow = () => tweens.to(adgetBtn, { scaleX: PULSE_FACTOR, scaleY: PULSE_FACTOR }, PULSE_MS, { done: shrink });
    const shrink = () => tweens.to(adgetBtn, { scaleX: 1, scaleY: 1 }, PULSE_MS, { done: grow });
    grow();
  }

  /** Shows a red dot at the task button if a task is done. */
  isTaskTipsShow(): void {
    const tasks = UserDataStore.getUserData('taskData');
    this.owner.hongdian.visible = tasks.some(({ taskNow, taskTipsValue }) => taskNow >= taskTipsValue);
  }

  /** Shows the stored gold, here and in the open shop, and a red dot at the shop button if it pays for a new rifle. */
  refreshGoldUI(): void {
    const gold = UserDataStore.getUserData('gold');
    this.owner.goldLabel.text = gold;
    this.owner.rifleDot.visible = UserDataStore.getUserData('shopData').some(
      (rifle) => rifle.gold > 0 && rifle.gold <= gold,
    );
    PanelManager.shopUI?.initItemData();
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

  /** Passes touches on to the level. The fire buttons lie in the touch area, so a press opens the scope and begins to aim. */
  private bindTouches(): void {
    const { touchRoot, fireBut, fireButBg } = this.owner;
    for (const button of [fireBut, fireButBg]) {
      button.on('down', this, () => !this.loadGame && SceneWorld.levelManager?.openTheScope());
    }
    const bind = (type: keyof TouchEvents, action: (touch: Touch) => void) => {
      touchRoot.on(type, this, (touch) => !this.loadGame && action(touch));
    };
    bind('down', (touch) => {
      touch.capture(touchRoot);
      this.start();
      SceneWorld.levelManager?.touchMouseDown(touch);
    });
    bind('move', (touch) => SceneWorld.levelManager?.touchMouseMove(touch));
    bind('up', (touch) => SceneWorld.levelManager?.touchMouseUp(touch));
    bind('out', (touch) => SceneWorld.levelManager?.touchLost(touch));
  }

  private start(): void {
    if (this.gameStartType === StartStep.leaveMenu) this.leaveMenu();
    else if (this.gameStartType === StartStep.beginPlay && this.gamePrepare) {
      this.gamePrepare = false;
      if (SceneWorld.levelManager) SceneWorld.levelManager.leveGameState = GameState.playing;
      this.showReadTipsUI(false);
    }
  }

  /** Starts the level and, while a rifle is still for sale, offers one on trial. */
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
    this.goldOffer.watchVideo(payFreeGold);
  }

  /** Shows the living at once or, if the video ended before the level was loaded, as soon as it is. */
  private showRadar(): void {
    if (!this.live) return;
    this.isRadarPaid = true;
    this.owner.adgetBtn.visible = false; // another video would show nobody else
    if (!this.loadGame) SceneWorld.levelManager?.npcPositionTips();
  }
}

/** Whether a rifle is still for sale. */
function gamePushCheck(): boolean {
  const rifles = UserDataStore.getUserData('shopData');
  return !rifles || rifles.some(({ gold }) => gold > 0);
}

/** The alpha of the buttons that lie over the lens of the open scope. */
const ALPHA_OVER_LENS = 0.3;
const MISSION_DELAY_MS = 350;
const MISSION_POP_MS = 420;
const PULSE_MS = 400;
const PULSE_FACTOR = 1.1;
const COUNTER_MIDDLE = { x: 360, y: 190 };
const ICON_WIDTH_UNITS = 60;
const LIVING_ICON = 'UIRes/game/Image_game_05.png';
const KILLED_ICON = 'UIRes/game/Image_game_06.png';
/** The number of levels in which a hand shows how to drag. */
const GUIDED_LEVELS = 2;
/** The distance of the tip from the bottom of the stage while a hand shows how to drag. */
const TIP_OVER_GUIDE_UNITS = 416;
/** The distance of the tip from the bottom of the stage without the hand: it is just over the fire button. */
const TIP_OVER_BUTTON_UNITS = 348;
