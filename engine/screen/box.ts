import { AlphaMask, type BLEND_MODES, type Container } from 'pixi.js';
import type { EventMap } from '../tree/events';
import type { Node } from '../tree/node';
import { Node2D, type Point } from './node2d';
import { Crop } from './render/crop';
import { QuadView } from './render/quadView';
import { isInside } from './touch/polygon';
import type { TouchEvents } from './touch/touch';

export type { Point } from './node2d';

/**
 * A 2D node: a rectangle that holds other nodes. Pictures, labels and lists are boxes that also draw something.
 *
 * A box with a size takes touches, whether or not it draws anything: `down`, `move`, `up`, `out` and `click`. `Own` is
 * the map of the events that a subclass adds to them.
 */
export class Box<Own extends EventMap<Own> = object> extends Node2D<TouchEvents & Own> {
  /** Whether its empty parts let the finger reach what lies below; its children still take it. */
  touchThrough = false;
  /** Whether the box and what is in it take touches. */
  touchable = true;
  /** The hit area as a polygon, x and y in turn; without it, the whole rectangle. */
  touchArea?: number[];

  /** The clip rectangle that applies to the box, its own or an ancestor's. */
  cropping?: Crop;
  /** Whether the box or an ancestor is grey. */
  isGrey = false;

  private isVisible = true;
  private ownGrey = false;
  private ownCrop?: Crop;
  private ownMask: Box | null = null;
  private isHole = false;
  /** The box that this one is the mask of. */
  private maskTarget?: Box;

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

  /** Only hides: scripts run on. `active` stops them too. */
  get visible(): boolean {
    return this.isVisible;
  }
  set visible(visible: boolean) {
    this.isVisible = visible;
    this.view.visible = visible && this.active;
  }

  /** The blend mode of the box and its children. An unknown name means 'normal'. */
  get blend(): string {
    return this.view.blendMode === 'inherit' ? 'normal' : this.view.blendMode;
  }
  set blend(name: string) {
    this.view.blendMode = BLEND_MODE_NAMES.has(name) ? (name as BLEND_MODES) : 'inherit';
  }

  /** Draws the box and its children in greyscale, as a disabled button. */
  get grey(): boolean {
    return this.ownGrey;
  }
  set grey(grey: boolean) {
    this.ownGrey = grey;
    this.updateInherited();
  }

  /** Clips the children to the rectangle of the box. */
  get crop(): boolean {
    return this.ownCrop?.window === this;
  }
  set crop(crop: boolean) {
    if (crop === this.crop) return;
    this.ownCrop = crop ? new Crop(this, this) : undefined;
    this.updateInherited();
  }

  /**
   * Shows the box and its children only where the mask covers them: a plain box covers its rectangle, which costs
   * nothing, a shape or a picture what it draws. The mask becomes a child of the box and can be moved in it.
   */
  get mask(): Box | null {
    return this.ownMask;
  }
  set mask(mask: Box | null) {
    this.applyMask(mask, false);
  }

  /** An inverse mask: hides what a shape or a picture covers. It replaces `mask`. */
  set hole(hole: Box | null) {
    this.applyMask(hole, true);
  }

  /** Whether a local point lies in the hit area. */
  hitTest(x: number, y: number): boolean {
    if (this.touchArea) return isInside(this.touchArea, x, y);
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Whether a point of this box is hidden by its clip rectangle, mask or hole. */
  isMaskedOut(x: number, y: number): boolean {
    if (this.ownCrop) return !this.ownCrop.contains(x, y);
    if (!this.ownMask) return false;
    return covers(this.ownMask, { x, y }) === this.isHole;
  }

  protected override moved(): void {
    this.maskTarget?.repack();
  }

  protected override resized(): void {
    if (this.crop) this.repack();
    this.maskTarget?.repack();
    super.resized();
  }

  protected override childAdded(child: Node): void {
    super.childAdded(child);
    if (child instanceof Box) child.updateInherited();
  }

  protected override activeChanged(): void {
    this.view.visible = this.isVisible && this.active;
  }

  private applyMask(mask: Box | null, isHole: boolean): void {
    if (this.ownMask) this.removeMask(this.ownMask);
    this.ownMask = mask;
    this.isHole = isHole;
    if (!mask) return;
    if (mask.parent !== this) this.add(mask);
    mask.touchable = false;
    mask.maskTarget = this;
    if (mask.view instanceof QuadView) {
      const effect = mask.view.isOpaque ? mask.view : (new AlphaMask({ mask: mask.view }) as unknown as Container);
      this.view.setMask({ mask: effect, inverse: isHole, channel: 'alpha' });
    } else {
      this.ownCrop = new Crop(this, mask);
      this.updateInherited();
    }
  }

  private removeMask(mask: Box): void {
    mask.maskTarget = undefined;
    this.view.mask = null;
    this.ownCrop = undefined;
    if (mask.parent === this) mask.removeFromParent();
    this.updateInherited();
  }

  /** Takes clipping and greyscale from the parent and passes them down. */
  private updateInherited(): void {
    const parent = this.parent instanceof Box ? this.parent : undefined;
    const cropping = this.ownCrop ?? parent?.cropping;
    const isGrey = this.ownGrey || parent?.isGrey === true;
    const staysInside = !this.ownCrop || this.ownCrop.outer === parent?.cropping;
    if (cropping === this.cropping && isGrey === this.isGrey && staysInside) return;
    if (this.ownCrop) this.ownCrop.outer = parent?.cropping;
    this.cropping = cropping;
    this.isGrey = isGrey;
    if (this.view instanceof QuadView) this.view.repack();
    for (const child of this.children) if (child instanceof Box) child.updateInherited();
  }

  private repack(): void {
    if (this.view instanceof QuadView) this.view.repack();
    for (const child of this.children) if (child instanceof Box) child.repack();
  }
}

/** A PixiJS view that knows its node. */
export type View = Container & { box?: Box };

const BLEND_MODE_NAMES = new Set(['add', 'multiply', 'screen', 'erase', 'min', 'max']);

/** Whether a mask, or a shape in it, lies over a point of its parent. */
function covers(mask: Box, point: Point): boolean {
  const at = mask.localMatrix().applyInverse(point);
  if (mask.view instanceof QuadView && mask.view.containsPoint(at)) return true;
  return mask.children.some((child) => child instanceof Box && covers(child, at));
}
