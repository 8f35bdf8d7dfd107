import { type Container, WebGLRenderer as Painter, Ticker } from 'pixi.js';
import { WebGLRenderer as World } from 'three';

/**
 * One canvas and one WebGL context for two renderers: three.js draws the 3D scenes, PixiJS the screens. Each believes
 * that the context is as it left it, so whoever draws in between hands it over.
 */
export class Canvas {
  readonly element: HTMLCanvasElement;
  /** The size in drawn pixels. */
  width = 0;
  height = 0;

  /** Whether a 3D scene has left its depths in this picture. */
  private isDeep = false;

  private constructor(
    readonly world: World,
    readonly painter: Painter,
  ) {
    this.element = world.domElement;
  }

  /** `background` is what lies behind everything, 0xrrggbb. */
  static async open(width: number, height: number, background: number): Promise<Canvas> {
    const canvas = Object.assign(document.createElement('canvas'), { width, height }); // a new size later takes long
    const world = new World({ canvas, antialias: true, stencil: true, powerPreference: 'high-performance' });
    world.autoClear = false;
    world.shadowMap.enabled = true;
    world.debug.checkShaderErrors = import.meta.env.DEV; // asking makes the page wait for the graphics card
    world.setClearColor(background);
    Ticker.system.autoStart = false; // PixiJS tidies up now and then, and would ask for every frame to see when
    setInterval(() => Ticker.system.update(), 5000);
    const painter = new Painter();
    await painter.init({
      context: world.getContext() as WebGL2RenderingContext,
      background,
      skipExtensionImports: true, // what the engine needs of them, it imports itself
    });
    painter.limits.maxBatchableTextures = TEXTURES;
    painter.limits.maxTextures = 3; // so many it empties after each handover, and three.js fills no more
    return new Canvas(world, painter);
  }

  resize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    if (width !== this.element.width || height !== this.element.height) this.world.setSize(width, height, false);
    this.painter.resize(width, height);
  }

  /** Draws a new picture. */
  draw(root: Container): void {
    this.isDeep = false;
    this.painter.render(root);
  }

  /** Lets the next 3D scene lie over all that has been drawn. */
  flatten(): void {
    if (this.isDeep) this.world.clearDepth();
    this.isDeep = true;
  }

  /** Paints all over with the background. */
  clear(): void {
    this.toWorld();
    this.world.setClearAlpha(1); // three.js sends its clear colour only when that is set
    this.world.clear();
  }

  /** Gives the context to three.js. */
  toWorld(): void {
    this.world.resetState();
  }

  /** Gives the context to PixiJS, which trusts the viewport and the clear colour that it set last. */
  toPainter(): void {
    const gl = this.world.getContext();
    gl.viewport(0, 0, this.width, this.height);
    this.painter.resetState();
    gl.clearColor(0, 0, 0, 0);
  }
}

/** How many textures one draw call of a screen may show: each more costs a little at every pixel. */
const TEXTURES = 8;
