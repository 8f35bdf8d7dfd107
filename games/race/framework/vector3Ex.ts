import { type Point3D, Vector3 } from '#engine';
import { MathEx } from './mathEx';

/** Vector arithmetic. Every result is a new vector. Forward is +z, the direction in which racers slide. */
export const Vector3Ex = {
  get up(): Vector3 {
    return new Vector3(0, 1, 0);
  },
  get down(): Vector3 {
    return new Vector3(0, -1, 0);
  },
  get forward(): Vector3 {
    return new Vector3(0, 0, 1);
  },
  get back(): Vector3 {
    return new Vector3(0, 0, -1);
  },
  get left(): Vector3 {
    return new Vector3(-1, 0, 0);
  },
  get right(): Vector3 {
    return new Vector3(1, 0, 0);
  },
  get zero(): Vector3 {
    return new Vector3();
  },
  get one(): Vector3 {
    return new Vector3(1, 1, 1);
  },

  Add(a: Point3D, b: Point3D): Vector3 {
    return new Vector3(a.x + b.x, a.y + b.y, a.z + b.z);
  },

  Subtract(a: Point3D, b: Point3D): Vector3 {
    return new Vector3(a.x - b.x, a.y - b.y, a.z - b.z);
  },

  Scale(v: Point3D, factor: number): Vector3 {
    return new Vector3(v.x * factor, v.y * factor, v.z * factor);
  },

  Cross(a: Point3D, b: Point3D): Vector3 {
    return new Vector3(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);
  },

  Dot(a: Point3D, b: Point3D): number {
    return a.x * b.x + a.y * b.y + a.z * b.z;
  },

  /** The unit vector in the same direction; a zero vector stays zero. */
  Normalize(v: Point3D): Vector3 {
    return new Vector3().copy(v).normalize();
  },

  Magnitude({ x, y, z }: Point3D): number {
    return Math.sqrt(x * x + y * y + z * z);
  },

  Distance(a: Point3D, b: Point3D): number {
    return Math.sqrt(Vector3Ex.DistanceSqrt(a, b));
  },

  /** The squared distance. */
  DistanceSqrt(a: Point3D, b: Point3D): number {
    return (a.x - b.x) ** 2 + (a.y - b.y) ** 2 + (a.z - b.z) ** 2;
  },

  ClampMagnitude(v: Vector3, maxLength: number): Vector3 {
    return v.lengthSq() > maxLength * maxLength ? Vector3Ex.Scale(Vector3Ex.Normalize(v), maxLength) : v.clone();
  },

  /** `t` is not clamped. */
  Lerp(a: Point3D, b: Point3D, t: number): Vector3 {
    return new Vector3(a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t, a.z + (b.z - a.z) * t);
  },

  /** The angle between two vectors in degrees, with the sign of the turn about `axis`; 0 also for opposite vectors. */
  SignedAngle(from: Point3D, to: Point3D, axis: Point3D): number {
    const a = Vector3Ex.Normalize(from);
    const b = Vector3Ex.Normalize(to);
    const angle = Math.acos(MathEx.Clamp(a.dot(b), -1, 1)) * 57.29578;
    return angle * MathEx.Sign(Vector3Ex.Dot(axis, a.cross(b)));
  },

  /** The next point of a critically damped approach, which never passes its target. Updates `velocity`. */
  SmoothDamp(
    current: Vector3,
    target: Vector3,
    velocity: Vector3,
    smoothTime: number,
    maxSpeed: number,
    dt: number,
  ): Vector3 {
    const omega = 2 / smoothTime;
    const x = omega * dt;
    const decay = 1 / (1 + x + 0.48 * x * x + 0.235 * x * x * x);
    const change = Vector3Ex.ClampMagnitude(Vector3Ex.Subtract(current, target), maxSpeed * smoothTime);
    const step = velocity.clone().addScaledVector(change, omega).multiplyScalar(dt);
    velocity.addScaledVector(step, -omega).multiplyScalar(decay);
    const next = Vector3Ex.Subtract(current, change).addScaledVector(change.add(step), decay);
    const wouldPass = Vector3Ex.Dot(Vector3Ex.Subtract(target, current), Vector3Ex.Subtract(next, target)) > 0;
    if (!wouldPass) return next;
    velocity.set(0, 0, 0);
    return target.clone();
  },
};
