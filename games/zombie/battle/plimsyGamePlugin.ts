import type { Animator, Box, Hit, Node3D, Point, Point3D } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { PlimsyPlugin } from '../framework/plimsyPlugin';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import type { SpawnGroup } from '../framework/tables';
import { AIM_DEGREES, pointAhead } from './aim';
import { buildArena } from './arena';
import { battleClock } from './battleClock';
import { followGun, resetCamera } from './camera';
import { playEffect } from './effects';
import { Fireworks } from './fireworks';
import { Giants } from './giants';
import { holdGun, targetAt, zombieOf } from './gun';
import { welcomeNewcomer } from './newcomer';
import { outlineNearest } from './outlines';
import { Reload } from './reload';
import { Spawning } from './spawning';
import { ZombieScript } from './zombieScript';

/**
 * The battle. The player stands at the origin, turns the gun and fires at what is under the crosshair, while three groups
 * of zombies walk up to him. It is won when all are dead and lost when one reaches him.
 */
export class PlimsyGamePlugin extends PlimsyPlugin {
  /** Whether a battle is running. */
  state = false;
  /** Whether a zombie has reached the player. */
  Death = false;
  /** Whether the battle that has just ended was won. */
  isWon = false;
  zombieControlList: ZombieScript[] = [];
  BulletNumber = 0;
  /** Whether the player has dragged the gun round in the battle. */
  isAimed = false;
  /** The number of bullets fired in the battle. */
  shots = 0;
  /** The zombie that was hit last. */
  target: ZombieScript | null = null;
  /** Whether the player was shooting at the first zombie that reached him. */
  wasFightingBiter = false;
  /** Whether the first zombie that reached the player came during a reload. */
  wasCaughtReloading = false;
  LevelConfig: SpawnGroup[] = [];

  gunObject: Node3D | null = null;
  gunAni: Animator | null = null;
  bulletAni: Animator | null = null;
  /** The muzzle flash. It is on while the gun cools down. */
  fire: Node3D | null = null;
  gunShootPoint: Node3D | null = null;
  gunEndPoint: Node3D | null = null;
  gunRotate: Point3D = { x: 0, y: 0, z: 0 };

  readonly fireworks = new Fireworks();
  private readonly spawning = new Spawning(this, (...zombie) => this.addZombie(...zombie));
  private readonly giants = new Giants();
  private readonly reload = new Reload(this);

  /** The number of zombies sent by each group. */
  get zombieCountList(): number[] {
    return this.spawning.counts;
  }

  /** The fraction of a running reload that is done. */
  get reloaded(): number | undefined {
    return this.reload.progress;
  }

  /** The living zombie that will reach the player first. */
  get nextArrival(): ZombieScript | undefined {
    let next: ZombieScript | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (const zombie of this.zombieControlList) {
      const { framesLeft } = zombie;
      if (framesLeft >= least) continue;
      next = zombie;
      least = framesLeft;
    }
    return next;
  }

  override initPlugin(): void {
    this.changeGun();
    this.afterInit();
    PlimsyTools.playMusic();
  }

  /** Builds the arena of the current level, and the gun in use. */
  changeGun(): void {
    const { docker } = GameData;
    docker.destroyChildren();
    GameData.zombiePos = buildArena(PlayerData.Level, docker);
    GameData.setGunInfo();
    const parts = GameData.usedGun && holdGun(GameData.usedGun, docker);
    if (parts) {
      Object.assign(this, parts);
      const { x, y, z } = parts.gunObject.angles;
      this.gunRotate = { x, y, z };
    }
    this.LevelConfig = GameData.getLevelConfig(PlayerData.Level);
    this.BulletNumber = GameData.gunInfo.bullets;
    resetCamera();
  }

  /** Starts a battle, unless one is running. Returns whether it did. */
  start(): boolean {
    if (this.state) return false;
    this.stopTimers();
    VessikSdk.onGameStart('level', PlayerData.Level);
    this.state = true;
    this.Death = this.isAimed = this.wasFightingBiter = this.wasCaughtReloading = false;
    this.target = null;
    for (const zombie of this.zombieControlList) zombie.startRun();
    GameData.killZombie = this.shots = 0;
    GameData.SurviveTime = 0;
    this.BulletNumber = GameData.gunInfo.bullets;
    this.spawning.bornZombie(this.LevelConfig);
    return true;
  }

  end = (success = false): void => {
    if (!this.state) return;
    this.state = false;
    this.isWon = success;
    this.stopTimers();
    for (const zombie of this.zombieControlList) if (!zombie.owner?.destroyed) zombie.stopRunFun();
    stage.emit('GameOver', success);
  };

  /** Clears the battle, so that another can start. */
  restart(): void {
    this.stopTimers();
    this.fireworks.stop();
    this.giants.stop();
    this.zombieControlList = [];
    if (this.gunAni) this.gunAni.speed = 1;
    this.gunAni?.play('Stand');
    this.state = this.isWon = false;
    GameData.gamePause = false;
    this.Death = false;
    resetCamera();
    this.gunObject?.angles.set(this.gunRotate.x, this.gunRotate.y, this.gunRotate.z);
    this.fire?.set({ active: false });
    this.LevelConfig = GameData.getLevelConfig(PlayerData.Level);
    GameData.ObjectList.destroyChildren();
  }

  pause(): void {
    GameData.gamePause = true;
  }

  continue(): void {
    GameData.gamePause = false;
  }

  /**
   * Turns the gun by a move of the finger in the phone's pixels. A turn that would pass a limit is ignored, not clamped. The
   * crosshair follows a frame later.
   */
  rotate(vertical: number, horizontal: number, crosshair: Box): void {
    if (!this.gunObject) return;
    const { angles } = this.gunObject;
    const [pitch, yaw] = [angles.x + AIM_DEGREES.pitch * vertical, angles.y + AIM_DEGREES.yaw * horizontal];
    const turnsYaw = Math.abs(yaw) < AIM_DEGREES.maxYaw;
    if (turnsYaw) followGun(AIM_DEGREES.yaw * horizontal);
    this.moveCrossHairPos(crosshair);
    if (Math.abs(pitch) < AIM_DEGREES.maxPitch) angles.x = pitch;
    if (turnsYaw) angles.y = yaw;
  }

  moveCrossHairPos(crosshair: Box): void {
    const { x, y } = this.getcrossHairPos();
    crosshair.set({ x, y });
  }

  /** The position on the stage at which the barrel points. */
  getcrossHairPos(): Point {
    if (!this.gunShootPoint || !this.gunEndPoint) return { x: stage.width / 2, y: stage.height / 2 };
    const ahead = pointAhead(this.gunEndPoint.worldPosition, this.gunShootPoint.worldPosition);
    return PlimsyTools.worldToScreenPoint(GameData.camera, ahead);
  }

  /** Fires at a point in the phone's pixels, if a zombie is under it. */
  shoot(x: number, y: number): void {
    if (!this.gunObject || !this.fire || this.fire.active || !this.BulletNumber || !this.state || this.Death) return;
    const hit = targetAt(this.gunObject, x, y);
    if (!hit) return;
    PlimsyTools.playShootSound();
    stage.emit('shootWithCross');
    this.fire.active = true;
    this.gunAni?.crossFade('Attack', 0.5);
    this.reduceHp(hit);
    this.BulletNumber -= 1;
    this.shots += 1;
    if (!this.BulletNumber) this.reloadBullets();
  }

  reloadBullets(): void {
    this.reload.start();
  }

  removeFromDocker = (zombie: Node3D): void => {
    zombie.destroy();
    playEffect('Vanish', GameData.docker, zombie.position, GameData.isCleared ? LAST_GHOST_FACTOR : 1);
    outlineNearest(GameData.ObjectList.children as Node3D[]);
  };

  onPLayerDeath = (): void => {
    if (!this.Death) {
      this.wasFightingBiter = this.target?.playerDeath === true;
      this.wasCaughtReloading = this.reload.isRunning;
    }
    this.Death = true;
  };

  private stopTimers(): void {
    battleClock.stopAll(this);
    this.reload.cancel();
  }

  private addZombie(model: Node3D, type: number, { x, y, z }: Point3D, group: number): void {
    model.position.set(x, y, z);
    GameData.ObjectList.add(model);
    const zombie = model.addScript(ZombieScript);
    const isFirstOfType = !this.zombieControlList.some(({ zombieType }) => zombieType === type);
    this.zombieControlList.push(zombie);
    zombie.init(type, this.end, this.removeFromDocker, this.onPLayerDeath);
    battleClock.once(SPAWN_REST_MS, this, () => zombie.startRun());
    this.giants.welcome(zombie);
    if (group === AMBUSH_GROUP) playEffect('Burst', GameData.docker, model.position);
    else if (isFirstOfType) welcomeNewcomer(model, type);
    PlimsyTools.playSound(`groan${PlimsyTools.random(1, 4)}`);
    outlineNearest(GameData.ObjectList.children as Node3D[]);
  }

  /** Hurts the zombie that was hit, starts the gun's cool-down, ejects a case, and shows a tracer. */
  private reduceHp({ node, point }: Hit): void {
    const { cd, dmg } = GameData.gunInfo;
    battleClock.once(cd * 1000, this, () => this.fire?.set({ active: false }));
    this.bulletAni?.play('Attack');
    this.showTracer(point);
    this.target = zombieOf(node);
    this.target?.shootedFun(dmg, point, node.name === 'HeadCollider');
  }

  private showTracer(target: Point3D): void {
    if (!this.gunShootPoint) return;
    const muzzle = this.gunShootPoint.worldPosition;
    const tracer = playEffect('Tracer', GameData.docker, muzzle);
    tracer?.lookAt(target);
    if (tracer) tracer.scale.z = Math.hypot(target.x - muzzle.x, target.y - muzzle.y, target.z - muzzle.z);
  }
}

const SPAWN_REST_MS = 100;
/** The index of the group whose zombies come out of holes close by. */
const AMBUSH_GROUP = 2;
/** The size of the ghost that a battle's last zombie leaves, as a factor on that of the others. */
const LAST_GHOST_FACTOR = 2.2;
