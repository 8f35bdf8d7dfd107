import { type Container, WebGLRenderer as Renderer2D, Ticker } from 'pixi.js';
import { WebGLRenderer as Renderer3D } from 'three';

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
  private hasDepth = false;

  private constructor(
    readonly renderer3D: Renderer3D,
    readonly renderer2D: Renderer2D,
  ) {
    this.element = renderer3D.domElement;
  }

  /** `background` is what lies behind everything, 0xrrggbb. */
  static async open(width: number, height: number, background: number): Promise<Canvas> {
    const canvas = Object.assign(document.createElement('canvas'), { width, height }); // a new size later takes long
    const renderer3D = new Renderer3D({ canvas, antialias: true, stencil: true, powerPreference: 'high-performance' });
    renderer3D.autoClear = false;
    renderer3D.shadowMap.enabled = true;
    renderer3D.debug.checkShaderErrors = import.meta.env.DEV; // asking makes the page wait for the graphics card
    renderer3D.setClearColor(background);
    Ticker.system.autoStart = false; // PixiJS tidies up now and then, and would ask for every frame to see when
    setInterval(() => Ticker.system.update(), 5000);
    const renderer2D = new Renderer2D();
    await renderer2D.init({
      context: renderer3D.getContext() as WebGL2RenderingContext,
      background,
      skipExtensionImports: true, // what the engine needs of them, it imports itself
    });
    renderer2D.limits.maxBatchableTextures = BATCH_TEXTURES;
    renderer2D.limits.maxTextures = 3; // so many it empties after each handover, and three.js fills no more
    return new Canvas(renderer3D, renderer2D);
  }

  resize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    if (width !== this.element.width || height !== this.element.height) this.renderer3D.setSize(width, height, false);
    this.renderer2D.resize(width, height);
  }

  /** Draws a new picture. */
  draw(root: Container): void {
    this.hasDepth = false;
    this.renderer2D.render(root);
  }

  /** Lets the next 3D scene lie over all that has been drawn. */
  clearDepth(): void {
    if (this.hasDepth) this.renderer3D.clearDepth();
    this.hasDepth = true;
  }

  /** Paints all over with the background. */
  clear(): void {
    this.switchTo3D();
    this.renderer3D.setClearAlpha(1); // three.js sends its clear colour only when that is set
    this.renderer3D.clear();
  }

  /** Gives the context to three.js. */
  switchTo3D(): void {
    this.renderer3D.resetState();
  }

  /** Gives the context to PixiJS, which trusts the viewport and the clear colour that it set last. */
  switchTo2D(): void {
    const gl = this.renderer3D.getContext();
    gl.viewport(0, 0, this.width, this.height);
    this.renderer2D.resetState();
    gl.clearColor(0, 0, 0, 0);
  }
}

/** How many textures one draw call of a screen may show: each more costs a little at every pixel. */
const BATCH_TEXTURES = 8;
