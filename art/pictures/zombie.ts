/** Zombies before the crosshair: a hit on the head, the others come nearer through the evening haze. */
import { type Camera, type LayoutData, type Node3D, type ParticleData, Scene3D, type StagePoint, stage } from '#engine';
import { animate, load, picture, put, show, spray, words } from './kit';
import type { Moment } from './main';

/** Model, clip, part of the clip, place. */
const CROWD: [string, string, number, number, number][] = [
  ['Zombie1', 'Damage', 0.08, 0.15, -4.2],
  ['ZombieNurse1', 'Run.totter', 0.3, -1.5, -6],
  ['ZombieFat1', 'Run.waddle', 0.6, 1.9, -6.8],
  ['Zombie3', 'Run.limp', 0.2, -0.7, -9],
  ['Zombie6', 'Run.prowl', 0.4, -2.9, -8.6],
  ['ZombieSwat1', 'Run.march', 0.8, 3.6, -11],
  ['Zombie2', 'Run.reach', 0.1, 1.2, -12],
  ['ZombieNurse2', 'Run.totter', 0.7, -3.7, -13.5],
  ['Zombie5', 'Run.hunch', 0.5, -1, -16],
  ['ZombieFat2', 'Run.waddle', 0.1, 4.6, -17],
];

const zombie: Moment = {
  width: 720,
  after: 0.07,
  async build() {
    const scene = stage.add(new Scene3D());
    scene.fog = { color: 0x9585d1, start: 14, range: 80 };
    scene.ambient = { sky: 0xffe9dc, ground: 0xb79cf0, intensity: 2.2 };
    const camera: Camera = await put(scene, 'things/zombie/MainCamera.glb');
    await put(scene, 'things/zombie/Ground3.glb');
    await put(scene, 'things/zombie/MainLight.glb');
    scene.sky = (await load('things/zombie/Sky.glb')).create();
    const crowd = [];
    for (const [who, clip, from, x, z] of CROWD) {
      const yaw = (Math.atan2(-x, -z) * 180) / Math.PI;
      const one = await put(scene, `cast/zombie-${who}.glb`, { at: [x, 0, z], angles: [0, yaw, 0] });
      await animate(one, 'cast/clips-zombie.glb', clip, from);
      crowd.push(one);
    }
    const head: Node3D = crowd[0].search('BloodPoint1');
    await shoot(scene, head);
    await show(...aimed(camera.toStage(head)), ...hud());
  },
};

/** Fire at the muzzle, slime and stars at the head. */
async function shoot(scene: Scene3D, head: Node3D): Promise<void> {
  const gun = await put(scene, 'things/zombie/Gun4_1.glb', { at: [0, 1.05, 0], angles: [5.5, -2, 0] });
  const muzzle = gun.search('FirePoint');
  await spray(muzzle, {}, '', { burst: 1, life: 1, size: 0.7, colors: ['#ff8a2e'], fade: [0.55], additive: true });
  await spray(muzzle, {}, 'flash', { burst: 1, life: 1, size: 0.26, colors: ['#fff6c8'], turn: 20 });
  const hit: ParticleData = { life: 1, gravity: 9, radius: 0.2, speed: [6, 13], size: [0.09, 0.26], turn: [0, 360] };
  await spray(head, {}, 'splat', { ...hit, burst: 14, colors: ['#9ee85a', '#c9ff7a'] });
  await spray(head, {}, 'star', { ...hit, burst: 5, colors: ['#ffd23f'] });
}

/** The crosshair, spread and red, and what the shot has taken. */
function aimed({ x, y }: StagePoint): LayoutData[] {
  const large = { scaleX: 1.8, scaleY: 1.8 };
  return [
    picture('zombie/Game/cross_r_v', x, y - 74, large),
    picture('zombie/Game/cross_r_v', x, y + 74, large),
    picture('zombie/Game/cross_r_h', x - 74, y, large),
    picture('zombie/Game/cross_r_h', x + 74, y, large),
    picture('zombie/Game/Font_hitHead', x + 130, y - 130, {
      type: 'Digits',
      characters: '-0123456789',
      value: '-96',
      spacing: -6,
      rotation: -8,
    }),
  ];
}

function hud(): LayoutData[] {
  const rim = { outline: 6, outlineColor: '#4a3b86' };
  return [
    picture('zombie/Game/battle_pause', 66, 112),
    picture('zombie/Game/home_level', 360, 108),
    words('第 7 关', 36, 360, 104, rim),
    picture('zombie/Game/battle_plate', 604, 110),
    picture('zombie/Game/battle_zombie', 540, 108),
    words('12', 34, 620, 109, rim),
    picture('zombie/Game/battle_reload', 92, 1376),
    picture('zombie/Game/battle_plate', 262, 1384),
    picture('zombie/Game/battle_bullet', 200, 1380),
    words('24', 36, 278, 1383, rim),
  ];
}

export default zombie;
