import { Vector3 } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { fallTime } from '../simulation/flightForecast';

/* Where a slide can be left for a later part of it, by the rules of flight. */

/** A flight from one place on the slide to another. */
export interface Flight {
  from: number;
  to: number;
  /** Seconds won over sliding. */
  gain: number;
  /** The side on which to leave the slide: 1 is the racer's left. */
  side: number;
}

/** The places of a slide that a racer can see from the air. */
export class SlideMap {
  readonly points: Vector3[] = [];
  private readonly ways: Vector3[] = [];

  constructor() {
    const { roadData, totalDistance } = GlobalUnit.roadManager;
    for (let at = 0; at <= totalDistance; at += STEP_METRES) {
      this.points.push(roadData.GetPos(at / totalDistance, 0)[1].add(SURFACE_METRES));
      this.ways.push(new Vector3(0, 0, 1).applyQuaternion(roadData.GetRot(at / totalDistance, 0)));
    }
  }

  /** The best flight from every place that has one. */
  flights(): Flight[] {
    return this.points.flatMap((_, i) => this.bestFlight(i) ?? []);
  }

  /** The furthest place that a flyer can reach, or -1. */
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
    const way = this.ways[i];
    const start = this.points[i].clone().addScaledVector(new Vector3(way.x, 0, way.z).normalize(), TAKE_OFF_METRES);
    const to = this.furthestInReach(start, FALL_METRES_PER_SECOND, from + 60);
    if (to < 0) return null;
    const seconds = TAKE_OFF_SECONDS + fallTime(start.y - this.at(to).y, FALL_METRES_PER_SECOND);
    const gain = (to - from) / GameConst.roadMoveSpeedCenter - seconds;
    const target = this.at(to).clone().sub(start);
    return { from, to, gain, side: way.z * target.x - way.x * target.z > 0 ? 1 : -1 };
  }
}

const STEP_METRES = 4;
const METRES_PER_SECOND = GameConst.initFlyUpSpeed.z;
/** How far ahead a take-off leads. */
const TAKE_OFF_METRES = 15;
const TAKE_OFF_SECONDS = 0.5;
/** The vertical speed after a take-off. */
const FALL_METRES_PER_SECOND = 2;
/** The fraction of a flight's reach that is left after turning toward the target. */
const STEERING_REACH_FRACTION = 0.93;
/** Nobody gets off the slide before this distance. */
const FIRST_TAKE_OFF_METRES = 56;
/** The way from the centre line to the surface of the slide. */
const SURFACE_METRES = new Vector3(0, -1.5, 0);
