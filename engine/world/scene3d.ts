import { type Container, RenderContainer } from 'pixi.js';
import { Box } from '../screen/box';
import { stage } from '../screen/stage';
import { canvas } from '../start';
import type { Color } from './assets/material';
import { Node3D } from './node3d';
import type { Camera } from './nodes/camera';
import { Sun } from './nodes/sun';
import { SceneRenderer } from './render/sceneRenderer';

/**
 * A 3D world that hangs in the 2D tree like any other box: below everything, or in the middle of a screen, where what
 * lies behind it shows wherever the world is empty. It fills its parent unless it gets other ties. Its children are 3D
 * nodes.
 */
export class Scene3D extends Box {
  /** Through which the scene is seen: without another choice, the first that has come to life. */
  camera: Camera | null = null;
  /** A scene without one of its own is lit from behind the camera. */
  sun: Sun | null = null;
  /** What is drawn of the scene; live nodes enter themselves here. */
  readonly renderer = new SceneRenderer();

  private dome: Node3D | null = null;
  private readonly taken: Area = { x: 0, y: 0, width: 0, height: 0, alpha: 1 };

  constructor() {
    super();
    this.left = this.right = this.top = this.bottom = 0;
    this.touchThrough = true;
    this.ambient = { sky: 0xf4f7ff, ground: 0xc9b8ff, intensity: 2.4 };
    this.fog = null;
  }

  /** The light from all around. */
  set ambient(ambient: Ambient) {
    this.renderer.ambient = ambient;
  }

  /**
   * The colours of horizon, middle and zenith, or a node that stays around the camera. Without a sky, what lies behind the
   * scene shows.
   */
  set sky(sky: SkyColors | Node3D | null) {
    this.dome?.destroy();
    this.dome = sky instanceof Node3D ? this.add(sky) : null;
    this.renderer.sky.paint(sky instanceof Node3D ? null : sky);
  }

  /** Swallows what is far away: from `start` on, wholly at `start + range`. */
  set fog(fog: Fog | null) {
    this.renderer.fog = fog ?? NO_FOG;
  }

  /** The part of the stage that the scene takes; the same object each time. */
  get area(): Readonly<Area> {
    const { taken } = this;
    taken.x = 0;
    taken.y = 0;
    taken.width = this.width;
    taken.height = this.height;
    taken.alpha = this.alpha;
    for (let box: Box = this; box.parent instanceof Box; box = box.parent) {
      const { a, d, tx, ty } = box.localMatrix();
      taken.x = taken.x * a + tx;
      taken.y = taken.y * d + ty;
      taken.width *= a;
      taken.height *= d;
      taken.alpha *= (box.parent as Box).alpha;
    }
    return taken;
  }

  protected override createView(): Container {
    return new RenderContainer(() => this.draw());
  }

  /** Its children are no boxes, and stand in the world where they say. */
  protected override childAdded(): void {}
  protected override childRemoved(): void {}

  protected override dispose(): void {
    this.renderer.dispose();
    super.dispose();
  }

  private draw(): void {
    if (!this.camera?.live) return;
    const { x, y, width, height, alpha } = this.area;
    const scale = canvas.width / stage.width;
    const { world } = canvas;
    this.dome?.position.copy(this.camera.worldPosition);
    canvas.toWorld();
    world.setViewport(x * scale, canvas.height - (y + height) * scale, width * scale, height * scale);
    canvas.flatten();
    this.renderer.draw(world, this.camera, this.sun?.live ? this.sun : daylight(this.camera), alpha);
    canvas.toPainter();
  }
}

/** Of horizon, middle and zenith. */
export type SkyColors = [Color, Color, Color];

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
  /** How much of it is seen, with all that it hangs in. */
  alpha: number;
}

export interface Ambient {
  sky: Color;
  ground: Color;
  intensity: number;
}

export interface Fog {
  color: Color;
  start: number;
  range: number;
}

/** From behind the camera's left, wherever it looks. */
function daylight({ worldMatrix: { elements } }: Camera): Sun {
  const yaw = (Math.atan2(elements[8], elements[10]) * 180) / Math.PI;
  DAYLIGHT.angles.set(-50, yaw + 35, 0);
  return DAYLIGHT;
}

const DAYLIGHT = new Sun();

const NO_FOG: Fog = { color: 0, start: 1e6, range: 1 };
