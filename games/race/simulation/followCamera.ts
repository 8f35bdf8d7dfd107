import { type Camera, clock, Node3D, Vector3 } from '#engine';
import { DispatcherMrg } from '../framework/dispatcherMrg';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { QuaternionEx } from '../framework/quaternionEx';
import { Vector3Ex } from '../framework/vector3Ex';
import { WKBehaviour } from '../framework/wkBehaviour';
import { FollowLens } from './followLens';
import { NearFade } from './nearFade';
import type { PlayerCmp } from './playerCmp';
import { SceneryFade } from './sceneryFade';
import { SlideOutline } from './slideOutline';

/**
 * The script on the camera rig, whose first child is the camera. It steps the race in every frame. After that the rig
 * follows the player's racer, or circles it in the finish pool.
 */
export class FollowCamera extends WKBehaviour<Node3D> {
  declare owner: Node3D;
  camera!: Camera;
  /** The streaks across the screen while the player is boosted. */
  speedEffect!: Node3D;

  /** The position and the angles of the rig on the home screen. */
  private readonly _initCameraParentPos = new Vector3(0, 1, GameConst.initPlayerDistance);
  private readonly _initCameraParentRot = new Vector3(0, 30, 0);
  /** The camera's position in the rig on the slide. */
  private readonly _initCameraPos = new Vector3(0, 1.75, -6);
  private readonly _initCameraRot = new Vector3(-20, 180, 0);
  /** The camera's position in the rig in the air, from where more of what lies below is seen. */
  private readonly _flyCameraPos = new Vector3(0, 1.85, -6.5);
  private readonly _flyCameraRot = new Vector3(-15, 180, 0);
  /** The camera's position in the rig at the finish. */
  private readonly _jumpCameraPos = new Vector3(0, 2, -8);
  private readonly _jumpCameraRot = new Vector3(-10, 180, 0);
  /** The length of a step of the race in seconds. */
  private readonly _fastDt = 1 / 60;
  /** The length of a step of the race after a long frame, in seconds. */
  private readonly _slowDt = 1 / 30;

  private isFollowing = false;
  private isJumping = false;
  private racer!: PlayerCmp;
  /** The step of this frame in seconds. */
  private dt = this._fastDt;
  private rotationVelocity = new Vector3();

  /** The view to which the camera is moving. */
  private target: View = this.roadView;
  /** The seconds that the camera takes to reach its target. */
  private duration = 0;
  /** The seconds for which the camera has been moving there. */
  private elapsed = 0;
  private jumpYaw = 0;
  private lens!: FollowLens;
  private readonly nearFade = new NearFade();
  private readonly sceneryFade = new SceneryFade();
  private readonly slideOutline = new SlideOutline();

  /** Follows the player's present racer from now on. */
  Init(): void {
    this.isFollowing = false;
    this.racer = GlobalUnit.mainPlayer;
    this.camera = this.owner.children[0] as Camera;
    this.lens = new FollowLens(this.camera);
    this.speedEffect = this.owner.getChild('JiaSu_PingMu', Node3D);
    this.speedEffect.active = false;
  }

  /** Shows the home screen. */
  ResetInitPos(): void {
    const { owner, camera } = this;
    owner.worldPosition.copy(this._initCameraParentPos);
    owner.worldRotation = QuaternionEx.FromVector3(this._initCameraParentRot);
    camera.position.copy(this._initCameraPos);
    camera.angles.copy(this._initCameraRot);
    this.lens.reset();
    this.rotationVelocity.set(0, 0, 0);
    this.duration = this.elapsed = 0;
    this.isFollowing = this.isJumping = false;
    this.speedEffect.active = false;
  }

  /** Follows the racer again. A move of the camera to another view goes on. */
  StartFollow(): void {
    this.isFollowing = true;
    this.isJumping = false;
    this.rotationVelocity.set(0, 0, 0);
  }

  /** Stands still after one last step. A turn around the pool goes on. */
  StopFollow(): void {
    this.onLateUpdate();
    this.isFollowing = false;
  }

  ChangeToFlyModel(): void {
    this.target = { position: this._flyCameraPos, angles: this._flyCameraRot };
    this._CacheNowPos(0.5);
  }

  ChangeToRoadModel(): void {
    this.target = this.roadView;
    this._CacheNowPos(0.5);
  }

  /** Begins to circle the racer, who has finished. */
  SwitchToJump(): void {
    this.isFollowing = false;
    this.isJumping = true;
    this.target = { position: this._jumpCameraPos, angles: this._jumpCameraRot };
    this._CacheNowPos(1);
    this.jumpYaw = this.owner.angles.y;
  }

  /** Steps the race by one of two fixed times, so that every frame of a fast phone is alike. */
  onUpdate(): void {
    this.dt = clock.delta < LONG_FRAME_MS ? this._fastDt : this._slowDt;
    GlobalUnit.gameManager.LogicUpdate(this.dt);
  }

  onLateUpdate(): void {
    if (this.isFollowing) this._FollowAction();
    else if (this.isJumping) this._JumpAction();
    else return;
    this.nearFade.update(this.camera);
    this.sceneryFade.update(this.camera, this.dt);
    this.slideOutline.update(this.camera);
    DispatcherMrg.ins.eventTo('cameraMoved');
  }

  private get roadView(): View {
    return { position: this._initCameraPos, angles: this._initCameraRot };
  }

  /** Starts to move the camera to the target view. */
  private _CacheNowPos(maxSmoothTime: number): void {
    this.duration = maxSmoothTime;
    this.elapsed = 0;
  }

  private _FollowAction(): void {
    const { owner, racer, dt } = this;
    owner.worldPosition.copy(racer.owner.worldPosition);
    const current = new Vector3().copy(owner.worldAngles);
    const target = this.targetAngles(current);
    if (current.y < 0 && target.y > 0 && target.y - current.y > YAW_WRAP_DEGREES) current.y += 360;
    else if (current.y > 0 && target.y < 0 && current.y - target.y > YAW_WRAP_DEGREES) current.y -= 360;
    owner.worldAngles = Vector3Ex.SmoothDamp(
      current,
      target,
      this.rotationVelocity,
      SMOOTH_SECONDS,
      NO_SPEED_LIMIT,
      dt,
    );
    this.elapsed += dt;
    this.moveCamera();
    this.lens.update(racer, dt);
  }

  /** The angles to which the rig turns: those of the slide, or in the air only the racer's heading. */
  private targetAngles(current: Vector3): Vector3 {
    const { moveDistance, isInRoad, owner } = this.racer;
    if (isInRoad) return QuaternionEx.ToEulerAngle(GlobalUnit.roadManager.UpdateCamera(moveDistance, 0));
    return new Vector3(current.x, MathEx.DeltaAngle(0, owner.angles.y), current.z);
  }

  private _JumpAction(): void {
    const { owner, racer, dt } = this;
    this.elapsed += dt;
    if (this.elapsed < this.duration) {
      const rest = 1 - this.moveCamera();
      this.jumpYaw += JUMP_DEGREES_PER_SECOND * dt;
      owner.angles.set(owner.angles.x * rest, this.jumpYaw, owner.angles.z * rest);
    } else owner.angles.y += POOL_DEGREES_PER_SECOND * dt;
    owner.worldPosition.copy(racer.owner.worldPosition);
    this.lens.update(racer, dt);
  }

  /** Moves the camera towards its target. Returns the fraction of the time that has passed. */
  private moveCamera(): number {
    const { camera, target, elapsed, duration } = this;
    if (elapsed >= duration) return 0;
    const fraction = elapsed / duration;
    camera.position.copy(Vector3Ex.Lerp(camera.position, target.position, fraction));
    camera.angles.copy(Vector3Ex.Lerp(camera.angles, target.angles, fraction));
    return fraction;
  }
}

/** The position and the angles of the camera in the rig. */
interface View {
  position: Vector3;
  angles: Vector3;
}

const LONG_FRAME_MS = 30;
/** Two yaws that are further apart than this lie on either side of 180 degrees, which the shorter turn crosses. */
const YAW_WRAP_DEGREES = 200;
const SMOOTH_SECONDS = 0.03;
const NO_SPEED_LIMIT = 9999999999;
/** The speed at which the camera circles a finisher while it moves to its target. */
const JUMP_DEGREES_PER_SECOND = 28;
/** The speed at which the camera circles a finisher from then on. */
const POOL_DEGREES_PER_SECOND = 8;
