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

  private skyNode: Node3D | null = null;
  private readonly cachedArea: Area = { x: 0, y: 0, width: 0, height: 0, alpha: 1 };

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
    this.skyNode?.destroy();
    this.skyNode = sky instanceof Node3D ? this.add(sky) : null;
    this.renderer.sky.setColors(sky instanceof Node3D ? null : sky);
  }

  /** Swallows what is far away: from `start` on, wholly at `start + range`. */
  set fog(fog: Fog | null) {
    this.renderer.fog = fog ?? NO_FOG;
  }

  /** The part of the stage that the scene takes; the same object each time. */
  get area(): Readonly<Area> {
    const { cachedArea } = this;
    cachedArea.x = 0;
    cachedArea.y = 0;
    cachedArea.width = this.width;
    cachedArea.height = this.height;
    cachedArea.alpha = this.alpha;
    for (let box: Box = this; box.parent instanceof Box; box = box.parent) {
      const { a, d, tx, ty } = box.localMatrix();
      cachedArea.x = cachedArea.x * a + tx;
      cachedArea.y = cachedArea.y * d + ty;
      cachedArea.width *= a;
      cachedArea.height *= d;
      cachedArea.alpha *= (box.parent as Box).alpha;
    }
    return cachedArea;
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
    const { renderer3D } = canvas;
    this.skyNode?.position.copy(this.camera.worldPosition);
    canvas.switchTo3D();
    renderer3D.setViewport(x * scale, canvas.height - (y + height) * scale, width * scale, height * scale);
    canvas.clearDepth();
    this.renderer.draw(renderer3D, this.camera, this.sun?.live ? this.sun : daylight(this.camera), alpha);
    canvas.switchTo2D();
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
