import { triangulateWithHoles } from 'pixi.js';
import type { QuadView } from '../render/quadView';
import { Drawable } from './drawable';

/**
 * Filled vector shapes, drawn in code: `shape.clear().circle(50, 50, 40, 0xffc736)`. With a `color`, it also fills its own
 * rectangle at any size: the background of a panel, or a bar that grows.
 */
export class Shape extends Drawable {
  private fillColor?: number;
  private cornerRadius = 0;
  private commands: ((drawing: QuadView) => void)[] = [];

  constructor() {
    super();
    this.drawing.isOpaque = true;
  }

  /** The colour that fills the node's rectangle, 0xrrggbb. */
  get color(): number | undefined {
    return this.fillColor;
  }
  set color(color: number | undefined) {
    if (color === this.fillColor) return;
    this.fillColor = color;
    this.drawing.redraw();
  }

  /** The corner radius of the rectangle that `color` fills. */
  get corner(): number {
    return this.cornerRadius;
  }
  set corner(radius: number) {
    if (radius === this.cornerRadius) return;
    this.cornerRadius = radius;
    this.drawing.redraw();
  }

  clear(): this {
    this.commands = [];
    this.drawing.redraw();
    return this;
  }

  rect(x: number, y: number, width: number, height: number, color: number, corner = 0): this {
    return this.draw(color, (drawing) => fillRect(drawing, x, y, width, height, corner));
  }

  circle(x: number, y: number, radius: number, color: number): this {
    return this.sector(x, y, radius, 0, 360, color);
  }

  /** Adds a circular sector, clockwise from one angle to the other, in degrees; 0 is to the right. */
  sector(x: number, y: number, radius: number, from: number, to: number, color: number): this {
    return this.draw(color, (drawing) => {
      const steps = Math.max(2, Math.ceil((Math.abs(to - from) / 90) * segmentsFor(radius)));
      const rim = arc([], x, y, radius, from, to, steps);
      fillFan(drawing, x, y, rim);
    });
  }

  /** Adds a polygon; `corners` holds x and y in turn. */
  path(corners: number[], color: number): this {
    return this.draw(color, (drawing) => {
      const [at, order]: number[][] = [[], []];
      triangulateWithHoles(corners, [], at, 2, 0, order, 0);
      for (let i = 0; i < order.length; i += 3) {
        const [a, b, c] = [order[i] * 2, order[i + 1] * 2, order[i + 2] * 2];
        drawing.quad(at[a], at[a + 1], at[b], at[b + 1], at[c], at[c + 1], at[c], at[c + 1]);
      }
    });
  }

  paint(drawing: QuadView): void {
    if (this.fillColor !== undefined) {
      drawing.quadColor = this.fillColor;
      fillRect(drawing, 0, 0, this.width, this.height, this.cornerRadius);
    }
    for (const step of this.commands) step(drawing);
  }

  private draw(color: number, fill: (drawing: QuadView) => void): this {
    this.commands.push((drawing) => {
      drawing.quadColor = color;
      fill(drawing);
    });
    this.drawing.redraw();
    return this;
  }
}

function fillRect(drawing: QuadView, x: number, y: number, width: number, height: number, corner: number): void {
  const [right, bottom] = [x + width, y + height];
  const radius = Math.min(corner, width / 2, height / 2);
  if (radius <= 0) {
    if (width > 0 && height > 0) drawing.quad(x, y, right, y, right, bottom, x, bottom);
    return;
  }
  const steps = segmentsFor(radius);
  const rim = arc([], x + radius, y + radius, radius, 180, 270, steps);
  arc(rim, right - radius, y + radius, radius, 270, 360, steps);
  arc(rim, right - radius, bottom - radius, radius, 0, 90, steps);
  arc(rim, x + radius, bottom - radius, radius, 90, 180, steps);
  rim.push(rim[0], rim[1]);
  fillFan(drawing, x + width / 2, y + height / 2, rim);
}

/** The number of segments for a quarter of a circle. */
function segmentsFor(radius: number): number {
  return Math.ceil(2 + Math.sqrt(radius));
}

function arc(rim: number[], x: number, y: number, radius: number, from: number, to: number, steps: number): number[] {
  for (let step = 0; step <= steps; step += 1) {
    const angle = ((from + ((to - from) * step) / steps) * Math.PI) / 180;
    rim.push(x + Math.cos(angle) * radius, y + Math.sin(angle) * radius);
  }
  return rim;
}

/** Fills a triangle fan around a centre. */
function fillFan(drawing: QuadView, x: number, y: number, rim: number[]): void {
  const last = rim.length - 2;
  for (let i = 0; i < last; i += 4) {
    const end = Math.min(i + 4, last);
    drawing.quad(x, y, rim[i], rim[i + 1], rim[i + 2], rim[i + 3], rim[end], rim[end + 1]);
  }
}
