import { Quaternion, Vector3 } from '#engine';
import { WKQuaternionCurve, WKVector3Curve } from '../framework/keyedCurves';

/** The centre line of a slide, by progress: 0 at the top, 1 at its end. */
export class RoadData {
  private readonly positions = new WKVector3Curve();
  private readonly rotations = new WKQuaternionCurve();

  constructor(readonly totalDistance: number) {}

  static read(path: PathFile): RoadData {
    const { keys, pos_x, pos_y, pos_z, rot_x, rot_y, rot_z, rot_w } = path;
    const road = new RoadData(path.totalDistance);
    for (let i = 0; i < keys.length; i += 1) {
      const position = new Vector3(-pos_x[i], pos_y[i] + CENTER_HEIGHT, pos_z[i]);
      road.SetKey(keys[i], position, [rot_x[i], rot_y[i], rot_z[i], rot_w[i]]);
    }
    return road;
  }

  SetKey(progress: number, pos: Vector3, rot: [number, number, number, number]): void {
    this.positions.SetKey(progress, pos);
    this.rotations.SetKey(progress, new Quaternion(...rot));
  }

  /** Answers the search hint for the next lookup, and the point. */
  GetPos(progress: number, searchIndex: number): [number, Vector3] {
    return this.positions.Evaluate(progress, searchIndex);
  }

  GetRot(progress: number, searchIndex: number): Quaternion {
    return this.rotations.Evaluate(progress, searchIndex);
  }
}

/** The path file lies this much below the centre line, and mirrored in x. */
const CENTER_HEIGHT = 1.6;

/** A file in "res/animData/": one entry for each key. */
export interface PathFile {
  keys: number[];
  totalDistance: number;
  /** Pairs: where a leap pays, and to which side, 1 for the left. */
  leaps?: number[];
  pos_x: number[];
  pos_y: number[];
  pos_z: number[];
  rot_x: number[];
  rot_y: number[];
  rot_z: number[];
  rot_w: number[];
}
