/*
 * Builds a 3D scene entirely in code, without loading a model: sky, fog, light and camera first,
 * then a long slab with three lanes of spheres. All the spheres share one shape and three
 * materials, so changing one of those changes every bubble that uses it.
 */
import { BoxGeometry, SphereGeometry } from 'three';
import { stage } from '../../screen/stage';
import { Camera } from '../../world/camera';
import { Material } from '../../world/material';
import { Model } from '../../world/model';
import { Scene3D } from '../../world/scene3d';
import { Shape } from '../../world/shape';
import { Sun } from '../../world/sun';
import type { Exhibit } from '../exhibit';

const world: Exhibit = {
  show() {
    const scene = stage.add(new Scene3D(), 0);
    scene.sky = ['#fff0dc', '#9fd8ff', '#338cf9'];
    scene.fog = { color: '#fff0dc', start: 60, range: 130 };
    scene.ambient = { sky: '#f4f7ff', ground: '#c9b8ff', strength: 2.4 };
    const sun = new Sun();
    sun.shadows = 70;
    sun.angles.set(-50, 215, 0);
    scene.add(sun);
    const camera = new Camera();
    camera.position.set(0, 24, -36);
    camera.angles.set(-20, 180, 0);
    scene.add(camera);
    const dome = new Shape(new SphereGeometry(3.2, 18, 12));
    const slab = new Shape(new BoxGeometry(26, 2, 400));
    const ground = Object.assign(new Model(), { shape: slab, material: new Material({ color: '#f7f3ff', gloss: 0 }) });
    // The slab is 2 high, so its top lies at y 0, and it reaches from z -40 to 360. The spheres
    // are centred at y 0, which hides their lower halves in it.
    ground.position.set(0, -1, 160);
    scene.add(ground);
    const paints = ['#ff4f7b', '#ffc736', '#3fa2ff'].map((color) => new Material({ color, gloss: 0.8 }));
    for (let row = 0; row < 20; row += 1) {
      for (const lane of [-1, 0, 1]) {
        // Adding 3 keeps the index from going negative: lane -1 in row 0 gives 2, not -1.
        const bubble = Object.assign(new Model(), { shape: dome, material: paints[(row + lane + 3) % 3] });
        bubble.position.set(lane * 8, 0, row * 8);
        scene.add(bubble);
      }
    }
  },
};

export default world;
