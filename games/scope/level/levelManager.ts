import { Animator, classes, clock, Node3D, type Point3D, type Scene3D, Script, type StagePoint, Sun } from '#engine';
import { childrenOf, MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { newTask, type TaskProgress, TaskType } from '../core/tasks';
import { UserDataStore } from '../core/userDataStore';
import type { NpcCounterIcon } from '../panels/panelGameRun';
import { BulletCamera } from './bulletCamera';
import { GoldFly } from './goldFly';
import { Impacts } from './impacts';
import { MoleComponent } from './moleComponent';
import { NpcComponent } from './npcComponent';
import { PlayerComponent } from './playerComponent';
import { RadarContour, showSweep } from './radar';
import { ScopeAim } from './scopeAim';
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

/**
 * Drives a level, from the set-up of its scene to the chests. It is a state machine stepped once a frame:
 * 10 set-up, 20 waits for the player's first touch (`pushEnd`), 40 entry, 45 play, 50 the end, 55 its countdown, 60 over.
 */
export class LevelManager extends Script<Scene3D> {
  declare owner: Scene3D;

  actionState = 10;
  /** Lets a state pass to the next. */
  isNextState = false;
  /** 10 once the level is won, 101 while the end counts down. */
  leveEndState = 0;
  levelEndTime = 0;
  levelEndTimeMax = 0;
  /** The HUD sets it to 10 with the touch that begins play. */
  leveGameState = 0;

  npcIdList: Record<string, NpcEntry> = {};
  npcArray: Node3D[] = [];
  /** Those that have not been hit. */
  npcSurvivalArray: Node3D[] = [];
  /** The target counter from left to right: first the living. */
  npcShowUiArray: NpcCounterIcon[] = [];
  /** Whose portraits it shows. */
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
  readonly impacts = new Impacts(this);

  /** The player's record, for bots that play a level again. */
  readonly store = UserDataStore;

  private readonly icons = new Map<Node3D, NpcCounterIcon>();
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
    if (this.actionState > 20) return;
    this.isPushEnded = true;
    if (this.actionState === 20) this.leaveWaiting();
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
    UserDataStore.addGold(amount);
    PanelManager.gameUI?.refreshGoldUI();
    this.setTaskData({ taskType: TaskType.gold, value: amount });
  }

  /** Destroys an effect after so many frame units. */
  txDestroyAddArray(effect: Node3D | null, maxTime = EFFECT_TIME): void {
    if (effect) this.txDestroyArray.push({ tx: effect, time: 0, maxTime });
  }

  removeNpcSurvivalArray(node: Node3D): void {
    if (!this.npcSurvivalArray.includes(node)) return;
    this.npcSurvivalArray = this.npcSurvivalArray.filter((survivor) => survivor !== node);
    this.setNpcShowUi(node);
  }

  scenePosToScreenPos(worldPoint: Point3D): StagePoint {
    return SceneWorld.mainCamera.toStage(worldPoint);
  }

  /** The level is won. */
  isWinEndState(): void {
    this.isNextState = true;
    this.leveEndState = 10;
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
      case 10:
        this.initItemData();
        this.initSceneData();
        this.initOriginRole();
        this.initLevelLight();
        this.aim.initDataTheScope();
        this.actionState = 15;
        break;
      case 15:
        this.isNextState = true;
        this.actionState = 20;
        if (this.isPushEnded) this.leaveWaiting();
        break;
      case 25:
      case 30:
        this.isNextState = true;
        this.actionState += 5;
        break;
      case 35:
        if (this.isNextState) this.actionState = 40;
        break;
      case 40:
        this.levelGameEnter();
        this.actionState = 45;
        break;
      case 45:
        this.levelGameUpdate();
        if (this.isNextState) this.actionState = 50;
        break;
      case 50:
        this.leveGameEndState();
        this.actionState = 55;
        break;
      case 55:
        this.leveGameEndUpdate();
        break;
    }
  }

  private leaveWaiting(): void {
    this.actionState = 25;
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
    this.npcShowUiArray = PanelManager.gameUI?.addNpcShowUi(this.npcArray.length, this.faces) ?? [];
    for (const [i, icon] of this.npcShowUiArray.entries()) this.icons.set(this.npcArray[i], icon);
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
    clock.once(UserDataStore.shanGuangJiShiTime, this, () => PanelManager.gameUI?.leidaScaleTween());
  }

  private levelGameUpdate(): void {
    if (this.bulletCamera.camearState === 0) this.aim.levelPlayerControlUpdate();
    else this.bulletCamera.cameraEventUpdate();
  }

  private leveGameEndState(): void {
    this.levelEndTime = 0;
    if (this.leveEndState === 10) this.levelEndTimeMax = UserDataStore.levelWinEndTimeMax;
    this.isNextState = false;
  }

  private leveGameEndUpdate(): void {
    this.bulletCamera.watchFall();
    if (this.leveEndState === 10) {
      this.leveEndState = 101;
      return;
    }
    this.levelEndTime += UserDataStore.frameOffsetValue;
    if (this.levelEndTime < this.levelEndTimeMax) return;
    this.actionState = 60;
    this.bulletCamera.leaveTarget();
    PanelManager.gameUI?.fireShow(-1);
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

  /** Crosses out a person's icon, which moves to the right end of those that still count. */
  private setNpcShowUi(person: Node3D): void {
    const icon = this.icons.get(person);
    if (!icon?.isShow) return;
    icon.isShow = false;
    icon.a.visible = false;
    icon.b.visible = true;
    const others = this.npcShowUiArray.filter((other) => other !== icon);
    const [living, fallen] = [others.filter(({ isShow }) => isShow), others.filter(({ isShow }) => !isShow)];
    this.npcShowUiArray = [...living, icon, ...fallen];
    PanelManager.gameUI?.sortNpcShowUi(this.npcShowUiArray);
  }
}

classes.register('LevelManager', LevelManager);

/** In frame units. */
const EFFECT_TIME = 150;
