import { ExtensionType, extensions, type GlTexture, TextureSource, type WebGLRenderer } from 'pixi.js';

/**
 * The pixels of a loaded picture. They are uploaded a slice in each frame, before the picture is shown: a whole sheet at
 * once would freeze a weak phone for a third of a second. What is drawn earlier gets its missing rows at once.
 */
export class PictureSource extends TextureSource<ImageBitmap> {
  override uploadMethodId = 'picture';
  /** What has been uploaded before PixiJS asks for it. */
  private begun?: { texture: WebGLTexture; rows: number; gl: WebGL2RenderingContext };

  constructor(bitmap: ImageBitmap) {
    super({ resource: bitmap, autoGarbageCollect: false }); // or sheets would be uploaded again after every long level
    waiting.add(this);
  }

  /** Uploads up to `pixels` more, and answers how many. */
  uploadSlice(renderer: WebGLRenderer, pixels: number): number {
    const { pixelWidth: width, pixelHeight: height } = this;
    this.begun ??= this.begin(renderer.gl);
    const rows = Math.min(Math.ceil(pixels / width), height - this.begun.rows);
    this.uploadRows(rows);
    if (this.begun.rows === height) renderer.texture.initSource(this);
    return rows * width;
  }

  /** PixiJS calls this with a new texture when it needs the picture. */
  upload(texture: GlTexture, gl: WebGL2RenderingContext): void {
    if (this.begun) {
      gl.deleteTexture(texture.texture);
      texture.texture = this.begun.texture;
      this.uploadRows(this.pixelHeight - this.begun.rows);
    } else {
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA8, gl.RGBA, gl.UNSIGNED_BYTE, this.resource);
    }
    this.begun = undefined;
    waiting.delete(this);
  }

  override unload(): void {
    waiting.delete(this);
    this.forgetUpload();
    super.unload();
  }

  forgetUpload(): void {
    this.begun?.gl.deleteTexture(this.begun.texture);
    this.begun = undefined;
  }

  private begin(gl: WebGL2RenderingContext): PictureSource['begun'] & object {
    const texture = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, texture);
    gl.texStorage2D(gl.TEXTURE_2D, 1, gl.RGBA8, this.pixelWidth, this.pixelHeight);
    return { texture, rows: 0, gl };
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

/** The pictures that have been loaded but not uploaded. */
const waiting = new Set<PictureSource>();

/** Uploads some of the waiting pictures; false when there are none. PixiJS's state must be reset afterwards. */
export function uploadAhead(renderer: WebGLRenderer): boolean {
  let pixels = PIXELS_PER_FRAME;
  for (const picture of waiting) {
    if (pixels > 0) pixels -= picture.uploadSlice(renderer, pixels);
  }
  return pixels < PIXELS_PER_FRAME;
}

/** The textures are gone with a lost context: it begins anew. */
export function forgetUploads(): void {
  for (const picture of waiting) picture.forgetUpload();
}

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
