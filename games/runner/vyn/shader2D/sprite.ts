import { Picture, type QuadView, type Texture } from '#engine';
import { CustomShader } from './programs';
import { CustomPath } from './submit';

/**
 * A picture that `customRender` draws. It is called whenever the picture has changed, and not before its image has
 * loaded.
 */
export abstract class CustomSprite extends Picture {
  private readonly context = new Context(this.drawing);

  abstract customRender(context: Context, x: number, y: number): void;

  override paint(drawing: QuadView): void {
    if (!CustomShader.isRealized) super.paint(drawing);
    else if (this.texture) this.customRender(this.context, 0, 0);
  }
}

/**
 * The object with which a sprite draws. All quads of one sprite show the same image and are drawn by the same program.
 */
export class Context {
  /** Whether the corners of the next quads lie on whole pixels. */
  alignToPixels = false;

  private path?: CustomPath;

  constructor(private readonly drawing: QuadView) {}

  /** Adds the whole texture as a quad, in its own width or height where that is 0. */
  customDrawMesh(mainId: number, tex: Texture, x: number, y: number, width = 0, height = 0): boolean {
    const { drawing } = this;
    if (this.path?.mainId !== mainId) this.path = new CustomPath(mainId);
    drawing.path = this.path;
    drawing.texture = tex;
    const right = x + (width || tex.width);
    const bottom = y + (height || tex.height);
    const isFirst = drawing.count === 0;
    drawing.spanX = Math.max(isFirst ? 1 : drawing.spanX, right);
    drawing.spanY = Math.max(isFirst ? 1 : drawing.spanY, bottom);
    drawing._roundPixels = this.alignToPixels || (!isFirst && drawing._roundPixels) ? 1 : 0;
    this.alignToPixels = false;
    drawing.rect(x, y, right, bottom, tex.uvs.x0, tex.uvs.y0, tex.uvs.x2, tex.uvs.y2);
    return true;
  }

  readonly drawMesh = this.customDrawMesh;
}
