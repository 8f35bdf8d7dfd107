import { Animator, classes, clock, Node3D, type Point3D, type Scene3D, Script, type StagePoint, Sun } from '#engine';
import { childrenOf, MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { newTask, type TaskProgress, TaskType } from '../core/tasks';
import { UserDataStore } from '../core/userDataStore';
import type { NpcCounterIcon } from '../panels/panelGameRun';
import { BulletCamera } from './bulletCamera';
import { leadBalloons } from './flock';
import { GoldFly } from './goldFly';
import { partsOf } from './looks/looks';
import { MoleComponent } from './moleComponent';
import { NpcComponent } from './npcComponent';
import { PlayerComponent } from './playerComponent';
import { RadarContour, showSweep } from './radar';
import { ScopeAim } from './scopeAim';
import { Score } from './score';
import { BulletCameraState, EndState, GameState, LevelState } from './states';
import { TargetBoardComponent } from './targetBoardComponent';

/** A person whose model says his id. */
export interface NpcEntry {
  npcId: string;
  npc: Node3D;
  npcComponent: NpcComponent;
}

interface EffectTimer {
  tx: Node3D;
  /** In frame units. */
  time: number;
  maxTime: number;
}

/** Drives a level, from the set-up of its scene to the chests: a state machine stepped once a frame. */
export class LevelManager extends Script<Scene3D> {
  declare owner: Scene3D;

  actionState = LevelState.setUp;
  /** Lets a state pass to the next. */
  isNextState = false;
  leveEndState = EndState.none;
  levelEndTime = 0;
  levelEndTimeMax = 0;
  /** The HUD sets it with the touch that begins play. */
  leveGameState = GameState.prepared;

  npcIdList: Record<string, NpcEntry> = {};
  npcArray: Node3D[] = [];
  /** Those that have not been hit. */
  npcSurvivalArray: Node3D[] = [];
  /** The target counter, from left to right. */
  npcShowUiArray: NpcCounterIcon[] = [];
  /** Whose portraits the win panel shows. */
  faces: string[] = [];
  sceneDoors: Node3D[] = [];
  /** Where the player lies, with his rifles; `playerControl` is the same node. */
  Sniping_Point: Node3D | null = null;
  playerControl: Node3D | null = null;
  playerComponent: PlayerComponent | null = null;
  /** Where the bullet of the bullet camera starts. */
  firePos: Node3D | null = null;
  /** A moving part of the scene. */
  mainScene: Node3D | null = null;
  mainSceneAni: Animator | null = null;
  AutomaticLevel5Component: TargetBoardComponent | null = null;
  diShuComponent: MoleComponent | null = null;
  txDestroyArray: EffectTimer[] = [];
  /** A crane's load that is falling. */
  tadiao: Node3D | null = null;
  /** True until the guide has shown how to shoot. */
  yinDao = true;
  yinDaoactiveLevel = 1;

  readonly aim = new ScopeAim(this);
  readonly bulletCamera = new BulletCamera(this);
  readonly goldFly = new GoldFly();
  readonly score = new Score();

  /** The player's record, for bots that play a level again. */
  readonly store = UserDataStore;

  private isPushEnded = false;
  private isRadarOn = false;

  onEnable(): void {
    this.initLevel();
  }

  onDestroy(): void {
    clock.stopAll(this);
    this.goldFly.clear();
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

  /** Shows the contours of the living through all scenery, at once or after the set-up. */
  npcPositionTips(): void {
    this.isRadarOn = true;
    for (const { npc, npcComponent } of Object.values(this.npcIdList)) {
      const { siwang, Stickmanmiao: contour } = npcComponent;
      if (siwang || npc.destroyed || !contour) continue;
      if (!contour.getScript(RadarContour)) contour.addScript(RadarContour);
      contour.active = true;
    }
    if (this.npcArray.length) showSweep();
  }

  /** Shows the model of the rifle in use. */
  resetShopData(): void {
    this.playerComponent?.initWuQiAni();
  }

  gameVibrate(): void {
    if (UserDataStore.getUserData('shake')) VessikSdk.vibrateShort();
  }

  /** Counts an event for all tasks of its kind. */
  setTaskData({ taskType, value }: TaskProgress): void {
    const tasks = UserDataStore.getUserData('taskData');
    for (const task of tasks) if (task.taskType === taskType) task.taskNow += value;
    UserDataStore.setUserData('taskData', tasks);
    UserDataStore.saveData();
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

  /** Destroys an effect after so many frame units. */
  txDestroyAddArray(effect: Node3D | null, maxTime = EFFECT_UNITS): void {
    if (effect) this.txDestroyArray.push({ tx: effect, time: 0, maxTime });
  }

  removeNpcSurvivalArray(node: Node3D): void {
    if (!this.npcSurvivalArray.includes(node)) return;
    this.npcSurvivalArray = this.npcSurvivalArray.filter((survivor) => survivor !== node);
    this.setNpcShowUi();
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
    const units = (0.08 * clock.delta) / (clock.scale || 1); // of real time
    UserDataStore.frameOffsetValue = (units > 50 ? 1 : units) * UserDataStore.gameTimeScale;
    this.txDestroyUpdate();
    this.goldFly.getGoldUiUpdate();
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
        this.aim.initDataTheScope();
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
        if (this.isNextState) this.actionState = LevelState.end;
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
      if (isTrue) UserDataStore.slefPlayerId = playerId;
    }
    if (!UserDataStore.getUserData('taskData').length) {
      UserDataStore.setUserData(
        'taskData',
        [1, 2, 3, 4].map((number) => newTask(`task${number}`)),
      );
      UserDataStore.saveData();
    }
    PanelManager.gameUI?.isTaskTipsShow();
  }

  private initSceneData(): void {
    const find = (name: string) => MathTools.getNodeByName(this.owner, name);
    this.Sniping_Point = find('Sniping_Point');
    this.firePos = this.Sniping_Point?.find('firePos', Node3D) ?? null;
    this.mainScene = this.owner.find('MainScene', Node3D);
    this.mainSceneAni = this.mainScene?.getScript(Animator) ?? null;
    const environment = find('Environment');
    this.initPeople(find('npcs'), childrenOf(environment)[0]?.find('jianzhu', Node3D));
    this.sceneDoors = childrenOf(environment).filter(({ name }) => name.includes('Door'));
    if (UserDataStore.levelSceneId === 10 && environment) {
      this.AutomaticLevel5Component = environment.addScript(TargetBoardComponent);
      this.AutomaticLevel5Component.initData();
    }
    leadBalloons(childrenOf(this.owner), partsOf(SceneWorld.look).model);
    this.diShuComponent = find('Mole_Object')?.addScript(MoleComponent) ?? null;
    this.diShuComponent?.initData();
    if (this.isRadarOn) this.npcPositionTips();
  }

  private initPeople(npcs: Node3D | null, buildings: Node3D | null | undefined): void {
    for (const person of childrenOf(npcs)) this.initPerson(person);
    for (const building of childrenOf(buildings)) {
      const tenant = MathTools.getNodeByName(building, 'npc');
      if (tenant) this.initPerson(tenant, building);
    }
    this.npcSurvivalArray = [...this.npcArray];
    this.faces = this.npcArray.map((person) => person.getScript(NpcComponent)?.face ?? '');
    this.npcShowUiArray = PanelManager.gameUI?.addNpcShowUi(this.npcArray.length) ?? [];
  }

  private initPerson(person: Node3D, jianzhu?: Node3D): void {
    person.addScript(NpcComponent).initData({ roleType: 1, jianzhu });
    this.npcArray.push(person);
  }

  private initOriginRole(): void {
    this.playerControl = this.Sniping_Point;
    this.playerComponent = this.Sniping_Point?.addScript(PlayerComponent) ?? null;
    this.playerComponent?.initData({ roleType: 0 });
  }

  private initLevelLight(): void {
    const light = MathTools.getNodeByName(this.owner, 'Directional Light');
    if (light instanceof Sun) light.set({ shadows: 30, shadowPixels: 2048, shadowStrength: 0.7 });
  }

  private levelGameEnter(): void {
    const hud = PanelManager.gameUI;
    hud?.showLevelUI(true);
    hud?.showReadTipsUI(true);
    if (hud) hud.gamePrepare = true;
    this.isNextState = false;
    void SceneWorld.loadProps();
    clock.once(UserDataStore.shanGuangJiShiTime, this, () => PanelManager.gameUI?.leidaScaleTween());
  }

  private levelGameUpdate(): void {
    if (this.bulletCamera.camearState === BulletCameraState.off) this.aim.levelPlayerControlUpdate();
    else this.bulletCamera.cameraEventUpdate();
  }

  private leveGameEndState(): void {
    this.levelEndTime = 0;
    if (this.leveEndState === EndState.won) this.levelEndTimeMax = UserDataStore.levelWinEndTimeMax;
    this.isNextState = false;
  }

  private leveGameEndUpdate(): void {
    if (this.leveEndState === EndState.won) {
      this.leveEndState = EndState.countingDown;
      return;
    }
    this.levelEndTime += UserDataStore.frameOffsetValue;
    if (this.levelEndTime < this.levelEndTimeMax) return;
    this.actionState = LevelState.over;
    PanelManager.ShowUIPanel('Box', false);
  }

  private txDestroyUpdate(): void {
    for (const effect of this.txDestroyArray) effect.time += UserDataStore.frameOffsetValue;
    const isOver = ({ time, maxTime }: EffectTimer) => time >= maxTime;
    for (const { tx } of this.txDestroyArray.filter(isOver)) tx.destroy();
    this.txDestroyArray = this.txDestroyArray.filter((effect) => !isOver(effect));
  }

  private TaDiaoUpdate(): void {
    if (!this.tadiao) return;
    this.tadiao.worldPosition.y -= 0.2 * UserDataStore.frameOffsetValue;
    if (this.tadiao.worldPosition.y <= -100) this.tadiao = null;
  }

  /** Crosses out the last icon of the living, whoever was hit. */
  private setNpcShowUi(): void {
    const icon = [...this.npcShowUiArray].reverse().find(({ isShow }) => isShow);
    if (!icon) return;
    icon.isShow = false;
    icon.a.visible = false;
    icon.b.visible = true;
  }
}

classes.register('LevelManager', LevelManager);

const EFFECT_UNITS = 150;
