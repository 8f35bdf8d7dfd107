import { ExtensionType, extensions, type GlTexture, Texture, TextureSource } from 'pixi.js';
import { useFont } from './measure';

/** A glyph atlas: a 2D canvas that fills up with white glyphs, and a texture to which only the changes are uploaded. */
export class GlyphSheet {
  readonly texture: Texture;
  private readonly source: SheetSource;
  private readonly context: CanvasRenderingContext2D;
  private x = 0;
  private y = 0;
  private rowHeight = 0;

  constructor() {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = SHEET_SIZE_PX;
    this.context = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
    this.context.fillStyle = this.context.strokeStyle = '#fff';
    this.context.lineJoin = 'round';
    this.source = new SheetSource(this.context);
    this.texture = new Texture({ source: this.source });
  }

  /** Allocates a rectangle, row by row; null when the sheet is full. */
  allocate(width: number, height: number): { x: number; y: number } | null {
    if (this.x + width > SHEET_SIZE_PX) {
      this.y += this.rowHeight;
      this.x = this.rowHeight = 0;
    }
    if (this.y + height > SHEET_SIZE_PX) return null;
    const slot = { x: this.x, y: this.y };
    this.x += width;
    this.rowHeight = Math.max(this.rowHeight, height);
    this.source.markDirty(slot.x, slot.y, slot.x + width, slot.y + height);
    return slot;
  }

  write(character: string, font: string, outline: number, x: number, y: number): void {
    useFont(this.context, font);
    this.context.lineWidth = outline * 2;
    if (outline) this.context.strokeText(character, x, y);
    this.context.fillText(character, x, y);
  }

  /** Uploads what has been written since the last time. */
  upload(): void {
    if (this.source.right > 0) this.source.update();
  }
}

/** The width and height of a sheet. */
export const SHEET_SIZE_PX = 1024;

class SheetSource extends TextureSource<HTMLCanvasElement> {
  override uploadMethodId = 'sheet';
  /** The dirty rectangle. */
  left = SHEET_SIZE_PX;
  top = SHEET_SIZE_PX;
  right = 0;
  bottom = 0;

  /** The height of the canvas that a new or restored texture needs. */
  private usedHeight = 0;

  constructor(private readonly context: CanvasRenderingContext2D) {
    super({ resource: context.canvas, width: SHEET_SIZE_PX, height: SHEET_SIZE_PX, autoGarbageCollect: false });
  }

  markDirty(left: number, top: number, right: number, bottom: number): void {
    this.left = Math.min(this.left, left);
    this.top = Math.min(this.top, top);
    this.right = Math.max(this.right, right);
    this.bottom = Math.max(this.bottom, bottom);
    this.usedHeight = Math.max(this.usedHeight, bottom);
  }

  /** Reads only the dirty rectangle: given the canvas itself, the browser would copy all of it. */
  upload(texture: GlTexture, gl: WebGL2RenderingContext): void {
    const { internalFormat, format, type } = texture;
    if (texture.width !== SHEET_SIZE_PX) {
      gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, SHEET_SIZE_PX, SHEET_SIZE_PX, 0, format, type, null);
      texture.width = texture.height = SHEET_SIZE_PX;
      this.markDirty(0, 0, SHEET_SIZE_PX, this.usedHeight);
    }
    const { left, top, right, bottom, context } = this;
    if (bottom > top) {
      gl.texSubImage2D(
        gl.TEXTURE_2D,
        0,
        left,
        top,
        format,
        type,
        context.getImageData(left, top, right - left, bottom - top),
      );
    }
    this.left = this.top = SHEET_SIZE_PX;
    this.right = this.bottom = 0;
  }
}

extensions.add({
  type: ExtensionType.TextureUploaderWebGL,
  name: 'sheet',
  ref: {
    id: 'sheet',
    upload: (source: SheetSource, texture: GlTexture, gl: WebGL2RenderingContext) => source.upload(texture, gl),
  },
});
