import { type Container, WebGLRenderer as Renderer2D, type RenderGroup, Ticker } from 'pixi.js';
import { LinearSRGBColorSpace, WebGLRenderer as Renderer3D } from 'three';
import { clock } from './frame';
import { PictureSource } from './screen/render/pictureSource';

/**
 * One canvas and one WebGL context for two renderers: three.js draws the 3D scenes, PixiJS the screens. Each caches the
 * GL state, so call `switchTo3D` and `switchTo2D` between them.
 *
 * Android may take the context away, often behind a video ad. When it is back, everything is uploaded again from memory,
 * so no texture may have its only copy on the GPU: see `Photo`. Until then the clock is suspended and the canvas empty.
 */
export class Canvas {
  readonly element: HTMLCanvasElement;
  /** The size of the drawing buffer, in pixels. */
  width = 0;
  height = 0;

  /** Whether a 3D scene has written to the depth buffer in this frame. */
  private hasDepth = false;
  /** Whether the context has been restored since the last frame. */
  private isRestored = false;
  private restoring?: Promise<unknown>;
  private readonly waitingForContext: (() => void)[] = [];

  private constructor(
    readonly renderer3D: Renderer3D,
    readonly renderer2D: Renderer2D,
    private readonly background: number,
  ) {
    this.element = renderer3D.domElement;
    this.limitTextures();
    this.element.addEventListener('webglcontextlost', () => this.onContextLost());
    this.element.addEventListener('webglcontextrestored', () => this.onContextRestored());
  }

  /** `background` is the clear colour, 0xrrggbb. */
  static async open(width: number, height: number, background: number): Promise<Canvas> {
    const canvas = Object.assign(document.createElement('canvas'), { width, height }); // resizing it later is slow
    const renderer3D = new Renderer3D({ canvas, antialias: true, stencil: true, powerPreference: 'high-performance' });
    renderer3D.autoClear = false;
    renderer3D.shadowMap.enabled = true;
    // The shaders convert colours themselves. Naming no other space here lets screen and photos share their programs.
    renderer3D.outputColorSpace = LinearSRGBColorSpace;
    renderer3D.debug.checkShaderErrors = import.meta.env.DEV; // the check waits for the GPU
    Ticker.system.autoStart = false; // PixiJS would request every animation frame, only to time its garbage collection
    setInterval(() => Ticker.system.update(), 5000);
    const renderer2D = new Renderer2D();
    await renderer2D.init({
      context: renderer3D.getContext() as WebGL2RenderingContext,
      background,
      skipExtensionImports: true, // the engine imports those that it needs
    });
    return new Canvas(renderer3D, renderer2D, background);
  }

  /** Whether nothing can be drawn: the context is lost, or its pictures aren't back yet. */
  get isContextLost(): boolean {
    return clock.suspended || this.renderer3D.getContext().isContextLost();
  }

  /** Runs `task` now or, while the context is lost, as soon as it is back. */
  whenReady(task: () => void): void {
    if (this.isContextLost) this.waitingForContext.push(task);
    else task();
  }

  resize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    if (width !== this.element.width || height !== this.element.height) this.renderer3D.setSize(width, height, false);
    this.renderer2D.resize(width, height);
  }

  draw(root: Container): void {
    if (this.isContextLost) return;
    if (this.isRestored && root.renderGroup) invalidateCachedTextures(root.renderGroup);
    this.isRestored = this.hasDepth = false;
    this.renderer2D.render(root);
    if (PictureSource.uploadAhead(this.renderer2D)) this.switchTo2D();
  }

  /** Makes the next 3D scene cover all that has been drawn. */
  clearDepth(): void {
    if (this.hasDepth) this.renderer3D.clearDepth();
    this.hasDepth = true;
  }

  /** Clears the canvas to the background colour. */
  clear(): void {
    this.switchTo3D();
    this.renderer3D.setClearColor(this.background, 1);
    this.renderer3D.clear();
  }

  switchTo3D(): void {
    this.renderer3D.resetState();
  }

  /** Resets PixiJS's state. Its own reset doesn't cover the viewport and the clear colour. */
  switchTo2D(): void {
    const gl = this.renderer3D.getContext();
    gl.viewport(0, 0, this.width, this.height);
    this.renderer2D.resetState();
    gl.clearColor(0, 0, 0, 0);
  }

  private limitTextures(): void {
    this.renderer2D.limits.maxBatchableTextures = BATCH_TEXTURES;
    this.renderer2D.limits.maxTextures = TEXTURE_UNITS_3D;
  }

  /** Stops the game until the context is back, for which three.js has asked the browser. */
  private onContextLost(): void {
    clock.suspended = true;
  }

  /** Restores PixiJS, which listens on a canvas of its own that is never shown. three.js has reset itself by now. */
  private async onContextRestored(): Promise<void> {
    this.renderer2D.canvas.dispatchEvent(new Event('webglcontextrestored'));
    this.limitTextures();
    this.clear();
    this.switchTo2D();
    this.restoring = Promise.all([this.restoring, PictureSource.restoreAll(this.renderer2D)]);
    await this.restoring;
    if (this.renderer3D.getContext().isContextLost()) return;
    this.isRestored = true;
    clock.suspended = false;
    for (const task of this.waitingForContext.splice(0)) task();
  }
}

/** Draws `Cached` boxes again: their textures exist only on the GPU. */
function invalidateCachedTextures(group: RenderGroup): void {
  if (group.isCachedAsTexture) group.updateCacheTexture();
  group.renderGroupChildren.forEach(invalidateCachedTextures);
}

/** The number of textures that one 2D draw call may use: each more costs a little at every pixel. */
const BATCH_TEXTURES = 8;

/** PixiJS unbinds `maxTextures` units at each switch, and three.js uses no more than these. */
const TEXTURE_UNITS_3D = 3;
