import { Animator, clock, Highlight, Model, type Node3D, type Ray, Script, Vector3 } from '#engine';
import { ConfigData, type LevelActionRecord } from '../core/configData';
import { childrenOf, MathTools, placeOf } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { TaskType } from '../core/tasks';
import type { InfoTipsUIUI } from '../core/tipDialogs';
import { UserDataStore } from '../core/userDataStore';
import { CraneLoad } from './craneLoad';
import { FallingBody } from './fallingBody';
import { DeathPath, FlyBack } from './flights';
import { KnockedOut } from './knockedOut';
import { Landing } from './landing';
import type { LevelManager } from './levelManager';
import { flourish } from './rifleManner';
import { Singed } from './singed';
import { MishapFall } from './stunts/mishapFall';
import { type Plan, planOf } from './stunts/plans';
import { Stunt } from './stunts/stunt';
import { Walk } from './walk';

export interface NpcHitInfo {
  headHit: boolean;
  /** Where the bullet hit, in the world. */
  point: Vector3;
  /** He was the last one standing. */
  isLast: boolean;
}

const SCARED = 'scared';
/** How long a fright lasts, in ms. */
const SCARED_TIME = 2200;
/** The clip of those who would fall if they ducked. */
const ON_A_BEAM = 'balance';
const ABOVE_HEAD = 0.55;
const UNITS_PER_SECOND = 80;
/** How fast he kicks while his balloons burst. */
const PANIC = 3;
/** The size of the burst where the last one is hit, before the bullet's camera. */
const FROM_CLOSE = 0.55;
/** Where a hanging load can be hit: points of planks, ropes and hook, right and up from its middle, and their size, in metres. */
const LOAD = [
  [-0.75, 0.4, 0.5],
  [0, 0.4, 0.5],
  [0.75, 0.4, 0.5],
  [0, 1.2, 0.6],
  [0, 2.1, 0.45],
  [0, 3, 0.3],
  [0, 3.8, 0.3],
];
/** When the planks have come to rest on him, in ms. */
const UNDER_THE_LOAD = 450;

/** A person to shoot at. He walks his round until he is hit, and then goes down in one of four ways. */
export class NpcComponent extends Script<Node3D> {
  declare owner: Node3D;

  roleType = 1;
  selfId = 'npc0';
  /** Whose portrait hangs in the target counter. */
  face = '';
  /** He may walk. */
  isUpdate = true;
  /** Dead. */
  siwang = false;
  /** Stays in view: while he lives, and the last one of a level for good. */
  vis = true;
  /** Since his death, in frame units. */
  dieTime = 0;
  isLastNpc = false;
  /** His death clip. */
  dieAniName = '';
  /** The clips of which the side of the shot chooses. */
  autoAniArray: string[] = [];
  /** His contour for the radar. */
  Stickmanmiao: Node3D | null = null;
  /** A load on a crane that comes down when he is hit. */
  tadiao: Node3D | null = null;

  private roleAnimator: Animator | null = null;
  private checkObjArray: Node3D[] = [];
  private selfMeshNode: Node3D | null = null;
  private actions!: LevelActionRecord;
  private plan: Plan = {};
  private stunt?: Stunt;
  private walk?: Walk;
  private flight?: DeathPath | FlyBack;
  private dieBezierData?: Vector3[];
  private label?: InfoTipsUIUI;
  private isScared = false;
  private alarm: Node3D | null = null;

  /** What he wears or hangs on, if a shot at it counts as one at him. */
  get target(): Node3D | null {
    return this.stunt?.target ?? null;
  }

  /** `jianzhu` is the building of a person who lives in one; his own node holds all that belongs to him. */
  initData({ roleType }: { roleType: number; jianzhu?: Node3D }): void {
    const find = (name: string) => MathTools.getNodeByName(this.owner, name);
    this.roleType = roleType;
    this.initId(find('npcId'));
    this.plan = planOf(UserDataStore.levelSceneId, SceneWorld.lastLook, this.selfId);
    if (this.plan.at) [this.owner.position.x, this.owner.position.z] = this.plan.at;
    this.Stickmanmiao = find('Stickmanmiao');
    if (this.Stickmanmiao) this.Stickmanmiao.active = false;
    this.tadiao = find('scp_cy_panels_stack_01_crane');
    const roadData = childrenOf(find('roadData')).map(placeOf);
    if (roadData.length) this.walk = new Walk(this.owner, roadData);
    const paths = childrenOf(find('dieBezier'));
    if (paths.length) this.dieBezierData = childrenOf(paths[SceneWorld.RandomInt(0, paths.length - 1)]).map(placeOf);
    this.checkObjArray = MathTools.getAllNodeByName(this.owner, 'Check');
    this.selfMeshNode = find('Stickman1');
    this.roleAnimator = (find('Npc') ?? find('npc'))?.getScript(Animator) ?? null;
    this.initActions();
    this.initStunt();
    if (UserDataStore.deBugTips) this.showLabel();
  }

  /** Freezes him. */
  stopAction(): void {
    this.isUpdate = false;
    if (this.roleAnimator) this.roleAnimator.speed = 0;
    this.owner.getScript(Singed)?.hold();
  }

  /**
   * He has heard a shot. Who stands ducks for a moment; who walks, walks on. The sign over his head may come later, in ms, so
   * that it doesn't cover what has frightened him.
   */
  startle(signAfter = 0): void {
    if (this.siwang || !this.isUpdate || this.owner.getScript(Singed)) return;
    if (!this.isScared) clock.once(signAfter, this, this.showAlarm);
    this.isScared = true;
    if (this.standsStill && this.actions.Ani1 !== ON_A_BEAM) this.roleAnimator?.crossFade(SCARED, 0.1);
    clock.once(signAfter + SCARED_TIME, this, this.calmDown);
  }

  /** Somebody has fired, wherever he aimed. */
  hearShot(): void {
    if (!this.siwang && this.isUpdate && !this.owner.getScript(Singed)) this.stunt?.flee();
  }

  /** The load that hangs over him has been hit: it comes down, and he is dazed until he has crawled out. */
  dropLoadIfHit(ray: Ray): boolean {
    if (!this.tadiao || this.siwang) return false;
    const load = placeOf(this.tadiao);
    const isHit = LOAD.some(([x, y, size]) => ray.distanceToPoint(new Vector3(load.x + x, load.y + y, load.z)) < size);
    if (!isHit) return false;
    this.letLoadFall(this.tadiao);
    const level = SceneWorld.levelManager;
    if (level) level.aim.victim = MathTools.getNodeByName(this.owner, 'hips'); // the scope follows the planks down
    clock.once(UNDER_THE_LOAD, this, () => this.singe(false));
    return true;
  }

  /** An explosion beside him knocks him over, and covers him with soot. */
  singe(isSooty = true): void {
    if (this.siwang || !this.isUpdate || this.owner.getScript(Singed)) return;
    clock.stopAll(this);
    this.isScared = false;
    this.stunt?.end();
    this.stunt = undefined;
    const recover = () => this.roleAnimator?.crossFade(this.actions.Ani1, 0.1);
    this.owner.addScript(Singed, { animator: this.roleAnimator, recover, isSooty });
  }

  Hit(info: NpcHitInfo): void {
    const level = SceneWorld.levelManager;
    if (this.siwang || !level) return;
    this.siwang = true;
    this.owner.getScript(Singed)?.destroy();
    this.isLastNpc = this.vis = info.isLast;
    SoundPlayer.playSound('siWang');
    level.gameVibrate();
    this.isUpdate = false;
    this.leaveScenery(level);
    this.showHit(info, level);
    const hold = this.stunt?.end(info.point) ?? 0;
    if (hold) {
      if (this.roleAnimator) this.roleAnimator.speed = PANIC;
      clock.once(hold, this, this.goDown);
    } else this.goDown();
    level.streak.count(info.headHit ? 'head' : 'body');
    if (info.headHit) level.setTaskData({ taskType: TaskType.headShots, value: 1 });
    level.setTaskData({ taskType: TaskType.kills, value: 1 });
  }

  onUpdate(): void {
    if (this.isUpdate && !this.owner.getScript(Singed)) {
      this.walk?.update();
      this.stunt?.update(UserDataStore.frameOffsetValue / UNITS_PER_SECOND);
    }
    this.flight?.update();
    this.moveLabel();
    if (this.alarm?.destroyed) this.alarm = null;
    this.alarm?.position.copy(this.aboveHead);
    if (this.vis) return;
    this.dieTime += UserDataStore.frameOffsetValue;
    if (this.dieTime >= this.actions.dieTimeMax) this.vanish();
  }

  onDestroy(): void {
    clock.stopAll(this);
    this.label?.destroy();
  }

  /** Nothing that he does needs a clip of its own. */
  private get standsStill(): boolean {
    return !this.walk && !this.stunt?.hasOwnClip;
  }

  private calmDown = (): void => {
    this.isScared = false;
    if (this.siwang || !this.isUpdate) return;
    if (this.standsStill) this.roleAnimator?.crossFade(this.actions.Ani1, 0.1);
  };

  private showAlarm = (): void => {
    if (this.siwang || !this.isUpdate) return;
    this.alarm = SceneWorld.createFx('alarm', null, this.aboveHead);
    SceneWorld.levelManager?.txDestroyAddArray(this.alarm);
  };

  private get aboveHead(): Vector3 {
    const head = placeOf(MathTools.getNodeByName(this.owner, 'headCheck') ?? this.owner);
    return head.setY(head.y + ABOVE_HEAD);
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
    this.actions = ConfigData.leveActionData[`level${UserDataStore.levelSceneId}`][this.selfId];
    const { Ani1, Ani2 } = this.actions;
    this.dieAniName = Ani2;
    if (Ani2.includes('auto/')) this.autoAniArray = Ani2.split('/').slice(1);
    this.roleAnimator?.play(Ani1, 0.1);
  }

  private initStunt(): void {
    if (!this.plan.motion && !this.plan.prop) return;
    this.stunt = new Stunt(this.owner, this.plan, this.roleAnimator, this.actions.Ani1);
    if (this.stunt.replacesWalk) this.walk = undefined;
  }

  /** What he is part of lets go of him: the crane of its load, a moving scene of him. */
  private leaveScenery(level: LevelManager): void {
    if (this.tadiao) this.letLoadFall(this.tadiao);
    if (UserDataStore.levelSceneId === 14) this.owner.reparent(level.owner);
  }

  private letLoadFall(load: Node3D): void {
    const level = SceneWorld.levelManager;
    if (!level) return;
    this.tadiao = null;
    load.reparent(level.owner);
    load.scale.set(1, 1, 1);
    level.tadiao = load;
    const { y: ground } = this.owner.worldPosition;
    load.addScript(CraneLoad, { victim: this.roleAnimator?.owner as Node3D | undefined, ground });
  }

  private showHit({ headHit, point, isLast }: NpcHitInfo, level: LevelManager): void {
    const look = SceneWorld.models?.find('npcHit', Model)?.material;
    if (look && this.selfMeshNode instanceof Model) this.selfMeshNode.material = look;
    if (this.Stickmanmiao) this.Stickmanmiao.active = false;
    for (const box of this.checkObjArray) box.active = false;
    const shadow = MathTools.getNodeByName(this.owner, 'blob');
    if (shadow) shadow.active = false; // it would stay at the height of his floor
    const highlight = this.roleAnimator?.owner?.getScript(Highlight);
    if (!isLast) highlight?.flash('#ff5a4a', 330); // the last one is seen from so near that it would fill the picture
    if (highlight) highlight.outline = 0; // only the living stand out
    const figure = this.roleAnimator?.owner as Node3D | undefined;
    if (figure) flourish(figure, UserDataStore.slefPlayerId, figure !== this.owner);
    this.owner.addScript(KnockedOut);
    this.owner.addScript(Landing, { figure });
    const { mishap } = this.plan;
    if (mishap) this.owner.addScript(MishapFall, { mishap, figure });
    if (headHit) PanelManager.showPerfectTipsUI();
    const burst = SceneWorld.createFx('E1', null, point);
    if (isLast) burst?.scale.set(FROM_CLOSE, FROM_CLOSE, FROM_CLOSE);
    level.txDestroyAddArray(burst);
  }

  private goDown = (): void => {
    const toShooter = placeOf(SceneWorld.levelManager?.playerControl ?? this.owner)
      .sub(placeOf(this.owner))
      .normalize();
    this.playDeath(toShooter);
    this.startFall(toShooter);
  };

  private playDeath(toShooter: Vector3): void {
    const side = toShooter.clone().cross(placeOf(this.owner)).y < 0 ? 'left' : 'right';
    for (const clip of this.autoAniArray) if (clip.includes(side)) this.dieAniName = clip;
    if (!this.roleAnimator) return;
    this.roleAnimator.speed = 1;
    this.roleAnimator.crossFade(this.dieAniName, 0.1);
  }

  private startFall(toShooter: Vector3): void {
    const { wuli, transform, dieBezier, dieBezierSpeed, dieBezierSpeedMin } = this.actions;
    if (wuli) {
      this.owner.addScript(FallingBody, { direction: toShooter.clone().setY(0).normalize() });
    } else if (transform) {
      this.flight = new FlyBack(this.owner, toShooter);
    } else if (dieBezier && this.dieBezierData) {
      this.flight = new DeathPath(this.owner, this.dieBezierData, dieBezierSpeed, dieBezierSpeedMin);
    }
  }

  private vanish(): void {
    const head = placeOf(MathTools.getNodeByName(this.owner, 'headCheck') ?? this.owner);
    const middle = head.add(placeOf(this.owner)).multiplyScalar(0.5);
    SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('vanish', null, middle));
    this.owner.destroy();
  }

  private showLabel(): void {
    this.label = PanelManager.shoeInfoTipsUI();
    if (!this.label) return;
    this.label.infoLabel.text = `id:${this.selfId}`;
    this.label.infoLabel1.text = `Ani1:${this.actions.Ani1}`;
    this.label.infoLabel2.text = `Ani2:${this.actions.Ani2}`;
  }

  private moveLabel(): void {
    const place = this.label && SceneWorld.levelManager?.scenePosToScreenPos(this.owner.worldPosition);
    if (place) this.label?.set({ x: place.x, y: place.y - 100 });
  }
}
