import { animations } from '../../frame';
import type { EventMap } from '../../tree/events';
import type { Node } from '../../tree/node';
import { Box } from '../box';
import type { Touch } from '../touch/touch';
import { Scroller } from './scroller';

/**
 * A scroll view: it clips its children, and with `scroll` a finger drags them. Added nodes become children of its
 * `content`.
 */
export class Panel<Own extends EventMap<Own> = object> extends Box<Own> {
  readonly content = new Box();
  /** The axis along which the content can be dragged. */
  scroll: 'none' | 'x' | 'y' = 'none';

  protected readonly scroller = new Scroller();
  /** The finger that moves it. */
  private finger: number | null = null;
  private dragStart = 0;
  private positionAtDragStart = 0;
  private isDragged = false;

  constructor() {
    super();
    this.crop = true;
    this.content.touchThrough = true;
    super.add(this.content);
    this.on('down', this, this.onDown);
    this.on('move', this, this.onMove);
    this.on('up', this, this.onUp);
    this.on('out', this, this.onOut);
  }

  /** The distance that the content is scrolled, from 0 to `range`. Can be tweened. */
  get position(): number {
    return this.scroller.position;
  }
  set position(position: number) {
    this.scroller.stop();
    this.scroller.position = position;
    this.updateRange();
  }

  /** The distance that it can be scrolled. */
  get range(): number {
    return Math.max(
      0,
      this.scroll === 'x' ? this.contentLength('x') - this.width : this.contentLength('y') - this.height,
    );
  }

  override add<Child extends Node>(child: Child, index?: number): Child {
    return this.content.add(child, index);
  }

  override destroyChildren(): void {
    this.content.destroyChildren();
  }

  tick(elapsed: number): void {
    if (this.live) {
      this.scroller.tick(elapsed);
      this.applyScroll();
    }
    if (!this.live || !this.scroller.isMoving) animations.remove(this);
  }

  protected override childNamed(name: string): Node | undefined {
    return this.content.find(name) ?? undefined;
  }

  /** The extent of the content along an axis. */
  protected contentLength(axis: 'x' | 'y'): number {
    let end = 0;
    for (const child of this.content.children as Box[]) {
      if (!child.visible) continue;
      const right = child.x + (child.width - child.pivotX) * child.scaleX;
      const bottom = child.y + (child.height - child.pivotY) * child.scaleY;
      end = Math.max(end, axis === 'x' ? right : bottom);
    }
    return end;
  }

  /** Updates the scroll range without stopping a running scroll. */
  protected updateRange(): void {
    this.scroller.range = this.range;
    if (!this.scroller.isDriven) this.scroller.stop();
    this.applyScroll();
  }

  protected applyScroll(): void {
    if (this.scroll === 'x') this.content.x = -this.position;
    else this.content.y = -this.position;
  }

  protected override resized(): void {
    super.resized();
    this.content.width = this.width;
    this.content.height = this.height;
  }

  private onDown(touch: Touch): void {
    if (this.scroll === 'none' || this.finger !== null) return;
    this.finger = touch.finger;
    this.isDragged = this.scroller.isMoving;
    if (this.isDragged) touch.capture(this); // a finger that stops it clicks nothing
    this.scroller.range = this.range;
    this.scroller.hold();
    this.dragStart = this.touchPosition(touch);
    this.positionAtDragStart = this.position;
    animations.add(this);
  }

  private onMove(touch: Touch): void {
    if (this.finger !== touch.finger) return;
    const distance = this.dragStart - this.touchPosition(touch);
    if (!this.isDragged && (touch.isCaptured || Math.abs(distance) < DRAG_THRESHOLD_UNITS)) return;
    if (!this.isDragged) touch.capture(this);
    this.isDragged = true;
    this.scroller.dragTo(this.positionAtDragStart + distance);
    this.applyScroll();
  }

  /**
   * Follows a quick swipe that leaves the panel before its first move event. For a captured finger, `out` means cancelled.
   */
  private onOut(touch: Touch): void {
    const wasDragged = this.isDragged;
    this.onMove(touch);
    if (wasDragged || !this.isDragged) this.onUp(touch);
  }

  private onUp(touch: Touch): void {
    if (this.finger !== touch.finger) return;
    this.finger = null;
    this.scroller.release();
  }

  private touchPosition({ stageX, stageY }: Touch): number {
    return this.fromStage({ x: stageX, y: stageY })[this.scroll as 'x' | 'y'];
  }
}

const DRAG_THRESHOLD_UNITS = 12;
