import { type Camera, files, type Prefab, preload } from '#engine';
import { EFFECTS } from '../battle/effects';
import { layouts } from '../layouts';
import { packagePicture } from '../screens/packagePicture';
import { arenaOf } from './arenaOf';
import { GameData } from './gameData';
import { occasionOf } from './occasions';
import { PlayerData } from './playerData';
import { PlimsyPlugin } from './plimsyPlugin';
import { soundPath } from './plimsyTools';
import { BLOOD, GROUNDS, GUNS, UPGRADED_GUNS, ZOMBIES } from './prefabNames';
import { prefabPath } from './prefabs';

/** Loads prefabs, tables and the first sounds, and hands prefabs and tables to `GameData`. */
export class PlimsyArtsPlugin extends PlimsyPlugin {
  /** The prefabs that are drawn once after loading. That compiles their shaders, so a battle never waits for them. */
  get ShaderInfo(): string[] {
    return [
      ...prefabsOfLevel(PlayerData.Level),
      ...['MainCamera', 'MainLight', 'Sky', 'Sky4'],
      ...BLOOD,
      ...EFFECTS,
      ...ZOMBIES,
      ...GUNS,
      ...UPGRADED_GUNS,
    ].map(prefabPath);
  }

  override initPlugin(): void {
    void this.LoadRes();
  }

  async LoadRes(): Promise<void> {
    await preload({
      files: [...TABLES, ...this.ShaderInfo, ...SOUNDS],
      layouts: Object.values(layouts).filter((path) => path.startsWith('res/ui/Game/')),
    });
    this.onLoadFinish();
  }

  /**
   * Loads the other arenas with their weather and sets, the next level's first, then the sounds and pictures of later moments.
   * Nothing waits for it: until then, levels use what has been loaded. The next call retries files that have failed.
   */
  async loadLater(): Promise<void> {
    const levels = Array.from({ length: LEVELS_PER_CYCLE }, (_, ahead) => prefabsOfLevel(PlayerData.Level + ahead));
    for (const name of new Set([...levels.flat(), ...GROUNDS])) {
      await files.load(prefabPath(name));
      takeGrounds();
    }
    await files.loadAll([...LATER_SOUNDS.map(soundPath), ...LATER_PICTURES.map(packagePicture)]);
  }

  onLoadFinish(): void {
    GameData.camera = prefab('MainCamera').create() as Camera;
    GameData.light = prefab('MainLight').create();
    GameData.sky = prefab('Sky');
    GameData.sky4 = prefab('Sky4');
    const { x, y, z } = GameData.camera.angles;
    GameData.cameraRotate = { x, y, z };
    takeGrounds();
    GameData.bloodList = BLOOD.map(prefab);
    GameData.gunList = GUNS.map(prefab);
    GameData.gunBigList = UPGRADED_GUNS.map(prefab);
    GameData.zombieList = ZOMBIES.map(prefab);
    [GameData.gunConifg, GameData.levelConifg, GameData.zombieConifg] = TABLES.map((path) => files.get(path)) as [
      typeof GameData.gunConifg,
      typeof GameData.levelConifg,
      typeof GameData.zombieConifg,
    ];
    GameData.setGunInfo();
    this.afterInit();
  }
}

/** Hands the arenas that have been loaded to `GameData`. */
function takeGrounds(): void {
  for (const [i, name] of GROUNDS.entries()) if (files.has(prefabPath(name))) GameData.groundList[i] = prefab(name);
}

/** The names of a level's prefabs: its arena, its weather and its set. */
function prefabsOfLevel(level: number): string[] {
  const { weather, set } = occasionOf(level);
  return [GROUNDS[arenaOf(level) - 1], weather, ...(set ? [set] : [])];
}

function prefab(name: string): Prefab {
  return files.get(prefabPath(name)) as Prefab;
}

/** The sounds that the start waits for. */
const SOUNDS = ['button', 'Death', 'Weapon1'].map(soundPath);
const TABLES = ['gun', 'levels', 'monster'].map((name) => `res/config/${name}.json`);
/** The number of levels after which the same arena, weather and set come together again. */
const LEVELS_PER_CYCLE = 55;
/** Sounds that are loaded behind the home screen, so that none is silent the first time. */
const LATER_SOUNDS = ['win', 'LoseBattle', 'firework', 'UI_Buy', 'UI_WeaponEquip', 'UI_WeaponUpgrad', 'evolution'];
/** Pictures that are first shown later. Each is loaded with its whole atlas. */
const LATER_PICTURES = ['Ui_Fail', 'shop_2_1'];
