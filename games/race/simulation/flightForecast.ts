import { type Point3D, sweepSphere, Vector3 } from '#engine';
import { CollisionLayer } from '../framework/collisionLayer';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { leapNear } from './leapSigns';
import type { PlayerCmp } from './playerCmp';
import { isInPool } from './states/pool';

/** Predicts the player's flight: whether it ends on the slide or in the pool, and by which turn it still can. */
export class FlightForecast {
  /** Points along the slide's floor, a few metres apart. */
  private readonly floor: Vector3[];
  /** The distance along the slide at which the flight began. */
  private readonly takeOff: number;
  /** The index in `floor` to which the last way back led; -1 for none. */
  private lastGoal = -1;
  /** The side on which that goal was: 1 is the racer's left; 0 for none. */
  private lastSide = 0;
  private steps = 0;
  /** Whether the player has leapt at a sign, and means to get to a later part of the slide. */
  private readonly isLeap: boolean;

  constructor(private readonly racer: PlayerCmp) {
    const { roadData } = GlobalUnit.roadManager;
    this.isLeap = !racer.isThrown && leapNear(racer.moveDistance, LEAP_EARLY_METRES) !== undefined;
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
      racer.wayBack = landing ? { heading: racer.flyDegree, position: landing } : this.findWayBack();
    }
    this.steps += 1;
  }

  /** The landing if nobody steers. One without a margin doesn't count, since it might be lost again. */
  private landingAhead(): Vector3 | null {
    const { racer } = this;
    const margins = racer.isOnCourse ? [] : [-MARGIN_DEGREES, MARGIN_DEGREES];
    const isSafe = margins.every((turn) => findLanding(racer, racer.flyDegree + turn));
    return isSafe ? findLanding(racer, racer.flyDegree) : null;
  }

  /** The best landing. A new goal has to stay in reach while the player reacts, or the arrow would turn round at once. */
  private findWayBack(): Goal | null {
    const { racer } = this;
    const landings = this.landings().sort((a, b) => a.cost - b.cost);
    let brief: Landing | undefined;
    for (const landing of landings.slice(0, MAX_SIMULATED_FLIGHTS)) {
      const position = findLanding(racer, landing.heading);
      if (!position || landing.position.distanceTo(position) > SAME_POSITION_METRES) continue;
      const goal = { ...landing, position };
      if (this.isLeap || this.isLastGoal(landing.at) || staysInReach(racer, landing)) return this.keep(goal);
      brief ??= goal;
    }
    if (brief) return this.keep(brief);
    this.lastGoal = -1;
    this.lastSide = 0;
    return poolFrom(racer);
  }

  private keep(landing: Landing): Goal {
    this.lastGoal = landing.at;
    this.lastSide = this.sideOf(landing.heading);
    return landing;
  }

  private isLastGoal(at: number): boolean {
    return Math.abs(at - this.lastGoal) < SAME_GOAL_POINTS;
  }

  /** The positions at which a flyer meets the slide's height, if he turns there at once and flies straight on. */
  private landings(): Landing[] {
    const { floor, racer } = this;
    const { worldPosition: from } = racer.owner;
    const spare = floor.map((point) => spareHeight(racer, point));
    const landings: Landing[] = [];
    for (let i = 0; i < FLOOR_POINTS; i += 1) {
      const here = spare[i];
      const next = spare[i + 1];
      const error = here > 0 === next > 0 ? Math.min(Math.abs(here), Math.abs(next)) : 0;
      if (error > (this.isLastGoal(i) ? LAST_GOAL_GRAZING_METRES : GRAZING_METRES)) continue;
      const position = floor[i].clone().lerp(floor[i + 1], MathEx.Clamp01(here / (here - next)));
      const width = Math.abs(MathEx.DeltaAngle(headingTo(from, floor[i]), headingTo(from, floor[i + 1])));
      const room = (GRAZING_METRES * width) / Math.max(0.01, Math.abs(here - next));
      const heading = headingTo(from, position);
      const cost = this.costOf(i, heading, room) + (error > GRAZING_METRES ? LAST_CHANCE_COST_DEGREES : 0);
      landings.push({ at: i, heading, position, cost });
    }
    return landings;
  }

  /** The cost of a landing, in degrees of turning: the lowest one is chosen. */
  private costOf(at: number, heading: number, roomDegrees: number): number {
    const turn = Math.abs(MathEx.DeltaAngle(this.racer.flyDegree, heading));
    const metresWon = (at / FLOOR_POINTS) * GlobalUnit.roadManager.totalDistance - this.takeOff;
    const bonus = metresWon > SHORTCUT_METRES ? SHORTCUT_BONUS_DEGREES : metresWon < 0 ? -SHORTCUT_BONUS_DEGREES : 0;
    const missingRoom = Math.max(0, ENOUGH_ROOM_DEGREES - roomDegrees);
    return turn + NARROW_COST * missingRoom + this.costOfChange(at, heading) - bonus;
  }

  private costOfChange(at: number, heading: number): number {
    if (this.isLastGoal(at)) return 0;
    const isOtherSide = !this.isLeap && this.sideOf(heading) === -this.lastSide;
    return isOtherSide ? SIDE_CHANGE_COST_DEGREES : GOAL_CHANGE_COST_DEGREES;
  }

  private sideOf(heading: number): number {
    return MathEx.Sign(MathEx.DeltaAngle(this.racer.flyDegree, heading));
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

/** Whether a flyer still gets to a landing if he first flies straight on for a moment. */
function staysInReach(racer: PlayerCmp, { position }: Landing): boolean {
  const metres = GameConst.initFlyUpSpeed.z * REACTION_SECONDS;
  const flown = directionOf(racer.flyDegree).multiplyScalar(metres).add(racer.owner.worldPosition);
  const end = findLanding(racer, headingTo(flown, position), REACTION_SECONDS);
  return end !== null && position.distanceTo(end) < SAME_POSITION_METRES;
}

/**
 * Simulates a flight in long steps, at first straight on for some seconds, then in the direction `degree`. Returns the
 * first contact with the slide, or the position at which he comes down in the pool; null if he falls beside it.
 */
function findLanding(racer: PlayerCmp, degree: number, straightSeconds = 0): Vector3 | null {
  const { groundHeight } = GlobalUnit.roadManager;
  const from = racer.ballPosition(new Vector3());
  const to = new Vector3();
  let { y: fall, z: speed } = racer.flySpeed;
  for (let seconds = 0; ; seconds += STEP_SECONDS) {
    const last = fall;
    fall = Math.max(GameConst.minFlyDownSpeed, fall - GameConst.downAddSpeed * STEP_SECONDS);
    to.copy(directionOf(seconds < straightSeconds ? racer.flyDegree : degree)).multiplyScalar(speed);
    to.y = (last + fall) / 2 - EXTRA_FALL_METRES_PER_SECOND;
    to.multiplyScalar(STEP_SECONDS).add(from);
    const hit = sweepSphere(GlobalUnit.s3d, from, to, BALL_RADIUS_METRES, CollisionLayer.Road);
    if (hit) return new Vector3().copy(hit.point);
    if (to.y < groundHeight) {
      from.lerp(to, (from.y - groundHeight) / (from.y - to.y));
      return isInPool(from, POOL_MARGIN_METRES) ? from : null;
    }
    from.copy(to);
  }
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
  return isInReach ? { heading: headingTo(owner.worldPosition, middle), position: middle } : null;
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

/** The direction from one point to another, in degrees as `flyDegree`. */
function headingTo(from: Point3D, { x, z }: Point3D): number {
  return (Math.atan2(x - from.x, z - from.z) * 180) / Math.PI;
}

/** The level direction of a heading in degrees. */
function directionOf(degree: number): Vector3 {
  const radians = (degree * Math.PI) / 180;
  return new Vector3(Math.sin(radians), 0, Math.cos(radians));
}

const LOOK_INTERVAL_STEPS = 5;
const FLOOR_POINTS = 240;
const FLOOR_DEPTH_METRES = 1.6;
/** The greatest number of flights that are simulated at a look. Each one takes a lot of time. */
const MAX_SIMULATED_FLIGHTS = 8;
/** A simulated flight that ends further than this from its goal has hit another part of the slide. */
const SAME_POSITION_METRES = 20;
/** A landing counts as safe if flights that turn by this to either side succeed, too. */
const MARGIN_DEGREES = 0.4;
/** The error in height with which a flyer still touches the slide, which is some metres wide. */
const GRAZING_METRES = 1;
/** The same for the last goal, which is tried for longer: a flyer who comes too low for the channel may touch its side. */
const LAST_GOAL_GRAZING_METRES = 3;
/** The cost of such a late try: an easier landing on the same side comes first, but not one on the other side. */
const LAST_CHANCE_COST_DEGREES = 80;
/** The real flight may come down a little before the end that is simulated. */
const POOL_MARGIN_METRES = 0.6;
const POOL_RADIUS_METRES = 6;
/** The distance before a sign from which a leap still counts as one at the sign. */
const LEAP_EARLY_METRES = 3;
/** A landing that wins more than this is a shortcut. */
const SHORTCUT_METRES = 120;
/** The extra turn that a shortcut is worth. A landing that loses ground costs as much. */
const SHORTCUT_BONUS_DEGREES = 90;
/** The cost of another goal than the last one, so that the target doesn't jump between goals that are equally good. */
const GOAL_CHANGE_COST_DEGREES = 20;
/** The cost of a goal on the other side than the last one, so that the player isn't sent back and forth. */
const SIDE_CHANGE_COST_DEGREES = 120;
/** Goals that are fewer points of the floor apart count as the same. */
const SAME_GOAL_POINTS = 4;
/** The range of directions that is wide enough for an easy landing. */
const ENOUGH_ROOM_DEGREES = 8;
/** The cost of each degree that a landing lacks to `ENOUGH_ROOM_DEGREES`. */
const NARROW_COST = 4;
const STEP_SECONDS = 0.2;
/** The time in which a player reacts to another way back. */
const REACTION_SECONDS = 0.6;
/** Added to the fall on an even curve, since each step of a real flight begins with the speed of its end. */
const EXTRA_FALL_METRES_PER_SECOND = GameConst.downAddSpeed / 120;
const BALL_RADIUS_METRES = 0.2;
