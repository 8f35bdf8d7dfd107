import { type Node3D, type Point3D, Vector3 } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';
import type { RoadData } from './roadData';

/** Finds the heading that takes a flyer back to the slide, or to the pool. */
export class WayBack {
  /** Points of the slide, one for every few metres, and the pool's middle. */
  private readonly points: Vector3[];
  /** The point that was answered last. */
  private last = -1;

  constructor(road: RoadData) {
    let hint = 0;
    this.points = Array.from({ length: POINTS + 1 }, (_, i) => {
      const [next, point] = road.GetPos(i / POINTS, hint);
      hint = next;
      return point;
    });
    const { endPoint } = GlobalUnit.roadManager;
    if (endPoint) this.points.push(new Vector3().copy(endPoint.worldPosition));
  }

  /** The heading that takes the least turn, in degrees like `flyDegree`; null when nothing can be reached. */
  heading(racer: PlayerCmp): number | null {
    const spare = this.points.map((point) => spareWay(racer, point));
    let [best, least] = [-1, Number.POSITIVE_INFINITY];
    this.points.forEach((point, i) => {
      if (spare[i] < SHORT) return;
      const isLanding = spare[i] < ON_POINT || spare[i + 1] < SHORT || spare[i - 1] < SHORT;
      const turn = Math.abs(MathEx.DeltaAngle(racer.flyDegree, headingTo(racer.owner, point)));
      const cost = turn + (isLanding ? 0 : PASSING_OVER) - (Math.abs(i - this.last) < 4 ? LOYALTY : 0);
      if (cost < least) [best, least] = [i, cost];
    });
    this.last = best;
    return best < 0 ? null : headingTo(racer.owner, this.points[best]);
  }
}

/** How much further a flyer could get than to a point, in metres, before he has sunk to its height. */
function spareWay({ owner, flySpeed }: PlayerCmp, point: Vector3): number {
  const { x, y, z } = owner.worldPosition;
  const height = y - point.y + FLOOR;
  if (height <= 0) return Number.NEGATIVE_INFINITY;
  return GameConst.initFlyUpSpeed.z * fallTime(height, flySpeed.y) - Math.hypot(point.x - x, point.z - z);
}

/** The seconds that a flyer takes for so many metres down, from a vertical speed on. */
export function fallTime(height: number, speed: number): number {
  const { downAddSpeed: gravity, minFlyDownSpeed } = GameConst;
  const timeToTopSpeed = Math.max(0, speed - minFlyDownSpeed) / gravity;
  const wayToTopSpeed = (gravity / 2) * timeToTopSpeed ** 2 - speed * timeToTopSpeed;
  if (height > wayToTopSpeed) return timeToTopSpeed + (height - wayToTopSpeed) / -minFlyDownSpeed;
  return (speed + Math.sqrt(Math.max(0, speed ** 2 + 2 * gravity * height))) / gravity;
}

/** In degrees like `flyDegree`. */
export function headingTo({ worldPosition: from }: Node3D, { x, z }: Point3D): number {
  return (Math.atan2(x - from.x, z - from.z) * 180) / Math.PI;
}

const POINTS = 240;
/** From the centre line to the floor. */
const FLOOR = 1.6;
/** Metres that a flyer may seem to lack, as the points lie some metres apart. */
const SHORT = -3;
/** With so little way to spare a flyer comes down on the point. */
const ON_POINT = 4;
/** In degrees of turn: what it costs to cross the slide high above it, and what a change of the goal must save. */
const PASSING_OVER = 60;
const LOYALTY = 15;
