/*
 * Tries out the mask, photo, shadow and ray helpers on objects it builds itself. The flat shapes
 * come first; the 3D scene is then built by a helper that hands back its camera, which the
 * repeated photo needs. Each timer is given the node it works on or draws into.
 */
import {
  Box,
  BoxGeometry,
  Camera,
  Collider,
  clock,
  Material,
  Model,
  Picture,
  Scene3D,
  Shape,
  Mesh3D as Shape3D,
  Sun,
  stage,
} from '#engine';
import { VynTools } from '../vyn/vyn';

const { D3, Draw } = VynTools;

/**
 * Shows a cake that is eaten up, a sheet with holes and a photo of that; and a scene whose blocks jump when they are
 * touched, with a photo of it each second. The left half of its floor takes no shadows.
 */
export function showDrawing(): void {
  const [cake, sheet] = [30, 210].map((x) => stage.add(new Shape().set({ x, y: 30, ...SHEET })));
  const pie = Draw.drawPieMask(cake, -90, -90);
  clock.everyFrames(1, cake, () => {
    // The end runs from -90 to 268 in steps of 2, so a round takes 180 frames: frame 45 gives 0,
    // and frame 180 is back at -90.
    pie.endAngle = ((clock.frame * 2) % 360) - 90;
  });
  Draw.maskRectRound(sheet, [[75, 40, 100, 40, 16]]);
  Draw.maskRound(sheet, [[75, 105, 30]], false);
  clock.onceFrames(2, sheet, () => stage.add(new Picture().set({ picture: Draw.drawToTex(sheet), x: 390, y: 30 })));

  const camera = showBlocks();
  const frame = stage.add(new Box().set({ x: 44, y: 105, width: 400, height: 200 }));
  clock.every(1000, frame, () => Draw.cameraToSprite(camera, frame));
}

const SHEET = { width: 150, height: 150, color: 0xff9d2e, corner: 20 };

function showBlocks(): Camera {
  const scene = stage.add(new Scene3D().set({ top: 440, sky: [0xfff0dc, 0x9fd8ff, 0x338cf9] }));
  const camera = scene.add(new Camera());
  camera.position.set(0, 3, 6);
  camera.lookAt({ x: 0, y: 0.5, z: 0 });
  const sun = scene.add(new Sun());
  sun.angles.set(-70, 20, 0);
  D3.setLightShadow(sun, 'softHigh', 15, 2048);
  const shape = new Shape3D(new BoxGeometry());
  const add = (color: number) => scene.add(new Model().set({ mesh: shape, material: new Material({ color }) }));
  for (const side of [-1, 1]) {
    const floor = add(0x8edb6b);
    floor.position.set(side * 1.5, -0.1, 0);
    floor.scale.set(2.9, 0.2, 4);
    D3.setReceiveShadow(floor, side > 0);
    const block = add(0xff4f7b);
    block.position.set(side * 1.3, 1.2, 0);
    block.addScript(Collider, { shapes: [{ shape: 'box', size: [1, 1, 1] }] });
    clock.everyFrames(1, block, () => {
      block.angles.y += side;
      // Closes a twentieth of the gap to 1.2 in each frame. A block lifted to 2.2 sinks by 0.05,
      // then by 0.0475, and so settles without overshooting.
      block.position.y += (1.2 - block.position.y) / 20;
    });
  }
  stage.on('down', scene, () => {
    // The floors have no collider, so a press on them lifts nothing, and a miss ends at the
    // optional chain.
    D3.rayScanningFirst(camera, scene, { x: stage.pointerX, y: stage.pointerY })?.collider.owner?.translate(0, 1, 0);
  });
  return camera;
}
