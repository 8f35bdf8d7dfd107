import { animations } from '../../frame';
import type { Node } from '../../tree/node';
import { Box } from '../box';
import type { Touch } from '../touch/touch';
import { Scroller } from './scroller';

/**
 * A window on something larger: what reaches over its edges is cut off, and with `scroll` a finger moves it. Nodes that
 * are added lie in its `content`.
 */
export class Panel extends Box {
  readonly content = new Box();
  /** The way in which a finger can move the content. */
  scroll: 'none' | 'x' | 'y' = 'none';

  protected readonly scroller = new Scroller();
  /** The finger that moves it. */
  private finger: number | null = null;
  private grabbedAt = 0;
  private grabbedPosition = 0;
  private isDragged = false;

  constructor() {
    super();
    this.crop = true;
    this.content.touchThrough = true;
    super.add(this.content);
    this.on('down', this, this.grab);
    this.on('move', this, this.drag);
    this.on('up', this, this.letGo);
    this.on('out', this, this.leaveQuickly);
  }

  /** How far the content is scrolled, from 0 to `range`. Can be tweened. */
  get position(): number {
    return this.scroller.position;
  }
  set position(position: number) {
    this.scroller.stop();
    this.scroller.position = position;
    this.measure();
  }

  /** How far it can be scrolled. */
  get range(): number {
    return Math.max(
      0,
      this.scroll === 'x' ? this.lengthOfContent('x') - this.width : this.lengthOfContent('y') - this.height,
    );
  }

  override add<Child extends Node>(child: Child, index?: number): Child {
    return this.content.add(child, index);
  }

  override destroyChildren(): void {
    this.content.destroyChildren();
  }

  tick(elapsed: number): void {
    this.scroller.tick(elapsed);
    this.place();
    if (!this.scroller.isMoving || !this.live) animations.remove(this);
  }

  protected override childNamed(name: string): Node | undefined {
    return this.content.find(name) ?? undefined;
  }

  /** Where the content ends. */
  protected lengthOfContent(axis: 'x' | 'y'): number {
    let end = 0;
    for (const child of this.content.children as Box[]) {
      if (!child.visible) continue;
      const right = child.x + (child.width - child.pivotX) * child.scaleX;
      const bottom = child.y + (child.height - child.pivotY) * child.scaleY;
      end = Math.max(end, axis === 'x' ? right : bottom);
    }
    return end;
  }

  /** Takes note of how long the content is now. What scrolls, scrolls on. */
  protected measure(): void {
    this.scroller.range = this.range;
    if (!this.scroller.isDriven) this.scroller.stop();
    this.place();
  }

  protected place(): void {
    if (this.scroll === 'x') this.content.x = -this.position;
    else this.content.y = -this.position;
  }

  protected override resized(): void {
    super.resized();
    this.content.width = this.width;
    this.content.height = this.height;
  }

  private grab(touch: Touch): void {
    if (this.scroll === 'none' || this.finger !== null) return;
    this.finger = touch.finger;
    this.isDragged = this.scroller.isMoving;
    if (this.isDragged) touch.capture(this); // a finger that stops it clicks nothing
    this.scroller.range = this.range;
    this.scroller.hold();
    this.grabbedAt = this.along(touch);
    this.grabbedPosition = this.position;
    animations.add(this);
  }

  private drag(touch: Touch): void {
    if (this.finger !== touch.finger) return;
    const way = this.grabbedAt - this.along(touch);
    if (!this.isDragged && (touch.isCaptured || Math.abs(way) < FIRM)) return;
    if (!this.isDragged) touch.capture(this);
    this.isDragged = true;
    this.scroller.pull(this.grabbedPosition + way);
    this.place();
  }

  /** A quick finger may have left before it has moved anything; one that has been held is lost. */
  private leaveQuickly(touch: Touch): void {
    const wasDragged = this.isDragged;
    this.drag(touch);
    if (wasDragged || !this.isDragged) this.letGo(touch);
  }

  private letGo(touch: Touch): void {
    if (this.finger !== touch.finger) return;
    this.finger = null;
    this.scroller.release();
  }

  private along({ stageX, stageY }: Touch): number {
    return this.fromStage({ x: stageX, y: stageY })[this.scroll as 'x' | 'y'];
  }
}

/** A finger that has moved less than this means what it pressed. */
const FIRM = 12;
