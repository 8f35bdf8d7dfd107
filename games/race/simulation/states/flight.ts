import { type Node3D, Vector3 } from '#engine';
import { CollisionLayer } from '../../framework/collisionLayer';
import { DispatcherMrg } from '../../framework/dispatcherMrg';
import { EPlayerState } from '../../framework/enums';
import { GameConst } from '../../framework/gameConst';
import { GlobalUnit } from '../../framework/globalUnit';
import { MathEx } from '../../framework/mathEx';
import { QuaternionEx } from '../../framework/quaternionEx';
import { Resdefine } from '../../framework/resdefine';
import { FlightForecast } from '../flightForecast';
import { LandingMark } from '../landingMark';
import { LostFlight } from '../lostFlight';
import type { PlayerCmp } from '../playerCmp';
import { touchDown } from '../touchDown';
import { BasePlayerState } from './basePlayerState';
import { isInPool } from './pool';
import { swimClipAt } from './swimClip';

/** Thrown sideways off the slide, by a bump or a banana peel. */
export class PlayerStateForceFly extends BasePlayerState {
  /** Whether the racer is over the edge, and takes off at the next step. */
  private _nextFly = false;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.ForceFly);
  }

  protected override _DoEnter(): void {
    this.owner.currentAnim = swimClipAt(this.owner.degree);
    this._nextFly = false;
  }

  protected override _DoRunning(): void {
    const { owner, deltaTime } = this;
    const { maxRoadDegree, minFlyDegree, jumpEndDistance } = GameConst;
    if (this._nextFly) {
      this.leaveFor(EPlayerState.FlyUp);
      return;
    }
    owner.degree += (owner.isflyLeft ? -THROW_DEGREES_PER_SECOND : THROW_DEGREES_PER_SECOND) * deltaTime;
    if (Math.abs(owner.degree) > maxRoadDegree + minFlyDegree) {
      owner.degree = MathEx.Clamp(owner.degree, -maxRoadDegree, maxRoadDegree);
      this._nextFly = true;
    }
    owner.moveDistance += owner.moveSpeed * deltaTime;
    owner.UpdateViewPos();
    if (owner.moveDistance >= GlobalUnit.roadManager.totalDistance - jumpEndDistance) this.leaveFor(EPlayerState.Jump);
    owner.currentAnim = swimClipAt(owner.degree);
  }
}

/** The take-off: level and fast, while the racer rolls upright. */
export class PlayerStateFlyup extends BasePlayerState {
  private readonly _totalTime = 0.5;
  private heading = 0;
  private roll = 0;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.FlyUp);
  }

  protected override _DoEnter(exitState: BasePlayerState | null): void {
    const { owner, body } = this;
    owner.currentAnim = Resdefine.anim_fly;
    owner.isInRoad = false;
    owner.isThrown = exitState?.id === EPlayerState.ForceFly;
    ({ y: this.heading, z: this.roll } = body.worldAngles);
    owner.flySpeed.copy(GameConst.initFlyUpSpeed);
    owner.flySpeed.z *= 2;
    if (!owner.isPlayer) return;
    GlobalUnit.followCamera.ChangeToFlyModel();
    GlobalUnit.Shake();
  }

  protected override _DoRunning(): void {
    const { owner, body, deltaTime } = this;
    const progress = MathEx.Clamp01(this.passTime / this._totalTime);
    body.worldAngles = { x: 0, y: this.heading, z: MathEx.Lerp(this.roll, 0, progress) };
    owner.flySpeed.y -= GameConst.downAddSpeed * deltaTime;
    body.translate(0, 0, owner.flySpeed.z * deltaTime, true);
    if (this.passTime >= this._totalTime) this.leaveFor(EPlayerState.Fly);
  }

  protected override _DoExit(): void {
    this.owner.flySpeed.z /= 2;
  }
}

/** Free flight, until the racer touches the slide again or comes down in the pool or beside it. */
export class PlayerStateFly extends BasePlayerState {
  private readonly lastBall = new Vector3();
  private trail: Node3D | null = null;
  private trailName = '';
  // Only for the player; null for opponents.
  private forecast: FlightForecast | null = null;
  private mark: LandingMark | null = null;
  private lost: LostFlight | null = null;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.Fly);
  }

  protected override _DoEnter(): void {
    const { owner } = this;
    owner.flyDegree = this.body.angles.y;
    this.trailName = TRAILS[owner.skinConfig.id] ?? '';
    this.trail = this.trailName ? owner.showEffect(this.trailName, null) : null;
    if (!owner.isPlayer) return;
    this.forecast = new FlightForecast(owner);
    this.mark = new LandingMark(owner);
    this.lost = new LostFlight(owner);
  }

  protected override _DoRunning(): void {
    const { owner, body, deltaTime } = this;
    const { groundHeight } = GlobalUnit.roadManager;
    if (owner.flySpeed.y > GameConst.minFlyDownSpeed) owner.flySpeed.y -= GameConst.downAddSpeed * deltaTime;
    owner.ballPosition(this.lastBall);
    body.angles.y = owner.flyDegree;
    this.move(QuaternionEx.Multiply(body.rotation, owner.flySpeed), deltaTime);
    this.forecast?.update();
    this.mark?.update(this.passTime);
    this.lost?.update(deltaTime);
    if (this.hasLanded()) return;
    if (body.worldPosition.y < groundHeight) this.comeDown();
    if (owner.isPlayer && GlobalUnit.gameManager.isEnd) GlobalUnit.gameManager.ShowEndRank();
  }

  protected override _DoExit(): void {
    this.owner.isOnCourse = false;
    this.owner.wayBack = null;
    GlobalUnit.effectManager.ReturnEffect(this.trailName, this.trail);
    this.mark?.remove();
    this.lost?.end();
    this.trail = this.forecast = this.mark = this.lost = null;
  }

  private hasLanded(): boolean {
    const { owner } = this;
    const hit = owner.sweep(this.lastBall, CollisionLayer.Road);
    if (!hit) return false;
    const progress = Number(hit.node.parent?.name);
    const { roadManager, followCamera } = GlobalUnit;
    const [degree, distance] = roadManager.SearchPos(hit.point, progress, owner.lastSeachIndex - LANDING_HINT_KEYS);
    if (distance < owner.moveDistance) owner.lastSeachIndex = 0; // a search never goes backwards from its hint
    owner.moveDistance = distance;
    owner.degree = degree;
    this.leaveFor(EPlayerState.MoveInRoad);
    if (!owner.isPlayer) return true;
    followCamera.ChangeToRoadModel();
    touchDown(owner);
    this.emitLeap();
    return true;
  }

  private emitLeap(): void {
    const { owner } = this;
    const ahead = GlobalUnit.gameManager.allPlayers.filter(({ moveDistance }) => moveDistance > owner.moveDistance);
    DispatcherMrg.ins.eventTo('leapLanded', Math.max(0, owner.rankCount - ahead.length - 1));
  }

  private comeDown(): void {
    const isInner = isInPool(this.body.worldPosition);
    console.log('isinner', isInner);
    this._currentSpeed = this.owner.flySpeed;
    this.leaveFor(isInner ? EPlayerState.WaterDown : EPlayerState.HitGround);
  }
}

/** The speed at which a thrown racer moves to the edge: he is there in two or three steps. */
const THROW_DEGREES_PER_SECOND = 2000;
/** The number of keys before the racer's last position at which the search for the landing point begins. */
const LANDING_HINT_KEYS = 50;
/** The trails that some skins leave in the air, by skin id. */
const TRAILS: Record<number, string> = { 4: Resdefine.flyEffect, 10: Resdefine.flyEffect2, 12: Resdefine.flyEffect3 };
