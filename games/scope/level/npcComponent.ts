import { Animator, Highlight, type Material, Model, type Node3D, Script, Vector3 } from '#engine';
import { ConfigData, type LevelActionRecord, TRAIN_SCENE } from '../core/configData';
import { frame } from '../core/frame';
import { childrenOf, MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { TaskType } from '../core/tasks';
import type { InfoTipsUIUI } from '../core/tipDialogs';
import { TUNING } from '../core/tuning';
import { visit } from '../core/visit';
import { CraneLoad } from './craneLoad';
import { FallingBody } from './fallingBody';
import { flyBack, followPath } from './flights';
import { KnockedOut } from './knockedOut';
import { Landing } from './landing';
import type { LevelManager } from './levelManager';
import { occasionOf } from './looks/occasions';
import { throwOff } from './ride';
import { FlyBackState, PathState, WalkState } from './states';
import { walk } from './walk';

export interface NpcHitInfo {
  headHit: boolean;
  /** The point of the hit, in the world. */
  point: Vector3;
  /** Whether he was the last one standing. */
  isLast: boolean;
}

/** A person to shoot at. He walks his round until he is hit, and then goes down in one of four ways. */
export class NpcComponent extends Script<Node3D> {
  declare owner: Node3D;

  roleType = 1;
  selfId = 'npc0';
  /** The name of his portrait in the win panel. */
  face = '';
  roleAnimator: Animator | null = null;
  /** The clip that he plays from the start. */
  firstAniName = '';
  /** The clip that he plays after a hit. */
  dieAniName = '';
  /** Death clips, each for a side that the shot may come from. */
  autoAniArray: string[] = [];
  /** His hit boxes. */
  checkObjArray: Node3D[] = [];
  /** The model of his body. */
  selfMeshNode: Node3D | null = null;
  /** The material of his body after a hit. */
  npcHitMaterials: Material | null = null;
  /** His contour for the radar. */
  Stickmanmiao: Node3D | null = null;
  /** A load on a crane that comes down when he is hit. */
  tadiao: Node3D | null = null;

  /** Whether he has been hit. */
  siwang = false;
  /** Whether he stays in view, as the living and the last one of a level do. */
  vis = true;
  /** The time since he was hit, in ticks. */
  dieTime = 0;
  isLastNpc = false;

  // His round

  /** Whether he may walk. */
  isUpdate = true;
  /** The waypoints of his round. */
  roadData: Vector3[] = [];
  roadIndex = 0;
  roadState = WalkState.turning;
  /** His walking speed, in metres per tick. */
  selfMoveSpeed = 0.01;
  selfMoveDirect = new Vector3();

  // His fall

  rigidBody: FallingBody | null = null;
  isisTransformState = FlyBackState.none;
  /** A unit vector to the shooter. */
  isisTransformDirection = new Vector3();
  selfFlyMoveSpeed = 1.2;
  dieBezierData: Vector3[] = [];
  dieBezierIndex = 0;
  dieBezierState = PathState.none;
  /** The speed of his fall along a path, in metres per tick. */
  dieBezierSpeed = 0;
  /** The loss of `dieBezierSpeed` in every frame. */
  dieBezierSpeedMin = 0;

  private actions!: LevelActionRecord;
  private label?: InfoTipsUIUI;

  /** Finds his parts and starts his first clip. `jianzhu`, his building, is unused: all his parts are below his own node. */
  initData({ roleType }: { roleType: number; jianzhu?: Node3D }): void {
    const find = (name: string) => MathTools.getNodeByName(this.owner, name);
    this.roleType = roleType;
    this.initId(find('npcId'));
    this.Stickmanmiao = find('Stickmanmiao');
    if (this.Stickmanmiao) this.Stickmanmiao.active = false;
    this.tadiao = find('scp_cy_panels_stack_01_crane');
    this.roadData = pointsOf(find('roadData'));
    const paths = childrenOf(find('dieBezier'));
    if (paths.length) this.dieBezierData = pointsOf(paths[SceneWorld.RandomInt(0, paths.length - 1)]);
    this.checkObjArray = MathTools.getAllNodeByName(this.owner, 'Check');
    this.selfMeshNode = find('Stickman1');
    this.npcHitMaterials = SceneWorld.models?.find('npcHit', Model)?.material ?? null;
    this.roleAnimator = (find('Npc') ?? find('npc'))?.getScript(Animator) ?? null;
    this.initActions();
    if (TUNING.deBugTips) this.showLabel();
  }

  /** Stops his walk and his clip. */
  stopAction(): void {
    this.isUpdate = false;
    if (this.roleAnimator) this.roleAnimator.speed = 0;
  }

  Hit(info: NpcHitInfo): void {
    const level = SceneWorld.levelManager;
    if (this.siwang || !level) return;
    this.siwang = true;
    this.isUpdate = false;
    this.isLastNpc = this.vis = info.isLast;
    SoundPlayer.playSound('siWang');
    level.gameVibrate();
    this.leaveScenery(level);
    this.showHit(info, level);
    const toShooter = (level.playerControl ?? this.owner).worldPosition
      .toVector3()
      .sub(this.owner.worldPosition.toVector3())
      .normalize();
    this.playDeath(toShooter);
    this.startFall(toShooter);
    level.score.hits += 1;
    if (info.headHit) {
      level.score.heads += 1;
      level.setTaskData({ taskType: TaskType.headShots, value: 1 });
    }
    level.setTaskData({ taskType: TaskType.kills, value: 1 });
  }

  onUpdate(): void {
    if (this.isUpdate && this.roadData.length) walk(this);
    flyBack(this);
    followPath(this);
    this.moveLabel();
    if (this.vis) return;
    this.dieTime += frame.ticks;
    if (this.dieTime >= this.actions.dieTimeMax) this.vanish();
  }

  onDestroy(): void {
    this.label?.destroy();
  }

  private initId(npcId: Node3D | null): void {
    const [id, face] = childrenOf(npcId);
    if (!id) return;
    this.selfId = id.name;
    this.face = face?.name ?? '';
    const level = SceneWorld.levelManager;
    if (level) level.npcIdList[this.selfId] = { npcId: this.selfId, npc: this.owner, npcComponent: this };
  }

  private initActions(): void {
    this.actions = ConfigData.leveActionData[`level${visit.sceneNumber}`][this.selfId];
    const { wuli, dieBezierSpeed, dieBezierSpeedMin, Ani1, Ani2 } = this.actions;
    if (wuli) this.rigidBody = this.owner.addScript(FallingBody);
    Object.assign(this, { dieBezierSpeed, dieBezierSpeedMin, firstAniName: Ani1, dieAniName: Ani2 });
    if (Ani2.includes('auto/')) this.autoAniArray = Ani2.split('/').slice(1);
    this.roleAnimator?.play(this.firstAniName, FIRST_CLIP_START_FRACTION);
  }

  /** Drops the load of the crane over him, and takes him off the moving train. */
  private leaveScenery(level: LevelManager): void {
    const { tadiao: load } = this;
    if (load) {
      load.reparent(level.owner);
      load.scale.set(1, 1, 1);
      const haste = this.isLastNpc ? { underMs: LAST_UNDER_LOAD_MS } : {}; // he has to be seen before the level ends
      load.addScript(CraneLoad, { victim: this.figure, ground: this.owner.worldPosition.y, ...haste });
      level.tadiao = load;
    }
    if (visit.sceneNumber === TRAIN_SCENE) this.owner.reparent(level.owner);
  }

  /** His model, without the other things that his node holds. */
  private get figure(): Node3D {
    return (this.roleAnimator?.owner as Node3D | undefined) ?? this.owner;
  }

  private showHit({ headHit, point, isLast }: NpcHitInfo, level: LevelManager): void {
    const { selfMeshNode, npcHitMaterials } = this;
    if (npcHitMaterials && selfMeshNode instanceof Model) selfMeshNode.material = npcHitMaterials;
    if (this.Stickmanmiao) this.Stickmanmiao.active = false;
    for (const box of this.checkObjArray) box.active = false;
    const shadow = this.owner.search('blob');
    if (shadow) shadow.active = false; // it would stay at the height of his floor
    const { figure } = this;
    const highlight = figure.getScript(Highlight);
    if (!isLast) highlight?.flash(HIT_COLOR, HIT_FLASH_MS); // the last one is so near that it would fill the screen
    if (highlight) highlight.outline = 0; // only the living stand out
    const ride = this.owner.search('ride');
    if (ride) throwOff(ride, level.owner);
    this.owner.addScript(KnockedOut);
    this.owner.addScript(Landing, { figure: this.tadiao ? null : figure }); // a load squashes him by itself
    const [kind, what] = occasionOf(visit.sceneNumber, SceneWorld.look).mishaps?.[this.selfId] ?? [];
    if (kind && what && !isLast) this.owner.addScript(kind, { what, figure }); // the last one has to stay in view
    if (headHit) PanelManager.showPerfectTipsUI();
    const burst = SceneWorld.createFx('E1', null, point);
    if (isLast) burst?.scale.set(CLOSE_BURST_FRACTION, CLOSE_BURST_FRACTION, CLOSE_BURST_FRACTION);
    level.txDestroyAddArray(burst);
  }

  private playDeath(toShooter: Vector3): void {
    const side = toShooter.clone().cross(this.owner.worldPosition.toVector3()).y < 0 ? 'left' : 'right';
    for (const clip of this.autoAniArray) if (clip.includes(side)) this.dieAniName = clip;
    if (!this.roleAnimator) return;
    this.roleAnimator.speed = 1;
    this.roleAnimator.crossFade(this.dieAniName, DEATH_FADE_FRACTION);
  }

  private startFall(toShooter: Vector3): void {
    const { transform, dieBezier } = this.actions;
    if (this.rigidBody) {
      this.rigidBody.push(toShooter.clone().setY(0).normalize());
    } else if (transform) {
      this.isisTransformState = FlyBackState.flying;
      this.isisTransformDirection = toShooter;
    } else if (dieBezier && this.dieBezierData.length) {
      this.dieBezierState = PathState.moving;
    }
  }

  private vanish(): void {
    const head = (this.owner.search('headCheck') ?? this.owner).worldPosition.toVector3();
    const middle = head.add(this.owner.worldPosition.toVector3()).multiplyScalar(0.5);
    SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('vanish', null, middle));
    this.owner.destroy();
  }

  private showLabel(): void {
    this.label = PanelManager.shoeInfoTipsUI();
    if (!this.label) return;
    this.label.infoLabel.text = `id:${this.selfId}`;
    this.label.infoLabel1.text = `Ani1:${this.firstAniName}`;
    this.label.infoLabel2.text = `Ani2:${this.actions.Ani2}`;
  }

  private moveLabel(): void {
    const position = this.label && SceneWorld.levelManager?.scenePosToScreenPos(this.owner.worldPosition);
    if (position) this.label?.set({ x: position.x, y: position.y - LABEL_ABOVE_UNITS });
  }
}

/** The positions of a node's children in the world. */
function pointsOf(line: Node3D | null): Vector3[] {
  return childrenOf(line).map((node) => node.worldPosition.toVector3());
}

/** The fraction of the first clip that is skipped. */
const FIRST_CLIP_START_FRACTION = 0.1;
/** The fraction of the death clip in which it fades in. */
const DEATH_FADE_FRACTION = 0.1;
/** The scale of the burst at the last hit, which is small, since the bullet's camera is close by. */
const CLOSE_BURST_FRACTION = 0.55;
/** The time that the last one lies under the load of a crane. */
const LAST_UNDER_LOAD_MS = 60;
const LABEL_ABOVE_UNITS = 100;
const HIT_COLOR = '#ff5a4a';
const HIT_FLASH_MS = 330;
