import { Color as ThreeColor, Vector3 } from 'three';
import { type Color, displayColor } from '../assets/material';
import type { Effects } from '../render/effects';
import type { RibbonPoint, Ribbons } from '../render/ribbons';
import { view } from '../render/view';
import { TeleportDetector } from '../teleport';
import { EffectNode } from './effectNode';

/** A prefab's `trail`. */
export interface TrailData {
  /** The lifetime of a point of the trail, in seconds. */
  seconds: number;
  /** The width behind the node; it narrows to nothing. */
  width: number;
  color?: Color;
  /** The colour at the tail. */
  fadesTo?: Color;
  opacity?: number;
  additive?: boolean;
}

/**
 * A ribbon along the node's recent path, smoothed so that a sudden swerve becomes a curve. It is cleared when the node
 * wakes or teleports.
 *
 *     hand.add(new Trail().set({ data: { seconds: 0.4, width: 0.7, color: '#ff4f7b' } }));
 */
export class Trail extends EffectNode {
  /** Colours are read when the node wakes. */
  data: TrailData = { seconds: 0.5, width: 0.5 };

  /** The node's positions, one for each step, the oldest first. */
  private readonly samples: Sample[] = [];
  private readonly lastPosition = new Vector3();
  private readonly teleports = new TeleportDetector();
  private headColor = new ThreeColor();
  private tailColor = new ThreeColor();

  tick(elapsed: number): void {
    const { samples } = this;
    for (const sample of samples) sample.age += elapsed / 1000;
    const expired = samples[0]?.age > this.data.seconds ? samples.shift() : undefined;
    head.position.setFromMatrixPosition(this.worldMatrix);
    if (this.teleports.isTeleport(scratch.subVectors(head.position, this.lastPosition))) samples.length = 0;
    else samples.push((expired ?? new Sample()).reset(this.lastPosition));
    this.lastPosition.copy(head.position);
    this.relax();
  }

  /** Draws a quadratic B-spline that has the node and the samples as control points. */
  draw({ ribbons }: Effects): void {
    const { samples } = this;
    if (!samples.length) return;
    head.position.setFromMatrixPosition(view.poseOf(this));
    point.position.copy(head.position);
    point.color.copy(this.headColor);
    point.opacity = point.width = 0;
    ribbons.append(point);
    for (let i = samples.length - 1; i >= 0; i -= 1) {
      this.drawSpan(ribbons, samples[i + 1] ?? head, samples[i], samples[i - 1] ?? samples[i]);
    }
    point.width = 0;
    ribbons.append(point);
  }

  protected override copyFrom({ data }: this): void {
    this.data = data;
  }

  protected restart(): void {
    const { color = 0xffffff, fadesTo = color } = this.data;
    this.headColor = displayColor(color);
    this.tailColor = displayColor(fadesTo);
    this.samples.length = 0;
    this.lastPosition.copy(this.worldPosition);
  }

  /** Smooths the newest samples (Laplacian smoothing). Older ones are left alone, or circles would shrink. */
  private relax(): void {
    const { samples } = this;
    for (let i = Math.max(1, samples.length - RELAXED_SAMPLES); i < samples.length; i += 1) {
      scratch.lerpVectors(samples[i - 1].position, (samples[i + 1] ?? head).position, 0.5);
      samples[i].position.lerp(scratch, RELAXATION);
    }
  }

  /** The curve around `control`, from halfway to its newer neighbour to halfway to its older one. */
  private drawSpan(ribbons: Ribbons, newer: Sample, control: Sample, older: Sample): void {
    const { seconds, width, opacity = 1, additive } = this.data;
    spanStart.lerpVectors(control.position, newer.position, newer === head ? 1 : 0.5);
    spanEnd.lerpVectors(control.position, older.position, 0.5);
    for (let i = 1; i <= SUBDIVISIONS; i += 1) {
      const t = i / SUBDIVISIONS;
      scratch.lerpVectors(spanStart, control.position, t);
      point.tangent.lerpVectors(control.position, spanEnd, t).sub(scratch);
      point.position.copy(scratch).addScaledVector(point.tangent, t);
      const age = (control.age + newer.age + (older.age - newer.age) * t) / 2;
      const life = Math.max(0, 1 - age / seconds);
      point.color.lerpColors(this.tailColor, this.headColor, life);
      point.opacity = life * (additive ? -opacity : opacity);
      point.width = width * life * (newer === head ? Math.sqrt(t * (2 - t)) : 1); // a rounded tip
      ribbons.append(point);
    }
  }
}

class Sample {
  readonly position = new Vector3();
  /** The time since the point was set, in seconds. */
  age = 0;

  reset(position: Vector3): this {
    this.position.copy(position);
    this.age = 0;
    return this;
  }
}

const RELAXED_SAMPLES = 8;
const RELAXATION = 0.6;
const SUBDIVISIONS = 3;

/** The node's own position, as the newest sample. */
const head = new Sample();
const scratch = new Vector3();
const spanStart = new Vector3();
const spanEnd = new Vector3();
const point: RibbonPoint = {
  position: new Vector3(),
  tangent: new Vector3(),
  width: 0,
  color: new ThreeColor(),
  opacity: 0,
};
