import { type Hit, type Node3D, type Point3D, sweepSphere, Vector3 } from '#engine';
import { CollisionLayer } from '../framework/collisionLayer';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import type { PlayerCmp } from './playerCmp';

/** Predicts the player's flight: whether it ends on the slide, and by which turn it still can. */
export class FlightForecast {
  /** Points along the slide's floor, a few metres apart. */
  private readonly floor: Vector3[];
  /** The distance along the slide at which the flight began. */
  private readonly takeOff: number;
  /** The index in `floor` to which the last way back led; -1 for none. */
  private lastGoal = -1;
  private steps = 0;

  constructor(private readonly racer: PlayerCmp) {
    const { roadData } = GlobalUnit.roadManager;
    let hint = 0;
    this.takeOff = racer.moveDistance;
    this.floor = Array.from({ length: FLOOR_POINTS + 1 }, (_, i) => {
      const [next, point] = roadData.GetPos(i / FLOOR_POINTS, hint);
      hint = next;
      point.y -= FLOOR_DEPTH_METRES;
      return point;
    });
  }

  /** Sets the racer's `wayBack` and `isOnCourse`. Called in every step of the flight, but looks only now and then. */
  update(): void {
    const { racer } = this;
    if (this.steps % LOOK_INTERVAL_STEPS === 0) {
      const landing = this.landingAhead();
      racer.isOnCourse = landing !== null;
      racer.wayBack = landing ? { heading: racer.flyDegree, position: pointOf(landing) } : this.findWayBack();
    }
    this.steps += 1;
  }

  /** The landing if nobody steers. One without a margin doesn't count, since it might be lost again. */
  private landingAhead(): Hit | null {
    const { racer } = this;
    const margins = racer.isOnCourse ? [] : [-MARGIN_DEGREES, MARGIN_DEGREES];
    const isSafe = margins.every((turn) => findLanding(racer, racer.flyDegree + turn));
    return isSafe ? findLanding(racer, racer.flyDegree) : null;
  }

  private findWayBack(): Goal | null {
    const { racer } = this;
    const landings = this.landings().sort((a, b) => a.cost - b.cost);
    for (const { at, heading, position } of landings.slice(0, MAX_SIMULATED_FLIGHTS)) {
      const hit = findLanding(racer, heading);
      if (!hit || position.distanceTo(pointOf(hit)) > SAME_POSITION_METRES) continue;
      this.lastGoal = at;
      return { heading, position: pointOf(hit) };
    }
    this.lastGoal = -1;
    return poolFrom(racer);
  }

  /** The positions at which a flyer meets the slide's height, if he turns there at once and flies straight on. */
  private landings(): Landing[] {
    const { floor, racer } = this;
    const spare = floor.map((point) => spareHeight(racer, point));
    const landings: Landing[] = [];
    for (let i = 0; i < FLOOR_POINTS; i += 1) {
      const here = spare[i];
      const next = spare[i + 1];
      if (here > 0 === next > 0 && Math.min(Math.abs(here), Math.abs(next)) > GRAZING_METRES) continue;
      const position = floor[i].clone().lerp(floor[i + 1], MathEx.Clamp01(here / (here - next)));
      const width = Math.abs(MathEx.DeltaAngle(headingTo(racer.owner, floor[i]), headingTo(racer.owner, floor[i + 1])));
      const room = (GRAZING_METRES * width) / Math.max(0.01, Math.abs(here - next));
      const heading = headingTo(racer.owner, position);
      landings.push({ at: i, heading, position, cost: this.costOf(i, heading, room) });
    }
    return landings;
  }

  /** The cost of a landing, in degrees of turning: the lowest one is chosen. */
  private costOf(at: number, heading: number, roomDegrees: number): number {
    const turn = Math.abs(MathEx.DeltaAngle(this.racer.flyDegree, heading));
    const metresWon = (at / FLOOR_POINTS) * GlobalUnit.roadManager.totalDistance - this.takeOff;
    const bonus = metresWon > SHORTCUT_METRES ? SHORTCUT_BONUS_DEGREES : metresWon < 0 ? -SHORTCUT_BONUS_DEGREES : 0;
    const isNewGoal = Math.abs(at - this.lastGoal) >= SAME_GOAL_POINTS;
    const missingRoom = Math.max(0, ENOUGH_ROOM_DEGREES - roomDegrees);
    return turn + NARROW_COST * missingRoom + (isNewGoal ? GOAL_CHANGE_COST_DEGREES : 0) - bonus;
  }
}

/** A position to which a flyer can get back, and its direction. */
export interface Goal {
  /** The direction in which he has to fly, in degrees as `flyDegree`. */
  heading: number;
  position: Vector3;
}

/** A position at which a flyer can come down. */
interface Landing extends Goal {
  /** The index in `floor`. */
  at: number;
  cost: number;
}

function pointOf({ point }: Hit): Vector3 {
  return new Vector3().copy(point);
}

/** Simulates a flight in long steps. Returns the first contact with the slide, or null. */
function findLanding(racer: PlayerCmp, degree: number): Hit | null {
  const { groundHeight } = GlobalUnit.roadManager;
  const heading = (degree * Math.PI) / 180;
  const from = racer.ballPosition(new Vector3());
  const to = new Vector3();
  let { y: fall, z: speed } = racer.flySpeed;
  while (from.y > groundHeight) {
    const last = fall;
    fall = Math.max(GameConst.minFlyDownSpeed, fall - GameConst.downAddSpeed * STEP_SECONDS);
    to.set(Math.sin(heading) * speed, (last + fall) / 2 - EXTRA_FALL_METRES_PER_SECOND, Math.cos(heading) * speed)
      .multiplyScalar(STEP_SECONDS)
      .add(from);
    const hit = sweepSphere(GlobalUnit.s3d, from, to, BALL_RADIUS_METRES, CollisionLayer.Road);
    if (hit) return hit;
    from.copy(to);
  }
  return null;
}

/** The height above a point at which a flyer arrives who flies straight to it. */
function spareHeight({ owner, flySpeed }: PlayerCmp, point: Vector3): number {
  const { x, y, z } = owner.worldPosition;
  const seconds = Math.hypot(point.x - x, point.z - z) / GameConst.initFlyUpSpeed.z;
  return y - fallenAfter(seconds, flySpeed.y) - point.y;
}

function poolFrom({ owner, flySpeed }: PlayerCmp): Goal | null {
  const { endPoint, groundHeight } = GlobalUnit.roadManager;
  if (!endPoint) return null;
  const { x, y, z } = owner.worldPosition;
  const middle = endPoint.worldPosition.toVector3();
  const reach = GameConst.initFlyUpSpeed.z * fallTime(y - groundHeight, flySpeed.y);
  const isInReach = Math.abs(reach - Math.hypot(middle.x - x, middle.z - z)) < POOL_RADIUS_METRES;
  return isInReach ? { heading: headingTo(owner, middle), position: middle } : null;
}

/** The metres that a flyer with that vertical speed falls in `seconds`. */
function fallenAfter(seconds: number, speed: number): number {
  const { downAddSpeed: gravity, minFlyDownSpeed } = GameConst;
  const accelerating = Math.min(seconds, Math.max(0, speed - minFlyDownSpeed) / gravity);
  return (gravity / 2) * accelerating ** 2 - speed * accelerating - minFlyDownSpeed * (seconds - accelerating);
}

/** The seconds in which a flyer with that vertical speed falls by `height` metres. */
export function fallTime(height: number, speed: number): number {
  const { downAddSpeed: gravity, minFlyDownSpeed } = GameConst;
  const timeToTopSpeed = Math.max(0, speed - minFlyDownSpeed) / gravity;
  const heightToTopSpeed = (gravity / 2) * timeToTopSpeed ** 2 - speed * timeToTopSpeed;
  if (height > heightToTopSpeed) return timeToTopSpeed + (height - heightToTopSpeed) / -minFlyDownSpeed;
  return (speed + Math.sqrt(Math.max(0, speed ** 2 + 2 * gravity * height))) / gravity;
}

/** The direction from a node to a point, in degrees as `flyDegree`. */
function headingTo({ worldPosition: from }: Node3D, { x, z }: Point3D): number {
  return (Math.atan2(x - from.x, z - from.z) * 180) / Math.PI;
}

const LOOK_INTERVAL_STEPS = 5;
const FLOOR_POINTS = 240;
const FLOOR_DEPTH_METRES = 1.6;
/** The greatest number of flights that are simulated at a look. Each one takes a lot of time. */
const MAX_SIMULATED_FLIGHTS = 5;
/** A simulated flight that ends further than this from its goal has hit another part of the slide. */
const SAME_POSITION_METRES = 20;
/** A landing counts as safe if flights that turn by this to either side succeed, too. */
const MARGIN_DEGREES = 0.4;
/** The error in height with which a flyer still touches the slide, which is some metres wide. */
const GRAZING_METRES = 1;
const POOL_RADIUS_METRES = 6;
/** A landing that wins more than this is a shortcut. */
const SHORTCUT_METRES = 120;
/** The extra turn that a shortcut is worth. A landing that loses ground costs as much. */
const SHORTCUT_BONUS_DEGREES = 90;
/** The cost of another goal than the last one, so that the target doesn't jump between goals that are equally good. */
const GOAL_CHANGE_COST_DEGREES = 20;
/** Goals that are fewer points of the floor apart count as the same. */
const SAME_GOAL_POINTS = 4;
/** The range of directions that is wide enough for an easy landing. */
const ENOUGH_ROOM_DEGREES = 8;
/** The cost of each degree that a landing lacks to `ENOUGH_ROOM_DEGREES`. */
const NARROW_COST = 4;
const STEP_SECONDS = 0.2;
/** Added to the fall on an even curve, since each step of a real flight begins with the speed of its end. */
const EXTRA_FALL_METRES_PER_SECOND = GameConst.downAddSpeed / 120;
const BALL_RADIUS_METRES = 0.2;
