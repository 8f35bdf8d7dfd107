/*
 * Sets up independent effects in one scene and leaves them running. Timers spawn bursts and move
 * one trail, Flyer scripts carry the other two trails along a curve, and a particle fountain needs
 * no code after its setup.
 */
import '../models';
import { files } from '../../files/files';
import { clock } from '../../frame';
import { stage } from '../../screen/stage';
import { Script } from '../../tree/script';
import type { Prefab } from '../../world/assets/prefab';
import { Node3D } from '../../world/node3d';
import { Camera } from '../../world/nodes/camera';
import { type ParticleData, Particles } from '../../world/nodes/particles';
import { Trail } from '../../world/nodes/trail';
import { Scene3D } from '../../world/scene3d';
import type { Exhibit } from '../exhibit';

/** Bursts and a stream of particles, two trails that cross, and one that changes lanes within a frame. */
const sparks: Exhibit = {
  async show() {
    const burst = (await files.load('prefabs/burst.prefab')) as Prefab;
    const scene = stage.add(new Scene3D());
    scene.sky = [0xfff0dc, 0x9fd8ff, 0x338cf9];
    scene.add(new Camera()).position.set(0, 0, 40);
    clock.every(600, scene, () => {
      const effect = scene.add(burst.create());
      effect.position.set(Math.random() * 12 - 6, Math.random() * 14, 0);
      // With a new burst every 600 and a life of 3000, about five exist at a time.
      clock.once(3000, effect, () => effect.destroy());
    });
    for (const [i, color] of [0xff4f7b, 0x8f7bff].entries()) {
      const flyer = scene.add(new Node3D());
      // Phases 0 and 0.5 put the flyers half a turn apart.
      flyer.addScript(Flyer, { phase: i / 2 });
      flyer.add(new Trail().set({ data: { seconds: 0.8, width: 1.4, color, fadesTo: 0xffffff } }));
    }
    const swerver = scene.add(new Trail().set({ data: { seconds: 0.6, width: 1, color: 0x36d07f } }));
    clock.every(16, swerver, () => {
      // The lane flips every 12 frames: x is -2 for frames 0 to 11, then jumps to 2 with no step
      // between. Meanwhile y climbs from -40 to 40 over 160 frames and starts again.
      const lane = Math.floor(clock.frame / 12) % 2;
      swerver.position.set(lane * 4 - 2, ((clock.frame / 2) % 80) - 40, 0);
    });
    const smoke: ParticleData = {
      rate: 30,
      life: [1, 2],
      speed: 5,
      spread: 14,
      size: 1,
      grow: [1, 4],
      fade: [0, 0.7, 0],
    };
    const fountain = scene.add(new Particles().set({ data: { ...smoke, colors: [0xffffff] } }));
    fountain.position.y = -16;
    fountain.angles.x = 90;
  },
};

class Flyer extends Script<Node3D> {
  phase = 0;

  onUpdate(): void {
    const angle = clock.now / 500 + this.phase * Math.PI * 2;
    // Doubling the angle for y draws a figure of eight. Half a turn of phase negates x and z but
    // leaves y as it was, so the two flyers are always at the same height.
    this.owner?.position.set(Math.sin(angle) * 7, Math.sin(angle * 2) * 4 - 4, Math.cos(angle) * 5);
  }
}

export default sparks;
