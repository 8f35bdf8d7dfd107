import type { Container } from 'pixi.js';
import type { Box } from '../box';

/**
 * A box's clip rectangle. The fragment shader applies it, so that a cropped list stays in the same draw call as its
 * surroundings. It is axis-aligned: for boxes that aren't rotated.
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

  /** `window` gives the rectangle: a child of the box, or the box itself. */
  constructor(
    private readonly box: Box,
    readonly window: Box,
  ) {}

  /** Whether a point in the box's space lies inside. */
  contains(x: number, y: number): boolean {
    const at = this.window === this.box ? { x, y } : this.window.localMatrix().applyInverse({ x, y });
    return at.x >= 0 && at.y >= 0 && at.x < this.window.width && at.y < this.window.height;
  }

  /** Recomputes the rectangle. It does not apply to what is drawn into another render group, such as a cached box. */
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

/** Packs a point into two 16-bit fixed-point numbers, in eighths of a unit. */
function packPoint(x: number, y: number): number {
  return (toFixedPoint(x) & 0xffff) | (toFixedPoint(y) << 16);
}

function toFixedPoint(value: number): number {
  return Math.round(Math.max(-4096, Math.min(value, 4095)) * 8);
}

/** The rectangle of what is not cropped. */
export const UNCROPPED = { start: packPoint(-4096, -4096), end: packPoint(4095, 4095) };
