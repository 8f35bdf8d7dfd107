import { type Node3D, Vector3 } from '#engine';
import { CollisionLayer } from '../../framework/collisionLayer';
import { DispatcherMrg } from '../../framework/dispatcherMrg';
import { EPlayerState } from '../../framework/enums';
import { GameConst } from '../../framework/gameConst';
import { GlobalUnit } from '../../framework/globalUnit';
import { MathEx } from '../../framework/mathEx';
import { QuaternionEx } from '../../framework/quaternionEx';
import { Resdefine } from '../../framework/resdefine';
import { helpBeginner } from '../beginnersHelp';
import { LandingMark } from '../landingMark';
import { isOnLastStretch } from '../lastStretch';
import { LostFlight } from '../lostFlight';
import type { PlayerCmp } from '../playerCmp';
import { touchDown } from '../touchDown';
import { WayBack } from '../wayBack';
import { BasePlayerState } from './basePlayerState';
import { isInPool } from './pool';
import { swimClipAt } from './swimClip';

/** Thrown sideways off the slide, by a bump or a banana peel. */
export class PlayerStateForceFly extends BasePlayerState {
  /** Over the edge: take off at the next step. */
  private _nextFly = false;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.ForceFly);
  }

  protected override _DoEnter(): void {
    this.owner.currentAnim = swimClipAt(this.owner.degree);
    this.owner.isThrown = true;
    this._nextFly = false;
  }

  protected override _DoRunning(): void {
    const { owner, deltaTime } = this;
    const { maxRoadDegree, minFlyDegree, jumpEndDistance } = GameConst;
    if (this._nextFly) {
      this.leaveFor(EPlayerState.FlyUp);
      return;
    }
    owner.degree += (owner.isflyLeft ? -THROW_SPEED : THROW_SPEED) * deltaTime;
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

/**
 * The take-off: level and fast, while the racer rolls upright. Where the slide bends, straight on would lead across it: a player
 * who has leapt to one side is turned to that side.
 */
export class PlayerStateFlyup extends BasePlayerState {
  private readonly _totalTime = 0.5;
  private heading = 0;
  private roll = 0;
  /** In degrees. */
  private swing = 0;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.FlyUp);
  }

  protected override _DoEnter(): void {
    const { owner, body } = this;
    owner.currentAnim = Resdefine.anim_fly;
    owner.isInRoad = false;
    ({ y: this.heading, z: this.roll } = body.worldAngles);
    this.swing = owner.isPlayer && !owner.isThrown ? SWING * MathEx.Sign(owner.degree) : 0;
    owner.flySpeed.copy(GameConst.initFlyUpSpeed);
    owner.flySpeed.z *= 2;
    if (!owner.isPlayer) return;
    GlobalUnit.followCamera.ChangeToFlyModel();
    GlobalUnit.Shake();
  }

  protected override _DoRunning(): void {
    const { owner, body, deltaTime } = this;
    const progress = MathEx.Clamp01(this.passTime / this._totalTime);
    const heading = this.heading + this.swing * MathEx.Clamp01(this.passTime / SWING_TIME);
    body.worldAngles = { x: 0, y: heading, z: MathEx.Lerp(this.roll, 0, progress) };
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
  private mark: LandingMark | null = null;
  private way!: WayBack;
  private lost!: LostFlight;
  private steps = 0;
  private placeBefore = 0;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.Fly);
  }

  protected override _DoEnter(): void {
    this.owner.flyDegree = this.body.angles.y;
    this.trailName = TRAILS[this.owner.skinConfig.id] ?? '';
    this.trail = this.trailName ? this.owner.showEffect(this.trailName, null) : null;
    this.steps = 0;
    this.placeBefore = this.owner.rankCount;
    if (!this.owner.isPlayer) return;
    this.mark = new LandingMark(this.owner);
    this.way = new WayBack(GlobalUnit.roadManager.roadData, this.owner.moveDistance);
    this.lost = new LostFlight(this.owner);
  }

  protected override _DoRunning(): void {
    const { owner, body, deltaTime } = this;
    const { groundHeight } = GlobalUnit.roadManager;
    if (owner.flySpeed.y > GameConst.minFlyDownSpeed) owner.flySpeed.y -= GameConst.downAddSpeed * deltaTime;
    owner.ballPosition(this.lastBall);
    body.angles.y = owner.flyDegree;
    this.move(QuaternionEx.Multiply(body.rotation, owner.flySpeed), deltaTime);
    if (owner.isPlayer) this.lookAhead();
    if (owner.isPlayer) helpBeginner(owner, deltaTime);
    if (this.hasLanded()) return;
    if (body.worldPosition.y < groundHeight) this.comeDown();
    if (owner.isPlayer && GlobalUnit.gameManager.isEnd) GlobalUnit.gameManager.ShowEndRank();
  }

  protected override _DoExit(): void {
    this.owner.isOnCourse = false;
    this.owner.wayBack = null;
    if (this.owner.isPlayer) GlobalUnit.followCamera.aside = 0;
    GlobalUnit.effectManager.ReturnEffect(this.trailName, this.trail);
    this.trail = null;
    this.mark?.remove();
    this.mark = null;
    this.lost?.end();
  }

  /** Finds out where the player will land, and how he gets back to the slide. */
  private lookAhead(): void {
    const { owner, mark, way } = this;
    if (this.steps % LOOK_INTERVAL === 0) owner.wayBack = way.find(owner);
    this.steps += 1;
    mark?.update();
    owner.isOnCourse = mark?.isSure ?? false;
    GlobalUnit.followCamera.lookAside(owner, this.deltaTime);
    this.lost.update(this.deltaTime);
  }

  private hasLanded(): boolean {
    const { owner } = this;
    const hit = owner.sweep(this.lastBall, CollisionLayer.Road);
    if (!hit) return false;
    const progress = Number(hit.node.parent?.name);
    const { roadManager, followCamera, mainPlayer } = GlobalUnit;
    const [degree, distance] = roadManager.SearchPos(hit.point, progress, owner.lastSeachIndex - LANDING_HINT);
    const mostAhead = isOnLastStretch(mainPlayer.moveDistance) ? 0 : MOST_AHEAD;
    if (!owner.isPlayer && distance > mainPlayer.moveDistance + mostAhead) return false;
    if (distance < owner.moveDistance) owner.lastSeachIndex = 0; // the hint never leads backwards
    const ahead = GlobalUnit.gameManager.allPlayers.filter((other) => other !== owner && other.moveDistance > distance);
    owner.moveDistance = distance;
    owner.degree = degree;
    this.leaveFor(EPlayerState.MoveInRoad);
    if (!owner.isPlayer) return true;
    followCamera.ChangeToRoadModel();
    touchDown(owner);
    DispatcherMrg.ins.eventTo('leapLanded', Math.max(0, this.placeBefore - ahead.length - 1));
    return true;
  }

  private comeDown(): void {
    const isInner = isInPool(this.body) && !this.wouldOvertakeFromTheAir();
    console.log('isinner', isInner);
    this._currentSpeed = this.owner.flySpeed;
    this.leaveFor(isInner ? EPlayerState.WaterDown : EPlayerState.HitGround);
  }

  /** Who was thrown off behind the player doesn't get to the pool before him. */
  private wouldOvertakeFromTheAir(): boolean {
    const { mainPlayer } = GlobalUnit;
    return !this.owner.isPlayer && !mainPlayer.isFinished && this.owner.moveDistance < mainPlayer.moveDistance;
  }
}

/** Out over the rim, in degrees, and how long the turn takes, in seconds. */
const SWING = 30;
const SWING_TIME = 0.12;
/** In degrees a second: a racer is over the edge in two or three steps. */
const THROW_SPEED = 2000;
/** An opponent who was knocked off and came down further ahead would win unseen. He falls past the slide. */
const MOST_AHEAD = 60;
/** By so many keys of the path the search for the landing place begins earlier. */
const LANDING_HINT = 50;
/** In steps, between two looks for the way back. */
const LOOK_INTERVAL = 6;
/** Some skins leave a trail, by skin id. */
const TRAILS: Record<number, string> = { 4: Resdefine.flyEffect, 10: Resdefine.flyEffect2, 12: Resdefine.flyEffect3 };
