import { type Batch, type BatchableElement, type Batcher, type BLEND_MODES, Texture, ViewContainer } from 'pixi.js';
import { isInside } from '../touch/polygon';
import type { DrawPath, Submit } from './submit';

/**
 * The view of a `Drawable`: quads from one texture. All views with the same shader go into one batch, whatever they
 * show.
 *
 * A node that has changed calls `redraw`; before the next frame, its `paint` is asked for the quads again.
 */
export class QuadView extends ViewContainer {
  override readonly renderPipeId = 'drawing';
  override readonly batched = true;
  readonly element = new QuadElement(this);

  texture: Texture = Texture.WHITE;
  /** The name of its shader; see `addProgram`. */
  program = 'plain';
  /** A custom draw path, in place of `program`. */
  path?: DrawPath;
  /** 0xrrggbb, added wherever the texture is not transparent. */
  addColor = 0;
  /** The tint of the quads that are added next, 0xrrggbb. */
  quadColor = 0xffffff;
  /** Whether its quads have no transparent pixels: such a mask is cheap and has smooth edges. */
  isOpaque = false;
  /** The size at which `vPlace` is 1, 1. */
  spanX = 1;
  spanY = 1;

  /** x, y, u, v of each corner. */
  corners = new Float32Array(16);
  colors = new Uint32Array(1);
  /** The number of quads. */
  count = 0;

  private isDirty = true;
  private version = 0;

  /** Grows when all views must be painted again. */
  static version = 0;

  constructor(private readonly painter: Painter) {
    super({});
  }

  redraw(): void {
    this.isDirty = true;
    this.onViewUpdate();
  }

  /** Has the vertices packed again, without painting: for a changed crop, grey or added colour. */
  repack(): void {
    this.onViewUpdate();
  }

  /** Paints the quads if they are out of date. */
  refresh(): void {
    if (!this.isDirty && this.version === QuadView.version) return;
    this.isDirty = false;
    this.version = QuadView.version;
    this.count = 0;
    this.quadColor = 0xffffff;
    this.painter.paint(this);
  }

  /** Adds the rectangle from x, y to x2, y2 with the part of the texture from u, v to u2, v2. */
  rect(x: number, y: number, x2: number, y2: number, u: number, v: number, u2: number, v2: number): void {
    const at = this.next();
    this.corner(at, x, y, u, v);
    this.corner(at + 4, x2, y, u2, v);
    this.corner(at + 8, x2, y2, u2, v2);
    this.corner(at + 12, x, y2, u, v2);
  }

  /** Adds a quad of one colour. Its corners go round; two of them may be the same. */
  quad(ax: number, ay: number, bx: number, by: number, cx: number, cy: number, dx: number, dy: number): void {
    const at = this.next();
    this.corner(at, ax, ay, 0.5, 0.5);
    this.corner(at + 4, bx, by, 0.5, 0.5);
    this.corner(at + 8, cx, cy, 0.5, 0.5);
    this.corner(at + 12, dx, dy, 0.5, 0.5);
  }

  /** Whether a quad covers the point. */
  override containsPoint({ x, y }: { x: number; y: number }): boolean {
    this.refresh();
    for (let at = 0; at < this.count * 16; at += 16) {
      const corners = [0, 1, 4, 5, 8, 9, 12, 13].map((i) => this.corners[at + i]);
      if (isInside(corners, x, y)) return true;
    }
    return false;
  }

  protected override updateBounds(): void {
    this.refresh();
    this._bounds.clear();
    for (let i = 0; i < this.count * 16; i += 4) {
      this._bounds.addFrame(this.corners[i], this.corners[i + 1], this.corners[i], this.corners[i + 1]);
    }
  }

  private next(): number {
    if (this.count === this.colors.length) this.grow();
    this.colors[this.count] = this.quadColor;
    this.count += 1;
    return this.count * 16 - 16;
  }

  private grow(): void {
    const { corners, colors } = this;
    this.corners = new Float32Array(corners.length * 2);
    this.corners.set(corners);
    this.colors = new Uint32Array(colors.length * 2);
    this.colors.set(colors);
  }

  private corner(at: number, x: number, y: number, u: number, v: number): void {
    this.corners[at] = x;
    this.corners[at + 1] = y;
    this.corners[at + 2] = u;
    this.corners[at + 3] = v;
  }
}

export interface Painter {
  /** Adds the quads to an empty view. */
  paint(drawing: QuadView): void;
}

/**
 * A view's range in a batch. Its capacity never shrinks, so that a text that gets shorter and longer again doesn't have
 * the batches rebuilt.
 */
export class QuadElement implements BatchableElement {
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly batcherName = 'mesh';
  /** The draw path of the view, which decides with which others it is drawn. */
  path?: DrawPath;
  submit?: Submit;
  texture: Texture = Texture.WHITE;
  /** The number of quads that there is room for. */
  capacity = 0;
  isBatched = false;

  _textureId!: number;
  _attributeStart!: number;
  _indexStart!: number;
  _batcher!: Batcher;
  _batch!: Batch;

  constructor(readonly drawing: QuadView) {}

  get attributeSize(): number {
    return this.capacity * 4;
  }

  get indexSize(): number {
    return this.capacity * 6;
  }

  get blendMode(): BLEND_MODES {
    return this.drawing.groupBlendMode;
  }
}
