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
      ...placeOf(PlayerData.Level),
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
   * Loads all other arenas with their weather and sets, the next level's first, and what later moments show and play. Nothing
   * waits for it: what is there serves meanwhile, and the next call tries again what has failed.
   */
  async loadLater(): Promise<void> {
    const places = Array.from({ length: PLACE_COUNT }, (_, ahead) => placeOf(PlayerData.Level + ahead));
    for (const name of new Set([...places.flat(), ...GROUNDS])) {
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

/** Hands over the arenas that have loaded. */
function takeGrounds(): void {
  for (const [i, name] of GROUNDS.entries()) if (files.has(prefabPath(name))) GameData.groundList[i] = prefab(name);
}

/** The arena of a level, its weather and its set. */
function placeOf(level: number): string[] {
  const { weather, set } = occasionOf(level);
  return [GROUNDS[arenaOf(level) - 1], weather, ...(set ? [set] : [])];
}

function prefab(name: string): Prefab {
  return files.get(prefabPath(name)) as Prefab;
}

/** The sounds that the start waits for. */
const SOUNDS = ['button', 'Death', 'Weapon1'].map(soundPath);
const TABLES = ['gun', 'levels', 'monster'].map((name) => `res/config/${name}.json`);
/** After this number of levels, the same arena, weather and set come together again. */
const PLACE_COUNT = 55;
/** Sounds that load behind the first screen, so that their first moment isn't silent. */
const LATER_SOUNDS = ['win', 'LoseBattle', 'firework', 'UI_Buy', 'UI_WeaponEquip', 'UI_WeaponUpgrad', 'evolution'];
/** Pictures that only later moments show. With each comes its whole atlas. */
const LATER_PICTURES = ['Ui_Fail', 'shop_2_1'];
