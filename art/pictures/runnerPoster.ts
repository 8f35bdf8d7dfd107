/* The loading picture of the runner: she comes running towards us, through a gate and over the bubbles. */
import { Animator, Material, type Model, type Scene3D, Sun, stage } from '#engine';
import { aim, load, put } from './kit';
import type { Moment } from './main';
import { letRun } from './runner';

const poster: Moment = {
  width: 576,
  after: 0.46,
  async build() {
    const scene = (await load('things/runner/MainScenes.glb')).createScene();
    stage.add(scene);
    scene.sky = (await load('things/runner/sky_sweets.glb')).create();
    aim(scene, 57.5, { at: [1.5, 10.5, 31], angles: [-7, 3, 0] });
    const sun = scene.add(new Sun());
    sun.angles.set(-42, 30, 0);
    sun.shadows = 70;
    await layRoad(scene);
    await letRun(scene, MOMENT);
  },
};

/** In the middle of a step, neither knee lifts the skirt. */
const MOMENT = 0;

/** Rows of bubbles, 8 apart, the nearest first; the left one of three is on her right. */
const ROWS = ['3 2', '3 2', '3 2', '312', '312', '31 ', ' 1 ', ' 1 ', '212', '2 3', '2 3'];
const PAINTS = ['#ff4f7b', '#ffc736', '#3fa2ff'];

async function layRoad(scene: Scene3D): Promise<void> {
  const { texture } = ((await load('things/runner/decks.glb')).create().find('tiles') as Model).material;
  for (let z = -200; z < 40; z += 40) {
    const deck = await put(scene, 'things/runner/Road_Base.glb', { at: [0, 0, z] });
    Object.assign(deck.find('road_base_01').ownMaterial, { texture, color: '#e4d4ff' });
  }
  for (let z = -200; z < 40; z += 20) await put(scene, 'things/runner/rails.glb', { at: [0, 0, z] });
  await put(scene, 'things/runner/scene_1.glb', { at: [0, 0, -136] });
  for (const [row, lanes] of ROWS.entries()) {
    for (const [lane, color] of [...lanes].entries()) {
      if (color === ' ') continue;
      const bubble = await put(scene, 'things/runner/paopao01.glb', { at: [lane * 8 - 8, 0, 16 - row * 8] });
      const surface = new Material({ color: PAINTS[Number(color) - 1], gloss: 0.84 });
      for (const part of ['pao01', 'pao02']) bubble.find(part).material = surface;
      bubble.getScript(Animator)?.play('idle01');
    }
  }
  await put(scene, 'things/runner/ZhangaiBian_01.glb', { at: [0, 0, -42] });
}

export default poster;
