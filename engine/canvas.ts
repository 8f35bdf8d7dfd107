import { WebGLRenderer as Painter } from 'pixi.js';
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

  private constructor(
    readonly world: World,
    readonly painter: Painter,
  ) {
    this.element = world.domElement;
  }

  static async open(): Promise<Canvas> {
    const world = new World({ antialias: true, stencil: true, alpha: false, powerPreference: 'high-performance' });
    world.autoClear = false;
    world.shadowMap.enabled = true;
    const painter = new Painter();
    await painter.init({
      context: world.getContext() as WebGL2RenderingContext,
      clearBeforeRender: false,
      skipExtensionImports: true, // what the engine needs of them, it imports itself
    });
    return new Canvas(world, painter);
  }

  resize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.world.setSize(width, height, false);
    this.painter.resize(width, height);
  }

  /** Gives the context to three.js, which sends its clear colour only when that is set. */
  toWorld(): void {
    this.world.resetState();
    this.world.setClearAlpha(1);
  }

  /** Gives the context to PixiJS, which trusts the viewport and the clear colour that it set last. */
  toPainter(): void {
    const gl = this.world.getContext();
    gl.viewport(0, 0, this.width, this.height);
    this.painter.resetState();
    gl.clearColor(0, 0, 0, 0);
  }
}
