/* The garment under the spray can: half a dress has taken the colour, the target hangs at the top left. */
import { Camera, Node3D, PaintTexture, Particles, type Scene3D, stage } from '#engine';
import { ModelData, textureH, textureW } from '../../games/dressup/core/modelData';
import { load, picture, put, show, sprays } from './kit';
import type { Moment } from './main';

/** Level 15: the dress with three tiers, in turquoise. */
const LEVEL = 15;
const GARMENT = 3;
const BLANK = [0xf7, 0xf3, 0xf8];
const TURQUOISE = [0x45, 0xd6, 0xd6];

const dressup: Moment = {
  width: 720,
  after: 0.6,
  async build() {
    const scene = (await load('things/dressup/Main.glb')).createScene();
    stage.add(scene);
    for (const ribbons of scene.getChild('caidai', Node3D).children) (ribbons as Particles).stop();
    const camera = scene.getChild('Main Camera 1', Camera);
    camera.fov = (2 * Math.atan((stage.height * 0.0005) / 1.18) * 180) / Math.PI;
    camera.position.set(0, 0.76, 1.68);
    camera.angles.set(2.9, 0, 0);
    const dress = await put(scene.getChild('yijia', Node3D), `things/dressup/yifu${GARMENT}.glb`);
    dress.search('yifu').ownMaterial.texture = sprayed();
    await holdCan(scene);
    await show(
      picture('dressup/main/purpose', 101, 185),
      picture(`dressup/level/1-${LEVEL}`, 101, 183, { scaleX: 0.84, scaleY: 0.84 }),
      picture('dressup/main/btn_restart', 660, 140),
      picture('dressup/main/btn_next', 360, 1340),
      picture('dressup/main/hand', 400, 1030, { scaleX: 1.4, scaleY: 1.4 }),
    );
  },
};

async function holdCan(scene: Scene3D): Promise<void> {
  const can = await put(scene, 'things/dressup/pengqi.glb', { at: [-0.02, 0.66, 0.5], angles: [0, 0, 30] });
  can.search('pengqi 1').ownMaterial.texture = new PaintTexture(1, 1, [...TURQUOISE, 255]);
  const mist = can.search('pengqi', Particles);
  mist.color = `rgb(${TURQUOISE})`;
  sprays.push(() => mist.play());
}

/** What the can has done to the blank cloth: the same discs that the game paints. */
function sprayed(): PaintTexture {
  const cloth = new PaintTexture(textureW, textureH);
  for (let at = 0; at < cloth.pixels.length; at += 4) cloth.pixels.set([...BLANK, 255], at);
  const { uvTop, uvHeigth } = ModelData[GARMENT - 1];
  for (let step = 0; step < 330; step += 1) {
    const x = 280 - step * 0.4; // the dress turns while the can goes up and down
    paintDisc(cloth.pixels, x, uvTop + (uvHeigth / 2) * (1 - Math.cos(step / 14)));
  }
  return cloth;
}

function paintDisc(pixels: Uint8Array, x: number, y: number): void {
  const radius = 80;
  for (let j = Math.max(0, Math.floor(y - radius)); j < Math.min(textureH, y + radius); j += 1) {
    for (let i = Math.max(0, Math.floor(x - radius)); i < Math.min(textureW, x + radius); i += 1) {
      const force = (1 - ((x - i) ** 2 + (y - j) ** 2) / radius ** 2) * 0.1;
      if (force <= 0) continue;
      for (const [channel, wanted] of TURQUOISE.entries()) {
        const at = (j * textureW + i) * 4 + channel;
        pixels[at] = Math.max(wanted, pixels[at] - Math.ceil((255 - wanted) * force));
      }
    }
  }
}

export default dressup;
