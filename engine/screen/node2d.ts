import { Container } from 'pixi.js';
import { Node } from '../tree/node';

/**
 * A rectangle of stage units, y down, that lies in another. `Box` is what games use.
 *
 * `x` and `y` are where the pivot lies in the parent. `anchorX` and `anchorY` put the pivot at a part of the size and
 * keep it there. `left`, `right`, `top`, `bottom`, `centerX` and `centerY` tie the rectangle to its parent's size; both
 * sides together stretch it.
 */
export abstract class Node2D extends Node {
  /** What PixiJS draws for this node; the children's views are inside, in the order in which they are drawn. */
  readonly view = this.createView();

  private ownWidth = 0;
  private ownHeight = 0;
  private widthIsSet = false;
  private heightIsSet = false;
  private anchorPartX?: number;
  private anchorPartY?: number;
  private ties?: Ties;
  private degrees = 0;
  private drawOrder = 0;

  get x(): number {
    return this.view.x;
  }
  set x(x: number) {
    if (x === this.view.x) return;
    this.view.x = x;
    this.moved();
  }

  get y(): number {
    return this.view.y;
  }
  set y(y: number) {
    if (y === this.view.y) return;
    this.view.y = y;
    this.moved();
  }

  /** As large as what the node shows, until it is set. */
  get width(): number {
    return this.ownWidth;
  }
  set width(width: number) {
    this.widthIsSet = true;
    this.resize(width, this.ownHeight);
  }

  get height(): number {
    return this.ownHeight;
  }
  set height(height: number) {
    this.heightIsSet = true;
    this.resize(this.ownWidth, height);
  }

  get scaleX(): number {
    return this.view.scale.x;
  }
  set scaleX(scale: number) {
    if (scale === this.view.scale.x) return;
    this.view.scale.x = scale;
    this.settle();
    this.moved();
  }

  get scaleY(): number {
    return this.view.scale.y;
  }
  set scaleY(scale: number) {
    if (scale === this.view.scale.y) return;
    this.view.scale.y = scale;
    this.settle();
    this.moved();
  }

  scale(both: number): void {
    this.scaleX = both;
    this.scaleY = both;
  }

  /** In degrees, clockwise. */
  get rotation(): number {
    return this.degrees;
  }
  set rotation(degrees: number) {
    if (degrees === this.degrees) return;
    this.degrees = degrees;
    this.view.angle = degrees;
  }

  /** In degrees. */
  get skewX(): number {
    return this.view.skew.x / RADIAN;
  }
  set skewX(degrees: number) {
    this.view.skew.x = degrees * RADIAN;
  }

  get skewY(): number {
    return this.view.skew.y / RADIAN;
  }
  set skewY(degrees: number) {
    this.view.skew.y = degrees * RADIAN;
  }

  get pivotX(): number {
    return this.view.pivot.x;
  }
  set pivotX(pivot: number) {
    this.view.pivot.x = pivot;
    this.settle();
  }

  get pivotY(): number {
    return this.view.pivot.y;
  }
  set pivotY(pivot: number) {
    this.view.pivot.y = pivot;
    this.settle();
  }

  get anchorX(): number | undefined {
    return this.anchorPartX;
  }
  set anchorX(part: number | undefined) {
    this.anchorPartX = part;
    this.settle();
  }

  get anchorY(): number | undefined {
    return this.anchorPartY;
  }
  set anchorY(part: number | undefined) {
    this.anchorPartY = part;
    this.settle();
  }

  /** Sets `anchorX` and `anchorY` at once: 0.5 puts the pivot in the middle. */
  set anchor(part: number) {
    this.anchorX = part;
    this.anchorY = part;
  }

  /** True sets `left`, `right`, `top` and `bottom` to 0: the node covers its parent at any size. */
  set fillParent(fills: boolean) {
    this.left = this.right = this.top = this.bottom = fills ? 0 : undefined;
  }

  get left(): number | undefined {
    return this.ties?.left;
  }
  set left(distance: number | undefined) {
    this.setTie('left', distance);
  }

  get right(): number | undefined {
    return this.ties?.right;
  }
  set right(distance: number | undefined) {
    this.setTie('right', distance);
  }

  get top(): number | undefined {
    return this.ties?.top;
  }
  set top(distance: number | undefined) {
    this.setTie('top', distance);
  }

  get bottom(): number | undefined {
    return this.ties?.bottom;
  }
  set bottom(distance: number | undefined) {
    this.setTie('bottom', distance);
  }

  /** The distance of the middle from the parent's middle. */
  get centerX(): number | undefined {
    return this.ties?.centerX;
  }
  set centerX(distance: number | undefined) {
    this.setTie('centerX', distance);
  }

  get centerY(): number | undefined {
    return this.ties?.centerY;
  }
  set centerY(distance: number | undefined) {
    this.setTie('centerY', distance);
  }

  /** Higher siblings are drawn later and touched first; equal ones in the order of `children`. */
  get zOrder(): number {
    return this.drawOrder;
  }
  set zOrder(order: number) {
    if (order === this.drawOrder) return;
    this.drawOrder = order;
    if (this.parent instanceof Node2D) this.parent.stackChild(this);
  }

  /** Where a point of this node is on the stage. */
  toStage({ x, y }: Point = ORIGIN): Point {
    let [atX, atY] = [x, y];
    for (let node: Node2D = this; node.parent instanceof Node2D; node = node.parent) {
      const { a, b, c, d, tx, ty } = node.localMatrix();
      [atX, atY] = [a * atX + c * atY + tx, b * atX + d * atY + ty];
    }
    return { x: atX, y: atY };
  }

  /** Where a point of the stage is in this node. */
  fromStage(point: Point): Point {
    if (!(this.parent instanceof Node2D)) return { x: point.x, y: point.y };
    const { x, y } = this.parent.fromStage(point);
    return this.localMatrix().applyInverse({ x, y });
  }

  /** How the node lies in its parent. */
  localMatrix(): Container['localTransform'] {
    this.view.updateLocalTransform();
    return this.view.localTransform;
  }

  protected createView(): Container {
    return new Container();
  }

  /** Takes the size of what the node shows, where no other has been set. */
  protected takeSize(width: number, height: number): void {
    this.resize(this.widthIsSet ? this.ownWidth : width, this.heightIsSet ? this.ownHeight : height);
  }

  protected get hasOwnWidth(): boolean {
    return this.widthIsSet;
  }

  /** Runs after every change of the size. */
  protected resized(): void {
    this.settle();
    for (const child of this.children) if (child instanceof Node2D) child.applyConstraints();
  }

  /** Runs when the node lies elsewhere in its parent. */
  protected moved(): void {}

  protected override childAdded(child: Node): void {
    if (!(child instanceof Node2D)) return;
    this.stackChild(child);
    child.applyConstraints();
  }

  protected override childRemoved(child: Node): void {
    if (child instanceof Node2D) this.view.removeChild(child.view);
  }

  private resize(width: number, height: number): void {
    if (width === this.ownWidth && height === this.ownHeight) return;
    this.ownWidth = width;
    this.ownHeight = height;
    this.resized();
  }

  /** Puts the view of a child where its z-order and its place in `children` want it. */
  private stackChild(child: Node2D): void {
    const at = this.children.indexOf(child);
    let above = 0;
    for (let i = 0; i < this.children.length; i += 1) {
      const { drawOrder } = this.children[i] as Node2D;
      if (drawOrder > child.drawOrder || (drawOrder === child.drawOrder && i > at)) above += 1;
    }
    this.view.removeChild(child.view);
    this.view.addChildAt(child.view, this.view.children.length - above);
  }

  private setTie(side: keyof Ties, distance: number | undefined): void {
    if (this.ties?.[side] === distance) return;
    this.ties ??= { ...UNTIED };
    this.ties[side] = distance;
    this.applyConstraints();
  }

  /** Takes the size that ties to both sides of the parent give, then the place. */
  private applyConstraints(): void {
    const { parent, ties } = this;
    if (!ties || !(parent instanceof Node2D)) return;
    const { left, right, top, bottom } = ties;
    const fillsWidth = left !== undefined && right !== undefined && this.scaleX !== 0;
    const fillsHeight = top !== undefined && bottom !== undefined && this.scaleY !== 0;
    const width = fillsWidth ? (parent.ownWidth - left - right) / this.scaleX : this.ownWidth;
    const height = fillsHeight ? (parent.ownHeight - top - bottom) / this.scaleY : this.ownHeight;
    this.widthIsSet ||= fillsWidth;
    this.heightIsSet ||= fillsHeight;
    this.resize(width, height);
    this.settle();
  }

  /** Puts the pivot and, where the node is tied to its parent, the node itself where they belong. */
  private settle(): void {
    if (this.anchorPartX !== undefined) this.view.pivot.x = this.anchorPartX * this.ownWidth;
    if (this.anchorPartY !== undefined) this.view.pivot.y = this.anchorPartY * this.ownHeight;
    const { parent, ties } = this;
    if (!ties || !(parent instanceof Node2D)) return;
    const { left, right, top, bottom, centerX, centerY } = ties;
    this.x = tied(this.x, parent.ownWidth, this.ownWidth, this.pivotX, this.scaleX, left, right, centerX);
    this.y = tied(this.y, parent.ownHeight, this.ownHeight, this.pivotY, this.scaleY, top, bottom, centerY);
  }
}

export interface Point {
  x: number;
  y: number;
}

const ORIGIN: Point = { x: 0, y: 0 };
const RADIAN = Math.PI / 180;

type Ties = Record<'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY', number | undefined>;

const UNTIED: Ties = {
  left: undefined,
  right: undefined,
  top: undefined,
  bottom: undefined,
  centerX: undefined,
  centerY: undefined,
};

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
