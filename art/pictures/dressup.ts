/** The garment under the spray can: half a dress has taken the colour, the target hangs at the top left. */
import type { Texture as Picture } from 'pixi.js';
import type { Texture } from 'three';
import { files, type ParticleData, Scene3D, stage, textureOf } from '#engine';
import { aim, load, picture, put, show, spray } from './kit';
import type { Moment } from './main';

const dressup: Moment = {
  width: 720,
  after: 0.5,
  async build() {
    const scene = (await load('things/dressup/Main.glb')).createScene();
    stage.add(scene);
    scene.fog = { color: 0xffe6ef, start: 1.5, range: 5 };
    scene.ambient = { sky: 0xffffff, ground: 0xf6cfe2, intensity: 2.4 };
    aim(scene, 67, { at: [0, 0.76, 1.68], angles: [2.9, 0, 0] });
    const dress = await put(scene, 'things/dressup/yifu7.glb', { angles: [0, 14, 0] });
    dress.search('yifu').ownMaterial.texture = await sprayed();
    await holdCan(scene);
    await show(
      picture('dressup/main/purpose', 101, 185),
      picture('dressup/main/btn_restart', 660, 140),
      picture('dressup/main/btn_next', 360, 1370),
      picture('kit/things/hand', 405, 1040, { scaleX: 1.5, scaleY: 1.5 }),
    );
    await showTarget();
  },
};

async function holdCan(scene: Scene3D): Promise<void> {
  const can = await put(scene, 'things/dressup/pengqi.glb', { at: [-0.05, 0.64, 0.5], angles: [0, 0, 28] });
  can.search('pengqi 1').ownMaterial.texture = await skin('colour_5');
  const nozzle = can.search('paint');
  nozzle.destroyChildren();
  await spray(nozzle, {}, '', MIST);
  await spray(nozzle, {}, 'bubble', DROPS);
  await spray(scene, { at: [0.1, 0.84, 0.3] }, 'spark', SHINE);
}

const MIST: ParticleData = {
  colors: ['#4fd6dd', '#8cebef'],
  rate: 90,
  life: [0.4, 0.7],
  speed: [0.35, 0.8],
  spread: 24,
  size: [0.1, 0.2],
  grow: [0.15, 1],
  fade: [0.9, 0.6, 0],
};

const DROPS: ParticleData = {
  colors: MIST.colors,
  rate: 60,
  life: [0.3, 0.5],
  speed: [0.4, 0.9],
  spread: 60,
  gravity: 0.6,
  size: [0.008, 0.024],
};

/** Over what has taken the colour. */
const SHINE: ParticleData = { rate: 12, radius: 0.13, life: 0.8, size: [0.06, 0.11], grow: [0, 1, 0], additive: true };

/** The target, turning in its frame. */
async function showTarget(): Promise<void> {
  const scene = new Scene3D().set({ x: 34, y: 110, width: 130, height: 140 });
  scene.right = scene.bottom = scene.left = scene.top = undefined;
  stage.add(scene);
  aim(scene, 28, { at: [0, 0.86, 1.7] });
  const dress = await put(scene, 'things/dressup/yifu7.glb', { angles: [0, -16, 0] });
  dress.search('yifu').ownMaterial.texture = await skin('colour_5', 'huawen_3');
}

/** What the can has done to the blank cloth: the same discs that the game paints. */
async function sprayed(): Promise<Texture> {
  const pen = await cloth('colour_0');
  const image = pen.getImageData(0, 0, SIZE, SIZE);
  const target = [0x4f, 0xd6, 0xdd];
  for (let step = 0; step < 330; step += 1) {
    const x = 262 - step * 0.42; // the dress turns while the can goes up and down
    const y = 262 - 176 * Math.cos(step / 32);
    paintDisc(image, x, y, target);
  }
  pen.putImageData(image, 0, 0);
  return textureOf(await createImageBitmap(pen.canvas));
}

function paintDisc({ data }: ImageData, x: number, y: number, target: number[]): void {
  const radius = 80;
  for (let j = Math.max(0, Math.floor(y - radius)); j < Math.min(SIZE, y + radius); j += 1) {
    for (let i = Math.max(0, Math.floor(x - radius)); i < Math.min(SIZE, x + radius); i += 1) {
      const force = (1 - ((x - i) ** 2 + (y - j) ** 2) / radius ** 2) * 0.1;
      if (force <= 0) continue;
      for (const [channel, wanted] of target.entries()) {
        const at = (j * SIZE + i) * 4 + channel;
        data[at] = Math.max(wanted, data[at] - Math.ceil((255 - wanted) * force));
      }
    }
  }
}

const SIZE = 512;

async function skin(...layers: string[]): Promise<Texture> {
  return textureOf(await createImageBitmap((await cloth(...layers)).canvas));
}

async function cloth(...layers: string[]): Promise<OffscreenCanvasRenderingContext2D> {
  const pen = new OffscreenCanvas(SIZE, SIZE).getContext('2d') as OffscreenCanvasRenderingContext2D;
  for (const layer of layers) {
    const sheet = (await files.load<Picture>(`things/dressup/skin/${layer}.png`)) as Picture;
    pen.drawImage(sheet.source.resource, 0, 0);
  }
  return pen;
}

export default dressup;
