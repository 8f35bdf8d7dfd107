/* The first level through the scope: the burglar is on the cross. */
import { Animator, type LayoutData, Node3D, stage } from '#engine';
import { load, picture, show, words } from './kit';
import type { Moment } from './main';

const CLIPS = { 'person-npc1': 'brandish', 'person-npc2': 'gloat' };

const scope: Moment = {
  width: 720,
  after: 2,
  async build() {
    const scene = (await load('things/scope/Level1.glb')).createScene();
    stage.add(scene);
    scene.find('Sniping_Point')?.destroy();
    for (const [name, clip] of Object.entries(CLIPS)) scene.find(`npcs/${name}/npc`)?.getScript(Animator)?.play(clip);
    const head = scene.getChild('npcs/person-npc1', Node3D).search('headCheck');
    if (!scene.camera || !head) throw new Error('The level has no camera or no burglar.');
    scene.camera.fov = 20;
    scene.camera.lookAt(head.worldPosition);
    scene.sun?.set({ shadowPixels: 2048 });
    await show(...hud());
  },
};

function hud(): LayoutData[] {
  const around = { type: 'Shape', color: '#1d1838', alpha: 0.82, left: 0, right: 0, height: 280 };
  const rim = { outline: 6, outlineColor: '#17686a' };
  return [
    picture('scope/UIRes/game/scope', 360, 780),
    picture('scope/UIRes/game/reticle0', 360, 780),
    { ...around, top: 0 },
    { ...around, bottom: 0 },
    picture('scope/UIRes/game/btn_pause', 66, 112),
    picture('scope/UIRes/game/btn_set', 66, 206),
    picture('scope/UIRes/game/btn_radar', 650, 206),
    ...['shop', 'task', 'sign', 'ad'].map((name, i) => picture(`scope/UIRes/game/btn_${name}`, BUTTONS_X[i], 1365)),
    picture('scope/UIRes/game/level_bg', 360, 108),
    words('第  1  关', 34, 360, 106, rim),
    picture('scope/UIRes/repeat/gold_bg', 600, 110, { width: 170, grid: [26, 27, 26, 27] }),
    picture('scope/UIRes/repeat/Image_repeat_04', 534, 108),
    words('860', 32, 620, 108),
    ...[5, 5, 6].map((state, i) => picture(`scope/UIRes/game/Image_game_0${state}`, 300 + i * 60, 196)),
    picture('scope/UIRes/game/tip_bg', 360, 299),
    words('拖动瞄准，松手射击', 32, 360, 299),
  ];
}

const BUTTONS_X = [72, 198, 522, 648];

export default scope;
