import { Animator, Model, type Texture3D } from '#engine';
import { ModelManager } from '../../core/modelManager';
import { TILT_DEGREES, Tool } from './tool';

/** The paint roller. */
export class Brush extends Tool {
  readonly body = this.add(ModelManager.getIns().getRes('shuazi'));
  /** The part that turns and paints. */
  readonly drum = this.body.search('shuazi 1', Model) as Model;
  readonly tip = this.drum;
  readonly heldAngles = { y: TILT_DEGREES, z: TILT_DEGREES };
  readonly grip = { x: 0, y: -0.12, z: 0 };

  constructor() {
    super();
    this.body.scale.set(BODY_FACTOR, BODY_FACTOR, BODY_FACTOR);
    this.body.position.set(BODY_METRES.x, BODY_METRES.y, 0);
  }

  setTexture(texture: Texture3D): void {
    this.drum.ownMaterial.texture = texture;
  }

  playAni(name: string): void {
    this.body.getScript(Animator)?.play(name);
  }
}

/** The roller's position in the tool. When it is held, its drum is right of the garment's middle, as the can's nozzle is. */
const BODY_METRES = { x: 0.07, y: 0.25 };
const BODY_FACTOR = 1.35;
