import { AlphaMask, type BLEND_MODES, type Container } from 'pixi.js';
import type { Node } from '../tree/node';
import { Node2D, type Point } from './node2d';
import { Crop } from './render/crop';
import { QuadView } from './render/quadView';
import { isInside } from './touch/polygon';

export type { Point } from './node2d';

/**
 * A 2D node: a rectangle that holds other nodes. Pictures, labels and lists are boxes that also draw something.
 *
 * A box with a size takes touches, whether or not it draws anything: `down`, `move`, `up`, `out` and `click`.
 */
export class Box extends Node2D {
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

  private isShown = true;
  private ownGrey = false;
  private ownCrop?: Crop;
  private ownMask: Box | null = null;
  private isHole = false;
  /** The box that this one is the mask of. */
  private maskOf?: Box;

  constructor() {
    super();
    (this.view as View).box = this;
    this.view.allowChildren = true;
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

  /** Whether a point of this box, in its own coordinates, takes touches. */
  takes(x: number, y: number): boolean {
    if (this.touchArea) return isInside(this.touchArea, x, y);
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Whether a point of this box lies outside what its mask leaves, or in its hole. */
  isCutOff(x: number, y: number): boolean {
    if (this.ownCrop) return !this.ownCrop.contains(x, y);
    if (!this.ownMask) return false;
    return covers(this.ownMask, { x, y }) === this.isHole;
  }

  protected override moved(): void {
    this.maskOf?.repack();
  }

  protected override resized(): void {
    if (this.crop) this.repack();
    this.maskOf?.repack();
    super.resized();
  }

  protected override childAdded(child: Node): void {
    super.childAdded(child);
    if (child instanceof Box) child.inherit();
  }

  protected override activeChanged(): void {
    this.view.visible = this.isShown && this.active;
  }

  private applyMask(mask: Box | null, isHole: boolean): void {
    if (this.ownMask) this.removeMask(this.ownMask);
    this.ownMask = mask;
    this.isHole = isHole;
    if (!mask) return;
    if (mask.parent !== this) this.add(mask);
    mask.touchable = false;
    mask.maskOf = this;
    if (mask.view instanceof QuadView) {
      const effect = mask.view.isOpaque ? mask.view : (new AlphaMask({ mask: mask.view }) as unknown as Container);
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
    if (mask.parent === this) mask.removeFromParent();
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
    if (this.view instanceof QuadView) this.view.repack();
    for (const child of this.children) if (child instanceof Box) child.inherit();
  }

  private repack(): void {
    if (this.view instanceof QuadView) this.view.repack();
    for (const child of this.children) if (child instanceof Box) child.repack();
  }
}

/** A PixiJS view that knows its node. */
export type View = Container & { box?: Box };

const BLENDS = new Set(['add', 'multiply', 'screen', 'erase', 'min', 'max']);

/** Whether a mask, or a shape in it, lies over a point of its parent. */
function covers(mask: Box, point: Point): boolean {
  const at = mask.localMatrix().applyInverse(point);
  if (mask.view instanceof QuadView && mask.view.containsPoint(at)) return true;
  return mask.children.some((child) => child instanceof Box && covers(child, at));
}
