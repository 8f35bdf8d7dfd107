import { tweens } from '../../frame';
import { eases } from '../../time/eases';
import type { Tween } from '../../time/tweens';
import type { Node } from '../../tree/node';
import { Box } from '../box';
import { createLayout, memberOf } from '../layout/builder';
import type { LayoutData } from '../layout/layoutData';
import type { Touch, TouchEvents } from '../touch/touch';
import { Digits } from './digits';
import { Label } from './label';
import { Panel } from './panel';
import { Picture } from './picture';

/**
 * A scrolling list or grid with a cell for each record of `array`. Cells are recycled: one that scrolls out of view is
 * reused for another record, so `draw` must set everything that can differ.
 *
 * The fields of a record go to the nodes of those names in the cell: a text to a label, a path to a picture, an object to
 * the fields of any node. `draw` does the rest.
 */
export class List<Cell extends Box = Box> extends Panel<ListEvents> {
  /** The number of cells side by side in a list that scrolls down, or one below the other in one that scrolls sideways. */
  columns = 1;
  rows = 1;
  /** The gap between two cells; below 0, they overlap. */
  gapX = 0;
  gapY = 0;
  /** Runs for a cell whenever it is drawn. */
  draw?(cell: Cell, index: number): void;
  /** Whether a click selects a cell. */
  selectable = false;

  private items: readonly unknown[] = [];
  private layout: LayoutData | string = {};
  private selected = -1;
  private readonly visibleCells = new Map<number, Cell>();
  private readonly spareCells: Cell[] = [];
  private sampleCell?: Cell;
  private cellWidth = 0;
  private cellHeight = 0;
  private tween?: Tween;

  constructor() {
    super();
    for (const type of ['down', 'move', 'up', 'out', 'click'] as const) {
      this.on(type, this.visibleCells, (touch) => this.emitCellEvent(type, touch));
    }
  }

  /** The layout of a cell, or its path. */
  get cell(): LayoutData | string {
    return this.layout;
  }
  set cell(layout: LayoutData | string) {
    this.layout = layout;
    this.destroyChildren();
    this.visibleCells.clear();
    this.spareCells.length = 0;
    this.sampleCell = undefined;
    if (this.items.length) this.refresh();
  }

  get array(): readonly unknown[] {
    return this.items;
  }
  set array(records: readonly unknown[]) {
    this.items = records;
    this.refresh();
  }

  get selectedIndex(): number {
    return this.selected;
  }
  set selectedIndex(index: number) {
    if (index === this.selected) return;
    this.selected = index;
    this.refresh();
    this.emit('select', index);
  }

  /** Draws all cells again, at the present position. */
  refresh(): void {
    for (const [index, cell] of this.visibleCells) if (index < this.items.length) this.renderCell(cell, index);
    this.setContentSize(this.contentLength('x'), this.contentLength('y'));
    this.updateRange();
  }

  /** The cell of a record, or null while it can't be seen. */
  cellAt(index: number): Cell | null {
    return this.visibleCells.get(index) ?? null;
  }

  /** Scrolls a record to the start of the viewport, as far as the end of the list allows. */
  scrollTo(index: number): void {
    this.tween?.stop();
    this.position = this.offsetOf(index);
  }

  tweenTo(index: number, duration: number, done?: () => void): void {
    this.tween?.stop();
    const position = Math.min(this.offsetOf(index), this.range);
    this.tween = tweens.to(this as { position: number }, { position }, duration, { ease: eases.quadOut, done });
  }

  protected override contentLength(axis: 'x' | 'y'): number {
    const { cellsPerLine: across, isHorizontal: sideways } = this;
    const lines = Math.ceil(this.items.length / across);
    const count = (axis === 'x') === sideways ? lines : Math.min(across, this.items.length);
    return count ? count * this.pitch(axis) - (axis === 'x' ? this.gapX : this.gapY) : 0;
  }

  protected override applyScroll(): void {
    super.applyScroll();
    const { cellsPerLine: across, isHorizontal: sideways, position } = this;
    const pitch = this.pitch(sideways ? 'x' : 'y');
    const size = sideways ? this.width : this.height;
    const gap = sideways ? this.gapX : this.gapY;
    const first = Math.max(0, Math.floor((position + Math.max(gap, 0)) / pitch) * across);
    const end = Math.min(this.items.length, Math.ceil((position + size - Math.min(gap, 0)) / pitch) * across);
    for (const [index, cell] of this.visibleCells) {
      if (index >= first && index < end) continue;
      this.visibleCells.delete(index);
      this.spareCells.push(cell);
    }
    for (let index = first; index < end; index += 1) {
      if (this.visibleCells.has(index)) continue;
      const cell = this.spareCells.pop() ?? this.makeCell();
      this.visibleCells.set(index, cell);
      this.renderCell(cell, index);
    }
    for (const cell of this.spareCells) cell.visible = false;
  }

  protected override resized(): void {
    super.resized();
    if (this.items.length) this.applyScroll();
  }

  private get isHorizontal(): boolean {
    return this.scroll === 'x';
  }

  private get cellsPerLine(): number {
    return this.isHorizontal ? this.rows : this.columns;
  }

  private offsetOf(index: number): number {
    return Math.floor(index / this.cellsPerLine) * this.pitch(this.isHorizontal ? 'x' : 'y');
  }

  /** The distance from the start of one cell to that of the next. */
  private pitch(axis: 'x' | 'y'): number {
    if (!this.sampleCell) {
      this.sampleCell = this.makeCell();
      this.spareCells.push(this.sampleCell);
      [this.cellWidth, this.cellHeight] = [this.sampleCell.width, this.sampleCell.height];
    }
    return axis === 'x' ? this.cellWidth + this.gapX : this.cellHeight + this.gapY;
  }

  private makeCell(): Cell {
    return this.add(createLayout(this.layout) as Cell);
  }

  private renderCell(cell: Cell, index: number): void {
    if (this.destroyed) return;
    const line = Math.floor(index / this.cellsPerLine);
    const place = index % this.cellsPerLine;
    cell.x = (this.isHorizontal ? line : place) * this.pitch('x') + cell.pivotX;
    cell.y = (this.isHorizontal ? place : line) * this.pitch('y') + cell.pivotY;
    if (this.gapX < 0 || this.gapY < 0) cell.zOrder = index;
    cell.visible = true;
    bind(cell, this.items[index]);
    this.draw?.(cell, index);
  }

  private emitCellEvent(type: keyof TouchEvents, touch: Touch): void {
    if (type === 'down') this.tween?.stop();
    for (const [index, cell] of this.visibleCells) {
      if (!isIn(cell, touch.target)) continue;
      if (type === 'click' && this.selectable) this.selectedIndex = index;
      this.emit('cell', type, index, touch);
      return;
    }
  }
}

export interface ListEvents {
  /** Any touch of a cell. */
  cell: [type: keyof TouchEvents, index: number, touch: Touch];
  /** Another cell is selected. */
  select: [index: number];
}

function isIn(cell: Box, node: Node | null): boolean {
  return node !== null && (node === cell || isIn(cell, node.parent));
}

/** Binds the fields of a record to the cell's nodes of those names. */
function bind(cell: Box, record: unknown): void {
  if (typeof record !== 'object' || record === null) return;
  for (const [name, value] of Object.entries(record)) {
    const node = memberOf(cell, name, Box);
    if (!node) continue;
    if (typeof value === 'object') node.set(value);
    else if (node instanceof Digits) node.value = value;
    else if (node instanceof Picture) node.picture = value;
    else if (node instanceof Label) node.text = value;
  }
}
