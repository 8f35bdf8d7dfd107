import { type Container, RenderContainer } from 'pixi.js';
import type { PerspectiveCamera } from 'three';
import { Box } from '../screen/box';
import { Photo } from '../screen/render/photo';
import { stage } from '../screen/stage';
import { canvas } from '../start';
import type { Class } from '../tree/classes';
import type { Color } from './assets/material';
import { Node3D, searchBelow } from './node3d';
import type { Camera } from './nodes/camera';
import { Sun } from './nodes/sun';
import { renderOffscreen } from './render/offscreen';
import { SceneRenderer } from './render/sceneRenderer';
import { view } from './render/view';

/**
 * A 3D scene. It is a box of the 2D tree: put it below everything, or into a screen, where what lies behind it shows
 * wherever the scene is empty. It fills its parent unless it gets other constraints. Its children are 3D nodes.
 */
export class Scene3D extends Box {
  /** The camera that the scene is drawn through; unless set, the first that became live. */
  camera: Camera | null = null;
  /** A scene without one of its own is lit from behind the camera. */
  sun: Sun | null = null;
  /** Live models and effects register themselves here. */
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

  /** The hemisphere light. */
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

  /** Linear fog: it begins at the depth `start` and is complete at `start + range`. */
  set fog(fog: Fog | null) {
    this.renderer.fog = fog ?? NO_FOG;
  }

  /** The rectangle of the stage that the scene covers; the same object each time. */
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

  /** The first node of that name anywhere in the scene, bones included. A class is checked as in `find`. */
  search(name: string): Node3D | null;
  search<Kind extends Node3D>(name: string, kind: Class<Kind>): Kind | null;
  search(name: string, kind: Class<Node3D> = Node3D): Node3D | null {
    return searchBelow(this, name, kind);
  }

  /**
   * Draws the scene as it is now into a texture for a `Picture`, through any of its cameras, also an inactive one. Where
   * the scene is empty and has no sky, the photo is transparent.
   *
   *     const photo = scene.takePhoto(camera, { width: 720, height: 1280, crop: { x: 0, y: 100, width: 720, height: 1080 } });
   *     frame.picture = photo; // or photo.toPng()
   */
  takePhoto(camera: Camera, { width, height, crop, resolution = stage.view.scale.x }: PhotoOptions): Photo {
    const part = crop ?? { x: 0, y: 0, width, height };
    return new Photo(part.width, part.height, resolution, (columns, rows) =>
      renderOffscreen(columns, rows, () => {
        if (this.destroyed) return;
        this.renderer.fade.visible = false;
        view.beginFrame(false);
        this.drawThrough(camera, croppedProjection(camera, width, height, part), part.height);
      }),
    );
  }

  protected override createView(): Container {
    return new RenderContainer(() => this.draw());
  }

  /** Does nothing: 3D children have no 2D view to add. */
  protected override childAdded(): void {}
  protected override childRemoved(): void {}

  protected override dispose(): void {
    this.renderer.dispose();
    super.dispose();
  }

  private draw(): void {
    const { camera } = this;
    if (!camera?.live) return;
    const { x, y, width, height, alpha } = this.area;
    const scale = canvas.width / stage.width;
    const { renderer3D } = canvas;
    canvas.switchTo3D();
    renderer3D.setViewport(x * scale, canvas.height - (y + height) * scale, width * scale, height * scale);
    canvas.clearDepth();
    this.renderer.fade.prepare(renderer3D, alpha);
    view.beginFrame();
    this.drawThrough(camera, camera.project(view.poseOf(camera)), height);
    canvas.switchTo2D();
  }

  /** Draws the scene; `height` is that of the viewport in stage units. */
  private drawThrough(camera: Camera, projection: PerspectiveCamera, height: number): void {
    this.skyNode?.position.copy(camera.worldPosition);
    const sun = this.sun?.live ? this.sun : defaultSun(camera);
    this.renderer.draw(canvas.renderer3D, projection, sun, (height * innerWidth) / stage.width);
  }
}

/** The colours of horizon, middle and zenith. */
export type SkyColors = [Color, Color, Color];

export interface PhotoOptions {
  /** The size of the camera's whole picture, in stage units. */
  width: number;
  height: number;
  /** The part of it that the photo shows; without it, all. */
  crop?: Rectangle;
  /** Pixels for each stage unit; without it, as on the screen. */
  resolution?: number;
}

interface Rectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface Area extends Rectangle {
  /** Its opacity, multiplied with that of its ancestors. */
  alpha: number;
}

export interface Ambient {
  sky: Color;
  ground: Color;
  intensity: number;
  /** The strength of the warm fill light that keeps skin from turning grey in the shade; 1 unless set, 0 for none. */
  warmth?: number;
}

export interface Fog {
  color: Color;
  start: number;
  range: number;
}

/** A projection that shows a part of the camera's picture of `width` by `height`. */
function croppedProjection(camera: Camera, width: number, height: number, part: Rectangle): PerspectiveCamera {
  const projection = camera.project(camera.worldMatrix, { width, height }).clone();
  const stretch = (projection.aspect * height) / width; // 1, unless the camera has an aspect ratio of its own
  const top = part.y - camera.shift * height;
  projection.setViewOffset(width * stretch, height, part.x * stretch, top, part.width * stretch, part.height);
  return projection;
}

/** A sun that shines from behind the camera's left, wherever the camera looks. */
function defaultSun({ worldMatrix: { elements } }: Camera): Sun {
  const yaw = (Math.atan2(elements[8], elements[10]) * 180) / Math.PI;
  DEFAULT_SUN.angles.set(-50, yaw + 35, 0);
  return DEFAULT_SUN;
}

const DEFAULT_SUN = new Sun();

const NO_FOG: Fog = { color: 0, start: 1e6, range: 1 };
