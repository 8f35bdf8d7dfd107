import { Container } from 'pixi.js';
import type { EventMap } from '../tree/events';
import { Node } from '../tree/node';

/**
 * The transform and size of a 2D node, in stage units with y down. Games use its subclass `Box`.
 *
 * `x` and `y` are where the pivot lies in the parent. `anchorX` and `anchorY` put the pivot at a fraction of the size and
 * keep it there. `left`, `right`, `top`, `bottom`, `centerX` and `centerY` are constraints against the parent's size; two
 * opposite ones stretch the node.
 */
export abstract class Node2D<Types extends EventMap<Types> = object> extends Node<Types> {
  /** What PixiJS draws for this node; the children's views are inside, in the order in which they are drawn. */
  readonly view = this.createView();

  private ownWidth = 0;
  private ownHeight = 0;
  private widthIsSet = false;
  private heightIsSet = false;
  private anchorFractionX?: number;
  private anchorFractionY?: number;
  private constraints?: Constraints;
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

  /** The size of the content, until it is set. */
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
    this.updatePosition();
    this.moved();
  }

  get scaleY(): number {
    return this.view.scale.y;
  }
  set scaleY(scale: number) {
    if (scale === this.view.scale.y) return;
    this.view.scale.y = scale;
    this.updatePosition();
    this.moved();
  }

  scale(both: number): void {
    this.scaleX = both;
    this.scaleY = both;
  }

  /** The rotation in degrees, clockwise. */
  get rotation(): number {
    return this.degrees;
  }
  set rotation(degrees: number) {
    if (degrees === this.degrees) return;
    this.degrees = degrees;
    this.view.angle = degrees;
  }

  /** The slant along x in degrees. */
  get skewX(): number {
    return this.view.skew.x / RADIANS_PER_DEGREE;
  }
  set skewX(degrees: number) {
    this.view.skew.x = degrees * RADIANS_PER_DEGREE;
  }

  get skewY(): number {
    return this.view.skew.y / RADIANS_PER_DEGREE;
  }
  set skewY(degrees: number) {
    this.view.skew.y = degrees * RADIANS_PER_DEGREE;
  }

  get pivotX(): number {
    return this.view.pivot.x;
  }
  set pivotX(pivot: number) {
    this.view.pivot.x = pivot;
    this.updatePosition();
  }

  get pivotY(): number {
    return this.view.pivot.y;
  }
  set pivotY(pivot: number) {
    this.view.pivot.y = pivot;
    this.updatePosition();
  }

  get anchorX(): number | undefined {
    return this.anchorFractionX;
  }
  set anchorX(fraction: number | undefined) {
    this.anchorFractionX = fraction;
    this.updatePosition();
  }

  get anchorY(): number | undefined {
    return this.anchorFractionY;
  }
  set anchorY(fraction: number | undefined) {
    this.anchorFractionY = fraction;
    this.updatePosition();
  }

  /** Sets `anchorX` and `anchorY` at once: 0.5 puts the pivot in the middle. */
  set anchor(fraction: number) {
    this.anchorX = fraction;
    this.anchorY = fraction;
  }

  /** Whether `left`, `right`, `top` and `bottom` are 0: the node covers its parent at any size. */
  set fillParent(fills: boolean) {
    this.left = this.right = this.top = this.bottom = fills ? 0 : undefined;
  }

  get left(): number | undefined {
    return this.constraints?.left;
  }
  set left(distance: number | undefined) {
    this.setConstraint('left', distance);
  }

  get right(): number | undefined {
    return this.constraints?.right;
  }
  set right(distance: number | undefined) {
    this.setConstraint('right', distance);
  }

  get top(): number | undefined {
    return this.constraints?.top;
  }
  set top(distance: number | undefined) {
    this.setConstraint('top', distance);
  }

  get bottom(): number | undefined {
    return this.constraints?.bottom;
  }
  set bottom(distance: number | undefined) {
    this.setConstraint('bottom', distance);
  }

  /** The distance of the middle from the parent's middle. */
  get centerX(): number | undefined {
    return this.constraints?.centerX;
  }
  set centerX(distance: number | undefined) {
    this.setConstraint('centerX', distance);
  }

  get centerY(): number | undefined {
    return this.constraints?.centerY;
  }
  set centerY(distance: number | undefined) {
    this.setConstraint('centerY', distance);
  }

  /** Higher siblings are drawn later and touched first; equal ones in the order of `children`. */
  get zOrder(): number {
    return this.drawOrder;
  }
  set zOrder(order: number) {
    if (order === this.drawOrder) return;
    this.drawOrder = order;
    if (this.parent instanceof Node2D) this.parent.sortChild(this);
  }

  /** Converts a local point to stage coordinates. */
  toStage({ x, y }: Point = ORIGIN): Point {
    let [atX, atY] = [x, y];
    for (let node: Node2D = this; node.parent instanceof Node2D; node = node.parent) {
      const { a, b, c, d, tx, ty } = node.localMatrix();
      [atX, atY] = [a * atX + c * atY + tx, b * atX + d * atY + ty];
    }
    return { x: atX, y: atY };
  }

  /** Converts a point of the stage to local coordinates. */
  fromStage(point: Point): Point {
    if (!(this.parent instanceof Node2D)) return { x: point.x, y: point.y };
    const { x, y } = this.parent.fromStage(point);
    return this.localMatrix().applyInverse({ x, y });
  }

  /** The transform from local to parent coordinates. */
  localMatrix(): Container['localTransform'] {
    this.view.updateLocalTransform();
    return this.view.localTransform;
  }

  protected createView(): Container {
    return new Container();
  }

  /** Sets the size of the content, which holds where no explicit size has been set. */
  protected setContentSize(width: number, height: number): void {
    this.resize(this.widthIsSet ? this.ownWidth : width, this.heightIsSet ? this.ownHeight : height);
  }

  protected get hasExplicitWidth(): boolean {
    return this.widthIsSet;
  }

  /** Runs after every change of the size. */
  protected resized(): void {
    this.updatePosition();
    for (const child of this.children) if (child instanceof Node2D) child.applyConstraints();
  }

  /** Runs after a change of position or scale. */
  protected moved(): void {}

  protected override childAdded(child: Node): void {
    if (!(child instanceof Node2D)) return;
    this.sortChild(child);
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

  /** Sorts the view of a child by its z-order and its index in `children`. */
  private sortChild(child: Node2D): void {
    const at = this.children.indexOf(child);
    let above = 0;
    for (let i = 0; i < this.children.length; i += 1) {
      const { drawOrder } = this.children[i] as Node2D;
      if (drawOrder > child.drawOrder || (drawOrder === child.drawOrder && i > at)) above += 1;
    }
    this.view.removeChild(child.view);
    this.view.addChildAt(child.view, this.view.children.length - above);
  }

  private setConstraint(side: keyof Constraints, distance: number | undefined): void {
    if (this.constraints?.[side] === distance) return;
    this.constraints ??= { ...NO_CONSTRAINTS };
    this.constraints[side] = distance;
    this.applyConstraints();
  }

  /** Computes the size from opposite constraints, then the position. */
  private applyConstraints(): void {
    const { parent, constraints } = this;
    if (!constraints || !(parent instanceof Node2D)) return;
    const { left, right, top, bottom } = constraints;
    const fillsWidth = left !== undefined && right !== undefined && this.scaleX !== 0;
    const fillsHeight = top !== undefined && bottom !== undefined && this.scaleY !== 0;
    const width = fillsWidth ? (parent.ownWidth - left - right) / this.scaleX : this.ownWidth;
    const height = fillsHeight ? (parent.ownHeight - top - bottom) / this.scaleY : this.ownHeight;
    this.widthIsSet ||= fillsWidth;
    this.heightIsSet ||= fillsHeight;
    this.resize(width, height);
    this.updatePosition();
  }

  /** Computes the pivot from the anchor, and the position from the constraints. */
  private updatePosition(): void {
    if (this.anchorFractionX !== undefined) this.view.pivot.x = this.anchorFractionX * this.ownWidth;
    if (this.anchorFractionY !== undefined) this.view.pivot.y = this.anchorFractionY * this.ownHeight;
    const { parent, constraints } = this;
    if (!constraints || !(parent instanceof Node2D)) return;
    const { left, right, top, bottom, centerX, centerY } = constraints;
    this.x = constrainedPosition(
      this.x,
      parent.ownWidth,
      this.ownWidth,
      this.pivotX,
      this.scaleX,
      left,
      right,
      centerX,
    );
    this.y = constrainedPosition(
      this.y,
      parent.ownHeight,
      this.ownHeight,
      this.pivotY,
      this.scaleY,
      top,
      bottom,
      centerY,
    );
  }
}

export interface Point {
  x: number;
  y: number;
}

const ORIGIN: Point = { x: 0, y: 0 };
const RADIANS_PER_DEGREE = Math.PI / 180;

type Constraints = Record<'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY', number | undefined>;

const NO_CONSTRAINTS: Constraints = {
  left: undefined,
  right: undefined,
  top: undefined,
  bottom: undefined,
  centerX: undefined,
  centerY: undefined,
};

/** The position of the pivot along one axis of the parent. */
function constrainedPosition(
  current: number,
  parentSize: number,
  size: number,
  pivot: number,
  scale: number,
  start: number | undefined,
  end: number | undefined,
  center: number | undefined,
): number {
  if (center !== undefined) return parentSize / 2 + center - (size / 2 - pivot) * scale;
  if (start !== undefined) return start + pivot * scale;
  if (end !== undefined) return parentSize - end - (size - pivot) * scale;
  return current;
}
