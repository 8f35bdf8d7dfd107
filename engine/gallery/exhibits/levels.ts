/*
 * Replaces part of the stage at each tap and destroys what the tap before had made. `next` is the
 * whole cycle: it clears the nodes in `level`, builds a scene, a block, a photo and a picture, and
 * notes them for the following call. `level` and `photo` live outside it, as they carry what must
 * be freed from one call to the next.
 */
import '../models';
import type { Texture } from 'pixi.js';
import { files } from '../../files/files';
import { Picture } from '../../screen/nodes/picture';
import { stage } from '../../screen/stage';
import { Material } from '../../world/assets/material';
import type { Prefab } from '../../world/assets/prefab';
import type { Node3D } from '../../world/node3d';
import { Camera } from '../../world/nodes/camera';
import { Highlight } from '../../world/nodes/highlight';
import { Particles } from '../../world/nodes/particles';
import { Sun } from '../../world/nodes/sun';
import { Scene3D } from '../../world/scene3d';
import { warmUp } from '../../world/warmUp';
import { block, stripes } from '../blocks';
import type { Exhibit } from '../exhibit';
import { drawToys } from '../pictures';

/**
 * Each tap starts another level, in both ways that games have: above, a new scene; below, new meshes and textures in a
 * scene that stays. Nothing may pile up on the GPU.
 */
const levels: Exhibit = {
  async show() {
    drawToys();
    const girl = (await files.load('prefabs/girl.prefab')) as Prefab;
    // The lasting scene keeps to the lower half of the stage; the scenes made in `next` get the
    // upper half.
    const lasting = stage.add(createScene().set({ top: stage.height / 2 }));
    let level: (Scene3D | Node3D | Picture)[] = [];
    let photo: Texture | undefined;
    const next = () => {
      // Empty on the first call. The picture that shows the old photo goes here too, so the photo
      // can be destroyed further down without anything still drawing it.
      for (const node of level) node.destroy();
      warmUp([newBlock()]);
      const scene = stage.add(createScene().set({ bottom: stage.height / 2 }));
      scene.add(newBlock());
      scene.add(girl.create()).addScript(Highlight, { outline: 2 });
      const data = { burst: 5, rate: 10, life: 1, size: 1, speed: 6 };
      scene.add(new Particles().set({ data, picture: files.get<Texture>('toys/star.png') }));
      photo?.destroy();
      photo = scene.takePhoto(scene.camera as Camera, { width: 120, height: 120 });
      const picture = stage.add(new Picture().set({ picture: photo }));
      // Of the lasting scene just the block is noted, so the next tap removes that and leaves the
      // scene with its camera and sun.
      level = [scene, lasting.add(newBlock()), picture];
    };
    // Bound to the lasting scene, which `next` never destroys; a listener bound to a level's own
    // scene would be tied to something that goes at the next tap.
    stage.on('down', lasting, next);
    next();
  },
};

function createScene(): Scene3D {
  const scene = new Scene3D().set({ sky: ['#fff0dc', '#9fd8ff', '#338cf9'] });
  scene.add(new Camera()).position.set(0, 4, 16);
  scene.add(new Sun().set({ shadows: 40, shadowPixels: 256 })).angles.set(-50, 30, 0);
  return scene;
}

function newBlock(): Node3D {
  // Each call makes a mesh, a material and a texture of its own, 6 to 10 wide, so no level shares
  // them with the last.
  const node = block(6 + Math.random() * 4, 0.5, 6, new Material({}, stripes()));
  node.addScript(Highlight, { outline: 2 });
  return node;
}

export default levels;
