import { type Node3D, type Point3D, Vector3 } from '#engine';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { findLanding } from './landingMark';
import type { PlayerCmp } from './playerCmp';
import type { RoadData } from './roadData';

/** Finds the way that takes a flyer back to the slide, or to the pool. */
export class WayBack {
  /** Points of the slide's floor, one for every few metres. */
  private readonly points: Vector3[];
  /** The place that was answered last, by its number among the points. */
  private last = -1;

  constructor(
    road: RoadData,
    private readonly from: number,
  ) {
    let hint = 0;
    this.points = Array.from({ length: POINTS + 1 }, (_, i) => {
      const [next, point] = road.GetPos(i / POINTS, hint);
      hint = next;
      point.y -= FLOOR;
      return point;
    });
  }

  /** Null when no heading ends on the slide or in the pool. */
  find(racer: PlayerCmp): Goal | null {
    const landings = this.landings(racer).sort((a, b) => a.cost - b.cost);
    for (const { at, heading } of landings.slice(0, TRIES)) {
      const hit = findLanding(racer, heading);
      if (!hit) continue;
      this.last = at;
      return { heading, place: new Vector3().copy(hit.point) };
    }
    this.last = -1;
    return poolFrom(racer);
  }

  /** Where a flyer who turns at once and then flies straight on is as high as the slide when he gets there. */
  private landings(racer: PlayerCmp): Landing[] {
    const { points } = this;
    const spare = points.map((point) => spareHeight(racer, point));
    const landings: Landing[] = [];
    for (let i = 0; i < POINTS; i += 1) {
      const [a, b] = [spare[i], spare[i + 1]];
      if (a > 0 === b > 0 && Math.min(Math.abs(a), Math.abs(b)) > GRAZING) continue;
      const part = MathEx.Clamp01(a / (a - b));
      const place = points[i].clone().lerp(points[i + 1], part);
      const heading = headingTo(racer.owner, place);
      const sweep = Math.abs(
        MathEx.DeltaAngle(headingTo(racer.owner, points[i]), headingTo(racer.owner, points[i + 1])),
      );
      const room = (GRAZING * sweep) / Math.max(0.01, Math.abs(a - b));
      landings.push({ at: i, heading, cost: this.costOf(racer, i, heading, room) });
    }
    return landings;
  }

  private costOf({ flyDegree }: PlayerCmp, at: number, heading: number, room: number): number {
    const turn = Math.abs(MathEx.DeltaAngle(flyDegree, heading));
    const won = (at / POINTS) * GlobalUnit.roadManager.totalDistance - this.from;
    const worth = won > SHORTCUT ? WORTH : won < 0 ? -WORTH : 0;
    return turn + 4 * Math.max(0, 8 - room) - worth - (Math.abs(at - this.last) < 4 ? LOYALTY : 0);
  }
}

/** Where a flyer gets back, and how. */
export interface Goal {
  /** In degrees like `flyDegree`. */
  heading: number;
  place: Vector3;
}

/** A place where a flyer can come down, and how little it suits him. */
interface Landing {
  at: number;
  heading: number;
  cost: number;
}

/** How high above a point a flyer is who flies straight to it. */
function spareHeight({ owner, flySpeed }: PlayerCmp, point: Vector3): number {
  const { x, y, z } = owner.worldPosition;
  const seconds = Math.hypot(point.x - x, point.z - z) / GameConst.initFlyUpSpeed.z;
  return y - fallenAfter(seconds, flySpeed.y) - point.y;
}

function poolFrom({ owner, flySpeed }: PlayerCmp): Goal | null {
  const { endPoint, groundHeight } = GlobalUnit.roadManager;
  if (!endPoint) return null;
  const { x, y, z } = owner.worldPosition;
  const place = new Vector3().copy(endPoint.worldPosition);
  const reach = GameConst.initFlyUpSpeed.z * fallTime(y - groundHeight, flySpeed.y);
  const isInReach = Math.abs(reach - Math.hypot(place.x - x, place.z - z)) < POOL_RADIUS;
  return isInReach ? { heading: headingTo(owner, place), place } : null;
}

/** How many metres a flyer falls in so many seconds, from a vertical speed on. */
export function fallenAfter(seconds: number, speed: number): number {
  const { downAddSpeed: gravity, minFlyDownSpeed } = GameConst;
  const accelerating = Math.min(seconds, Math.max(0, speed - minFlyDownSpeed) / gravity);
  return (gravity / 2) * accelerating ** 2 - speed * accelerating - minFlyDownSpeed * (seconds - accelerating);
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
/** So many places are looked at closely. */
const TRIES = 5;
/** Metres by which a flyer may be too high or too low and still touch the slide, as it is some metres wide. */
const GRAZING = 1;
/** The pool's, roughly. */
const POOL_RADIUS = 6;
/** From so many metres on it is a shortcut. */
const SHORTCUT = 120;
/** In degrees of turn: what a shortcut is worth, or not to lose ground, and what a change of the goal must save. */
const WORTH = 90;
const LOYALTY = 20;
