/** A street through the scope: the burglar runs, the café goes on. */
import { type Camera, type LayoutData, type ParticleData, stage } from '#engine';
import { animate, load, picture, put, show, spray, words } from './kit';
import type { Moment } from './main';

/** Who, clip, part of the clip, place, turn. */
const PEOPLE: [string, string, number, [number, number, number], number][] = [
  ['burglar', 'flee', 0.3, [3.1, 0.16, 23.6], 140],
  ['tourist', 'scared', 0.3, [4.2, 0.16, 25.2], 200],
  ['captain', 'wave', 0.4, [2.0, 0.16, 25.2], 160],
];

const scope: Moment = {
  width: 720,
  after: 0.5,
  async build() {
    const scene = (await load('things/scope/Level1.glb')).createScene();
    stage.add(scene);
    for (const name of ['npcs', 'Sniping_Point', 'sill']) scene.find(name)?.destroy();
    let target = null;
    for (const [who, clip, from, at, yaw] of PEOPLE) {
      const one = await put(scene, `cast/person-${who}.glb`, { at, angles: [0, yaw, 0] });
      await animate(one, 'cast/clips-scope.glb', clip, from);
      target ??= one;
    }
    await spray(target, { at: [0, 1.05, -0.35], angles: [40, 0, 0] }, 'coin', COINS);
    const camera = scene.camera as Camera;
    camera.fov = 20;
    camera.lookAt(target.search('headCheck').worldPosition);
    await show(...hud());
  },
};

/** They fall out of his bag. */
const COINS: ParticleData = {
  rate: 16,
  life: 0.75,
  speed: [1.2, 3],
  spread: 40,
  gravity: 8,
  size: [0.1, 0.15],
  turn: [-60, 60],
};

function hud(): LayoutData[] {
  const around = { type: 'Shape', color: '#1d1838', alpha: 0.82, left: 0, right: 0, height: 280 };
  const rim = { outline: 6, outlineColor: '#17686a' };
  return [
    picture('scope/UIRes/game/scope', 360, 780),
    { ...around, top: 0 },
    { ...around, bottom: 0 },
    picture('scope/UIRes/game/btn_pause', 66, 112),
    picture('scope/UIRes/game/level_bg', 360, 108),
    words('第 12 关', 34, 360, 106, rim),
    picture('scope/UIRes/repeat/gold_bg', 600, 110, { width: 170, grid: [26, 27, 26, 27] }),
    picture('scope/UIRes/repeat/Image_repeat_04', 534, 108),
    words('860', 32, 620, 108),
    ...[6, 5, 5].map((state, i) => picture(`scope/UIRes/game/Image_game_0${state}`, 284 + i * 76, 196)),
    ...[0, 1, 2, 3].map((i) => picture('scope/UIRes/game/bullet', 272 + i * 44, 1350)),
    picture('scope/UIRes/game/bullet_empty', 448, 1350),
    picture('scope/UIRes/game/tip_bg', 360, 1440),
    words('松开手指，立刻射击', 32, 360, 1440),
  ];
}

export default scope;
