import type { Camera, Node3D, Point3D, Prefab, Scene3D } from '#engine';
import { GUN_COUNT, type GunEntry, PlayerData } from './playerData';
import { random } from './random';
import {
  type GunRow,
  type GunStats,
  gunStatsOf,
  type LevelRow,
  levelRowOf,
  type MonsterRow,
  type SpawnGroup,
  spawnGroupsOf,
  zombieStatsOf,
} from './tables';

/** Shared by battle and screens: the scene, the prefabs of all models, the tables and the state of the battle. */
class SharedGameData {
  scene: Scene3D | null = null;
  /** The arena with its sky, and the gun. */
  docker!: Node3D;
  /** The zombies. */
  ObjectList!: Node3D;
  camera!: Camera;
  light!: Node3D;
  /** The camera's angles at rest. */
  cameraRotate: Point3D = { x: 0, y: 0, z: 0 };

  sky: Prefab | null = null;
  sky4: Prefab | null = null;
  /** The five arenas. Those that are still loading are missing. */
  groundList: Prefab[] = [];
  bloodList: Prefab[] = [];
  /** One prefab for each type of zombie; the types count from 1. */
  zombieList: Prefab[] = [];
  gunList: Prefab[] = [];
  /** The upgraded looks of the guns from 2 on. */
  gunBigList: Prefab[] = [];

  gunConifg: GunRow[] = [];
  levelConifg: LevelRow[] = [];
  zombieConifg: MonsterRow[] = [];

  /** The stats of the gun in use. */
  gunInfo: GunStats = { dmg: 0, cd: 0, reloadTime: 0, bullets: 0, cost: [0, 0, 0], GunNum: 0 };
  /** The gun on trial, which the player doesn't own. */
  tryGun: GunEntry | null = null;

  /** The spawn points of the arena. */
  zombiePos: Point3D[] = [];
  /** The number of zombies still to be killed. */
  zombieCount = 0;
  killZombie = 0;
  /** The length of the battle so far, without pauses, in ms. */
  SurviveTime = 0;
  gamePause = false;

  init(): void {
    if (!this.scene) console.error('缺少场景');
    this.scene?.add(this.camera);
    this.scene?.add(this.light);
  }

  /** Whether no zombie is left to come, to kill or to remove. */
  get isCleared(): boolean {
    return this.zombieCount === 0 && !this.ObjectList.children.length;
  }

  getGunClone(index: number): Node3D | null {
    return this.gunList[index]?.create() ?? null;
  }

  getBigGunClone(index: number): Node3D | null {
    return this.gunBigList[index]?.create() ?? null;
  }

  getZobieClone(type: number): Node3D | null {
    return this.zombieList[type - 1]?.create() ?? null;
  }

  getGunConfig(id: number, level: GunEntry['level'] = [1, 1, 1]): GunStats {
    return gunStatsOf(this.gunConifg, { id, level });
  }

  getZobieConfig(type: number, level: number): { hp: number; speed: number } {
    return zombieStatsOf(levelRowOf(this.zombieConifg, level), type);
  }

  getLevelTitle(level: number): string {
    return levelRowOf(this.levelConifg, level).title;
  }

  getLevelConfig(level: number): SpawnGroup[] {
    return spawnGroupsOf(levelRowOf(this.levelConifg, level));
  }

  /** The gun in use: the one on trial, or else the equipped one. */
  get usedGun(): GunEntry | null {
    return this.tryGun ?? PlayerData.checkGun(PlayerData.GunNum);
  }

  setGunInfo(): void {
    if (!PlayerData.checkGun(PlayerData.GunNum) || !this.usedGun) return;
    this.gunInfo = this.getGunConfig(this.usedGun.id, this.usedGun.level);
  }

  /** Picks a gun that the player doesn't own, for a trial at the levels of the equipped one. */
  CheckGetTryGunData(): GunEntry | null {
    const missing = Array.from({ length: GUN_COUNT }, (_, i) => i + 1).filter((id) => !PlayerData.checkGun(id));
    const level = PlayerData.checkGun(PlayerData.GunNum)?.level ?? [1, 1, 1];
    this.tryGun = missing.length ? { id: missing[random(0, missing.length)], level } : null;
    return this.tryGun;
  }
}

export const GameData = new SharedGameData();
