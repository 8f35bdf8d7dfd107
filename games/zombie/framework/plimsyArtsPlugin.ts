import { type Camera, files, type Prefab, preload } from '#engine';
import { layouts } from '../layouts';
import { arenaOf } from './arenaOf';
import { DownUrl } from './downUrl';
import { GameData } from './gameData';
import { occasionOf } from './occasionOf';
import { PlayerData } from './playerData';
import { PlimsyPlugin } from './plimsyPlugin';

const BLOOD = numbered('Blood', 3);
const GUNS = numbered('Gun', 5);
const UPGRADED_GUNS = ['Gun2_1', 'Gun3_1', 'Gun4_1', 'Gun5_1'];
/** In the order of their types. */
const ZOMBIES = [
  ...numbered('Zombie', 6),
  ...numbered('ZombieSwat', 2),
  ...numbered('ZombieNurse', 2),
  ...numbered('ZombieFat', 2),
];
/** The music comes when it is there; the others load when they are first played. */
const SOUNDS = ['button', 'Death', 'Weapon1'].map((name) => `res/sound/${name}.wav`);
const TABLES = ['gun', 'levels', 'monster'].map((name) => `res/config/${name}.json`);

/** Loads the 3D templates, the tables and the first sounds, and hands them to `GameData`. */
export class PlimsyArtsPlugin extends PlimsyPlugin {
  override initPlugin(): void {
    void this.LoadRes();
  }

  /** Also draws each template once, so that a battle doesn't wait for the graphics card. */
  async LoadRes(): Promise<void> {
    const templates = [
      ...placeOf(PlayerData.Level),
      ...['MainCamera', 'MainLight', 'Sky', 'Sky4'],
      ...BLOOD,
      ...['Burst', 'Debut', 'Firework', 'HeadShot', 'Tracer', 'Vanish'],
      ...ZOMBIES,
      ...GUNS,
      ...UPGRADED_GUNS,
    ].map(pathOf);
    await preload({
      files: [...TABLES, ...templates, ...SOUNDS],
      layouts: Object.values(layouts).filter((path) => path.startsWith('res/ui/Game/')),
    });
    this.onLoadFinish();
  }

  /** Runs `use` as soon as the arena of a level is there: at once, unless it is the first time. */
  async withArena(level: number, use?: () => void): Promise<void> {
    const missing = placeOf(level)
      .map(pathOf)
      .filter((path) => !files.has(path));
    if (missing.length) await preload({ files: missing });
    this.takeGround(level);
    use?.();
  }

  private takeGround(level: number): void {
    GameData.groundList[arenaOf(level) - 1] = template(groundOf(level));
  }

  onLoadFinish(): void {
    GameData.camera = template('MainCamera').create() as Camera;
    GameData.light = template('MainLight').create();
    GameData.sky = template('Sky');
    GameData.sky4 = template('Sky4');
    const { x, y, z } = GameData.camera.angles;
    GameData.cameraRotate = { x, y, z };
    this.takeGround(PlayerData.Level);
    GameData.bloodList = BLOOD.map(template);
    GameData.gunList = GUNS.map(template);
    GameData.gunBigList = UPGRADED_GUNS.map(template);
    GameData.zombieList = ZOMBIES.map(template);
    [GameData.gunConifg, GameData.levelConifg, GameData.zombieConifg] = TABLES.map((path) => files.get(path)) as [
      typeof GameData.gunConifg,
      typeof GameData.levelConifg,
      typeof GameData.zombieConifg,
    ];
    GameData.setGunInfo();
    this.afterInit();
  }
}

function groundOf(level: number): string {
  return `Ground${arenaOf(level)}`;
}

/** The arena of a level, its weather and its set. */
function placeOf(level: number): string[] {
  const { weather, set } = occasionOf(level);
  return [groundOf(level), weather, ...(set ? [set] : [])];
}

function numbered(name: string, count: number): string[] {
  return Array.from({ length: count }, (_, i) => `${name}${i + 1}`);
}

function pathOf(name: string): string {
  return `${DownUrl.resUrl}3D/${name}.prefab`;
}

function template(name: string): Prefab {
  return files.get(pathOf(name)) as Prefab;
}
