import { ExtensionType, extensions, type GlTexture, Texture, TextureSource } from 'pixi.js';
import { useFont } from './measure';

/** A canvas that fills up with white characters. It is also a texture, which gets only what has changed. */
export class Sheet {
  readonly texture: Texture;
  private readonly source: SheetSource;
  private readonly pen: CanvasRenderingContext2D;
  private x = 0;
  private y = 0;
  private rowHeight = 0;

  constructor() {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = SIDE;
    this.pen = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
    this.pen.fillStyle = this.pen.strokeStyle = '#fff';
    this.pen.lineJoin = 'round';
    this.source = new SheetSource(this.pen);
    this.texture = new Texture({ source: this.source });
  }

  /** Finds room for a picture, row by row; answers null when the sheet is full. */
  take(width: number, height: number): { x: number; y: number } | null {
    if (this.x + width > SIDE) {
      this.y += this.rowHeight;
      this.x = this.rowHeight = 0;
    }
    if (this.y + height > SIDE) return null;
    const place = { x: this.x, y: this.y };
    this.x += width;
    this.rowHeight = Math.max(this.rowHeight, height);
    this.source.change(place.x, place.y, place.x + width, place.y + height);
    return place;
  }

  write(character: string, font: string, outline: number, x: number, y: number): void {
    useFont(this.pen, font);
    this.pen.lineWidth = outline * 2;
    if (outline) this.pen.strokeText(character, x, y);
    this.pen.fillText(character, x, y);
  }

  /** Gives the texture what has been written since the last time. */
  send(): void {
    if (this.source.right > 0) this.source.update();
  }
}

/** In pixels. */
export const SIDE = 1024;

class SheetSource extends TextureSource<HTMLCanvasElement> {
  override uploadMethodId = 'sheet';
  /** What has changed. */
  left = SIDE;
  top = SIDE;
  right = 0;
  bottom = 0;

  /** Down to where there are characters. */
  private filled = 0;

  constructor(private readonly pen: CanvasRenderingContext2D) {
    super({ resource: pen.canvas, width: SIDE, height: SIDE, autoGarbageCollect: false });
  }

  change(left: number, top: number, right: number, bottom: number): void {
    this.left = Math.min(this.left, left);
    this.top = Math.min(this.top, top);
    this.right = Math.max(this.right, right);
    this.bottom = Math.max(this.bottom, bottom);
    this.filled = Math.max(this.filled, bottom);
  }

  /** Only the part that has changed is read: handed the canvas itself, the browser would copy all of it. */
  upload(texture: GlTexture, gl: WebGL2RenderingContext): void {
    const { internalFormat, format, type } = texture;
    if (texture.width !== SIDE) {
      gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, SIDE, SIDE, 0, format, type, null);
      texture.width = texture.height = SIDE;
      this.change(0, 0, SIDE, this.filled);
    }
    const { left, top, right, bottom, pen } = this;
    if (bottom > top) {
      gl.texSubImage2D(
        gl.TEXTURE_2D,
        0,
        left,
        top,
        format,
        type,
        pen.getImageData(left, top, right - left, bottom - top),
      );
    }
    this.left = this.top = SIDE;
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
