import { MathUtils, Vector3 } from 'three';
import type { Node3D } from '../node3d';
import type { Scene3D } from '../scene3d';
import type { Point3D } from '../vectors';
import type { Body } from './body';
import { type Collider, colliders } from './collider';
import type { Hit } from './rays';

/**
 * Moves a sphere in a straight line and returns the first box or sphere collider of a group that it touches, or null.
 * What it overlaps at the start counts, at distance 0, and `from` may equal `to`. It sees the poses of this moment, and
 * allocates nothing unless it hits.
 *
 *     const hit = sweepSphere(scene, lastPosition, racer.worldPosition, 0.2, 'item');
 *     hit?.node.parent?.getScript(Item)?.collect();
 */
export function sweepSphere(scene: Scene3D, from: Point3D, to: Point3D, radius: number, group: string): Hit | null {
  sweep.begin(scene, from, to, radius, group);
  colliders.each(testCollider);
  return sweep.end();
}

class Sweep {
  private scene?: Scene3D;
  private group = '';
  private radius = 0;
  private length = 0;
  private readonly start = new Vector3();
  private readonly direction = new Vector3();
  /** The first hit so far. */
  private collider?: Collider;
  private distance = 0;
  private readonly point = new Vector3();
  private readonly normal = new Vector3();

  begin(scene: Scene3D, from: Point3D, to: Point3D, radius: number, group: string): void {
    this.scene = scene;
    this.group = group;
    this.radius = radius;
    this.length = this.direction.copy(to).sub(this.start.copy(from)).length();
    this.direction.normalize();
    this.distance = Infinity;
  }

  test(collider: Collider): void {
    if (collider.group !== this.group || collider.scene !== this.scene) return;
    for (let i = 0; i < collider.bodies.length; i += 1) {
      const body = collider.bodies[i];
      body.syncPose();
      const range = this.length + this.radius + body.boundingRadius;
      if (body.center.distanceToSquared(this.start) <= range * range && isSweepable(body)) this.advance(collider, body);
    }
  }

  end(): Hit | null {
    const { collider } = this;
    this.scene = this.collider = undefined;
    if (!collider) return null;
    const { point, normal, distance } = this;
    return { collider, node: collider.owner as Node3D, point: point.clone(), normal: normal.clone(), distance };
  }

  /**
   * Moves the sphere until it touches the body, by Newton's method on the gap between them. The gap is convex along a line,
   * so no step passes the contact.
   */
  private advance(collider: Collider, body: Body): void {
    let distance = 0;
    for (let i = 0; i < MAX_ITERATIONS && distance <= this.length + TOLERANCE && distance < this.distance; i += 1) {
      center.copy(this.start).addScaledVector(this.direction, distance);
      closestPointOnBox(body, center, closest);
      const separation = away.subVectors(center, closest).length();
      const gap = separation - body.radius - this.radius;
      if (separation > TOLERANCE) away.divideScalar(separation);
      else away.copy(this.direction).negate();
      if (gap <= TOLERANCE) {
        this.collider = collider;
        this.distance = Math.min(distance, this.length);
        this.point.copy(closest).addScaledVector(away, Math.min(body.radius, separation));
        this.normal.copy(away);
        return;
      }
      const approach = -away.dot(this.direction);
      if (approach <= 0) return;
      distance += gap / approach;
    }
  }
}

const MAX_ITERATIONS = 24;
const TOLERANCE = 1e-5;

const sweep = new Sweep();
const center = new Vector3();
const closest = new Vector3();
const away = new Vector3();
const offset = new Vector3();

function testCollider(collider: Collider): void {
  sweep.test(collider);
}

/** Whether a sweep can hit the body; not if it has been scaled to nothing. */
function isSweepable({ shape: { shape }, boundingRadius }: Body): boolean {
  return (shape === 'box' || shape === 'sphere') && boundingRadius > 0;
}

/** A point inside is its own closest point. A sphere's box is its centre. */
function closestPointOnBox(body: Body, point: Vector3, out: Vector3): void {
  offset.subVectors(point, body.center);
  out.copy(body.center);
  for (let i = 0; i < 3; i += 1) {
    const halfAxis = body.halfAxes[i];
    out.addScaledVector(halfAxis, MathUtils.clamp(offset.dot(halfAxis) / (halfAxis.lengthSq() || 1), -1, 1));
  }
}
