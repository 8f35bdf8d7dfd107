import { type Hit, Node3D, sweepSphere, Vector3 } from '#engine';
import { CollisionLayer } from '../framework/collisionLayer';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { modelFile, Resdefine } from '../framework/resdefine';
import { Vector3Ex } from '../framework/vector3Ex';
import { copyOfLoaded } from './loadedObject';
import type { PlayerCmp } from './playerCmp';

/**
 * The target on the slide. It lies where the player will come down if he flies straight on; while he would miss the slide, it
 * throbs where he can still get to.
 */
export class LandingMark {
  private readonly node: Node3D | null = copyOfLoaded(modelFile(Resdefine.landingMark));
  private readonly arrow = this.node?.find('arrow', Node3D);
  private readonly goal = new Vector3();
  private updates = 0;
  /** The player will come down on the slide. */
  isSure = false;

  constructor(private readonly racer: PlayerCmp) {
    if (!this.node) return;
    this.node.active = false;
    GlobalUnit.s3d.add(this.node);
  }

  /** Looks ahead now and then, and moves the mark in every step. */
  update(): void {
    const { node, racer } = this;
    if (!node) return;
    if (this.updates % LOOK_INTERVAL === 0) this.lookAhead(node);
    this.updates += 1;
    if (!node.active) return;
    node.worldPosition.copy(Vector3Ex.Lerp(node.worldPosition, this.goal, 0.3));
    node.angles.y = racer.flyDegree;
    const distance = Vector3Ex.Distance(node.worldPosition, racer.owner.worldPosition);
    const throb = this.isSure ? 1 : 1.25 + 0.25 * Math.sin(this.updates / 5);
    const size = MathEx.Clamp(distance / 16, 0.9, 4) * throb;
    node.scale.set(size, size, size);
    const arrow = this.isSure ? MathEx.Clamp01((distance - ARROW_GONE) / 5) : 0; // near by it would hide the flyer
    this.arrow?.scale.set(arrow, arrow, arrow);
  }

  remove(): void {
    this.node?.destroy();
  }

  private lookAhead(node: Node3D): void {
    const { racer } = this;
    const isClear = this.isSure || [-MARGIN, MARGIN].every((turn) => findLanding(racer, racer.flyDegree + turn));
    const landing = isClear ? findLanding(racer, racer.flyDegree)?.point : undefined;
    this.isSure = landing !== undefined;
    const place = landing ?? racer.wayBack?.place;
    if (place) {
      this.goal.copy(place);
      const isNear = node.active && Vector3Ex.Distance(node.worldPosition, place) < ONE_MOVE;
      if (!isNear) node.worldPosition.copy(place);
    }
    node.active = place !== undefined;
  }
}

/** Follows a flight in long steps until it touches the slide, or answers null if it misses it. */
export function findLanding(racer: PlayerCmp, degree: number): Hit | null {
  const { groundHeight } = GlobalUnit.roadManager;
  const heading = (degree * Math.PI) / 180;
  const from = racer.ballPosition(new Vector3());
  const to = new Vector3();
  let { y: fall, z: speed } = racer.flySpeed;
  while (from.y > groundHeight) {
    const last = fall;
    fall = Math.max(GameConst.minFlyDownSpeed, fall - GameConst.downAddSpeed * STEP);
    to.set(Math.sin(heading) * speed, (last + fall) / 2 - SHORT_STEPS, Math.cos(heading) * speed)
      .multiplyScalar(STEP)
      .add(from);
    const hit = sweepSphere(GlobalUnit.s3d, from, to, BALL, CollisionLayer.Road);
    if (hit) return hit;
    from.copy(to);
  }
  return null;
}

/** About half a second before the landing. */
const ARROW_GONE = 10;
/** In steps of the race. */
const LOOK_INTERVAL = 5;
/** In degrees: a target that only just shows would be gone a moment later. */
const MARGIN = 1;
/** In seconds. */
const STEP = 0.2;
/** A flyer sinks a little faster than on an even curve, as each step of the race begins with the speed of its end. */
const SHORT_STEPS = GameConst.downAddSpeed / 120;
const BALL = 0.2;
/** The mark glides over shorter ways, and jumps over longer ones. */
const ONE_MOVE = 20;
