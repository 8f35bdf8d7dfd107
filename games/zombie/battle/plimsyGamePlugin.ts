import { Animator, type Box, castRay, clock, FRAME, type Hit, type Node3D, type Point, type Point3D } from '#engine';
import { GameData, type SpawnGroup } from '../framework/gameData';
import { hasUpgradedLook, PlayerData } from '../framework/playerData';
import { PlimsyPlugin } from '../framework/plimsyPlugin';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { AIM, CAMERA_SHARE } from './aim';
import { buildArena } from './arena';
import { burstOut } from './burstOut';
import { celebrateDebut } from './debut';
import { playEffect } from './effects';
import { Fireworks } from './fireworks';
import { Giants } from './giants';
import { GunDip } from './gunDip';
import { Hail } from './hail';
import { LastKill } from './lastKill';
import { outlineNearest } from './outlines';
import { ZombieScript } from './zombieScript';

/** Where each gun is held. */
const GUN_PLACES: [x: number, y: number, z: number][] = [
  [-0.05, 1.03, 0],
  [-0.09, 1, 0],
  [0, 1.05, 0],
  [0, 1, 0],
  [0, 0.72, 0],
];
/** First and last spawn point of each group, as `random` wants them. */
const SPAWN_POINTS: [number, number][] = [
  [0, 3],
  [3, 6],
  [6, 8],
];
/** How far ahead of the muzzle the crosshair lies. */
const CROSSHAIR_AHEAD = 2;
/** The frames of a reload at speed 1. */
const RELOAD_FRAMES = 25;
const SPAWN_REST = 100;
/** The group whose zombies come out of holes close by. */
const AMBUSH = 2;
const MINIGUN = 5;
/** The size of the ghost that ends a battle. */
const LAST_GHOST = 2.2;

/**
 * The battle. The player stands at the origin, turns the gun and fires at what is under the crosshair, while three groups
 * of zombies walk up to him. It is won when all are dead and lost when one reaches him.
 */
export class PlimsyGamePlugin extends PlimsyPlugin {
  /** Whether a battle is running. */
  state = false;
  /** Whether a zombie has reached the player. */
  Death = false;
  /** Whether the last battle was won, until the next one. */
  isWon = false;
  zombieControlList: ZombieScript[] = [];
  /** How many zombies each group has sent. */
  zombieCountList = [0, 0, 0];
  BulletNumber = 0;
  /** How many bullets the battle has cost. */
  shots = 0;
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
  private readonly hail = new Hail((target) => {
    PlimsyTools.playShootSound();
    this.showTracer(target);
  });
  private readonly lastKill = new LastKill();
  readonly fireworks = new Fireworks();
  private readonly giants = new Giants();
  /** The running reload, in ms. */
  private reload: { start: number; length: number } | undefined;
  /** When the next shot is due. */
  private readyAt = 0;

  /** Which part of a running reload is done, from 0 to 1. */
  get reloaded(): number | undefined {
    if (!this.reload) return undefined;
    return Math.min(1, (clock.now - this.reload.start) / this.reload.length);
  }

  /** The living zombie that will reach the player first. */
  get nextArrival(): ZombieScript | undefined {
    let [next, least]: [ZombieScript | undefined, number] = [undefined, Number.POSITIVE_INFINITY];
    for (const zombie of this.zombieControlList) {
      const { framesLeft } = zombie;
      if (framesLeft < least) [next, least] = [zombie, framesLeft];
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
    this.holdGun();
    this.LevelConfig = GameData.getLevelConfig(PlayerData.Level);
    this.BulletNumber = GameData.gunInfo.bullets;
    resetCamera();
  }

  /** False when a battle is running already. */
  start(): boolean {
    if (this.state) return false;
    this.stopTimers();
    VessikSdk.onGameStart('level', PlayerData.Level);
    this.state = true;
    this.Death = this.wasCaughtReloading = false;
    for (const zombie of this.zombieControlList) zombie.startRun();
    GameData.killZombie = this.shots = 0;
    GameData.SurviveTime = 0;
    this.zombieCountList = [0, 0, 0];
    this.BulletNumber = GameData.gunInfo.bullets;
    this.bornZombie();
    return true;
  }

  /** Ends the running battle. */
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
    for (const show of [this.hail, this.lastKill, this.fireworks, this.giants]) show.stop();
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

  /** Turns the gun by a move of the finger in the phone's pixels. A step beyond the limits is left out whole. */
  rotate(x: number, y: number, crosshair: Box): void {
    const { gunObject } = this;
    if (!gunObject) return;
    const pitch = gunObject.angles.x + AIM.pitch * x;
    const yaw = gunObject.angles.y + AIM.yaw * y;
    if (Math.abs(pitch) < AIM.maxPitch) gunObject.angles.x = pitch;
    if (Math.abs(yaw) < AIM.maxYaw) {
      GameData.camera.angles.y += CAMERA_SHARE * AIM.yaw * y;
      gunObject.angles.y = yaw;
    }
    this.moveCrossHairPos(crosshair);
  }

  moveCrossHairPos(crosshair: Box): void {
    const { x, y } = this.getcrossHairPos();
    crosshair.set({ x, y });
  }

  /** Where the barrel points, on the stage. */
  getcrossHairPos(): Point {
    if (!this.gunShootPoint || !this.gunEndPoint) return { x: stage.width / 2, y: stage.height / 2 };
    const [muzzle, back] = [this.gunShootPoint.worldPosition, this.gunEndPoint.worldPosition];
    const [x, y, z] = [muzzle.x - back.x, muzzle.y - back.y, muzzle.z - back.z];
    const stretch = CROSSHAIR_AHEAD / Math.hypot(x, y, z);
    const ahead = { x: muzzle.x + x * stretch, y: muzzle.y + y * stretch, z: muzzle.z + z * stretch };
    return PlimsyTools.worldToScreenPoint(GameData.camera, ahead);
  }

  /** Fires at a point in the phone's pixels, if a zombie is there. */
  shoot(x: number, y: number): void {
    if (!this.fire || this.fire.active || !this.BulletNumber || !this.state || this.Death) return;
    const hit = this.targetAt(x, y);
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
    const { bullets, reloadTime } = GameData.gunInfo;
    if (this.BulletNumber === bullets) return;
    PlimsyTools.playSound('Reload');
    if (this.gunAni) this.gunAni.speed = reloadTime;
    this.gunAni?.crossFade('Reload', 0.5);
    const frames = Math.ceil(RELOAD_FRAMES / reloadTime);
    this.reload ??= { start: clock.now, length: frames * FRAME };
    clock.onceFrames(frames, this, () => {
      this.reload = undefined;
      this.BulletNumber = bullets;
      if (this.gunAni) this.gunAni.speed = 1;
      stage.emit('freshBulletsNum');
    });
  }

  removeFromDocker = (zombie: Node3D): void => {
    playEffect('Vanish', GameData.docker, zombie.position, GameData.zombieCount ? 1 : LAST_GHOST);
    zombie.destroy();
    outlineNearest(GameData.ObjectList.children as Node3D[]);
  };

  onPLayerDeath = (): void => {
    if (!this.Death) this.wasCaughtReloading = this.reload !== undefined;
    this.Death = true;
  };

  private stopTimers(): void {
    clock.stopAll(this);
    this.reload = undefined;
  }

  private holdGun(): void {
    const gun = GameData.usedGun;
    if (!gun) return;
    const model = hasUpgradedLook(gun) ? GameData.getBigGunClone(gun.id - 2) : GameData.getGunClone(gun.id - 1);
    if (!model) return;
    this.gunObject = GameData.docker.add(model);
    model.position.set(...GUN_PLACES[gun.id - 1]);
    this.gunAni = animatorOf(model, 'Gun');
    this.gunAni?.owner?.addScript(GunDip);
    this.bulletAni = animatorOf(model, 'Bullet');
    this.fire = model.find('Gun/Bone001/Fire') as Node3D | null;
    this.gunShootPoint = model.find('FirePoint') as Node3D | null;
    this.gunEndPoint = model.find('Point') as Node3D | null;
    this.gunAni?.play('Stand');
    this.fire?.set({ active: false });
    const { x, y, z } = model.angles;
    this.gunRotate = { x, y, z };
  }

  private bornZombie(): void {
    GameData.zombieCount = this.LevelConfig.reduce((sum, { count }) => sum + count, 0);
    for (const [group, tick] of [this.pont1, this.pont2, this.pont3].entries()) {
      clock.every(this.LevelConfig[group].time * 1000, this, tick);
    }
  }

  private pont1 = (): void => this.spawn(0, this.pont1);
  private pont2 = (): void => this.spawn(1, this.pont2);
  private pont3 = (): void => this.spawn(2, this.pont3);

  private spawn(group: number, tick: () => void): void {
    if (GameData.gamePause) return;
    const { count, zobieType } = this.LevelConfig[group];
    if (this.zombieCountList[group] >= count) {
      clock.stop(this, tick);
      return;
    }
    const [first, last = first] = zobieType;
    const type = PlimsyTools.random(first, last + 1);
    const model = GameData.getZobieClone(type);
    if (model) this.addZombie(model, type, GameData.zombiePos[PlimsyTools.random(...SPAWN_POINTS[group])], group);
    this.zombieCountList[group] += 1;
  }

  private addZombie(model: Node3D, type: number, { x, y, z }: Point3D, group: number): void {
    model.position.set(x, y, z);
    GameData.ObjectList.add(model);
    const zombie = model.addScript(ZombieScript);
    zombie.init(type, this.end, this.removeFromDocker, this.onPLayerDeath);
    const rest = this.giants.welcome(zombie) ?? SPAWN_REST;
    if (group === AMBUSH) burstOut(model);
    else if (!this.zombieControlList.some(({ zombieType }) => zombieType === type)) celebrateDebut(model, type);
    this.zombieControlList.push(zombie);
    clock.once(rest, this, () => zombie.startRun());
    PlimsyTools.playSound(`groan${PlimsyTools.random(1, 4)}`);
    outlineNearest(GameData.ObjectList.children as Node3D[]);
  }

  /** The hit on a zombie that is nearest to the gun. */
  private targetAt(x: number, y: number): Hit | undefined {
    const { scene, camera } = GameData;
    if (!scene || !this.gunObject) return undefined;
    const { x: gunX, y: gunY, z: gunZ } = this.gunObject.worldPosition;
    const distanceOf = ({ point }: Hit) => Math.hypot(point.x - gunX, point.y - gunY, point.z - gunZ);
    const hits = castRay(scene, camera.rayFromClient(x, y)).filter(({ node }) => COLLIDERS.includes(node.name));
    return hits.sort((a, b) => distanceOf(a) - distanceOf(b))[0];
  }

  private reduceHp({ node, point }: Hit): void {
    this.coolDown();
    this.bulletAni?.play('Attack');
    this.showTracer(point);
    if (GameData.gunInfo.GunNum === MINIGUN) this.hail.at(point);
    zombieOf(node)?.shootedFun(GameData.gunInfo.dmg, point, node.name === 'HeadCollider');
  }

  /**
   * The muzzle flash stays until the next shot is due. A shot waits for its frame; so that the gun keeps its rate, the one
   * after it doesn't wait again.
   */
  private coolDown(): void {
    const isInTime = clock.now - this.readyAt < 2 * FRAME;
    this.readyAt = (isInTime ? this.readyAt : clock.now) + GameData.gunInfo.cd * 1000;
    const end = this.readyAt - clock.now - FRAME; // in a frame, aiming comes before this timer
    clock.once(end, this, () => this.fire?.set({ active: false }));
  }

  private showTracer(target: Point3D): void {
    if (!this.gunShootPoint) return;
    const muzzle = this.gunShootPoint.worldPosition;
    const tracer = playEffect('Tracer', GameData.docker, muzzle);
    tracer?.lookAt(target);
    if (tracer) tracer.scale.z = Math.hypot(target.x - muzzle.x, target.y - muzzle.y, target.z - muzzle.z);
  }
}

const COLLIDERS = ['HeadCollider', 'ZombieCollider'];

function resetCamera(): void {
  const { x, y, z } = GameData.cameraRotate;
  GameData.camera.angles.set(x, y, z);
}

function animatorOf(gun: Node3D, part: string): Animator | null {
  return gun.find(part)?.getScript(Animator) ?? null;
}

function zombieOf(collider: Node3D): ZombieScript | null {
  for (let node: Node3D | null = collider; node; node = node.parent3D) {
    const zombie = node.getScript(ZombieScript);
    if (zombie) return zombie;
  }
  return null;
}
