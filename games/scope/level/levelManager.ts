import {
  Animator,
  classes,
  clock,
  type Hit,
  Node3D,
  type Point,
  type Point3D,
  type StagePoint,
  Sun,
  type Touch,
  Vector3,
} from '#engine';
import { BOARD_RANGE } from '../core/configData';
import { frame, TICK_MS } from '../core/frame';
import { countForTasks, startTasks } from '../core/heldTasks';
import { childrenOf } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { type TaskProgress, TaskType } from '../core/tasks';
import { TUNING } from '../core/tuning';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import * as bulletCamera from './bulletCamera';
import { sampleGround } from './dust';
import { ageEffects } from './effectTimers';
import * as goldFly from './goldFly';
import { LevelData } from './levelData';
import { MoleComponent } from './moleComponent';
import { NpcComponent } from './npcComponent';
import { crossOutIcon, initPeople, personAt, showContours } from './people';
import { PlayerComponent } from './playerComponent';
import * as scopeAim from './scopeAim';
import { BulletCameraState, EndState, LevelState } from './states';
import { TargetBoardComponent } from './targetBoardComponent';

/** Drives a level, from the set-up of its scene to the chests: a state machine that is stepped in every frame. */
export class LevelManager extends LevelData {
  /** The saved record, for bots that play a level again. */
  readonly store = UserDataStore;

  /** Whether `pushEnd` was called, perhaps before the set-up. */
  private isPushEnded = false;
  /** Whether the radar was paid for, perhaps before the set-up. */
  private isRadarOn = false;

  onEnable(): void {
    this.initLevel();
  }

  onDestroy(): void {
    clock.stopAll(this);
    for (const { tips } of this.getFlyGoldUiDataArray) tips.destroy(); // nothing moves them any more
  }

  onUpdate(): void {
    this.gameUpdate();
    PanelManager.gameUI?.uiUpdate();
    PanelManager.shopUI?.uiUpdate();
    PanelManager.pushTwoUI?.uiUpdate();
  }

  /** Goes on, at once or after the set-up. Called when the offer of a trial has closed, or there is none. */
  pushEnd(): void {
    if (this.actionState > LevelState.waiting) return;
    this.isPushEnded = true;
    if (this.actionState === LevelState.waiting) this.leaveWaiting();
  }

  openTheScope(): void {
    scopeAim.openTheScope(this);
  }

  touchMouseDown(touch: Touch): void {
    scopeAim.touchMouseDown(this, touch);
  }

  touchMouseMove(touch: Touch): void {
    scopeAim.touchMouseMove(this, touch);
  }

  touchMouseUp(touch: Touch): void {
    scopeAim.touchMouseUp(this, touch);
  }

  touchLost(touch: Touch): void {
    scopeAim.touchLost(this, touch);
  }

  cameraRayScene(x: number, y: number): Hit[] {
    return scopeAim.cameraRayScene(x, y);
  }

  cameraTrackingState(info: bulletCamera.LastShotInfo): void {
    bulletCamera.cameraTrackingState(this, info);
  }

  getGoldUi(request: { goldTipsPos: Point }): void {
    goldFly.getGoldUi(this, request);
  }

  /** Shows the contours of the living through all scenery, at once or after the set-up. */
  npcPositionTips(): void {
    this.isRadarOn = true;
    if (this.npcArray.length) showContours(Object.values(this.npcIdList));
  }

  resetShopData(): void {
    this.playerComponent?.initWuQiAni();
  }

  gameVibrate(): void {
    if (UserDataStore.getUserData('shake')) VessikSdk.vibrateShort();
  }

  setTaskData(progress: TaskProgress): void {
    countForTasks(progress);
  }

  /** Pays for a hit on a mole, a target board or something else that holds gold. */
  earnGold(amount: number): void {
    PanelManager.showGoldTips1({ text: amount });
    this.score.gold += amount;
    this.score.hits += 1;
    UserDataStore.addGold(amount);
    PanelManager.gameUI?.refreshGoldUI();
    this.setTaskData({ taskType: TaskType.gold, value: amount });
  }

  /** Destroys an effect after `maxTime` ticks. */
  txDestroyAddArray(effect: Node3D | null, maxTime = EFFECT_TICKS): void {
    if (effect) this.txDestroyArray.push({ tx: effect, time: 0, maxTime });
  }

  removeNpcSurvivalArray(node: Node3D): void {
    if (!this.npcSurvivalArray.includes(node)) return;
    this.npcSurvivalArray = this.npcSurvivalArray.filter((survivor) => survivor !== node);
    this.setNpcShowUi();
  }

  getObjComponent(node: Node3D | null): NpcComponent | undefined {
    return personAt(node);
  }

  scenePosToScreenPos(worldPoint: Point3D): StagePoint {
    return SceneWorld.mainCamera.toStage(worldPoint);
  }

  /** Wins the level. */
  isWinEndState(): void {
    this.isNextState = true;
    this.leveEndState = EndState.won;
    const root = SceneWorld.mainCameraEffectRoot;
    for (const { name } of childrenOf(root)) SceneWorld.createFx(name, root);
  }

  private initLevel(): void {
    this.yinDaoactiveLevel = UserDataStore.getUserData('activeLevel');
  }

  private gameUpdate(): void {
    const ticks = clock.delta / (clock.scale || 1) / TICK_MS; // of real time
    frame.ticks = (ticks > LONGEST_FRAME_TICKS ? 1 : ticks) * frame.timeScale;
    this.txDestroyUpdate();
    goldFly.getGoldUiUpdate(this);
    this.TaDiaoUpdate();
    this.stepState();
  }

  private stepState(): void {
    switch (this.actionState) {
      case LevelState.setUp:
        this.initItemData();
        this.initSceneData();
        this.initOriginRole();
        this.initLevelLight();
        scopeAim.initDataTheScope(this);
        this.actionState = LevelState.ready;
        break;
      case LevelState.ready:
        sampleGround([...this.npcArray.map(besidePerson), new Vector3()], this);
        this.isNextState = true;
        this.actionState = LevelState.waiting;
        if (this.isPushEnded) this.leaveWaiting();
        break;
      case LevelState.leaving:
        this.isNextState = true;
        this.actionState = LevelState.starting;
        break;
      case LevelState.starting:
        this.isNextState = true;
        this.actionState = LevelState.started;
        break;
      case LevelState.started:
        if (this.isNextState) this.actionState = LevelState.entry;
        break;
      case LevelState.entry:
        this.levelGameEnter();
        this.actionState = LevelState.play;
        break;
      case LevelState.play:
        this.levelGameUpdate();
        break;
      case LevelState.end:
        this.leveGameEndState();
        this.actionState = LevelState.countdown;
        break;
      case LevelState.countdown:
        this.leveGameEndUpdate();
        break;
    }
  }

  /** Leaves the waiting state, after the player's first touch. */
  private leaveWaiting(): void {
    this.actionState = LevelState.leaving;
    this.isNextState = false;
    PanelManager.gameUI?.gamePushEndSetType();
  }

  /** Takes the equipped rifle, and gives a new player his tasks. */
  private initItemData(): void {
    for (const { isTrue, playerId } of UserDataStore.getUserData('shopData')) {
      if (isTrue) visit.rifleNumber = playerId;
    }
    startTasks();
    PanelManager.gameUI?.isTaskTipsShow();
  }

  /** Finds the parts of the scene, and sets up its people and targets. */
  private initSceneData(): void {
    const find = (name: string) => this.owner.search(name);
    this.Sniping_Point = find('Sniping_Point');
    this.firePos = this.Sniping_Point?.find('firePos', Node3D) ?? null;
    this.mainScene = this.owner.find('MainScene', Node3D);
    this.mainSceneAni = this.mainScene?.getScript(Animator) ?? null;
    const environment = find('Environment');
    this.initPeople(find('npcs'), childrenOf(environment)[0]?.find('jianzhu', Node3D));
    this.sceneDoors = childrenOf(environment).filter(({ name }) => name.includes('Door'));
    if (visit.sceneNumber === BOARD_RANGE && environment) {
      this.AutomaticLevel5Component = environment.addScript(TargetBoardComponent);
      this.AutomaticLevel5Component.initData();
    }
    this.diShuComponent = find('Mole_Object')?.addScript(MoleComponent) ?? null;
    this.diShuComponent?.initData();
    if (this.isRadarOn) this.npcPositionTips();
  }

  private initPeople(npcs: Node3D | null, buildings: Node3D | null | undefined): void {
    this.npcArray = initPeople(npcs, buildings);
    this.npcSurvivalArray = [...this.npcArray];
    this.faces = this.npcArray.map((person) => person.getScript(NpcComponent)?.face ?? '');
    this.npcShowUiArray = PanelManager.gameUI?.addNpcShowUi(this.npcArray.length) ?? [];
  }

  private setNpcShowUi(): void {
    crossOutIcon(this.npcShowUiArray);
  }

  /** Gives the player his rifle. */
  private initOriginRole(): void {
    this.playerControl = this.Sniping_Point;
    this.playerComponent = this.Sniping_Point?.addScript(PlayerComponent) ?? null;
    this.playerComponent?.initData({ roleType: 0 });
  }

  private initLevelLight(): void {
    const light = this.owner.search('Directional Light');
    if (light instanceof Sun) light.set({ shadows: 30, shadowPixels: 2048, shadowStrength: 0.7 });
  }

  /** Shows the HUD of the level, whose radar button begins to pulse after a while. */
  private levelGameEnter(): void {
    const hud = PanelManager.gameUI;
    hud?.showLevelUI(true);
    hud?.showReadTipsUI(true);
    if (hud) hud.gamePrepare = true;
    this.isNextState = false;
    void SceneWorld.loadProps();
    clock.once(TUNING.shanGuangJiShiTime, this, () => PanelManager.gameUI?.leidaScaleTween());
  }

  private levelGameUpdate(): void {
    this.levelPlayerControlUpdate();
    if (this.isNextState) this.actionState = LevelState.end;
  }

  /** Moves the scope or, after the last shot, the camera that follows the bullet. */
  private levelPlayerControlUpdate(): void {
    if (this.camearState === BulletCameraState.off) scopeAim.scopeUpdate(this);
    else bulletCamera.cameraEventUpdate(this);
  }

  /** Starts the countdown to the chests. */
  private leveGameEndState(): void {
    this.levelEndTime = 0;
    if (this.leveEndState === EndState.won) this.levelEndTimeMax = TUNING.levelWinEndTimeMax;
    this.isNextState = false;
  }

  /** Counts down, and then opens the chests. */
  private leveGameEndUpdate(): void {
    if (this.leveEndState === EndState.won) {
      this.leveEndState = EndState.countingDown;
      return;
    }
    this.levelEndTime += frame.ticks;
    if (this.levelEndTime < this.levelEndTimeMax) return;
    this.actionState = LevelState.over;
    PanelManager.ShowUIPanel('Box', false);
  }

  private txDestroyUpdate(): void {
    this.txDestroyArray = ageEffects(this.txDestroyArray);
  }

  /** Moves the falling load of a crane. */
  private TaDiaoUpdate(): void {
    if (!this.tadiao) return;
    this.tadiao.worldPosition.y -= LOAD_FALL_METRES_PER_TICK * frame.ticks;
    if (this.tadiao.worldPosition.y <= LOWEST_LOAD_METRES) this.tadiao = null;
  }
}

classes.register('LevelManager', LevelManager);

/** A point on the ground beside a person, who may stand on a joint of the paving. */
function besidePerson({ worldPosition }: Node3D): Vector3 {
  return worldPosition.toVector3().add(new Vector3(0.1, 0, 0.1));
}

const EFFECT_TICKS = 150;
/** A longer frame counts as a single tick, since the page was in the background. */
const LONGEST_FRAME_TICKS = 50;
const LOAD_FALL_METRES_PER_TICK = 0.2;
const LOWEST_LOAD_METRES = -100;
