import { type Node3D, Quaternion, Vector3 } from '#engine';
import { GameConst } from '../framework/gameConst';
import { WKQuaternionCurve, WKVector3Curve } from '../framework/keyedCurves';
import { MathEx } from '../framework/mathEx';
import { QuaternionEx } from '../framework/quaternionEx';
import { Vector3Ex } from '../framework/vector3Ex';

/**
 * The centre line of a slide, by progress: 0 at the top, 1 at its end. Converts between positions on the slide (distance
 * along it, angle across the channel) and poses in the world.
 */
export class RoadData {
  private readonly positions = new WKVector3Curve();
  private readonly rotations = new WKQuaternionCurve();

  constructor(readonly totalDistance: number) {}

  static read(path: PathFile): RoadData {
    const { keys, pos_x, pos_y, pos_z, rot_x, rot_y, rot_z, rot_w } = path;
    const road = new RoadData(path.totalDistance);
    for (let i = 0; i < keys.length; i += 1) {
      const position = new Vector3(-pos_x[i], pos_y[i] + CENTER_HEIGHT_METRES, pos_z[i]); // the file is mirrored in x
      road.SetKey(keys[i], position, [rot_x[i], rot_y[i], rot_z[i], rot_w[i]]);
    }
    return road;
  }

  SetKey(progress: number, pos: Vector3, rot: [number, number, number, number]): void {
    this.positions.SetKey(progress, pos);
    this.rotations.SetKey(progress, new Quaternion(...rot));
  }

  /** The search hint for the next lookup, and the point. */
  GetPos(progress: number, searchIndex: number): [number, Vector3] {
    return this.positions.Evaluate(progress, searchIndex);
  }

  GetRot(progress: number, searchIndex: number): Quaternion {
    return this.rotations.Evaluate(progress, searchIndex);
  }

  /** Moves an object to a position on the slide. Returns the search hint for its next call. */
  place(object: Node3D, distance: number, angle: number, searchIndex: number): number {
    const progress = distance / this.totalDistance;
    const [index, center] = this.GetPos(progress, searchIndex);
    const tilt = QuaternionEx.FromEulerAngle(0, angle / 5, angle);
    const rotation = this.GetRot(progress, searchIndex).multiply(tilt);
    object.worldPosition.copy(center.add(QuaternionEx.Multiply(rotation, RACER_OFFSET_METRES)));
    object.worldRotation = rotation;
    return index;
  }

  /** The angle and the distance of a landing point that lies near `progress`. */
  locate(pos: Vector3, progress: number, searchIndex: number): [number, number] {
    const nearest = this.nearestProgress(pos, progress, searchIndex);
    const rotation = this.GetRot(nearest, searchIndex);
    const fromCenter = Vector3Ex.Subtract(pos, this.GetPos(nearest, searchIndex)[1]);
    const down = QuaternionEx.Multiply(rotation, Vector3Ex.down);
    const angle = Vector3Ex.SignedAngle(down, fromCenter, QuaternionEx.Multiply(rotation, Vector3Ex.forward));
    const limit = GameConst.maxRoadDegree - LANDING_MARGIN_DEGREES;
    return [MathEx.Clamp(angle, -limit, limit), this.totalDistance * nearest];
  }

  /** Finds the progress that is nearest to a point, by small steps on the stretch around `progress`. */
  private nearestProgress(pos: Vector3, progress: number, searchIndex: number): number {
    const end = MathEx.Clamp01(progress + SEARCH_FRACTION);
    let nearest = MathEx.Clamp01(progress - SEARCH_FRACTION);
    let shortest = FARTHEST_SQUARE_METRES;
    for (let at = nearest; at < end; at += SEARCH_STEP_FRACTION) {
      const distance = Vector3Ex.DistanceSqrt(pos, this.GetPos(at, searchIndex)[1]);
      if (distance >= shortest) continue;
      nearest = at;
      shortest = distance;
    }
    return nearest;
  }
}

/** The height of the centre line above the path in the file. */
const CENTER_HEIGHT_METRES = 1.6;
/** The offset from the centre line to a racer at the bottom of the channel. */
const RACER_OFFSET_METRES = new Vector3(0, -1.7, 0);
/** The least angle between a landing point and the edge of the channel. */
const LANDING_MARGIN_DEGREES = 5;
/** The fraction of the slide that is searched for the landing point, on either side of the touched collider. */
const SEARCH_FRACTION = 0.05;
const SEARCH_STEP_FRACTION = 0.001;
const FARTHEST_SQUARE_METRES = 9999;

/** A file in "res/animData/": one entry for each key. */
export interface PathFile {
  keys: number[];
  totalDistance: number;
  /** Pairs of numbers: where a leap to a later part of the slide succeeds, and to which side, 1 for the left. */
  leaps?: number[];
  pos_x: number[];
  pos_y: number[];
  pos_z: number[];
  rot_x: number[];
  rot_y: number[];
  rot_z: number[];
  rot_w: number[];
}
