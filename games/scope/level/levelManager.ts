import {
  Animator,
  classes,
  clock,
  type Hit,
  Node3D,
  type Point,
  type Point3D,
  type Scene3D,
  Script,
  type StagePoint,
  Sun,
  type Touch,
  Vector3,
} from '#engine';
import { BOARD_RANGE } from '../core/configData';
import { FRAME_UNIT_MS, frame } from '../core/frame';
import { countForTasks, startTasks } from '../core/heldTasks';
import { childrenOf } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { type TaskProgress, TaskType } from '../core/tasks';
import { TUNING } from '../core/tuning';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import type { NpcCounterIcon } from '../panels/panelGameRun';
import * as bulletCamera from './bulletCamera';
import { ageEffects, type EffectTimer } from './effectTimers';
import { leadBalloons } from './flock';
import * as goldFly from './goldFly';
import { partsOf } from './looks/looks';
import { MoleComponent } from './moleComponent';
import { NpcComponent } from './npcComponent';
import { crossOutIcon, initPeople, type NpcEntry, personAt, showContours } from './people';
import { PlayerComponent } from './playerComponent';
import * as scopeAim from './scopeAim';
import { Score } from './score';
import { BulletCameraState, EndState, GameState, LevelState, ScopeClosing, ScopeOpening, ScopeState } from './states';
import { TargetBoardComponent } from './targetBoardComponent';

/** Drives a level, from the set-up of its scene to the chests: a state machine stepped once a frame. */
export class LevelManager extends Script<Scene3D> {
  declare owner: Scene3D;

  actionState = LevelState.setUp;
  /** The current state may pass to the next. */
  isNextState = false;
  leveEndState = EndState.none;
  levelEndTime = 0;
  levelEndTimeMax = 0;
  /** The HUD sets it with the touch that begins play. */
  leveGameState = GameState.prepared;

  npcIdList: Record<string, NpcEntry> = {};
  npcArray: Node3D[] = [];
  /** The people who have not been hit. */
  npcSurvivalArray: Node3D[] = [];
  /** The target counter, from left to right. */
  npcShowUiArray: NpcCounterIcon[] = [];
  /** The names of the portraits that the win panel shows. */
  faces: string[] = [];
  sceneDoors: Node3D[] = [];
  /** Where the player lies, with his rifles; `playerControl` is the same node. */
  Sniping_Point: Node3D | null = null;
  playerControl: Node3D | null = null;
  playerComponent: PlayerComponent | null = null;
  /** Where the bullet of the bullet camera starts. */
  firePos: Node3D | null = null;
  /** The part of the scene that moves, if any, and its animator. */
  mainScene: Node3D | null = null;
  mainSceneAni: Animator | null = null;
  AutomaticLevel5Component: TargetBoardComponent | null = null;
  diShuComponent: MoleComponent | null = null;
  txDestroyArray: EffectTimer[] = [];
  /** A crane's load that is falling. */
  tadiao: Node3D | null = null;
  readonly score = new Score();

  // The scope and the aim

  theScopeState = ScopeState.closed;
  openTheScopeState = ScopeOpening.idle;
  closeTheScopeState = ScopeClosing.idle;
  /** The field of view at rest and now, in degrees. */
  camearfieldValueRecord = 0;
  camearfieldValue = 0;
  /** How many stage pixels of drag turn the view by a degree. */
  camearTouchMoveSpeed = 0;
  /** The view's angles at rest, and when it begins to go back there. */
  mainCameraTranslateLocalRotationEuler = { x: 0, y: 0, z: 0 };
  orangeMainCameraTranslateLocalRotationEuler = { x: 0, y: 0, z: 0 };
  /** How far the view may turn, in degrees. */
  Angle_limitation_left_rot = 0;
  Angle_limitation_right_rot = 0;
  Angle_limitation_up_rot = 0;
  Angle_limitation_down_rot = 0;
  /** The finger that aims, and where it was last. */
  JoytouchID = scopeAim.NO_FINGER;
  isMouseDown = false;
  stagePoint = { x: 0, y: 0 };
  /** The player has touched the level. */
  isGameKaiShi = false;
  /** True until the guide has shown how to shoot. */
  yinDao = true;
  /** The number of the level, as it was at the start. */
  yinDaoactiveLevel = 1;

  // The camera that follows the last bullet

  camearState = BulletCameraState.off;
  roleZD: Node3D | null = null;
  ZDOrangePoint = new Vector3();
  ZDTargetPoint = new Vector3();
  ZDLastNpc: Node3D | null = null;
  lastHitData: bulletCamera.LastShotInfo | null = null;
  /** The bullet's node that the camera follows. */
  cameraRootLookObj: Node3D | null = null;

  // Coins that hop about, and those that fly to the counter or are going to

  getGoldUiDataArray: goldFly.CoinBurst[] = [];
  getFlyGoldUiDataArray: goldFly.CoinFlight[] = [];

  /** The player's record, for bots that play a level again. */
  readonly store = UserDataStore;

  private isPushEnded = false;
  private isRadarOn = false;

  onEnable(): void {
    this.initLevel();
  }

  onDestroy(): void {
    clock.stopAll(this);
    for (const { tips } of this.getFlyGoldUiDataArray) tips.destroy(); // nobody steps them any more
  }

  onUpdate(): void {
    this.gameUpdate();
    PanelManager.gameUI?.uiUpdate();
    PanelManager.shopUI?.uiUpdate();
    PanelManager.pushTwoUI?.uiUpdate();
  }

  /** The player has closed the offer of a trial, or there was none: the level goes on, at once or after its set-up. */
  pushEnd(): void {
    if (this.actionState > LevelState.waiting) return;
    this.isPushEnded = true;
    if (this.actionState === LevelState.waiting) this.leaveWaiting();
  }

  /** The fire button. */
  openTheScope(): void {
    scopeAim.openTheScope(this);
  }

  touchMouseDown(touch: Touch): void {
    scopeAim.touchMouseDown(this, touch);
  }

  touchMouseMove(touch: Touch): void {
    scopeAim.touchMouseMove(this, touch);
  }

  /** Lifting the finger fires. */
  touchMouseUp(touch: Touch): void {
    scopeAim.touchMouseUp(this, touch);
  }

  /** The system has taken the finger away: that is no shot. */
  touchLost(touch: Touch): void {
    scopeAim.touchLost(this, touch);
  }

  /** Everything on the ray through a point of the stage, the nearest first. */
  cameraRayScene(x: number, y: number): Hit[] {
    return scopeAim.cameraRayScene(x, y);
  }

  /** Follows the last bullet to its target. */
  cameraTrackingState(info: bulletCamera.LastShotInfo): void {
    bulletCamera.cameraTrackingState(this, info);
  }

  /** Lets coins scatter around a point of the stage and fly to the gold counter. */
  getGoldUi(request: { goldTipsPos: Point }): void {
    goldFly.getGoldUi(this, request);
  }

  /** Shows the contours of the living through all scenery, at once or after the set-up. */
  npcPositionTips(): void {
    this.isRadarOn = true;
    if (this.npcArray.length) showContours(Object.values(this.npcIdList));
  }

  /** Shows the model of the rifle in use. */
  resetShopData(): void {
    this.playerComponent?.initWuQiAni();
  }

  gameVibrate(): void {
    if (UserDataStore.getUserData('shake')) VessikSdk.vibrateShort();
  }

  /** Counts an event for all tasks of its kind. */
  setTaskData(progress: TaskProgress): void {
    countForTasks(progress);
  }

  /** Pays for a hit on a range. */
  earnGold(amount: number): void {
    PanelManager.showGoldTips1({ text: amount });
    this.score.gold += amount;
    this.score.hits += 1;
    UserDataStore.addGold(amount);
    PanelManager.gameUI?.refreshGoldUI();
    this.setTaskData({ taskType: TaskType.gold, value: amount });
  }

  /** Destroys an effect after `maxTime` frame units. */
  txDestroyAddArray(effect: Node3D | null, maxTime = EFFECT_UNITS): void {
    if (effect) this.txDestroyArray.push({ tx: effect, time: 0, maxTime });
  }

  removeNpcSurvivalArray(node: Node3D): void {
    if (!this.npcSurvivalArray.includes(node)) return;
    this.npcSurvivalArray = this.npcSurvivalArray.filter((survivor) => survivor !== node);
    this.setNpcShowUi();
  }

  /** The person to whom a node belongs: his own, its child or its grandchild. */
  getObjComponent(node: Node3D | null): NpcComponent | undefined {
    return personAt(node);
  }

  scenePosToScreenPos(worldPoint: Point3D): StagePoint {
    return SceneWorld.mainCamera.toStage(worldPoint);
  }

  /** The level is won. */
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
    const units = clock.delta / (clock.scale || 1) / FRAME_UNIT_MS; // of real time
    frame.units = (units > LONGEST_FRAME_UNITS ? 1 : units) * frame.timeScale;
    this.txDestroyUpdate();
    this.getGoldUiUpdate();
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
        this.initDataTheScope();
        this.actionState = LevelState.ready;
        break;
      case LevelState.ready:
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

  private leaveWaiting(): void {
    this.actionState = LevelState.leaving;
    this.isNextState = false;
    PanelManager.gameUI?.gamePushEndSetType();
  }

  private initItemData(): void {
    for (const { isTrue, playerId } of UserDataStore.getUserData('shopData')) {
      if (isTrue) visit.rifleNumber = playerId;
    }
    startTasks();
    PanelManager.gameUI?.isTaskTipsShow();
  }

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
    leadBalloons(childrenOf(this.owner), partsOf(SceneWorld.look).model);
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

  private initOriginRole(): void {
    this.playerControl = this.Sniping_Point;
    this.playerComponent = this.Sniping_Point?.addScript(PlayerComponent) ?? null;
    this.playerComponent?.initData({ roleType: 0 });
  }

  private initLevelLight(): void {
    const light = this.owner.search('Directional Light');
    if (light instanceof Sun) light.set({ shadows: 30, shadowPixels: 2048, shadowStrength: 0.7 });
  }

  private initDataTheScope(): void {
    scopeAim.initDataTheScope(this);
  }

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

  private levelPlayerControlUpdate(): void {
    if (this.camearState === BulletCameraState.off) scopeAim.scopeUpdate(this);
    else bulletCamera.cameraEventUpdate(this);
  }

  private leveGameEndState(): void {
    this.levelEndTime = 0;
    if (this.leveEndState === EndState.won) this.levelEndTimeMax = TUNING.levelWinEndTimeMax;
    this.isNextState = false;
  }

  private leveGameEndUpdate(): void {
    if (this.leveEndState === EndState.won) {
      this.leveEndState = EndState.countingDown;
      return;
    }
    this.levelEndTime += frame.units;
    if (this.levelEndTime < this.levelEndTimeMax) return;
    this.actionState = LevelState.over;
    PanelManager.ShowUIPanel('Box', false);
  }

  private getGoldUiUpdate(): void {
    goldFly.getGoldUiUpdate(this);
  }

  private txDestroyUpdate(): void {
    this.txDestroyArray = ageEffects(this.txDestroyArray);
  }

  private TaDiaoUpdate(): void {
    if (!this.tadiao) return;
    this.tadiao.worldPosition.y -= LOAD_FALL_METRES_PER_UNIT * frame.units;
    if (this.tadiao.worldPosition.y <= LOWEST_LOAD_METRES) this.tadiao = null;
  }
}

classes.register('LevelManager', LevelManager);

const EFFECT_UNITS = 150;
/** A longer frame counts as one unit: the page was away. */
const LONGEST_FRAME_UNITS = 50;
const LOAD_FALL_METRES_PER_UNIT = 0.2;
const LOWEST_LOAD_METRES = -100;
