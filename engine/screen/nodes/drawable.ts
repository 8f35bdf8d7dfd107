import '../render/pipes';
import type { EventMap } from '../../tree/events';
import { Box } from '../box';
import { type Painter, QuadView } from '../render/quadView';

/** A box that draws something itself, below what is in it. */
export abstract class Drawable<Own extends EventMap<Own> = object> extends Box<Own> implements Painter {
  /** A colour that is added wherever the node isn't transparent, 0xrrggbb: 0x000000 changes nothing, 0xffffff makes it white. */
  get addColor(): number {
    return this.drawing.addColor;
  }
  set addColor(color: number) {
    if (color === this.drawing.addColor) return;
    this.drawing.addColor = color;
    this.drawing.repack();
  }

  /** The name of the shader program that draws the node. Adjacent nodes of one program share a draw call. */
  get program(): string {
    return this.drawing.program;
  }
  set program(name: string) {
    this.drawing.program = name;
    this.drawing.repack();
  }

  abstract paint(drawing: QuadView): void;

  protected get drawing(): QuadView {
    return this.view as QuadView;
  }

  protected override createView(): QuadView {
    return new QuadView(this);
  }

  protected override resized(): void {
    super.resized();
    this.drawing.spanX = this.width || 1;
    this.drawing.spanY = this.height || 1;
    this.drawing.redraw();
  }
}
