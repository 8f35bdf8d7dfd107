import { clock } from '../frame';
import type { Box } from '../screen/box';
import { stage } from '../screen/stage';
import { Camera } from './camera';
import { Node3D } from './node3d';
import { Scene3D } from './scene3d';
import { Sun } from './sun';

/**
 * Draws things once, tiny and behind the screen that is open, while a game loads. The graphics card then has their points,
 * pictures and programs, and doesn't stop the game when they first come for real.
 */
export class Rehearsal {
  private readonly scene = new Scene3D();
  private readonly things = this.scene.add(new Node3D());

  constructor() {
    const { scene } = this;
    Object.assign(scene, { right: undefined, bottom: undefined, width: 4, height: 4 });
    scene.add(new Camera()).position.z = 10;
    scene.add(new Sun()).shadows = 20;
    this.things.scale.set(TINY, TINY, TINY);
    stage.add(scene, 0);
  }

  /** Takes the thing for its own. Answers after a breath, in which the page may draw. */
  show(thing?: Node3D | Box): Promise<void> {
    if (thing instanceof Node3D) this.things.add(thing);
    else if (thing) stage.add(thing, 0).scale(TINY);
    if (thing) clock.onceFrames(2, thing, () => thing.destroy());
    return new Promise((done) => setTimeout(done));
  }

  /** The scene stays, out of life: its programs would go with it. */
  end(): void {
    clock.onceFrames(2, this, () => this.scene.leave());
  }
}

const TINY = 0.01;
