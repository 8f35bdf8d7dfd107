import { Box2, DataTexture, LinearFilter, RepeatWrapping, SRGBColorSpace, Vector2, type WebGLRenderer } from 'three';

/**
 * A texture that the game writes: sRGB, repeating, without mipmaps. Only what has changed is uploaded, once a frame. It
 * survives a lost graphics context, and needs no disposing.
 *
 *     const cloth = new PaintTexture(512, 512, blank.data);
 *     garment.ownMaterial.texture = cloth;
 *     cloth.pixels[(y * 512 + x) * 4] = 255;
 *     cloth.invalidate(x, y, 1, 1);
 */
export class PaintTexture extends DataTexture {
  /** R, G, B, A of each texel, row after row from the top (v = 0). Call `invalidate` after writing. */
  readonly pixels: Uint8Array;

  private readonly dirty = new Box2();
  /** The bytes of `pixels` as a texture that is never uploaded itself: three.js copies rectangles only between textures. */
  private readonly staging: DataTexture;

  /** Starts as a copy of `pixels`, or transparent black. */
  constructor(width: number, height: number, pixels?: ArrayLike<number>) {
    const data = new Uint8Array(width * height * 4);
    if (pixels) data.set(pixels);
    super(data, width, height);
    this.pixels = data;
    this.staging = new DataTexture(data, width, height);
    this.colorSpace = SRGBColorSpace;
    this.wrapS = this.wrapT = RepeatWrapping;
    this.minFilter = this.magFilter = LinearFilter;
    this.needsUpdate = true;
  }

  /** Replaces all pixels with a copy of these. */
  fill(pixels: ArrayLike<number>): void {
    this.pixels.set(pixels);
    this.invalidate(0, 0, this.image.width, this.image.height);
  }

  /** Marks a rectangle of `pixels` as changed. What lies outside the texture is ignored. */
  invalidate(x: number, y: number, width: number, height: number): void {
    const left = Math.max(Math.floor(x), 0);
    const top = Math.max(Math.floor(y), 0);
    const right = Math.min(Math.ceil(x + width), this.image.width);
    const bottom = Math.min(Math.ceil(y + height), this.image.height);
    if (right > left && bottom > top)
      this.dirty.expandByPoint(corner.set(left, top)).expandByPoint(corner.set(right, bottom));
  }

  /** Called by the renderer before it draws with the texture. */
  upload(renderer: WebGLRenderer): void {
    if (this.dirty.isEmpty()) return;
    setUnpacking(renderer);
    renderer.copyTextureToTexture(this.staging, this, this.dirty, this.dirty.min);
    this.dirty.makeEmpty();
  }
}

const corner = new Vector2();

/**
 * Sets what `copyTextureToTexture` reads back, to the values that it has anyway: three.js remembers what it has set, and else
 * waits for the GPU to answer.
 */
function setUnpacking({ state, getContext }: WebGLRenderer): void {
  const gl = getContext() as WebGL2RenderingContext;
  for (const name of ['ROW_LENGTH', 'IMAGE_HEIGHT', 'SKIP_PIXELS', 'SKIP_ROWS', 'SKIP_IMAGES'] as const)
    state.pixelStorei(gl[`UNPACK_${name}`], 0);
}
