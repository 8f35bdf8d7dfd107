import { Color as Tint, Vector3 } from 'three';
import { animations } from '../../frame';
import { type Color, displayColor } from '../assets/material';
import { Node3D } from '../node3d';
import type { Effects } from '../render/effects';
import type { RibbonPoint } from '../render/ribbons';
import { view } from '../render/view';
import { TeleportDetector } from '../teleport';

/** How a trail looks. */
export interface TrailData {
  /** How long the band stays in the air, in seconds. */
  seconds: number;
  /** Its width at the node; it narrows to nothing. */
  width: number;
  color?: Color;
  /** The colour at its end. */
  fadesTo?: Color;
  opacity?: number;
  /** It adds its light to what is behind. */
  additive?: boolean;
}

/** A band in the air where the node has been. It starts clean when the node comes to life or is put elsewhere. */
export class Trail extends Node3D {
  data: TrailData = { seconds: 0.5, width: 0.5 };

  /** Where the node was, the oldest first. */
  private readonly marks: Mark[] = [];
  private readonly last = new Vector3();
  private stride = new TeleportDetector();
  private start = new Tint();
  private end = new Tint();
  private effects?: Effects;

  tick(elapsed: number): void {
    for (const mark of this.marks) mark.age += elapsed / 1000;
    const old = this.marks[0]?.age > this.data.seconds ? this.marks.shift() : undefined;
    at.setFromMatrixPosition(this.worldMatrix);
    if (this.stride.isTeleport(way.subVectors(at, this.last))) this.marks.length = 0;
    else this.marks.push((old ?? new Mark()).set(this.last));
    this.last.copy(at);
  }

  draw({ ribbons }: Effects): void {
    if (!this.marks.length) return;
    const { seconds, width, opacity = 1, additive: added } = this.data;
    const { position: place, tangent: way, color: tint } = crossing;
    place.setFromMatrixPosition(view.poseOf(this));
    way.subVectors(this.marks[this.marks.length - 1].place, place);
    tint.copy(this.start);
    crossing.opacity = added ? -opacity : opacity;
    crossing.width = 0;
    ribbons.append(crossing);
    crossing.width = width;
    ribbons.append(crossing);
    for (let i = this.marks.length - 1; i >= 0; i -= 1) {
      const mark = this.marks[i];
      const left = Math.max(0, 1 - mark.age / seconds);
      way.subVectors(mark.place, place);
      place.copy(mark.place);
      tint.lerpColors(this.end, this.start, left);
      crossing.width = i ? width * left : 0;
      crossing.opacity = left * (added ? -opacity : opacity);
      ribbons.append(crossing);
    }
  }

  protected override copyFrom({ data }: this): void {
    this.data = data;
  }

  protected override wake(): void {
    if (!this.live) {
      const { color = 0xffffff, fadesTo = color } = this.data;
      this.start = displayColor(color);
      this.end = displayColor(fadesTo);
      this.marks.length = 0;
      this.last.copy(this.worldPosition);
      this.effects = this.scene?.renderer.effects;
      this.effects?.show(this);
      animations.add(this);
    }
    super.wake();
  }

  protected override sleep(): void {
    if (this.live) {
      this.effects?.hide(this);
      animations.remove(this);
    }
    super.sleep();
  }
}

class Mark {
  readonly place = new Vector3();
  age = 0;

  set(place: Vector3): this {
    this.place.copy(place);
    this.age = 0;
    return this;
  }
}

const at = new Vector3();
const way = new Vector3();
const crossing: RibbonPoint = {
  position: new Vector3(),
  tangent: new Vector3(),
  width: 0,
  color: new Tint(),
  opacity: 0,
};
