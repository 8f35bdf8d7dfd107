/* The run: she pops bubbles of her own colour, a gate to the next colour is ahead. */
import type { Texture } from 'pixi.js';
import {
  Animator,
  files,
  Material,
  type Model,
  type Node3D,
  type ParticleData,
  type Scene3D,
  Sun,
  stage,
  textureFrom,
} from '#engine';
import { aim, animate, load, picture, put, show, spray, words } from './kit';
import type { Moment } from './main';

const run: Moment = {
  width: 576,
  after: 0.46,
  async build() {
    const scene = (await load('things/runner/MainScenes.glb')).createScene();
    stage.add(scene);
    scene.sky = (await load('things/runner/sky_sweets.glb')).create();
    aim(scene, 58, { at: [0, 20, -24], angles: [-25, 180, 0] });
    const sun = scene.add(new Sun());
    sun.angles.set(-48, 212, 0);
    sun.shadows = 70;
    await layRoad(scene);
    await letRun(scene);
    await splash(scene);
    await show(...hud());
  },
};

/** Rows of bubbles by colour, 8 apart, left to right; a dot is the one that she has popped. */
const ROWS = '3 2|3.2|3 2|3 2|312|313| 13| 13| 1 | 1 |   |   |331|231|231|2 3'.split('|');
const PAINTS = ['#ff4f7b', '#ffc736', '#3fa2ff'];

async function layRoad(scene: Scene3D): Promise<void> {
  const { texture } = ((await load('things/runner/decks.glb')).create().find('tiles') as Model).material;
  for (let z = -40; z < 240; z += 40) {
    const deck = await put(scene, 'things/runner/Road_Base.glb', { at: [0, 0, z] });
    deck.find('road_base_01').ownMaterial.texture = texture;
  }
  for (let z = -40; z < 240; z += 20) await put(scene, 'things/runner/rails.glb', { at: [0, 0, z] });
  await put(scene, 'things/runner/scene_1.glb', { at: [0, 0, -14] });
  for (const [row, lanes] of ROWS.entries()) {
    for (const [lane, color] of [...lanes].entries()) {
      if (color === ' ') continue;
      const at = [8 - lane * 8, 0, row * 8 - 8] as const;
      const bubble = await put(scene, 'things/runner/paopao01.glb', { at: [...at] });
      const surface = new Material({ color: PAINTS[(Number(color) || 1) - 1], gloss: 0.84 });
      for (const part of ['pao01', 'pao02']) bubble.find(part).material = surface;
      bubble.getScript(Animator)?.play(color === '.' ? 'idle02' : 'idle01', 0.7);
    }
  }
  await put(scene, 'things/runner/ZhangaiBian_03.glb', { at: [0, 0, 78] });
  await put(scene, 'things/runner/KeyFood.glb', { at: [8, 2.5, 46], angles: [0, -60, 0] });
}

/** Adds her in the middle of a step, with hair and dress in red. `moment` is that of the clip. */
export async function letRun(scene: Scene3D, moment = 0.42): Promise<Node3D> {
  const girl = await put(scene, 'cast/runner-girl.glb', { at: [0, 1.2, 0], scale: 4.8 });
  for (const part of [...girl.children, ...girl.search('HeadTop_End').children, ...girl.search('WingPoint').children]) {
    if (/^(Dress|hair|wing)/.test(part.name)) part.active = ['Dress006', 'hair002'].includes(part.name);
  }
  await dye(girl.search('Dress006'), 'hair01a');
  await dye(girl.search('hair002Mesh'), 'hair01b');
  await animate(girl, 'cast/clips-runner.glb', 'run', moment);
  girl.search('sorrow').active = false; // she only cries when she has lost
  return girl;
}

/** Stars and small bubbles fly out of the one that she has just popped. */
async function splash(scene: Scene3D): Promise<void> {
  for (const [i, drop] of ['star', 'bubble', 'bubble', 'star', 'bubble', 'star', 'bubble', 'star'].entries()) {
    const yaw = 22 + i * 45;
    const [x, z] = [Math.sin((yaw * Math.PI) / 180) * -3, Math.cos((yaw * Math.PI) / 180) * -3];
    await spray(scene, { at: [x, 0.8, z], angles: [38, yaw, 0] }, drop, drop === 'star' ? STARS : BUBBLES);
  }
}

const BURST = { life: 1, gravity: 12, radius: 1, spread: 16 };
const STARS: ParticleData = {
  ...BURST,
  burst: 1,
  speed: [8, 10],
  size: [1.3, 1.8],
  turn: [-40, 40],
  colors: ['#ffd84a'],
};
const BUBBLES: ParticleData = { ...BURST, burst: 2, speed: [5, 10], size: [0.7, 1.5], colors: ['#ff6f94', '#ffffff'] };

async function dye(model: Model, silk: string): Promise<void> {
  const picture = (await files.load<Texture>(`cast/runner-${silk}.png`)) as Texture;
  model.material = new Material({ gloss: 0.4, doubleSided: true }, await textureFrom(picture));
}

function hud() {
  const ui = 'runner/Game/UI/';
  const bar = { anchorX: 0, anchorY: 0 };
  const energy = { ...bar, scaleX: 0.7, scaleY: 0.8 };
  const keys = ['img_icon_key_01', 'img_icon_key_01', 'img_icon_key_02'];
  return [
    picture(`${ui}img_btn_shouye`, 64, 66),
    picture(`${ui}img_progrems_battle_bg`, 146, 127, bar),
    picture(`${ui}img_progrems_battle_bar`, 148, 129, { ...bar, mask: { width: 118, height: 61, y: -15 } }),
    picture(`${ui}img_icon_text_guanqia`, 268, 109),
    words('12', 34, 326, 109, { outline: 7, outlineColor: '#563125' }),
    ...keys.map((key, i) => picture(ui + key, 40, 300 + i * 37, { scaleX: -0.5, scaleY: 0.5 })),
    picture(`${ui}img_progress_01_2(1)`, 22, 423, energy),
    picture(`${ui}img_progress_01_1(1)`, 22, 423, { ...energy, mask: { width: 58, height: 321, y: 130 } }),
    words('+8', 64, 425, 640, { rotation: -8, outline: 12, outlineColor: '#37db21' }),
  ];
}

export default run;
