import { Vector3 } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { fallTime } from '../simulation/flightForecast';

/* Finds flights from one part of a slide to a later one. */

/** A flight between two distances along the slide. */
export interface Flight {
  from: number;
  to: number;
  /** The seconds won over sliding. */
  gain: number;
  /** The side on which to leave the slide: 1 is the racer's left. */
  side: number;
}

/** Points along the slide's surface, and the flights between them. */
export class SlideMap {
  readonly points: Vector3[] = [];
  private readonly directions: Vector3[] = [];

  constructor() {
    const { roadData, totalDistance } = GlobalUnit.roadManager;
    for (let at = 0; at <= totalDistance; at += STEP_METRES) {
      this.points.push(roadData.GetPos(at / totalDistance, 0)[1].add(SURFACE_METRES));
      this.directions.push(new Vector3(0, 0, 1).applyQuaternion(roadData.GetRot(at / totalDistance, 0)));
    }
  }

  /** The best flight from each point that has one. */
  flights(): Flight[] {
    return this.points.flatMap((_, i) => this.bestFlight(i) ?? []);
  }

  /** The greatest distance along the slide that a flyer can reach, or -1. */
  furthestInReach({ x, y, z }: Vector3, fallSpeed: number, from: number, reach = STEERING_REACH_FRACTION): number {
    for (let k = this.points.length - 1; k > from / STEP_METRES; k -= 1) {
      const point = this.points[k];
      if (point.y > y) break;
      const seconds = fallTime(y - point.y, fallSpeed);
      if (Math.hypot(point.x - x, point.z - z) <= METRES_PER_SECOND * seconds * reach) return k * STEP_METRES;
    }
    return -1;
  }

  at(distance: number): Vector3 {
    return this.points[Math.min(this.points.length - 1, Math.round(distance / STEP_METRES))];
  }

  private bestFlight(i: number): Flight | null {
    const from = i * STEP_METRES;
    if (from < FIRST_TAKE_OFF_METRES || from > GlobalUnit.roadManager.totalDistance - 10) return null;
    const direction = this.directions[i];
    const ahead = new Vector3(direction.x, 0, direction.z).normalize();
    const start = this.points[i].clone().addScaledVector(ahead, TAKE_OFF_METRES);
    const to = this.furthestInReach(start, FALL_METRES_PER_SECOND, from + 60);
    if (to < 0) return null;
    const seconds = TAKE_OFF_SECONDS + fallTime(start.y - this.at(to).y, FALL_METRES_PER_SECOND);
    const gain = (to - from) / GameConst.roadMoveSpeedCenter - seconds;
    const target = this.at(to).clone().sub(start);
    return { from, to, gain, side: direction.z * target.x - direction.x * target.z > 0 ? 1 : -1 };
  }
}

const STEP_METRES = 4;
const METRES_PER_SECOND = GameConst.initFlyUpSpeed.z;
/** The distance that a take-off covers. */
const TAKE_OFF_METRES = 15;
const TAKE_OFF_SECONDS = 0.5;
/** The vertical speed after a take-off. */
const FALL_METRES_PER_SECOND = 2;
/** The fraction of a flight's reach that is left after turning toward the target. */
const STEERING_REACH_FRACTION = 0.93;
/** Nobody gets off the slide before this distance. */
const FIRST_TAKE_OFF_METRES = 56;
/** The offset from the centre line to the surface of the slide. */
const SURFACE_METRES = new Vector3(0, -1.5, 0);
