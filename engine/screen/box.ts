import { Container } from 'pixi.js';
import { Node } from '../tree/node';

/**
 * A 2D node: a rectangle of stage units, y down, that holds other nodes. Pictures, labels and lists are boxes that also
 * draw something.
 *
 * `x` and `y` are where the pivot lies in the parent. `anchorX` and `anchorY` put the pivot at a part of the size and
 * keep it there. `left`, `right`, `top`, `bottom`, `centerX` and `centerY` tie the box to its parent's size; both sides
 * together stretch it.
 */
export class Box extends Node {
  /** What PixiJS draws for this node; the children's views are inside. */
  readonly view = new Container({ sortableChildren: true });

  /** Empty parts of a touch-through box let the finger reach what lies below; its children still take it. */
  touchThrough = false;
  /** False: neither the box nor what is in it takes touches. */
  touchable = true;

  private ownWidth = 0;
  private ownHeight = 0;
  private anchor?: { x?: number; y?: number };
  private ties?: Ties;
  private turn = 0;

  get x(): number {
    return this.view.x;
  }
  set x(x: number) {
    this.view.x = x;
  }

  get y(): number {
    return this.view.y;
  }
  set y(y: number) {
    this.view.y = y;
  }

  get width(): number {
    return this.ownWidth;
  }
  set width(width: number) {
    if (width === this.ownWidth) return;
    this.ownWidth = width;
    this.resized();
  }

  get height(): number {
    return this.ownHeight;
  }
  set height(height: number) {
    if (height === this.ownHeight) return;
    this.ownHeight = height;
    this.resized();
  }

  get scaleX(): number {
    return this.view.scale.x;
  }
  set scaleX(scale: number) {
    this.view.scale.x = scale;
  }

  get scaleY(): number {
    return this.view.scale.y;
  }
  set scaleY(scale: number) {
    this.view.scale.y = scale;
  }

  scale(both: number): void {
    this.view.scale.set(both);
  }

  /** In degrees, clockwise. */
  get rotation(): number {
    return this.turn;
  }
  set rotation(degrees: number) {
    this.turn = degrees;
    this.view.angle = degrees;
  }

  get pivotX(): number {
    return this.view.pivot.x;
  }
  set pivotX(pivot: number) {
    this.view.pivot.x = pivot;
  }

  get pivotY(): number {
    return this.view.pivot.y;
  }
  set pivotY(pivot: number) {
    this.view.pivot.y = pivot;
  }

  get alpha(): number {
    return this.view.alpha;
  }
  set alpha(alpha: number) {
    this.view.alpha = alpha;
  }

  /** Only hides; `active` takes out of life. */
  get visible(): boolean {
    return this.shown;
  }
  set visible(visible: boolean) {
    this.shown = visible;
    this.view.visible = visible && this.active;
  }
  private shown = true;

  /** Higher siblings are drawn later and touched first; equal ones in the order of `children`. */
  get zOrder(): number {
    return this.view.zIndex;
  }
  set zOrder(order: number) {
    this.view.zIndex = order;
  }

  get anchorX(): number | undefined {
    return this.anchor?.x;
  }
  set anchorX(part: number | undefined) {
    this.anchor = { ...this.anchor, x: part };
    this.place();
  }

  get anchorY(): number | undefined {
    return this.anchor?.y;
  }
  set anchorY(part: number | undefined) {
    this.anchor = { ...this.anchor, y: part };
    this.place();
  }

  get left(): number | undefined {
    return this.ties?.left;
  }
  set left(distance: number | undefined) {
    this.tie('left', distance);
  }

  get right(): number | undefined {
    return this.ties?.right;
  }
  set right(distance: number | undefined) {
    this.tie('right', distance);
  }

  get top(): number | undefined {
    return this.ties?.top;
  }
  set top(distance: number | undefined) {
    this.tie('top', distance);
  }

  get bottom(): number | undefined {
    return this.ties?.bottom;
  }
  set bottom(distance: number | undefined) {
    this.tie('bottom', distance);
  }

  get centerX(): number | undefined {
    return this.ties?.centerX;
  }
  set centerX(distance: number | undefined) {
    this.tie('centerX', distance);
  }

  get centerY(): number | undefined {
    return this.ties?.centerY;
  }
  set centerY(distance: number | undefined) {
    this.tie('centerY', distance);
  }

  /** Puts the pivot and, where the box is tied to its parent, the box itself where they belong. */
  place(): void {
    if (this.anchor?.x !== undefined) this.pivotX = this.anchor.x * this.ownWidth;
    if (this.anchor?.y !== undefined) this.pivotY = this.anchor.y * this.ownHeight;
    const around = this.parent;
    if (!this.ties || !(around instanceof Box)) return;
    const { left, right, top, bottom, centerX, centerY } = this.ties;
    if (left !== undefined && right !== undefined) this.width = (around.ownWidth - left - right) / this.scaleX;
    if (top !== undefined && bottom !== undefined) this.height = (around.ownHeight - top - bottom) / this.scaleY;
    this.x = tied(this.x, around.ownWidth, this.ownWidth, this.pivotX, this.scaleX, left, right, centerX);
    this.y = tied(this.y, around.ownHeight, this.ownHeight, this.pivotY, this.scaleY, top, bottom, centerY);
  }

  protected resized(): void {
    this.place();
    for (const child of this.children) if (child instanceof Box && child.ties) child.place();
  }

  protected override childAdded(child: Node): void {
    const view = (child as Box).view;
    const later = this.children.slice(this.children.indexOf(child) + 1) as Box[];
    const next = later.find((sibling) => sibling.zOrder === view.zIndex);
    if (view.parent === this.view) this.view.removeChild(view);
    if (next) this.view.addChildAt(view, this.view.getChildIndex(next.view));
    else this.view.addChild(view);
    (child as Box).place();
  }

  protected override childLeft(child: Node): void {
    this.view.removeChild((child as Box).view);
  }

  protected override activeChanged(): void {
    this.view.visible = this.shown && this.active;
  }

  protected override gone(): void {
    this.view.destroy();
  }

  private tie(side: keyof Ties, distance: number | undefined): void {
    this.ties = { ...this.ties, [side]: distance };
    this.place();
  }
}

type Ties = Partial<Record<'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY', number>>;

/** Where the pivot lies along one axis of the parent. */
function tied(
  now: number,
  around: number,
  size: number,
  pivot: number,
  scale: number,
  start: number | undefined,
  end: number | undefined,
  center: number | undefined,
): number {
  if (center !== undefined) return around / 2 + center - (size / 2 - pivot) * scale;
  if (start !== undefined) return start + pivot * scale;
  if (end !== undefined) return around - end - (size - pivot) * scale;
  return now;
}
