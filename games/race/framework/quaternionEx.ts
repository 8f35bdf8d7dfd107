import { anglesFromQuaternion, type Point3D, Quaternion, Vector3 } from '#engine';
import { MathEx } from './mathEx';

/** Rotations. Every result is a new object. */
export const QuaternionEx = {
  /** Rotates about x first, then y, then z: another order than that of a node's `angles`. */
  FromEulerAngle(x: number, y: number, z: number): Quaternion {
    const toHalfAngle = MathEx.Deg2Rad / 2;
    const [sinX, cosX] = [Math.sin(x * toHalfAngle), Math.cos(x * toHalfAngle)];
    const [sinY, cosY] = [Math.sin(y * toHalfAngle), Math.cos(y * toHalfAngle)];
    const [sinZ, cosZ] = [Math.sin(z * toHalfAngle), Math.cos(z * toHalfAngle)];
    return new Quaternion(
      sinX * cosY * cosZ - cosX * sinY * sinZ,
      cosX * sinY * cosZ + sinX * cosY * sinZ,
      cosX * cosY * sinZ - sinX * sinY * cosZ,
      cosX * cosY * cosZ + sinX * sinY * sinZ,
    );
  },

  FromVector3({ x, y, z }: Point3D): Quaternion {
    return QuaternionEx.FromEulerAngle(x, y, z);
  },

  /** The angles, in degrees, that a node with this rotation has. */
  ToEulerAngle(rotation: Quaternion): Vector3 {
    return anglesFromQuaternion(rotation);
  },

  /** Rotates a vector. */
  Multiply(rotation: Quaternion, v: Point3D): Vector3 {
    return new Vector3().copy(v).applyQuaternion(rotation);
  },

  /** Rotates by `b` first, then by `a`. */
  MultiplyQ(a: Quaternion, b: Quaternion): Quaternion {
    return a.clone().multiply(b);
  },

  Lerp(from: Quaternion, to: Quaternion, t: number): Quaternion {
    return from.clone().slerp(to, t);
  },

  Copy(rotation: Quaternion): Quaternion {
    return rotation.clone();
  },

  identify: new Quaternion(),
};
