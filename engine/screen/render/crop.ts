import type { Container } from 'pixi.js';
import type { Box } from '../box';

/**
 * The rectangle that a box leaves of what is in it. Programs cut it out pixel by pixel, so that a cropped list goes into
 * the same draw call as everything around it. It lies along the edges of the screen: for boxes that aren't turned.
 */
export class Crop {
  /** left and top, then right and bottom, two 16-bit numbers a word. */
  start = 0;
  end = 0;
  /** The crop around this one. */
  outer?: Crop;

  private left = 0;
  private top = 0;
  private right = 0;
  private bottom = 0;

  /** `window` is the child of the box whose rectangle is left, or the box itself. */
  constructor(
    private readonly box: Box,
    readonly window: Box,
  ) {}

  /** Whether a point of the box is in what is left. */
  contains(x: number, y: number): boolean {
    const at = this.window === this.box ? { x, y } : this.window.localMatrix().applyInverse({ x, y });
    return at.x >= 0 && at.y >= 0 && at.x < this.window.width && at.y < this.window.height;
  }

  /** Works out where it is now. What is drawn into another group, such as a cached box, is not cropped by it. */
  update(group: Container['parentRenderGroup']): Crop | undefined {
    if ((this.box.view.renderGroup ?? this.box.view.parentRenderGroup) !== group) return undefined;
    this.updateRect();
    const outer = this.outer?.update(group);
    if (outer) {
      this.left = Math.max(this.left, outer.left);
      this.top = Math.max(this.top, outer.top);
      this.right = Math.min(this.right, outer.right);
      this.bottom = Math.min(this.bottom, outer.bottom);
    }
    this.start = packPoint(this.left, this.top);
    this.end = packPoint(this.right, this.bottom);
    return this;
  }

  private updateRect(): void {
    const { a, b, c, d, tx, ty } = this.box.view.groupTransform;
    let x = 0;
    let y = 0;
    let { width, height } = this.window;
    if (this.window !== this.box) {
      const inBox = this.window.localMatrix();
      x = inBox.tx;
      y = inBox.ty;
      width *= inBox.a;
      height *= inBox.d;
    }
    const fromX = a * x + c * y + tx;
    const fromY = b * x + d * y + ty;
    const toX = fromX + a * width + c * height;
    const toY = fromY + b * width + d * height;
    this.left = Math.min(fromX, toX);
    this.top = Math.min(fromY, toY);
    this.right = Math.max(fromX, toX);
    this.bottom = Math.max(fromY, toY);
  }
}

/** Eighths of a unit, as far as they go. */
function packPoint(x: number, y: number): number {
  return (toFixedPoint(x) & 0xffff) | (toFixedPoint(y) << 16);
}

function toFixedPoint(value: number): number {
  return Math.round(Math.max(-4096, Math.min(value, 4095)) * 8);
}

/** What a drawing without a crop has in place of one. */
export const UNCROPPED = { start: packPoint(-4096, -4096), end: packPoint(4095, 4095) };
