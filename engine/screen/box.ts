import { AlphaMask, type BLEND_MODES, Container } from 'pixi.js';
import { Node } from '../tree/node';
import { Crop } from './crop';
import { Drawing } from './drawing';

/**
 * A 2D node: a rectangle of stage units, y down, that holds other nodes. Pictures, labels and lists are boxes that also
 * draw something.
 *
 * `x` and `y` are where the pivot lies in the parent. `anchorX` and `anchorY` put the pivot at a part of the size and
 * keep it there. `left`, `right`, `top`, `bottom`, `centerX` and `centerY` tie the box to its parent's size; both sides
 * together stretch it.
 *
 * A box with a size takes touches, whether or not it draws anything: `down`, `move`, `up`, `out` and `click`.
 */
export class Box extends Node {
  /** What PixiJS draws for this node; the children's views are inside, in the order in which they are drawn. */
  readonly view: View = this.createView();

  /** Empty parts of a touch-through box let the finger reach what lies below; its children still take it. */
  touchThrough = false;
  /** False: neither the box nor what is in it takes touches. */
  touchable = true;
  /** The corners of the part that takes touches, x and y in turn; without it, the whole rectangle does. */
  touchArea?: number[];

  /** What is left of the box and of what is in it. */
  cropping?: Crop;
  /** Whether the box or one around it is grey. */
  isGrey = false;

  private ownCrop?: Crop;
  private ownGrey = false;
  private ownMask: Box | null = null;
  private isHole = false;
  /** The box that this one is the mask of. */
  private maskOf?: Box;
  private ownWidth = 0;
  private ownHeight = 0;
  private widthIsSet = false;
  private heightIsSet = false;
  private anchorPartX?: number;
  private anchorPartY?: number;
  private ties?: Ties;
  private degrees = 0;
  private isShown = true;
  private drawOrder = 0;

  constructor() {
    super();
    this.view.box = this;
    this.view.allowChildren = true;
  }

  get x(): number {
    return this.view.x;
  }
  set x(x: number) {
    this.view.x = x;
    this.maskOf?.repack();
  }

  get y(): number {
    return this.view.y;
  }
  set y(y: number) {
    this.view.y = y;
    this.maskOf?.repack();
  }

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
    if (scale === this.scaleX) return;
    this.view.scale.x = scale;
    if (this.ties) this.settle();
    this.maskOf?.repack();
  }

  get scaleY(): number {
    return this.view.scale.y;
  }
  set scaleY(scale: number) {
    if (scale === this.scaleY) return;
    this.view.scale.y = scale;
    if (this.ties) this.settle();
    this.maskOf?.repack();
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
    if (this.ties) this.settle();
  }

  get pivotY(): number {
    return this.view.pivot.y;
  }
  set pivotY(pivot: number) {
    this.view.pivot.y = pivot;
    if (this.ties) this.settle();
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

  get alpha(): number {
    return this.view.alpha;
  }
  set alpha(alpha: number) {
    this.view.alpha = alpha;
  }

  /** Only hides; `active` takes out of life. */
  get visible(): boolean {
    return this.isShown;
  }
  set visible(visible: boolean) {
    this.isShown = visible;
    this.view.visible = visible && this.active;
  }

  /** Higher siblings are drawn later and touched first; equal ones in the order of `children`. */
  get zOrder(): number {
    return this.drawOrder;
  }
  set zOrder(order: number) {
    if (order === this.drawOrder) return;
    this.drawOrder = order;
    if (this.parent instanceof Box) this.parent.stackChild(this);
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

  /** How the box and what is in it mix with what lies below. An unknown name means 'normal'. */
  get blend(): string {
    return this.view.blendMode === 'inherit' ? 'normal' : this.view.blendMode;
  }
  set blend(name: string) {
    this.view.blendMode = BLENDS.has(name) ? (name as BLEND_MODES) : 'inherit';
  }

  /** Grey without colours, as a button that can't be used, with everything in it. */
  get grey(): boolean {
    return this.ownGrey;
  }
  set grey(grey: boolean) {
    this.ownGrey = grey;
    this.inherit();
  }

  /** Cuts off what reaches over the edges of the box. */
  get crop(): boolean {
    return this.ownCrop?.window === this;
  }
  set crop(crop: boolean) {
    if (crop === this.crop) return;
    this.ownCrop = crop ? new Crop(this, this) : undefined;
    this.inherit();
  }

  /**
   * Leaves of the box, and of what is in it, only what the mask covers: a plain box covers its rectangle, which costs
   * nothing, a shape or a picture what it draws. The mask becomes a child of the box and can be moved in it.
   */
  get mask(): Box | null {
    return this.ownMask;
  }
  set mask(mask: Box | null) {
    this.applyMask(mask, false);
  }

  /** Takes out of the box what a shape or a picture covers: the opposite of a mask, in its place. */
  set hole(hole: Box | null) {
    this.applyMask(hole, true);
  }

  /** Where a point of this box is on the stage. */
  toStage({ x, y }: Point = ORIGIN): Point {
    let [atX, atY] = [x, y];
    for (let box = this as Box; box.parent instanceof Box; box = box.parent) {
      const { a, b, c, d, tx, ty } = box.placing();
      [atX, atY] = [a * atX + c * atY + tx, b * atX + d * atY + ty];
    }
    return { x: atX, y: atY };
  }

  /** Where a point of the stage is in this box. */
  fromStage(point: Point): Point {
    if (!(this.parent instanceof Box)) return { x: point.x, y: point.y };
    const { x, y } = this.parent.fromStage(point);
    return this.placing().applyInverse({ x, y });
  }

  /** How the box lies in its parent. */
  placing(): Container['localTransform'] {
    this.view.updateLocalTransform();
    return this.view.localTransform;
  }

  /** Whether a point of this box, in its own coordinates, takes touches. */
  takes(x: number, y: number): boolean {
    if (this.touchArea) return isInside(this.touchArea, x, y);
    return x >= 0 && y >= 0 && x < this.ownWidth && y < this.ownHeight;
  }

  /** Whether a point of this box lies outside what its mask leaves, or in its hole. */
  isCutOff(x: number, y: number): boolean {
    if (this.ownCrop) return !this.ownCrop.covers(x, y);
    if (!this.ownMask) return false;
    const at = this.ownMask.placing().applyInverse({ x, y });
    return (this.ownMask.view as Drawing).containsPoint(at) === this.isHole;
  }

  protected createView(): Container {
    return new Container();
  }

  /** Takes the size of what the box shows, where no other has been set. */
  protected takeSize(width: number, height: number): void {
    this.resize(this.widthIsSet ? this.ownWidth : width, this.heightIsSet ? this.ownHeight : height);
  }

  protected get hasOwnWidth(): boolean {
    return this.widthIsSet;
  }

  protected resized(): void {
    this.settle();
    for (const child of this.children) if (child instanceof Box && child.ties) child.stretch();
  }

  protected override childAdded(child: Node): void {
    this.stackChild(child as Box);
    (child as Box).inherit();
    if ((child as Box).ties) (child as Box).stretch();
  }

  protected override childLeft(child: Node): void {
    this.view.removeChild((child as Box).view);
  }

  protected override activeChanged(): void {
    this.view.visible = this.isShown && this.active;
  }

  private resize(width: number, height: number): void {
    if (width === this.ownWidth && height === this.ownHeight) return;
    this.ownWidth = width;
    this.ownHeight = height;
    this.maskOf?.repack();
    if (this.crop) this.repack();
    this.resized();
  }

  /** Puts the view of a child where its z-order and its place in `children` want it. */
  private stackChild(child: Box): void {
    const views = this.view.children as View[];
    const at = this.children.lastIndexOf(child);
    const isOver = ({ box }: View) =>
      box !== undefined &&
      (box.drawOrder > child.drawOrder || (box.drawOrder === child.drawOrder && this.children.lastIndexOf(box) > at));
    if (child.view.parent === this.view) this.view.removeChild(child.view);
    let place = views.length;
    while (place > 0 && isOver(views[place - 1])) place -= 1;
    this.view.addChildAt(child.view, place);
  }

  private applyMask(mask: Box | null, isHole: boolean): void {
    if (this.ownMask) this.removeMask(this.ownMask);
    this.ownMask = mask;
    this.isHole = isHole;
    if (!mask) return;
    if (mask.parent !== this) this.add(mask);
    mask.touchable = false;
    mask.maskOf = this;
    if (mask.view instanceof Drawing) {
      const effect = mask.view.isSolid ? mask.view : (new AlphaMask({ mask: mask.view }) as unknown as Container);
      this.view.setMask({ mask: effect, inverse: isHole, channel: 'alpha' });
    } else {
      this.ownCrop = new Crop(this, mask);
      this.inherit();
    }
  }

  private removeMask(mask: Box): void {
    mask.maskOf = undefined;
    this.view.mask = null;
    this.ownCrop = undefined;
    if (mask.parent === this) mask.leave();
    this.inherit();
  }

  /** Takes over what holds for everything in the boxes around. */
  private inherit(): void {
    const around = this.parent instanceof Box ? this.parent : undefined;
    const cropping = this.ownCrop ?? around?.cropping;
    const isGrey = this.ownGrey || around?.isGrey === true;
    const staysInside = !this.ownCrop || this.ownCrop.outer === around?.cropping;
    if (cropping === this.cropping && isGrey === this.isGrey && staysInside) return;
    if (this.ownCrop) this.ownCrop.outer = around?.cropping;
    this.cropping = cropping;
    this.isGrey = isGrey;
    if (this.view instanceof Drawing) this.view.repack();
    for (const child of this.children) if (child instanceof Box) child.inherit();
  }

  private repack(): void {
    if (this.view instanceof Drawing) this.view.repack();
    for (const child of this.children) if (child instanceof Box) child.repack();
  }

  private setTie(side: keyof Ties, distance: number | undefined): void {
    if (this.ties?.[side] === distance) return;
    this.ties ??= { ...UNTIED };
    this.ties[side] = distance;
    this.stretch();
  }

  /** Takes the size that ties to both sides of the parent give, then the place. */
  private stretch(): void {
    const { parent, ties } = this;
    if (!ties || !(parent instanceof Box)) return;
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

  /** Puts the pivot and, where the box is tied to its parent, the box itself where they belong. */
  private settle(): void {
    if (this.anchorPartX !== undefined) this.view.pivot.x = this.anchorPartX * this.ownWidth;
    if (this.anchorPartY !== undefined) this.view.pivot.y = this.anchorPartY * this.ownHeight;
    const { parent, ties } = this;
    if (!ties || !(parent instanceof Box)) return;
    const { left, right, top, bottom, centerX, centerY } = ties;
    this.x = tied(this.x, parent.ownWidth, this.ownWidth, this.pivotX, this.scaleX, left, right, centerX);
    this.y = tied(this.y, parent.ownHeight, this.ownHeight, this.pivotY, this.scaleY, top, bottom, centerY);
  }
}

/** A PixiJS view that knows its node. */
export type View = Container & { box?: Box };

export interface Point {
  x: number;
  y: number;
}

const ORIGIN: Point = { x: 0, y: 0 };
const RADIAN = Math.PI / 180;
const BLENDS = new Set(['add', 'multiply', 'screen', 'erase', 'min', 'max']);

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

/** Counts the sides of a polygon that a ray to the right of the point crosses. */
function isInside(corners: number[], x: number, y: number): boolean {
  let inside = false;
  for (let i = 0, before = corners.length - 2; i < corners.length; before = i, i += 2) {
    const [ax, ay, bx, by] = [corners[i], corners[i + 1], corners[before], corners[before + 1]];
    if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) inside = !inside;
  }
  return inside;
}
