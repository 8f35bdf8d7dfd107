/*
 * Paints on a texture by casting rays at a model and turning the texture coordinates of the hit
 * into pixels. Timers set up in advance draw a spiral over the first 90 frames, and pointer moves
 * go through the same `paint`. Once the stroke is done, `showPhotos` takes two photos with a
 * second camera and restores the sky that it removes in between.
 */
import '../models';
import { Ray, Vector3 } from 'three';
import { files } from '../../files/files';
import { clock } from '../../frame';
import { Picture } from '../../screen/nodes/picture';
import { stage } from '../../screen/stage';
import { Material } from '../../world/assets/material';
import { PaintTexture } from '../../world/assets/paintTexture';
import type { Prefab } from '../../world/assets/prefab';
import { Camera } from '../../world/nodes/camera';
import { Model } from '../../world/nodes/model';
import { Collider } from '../../world/physics/collider';
import { castRay } from '../../world/physics/rays';
import { Scene3D, type SkyColors } from '../../world/scene3d';
import type { Exhibit } from '../exhibit';
import { draw } from '../pictures';

/**
 * A ray paints a spiral onto a turning garment, and a finger can go on. Below it, photos through a second camera: one with
 * the sky, and a cropped one without it that went through a PNG file.
 */
const painting: Exhibit = {
  async show() {
    const prefab = (await files.load('things/dressup/yifu1.glb')) as Prefab;
    const scene = stage.add(new Scene3D());
    const garment = scene.add(prefab.create());
    const cloth = garment.search('yifu', Model) as Model;
    // Four bytes a pixel, all 255: opaque white to start with.
    const texture = new PaintTexture(SIZE, SIZE, new Uint8Array(SIZE * SIZE * 4).fill(255));
    cloth.material = new Material({ doubleSided: true }, texture);
    cloth.addScript(Collider, { shapes: [{ shape: 'mesh' }] }); // the garment's own has no texture coordinates
    // Taken in world space, so the cameras and the painting rays can be placed relative to the
    // middle of the cloth.
    const center = cloth.toWorld(cloth.mesh.boundingSphere.center);
    const camera = scene.add(new Camera().set({ fov: 50, near: 0.1 }));
    camera.position.set(0, center.y - 0.35, 2.4);
    const paint = (ray: Ray) => {
      // Hits without texture coordinates are passed over, since they don't tell which pixel to
      // paint.
      const uv = castRay(scene, ray, { maxDistance: 5 }).find((hit) => hit.uv)?.uv;
      // The fraction of x wraps round the texture: 1.25 becomes 0.25, and -0.25 becomes 0.75. y is
      // not wrapped; `dab` cuts off what lies outside.
      if (uv) dab(texture, (uv.x - Math.floor(uv.x)) * SIZE, uv.y * SIZE);
    };
    stage.on('move', scene, () => paint(camera.rayFromStage(stage.pointerX, stage.pointerY)));

    scene.sky = SKY;
    for (let frame = 0; frame < STROKE_FRAMES; frame += 1) {
      clock.onceFrames(frame, scene, () => {
        // 12 degrees a frame make 30 frames a turn, so the 90 frames go round nearly three times
        // while the ray sinks from 0.25 above the centre to about 0.2 below it.
        garment.angles.y = frame * 12;
        paint(new Ray(new Vector3(0, center.y + 0.25 - frame / 200, 2), new Vector3(0, 0, -1)));
      });
    }
    // The strokes use frames 0 to 89, so the photos come after the last one.
    clock.onceFrames(STROKE_FRAMES, scene, () => void showPhotos(scene, center));
  },
};

const SKY: SkyColors = ['#fff0dc', '#9fd8ff', '#338cf9'];

function dab(texture: PaintTexture, x: number, y: number, radius = 6): void {
  const [left, top] = [Math.round(x) - radius, Math.round(y) - radius];
  // Clipped to the texture: at x 3 with radius 6 the square would start at -3, so columns 0 to 8
  // are painted. Unclipped, a negative column would land at the end of the row above.
  for (let row = Math.max(top, 0); row < Math.min(top + 2 * radius, SIZE); row += 1) {
    for (let column = Math.max(left, 0); column < Math.min(left + 2 * radius, SIZE); column += 1) {
      // Three values for a pixel of four bytes: alpha stays as it was.
      texture.pixels.set([255, 79, 123], (row * SIZE + column) * 4);
    }
  }
  texture.invalidate(left, top, 2 * radius, 2 * radius);
}

async function showPhotos(scene: Scene3D, target: Vector3): Promise<void> {
  // Not active, because it serves just the photos and is handed to `takePhoto` directly.
  const camera = scene.add(new Camera().set({ fov: 40, near: 0.1, active: false }));
  camera.position.set(0.7, target.y - 0.1, 1.1);
  camera.lookAt(target);
  const size = { width: 250, height: 340 };
  stage.add(new Picture().set({ picture: scene.takePhoto(camera, size), x: 24, bottom: 24 }));
  scene.sky = null;
  // The lower half of the same 250 by 340 view. The sky is put back right after, with no await
  // between, so no frame is drawn without it.
  const cropped = scene.takePhoto(camera, { ...size, crop: { x: 0, y: 170, width: 250, height: 170 } });
  scene.sky = SKY;
  const image = new Image();
  image.src = cropped.toPng();
  cropped.destroy();
  // An image can't be drawn before it has loaded; decoding makes sure that it has.
  await image.decode();
  draw('photo.png', 250, 170, (context) => context.drawImage(image, 0, 0, 250, 170));
  stage.add(new Picture().set({ picture: 'photo.png', x: 302, bottom: 24 }));
}

const SIZE = 256;
const STROKE_FRAMES = 90;

export default painting;
