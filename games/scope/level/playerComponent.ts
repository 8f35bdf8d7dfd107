import { Animator, type Hit, Node3D, type Point, Script, type Vector3 } from '#engine';
import { BULLET_COUNT, isRange, TRAIN_SCENE } from '../core/configData';
import { childrenOf, MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { TaskType } from '../core/tasks';
import { UserDataStore } from '../core/userDataStore';
import { visit } from '../core/visit';
import { raiseDust } from './dust';
import type { LevelManager } from './levelManager';
import type { NpcComponent } from './npcComponent';
import { type Aimed, bestZone, chooseTarget, isZone } from './shot';

/** The rifle: shows its model, counts its bullets and resolves its shots. */
export class PlayerComponent extends Script<Node3D> {
  declare owner: Node3D;

  roleType = 0;
  ZDPosRoot: Node3D | null = null;
  /** The number of bullets left. Only a range ends with the last one. */
  zdNum = BULLET_COUNT;
  /** The bullet hole in a target board. The next hit replaces it. */
  danHen: Node3D | null = null;
  wuQiModel: Node3D | null = null;
  wuQiAni: Animator | null = null;

  private get level(): LevelManager {
    return SceneWorld.levelManager as LevelManager;
  }

  initData({ roleType }: { roleType: number }): void {
    this.roleType = roleType;
    this.ZDPosRoot = this.level.firePos;
    this.initWuQiAni();
  }

  /** Shows the model of the rifle in use, and no other. */
  initWuQiAni(): void {
    const name = UserDataStore.getUserData('shopData')[visit.rifleNumber]?.name;
    for (const rifle of childrenOf(this.owner).filter((child) => child.name.includes('Rifle'))) {
      rifle.active = rifle.name === name;
      if (!rifle.active) continue;
      this.wuQiModel = rifle;
      this.wuQiAni = rifle.getScript(Animator);
    }
  }

  /** Plays the clip and the sound of a reload. */
  reload(): void {
    if (!this.wuQiAni) return;
    this.wuQiAni.play('huanDan', RELOAD_START_FRACTION);
    SoundPlayer.playSound('huanDan');
  }

  /** Shoots through a point of the stage. One shot can hit a mole and a board; one that hits no target changes nothing. */
  roleFire({ point }: { point: Point }): void {
    this.level.gameVibrate();
    this.level.setTaskData({ taskType: TaskType.shots, value: 1 });
    this.level.score.shots += 1;
    this.zdNum -= 1;
    PanelManager.gameUI?.zdUiIsShow(this.zdNum);
    const hits = this.level.cameraRayScene(point.x, point.y);
    const target = chooseTarget(hits, SceneWorld.mainCamera.worldPosition.toVector3());
    const zones = hits.filter(isZone);
    if (target?.name === 'Sphere') this.hitMole(target);
    else if (target && !zones.length) this.hitTarget(target);
    if (zones.length) this.hitBoard(bestZone(zones));
  }

  private hitTarget(target: Aimed): void {
    const { name, node } = target;
    if (name.includes('ground')) {
      this.showImpact(target.point);
      if (target.normal.y > 0.5) raiseDust(target.point, MISS_DUST_FACTOR); // a wall raises none
      this.soundMiss();
    }
    if (name.includes('water')) {
      SoundPlayer.playSound('waterPoint');
      this.soundMiss();
    }
    if (name.includes('level5Check')) this.openDoor(node);
    const person = this.personOf(target);
    if (person) this.hitPerson(person, target);
  }

  private hitMole({ node, point }: Aimed): void {
    this.showImpact(point);
    const value = this.level.diShuComponent?.setDiShu(node);
    if (value) this.level.earnGold(value);
  }

  private openDoor(balloon: Node3D): void {
    const nameIn = (child: string) => childrenOf(balloon.find(child, Node3D))[0]?.name;
    this.level.earnGold(Number(nameIn('num')));
    for (const holder of childrenOf(balloon.find('fxPos', Node3D))) {
      this.level.txDestroyAddArray(SceneWorld.createFx(holder.name, null, holder.worldPosition));
      if (holder.name === 'boom') SoundPlayer.playSound('thud');
    }
    if (balloon.parent3D) balloon.parent3D.active = false;
    const doorName = nameIn('doorName');
    for (const door of this.level.sceneDoors) {
      if (door.name === doorName) door.getScript(Animator)?.play('MiniSize_Door_Action');
    }
  }

  private hitBoard(zone: { hit: Hit; points: number } | undefined): void {
    if (!zone) return;
    const { node, point } = zone.hit;
    this.danHen?.destroy();
    this.showImpact(point);
    this.danHen = SceneWorld.models?.find('danHen', Node3D)?.clone() ?? null;
    if (this.danHen) {
      const { x, y } = node.toLocal(point);
      node.add(this.danHen).position.set(x, y, HOLE_Z);
    }
    this.level.earnGold(zone.points);
    this.level.AutomaticLevel5Component?.cut();
  }

  private hitPerson(person: NpcComponent, { name, point }: Aimed): void {
    const { level } = this;
    person.stopAction();
    const headHit = name === 'headCheck';
    level.removeNpcSurvivalArray(person.owner);
    if (level.npcSurvivalArray.length) {
      person.Hit({ headHit, point, isLast: false });
      return;
    }
    if (visit.sceneNumber === TRAIN_SCENE && level.mainSceneAni) level.mainSceneAni.speed = 0;
    const ZDPos = (this.ZDPosRoot ?? this.owner).worldPosition.toVector3();
    level.cameraTrackingState({ headHit, point, isLast: true, ZDPos, lastNpc: person.owner });
  }

  /** The person who was hit. His hit boxes lie deep in the skeleton of "npc", which is at most two nodes below his own. */
  private personOf({ name, node }: Aimed): NpcComponent | undefined {
    const isBox = name.includes('Check') && !name.includes('level5Check');
    const figure = isBox ? MathTools.getNodeParentByName(node, 'npc') : node;
    return this.level.getObjComponent(figure);
  }

  private showImpact(point: Vector3): void {
    this.level.txDestroyAddArray(SceneWorld.createFx('E1', null, point));
  }

  private soundMiss(): void {
    if (!isRange(visit.sceneNumber)) SoundPlayer.playSound('npcNull');
  }
}

/** The fraction of the reload's clip that is skipped. */
const RELOAD_START_FRACTION = 0.01;
/** The size of the dust that a bullet raises. */
const MISS_DUST_FACTOR = 0.6;
/** The z of a bullet hole in the space of the zone that it marks: just in front of it. */
const HOLE_Z = -0.1;
