import { type Node3D, type Point3D, Vector3 } from '#engine';
import { DispatcherMrg } from '../../framework/dispatcherMrg';
import { EPlayerState } from '../../framework/enums';
import { GameConst } from '../../framework/gameConst';
import { GlobalUnit } from '../../framework/globalUnit';
import { MathEx } from '../../framework/mathEx';
import { QuaternionEx } from '../../framework/quaternionEx';
import { Resdefine } from '../../framework/resdefine';
import { Vector3Ex } from '../../framework/vector3Ex';
import type { PlayerCmp } from '../playerCmp';
import { BasePlayerState } from './basePlayerState';

/** The leap off the slide's end, with which a racer finishes. */
export class PlayerStateJump extends BasePlayerState {
  private readonly _backZDegreeSpeed = 30;
  private readonly _downSpeed = 10;
  private _timeScale = 1;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.Jump);
  }

  protected override _DoEnter(): void {
    const { owner, body } = this;
    owner.StopMove();
    owner.currentAnim = Resdefine.anim_jump;
    if (owner.isPlayer) {
      GlobalUnit.followCamera.SwitchToJump();
      DispatcherMrg.ins.eventTo('playerLeapt');
    }
    const speed = 0.6 * MathEx.Random(GameConst.roadMoveSpeedBoarder, GameConst.roadMoveSpeedCenter);
    this._currentSpeed = QuaternionEx.Multiply(body.worldRotation, new Vector3(0, 0, speed));
    this._currentSpeed.x *= MathEx.Random(0.8, 1);
    this._currentSpeed.z *= MathEx.Random(0.8, 1);
    this._timeScale = 1;
    owner.FinishRace(true);
  }

  protected override _DoRunning(): void {
    const { body, deltaTime, _currentSpeed: speed } = this;
    const { groundHeight } = GlobalUnit.roadManager;
    if (this._timeScale > 0.8) this._timeScale -= 0.1 * deltaTime;
    const step = deltaTime * this._timeScale;
    speed.y -= this._downSpeed * step;
    this.move(speed, step);
    const roll = MathEx.MoveTowards(body.angles.z, 0, this._backZDegreeSpeed * deltaTime);
    const path = new Vector3(0, speed.y, Math.hypot(speed.x, speed.z));
    body.angles.set(Vector3Ex.SignedAngle(Vector3Ex.forward, path, Vector3Ex.right), body.angles.y, roll);
    if (body.worldPosition.y <= groundHeight) this.leaveFor(EPlayerState.WaterDown);
  }
}

/** The splash into the pool. */
export class PlayerStateWaterDown extends BasePlayerState {
  private readonly _upSpeed = 15;
  private sinkingTime = 0;
  private entryPitch = 0;
  private scaledTime = 0;
  private bubbles: Node3D | null = null;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.WaterDown);
  }

  protected override _DoEnter(exitState: BasePlayerState): void {
    const { owner, body } = this;
    const { effectManager, gameManager, roadManager } = GlobalUnit;
    owner.StopMove();
    owner.moveDistance = roadManager.totalDistance;
    if (owner.isPlayer) gameManager.StopGame(true);
    if (owner.isPlayer && exitState.id === EPlayerState.Fly) GlobalUnit.followCamera.SwitchToJump();
    this._currentSpeed = exitState._currentSpeed;
    this.sinkingTime = -this._currentSpeed.y / this._upSpeed;
    this.entryPitch = body.angles.x;
    this.scaledTime = 0;
    this.bubbles = effectManager.GenEffect(Resdefine.effectDownWater, body.worldPosition);
    effectManager.GenEffect(Resdefine.effectJumpWater, body.worldPosition, null, 1);
    owner.FinishRace(true);
    if (owner.isPlayer) GlobalUnit.audioManager.PlaySound(Resdefine.audio_drop_water);
  }

  protected override _DoRunning(): void {
    const { body, _currentSpeed: speed } = this;
    if (speed.y >= 0) {
      this.leaveFor(EPlayerState.WaterUp);
      return;
    }
    const step = this.deltaTime * WATER_TIME_FACTOR;
    speed.y += this._upSpeed * step;
    speed.x *= 0.8;
    speed.z *= 0.8;
    this.move(speed, step);
    this.scaledTime += step;
    const progress = MathEx.Clamp01(this.scaledTime / this.sinkingTime);
    body.angles.x = MathEx.Lerp(this.entryPitch, 0, progress * progress);
    this.bubbles?.worldPosition.copy(body.worldPosition);
  }

  protected override _DoExit(): void {
    GlobalUnit.effectManager.ReturnEffect(Resdefine.effectDownWater, this.bubbles);
  }
}

/** Rising to the surface, nose up. */
export class PlayerStateWaterUp extends BasePlayerState {
  private readonly _upSpeed = 5;
  private readonly _maxSpeed = 4;
  /** The pitch at which the racer comes up. */
  private readonly _targetXaw = -45;
  /** The seconds for which the bubbles stay where the racer turned. */
  private _stayTime = 0.5;
  private risingTime = 0;
  private entryPitch = 0;
  private scaledTime = 0;
  private bubbles: Node3D | null = null;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.WaterUp);
  }

  protected override _DoEnter(exitState: BasePlayerState): void {
    const { body } = this;
    this.owner.currentAnim = Resdefine.anim_swimup;
    this._currentSpeed.set(0, exitState._currentSpeed.y, 0);
    this.entryPitch = body.angles.x;
    this.scaledTime = 0;
    this.risingTime = (GlobalUnit.roadManager.groundHeight - body.worldPosition.y) / this._maxSpeed;
    this.bubbles = GlobalUnit.effectManager.GenEffect(Resdefine.effectUpWater, body.worldPosition);
    this._stayTime = 0.5;
  }

  protected override _DoRunning(): void {
    const { body, _currentSpeed: speed } = this;
    const { groundHeight } = GlobalUnit.roadManager;
    const step = this.deltaTime * WATER_TIME_FACTOR;
    if (speed.y < this._maxSpeed) speed.y += this._upSpeed * step;
    this.move(speed, step);
    this.scaledTime += step;
    const rest = 1 - MathEx.Clamp01(this.scaledTime / this.risingTime);
    body.angles.x = MathEx.Lerp(this.entryPitch, this._targetXaw, 1 - rest ** 3);
    if (body.worldPosition.y >= groundHeight) {
      body.position.y = groundHeight;
      this.leaveFor(EPlayerState.WaterIdle);
    }
    this._stayTime -= this.deltaTime;
    if (this._stayTime < 0) this.bubbles?.worldPosition.copy(body.worldPosition);
  }

  protected override _DoExit(): void {
    GlobalUnit.effectManager.ReturnEffect(Resdefine.effectUpWater, this.bubbles);
  }
}

/** Floating in the pool. */
export class PlayerStateWaterIdle extends BasePlayerState {
  private ripples: Node3D | null = null;

  constructor(owner: PlayerCmp) {
    super(owner, EPlayerState.WaterIdle);
  }

  protected override _DoEnter(): void {
    this.owner.currentAnim = Resdefine.anim_swimidle;
    this.owner.StopMove();
    this.ripples = GlobalUnit.effectManager.GenEffect(Resdefine.effectShuibo, this.body.worldPosition);
  }

  protected override _DoExit(): void {
    GlobalUnit.effectManager.ReturnEffect(Resdefine.effectShuibo, this.ripples);
  }
}

/** Whether a position is in the rectangle of the finish pool, at least `margin` metres from its edge. */
export function isInPool(position: Point3D, margin = 0): boolean {
  const { endPoint } = GlobalUnit.roadManager;
  if (!endPoint) return false;
  const offset = Vector3Ex.Subtract(position, endPoint.worldPosition);
  const { x, z } = QuaternionEx.Multiply(endPoint.worldRotation.invert(), offset);
  return Math.abs(x) <= POOL_WIDTH_METRES / 2 - margin && Math.abs(z) <= POOL_LENGTH_METRES / 2 - margin;
}

const POOL_WIDTH_METRES = 23;
const POOL_LENGTH_METRES = 14.2;
/** The factor on the time step under water. */
const WATER_TIME_FACTOR = 0.8;
