import { ExtensionType, extensions, type GlTexture, TextureSource, type WebGLRenderer } from 'pixi.js';
import type { Bytes } from '../../files/unpacker';

/**
 * The pixels of a loaded picture. They are uploaded a slice in every frame, before the picture is shown: a whole sheet at
 * once would freeze a weak phone for a third of a second. What is drawn earlier gets its missing rows at once.
 *
 * What is on the graphics card isn't kept in memory as well. Only the packed file is, to be decoded again after a lost
 * context.
 */
export class PictureSource extends TextureSource<ImageBitmap> {
  override uploadMethodId = 'picture';
  /** The rows that have been uploaded before PixiJS asks for them. */
  private begun?: { texture: WebGLTexture; rows: number; gl: WebGL2RenderingContext };

  private constructor(
    private readonly bytes: Bytes,
    bitmap: ImageBitmap,
  ) {
    super({ resource: bitmap, autoGarbageCollect: false }); // or sheets would be uploaded again after every long level
    waiting.add(this);
  }

  /** Decodes the content of a picture file. */
  static async decode(bytes: Bytes): Promise<PictureSource> {
    return new PictureSource(bytes, await createImageBitmap(new Blob([bytes]), PREMULTIPLIED));
  }

  /** The packed file. */
  get file(): Blob {
    return new Blob([this.bytes]);
  }

  /** Uploads some of the waiting pictures; false when there are none. PixiJS's state must be reset afterwards. */
  static uploadAhead(renderer: WebGLRenderer): boolean {
    let pixels = PIXELS_PER_FRAME;
    for (const picture of waiting) {
      if (pixels > 0) pixels -= picture.uploadSlice(renderer, pixels);
    }
    return pixels < PIXELS_PER_FRAME;
  }

  /** Brings back what was on the graphics card before the context was lost. */
  static async restoreAll(renderer: WebGLRenderer): Promise<void> {
    for (const picture of waiting) picture.begun = undefined;
    const restored = [...onGraphicsCard].map(async (picture) => {
      await picture.decodeAgain();
      if (!picture.destroyed) renderer.texture.initSource(picture);
    });
    await Promise.all(restored);
  }

  /** Uploads up to `pixels` more, and returns how many. */
  private uploadSlice(renderer: WebGLRenderer, pixels: number): number {
    const { pixelWidth: width, pixelHeight: height } = this;
    this.begun ??= this.begin(renderer.gl);
    const rows = Math.min(Math.ceil(pixels / width), height - this.begun.rows);
    this.uploadRows(rows);
    if (this.begun.rows === height) renderer.texture.initSource(this);
    return rows * width;
  }

  /** Called by PixiJS with a new texture when it needs the picture. */
  upload(texture: GlTexture, gl: WebGL2RenderingContext): void {
    if (!this.resource.width) {
      this.allocate(gl); // it is being decoded
      return;
    }
    if (this.begun) {
      gl.deleteTexture(texture.texture);
      texture.texture = this.begun.texture;
      this.uploadRows(this.pixelHeight - this.begun.rows);
    } else {
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA8, gl.RGBA, gl.UNSIGNED_BYTE, this.resource);
    }
    this.begun = undefined;
    this.resource.close();
    waiting.delete(this);
    onGraphicsCard.add(this);
  }

  override unload(): void {
    waiting.delete(this);
    this.begun?.gl.deleteTexture(this.begun.texture);
    this.begun = undefined;
    super.unload();
    if (onGraphicsCard.has(this) && !this.destroyed) void this.decodeAgain(); // nodes off the stage may show it again
    onGraphicsCard.delete(this);
  }

  private async decodeAgain(): Promise<void> {
    const bitmap = await createImageBitmap(this.file, PREMULTIPLIED).catch(() => null); // for lack of memory
    if (!bitmap || this.destroyed) return;
    this.resource = bitmap;
    this.update(); // it may have been drawn meanwhile
  }

  private begin(gl: WebGL2RenderingContext): PictureSource['begun'] & object {
    const texture = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, texture);
    this.allocate(gl);
    return { texture, rows: 0, gl };
  }

  private allocate(gl: WebGL2RenderingContext): void {
    const { pixelWidth, pixelHeight } = this;
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA8, pixelWidth, pixelHeight, 0, gl.RGBA, gl.UNSIGNED_BYTE, null);
  }

  private uploadRows(rows: number): void {
    if (!this.begun || !rows) return;
    const { gl, texture, rows: top } = this.begun;
    gl.bindTexture(gl.TEXTURE_2D, texture);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, top, this.pixelWidth, rows, gl.RGBA, gl.UNSIGNED_BYTE, this.resource);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    this.begun.rows += rows;
  }
}

/** The decoded pictures that are to be uploaded ahead. */
const waiting = new Set<PictureSource>();
const onGraphicsCard = new Set<PictureSource>();

/** `colorSpaceConversion: 'none'` would change nothing, since the build lets no colour profile through, but be slow. */
export const PREMULTIPLIED: ImageBitmapOptions = { premultiplyAlpha: 'premultiply' };

/** A weak phone uploads them in 20 ms. */
const PIXELS_PER_FRAME = 250_000;

extensions.add({
  type: ExtensionType.TextureUploaderWebGL,
  name: 'picture',
  ref: {
    id: 'picture',
    upload: (source: PictureSource, texture: GlTexture, gl: WebGL2RenderingContext) => source.upload(texture, gl),
  },
});
