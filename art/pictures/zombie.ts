/* Premiere night: a head shot in the middle lane, while the others come on left and right. */
import {
  Animator,
  type Camera,
  Highlight,
  type LayoutData,
  type Node3D,
  Scene3D,
  type StagePoint,
  stage,
} from '#engine';
import { load, picture, put, show, sprays, useFiles, words } from './kit';
import type { Moment } from './main';

/** Prefab, state, part of its clip, place. The first is hit. */
const CROWD: [string, string, number, number, number][] = [
  ['Zombie1', 'Damage', 0.05, -0.25, -7.6],
  ['ZombieNurse1', 'Run', 0.3, -1.75, -9.4],
  ['ZombieFat2', 'Run', 0.6, 2.1, -11.5],
  ['Zombie6', 'Run', 0.4, -1.05, -5.6],
  ['Zombie3', 'Run', 0.2, 0.62, -15],
  ['ZombieSwat2', 'Run', 0.8, -2.5, -17],
  ['Zombie2', 'Run', 0.1, -4.1, -20],
  ['ZombieSwat1', 'Run', 0.5, 4, -20],
];

const zombie: Moment = {
  width: 720,
  after: 0.06,
  async build() {
    useGamePaths();
    const scene = stage.add(new Scene3D());
    const camera: Camera = await put(scene, prefab('MainCamera'));
    for (const name of ['MainLight', 'Ground3', 'Sky']) await put(scene, prefab(name));
    const [target] = await Promise.all(CROWD.map((one) => addZombie(scene, ...one)));
    const head = target.search('BloodPoint1') as Node3D;
    await shoot(scene, head);
    await show(...aimed(camera.toStage(target.search('HeadCollider') as Node3D)), ...hud());
  },
};

const prefab = (name: string) => `res/3D/${name}.prefab`;

/** Serves the game's prefabs, and the kit's files under the paths by which they name them. */
function useGamePaths(): void {
  const urls = import.meta.glob<string>(
    [
      '../../games/zombie/assets/res/3D/*',
      '../made/things/zombie/*',
      '../made/cast/{zombie-*,clips-zombie.glb}',
      '../made/interface/kit/particles/*',
    ],
    { query: '?url', import: 'default', eager: true },
  );
  const inGame = (file: string) =>
    file
      .replace('@2x', '')
      .replace(/.*assets\//, '')
      .replace(/.*particles\//, 'res/3D/particles/')
      .replace(/.*(things\/zombie\/|cast\/zombie-)/, 'res/3D/models/')
      .replace(/.*clips-zombie/, 'res/3D/models/clips');
  useFiles(Object.fromEntries(Object.entries(urls).map(([file, url]) => [inGame(file), url])));
}

async function addZombie(scene: Scene3D, name: string, state: string, from: number, x: number, z: number) {
  const yaw = (Math.atan2(-x, -z) * 180) / Math.PI;
  const one: Node3D = await put(scene, prefab(name), { at: [x, 0, z], angles: [0, yaw, 0] });
  one.search('Arrival')?.destroy();
  one.getScript(Animator)?.play(state, from);
  const highlight = one.getScript(Highlight);
  if (highlight) highlight.outline = 1.5;
  return one;
}

/** Fire at the muzzle, stars at the head. */
async function shoot(scene: Scene3D, head: Node3D): Promise<void> {
  const gun: Node3D = await put(scene, prefab('Gun4'), { at: [0, 1, 0], angles: [10, 2.5, 0] });
  const effect = await load(prefab('HeadShot'));
  sprays.push(() => {
    gun.search('Fire')?.set({ active: true });
    head.add(effect.create());
  });
}

/** The crosshair, spread and red, and what the shot has taken. */
function aimed({ x, y }: StagePoint): LayoutData[] {
  return [
    picture('zombie/Game/cross_r_v', x, y - 52),
    picture('zombie/Game/cross_r_v', x, y + 52),
    picture('zombie/Game/cross_r_h', x - 52, y),
    picture('zombie/Game/cross_r_h', x + 52, y),
    picture('zombie/Game/Font_hitHead', x + 170, y - 140, {
      type: 'Digits',
      characters: '-0123456789',
      value: '-450',
      spacing: -12,
      rotation: -8,
      scaleX: 1.4,
      scaleY: 1.4,
    }),
  ];
}

function hud(): LayoutData[] {
  const rim = { outline: 6, outlineColor: '#4a3b86' };
  return [
    picture('zombie/Game/battle_pause', 66, 112),
    picture('zombie/Game/home_level', 360, 108),
    words('关卡 8', 36, 360, 104, rim),
    picture('zombie/Game/battle_plate', 604, 110),
    picture('zombie/Game/battle_zombie', 540, 108),
    words('12', 34, 620, 109, rim),
    picture('zombie/Game/battle_reload', 92, 1276),
    picture('zombie/Game/battle_plate', 262, 1284),
    picture('zombie/Game/battle_bullet', 200, 1280),
    words('15/16', 32, 278, 1283, rim),
  ];
}

export default zombie;
